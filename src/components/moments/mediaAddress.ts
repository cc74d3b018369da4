import type { ShownMedia } from '../../graphql/records.ts';
import { useKeptFile } from '../journals/useKeptFile.ts';

const signed = { image: 'largeImage', video: 'videoFile', sound: 'audioFile' } as const;

type Kind = keyof typeof signed;
export const isShown = (kind: string | null | undefined): kind is Kind => Object.hasOwn(signed, kind ?? '');

type Readable = Partial<Pick<ShownMedia, 'waiting' | 'signedMedia' | 'mediatype'>>;

/** Where a medium can be read: its copy on this device while it waits, its signed address afterwards. */
export function useMediaAddress({ waiting, signedMedia, mediatype }: Readable): string | undefined {
  const kept = useKeptFile(waiting);
  // Until it has arrived, there is nothing at the other address.
  if (waiting) return kept;
  return isShown(mediatype) ? (signedMedia?.[signed[mediatype]] ?? undefined) : undefined;
}
