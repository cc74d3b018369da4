import type { Measures } from '../../../schema/media.ts';
import type { ShownMedia } from '../../graphql/records.ts';

/** What this device has seen of files whose size the server hadn't told yet, by their names. */
const seen = new Map<string, Measures>();

/** The room of a picture or video that is as wide as its place, or as high as it may be. */
export const roomFor = ({ width, height }: Measures, { maxHeight }: { maxHeight: number }) => ({
  aspectRatio: width / height,
  maxWidth: (maxHeight * width) / height,
});

/** Notes how large a picture or video turned out to be. */
export function noteMeasures(name: string | null | undefined, { width, height }: Measures): void {
  if (name && width > 0 && height > 0) seen.set(name, { width, height });
}

/** How large a medium is, as far as anybody knows, so that its room is there before it is. */
export function measuresOf({
  filename,
  width,
  height,
  waiting,
}: Partial<Pick<ShownMedia, 'filename' | 'width' | 'height' | 'waiting'>>): Measures | undefined {
  // While a new file is on its way, the record still tells of the one before.
  const stored = !waiting && width && height ? { width, height } : undefined;
  return seen.get(filename ?? '') ?? stored;
}
