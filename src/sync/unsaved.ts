import type { QueuedMutation, Waiting } from './queue.ts';

/** What writes must know of the texts that people have begun and not saved yet. */
export interface Unsaved {
  /** The names of the files that these hold. */
  files: () => readonly string[];
  /** Keeps the words of a write that the server will never take, and offers to go on with them. */
  takeBack: (write: Waiting<QueuedMutation>) => Promise<void>;
}

let current: Unsaved | undefined;

/** The app hands it over at the start. Until then nothing is cleared away, or the photos of drafts would be gone. */
export const tellUnsaved = (unsaved: Unsaved): void => void (current = unsaved);
export const unsaved = (): Unsaved | undefined => current;
