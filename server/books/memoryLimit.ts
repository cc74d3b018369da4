import { workerData } from 'node:worker_threads';

/** Milliseconds between two looks: the compiler can take some dozen megabytes meanwhile. */
const pause = 100;

// The compiler answers to nobody while it sets a text, and takes whatever that needs. So another thread ends the process.
setInterval(() => {
  if (process.memoryUsage.rss() > (workerData as number)) process.kill(process.pid, 'SIGKILL');
}, pause);
