import type { DocumentNode } from '@apollo/client/core';
import { addTypenameToDocument } from '@apollo/client/utilities';
import { parse, print } from 'graphql';

import { request, RequestFailure } from '../cloud/request.ts';
import { mutations, type MutationName } from '../graphql/mutations.ts';
import { queries, type QueryName } from '../graphql/queries.ts';
import { MainContext } from '../state/main.ts';
import { keepAnswer } from './cache.ts';
import { _formatData, type ApiResult } from './records.ts';

/** One page of live records; a failed read gives none, which is not the same as an empty list. */
export interface ListResult<Item> {
  nextToken: string | null;
  data: Item[];
}

export interface Deletable {
  _deleted?: boolean | null;
  deleteFlag?: boolean | null;
}

/** The records that still live, in their order. */
export const filterDeleted = <Item extends Deletable>(list: readonly (Item | null)[] | null | undefined): Item[] =>
  (list ?? []).filter((item): item is Item => item !== null && item._deleted !== true && !item.deleteFlag);

/** A reply's data; a reply with errors counts as far as it carries any. */
async function read(name: QueryName, variables: object): Promise<Record<string, unknown> | undefined> {
  try {
    return await request(queries[name], variables);
  } catch (error) {
    if (error instanceof RequestFailure) return error.data;
    throw error;
  }
}

/** One record by the value of the named variable, or none. */
export async function oneFromAPI<Item>(
  name: QueryName,
  value: string,
  root: string = name,
  variable = 'id',
): Promise<Item | null> {
  const data = await read(name, { [variable]: value });
  return (data?.[root] as Item | null | undefined) ?? null;
}

interface Connection<Item> {
  items?: (Item | null)[] | null;
  nextToken?: string | null;
}

const capital = (text: string) => text[0]!.toUpperCase() + text.slice(1);

async function page<Item extends Deletable>(
  name: QueryName,
  variables: object,
  root: string,
  keep: (item: Item) => boolean,
): Promise<ListResult<Item> | undefined> {
  const data = await read(name, variables);
  const connection = (data?.[root] ?? data?.[capital(root)]) as Connection<Item> | null | undefined;
  if (!connection) return undefined;
  return {
    nextToken: connection.nextToken ?? null,
    data: (connection.items ?? []).filter((item): item is Item => item !== null && keep(item)),
  };
}

interface ListVariables {
  limit?: number;
  [name: string]: unknown;
}

/** A short page (23 records unless a limit is given) without deleted records and journals in the bin. */
export function fromAPI<Item extends Deletable>(
  name: QueryName,
  { limit, ...variables }: ListVariables = {},
  root: string = name,
): Promise<ListResult<Item> | undefined> {
  return page<Item>(
    name,
    { ...variables, limit: limit || 23 },
    root,
    (item) => item._deleted !== true && !item.deleteFlag,
  );
}

/** Everything there is, unless a limit is given; journals in the bin included. */
export function fromAPIProduction<Item extends Deletable>(
  name: QueryName,
  { limit, ...variables }: ListVariables = {},
  root: string = name,
): Promise<ListResult<Item> | undefined> {
  return page<Item>(name, { ...variables, limit: limit || 500_000 }, root, (item) => !item._deleted);
}

interface Write {
  text: string;
  query: DocumentNode;
}
const written = new Map<MutationName, Write>();

/** A write as it is sent: its answer names the type of each record, by which the cache knows it. */
function writeOf(name: MutationName): Write {
  const known = written.get(name);
  if (known) return known;
  const query = addTypenameToDocument(parse(mutations[name], { noLocation: true }));
  const write = { text: print(query), query };
  written.set(name, write);
  return write;
}

/**
 * Sends a write. What the server refuses comes back as a failure, never as a success without data. With a `writeId` it
 * may be sent again.
 */
export async function toAPI<Item>(
  name: MutationName,
  variables: { input: object },
  writeId?: string,
): Promise<ApiResult<Item>> {
  try {
    const { text, query } = writeOf(name);
    const data = await request(text, variables, writeId);
    const root = data[name] ?? Object.values(data)[0];
    const client = MainContext.get().appoloClient;
    if (root && client) keepAnswer(client, query, data);
    return root
      ? _formatData(true, root as Item)
      : _formatData(false, new RequestFailure('server', 'the reply holds no record'));
  } catch (error) {
    return _formatData(false, error);
  }
}

export const updateToAPI = <Item>(name: MutationName, input: object): Promise<ApiResult<Item>> =>
  toAPI<Item>(name, { input });
