import { parseArgs } from 'node:util';

import { buildSchema } from 'graphql';

import { schemaText } from '../../server/graphql/sdl.ts';
import type { Account } from '../../server/testing/account.ts';
import { dice } from '../dice.ts';
import { Documents } from './documents.ts';
import { floods, type Send } from './floods.ts';
import { heldBy } from './private.ts';
import { watchHealth } from './health.ts';
import { openWorld } from './world.ts';

/**
 * Two hostile accounts try everything on a running server: no answer may hold a private word of somebody else, nothing of
 * theirs may change, and the server has to stay well all the time.
 */
const { values } = parseArgs({
  options: { seed: { type: 'string' }, seconds: { type: 'string', default: '60' }, flood: { type: 'string' } },
});
const seed = Number(values.seed ?? Math.floor(Math.random() * 1_000_000));
const say = (text: string) => console.log(`${Math.round(performance.now() / 1000)} s: ${text}`);
say(`seed ${seed}`);

/** Milliseconds within which the server tells that it is well, whatever goes on. */
const wellWithin = 1000;
/** Requests of each account that are under way beside its floods. */
const lanes = 6;

const world = await openWorld();
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
  process.once(signal, () => void world.close().finally(() => process.exit(1)));
const { url, word, ids } = world;
const schema = buildSchema(schemaText());
const until = performance.now() + Number(values.seconds) * 1000;
const faults = new Set<string>();
const counts = { answered: 0, refused: 0, cut: 0 };

/** Sends as somebody and keeps what should not have been in the answer. */
const sender =
  ({ token }: Account): Send =>
  async (path, init = {}) => {
    const headers = {
      ...(init.headers as Record<string, string>),
      authorization: `Bearer ${token}`,
      'x-client': 'app',
    };
    let text: string;
    try {
      text = await (await fetch(url + path, { ...init, headers })).text();
    } catch {
      counts.cut++;
      return;
    }
    counts[text.includes('"code":') ? 'refused' : 'answered']++;
    for (const [found] of text.matchAll(new RegExp(`${word}[\\w-]*`, 'g')))
      faults.add(`${found} is in the answer to ${path} ${(init.body as string | undefined)?.slice(0, 300)}`);
  };

async function attack(account: Account, number: number): Promise<void> {
  const { roll, pick } = dice(seed + number);
  const documents = new Documents(schema, { roll, pick }, ids);
  const send = sender(account);
  const all = [...ids.values()].flat();
  const other = () => {
    const id = encodeURIComponent(pick(all));
    return pick([
      () => send(`/public/storybooks?type=storybook-public&sid=${id}`),
      () => send(`/media-address?path=public/images/${id}&path=${word.slice(0, 7)}.jpg`),
      () =>
        send('/v1/links', {
          method: 'POST',
          body: JSON.stringify({ type: 'storybook', storyId: id, permission: 'edit_storybook' }),
        }),
      () => send('/v1/verify', { method: 'POST', body: JSON.stringify({ userId: 'ann@example.com' }) }),
    ])();
  };
  const lane = async () => {
    while (performance.now() < until) {
      const chance = roll();
      if (chance < 0.05) await other();
      else {
        const query = chance < 0.8 ? documents.valid() : documents.broken();
        await send('/graphql', { method: 'POST', body: JSON.stringify({ query }) });
      }
    }
  };
  const flood = async () => {
    while (performance.now() < until) {
      const name = values.flood ?? pick(Object.keys(floods));
      const began = performance.now();
      await (floods[name]?.(send, url, account.token) ?? new Promise((resolve) => setTimeout(resolve, 1000))).catch(
        (error: unknown) => say(`${name}: ${String(error)}`),
      );
      say(`${name}: ${Math.round(performance.now() - began)} ms`);
    }
  };
  await Promise.all([...Array.from({ length: lanes }, lane), flood()]);
}

try {
  const seen = await fetch(`${url}/graphql`, {
    method: 'POST',
    headers: { authorization: `Bearer ${world.victim.token}` },
    body: JSON.stringify({ query: '{ getNarevoMoment(id: "private-NarevoMoment") { title } }' }),
  });
  if (!(await seen.text()).includes(word)) throw new Error('not even its owner can read what is private');
  const before = await heldBy(world.db, world.victim.id);
  const stop = watchHealth(url);
  await Promise.all(world.hostile.map(attack));
  const slowest = await stop();
  say(
    `${counts.answered} answered, ${counts.refused} refused, ${counts.cut} cut off; well within ${Math.round(slowest)} ms`,
  );
  if (slowest > wellWithin) faults.add(`the server took ${Math.round(slowest)} ms to tell that it is well`);
  const after = await heldBy(world.db, world.victim.id);
  for (const record of new Set([...before.keys(), ...after.keys()]))
    if (before.get(record) !== after.get(record))
      faults.add(`${record} was ${before.get(record)}\n  and is now ${after.get(record)}`);
  for (const line of world.complaints) faults.add(`the server said: ${line}`);
} catch (error) {
  faults.add(error instanceof Error ? error.stack! : String(error));
} finally {
  await world.close();
}
if (faults.size) console.log(`\n${[...faults].slice(0, 50).join('\n')}\n`);
say(faults.size ? `seed ${seed} FAILED with ${faults.size} faults` : `seed ${seed} passed`);
process.exit(faults.size ? 1 : 0);
