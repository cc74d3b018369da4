import { workerData } from 'node:worker_threads';

/** What a press may take until it is ended. */
export interface Limits {
  /** Bytes of memory. */
  memory: number;
  /** Seconds of computing: on a busy machine a short book takes long, and stays a short one. */
  seconds: number;
  /** What ends it. */
  signal: NodeJS.Signals;
}

/** Milliseconds between two looks: the compiler can take some dozen megabytes meanwhile. */
const pause = 100;
const { memory, seconds, signal } = workerData as Limits;

// The compiler answers to nobody while it sets a text, and takes whatever that needs. So another thread ends the process.
setInterval(() => {
  const { user, system } = process.cpuUsage();
  if (process.memoryUsage.rss() > memory || (user + system) / 1e6 > seconds) process.kill(process.pid, signal);
}, pause);
