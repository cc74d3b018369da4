/*
 * Parses the operation texts with the GraphQL parser and checks their structure: their kind, their
 * variables and, for writes and subscriptions, their names. The beginnings of two texts are
 * compared word for word, which pins what `mutation` and `query` build around a selection. No
 * schema takes part, so a misspelt field passes here.
 */
import { Kind, parse, type DocumentNode, type OperationDefinitionNode } from 'graphql';
import { describe, expect, test } from 'vitest';

import { mutations } from './mutations.ts';
import { queries } from './queries.ts';
import { spareQueries, spareSubscriptions } from './spare.ts';
import { subscriptions } from './subscriptions.ts';

const operationOf = (document: DocumentNode): OperationDefinitionNode => {
  const [only, ...others] = document.definitions;
  if (only?.kind !== Kind.OPERATION_DEFINITION || others.length > 0) throw new Error('Not a single operation');
  return only;
};

const read = (text: string) => {
  const operation = operationOf(parse(text));
  // Whatever is no field, such as a fragment spread, becomes '' and so can't match the name of a
  // root field.
  const roots = operation.selectionSet.selections.map((field) => (field.kind === Kind.FIELD ? field.name.value : ''));
  const variables = (operation.variableDefinitions ?? []).map(({ variable }) => variable.name.value);
  return { kind: operation.operation, name: operation.name?.value, roots, variables };
};

const capitalised = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

describe.each([
  ['query', { ...queries, ...spareQueries }],
  ['mutation', mutations],
  ['subscription', { ...subscriptions, ...spareSubscriptions }],
] as const)('every %s', (kind, documents) => {
  test.each(Object.entries<string>(documents))('%s holds one operation and binds what it declares', (_name, text) => {
    const { kind: found, variables } = read(text);
    expect(found).toBe(kind);
    // Splitting gives one part more than there are matches: a variable that is declared and used
    // once gives 3 parts, one that is just declared gives 2 and fails.
    for (const variable of variables) expect(text.split(`$${variable}`).length, variable).toBeGreaterThan(2);
  });
});

test.each([
  ...Object.entries<string>(mutations),
  ...Object.entries<string>({ ...subscriptions, ...spareSubscriptions }),
])('%s is named like its root field', (exportName, text) => {
  // This key can't equal its root field, since `createNarevoUserRedeem` already names another text
  // in the same object.
  const root = exportName === 'createNarevoUserArRedeem' ? 'createNarevoUserRedeem' : exportName;
  expect(read(text)).toMatchObject({ name: capitalised(root), roots: [root] });
});

test('a write names the input and the condition of its record type', () => {
  expect(mutations.deleteMomentMedia).toContain(
    'mutation DeleteMomentMedia($input: DeleteMomentMediaInput!, $condition: ModelMomentMediaConditionInput) ' +
      '{ deleteMomentMedia(input: $input, condition: $condition) {',
  );
});

test('a list that is read whole declares no limit of its own', () => {
  // `query` writes a number into the text and declares no variable for it, unlike a string, which
  // becomes the type of a variable.
  expect(spareQueries.narevoTeamUsersByTeam).toContain(
    'query NarevoTeamUsersByTeam($teamId: ID, $sortDirection: ModelSortDirection, ' +
      '$filter: ModelNarevoTeamUsersFilterInput, $nextToken: String) ' +
      '{ NarevoTeamUsersByTeam(teamId: $teamId, sortDirection: $sortDirection, filter: $filter, ' +
      'limit: 50000000, nextToken: $nextToken) {',
  );
});

test('nothing ever asks for a password', () => {
  for (const text of Object.values({ ...queries, ...spareQueries, ...mutations, ...subscriptions })) {
    // Whether one is to be set is no secret.
    expect(text).not.toMatch(/(?<!needs)password/i);
  }
});
