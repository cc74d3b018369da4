import type { ShownMedia } from '../../graphql/records.ts';
import { useFileAddress } from '../journals/useKeptFile.ts';

const signed = { image: 'largeImage', video: 'videoFile', sound: 'audioFile' } as const;

type Kind = keyof typeof signed;
export const isShown = (kind: string | null | undefined): kind is Kind => Object.hasOwn(signed, kind ?? '');

type Readable = Partial<Pick<ShownMedia, 'filename' | 'waiting' | 'signedMedia' | 'mediatype'>>;

/** Where a medium can be read: its copy on this device while it waits, its signed address afterwards. */
export const useMediaAddress = ({ filename, waiting, signedMedia, mediatype }: Readable): string | undefined =>
  useFileAddress(filename, waiting, isShown(mediatype) ? signedMedia?.[signed[mediatype]] : undefined);
