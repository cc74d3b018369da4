import type { ApolloClient, DocumentNode } from '@apollo/client/core';
import { Kind, visit, type FieldNode } from 'graphql';

import type { Page } from '../../schema/types.ts';
import type { Known } from '../graphql/records.ts';

export type Answer<Item> = Record<string, Page<Item>>;
/** How the page behind a token is asked for. */
export type Ask = (nextToken: string | null) => { query: DocumentNode; variables: Record<string, unknown> };

const id: FieldNode = { kind: Kind.FIELD, name: { kind: Kind.NAME, value: 'id' } };

/** Which records stand in a list, without what they say: that may have changed since they were read. */
const placesOf = (query: DocumentNode): DocumentNode =>
  visit(query, {
    Field: (field) =>
      field.name.value === 'items'
        ? { ...field, selectionSet: { kind: Kind.SELECTION_SET, selections: [id] } }
        : undefined,
  });

/** So many pages behind the old one are looked through. */
const some = 5;
/** More records than these are too many for one page. */
const many = 300;

/** Stands in place of a token for the whole list. */
const whole = 'whole';

/** A list as it was when all of it was known at one time, also after a restart. */
export const lastWhole = <Item extends Known>({ cache }: ApolloClient, ask: Ask, name: string) =>
  cache.readQuery<Answer<Item>>(ask(whole))?.[name];

export function keepWhole<Item extends Known>({ cache }: ApolloClient, ask: Ask, name: string, page: Page<Item>): void {
  const { query, variables } = ask(whole);
  cache.writeQuery({ query: placesOf(query), variables, data: { [name]: page } });
}

/**
 * A page that is read again may end elsewhere than `before`. Until the next one could be read from there, which takes
 * long in a bad network, that holds what stood behind this place, so that no record is missing meanwhile. Behind a page
 * that is new here stands what the whole list held there, if it was ever known.
 */
export function bridge<Item extends Known>(
  client: ApolloClient,
  ask: Ask,
  name: string,
  page: Page<Item>,
  before?: Page<Item>,
): void {
  const { cache } = client;
  const { items, nextToken } = page;
  if (!nextToken || nextToken === before?.nextToken) return;
  const known = (token?: string | null) => (token && cache.readQuery<Answer<Item>>(ask(token))?.[name]) || undefined;
  const next = known(nextToken);
  if (next && !before) return;
  const last = items.at(-1)?.id;
  const placeIn = (old: Page<Item>) => old.items.findIndex(({ id }) => id === last);
  const all = before ? undefined : lastWhole<Item>(client, ask, name);
  const start = before ?? (all && all.items.length <= many ? all : undefined);
  if (!start) return;
  const passed: Page<Item>[] = [];
  let old: Page<Item> | undefined = start;
  for (let tries = some; old && placeIn(old) < 0;) {
    passed.push(old);
    old = --tries ? known(old.nextToken) : undefined;
  }
  // Without this place, all of them are new here.
  const rest = old ?? start;
  const place = placeIn(rest);
  // What stood before it and isn't on the new page may have been overtaken by what is.
  const here = new Set(items.map(({ id }) => id));
  const overtaken = (old ? [...passed.flatMap((one) => one.items), ...rest.items.slice(0, place)] : []).filter(
    ({ id }) => !here.has(id),
  );
  // With the page after it, so that the list has as many pages as before.
  const further = known(rest.nextToken);
  const times = [rest, further ?? rest].map(({ startedAt }) => startedAt ?? 0);
  const isNewer = next && (next.startedAt ?? -1) >= Math.max(...times);
  if (isNewer && !overtaken.length) return;
  const { items: behind, ...end } = isNewer
    ? next
    : { ...(further ?? rest), items: [...rest.items.slice(place + 1), ...(further?.items ?? [])] };
  const data = { [name]: { ...end, items: [...overtaken, ...behind], startedAt: Math.min(...times) } };
  const { query, variables } = ask(nextToken);
  cache.writeQuery({ query: placesOf(query), variables, data });
}
