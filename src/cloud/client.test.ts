import { gql } from '@apollo/client/core';
import { expect, test, vi } from 'vitest';

import { openClient } from './client.ts';

const kept = vi.hoisted(() => ({ lines: [] as string[], saves: 0 }));
vi.mock('../device/snapshot', () => ({
  snapshot: {
    load: () => Promise.resolve(kept.lines),
    save: (_: string, lines: Iterable<string>) => {
      kept.lines = [...lines];
      kept.saves++;
      return Promise.resolve();
    },
    remove: () => {
      kept.lines = [];
      return Promise.resolve();
    },
  },
}));

const query = gql`
  query Moments($page: String) {
    moments(page: $page) {
      id
      title
    }
  }
`;
const page = (from: number) =>
  Array.from({ length: 150 }, (_, n) => ({ __typename: 'Moment', id: `m${from + n}`, title: `Moment ${from + n}` }));

test('what was seen is there the next time, and only what is new is written anew', async () => {
  vi.useFakeTimers();
  const { cache } = await openClient('ann');
  const see = async (name: string | null, from: number) => {
    cache.writeQuery({ query, variables: { page: name }, data: { moments: page(from) } });
    await vi.advanceTimersByTimeAsync(60_000);
  };
  await see(null, 0);
  const before = kept.lines;
  await see('second', 150);
  expect(kept.saves).toBe(2);
  expect(kept.lines[0]).toBe(before[0]);
  vi.useRealTimers();

  const again = (await openClient('ann')).cache;
  expect(again.readQuery({ query, variables: { page: null } })).toEqual({ moments: page(0) });
  expect(again.readQuery({ query, variables: { page: 'second' } })).toEqual({ moments: page(150) });
  expect((await openClient('otto')).cache.readQuery({ query, variables: { page: null } })).toBeNull();
  expect(kept.lines).toEqual([]);

  // As it was kept by the app before lists stood apart.
  kept.lines = [JSON.stringify({ person: 'ann', records: again.extract() })];
  expect((await openClient('ann')).cache.readQuery({ query, variables: { page: null } })).toEqual({
    moments: page(0),
  });
});

test('of journals of others, what was read last stays on the device; their own stay whole', async () => {
  vi.useFakeTimers();
  kept.lines = [];
  const { cache } = await openClient('ann');
  const moments = cache.transformDocument(gql`
    query Moments($storybookId: ID, $nextToken: String) {
      momentsOfStory(storybookId: $storybookId, nextToken: $nextToken) {
        items {
          id
          storybook {
            id
            userId
          }
        }
        nextToken
        startedAt
      }
    }
  `);
  const asked = (storybookId: string, page: number) => ({ storybookId, nextToken: page ? `after ${page}` : null });
  const see = (userId: string, storybookId: string, page: number, startedAt: number) => {
    const storybook = { __typename: 'NarevoStorybook', id: storybookId, userId };
    const items = [{ __typename: 'NarevoMoment', id: `${storybookId}-${page}`, storybook }];
    const list = { __typename: 'ModelNarevoMomentConnection', items, nextToken: `after ${page + 1}`, startedAt };
    cache.writeQuery({ query: moments, variables: asked(storybookId, page), data: { momentsOfStory: list } });
  };
  for (let at = 0; at < 500; at++) {
    see('ann', 'own', at, 1);
    see('ben', `ben${at}`, 0, 1000 - at);
  }
  // The page before it has ended elsewhere since.
  see('ann', 'own', 700, 1);
  // Read again today, though it was the first of all.
  see('ben', 'ben499', 0, 2000);
  await vi.advanceTimersByTimeAsync(60_000);

  const again = (await openClient('ann')).cache;
  const knows = (storybookId: string, page = 0) =>
    again.readQuery({ query: moments, variables: asked(storybookId, page) }) !== null;
  expect(knows('own', 700)).toBe(false);
  expect([knows('own', 0), knows('own', 499), knows('ben0'), knows('ben499')]).toEqual([true, true, true, true]);
  expect([knows('ben398'), knows('ben399'), knows('ben498')]).toEqual([true, false, false]);

  again.writeQuery({ query, variables: {}, data: { moments: [] } });
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  const stored = kept.lines.join('');
  expect(['own-499', 'ben398-0', 'ben399-0'].map((id) => stored.includes(`"NarevoMoment:${id}"`))).toEqual([
    true,
    true,
    false,
  ]);
});
