/*
 * Turns a picked file's address into a `Blob` with `fileAt` and sends that content by PUT with
 * `sendFile`. An answer with an error status resolves, too, so callers have to look at `status`.
 */
import type { KeptFile } from './upload.ts';

export type { KeptFile };
import type { Upload } from './upload';

/** Sends a file. Only this old way of asking tells how far it has come. Fails if no answer comes. */
export const sendFile = (
  file: KeptFile,
  { address, headers, onProgress, signal }: Upload,
): Promise<{ status: number; body: string }> =>
  new Promise((resolve, reject) => {
    if (!('blob' in file)) throw new TypeError('browsers send files by their content');
    const request = new XMLHttpRequest();
    request.open('PUT', address);
    request.withCredentials = true;
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.upload.onprogress = ({ loaded, total, lengthComputable }) =>
      onProgress(lengthComputable ? loaded / total : 0);
    signal.onabort = () => request.abort();
    request.onload = () => resolve({ status: request.status, body: request.responseText });
    // Breaking off ends in `onabort`, not `onerror`; without both, the promise would stay open
    // after one of them.
    request.onerror = request.onabort = () => reject(new TypeError('Network request failed'));
    request.send(file.blob);
  });

export async function fileAt(uri: string): Promise<KeptFile> {
  const blob = await (await fetch(uri)).blob();
  return { blob, type: blob.type };
}
