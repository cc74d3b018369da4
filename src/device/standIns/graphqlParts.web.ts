/**
 * All that the app and its cache ask of GraphQL's own package. Read with the rest of it, documents would come with a
 * parser of every kind of schema.
 */
export { BREAK, visit } from 'graphql/language/visitor';
export { print } from '../../lib/print.ts';
export { Kind, OperationTypeNode } from './requestParts.web.ts';
