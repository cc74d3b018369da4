import type { DocumentNode } from '@apollo/client/core';
import { addTypenameToDocument } from '@apollo/client/utilities';
import { print } from 'graphql';

import type { Page } from '../../schema/types.ts';
import type { MutationName } from '../graphql/mutations.ts';
import { queries, type QueryName } from '../graphql/queries.ts';
import type { ItemOf, Known, ListName, Living, RecordOf, SingleName, WrittenBy } from '../graphql/records.ts';
import type { MutationInput, QueryVariables } from '../graphql/types.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { MainContext } from '../state/main.ts';
import { keepAnswer } from './cache.ts';
import { parse } from './parse.ts';
import { mayPass, request, RequestFailure } from './request.ts';

/** One page of live records; a failed read gives none, which is not the same as an empty list. */
export interface ListResult<Item> {
  nextToken: string | null;
  data: Item[];
}

/** The records that still live, in their order. */
export const filterDeleted = <Item extends Living>(list: readonly (Item | null)[] | null | undefined): Item[] =>
  (list ?? []).filter((item): item is Item => item !== null && item._deleted !== true && !item.deleteFlag);

/** What the one root field of a document answers; a reply with errors counts as far as it carries any data. */
async function read(name: QueryName, variables: object): Promise<unknown> {
  try {
    return Object.values(await request(queries[name], variables))[0];
  } catch (error) {
    if (error instanceof RequestFailure) return Object.values(error.data ?? {})[0];
    throw error;
  }
}

/** One record by its id, or none. */
export async function oneFromAPI<Name extends SingleName>(
  name: Name,
  value: string,
  variable: keyof QueryVariables[Name] & string = 'id' as never,
): Promise<RecordOf<Name> | null> {
  return ((await read(name, { [variable]: value })) ?? null) as RecordOf<Name> | null;
}

async function page<Name extends ListName>(
  name: Name,
  variables: { limit?: number | null } | object,
  usualLimit: number,
  keep: (item: Known) => boolean,
): Promise<ListResult<ItemOf<Name>> | undefined> {
  const limit = ('limit' in variables && variables.limit) || usualLimit;
  const connection = (await read(name, { ...variables, limit })) as Page<ItemOf<Name>> | null | undefined;
  return connection ? { nextToken: connection.nextToken ?? null, data: connection.items.filter(keep) } : undefined;
}

/** A short page (23 records unless a limit is given) without deleted records and journals in the bin. */
export const fromAPI = <Name extends ListName>(name: Name, variables: QueryVariables[Name]) =>
  page(name, variables, 23, (item) => item._deleted !== true && !item.deleteFlag);

/** Everything there is, unless a limit is given; journals in the bin included. */
export const fromAPIProduction = <Name extends ListName>(name: Name, variables: QueryVariables[Name]) =>
  page(name, variables, 500_000, (item) => !item._deleted);

/** The live records that a search finds. Unlike other reads it fails without an answer: that nobody is there is news. */
export async function search<Name extends ListName>(
  name: Name,
  variables: QueryVariables[Name],
): Promise<ItemOf<Name>[]> {
  const [found] = Object.values(await request(queries[name], variables)) as Page<ItemOf<Name>>[];
  return filterDeleted(found?.items);
}

interface Write {
  text: string;
  query: DocumentNode;
}
const written = new Map<MutationName, Write>();

/** Nobody writes in the first moment. Where the writes' code can't come yet, they wait as they do for the network. */
const loadMutations = () =>
  import('../graphql/mutations.ts').catch(() => {
    throw new RequestFailure('offline', 'the code of writes is still to come');
  });

/** A write as it is sent: its answer names the type of each record, by which the cache knows it. */
async function writeOf(name: MutationName): Promise<Write> {
  const known = written.get(name);
  if (known) return known;
  const { mutations } = await loadMutations();
  const query = addTypenameToDocument(parse(mutations[name]));
  const write = { text: print(query), query };
  written.set(name, write);
  return write;
}

/** The ids of records that the server may have made, though its answer never came, by what was asked for. */
const unanswered = new Map<string, string>();

/** What somebody wants made, whenever they ask for it. */
const wishOf = (name: MutationName, { id: _, created: __, modified: ___, ...wish }: Record<string, unknown>) =>
  JSON.stringify([name, MainContext.get().awsUser?.id, wish]);

/**
 * Sends a write. What the server refuses comes back as a failure, never as a success without data. With a `writeId` it
 * may be sent again; without one, whoever asks again for what had no answer gets and pays for the same record.
 */
export async function toAPI<Name extends MutationName>(
  name: Name,
  variables: { input: MutationInput[Name] },
  writeId?: string,
  seen?: string,
): Promise<ApiResult<WrittenBy<Name>>> {
  // Whoever is here by the time of the answer may be somebody else.
  const { appoloClient: client } = MainContext.get();
  const wish = wishOf(name, variables.input);
  const asked = writeId === undefined ? unanswered.get(wish) : undefined;
  const input = asked === undefined ? variables.input : { ...variables.input, id: asked };
  try {
    const { text, query } = await writeOf(name);
    const data = await request(text, { input }, writeId, seen);
    unanswered.delete(wish);
    const root = data[name] ?? Object.values(data)[0];
    if (root && client) keepAnswer(client, query, data);
    return root
      ? _formatData(true, root as WrittenBy<Name>)
      : _formatData(false, new RequestFailure('server', 'the reply holds no record'));
  } catch (error) {
    if (!mayPass(error)) unanswered.delete(wish);
    else if (writeId === undefined && name.startsWith('create') && 'id' in input && input.id)
      unanswered.set(wish, input.id);
    return _formatData(false, error);
  }
}

export const updateToAPI = <Name extends MutationName>(name: Name, input: MutationInput[Name]) =>
  toAPI(name, { input });
