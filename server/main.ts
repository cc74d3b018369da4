import cluster, { type Worker } from 'node:cluster';
import { once } from 'node:events';
import { networkInterfaces } from 'node:os';
import path from 'node:path';

import { startEmbedded, type Embedded } from './db/embedded.ts';
import { log } from './log.ts';
import { tryStore } from './media/store.ts';
import { isSmall, spared } from './memory.ts';
import { tryMail } from './messages/mail.ts';
import { misspelt, placesOf, settingsOrEnd } from './settings.ts';
import type { Report } from './worker.ts';

/**
 * Looks after the database and the processes that serve. There are one or two at first; others join them while all
 * are busy, and one that ends by accident is replaced.
 */
const began = performance.now();
const settings = settingsOrEnd();
for (const [name, meant] of misspelt()) log.warn(`${name} is no setting: is ${meant} meant?`);
const busy = 0.8;
/** People are still served when a process ends by accident. */
const least = Math.min(settings.mostWorkers, settings.production ? 2 : 1);
/** Milliseconds that a worker has to finish what it does. */
const timeout = 10_000;
/** Seconds without a word after which a worker is taken for one that will never answer again. */
const mostSilence = 30;
/** Code is compiled once for all starts. */
const compiled = path.join(import.meta.dirname, '../node_modules/.cache/node');

/** On a small machine a worker clears up earlier than it would by itself: the database needs as much again. */
const thrifty = ['--max-old-space-size=300', '--max-semi-space-size=4'];

cluster.setupPrimary({
  exec: path.join(import.meta.dirname, 'worker.ts'),
  args: [],
  // What a file of settings held stands in the environment by now.
  execArgv: [...process.execArgv.filter((option) => !/^--(watch|env-file)/.test(option)), ...(isSmall ? thrifty : [])],
});

/** How busy each worker has been lately, from 0 to 1; nothing while it starts. */
const workers = new Map<Worker, number | undefined>();
/** How many seconds each worker that serves has said nothing. They tell every second how busy they are. */
const silence = new Map<Worker, number>();
/** Where the first one was reached. */
let address: string | undefined;
/**
 * Pictures are drawn in the same threads in which files are read and passwords checked, and leave some for these. Without a
 * fixed port the workers share one as long as any of them lives; after that it has to be named.
 */
const env: Record<string, string> = {
  NODE_COMPILE_CACHE: compiled,
  UV_THREADPOOL_SIZE: String(Math.max(8, spared(24))),
  // Pictures and first drawings are made in many threads, each of which would keep what it has taken once.
  MALLOC_ARENA_MAX: isSmall ? '2' : '4',
};
let stopping = false;
let embedded: Embedded | undefined;

function add(): Worker {
  const worker = cluster.fork(env);
  workers.set(worker, undefined);
  worker.on('message', (report: Report) => {
    workers.set(worker, report.busy);
    silence.set(worker, 0);
    if (!address && report.url) tellAddress(report.url);
    address ??= report.url;
    const all = [...workers.values()];
    const allBusy = all.every((share) => share !== undefined && share > busy);
    if (all.length < least || (all.length < settings.mostWorkers && allBusy)) serve(add());
  });
  const ended = (code: number) => {
    const started = workers.get(worker) !== undefined;
    workers.delete(worker);
    silence.delete(worker);
    if (stopping) return;
    // The first one has said what keeps it from starting.
    if (!address) return void stop(code || 1);
    if (!workers.size) env['PORT'] = new URL(address).port;
    log.warn('a server process has ended and is replaced');
    setTimeout(() => !stopping && serve(add()), started ? 0 : 1000);
  };
  worker.on('exit', ended);
  // An upgrade may be putting another Node in place just now.
  worker.on('error', (error) => {
    if (worker.process.pid) return;
    log.error('a server process cannot be started', error);
    ended(1);
  });
  return worker;
}

// Counted, not timed: a computer that slept has missed nothing. One that is being debugged may stand still.
if (!process.execArgv.some((option) => option.startsWith('--inspect')))
  setInterval(() => {
    for (const [worker, seconds] of silence) {
      silence.set(worker, seconds + 1);
      if (seconds < mostSilence) continue;
      log.error(`a server process has not answered for ${mostSilence} s and is ended`);
      silence.delete(worker);
      worker.process.kill('SIGKILL');
    }
  }, 1000).unref();

function tellAddress(url: string): void {
  log.info(`Narevo is at ${settings.publicUrl ?? url} (${Math.round(performance.now() - began)} ms)`);
  const { records, files } = placesOf(settings);
  log.info(records === files ? `Records and files lie in ${files}` : `Records lie in ${records}, files in ${files}`);
  tryStore(settings).catch((error: unknown) => log.error('photos and films cannot be stored', error));
  if (settings.mail) tryMail(settings.mail).catch((error: unknown) => log.error('mail cannot be sent', error));
  if (settings.production) {
    if (!settings.mail) log.warn('no mail leaves this server, nor a code for signing up, since SMTP_URL is not set');
    if (!settings.sms) log.warn('no text message leaves this server, since SMS_URL is not set');
    return;
  }
  if (!settings.mail) log.info(`Mail, with the codes for signing up and in, stands at ${url}/dev/outbox`);
  if (!settings.homeNetwork) return;
  const addresses = Object.values(networkInterfaces()).flatMap((all = []) => all);
  for (const { address: ip, family, internal } of addresses)
    if (family === 'IPv4' && !internal)
      log.info(`Phones on the same network reach it at ${url.replace('localhost', ip)}`);
}

/** One that has just ended hears nothing any more. */
const tell = (worker: Worker, message: object | string) => worker.isConnected() && worker.send(message);
const serve = (worker: Worker) => tell(worker, { databaseUrl: settings.databaseUrl ?? embedded!.url });

async function stop(code: number): Promise<void> {
  if (stopping) return;
  stopping = true;
  await Promise.all(
    [...workers.keys()].map((worker) => {
      tell(worker, 'stop');
      setTimeout(() => worker.process.kill('SIGKILL'), timeout).unref();
      return once(worker, 'exit');
    }),
  );
  await embedded?.stop();
  process.exit(code);
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => void stop(0));

// The first worker loads its code while the database starts.
const first = add();
try {
  if (!settings.databaseUrl)
    embedded = await startEmbedded(path.join(settings.dataFolder, 'postgres'), settings.mostWorkers);
  serve(first);
} catch (error) {
  log.error(error instanceof Error ? error.message : String(error));
  await stop(1);
}
