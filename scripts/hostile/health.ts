import { request } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';

/** Milliseconds after which an answer counts as missing. */
const patience = 10_000;

/** Asks on a new line each time, as a balancer does, so that every process of the server has its turn. */
const ask = (url: string) =>
  new Promise<number>((resolve) => {
    const began = performance.now();
    const missing = () => resolve(patience);
    request(`${url}/health`, { agent: false, timeout: patience }, (response) => {
      response.resume();
      response.on('end', () => resolve(response.statusCode === 200 ? performance.now() - began : patience));
    })
      .on('timeout', missing)
      .on('error', missing)
      .end();
  });

/** Watches from a thread of its own whether the server is well. Gives the longest answer in milliseconds in the end. */
export function watchHealth(url: string): () => Promise<number> {
  const worker = new Worker(new URL(import.meta.url), { workerData: url });
  return async () => {
    const slowest = new Promise<number>((resolve) => worker.once('message', resolve));
    worker.postMessage('stop');
    return slowest.finally(() => worker.terminate());
  };
}

if (!isMainThread) {
  let stopped = false;
  parentPort!.once('message', () => (stopped = true));
  const asked: Promise<number>[] = [];
  while (!stopped) {
    asked.push(ask(workerData as string));
    await pause(100);
  }
  parentPort!.postMessage(Math.max(...(await Promise.all(asked))));
}
