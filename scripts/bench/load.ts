/*
 * Measures how many answers a second a server or a database gives under steady pressure. load
 * starts worker threads from this same module; in each, the block at the end runs keepBusy and
 * posts its times back, and load merges them into a rate and a 95 % limit. A connection has one
 * question open at a time, so slower answers also mean fewer questions.
 */
import { connect } from 'node:net';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';

import pg from 'pg';

import type { Row } from './row.ts';

/** What is asked again and again: a request to the server, or a statement to the database itself. */
export type Work =
  | { address: string; requests: readonly { headers: Record<string, string>; body: string }[] }
  | { database: string; statement: string; values: unknown[] };

/** Answers a second, and the milliseconds within which 95 of 100 came. */
export interface Load {
  rate: number;
  most: number;
}

/** Enough to keep eight cores busy; spread over threads, so that asking is not what takes the time. */
const threads = 4;
const lines = 4;
export const allLines = threads * lines;

type Ask = () => Promise<unknown>;

/** A connection that looks at no more of its answers than where they end. Each line sends one of the requests. */
function httpLine({ address, requests }: Extract<Work, { address: string }>, line: number): Ask {
  const url = new URL(address);
  const { headers, body } = requests[line % requests.length]!;
  const all = {
    ...headers,
    host: url.host,
    'content-type': 'application/json',
    'content-length': Buffer.byteLength(body),
  };
  const request = `POST ${url.pathname} HTTP/1.1\r\n${Object.entries(all)
    .map(([name, value]) => `${name}: ${value}\r\n`)
    .join('')}\r\n${body}`;
  const socket = connect(Number(url.port), url.hostname);
  let done: PromiseWithResolvers<void> | undefined;
  // Bytes of the current answer still to come; at zero, the next part is read as the head of a new
  // answer.
  let missing = 0;
  socket.on('data', (part) => {
    if (!missing) {
      // Latin-1 makes one character of each byte, so positions in the text count bytes. The head
      // must arrive whole in the first part, within 1000 bytes.
      const head = part.toString('latin1', 0, 1000);
      const size = Number(/^HTTP\/1.1 200 [^]*?content-length: (\d+)/i.exec(head)?.[1]);
      if (!size) return done?.reject(new Error(`the server answered: ${head}`));
      // A head of 150 bytes with its blank line and a body of 500 make 650; a first part of 400
      // leaves 250.
      missing = head.indexOf('\r\n\r\n') + 4 + size;
    }
    missing -= part.length;
    if (!missing) done?.resolve();
  });
  socket.on('error', (error) => done?.reject(error));
  return () => {
    done = Promise.withResolvers();
    socket.write(request);
    return done.promise;
  };
}

async function sqlLine({ database, statement, values }: Extract<Work, { database: string }>): Promise<Ask> {
  const client = new pg.Client({ connectionString: database });
  await client.connect();
  // Because it has a name, the statement is prepared once on each connection and then reused.
  return () => client.query({ name: 'bench', text: statement, values });
}

async function keepBusy(work: Work, seconds: number, first: number): Promise<number[]> {
  const asks: Ask[] = [];
  for (let line = first; line < first + lines; line++)
    asks.push('address' in work ? httpLine(work, line) : await sqlLine(work));
  const times: number[] = [];
  const until = performance.now() + seconds * 1000;
  await Promise.all(
    asks.map(async (ask) => {
      // An ask begun before the end is still awaited and counted.
      for (let began = performance.now(); began < until; began = performance.now()) {
        await ask();
        times.push(performance.now() - began);
      }
    }),
  );
  return times;
}

/** Asks as fast as the answers come, for some seconds. */
export async function load(work: Work, seconds: number): Promise<Load> {
  const all = Array.from({ length: threads }, async (_, thread) => {
    const workerData = { work, seconds, first: thread * lines };
    const worker = new Worker(new URL(import.meta.url), { workerData });
    try {
      return await new Promise<number[]>((resolve, reject) => worker.once('message', resolve).once('error', reject));
    } finally {
      // Open connections would keep the worker alive after it has posted its times.
      await worker.terminate();
    }
  });
  const times = (await Promise.all(all)).flat().sort((a, b) => a - b);
  // Of 200 sorted times this takes index 190. Without any answer the rate is 0 and the limit
  // Infinity.
  return { rate: times.length / seconds, most: times[Math.floor(times.length * 0.95)] ?? Infinity };
}

export const best = (loads: Load[]) => loads.reduce((a, b) => (b.rate > a.rate ? b : a));
const number = (value: number) => Math.round(value).toLocaleString('en');
export const describeLoad = ({ rate, most }: Load) => `${number(rate)} a second, 95 % within ${Math.round(most)} ms`;

export const atLeast = (goal: number, what: string, measured: Load): Row => ({
  what,
  goal: `${number(goal)} a second`,
  measured: describeLoad(measured),
  met: measured.rate >= goal,
});

if (!isMainThread) {
  const { work, seconds, first } = workerData as { work: Work; seconds: number; first: number };
  parentPort!.postMessage(await keepBusy(work, seconds, first));
}
