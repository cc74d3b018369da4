import { openFile } from './files';

/** An address for showing a kept file. `forget` frees what it holds. */
export async function fileAddress(reference: string): Promise<{ address: string; forget: () => void } | null> {
  const file = await openFile(reference);
  if (!file) return null;
  if ('uri' in file) return { address: file.uri, forget: () => {} };
  const address = URL.createObjectURL(file.blob);
  return { address, forget: () => URL.revokeObjectURL(address) };
}
