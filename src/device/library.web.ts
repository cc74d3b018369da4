/** The picker for browsers that comes with the phones' one fails at files without a type. */
export { openDocuments as openLibrary } from './documents.ts';
