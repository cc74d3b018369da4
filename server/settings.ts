import { availableParallelism } from 'node:os';
import path from 'node:path';

/** Variables by name; the app's tools declare those of Node as `any`. */
type Environment = Record<string, string | undefined>;

/** Everything that a deployment sets. `.env.example` explains each variable; without any, all of it runs on one machine. */
export interface Settings {
  port: number;
  production: boolean;
  /** The address under which browsers and phones reach the server, where it differs from what they ask for. */
  publicUrl: string | undefined;
  databaseUrl: string | undefined;
  dataFolder: string;
  /** Signs sessions, addresses and page tokens. Drawn and kept in the database when not set. */
  secret: string | undefined;
  webFolder: string;
  /** Processes that serve when there is much to do; the database needs the other half of the machine. */
  mostWorkers: number;
  env: Environment;
}

export function readSettings(env: Environment = process.env): Settings {
  const port = Number(env['PORT'] ?? 4000);
  if (!Number.isInteger(port) || port < 0 || port > 65535)
    throw new Error(`PORT must be a port number, not "${env['PORT']}"`);
  const publicUrl = env['PUBLIC_URL']?.replace(/\/+$/, '') || undefined;
  return {
    port,
    // Whoever forgets to say so must not let everybody read the codes of others.
    production: env['NODE_ENV'] ? env['NODE_ENV'] === 'production' : publicUrl?.startsWith('https:') === true,
    publicUrl,
    databaseUrl: env['DATABASE_URL'] || undefined,
    dataFolder: path.resolve(env['DATA_DIR'] || 'data'),
    secret: env['SECRET'] || undefined,
    webFolder: path.resolve(env['WEB_DIR'] || 'dist/web'),
    mostWorkers: Number(env['WORKERS']) || Math.ceil(availableParallelism() / 2),
    env,
  };
}
