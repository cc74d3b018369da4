import type { FollowedLine, StoredLine } from './otherPages.ts';
import { endClaims } from './tabMemory.web.ts';

/**
 * Somebody may sign in or out on another page of this browser. This one then begins anew, before it shows or stores
 * anything more of the person before. Gives what ends that.
 */
export function followOtherPages<Value>(line: FollowedLine<Value>, stillHere: (value: Value) => boolean): () => void {
  const look = ({ key, newValue }: StorageEvent) => {
    if ((key !== null && !line.holds(key)) || stillHere(line.read(newValue))) return;
    endClaims();
    location.reload();
  };
  window.addEventListener('storage', look);
  return () => window.removeEventListener('storage', look);
}

/** Tells when another page of this browser has changed something of these. Gives what ends that. */
export function hearOtherPages(lines: readonly StoredLine[], onChange: () => void): () => void {
  const look = ({ key }: StorageEvent) => {
    if (key !== null && lines.some(({ holds }) => holds(key))) onChange();
  };
  window.addEventListener('storage', look);
  return () => window.removeEventListener('storage', look);
}
