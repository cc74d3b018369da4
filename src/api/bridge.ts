import type { ApolloClient, DocumentNode } from '@apollo/client/core';
import { Kind, visit, type FieldNode } from 'graphql';

import type { Page } from '../../schema/types.ts';
import { whole } from '../cloud/connections.ts';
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
  const { nextToken } = page;
  if (!nextToken || nextToken === before?.nextToken) return;
  const known = (token?: string | null) => (token && cache.readQuery<Answer<Item>>(ask(token))?.[name]) || undefined;
  const next = known(nextToken);
  if (next && !before) return;
  const last = page.items.at(-1)?.id;
  const placeIn = (old: Page<Item>) => old.items.findIndex(({ id }) => id === last);
  const all = before ? undefined : lastWhole<Item>(client, ask, name);
  const start = before ?? (all && all.items.length <= many ? all : undefined);
  if (!start) return;
  let old: Page<Item> | undefined = start;
  for (let tries = some; old && placeIn(old) < 0;) old = --tries ? known(old.nextToken) : undefined;
  // Without this place, all of them are new here.
  const rest = old ?? start;
  // What follows stands there already, or was never read.
  if (rest.nextToken === nextToken) return;
  // With the page after it, so that the list has as many pages as before.
  const further = known(rest.nextToken);
  const times = [rest, further ?? rest].map(({ startedAt }) => startedAt ?? 0);
  if (next && (next.startedAt ?? -1) >= Math.max(...times)) return;
  const items = [...rest.items.slice(placeIn(rest) + 1), ...(further?.items ?? [])];
  const data = { [name]: { ...(further ?? rest), items, startedAt: Math.min(...times) } };
  const { query, variables } = ask(nextToken);
  cache.writeQuery({ query: placesOf(query), variables, data });
}
