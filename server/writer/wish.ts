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
      /** What was suggested for it already: the same again is worth nothing. */
      before: readonly string[];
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

/** The writer is well, but doesn't know the language, or has nothing to say that was not said before. */
export class NothingNew extends Error {
  readonly reason: 'language' | 'words';

  constructor(reason: 'language' | 'words') {
    super(reason === 'language' ? 'the writer does not know this language' : 'there is nothing new to say');
    this.reason = reason;
  }
}
