import { endClaims } from './tabMemory.web.ts';

/**
 * Somebody may sign in or out on another page of this browser. This one then begins anew, before it shows or stores
 * anything more of the person before. Gives what ends that.
 */
export function followOtherPages(name: string, stillHere: (value: string | null) => boolean): () => void {
  const look = ({ key, newValue }: StorageEvent) => {
    if ((key !== name && key !== null) || stillHere(newValue)) return;
    endClaims();
    location.reload();
  };
  window.addEventListener('storage', look);
  return () => window.removeEventListener('storage', look);
}

/** Tells when another page of this browser has changed one of these stored texts. Gives what ends that. */
export function hearOtherPages(names: readonly string[], onChange: () => void): () => void {
  const look = ({ key }: StorageEvent) => {
    if (key !== null && names.includes(key)) onChange();
  };
  window.addEventListener('storage', look);
  return () => window.removeEventListener('storage', look);
}
