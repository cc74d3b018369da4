/**
 * What the record cache does to every document and answer for the sake of directives and values of special types. The app
 * has neither, so both stay as they are.
 */
export const coerceScalarFieldsToParsed = <Data>(data: Data): Data => data;
export const removeDirectivesFromDocument = <Document>(_directives: unknown, document: Document): Document => document;

/** How much the cache holds, for developers. */
const nothing = () => undefined;
export const getApolloCacheMemoryInternals = nothing;
export const getApolloClientMemoryInternals = nothing;
export const getInMemoryCacheMemoryInternals = nothing;
export const registerGlobalCache = nothing;
