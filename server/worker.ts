import { performance } from 'node:perf_hooks';

import { log } from './log.ts';
import { readSettings } from './settings.ts';

/** What a worker tells every second: how much of that time it was busy. */
export interface Report {
  busy: number;
  url?: string;
}

// Signals of a terminal reach every process; the one that looks after this one says when to stop.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => undefined);

const database = Promise.withResolvers<string>();
let stop = (): void => process.exit(0);
process.on('message', (message: { databaseUrl: string } | 'stop') =>
  message === 'stop' ? stop() : database.resolve(message.databaseUrl),
);

const { startServer } = await import('./app.ts');
try {
  const running = await startServer({ ...readSettings(), databaseUrl: await database.promise });
  const report = (busy: number, url?: string) => process.send!({ busy, ...(url && { url }) } satisfies Report);
  report(0, running.url);
  // Nobody has to wait for it with the first request.
  setImmediate(() => running.graphql.schema);
  let before = performance.eventLoopUtilization();
  const reporting = setInterval(() => {
    const now = performance.eventLoopUtilization();
    report(performance.eventLoopUtilization(now, before).utilization);
    before = now;
  }, 1000);
  stop = () => {
    clearInterval(reporting);
    running.stop().then(
      () => process.exit(0),
      (error: unknown) => {
        log.error('the server did not stop as it should', error);
        process.exit(1);
      },
    );
  };
} catch (error) {
  log.error(error instanceof Error ? error.message : String(error));
  process.exit(1);
}
