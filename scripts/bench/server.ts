import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import path from 'node:path';

import { freePort, startEmbedded } from '../../server/db/embedded.ts';
import { large } from '../../server/seed/large.ts';

const root = path.resolve(import.meta.dirname, '../..');
/** Measurements have a database of their own, which stays for the next time. */
const folder = path.join(root, 'data/bench');
const env: NodeJS.ProcessEnv = {
  ...process.env,
  DATA_DIR: folder,
  DATABASE_URL: '',
  NODE_ENV: 'production',
  PUBLIC_URL: 'http://127.0.0.1',
};

/** The database by itself, for whoever also asks it without the server. */
export const startDatabase = () => startEmbedded(path.join(folder, 'postgres'));

/** The process to which all of the database belong. */
export const databaseProcess = (): number =>
  Number.parseInt(readFileSync(path.join(folder, 'postgres/cluster/postmaster.pid'), 'utf8'));

export interface BenchServer {
  url: string;
  process: number;
  /** Milliseconds from the start of the program to its first answer. */
  ready: number;
  stop(): Promise<void>;
}

export async function startServer(settings: Record<string, string> = {}): Promise<BenchServer> {
  const port = String(await freePort());
  const began = performance.now();
  const child = spawn(process.execPath, ['server/main.ts'], {
    cwd: root,
    env: { ...env, PORT: port, PUBLIC_URL: `http://127.0.0.1:${port}`, ...settings },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const url = await new Promise<string>((resolve, reject) => {
    let said = '';
    child.stdout.on('data', (part: Buffer) => {
      said += part.toString();
      const [found] = /http:\/\/127\.0\.0\.1:\d+/.exec(said) ?? [];
      if (found) resolve(found);
    });
    child.once('exit', () => reject(new Error(`the server did not start: ${said}`)));
  });
  const health = await fetch(`${url}/health`);
  if (!health.ok) throw new Error(`the server answers ${health.status}`);
  return {
    url,
    process: child.pid!,
    ready: performance.now() - began,
    stop: async () => {
      child.kill();
      if (child.exitCode === null) await once(child, 'exit');
    },
  };
}

/** Makes the large set of journals, unless it is there already. */
export async function fillDatabase(): Promise<void> {
  const child = spawn(process.execPath, ['server/seed/large.ts', '--large'], { cwd: root, env, stdio: 'ignore' });
  const [code] = (await once(child, 'exit')) as [number];
  if (code !== 0) throw new Error('the large set of journals could not be made: try "npm run seed -- --large"');
}

/** The headers with which the one who measures asks. */
export async function signIn({ url }: BenchServer): Promise<Record<string, string>> {
  const response = await fetch(`${url}/api/auth/sign-in/email`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-client': 'app' },
    body: JSON.stringify({ email: large.email, password: large.password }),
  });
  const token = response.headers.get('set-auth-token');
  if (!token) throw new Error(`nobody could sign in: ${await response.text()}`);
  return { authorization: `Bearer ${token}` };
}
