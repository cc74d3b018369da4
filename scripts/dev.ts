import { spawn, type ChildProcess } from 'node:child_process';
import http from 'node:http';
import { connect } from 'node:net';
import path from 'node:path';

import { freePort } from '../server/db/embedded.ts';
import { settingsOrEnd } from '../server/settings.ts';

/**
 * For working on Narevo: the server starts again when its code changes, and the app reloads in the browser and on
 * connected phones. Both stand behind one address, as they do for everybody else. `--android` and `--ios` open the app
 * in a simulator.
 */
const root = path.resolve(import.meta.dirname, '..');
const { port, publicUrl, homeNetwork } = settingsOrEnd();

/** Several copies of the code can be worked on side by side. */
const parts = { server: await freePort(), app: await freePort() };

const run = (args: string[], env: Record<string, string>): ChildProcess =>
  spawn(process.execPath, args, { cwd: root, stdio: 'inherit', env: { ...process.env, ...env } });

const targets = process.argv.slice(2).filter((target) => target !== '--web');
/** Phones reach this machine over the network, and simulators do as they do. */
const open = homeNetwork || targets.length > 0;
const watched = ['--watch-path=server', '--watch-path=schema', '--watch-path=src/graphql'];
const children = [
  run(['--watch', '--watch-preserve-output', ...watched, 'server/main.ts'], {
    PORT: String(parts.server),
    // Phones have another name for this machine, and get answers with that one.
    PUBLIC_URL: publicUrl ?? (open ? '' : `http://localhost:${port}`),
    HOME_NETWORK: open ? 'yes' : 'no',
    PROXIES: '1',
    WEB_DIR: 'none',
  }),
  run([path.join('node_modules', 'expo', 'bin', 'cli'), 'start', '--port', String(parts.app), ...targets], {
    EXPO_NO_TYPESCRIPT_SETUP: '1',
  }),
];

const ask = (to: keyof typeof parts, request: http.IncomingMessage) =>
  new Promise<http.IncomingMessage>((resolve, reject) => {
    const { method, url } = request;
    const headers = { ...request.headers, 'x-forwarded-for': request.socket.remoteAddress };
    const asked = http.request({ host: 'localhost', port: parts[to], method, path: url, headers }, resolve);
    asked.on('error', reject);
    if (method === 'GET' || method === 'HEAD') asked.end();
    else request.pipe(asked);
  });

// What the server doesn't have is a file or page of the app.
const front = http.createServer((request, response) => {
  const reading = request.method === 'GET' || request.method === 'HEAD';
  ask('server', request)
    .then((answer) => {
      if (!reading || (answer.statusCode !== 404 && answer.statusCode !== 503)) return answer;
      answer.resume();
      return ask('app', request);
    })
    .then(
      (answer) => answer.pipe(response.writeHead(answer.statusCode ?? 502, answer.headers)),
      () => response.writeHead(503, { 'retry-after': '1' }).end('Narevo is starting …'),
    );
});

front.on('upgrade', (request, socket, head) => {
  const other = connect(request.url?.startsWith('/graphql') ? parts.server : parts.app, 'localhost', () => {
    const headers = Object.entries(request.headersDistinct).flatMap(([name, values]) =>
      (values ?? []).map((value) => `${name}: ${value}`),
    );
    other.write(`${request.method} ${request.url} HTTP/1.1\r\n${headers.join('\r\n')}\r\n\r\n`);
    other.write(head);
    other.pipe(socket).pipe(other);
  });
  other.on('error', () => socket.destroy());
  socket.on('error', () => other.destroy());
});
front.listen({ port, ...(!open && { host: '127.0.0.1' }) }, () =>
  console.log(`\nNarevo is at http://localhost:${port}, and reloads on change\n`),
);

const stop = () => {
  front.close();
  for (const child of children) child.kill('SIGTERM');
};
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, stop);
for (const child of children) child.on('exit', stop);
