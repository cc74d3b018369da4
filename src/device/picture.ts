/** What an image view takes as its source: a file's number in the app, or its address in the browser. */
export type Picture = number | { uri: string; width?: number; height?: number };
