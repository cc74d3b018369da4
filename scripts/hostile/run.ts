import { constants, setPriority } from 'node:os';
import { setTimeout as pause } from 'node:timers/promises';
import { parseArgs } from 'node:util';

import { buildSchema } from 'graphql';

import { schemaText } from '../../server/graphql/sdl.ts';
import type { Account } from '../../server/testing/account.ts';
import { dice } from '../dice.ts';
import { comments } from './buried.ts';
import { Documents } from './documents.ts';
import { floods as others } from './floods.ts';
import { writeHeaders } from './headers.ts';
import { comeBack } from './former.ts';
import { watchHealth } from './health.ts';
import { compare } from './compare.ts';
import { goOn } from './others.ts';
import { Sender } from './sender.ts';
import { unfolding } from './unfolding.ts';
import { openWorld } from './world.ts';

/**
 * Two hostile accounts try everything on a running server: no answer may hold a private word of somebody else, nothing of
 * theirs may change, and the server has to stay well all the time. First, one of them is removed from a team that it helped to
 * run, and tries to come back. Then the other one writes to every header and cookie that the server knows. Some visitors
 * without an account look at public pages meanwhile. `--flood "nested reads,gifts"` keeps to some floods, and `--flood none`
 * does without. How long everything takes somebody else is compared in the end: in the `--before` seconds without any attack,
 * and in those with it. On a machine that does nothing else, `npm run test:hostile -- --seconds 600 --before 60` tells what two
 * accounts cost the others.
 * `--inside` takes a command that starts the server on a small machine, and TMPDIR a small disk:
 * `TMPDIR=/mnt/small npm run test:hostile -- --seconds 600 --visitors 50 --inside "systemd-run --scope -p MemoryMax=1G"`
 */
const { values } = parseArgs({
  options: {
    seed: { type: 'string' },
    seconds: { type: 'string', default: '60' },
    before: { type: 'string', default: '20' },
    flood: { type: 'string' },
    visitors: { type: 'string', default: '5' },
    inside: { type: 'string', default: '' },
  },
});
const seed = Number(values.seed ?? Math.floor(Math.random() * 1_000_000));
const say = (text: string) => console.log(`${Math.round(performance.now() / 1000)} s: ${text}`);
say(`seed ${seed}`);

/** Milliseconds within which the server tells that it is well, whatever goes on. */
const wellWithin = 1000;
const floods: typeof others = { ...others, ...comments, ...unfolding };
/** Requests of each account that are under way beside its floods. */
const lanes = 6;

const world = await openWorld(values.inside.split(' ').filter(Boolean));
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
  process.once(signal, () => void world.close().finally(() => process.exit(1)));
const { url, word, ids } = world;
const schema = buildSchema(schemaText());
let until = 0;

async function attack(account: Account, number: number): Promise<Sender> {
  const sender = new Sender(url, account, word);
  const { send } = sender;
  const { roll, pick } = dice(seed + number);
  const documents = new Documents(schema, { roll, pick }, ids);
  const all = [...ids.values()].flat();
  const roads = [
    (id: string) => send(`/public/storybooks?type=storybook-public&sid=${id}`),
    (id: string) => send(`/media-address?path=public/images/${id}`),
    (storyId: string) => send('/v1/links', { type: 'storybook', storyId, permission: 'edit_storybook' }),
    (id: string) => send('/v1/verify', { userId: `${id}@example.com` }),
  ];
  const lane = async () => {
    while (performance.now() < until) {
      const chance = roll();
      if (chance < 0.05) await pick(roads)(encodeURIComponent(pick(all)));
      else await send('/graphql', { query: chance < 0.8 ? documents.valid() : documents.broken() });
    }
  };
  const flood = async () => {
    while (performance.now() < until) {
      const name = pick(values.flood?.split(',') ?? Object.keys(floods));
      const began = performance.now();
      await (floods[name]?.(send, { url, account, friend: world.friends[0].id, victim: world.victim.email }) ??
        pause(1000));
      if (name !== 'none') say(`${name}: ${Math.round(performance.now() - began)} ms`);
    }
  };
  await Promise.all([flood(), ...Array.from({ length: lanes }, lane)]);
  return sender;
}

async function visit(_: unknown, number: number): Promise<void> {
  const headers = { 'x-forwarded-for': `198.51.100.${number}` };
  while (performance.now() < until) {
    for (const page of ['templates', 'ebooks', 'storybook-public&sid=long'])
      await fetch(`${url}/public/storybooks?type=${page}`, { headers })
        .then((answer) => answer.arrayBuffer())
        .catch(() => undefined);
    await pause(1000);
  }
}

const faults = new Set<string>();
try {
  const owner = new Sender(url, world.victim, word);
  await owner.send('/graphql', { query: '{ getNarevoMoment(id: "private-NarevoMoment") { title } }' });
  if (!owner.leaks.size) faults.add('not even its owner can read what is private');
  for (const fault of await comeBack(world)) faults.add(fault);
  for (const fault of await writeHeaders(world)) faults.add(fault);
  const quietly = goOn(url, world.victim, world.friends);
  await pause(Number(values.before) * 1000);
  const quiet = await quietly();
  until = performance.now() + Number(values.seconds) * 1000;
  const before = await world.kept();
  const stop = watchHealth({ url, pid: world.pid });
  const goesOn = goOn(url, world.victim, world.friends);
  // Whoever attacks sits somewhere else: this thread takes no time from the server, nor from those who began before.
  setPriority(constants.priority.PRIORITY_LOW);
  const visits = Array.from({ length: Number(values.visitors) }, visit);
  const [senders, lived] = await Promise.all([
    Promise.all(world.hostile.map(attack)),
    // The server lets hostile requests wait, which others notice less and less: that is no part of the comparison.
    pause(until - performance.now()).then(goesOn),
    ...visits,
  ]);
  for (const fault of [...quiet.faults, ...lived.faults]) faults.add(fault);
  console.log(compare(quiet.times, lived.times));
  const { slowest, seen } = await stop();
  for (const { counts, leaks } of senders) {
    say(`${counts.answered} answered, ${counts.refused} refused, ${counts.cut} cut off`);
    for (const leak of leaks) faults.add(leak);
  }
  say(
    `the server was always well within ${slowest} ms, and ${seen} ms with the time in which others had the processor`,
  );
  if (slowest > wellWithin) faults.add(`the server took ${slowest} ms to tell that it is well`);
  const after = await world.kept();
  for (const [record, version] of before) if (after.get(record) !== version) faults.add(`${record} has been changed`);
  for (const line of world.complaints) faults.add(`the server said: ${line}`);
} catch (error) {
  faults.add(error instanceof Error ? error.stack! : String(error));
} finally {
  await world.close();
}
if (faults.size) console.log(`\n${[...faults].slice(0, 50).join('\n')}\n`);
say(faults.size ? `seed ${seed} FAILED with ${faults.size} faults` : `seed ${seed} passed`);
process.exit(faults.size ? 1 : 0);
