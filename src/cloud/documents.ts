import { parse, type DocumentNode } from 'graphql';

import { queries, type QueryName } from '../graphql/queries.ts';

const read = new Map<QueryName, DocumentNode>();

/** A query in the client's form, made when it is first wanted: that takes a while, and a start needs only one of them. */
export function documentOf(name: QueryName): DocumentNode {
  const document = read.get(name) ?? parse(queries[name], { noLocation: true });
  read.set(name, document);
  return document;
}
