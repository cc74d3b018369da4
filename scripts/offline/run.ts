import { setTimeout as pause } from 'node:timers/promises';
import { parseArgs } from 'node:util';

import { dice } from '../dice.ts';
import { compare, storedOn } from './compare.ts';
import { seen } from './devices.ts';
import { planSteps } from './plan.ts';
import { Play } from './play.ts';
import { Truth } from './truth.ts';
import { openWorld } from './world.ts';

/**
 * One person writes on two devices while the network does its worst. Once it is well again, the server and both devices
 * have to show the same, and exactly what was written.
 */
const { values } = parseArgs({ options: { seed: { type: 'string' }, steps: { type: 'string', default: '300' } } });
const seed = Number(values.seed ?? Math.floor(Math.random() * 1_000_000));
const steps = planSteps(Number(values.steps), dice(seed));
const say = (text: string) => console.log(`${Math.round(performance.now() / 1000)} s: ${text}`);
say(`seed ${seed}, ${steps.length} steps; "npm run test:offline -- --seed ${seed}" repeats them`);

/** Milliseconds in which everything has to arrive once the network is well. */
const soon = 45_000;
/** Milliseconds after which a run that stands still is ended. */
const longest = 300_000 + 1000 * steps.length;

const opening = openWorld(seed);
const giveUp = () => void opening.then((world) => world.close()).finally(() => process.exit(1));
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, giveUp);
setTimeout(giveUp, longest).unref();
const world = await opening;
const { server, devices } = world;
say('two devices are ready');

const truth = new Truth();
const play = new Play(truth);
const { faults } = play;

/** The network is well, and has just come back. */
async function recover(): Promise<void> {
  for (const device of devices) {
    device.line.turn('good');
    await device.connect(false);
    await device.connect(true);
  }
}

try {
  let idle = 0;
  for (const [number, step] of steps.entries()) {
    const device = devices[step.device];
    if (step.weather) device.line.turn(step.weather);
    if (step.connected !== undefined) await device.connect(step.connected);
    if (step.reopened) await device.reopen();
    if (!(await play.act(device, step, `${step.deed.name} ${number}, device ${step.device + 1}`))) idle++;
    await pause(step.pause);
  }
  say(`everything is written; ${idle} steps found nothing to do`);

  await recover();
  const unsent = async () => (await devices[0].call('unsent')) + (await devices[1].call('unsent'));
  if (!(await seen(async () => !(await unsent()), soon))) faults.push(`${await unsent()} writes and files still wait`);
  say('everything has arrived');

  await recover();
  const stored = await storedOn(server);
  faults.push(...truth.faults(stored));
  for (const [at, device] of devices.entries()) {
    faults.push(...(await compare(device, stored, play)).map((fault) => `device ${at + 1} ${fault}`));
    faults.push(...new Set(device.complaints));
  }
} catch (error) {
  faults.push(error instanceof Error ? error.stack! : String(error));
} finally {
  await world.close();
}
if (faults.length) console.log(`\n${faults.join('\n')}\n`);
say(faults.length ? `seed ${seed} FAILED with ${faults.length} faults` : `seed ${seed} passed`);
process.exit(faults.length ? 1 : 0);
