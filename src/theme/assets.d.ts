declare module '*.ttf' {
  /** In the browser the file's address, elsewhere its number in the app's list of files. */
  const file: string | number;
  export default file;
}
