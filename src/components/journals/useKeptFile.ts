import { useEffect, useState } from 'react';

import { fileAddress } from '../../device/fileAddress';

/** The address of a file that waits on this device to be sent, as soon as it can be read. */
export function useKeptFile(waiting: string | undefined): string | undefined {
  const [kept, setKept] = useState<{ waiting: string; address: string }>();
  useEffect(() => {
    if (!waiting) return undefined;
    let forget = () => {};
    let left = false;
    fileAddress(waiting).then(
      (file) => {
        if (!file) return;
        forget = file.forget;
        if (left) forget();
        else setKept({ waiting, address: file.address });
      },
      (error: unknown) => console.warn('A kept file cannot be read.', error),
    );
    return () => {
      left = true;
      forget();
    };
  }, [waiting]);
  // That of another file has been given back.
  return kept && kept.waiting === waiting ? kept.address : undefined;
}
