import { Kind, OperationTypeNode } from 'graphql';
import { QueryDocumentKeys } from 'graphql/language/ast';
import { expect, test } from 'vitest';

import * as ours from './requestParts.web.ts';

test('the parts of a request are called, and consist of, what GraphQL says', () => {
  expect(Kind).toMatchObject(ours.Kind);
  expect(QueryDocumentKeys).toMatchObject(ours.QueryDocumentKeys);
  expect(OperationTypeNode).toEqual(ours.OperationTypeNode);
});
