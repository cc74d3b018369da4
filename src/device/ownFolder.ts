import { Directory, Paths } from 'expo-file-system';

/**
 * Where files lie that the app needs and the system never clears away. An iPhone shows people the app's documents, where
 * they find their downloads and may delete what they like, so these lie elsewhere there.
 */
export const ownFolder = (): Directory =>
  /\/Documents\/?$/.test(Paths.document.uri)
    ? new Directory(Paths.document, '..', 'Library/Application Support')
    : Paths.document;
