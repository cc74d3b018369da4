import { useState } from 'react';

/** For a sheet that its owner draws only while it is open: it leaves first, then its owner is told. */
export function useLeavingSheet(onGone: () => void) {
  const [visible, setVisible] = useState(true);
  return { leave: () => setVisible(false), sheet: { visible, onGone } };
}
