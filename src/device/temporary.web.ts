/** Lets the browser forget a file that was picked or cut. */
export function dropTemporary(path: string): Promise<void> {
  if (path.startsWith('blob:')) URL.revokeObjectURL(path);
  return Promise.resolve();
}
