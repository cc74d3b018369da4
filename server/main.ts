import { startServer } from './app.ts';
import { log } from './log.ts';
import { readSettings } from './settings.ts';

const began = performance.now();
const settings = readSettings();
const running = await startServer(settings);
log.info(`Narevo is at ${settings.publicUrl ?? running.url} (${Math.round(performance.now() - began)} ms)`);

let stopping = false;
for (const signal of ['SIGINT', 'SIGTERM'] as const)
  process.on(signal, () => {
    if (stopping) return;
    stopping = true;
    running.stop().then(
      () => process.exit(0),
      (error: unknown) => {
        log.error('the server did not stop as it should', error);
        process.exit(1);
      },
    );
  });
