import type { ApolloCache, ApolloClient } from '@apollo/client/core';
import { addTypenameToDocument } from '@apollo/client/utilities';

import { described, recordNames, type Described, type RecordName } from '../../schema/index.ts';
import { parseJson } from '../lib/text.ts';
import { MainContext } from '../state/main.ts';
import { isListOf, type Connection } from './connections.ts';
import { parse } from './parse.ts';

type Values = Record<string, unknown>;

/** Whether a list shows a record with these values. Its name in the cache tells by which filter it was asked for. */
function passes(name: string, values: Values): boolean {
  const asked = parseJson<{ filter?: Record<string, { eq?: unknown } | null> }>(/^[^(]*\((.*)\)$/s.exec(name)?.[1]);
  return Object.entries(asked?.filter ?? {}).every(
    ([field, condition]) =>
      condition?.eq === undefined || values[field] === undefined || values[field] === condition.eq,
  );
}

/** Puts a new record into the lists of the records that it belongs to, such as a like into those of its journal. */
export function join({ cache }: ApolloClient, record: RecordName, variables: Values): void {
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
              [field]: (list, { storeFieldName }) =>
                !isListOf(list, record) ||
                !passes(storeFieldName, variables) ||
                list.items?.some(({ __ref }) => __ref === own)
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
function complete(cache: ApolloCache, id: string, type: Described, variables: Values): void {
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
