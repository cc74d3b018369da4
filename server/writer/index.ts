import type { Settings } from '../settings.ts';
import { writeLocally } from './local.ts';
import { paintLocally } from './painter.ts';
import { paintingService, writingService } from './service.ts';

export interface JournalWords {
  title: string;
  description: string;
}

export interface Said {
  role: 'user' | 'assistant';
  content: string;
}

/** What somebody wants written. All of it is in plain text, and in the language that is named by its code. */
export type Wish = { language: string } & (
  | {
      /** The title or the description of a moment, from the words that it has; without any, from its journal. */
      kind: 'title' | 'description';
      text: string;
      /** What the moment is called whose text is still to be begun. */
      title?: string;
      /** As the person chose them, in the language of their app; empty without a choice. */
      tone: string;
      length: string;
      journal: JournalWords;
    }
  /** Ideas for moments of a journal, as a JSON list of `{title, description}`; none of those before again. */
  | { kind: 'ideas'; count: number; journal: JournalWords; before: readonly string[] }
  /** The next answer to somebody who begins a journal, as JSON: `{text, options}`, texts to choose from. */
  | { kind: 'answer'; choice: 'title' | 'description' | 'cover'; title: string; said: readonly Said[] }
);

/** Writes in pieces, as they come. */
export type Write = (wish: Wish, signal: AbortSignal) => AsyncIterable<string>;
/** Paints the cover of a journal, as a JPEG. */
export type Paint = (journal: JournalWords, signal: AbortSignal) => Promise<Uint8Array>;

export interface Writer {
  write: Write;
  paint: Paint;
}

/** The services that the settings name. Without them, a writer and a painter of our own work offline. */
export const openWriter = ({ writer, painter }: Pick<Settings, 'writer' | 'painter'>): Writer => ({
  write: writer ? writingService(writer) : writeLocally,
  paint: painter ? paintingService(painter) : paintLocally,
});

/** All of a text that nobody watches being written. */
export async function whole(pieces: AsyncIterable<string>): Promise<string> {
  let text = '';
  for await (const piece of pieces) text += piece;
  return text;
}

/** The JSON in an answer, which some writers wrap in words. */
export function jsonIn(answer: string): unknown {
  const [found] = /[[{][^]*[\]}]/.exec(answer) ?? [];
  try {
    return found && JSON.parse(found);
  } catch {
    return undefined;
  }
}
