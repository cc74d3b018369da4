/*
 * Checks how places are shared out among people by starting requests that stay open until the test
 * ends them. Requests with a free place begin synchronously inside `ask`, so `begun` can be read
 * without waiting. The others begin only as places come free, which is why `end` is called
 * repeatedly.
 */
import { expect, it, vi } from 'vitest';

import { Turns } from './turns.ts';

/** Eight places, whose requests begin when they may and end when they are told to. */
function places() {
  const turns = new Turns(8);
  const begun: string[] = [];
  const ends: (() => void)[] = [];
  const ask = (who: string) =>
    turns.take(who, () => {
      begun.push(who);
      return new Promise<void>((resolve) => ends.push(resolve));
    });
  return { begun, ask, end: () => ends.splice(0).forEach((done) => done()) };
}

it('lets everybody in while one person asks for everything', async () => {
  const { begun, ask, end } = places();
  const flood = Array.from({ length: 500 }, () => ask('mallory'));
  const others = ['ann', 'ben', 'eve'].map(ask);
  // With w at work and f free, another begins while w < f: 0<8, 1<7, 2<6, 3<5, but not 4<4. That
  // leaves four places for the others.
  expect(begun).toEqual(['mallory', 'mallory', 'mallory', 'mallory', 'ann', 'ben', 'eve']);

  const late = Array.from({ length: 10 }, () => ask('mallory'));
  // 496 of the flood wait already, so four more fit under 500 and six are refused.
  const refused = (await Promise.allSettled(late.slice(-6))).map(({ status }) => status);
  expect(refused).toEqual(Array(6).fill('rejected'));
  const all = Promise.all([...flood, ...others, ...late.slice(0, 4)]);
  const ending = setInterval(end, 0);
  await all;
  clearInterval(ending);
  expect(begun).toHaveLength(507);
});

it('keeps half of the places for others from those whose requests take very long', async () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  const { begun, ask, end } = places();
  const hostile = ['mallory', 'trudy', 'eve', 'oscar'];
  const first = hostile.map(ask);
  vi.advanceTimersByTime(10_000);
  end();
  await Promise.all(first);

  begun.length = 0;
  const flood = [...hostile, ...hostile].map(ask);
  // Each is now remembered as slow and needs working < free - 4: 0<4, 0<3, 0<2, 0<1, then nobody.
  // Four places stay free for ann.
  expect(begun).toHaveLength(4);
  const ann = ask('ann');
  expect(begun.at(-1)).toBe('ann');
  const ending = setInterval(end, 0);
  await Promise.all([...flood, ann]);
  clearInterval(ending);
  vi.useRealTimers();
});
