import { rmSync } from 'node:fs';
import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { isDeepStrictEqual, parseArgs } from 'node:util';

import { chromium } from 'playwright-core';

import { startServer } from '../../server/app.ts';
import { readSettings } from '../../server/settings.ts';
import { launchOptions } from '../browser.ts';
import { bundlePage } from './bundle.ts';
import { openDevice, seen, type Device } from './devices.ts';
import { dice } from './dice.ts';
import { planSteps } from './plan.ts';
import { Play } from './play.ts';
import { Truth, type Shown } from './truth.ts';

/**
 * One person writes on two devices while the network does its worst. Once it is well again, the server and both devices
 * have to show the same, and exactly what was written.
 */
const { values } = parseArgs({ options: { seed: { type: 'string' }, steps: { type: 'string', default: '300' } } });
const seed = Number(values.seed ?? Math.floor(Math.random() * 1_000_000));
const steps = planSteps(Number(values.steps), dice(seed));
console.log(`Seed ${seed}: ${steps.length} steps. "npm run test:offline -- --seed ${seed}" repeats them.`);

/** Milliseconds in which everything has to arrive once the network is well. */
const soon = 45_000;

const clock = () => `${(performance.now() / 1000).toFixed(0)} s`;
const folder = await mkdtemp(path.join(tmpdir(), 'narevo-offline-'));
process.env['NODE_ENV'] = 'test';
const settings = readSettings({ ...process.env, PORT: '0', DATA_DIR: folder, DATABASE_URL: '', SEED: 'none' });
const [server, browser, files] = await Promise.all([
  startServer(settings),
  chromium.launch(launchOptions),
  bundlePage(),
]);
const first = await openDevice(browser, server.url, files, dice(seed + 1));
const devices = [first, await openDevice(browser, server.url, files, dice(seed + 2), first.account)];
console.log(`Two devices are ready after ${clock()}.`);

const truth = new Truth();
const play = new Play(truth);
let idle = 0;
for (const [number, step] of steps.entries()) {
  const device = devices[step.device]!;
  if (step.weather) device.line.turn(step.weather);
  if (step.connected !== undefined) await device.connect(step.connected);
  if (step.reopened) await device.reopen();
  if (!(await play.act(device, step, `${step.deed.name} ${number}, device ${step.device + 1}`))) idle++;
  await pause(step.pause);
}
console.log(`Everything is written after ${clock()}. ${idle} steps found nothing to do.`);
const faults = play.faults;

/** The network is well, and has just come back. */
async function recover(): Promise<void> {
  for (const device of devices) {
    device.line.turn('good');
    await device.connect(false);
    await device.connect(true);
  }
}

async function stored(): Promise<Shown[]> {
  const journals = await server.db.query<Shown>(
    `select "id", json_build_object('name', "name") as texts, 0 as photos from "NarevoStorybook"
     where "_deleted" is not true and "deleteFlag" is not true`,
  );
  const moments = await server.db.query<Shown>(
    `select "id", "storybookId" as journal, json_build_object('title', "title", 'description', "description") as texts,
       (select count(*)::int from "MomentMedia" f where f."momentId" = m."id" and f."_deleted" is not true) as photos
     from "NarevoMoment" m where "_deleted" is not true`,
  );
  return [...journals, ...moments].map((record) => ({ ...record }));
}

/** What a device shows to somebody who opens every journal, once that is what it should, or after some patience. */
async function compare(device: Device, expected: Shown[]): Promise<void> {
  const name = `device ${devices.indexOf(device) + 1}`;
  const sorted = (list: Shown[]) => list.toSorted((a, b) => a.id.localeCompare(b.id));
  for (const journal of [undefined, ...play.journals.flatMap((made) => made?.id ?? [])]) {
    if (journal) await device.call('open', journal);
    const right = sorted(expected.filter((record) => record.journal === journal));
    const look = async () => sorted(await (journal ? device.call('moments', journal) : device.call('journals')));
    if (await seen(async () => isDeepStrictEqual(await look(), right), 5000)) continue;
    const shown = await look();
    const odd = [...shown.filter((one) => !right.some((other) => isDeepStrictEqual(one, other))), ...right.filter((one) => !shown.some((other) => isDeepStrictEqual(one, other)))];
    faults.push(`${name} shows something else than the server has: ${odd.map((one) => JSON.stringify(one)).join('\n      ')}`);
  }
  for (const moment of play.moments) {
    if (!moment?.colour || truth.isDeleted(moment.id)) continue;
    await device.call('open', moment.journal!);
    if (!(await seen(async () => (await device.call('photos', moment.id)).join() === moment.colour, 5000)))
      faults.push(`${name} doesn't show the photo of ${moment.id}: ${(await device.call('photos', moment.id)).join()}`);
  }
}

await recover();
const waiting = async () => (await Promise.all(devices.map((device) => device.call('unsent')))).some(Boolean);
if (!(await seen(async () => !(await waiting()), soon))) faults.push('writes still wait on a device');
console.log(`Everything has arrived after ${clock()}.`);
await recover();
const expected = await stored();
faults.push(...truth.faults(expected));
for (const device of devices) await compare(device, expected);
console.log(`Everything is compared after ${clock()}.`);
for (const { complaints } of devices) faults.push(...new Set(complaints));

for (const device of devices) await device.close();
await browser.close();
await server.stop();
rmSync(folder, { recursive: true, force: true });

console.log(faults.length ? `\n${faults.join('\n')}\n\nSeed ${seed} failed with ${faults.length} faults` : `Seed ${seed} passed`);
process.exit(faults.length ? 1 : 0);
