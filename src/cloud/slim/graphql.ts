/** What the app needs of the GraphQL package: reading and writing documents, not running them. */
export { BREAK, isSelectionNode, Kind, OperationTypeNode, parse, print, visit } from 'graphql/language';
