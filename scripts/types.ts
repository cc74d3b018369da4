import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { codegen } from '@graphql-codegen/core';
import * as operations from '@graphql-codegen/typescript-operations';
import { Kind, parse, visit, type DocumentNode, type TypeNode } from 'graphql';

import { described, isRecordName } from '../schema/index.ts';
import { schemaText } from '../server/graphql/sdl.ts';
import { mutations } from '../src/graphql/mutations.ts';
import { queries } from '../src/graphql/queries.ts';
import { subscriptions } from '../src/graphql/subscriptions.ts';

/** Writes down what each document of the app takes and answers. With "--check" it only tells whether that is still true. */

const file = path.join(import.meta.dirname, '../src/graphql/types.ts');

const needed = (type: TypeNode): TypeNode =>
  type.kind === Kind.NON_NULL_TYPE ? type : { kind: Kind.NON_NULL_TYPE, type };

const isFilled = (record: string, field: string) =>
  isRecordName(record) && described[record].fields[field]?.endsWith('!') === true;

/** Whether the server refuses a write without this field. */
function isAsked(input: string, field: string): boolean {
  const [, kind, record] = /^(Create|Update|Delete)(\w+)Input$/.exec(input) ?? [];
  if (!record || !isRecordName(record)) return false;
  const { key, start = {} } = described[record];
  return kind === 'Create' ? isFilled(record, field) && !(field in start) : field === key;
}

/** What a record must be made with is there as long as it lives; a deleted one shows others only that it is. */
const schema = visit(parse(schemaText()), {
  ObjectTypeDefinition: (type) => ({
    ...type,
    fields: type.fields?.map((field) =>
      isFilled(type.name.value, field.name.value) ? { ...field, type: needed(field.type) } : field,
    ),
  }),
  InputObjectTypeDefinition: (type) => ({
    ...type,
    fields: type.fields?.map((field) =>
      isAsked(type.name.value, field.name.value) ? { ...field, type: needed(field.type) } : field,
    ),
  }),
});

/** The field whose value a list belongs to, for each query of such a list. */
const owners = new Map(
  Object.values(described).flatMap(({ queries = {} }) => Object.entries(queries).map(([root, { by }]) => [root, by])),
);

/**
 * A document under the name that the app gives it. Whoever asks for somebody's list has to say whose. Writes take no
 * condition, although their documents have a place for one.
 */
function named(name: string, text: string): DocumentNode {
  return visit(parse(text, { noLocation: true }), {
    Argument: ({ name: { value } }) => (value === 'condition' ? null : undefined),
    OperationDefinition: (operation) => {
      const [root] = operation.selectionSet.selections;
      const owner = root?.kind === Kind.FIELD ? owners.get(root.name.value) : undefined;
      return {
        ...operation,
        name: { kind: Kind.NAME, value: name },
        variableDefinitions: operation.variableDefinitions
          ?.filter(({ variable }) => variable.name.value !== 'condition')
          .map((given) => (given.variable.name.value === owner ? { ...given, type: needed(given.type) } : given)),
      };
    },
  });
}

const documents = { Query: queries, Mutation: mutations, Subscription: subscriptions };

/** One of the parts that the generator made for each document, by the document's name. */
const table = (name: string, all: object, part: string) =>
  `export interface ${name} {\n${Object.keys(all)
    .map((each) => `  ${each}: ${each}${part};\n`)
    .join('')}}\n`;

async function typesOf(): Promise<string> {
  const types = await codegen({
    filename: file,
    schema,
    documents: Object.values(documents).flatMap((all) =>
      Object.entries(all).map(([name, text]) => ({ location: name, document: named(name, text) })),
    ),
    plugins: [{ operations: {} }],
    pluginMap: { operations },
    config: {
      namingConvention: 'keep',
      skipTypename: true,
      scalars: { ID: 'string', AWSDateTime: 'string', AWSTimestamp: 'number' },
    },
  });
  return [
    '// Written by `npm run types` from the documents beside this file. After a conflict, run it again.',
    types.trimEnd(),
    table('QueryData', queries, 'Query'),
    table('QueryVariables', queries, 'QueryVariables'),
    table('MutationData', mutations, 'Mutation'),
    table('MutationInput', mutations, `MutationVariables['input']`),
    table('SubscriptionData', subscriptions, 'Subscription'),
  ].join('\n\n');
}

const types = await typesOf();
if (!process.argv.includes('--check')) writeFileSync(file, types);
else if (readFileSync(file, 'utf8') !== types) {
  console.error('src/graphql/types.ts does not tell what the documents ask for: run `npm run types`');
  process.exit(1);
}
