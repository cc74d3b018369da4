import type { ApolloCache, ApolloClient, DocumentNode, Reference } from '@apollo/client/core';
import { addTypenameToDocument } from '@apollo/client/utilities';

import type { Described, RecordName } from '../../schema/index.ts';
import { MainContext } from '../state/main.ts';
import { parse } from './parse.ts';

/**
 * The record cache holds what the server knows. Whatever a write answers goes into it by id, so every list and page that
 * shows the record follows by itself. Only lists that gained or lost a record are read again.
 */
export function keepAnswer(client: ApolloClient, query: DocumentNode, data: Record<string, unknown>): void {
  const { cache } = client;
  cache.batch({
    update: () => {
      cache.write({ dataId: 'ROOT_MUTATION', query, result: data });
      // Only the records are of interest, not who wrote them when.
      cache.modify({
        id: 'ROOT_MUTATION',
        fields: (value: unknown, { fieldName, DELETE }): unknown => (fieldName === '__typename' ? value : DELETE),
      });
    },
  });
}

/** A write by which lists gain or lose its record. */
export interface Listed {
  mutationName: string;
  variables: { id: string; [field: string]: unknown };
}

interface Connection {
  __typename?: string;
  items?: Reference[];
  nextToken?: string | null;
}

const isListOf = (value: unknown, record: string): value is Connection =>
  typeof value === 'object' && (value as Connection | null)?.__typename === `Model${record}Connection`;

/** Whether a list that was asked for with these values may show a record with those. */
const mayShow = (asked: Record<string, unknown>, fields: Record<string, unknown>): boolean =>
  Object.entries(asked).every(
    ([name, value]) => !(name in fields) || typeof value !== 'string' || fields[name] === value,
  );

/**
 * The lists that a write concerns: those within other records change at once, whole lists are read again. So is a new
 * record whose page asked for it before the server had it.
 */
export async function followWrite({ mutationName, variables }: Listed): Promise<void> {
  const client = MainContext.get().appoloClient;
  if (!client) return;
  const [, kind, record] = /^(create|update|delete)(.+)$/.exec(mutationName) ?? [];
  if (kind === 'create') await join(client, record as RecordName, variables);
  const reads = [...client.getObservableQueries('active')].filter((query) => {
    const asked = query.variables as Record<string, unknown>;
    const answers = Object.values((query.getCurrentResult().data ?? {}) as Record<string, unknown>);
    if (kind === 'create' && asked['id'] === variables.id && answers[0] === null) return true;
    const list = answers.find((answer) => isListOf(answer, record!));
    // In a long list, pages in the middle only move: they are read again when somebody comes back to them.
    return list && !(asked['nextToken'] && list.nextToken) && (answers.length > 1 || mayShow(asked, variables));
  });
  // Nobody waits for these: until they come, what was written shows by itself.
  for (const query of reads)
    query.refetch().catch((error: unknown) => {
      // Its page has been closed meanwhile.
      if (error instanceof Error && error.name === 'AbortError') return;
      console.warn('A list is not read again.', error);
    });
}

/** Puts a new record into the lists of the records that it belongs to, such as a like into those of its journal. */
async function join(client: ApolloClient, record: RecordName, variables: Listed['variables']): Promise<void> {
  const { recordNames, described } = await import('../../schema/index.ts');
  const { cache } = client;
  // Some are known by another field than their id.
  const own = cache.identify({ ...variables, __typename: record });
  if (!own) return;
  const me: Record<string, unknown> = { ...MainContext.get().awsUser };
  const writer = cache.identify({ __typename: 'NarevoUser', id: me['id'] as string });
  cache.batch({
    update: () => {
      // Lists show who wrote it, of whom the cache may know nothing yet.
      if (writer) {
        const names = Object.keys(described.NarevoUser.fields);
        addMissing(cache, writer, 'NarevoUser', Object.fromEntries(names.map((name) => [name, [me[name] ?? null]])));
      }
      complete(cache, own, described[record], variables);
      for (const parent of recordNames)
        for (const [field, link] of Object.entries(described[parent].links)) {
          if (!('many' in link) || link.many !== record || typeof variables[link.by] !== 'string') continue;
          const id = cache.identify({ __typename: parent, id: variables[link.by] as string });
          cache.modify<Record<string, Connection>>({
            ...(id && { id }),
            fields: {
              [field]: (list) =>
                !isListOf(list, record) || list.items?.some(({ __ref }) => __ref === own)
                  ? list
                  : { ...list, items: [...(list.items ?? []), { __ref: own }] },
            },
          });
        }
    },
  });
}

/** Fields of a record, each with its value and, where that is a record or list, what is asked of it. */
type Fields = Record<string, [value: unknown, selection?: string]>;

/**
 * An answer carries a part of the new record, a list may show another one. What the answer left out is as it was
 * written, and nothing hangs on the record yet.
 */
function complete(cache: ApolloCache, id: string, type: Described, variables: Listed['variables']): void {
  const fields: Fields = {};
  for (const name of Object.keys(type.fields)) fields[name] = [variables[name] ?? null];
  for (const [name, link] of Object.entries(type.links)) {
    if ('one' in link) {
      const named = variables[link.by];
      // A like of a moment belongs to the journal "-", which is none.
      const there = typeof named === 'string' && named !== '-';
      fields[name] = [there ? { __typename: link.one, id: named } : null, ' { id }'];
    } else if ('many' in link && !link.single) {
      const none = { __typename: `Model${link.many}Connection`, items: [], nextToken: null, startedAt: null };
      fields[name] = [none, ' { items { id } nextToken startedAt }'];
    }
  }
  addMissing(cache, id, type.name, fields);
}

/** Gives a record in the cache the fields that it doesn't have there. */
function addMissing(cache: ApolloCache, id: string, __typename: string, fields: Fields): void {
  const known = new Set<string>();
  cache.modify({
    id,
    fields: (value: unknown, { fieldName }): unknown => {
      known.add(fieldName);
      return value;
    },
  });
  const missing = Object.entries(fields).filter(([name]) => !known.has(name));
  if (!missing.length) return;
  const selection = missing.map(([name, [, inner = '']]) => name + inner).join(' ');
  const fragment = parse(`fragment New on ${__typename} { ${selection} }`);
  const data = { __typename, ...Object.fromEntries(missing.map(([name, [value]]) => [name, value])) };
  cache.writeFragment({ id, fragment: addTypenameToDocument(fragment), data });
}
