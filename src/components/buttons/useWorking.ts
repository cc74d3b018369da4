import { useState } from 'react';

/** Work that takes a while, and whether it is under way: the button that begins it shows that, and was surely pressed. */
export function useWorking(work: () => Promise<unknown>): [working: boolean, begin: () => Promise<void>] {
  const [working, setWorking] = useState(false);
  const begin = async () => {
    setWorking(true);
    try {
      await work();
    } finally {
      setWorking(false);
    }
  };
  return [working, begin];
}
