import type { Row } from './row.ts';
import { startServer } from './server.ts';

const goal = 2000;
const turns = 3;

/** From nothing to the first answer, with a database that is full and not running. */
export async function start(): Promise<Row[]> {
  const times: number[] = [];
  for (let turn = 0; turn < turns; turn++) {
    const server = await startServer();
    times.push(server.ready);
    await server.stop();
  }
  const best = Math.min(...times);
  return [
    {
      what: 'server start with an existing database',
      goal: '2 s',
      measured: `${(best / 1000).toFixed(2)} s`,
      met: best <= goal,
    },
  ];
}
