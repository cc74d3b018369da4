import { useLayoutEffect, useState } from 'react';

import { oneAtATime } from './oneAtATime.ts';

// An iPhone presents one thing from one place. What comes while another thing is there or leaving is dropped without a
// word; and a layer that goes takes along only what lies over it, and stays as an empty one.

/** Milliseconds in which a page of the system glides away after its answer. */
const GLIDE = 600;
/** Milliseconds in which the system takes away a layer that is no longer drawn. */
const REMOVAL = 100;
/** Milliseconds until a layer that wasn't shown tries again, more each time: a busy phone takes longer to tell. */
const RETRY = 250;
const LONGEST = 1000;

/** Counts what is there, and tells when nothing is. */
function createCount() {
  let count = 0;
  let free = Promise.resolve();
  let tell = () => {};
  return {
    gone: () => free,
    /** Gives what ends it, after so many milliseconds. */
    begin: (end: number) => {
      if (count++ === 0) free = new Promise((resolve) => (tell = resolve));
      return () => setTimeout(() => --count === 0 && tell(), end);
    },
  };
}

const leavingLayers = createCount();
const systemPages = createCount();

export const systemPage = oneAtATime(async (open) => {
  await leavingLayers.gone();
  const end = systemPages.begin(GLIDE);
  try {
    return await open();
  } finally {
    end();
    await systemPages.gone();
  }
});

export const afterSystemPages = (work: () => void): void => void systemPages.gone().then(work);

export function usePresented(leaving: boolean) {
  const [attempt, setAttempt] = useState(0);
  const [ready, setReady] = useState(false);
  useLayoutEffect(() => {
    if (ready) return undefined;
    const again = setTimeout(() => setAttempt(attempt + 1), Math.min(RETRY * (attempt + 1), LONGEST));
    return () => clearTimeout(again);
  }, [attempt, ready]);
  useLayoutEffect(() => {
    if (!leaving) return undefined;
    const end = leavingLayers.begin(REMOVAL);
    return () => void end();
  }, [leaving]);
  return { attempt, onShow: () => setReady(true), ready };
}
