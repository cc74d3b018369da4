import { useEffect, useState } from 'react';

import type { ShownMedia } from '../../sync/pending.ts';
import { fileAddress } from '../../device/fileAddress';

/** Where a photo can be read: its copy on this device while it waits, its signed address afterwards. */
export function useMediaSource({ waiting, signedMedia }: ShownMedia): string | undefined {
  const [kept, setKept] = useState<string>();
  useEffect(() => {
    if (!waiting) return undefined;
    let forget = () => {};
    let left = false;
    fileAddress(waiting).then(
      (file) => {
        if (!file) return;
        forget = file.forget;
        if (left) forget();
        else setKept(file.address);
      },
      (error: unknown) => console.warn('A kept file cannot be read.', error),
    );
    return () => {
      left = true;
      forget();
    };
  }, [waiting]);
  return (waiting && kept) || (signedMedia?.largeImage ?? undefined);
}
