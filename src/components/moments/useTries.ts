import { useEffect, useState } from 'react';

import { _getFileFromS3 } from '../../api/media.ts';

/** Milliseconds until a picture that can't be loaded is asked for again: its copies may still be in the making. */
const pauseAfter = (tries: number) => Math.min(2000 * 1.5 ** tries, 60_000);

/**
 * Tries again, ever more rarely, until a picture has come. Gives its address, which ends in the number of the try: one and
 * the same would not be loaded anew.
 */
export function useTries(url: string, fileName: string | null, size: 'large' | 'medium') {
  const [failed, setFailed] = useState<{ of: string; url: string; tries: number }>();
  const { url: address, tries } = failed?.of === url ? failed : { url, tries: 0 };
  const [waits, setWaits] = useState(false);
  useEffect(() => {
    if (!waits) return undefined;
    const timer = setTimeout(() => {
      void _getFileFromS3(fileName, size, 'image').then((fresh) => {
        setWaits(false);
        setFailed({ of: url, url: fresh || address, tries: tries + 1 });
      });
    }, pauseAfter(tries));
    return () => clearTimeout(timer);
  }, [waits, fileName, size, url, address, tries]);
  return { address: address && tries ? `${address}#${tries}` : address, again: () => setWaits(true) };
}
