/** The words by which the app tells the assistant what somebody has chosen for their new journal. */
export const selectedFinal = (key: string, value: string): string => `Selected final ${key} is ${value}`;

/** Letters of a text that the assistant can write anew. */
export const mostLetters = 20_000;

/** How far the prompts of a journal are. */
export type PromptStatus = 'initiated' | 'update' | 'finished' | 'finished-regenerate' | 'error-regenerate';

/** Milliseconds after which prompts that are being written never will be: a server has lost them, and one can ask again. */
const promptTimeout = 600_000;

/** Whether the server is writing prompts, by what their record says. */
export const isWriting = (
  { responseStatus, regenerateTimestamp }: { responseStatus?: unknown; regenerateTimestamp?: unknown },
  now = Date.now(),
): boolean => responseStatus === 'initiated' && now - Date.parse(String(regenerateTimestamp)) < promptTimeout;

/** An idea for a moment, in plain text. The moment that it becomes has the same id. */
export interface PromptEntry {
  id: string;
  title: string;
  description: string;
  isAdded?: boolean;
  momentId?: string;
  /** Put aside until the journal is opened again. */
  isSkipped?: boolean;
}

/** What a journal's prompts are stored as, in JSON. */
export interface PromptDocument {
  content: PromptEntry[];
  /** Set when the prompts could not be written. */
  errors?: boolean;
  /** Titles of those that were there before, none of which comes again. */
  earlier?: string[];
  /** The writer has no further ones. */
  exhausted?: boolean;
}
