import { useEffect, useState } from 'react';

import { fileAddress } from '../../device/fileAddress';
import { addressNow } from '../../device/files';

/** The address of a file that waits on this device to be sent: at once if it was just picked, or as soon as it can be read. */
export function useKeptFile(waiting: string | undefined): string | undefined {
  const [kept, setKept] = useState<{ waiting: string; address: string }>();
  const now = waiting && addressNow(waiting);
  useEffect(() => {
    if (!waiting || now) return undefined;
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
  }, [waiting, now]);
  // That of another file has been given back.
  return now || (kept?.waiting === waiting ? kept?.address : undefined);
}

/**
 * Where a file can be read: its copy on this device while it waits to be sent, then its stored address. Between the two,
 * while the server has yet to tell it, the last one stays. `name` is that of the file.
 */
export function useFileAddress(
  name: string | null | undefined,
  waiting: string | undefined,
  stored: string | null | undefined,
): string | undefined {
  const kept = useKeptFile(waiting);
  // Until it has arrived, there is nothing at the other address. One that isn't known yet may be an empty text.
  const address = (waiting ? kept : stored) || undefined;
  const [last, setLast] = useState({ name, address });
  if (last.name !== name || (address && address !== last.address)) setLast({ name, address });
  return address ?? (name && last.name === name ? last.address : undefined);
}
