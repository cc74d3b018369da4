/** Has the browser save a file under a name. */
export function download(url: string, name: string): Promise<void> {
  const link = document.createElement('a');
  link.href = `${url}&download=${encodeURIComponent(name)}`;
  link.download = name;
  link.click();
  return Promise.resolve();
}
