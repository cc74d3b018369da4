import { readFileSync } from 'node:fs';
import { request } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';

/** Milliseconds after which nobody waits any longer. */
const timeout = 10_000;

interface Watched {
  url: string;
  /** The process that looks after those that serve. */
  pid: number;
}

export interface Health {
  /** Milliseconds of the longest answer, without the time in which the server was ready to go on and had no processor. */
  slowest: number;
  /** The same with that time: what whoever asked has seen. */
  seen: number;
}

const read = (file: string) => {
  try {
    return readFileSync(file, 'utf8').trim().split(' ');
  } catch {
    return [];
  }
};
/** Milliseconds for which a process has computed, and has been ready to while others had the processor, where the system tells. */
function timesOf(id: string) {
  const [ran = 0, waited = 0] = read(`/proc/${id}/schedstat`).map((time) => Number(time) / 1e6);
  return { ran, waited };
}
const startedBy = (id: string) => read(`/proc/${id}/task/${id}/children`).filter(Boolean);

/** What an answer needs one of each: whoever takes connections, those who serve, those of the database, and this thread. */
function times(pid: number): Map<string, ReturnType<typeof timesOf>>[] {
  const serving = startedBy(String(pid));
  return [[String(pid)], serving, serving.flatMap(startedBy), ['thread-self']].map(
    (ids) => new Map(ids.map((id) => [id, timesOf(id)])),
  );
}
/** Milliseconds for which the database computes an answer at the most. Whoever has more to do there is busy for somebody else. */
const little = 50;

/** For how long an answer can have waited for a processor since then. */
function waitedSince(before: ReturnType<typeof times>, pid: number): number {
  const waited = times(pid).map((group, at) =>
    Array.from(group, ([id, now]) => {
      const then = before[at]!.get(id) ?? now;
      return at === 2 && now.ran - then.ran > little ? 0 : now.waited - then.waited;
    }),
  );
  return waited.reduce((sum, group) => sum + Math.max(0, ...group), 0);
}

/** Asks on a new line each time, as a balancer does, so that every process of the server has its turn. */
const ask = ({ url, pid }: Watched) =>
  new Promise<Health>((resolve) => {
    const began = performance.now();
    const before = times(pid);
    const answered = () => {
      const seen = performance.now() - began;
      resolve({ slowest: seen - waitedSince(before, pid), seen });
    };
    const missing = () => resolve({ slowest: timeout, seen: timeout });
    const asked = request(`${url}/health`, { agent: false, timeout }, (response) => {
      response.resume();
      response.on('end', response.statusCode === 200 ? answered : missing);
    })
      .on('timeout', () => {
        answered();
        asked.destroy();
      })
      .on('error', missing)
      .end();
  });

/**
 * Watches from a thread of its own whether the server is well, and tells the longest answers in the end. What else goes on
 * on this machine is no fault of the server's.
 */
export function watchHealth(watched: Watched): () => Promise<Health> {
  const worker = new Worker(new URL(import.meta.url), { workerData: watched });
  return async () => {
    const health = new Promise<Health>((resolve) => worker.once('message', resolve));
    worker.postMessage('stop');
    return health.finally(() => worker.terminate());
  };
}

if (!isMainThread) {
  let stopped = false;
  parentPort!.once('message', () => (stopped = true));
  const asked: Promise<Health>[] = [];
  while (!stopped) {
    asked.push(ask(workerData as Watched));
    await pause(100);
  }
  const answers = await Promise.all(asked);
  const most = (of: keyof Health) => Math.round(Math.max(...answers.map((answer) => answer[of])));
  parentPort!.postMessage({ slowest: most('slowest'), seen: most('seen') } satisfies Health);
}
