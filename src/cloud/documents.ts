import type { TypedDocumentNode } from '@apollo/client/core';

import { queries, type QueryName } from '../graphql/queries.ts';
import type { QueryData, QueryVariables } from '../graphql/types.ts';
import { parse } from './parse.ts';

const read = new Map<QueryName, TypedDocumentNode>();

/** A query in the client's form, made when it is first wanted: that takes a while, and a start needs only one of them. */
export function documentOf<Name extends QueryName>(
  name: Name,
): TypedDocumentNode<QueryData[Name], QueryVariables[Name]> {
  const document = read.get(name) ?? parse(queries[name]);
  read.set(name, document);
  return document;
}
