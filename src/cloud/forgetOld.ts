import type { NormalizedCacheObject, StoreObject } from '@apollo/client/core';

import { whole } from './connections.ts';

/** Takes away pages to which no other leads any more: where the second one of a list begins moves with each new record. */
function forgetPages(lists: StoreObject): void {
  const next = new Set(Object.values(lists).map((page) => (page as { nextToken?: string | null } | null)?.nextToken));
  for (const name of Object.keys(lists)) {
    const token = /"nextToken":"([^"]+)"/.exec(name)?.[1];
    if (token && token !== whole && !next.has(token)) delete lists[name];
  }
}

/** So many lists about journals of others stay on the device. Most have five moments, with all that was said of them. */
const most = 400;
/** So many journals stay however long they are. */
const last = 20;

/** The journal or moment that something was asked for by. */
const subject = /"(?:storybookId|momentId|id)":"([^"]+)"/;

/**
 * Takes the lists of other people's journals away, beginning with what was read last longest ago, where there are too many:
 * with all that somebody has ever seen, the app would start more slowly each month. Their own journals stay whole.
 */
export function forgetOld(records: NormalizedCacheObject, person: string): void {
  const lists = records['ROOT_QUERY'] as StoreObject;
  forgetPages(lists);
  const journals = new Map<string | undefined, { names: string[]; read: number }>();
  for (const [name, value] of Object.entries(lists)) {
    const id = subject.exec(name)?.[1];
    const moment = records[`NarevoMoment:${id}`];
    const journal = (moment?.['storybookId'] as string | null | undefined) ?? id;
    const owner = (records[`NarevoStorybook:${journal}`] ?? moment)?.['userId'];
    if (!owner || owner === person) continue;
    const known = journals.get(journal) ?? { names: [], read: 0 };
    known.names.push(name);
    known.read = Math.max(known.read, (value as { startedAt?: number | null } | null)?.startedAt ?? 0);
    journals.set(journal, known);
  }
  let room = most;
  for (const [at, { names }] of [...journals.values()].sort((a, b) => b.read - a.read).entries()) {
    if (room <= 0 && at >= last) for (const name of names) delete lists[name];
    room -= names.length;
  }
  // What was written here stays without any list. A like would keep the moment that it belongs to.
  const written = records.__META?.extraRootIds.filter((id) => id.startsWith('NarevoMoment:')) ?? [];
  records.__META = { extraRootIds: written };
}
