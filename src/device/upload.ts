import { File, Paths } from 'expo-file-system';

/** A file that was kept, in the form that the platform uploads best. */
export type KeptFile = { type: string } & ({ uri: string } | { blob: Blob });

export interface Upload {
  address: string;
  headers: Record<string, string>;
  /** Told how much has left, from 0 to 1. */
  onProgress: (share: number) => void;
  /** Breaks it off. */
  signal: AbortSignal;
}

/** Sends a file as it is, without taking it into memory. Fails if no answer comes. */
export async function sendFile(
  file: KeptFile,
  { address, headers, onProgress, signal }: Upload,
): Promise<{ status: number; body: string }> {
  if (!('uri' in file)) throw new TypeError('phones send files by their address');
  const { status, body } = await new File(file.uri).upload(address, {
    httpMethod: 'PUT',
    headers,
    onProgress: ({ bytesSent, totalBytes }) => onProgress(totalBytes > 0 ? bytesSent / totalBytes : 0),
    signal,
  });
  return { status, body };
}

/** A picked file, or one that came as a "data:" text, in the form in which it can be sent. */
export async function fileAt(uri: string): Promise<KeptFile> {
  if (!uri.startsWith('data:')) return { uri: uri.startsWith('/') ? `file://${uri}` : uri, type: '' };
  const [head = '', content = ''] = uri.split(',', 2);
  const file = new File(Paths.cache, `data-${Date.now()}-${Math.random()}`);
  await file.write(content, { encoding: 'base64' });
  return { uri: file.uri, type: /^data:([^;]*)/.exec(head)?.[1] ?? '' };
}
