import { globSync, readFileSync } from 'node:fs';
import path from 'node:path';

import { ApolloLink, type DocumentNode } from '@apollo/client/core';
import {
  buildSchema,
  executeSync,
  getNamedType,
  isEnumType,
  isListType,
  isObjectType,
  Kind,
  TypeInfo,
  visit,
  visitWithTypeInfo,
  type FieldNode,
  type GraphQLFieldResolver,
  type OperationDefinitionNode,
} from 'graphql';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';

import { described, isRecordName } from '../../schema/index.ts';
import { schemaText } from '../../server/graphql/sdl.ts';
import { mutations } from '../graphql/mutations.ts';
import { queries } from '../graphql/queries.ts';
import { subscriptions } from '../graphql/subscriptions.ts';
import { keepAnswer } from './cache.ts';
import { openClient } from './client.ts';
import { parse } from './parse.ts';

vi.mock('../device/snapshot', () => ({
  snapshot: { load: () => Promise.resolve([]), save: () => Promise.resolve(), remove: () => Promise.resolve() },
}));

const src = path.join(import.meta.dirname, '..');
const code = globSync('**/*.{ts,tsx}', { cwd: src, exclude: (name) => /^graphql$|\.test\./.test(name) })
  .map((file) => readFileSync(path.join(src, file), 'utf8'))
  .join('\n');
const named = <Name extends string>(documents: Record<Name, string>) =>
  (Object.entries(documents) as [Name, string][])
    .filter(([name]) => code.includes(`'${name}'`))
    .map(([name, text]) => ({ name, document: parse(text) }));
/** All that pages read, and all that the app writes. */
const [pages, writes] = [named(queries), named(mutations)];

const schema = buildSchema(schemaText());
interface Known {
  id: string;
}

/**
 * What the server answers in a small world: each list has as many records as given, each record has every other one, and
 * the pictures are others with each size.
 */
function answerTo(document: DocumentNode, size: number) {
  const fieldResolver: GraphQLFieldResolver<Known | undefined, unknown> = (from, _given, _context, info) => {
    const { fieldName, parentType, returnType } = info;
    const type = getNamedType(returnType);
    const owner = from?.id ?? '';
    if (fieldName === 'items') return Array.from({ length: size }, (_, at) => ({ id: `${type.name}${at}` }));
    if (fieldName === 'nextToken') return null;
    if (isObjectType(type)) return { id: isRecordName(type.name) ? `${type.name}0` : owner };
    if (parentType.name === 'NarevoSignedMedia')
      return fieldName.endsWith('Image') ? `/media/resizedImages/${fieldName}/${size}.jpg?for=me` : null;
    if (fieldName === (isRecordName(parentType.name) ? described[parentType.name].key : 'id')) return owner;
    if (isListType(returnType)) return [];
    if (isEnumType(type)) return type.getValues()[0]!.value as unknown;
    return { Boolean: false, Int: 1, Float: 1, AWSTimestamp: 1 }[type.name] ?? '2027-01-01T00:00:00.000Z';
  };
  const { variableDefinitions = [] } = document.definitions[0] as OperationDefinitionNode;
  const variableValues = Object.fromEntries(
    variableDefinitions.flatMap(({ type, variable: { name } }) =>
      type.kind === 'NonNullType' ? [[name.value, name.value === 'input' ? {} : '0']] : [],
    ),
  );
  return executeSync({ schema, document, fieldResolver, variableValues }).data!;
}

/** What tells a record apart in its list. */
const keyOf = (record: object) => Object.entries(record).find(([name]) => /^(id|\w+Id)$/.test(name));

/** The names of what was there before and has gone. */
function lost(before: unknown, now: unknown): string[] {
  if (typeof before !== 'object' || before === null) return [];
  if (typeof now !== 'object' || now === null) return ['all'];
  const found = (name: string, value: unknown): unknown =>
    Array.isArray(now)
      ? now.find((one: Known) => JSON.stringify(keyOf(one)) === JSON.stringify(keyOf(value as Known)))
      : (now as Record<string, unknown>)[name];
  return Object.entries(before).flatMap(([name, value]) =>
    found(name, value) === undefined ? [name] : lost(value, found(name, value)).map((inner) => `${name}.${inner}`),
  );
}

const variables = Object.fromEntries(
  pages.flatMap(({ document }) =>
    (document.definitions[0] as OperationDefinitionNode).variableDefinitions!.map((one) => [
      one.variable.name.value,
      '0',
    ]),
  ),
);

test.each(pages)(
  '$name is there without a network, whatever else was read since others changed things',
  async (page) => {
    const client = await openClient('ann');
    let size = 2;
    client.setLink(new ApolloLink(({ query }) => of({ data: answerTo(query, size) })));
    const read = (query: DocumentNode) => client.watchQuery({ query, variables }).refetch();
    const seen = () => client.cache.readQuery({ query: page.document, variables });
    await read(page.document);
    const before = seen();
    expect(before).not.toBeNull();
    size = 3;
    const thieves: Record<string, string[]> = {};
    const look = (name: string) => {
      const gone = lost(before, seen());
      if (gone.length) thieves[name] = gone;
    };
    for (const { name, document } of pages) {
      if (name === page.name) continue;
      await read(document);
      look(name);
    }
    for (const { name, document } of writes) {
      const query = client.cache.transformDocument(document);
      keepAnswer(client, query, answerTo(query, size));
      look(name);
    }
    expect(thieves).toEqual({});
  },
);

test('every record comes with its key, without which the cache would keep it apart from itself', () => {
  const info = new TypeInfo(schema);
  const apart: string[] = [];
  for (const [name, text] of Object.entries<string>({ ...queries, ...mutations, ...subscriptions })) {
    const look = ({ selectionSet }: FieldNode) => {
      const type = getNamedType(info.getType())?.name ?? '';
      const names = selectionSet?.selections.map((field) => (field.kind === Kind.FIELD ? field.name.value : ''));
      if (names && isRecordName(type) && !names.includes(described[type].key)) apart.push(`${name}: ${type}`);
    };
    visit(parse(text), visitWithTypeInfo(info, { Field: look }));
  }
  expect(apart).toEqual([]);
});
