import { useKeptFile } from '../../components/journals/useKeptFile.ts';
import type { ShownMedia } from '../../sync/pending.ts';

/** Where a photo can be read: its copy on this device while it waits, its signed address afterwards. */
export const useMediaSource = ({ waiting, signedMedia }: ShownMedia): string | undefined =>
  useKeptFile(waiting) ?? signedMedia?.largeImage ?? undefined;
