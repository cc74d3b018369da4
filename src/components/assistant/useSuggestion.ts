import { useEffect, useEffectEvent, useState } from 'react';

import { useJournal } from '../../api/journals.ts';
import { WriterError } from '../../lib/eventStream.ts';
import { follow } from './follow.ts';

/** The words that somebody wants to have written anew, and what takes the new ones. */
export interface Wish {
  storyId: string;
  field: 'title' | 'description';
  /** The title, or the rich text of the description. */
  text: string;
  /** What the moment is called, for a description that has still to be begun. */
  title?: string;
  /** Where the words stand. The journal's page shows no balance of its own. */
  from: 'addMoment' | 'storyDetail';
  /** The app asks by itself. */
  action?: boolean;
  /** Gives what is asked for next, if anything. */
  take: (text: string) => Wish | undefined | void;
}

export interface Choices {
  tone: string | null;
  length: string | null;
}

/** One request: for a wish, with what was chosen for it. The first one for a wish comes by itself. */
interface Round {
  wish: Wish;
  chosen?: Choices;
}

/**
 * A suggestion while it is written; `ask` has another one written. Whoever asks again, or leaves, ends the request before,
 * and nothing that it still brings is shown.
 */
export function useSuggestion(
  wish: Wish,
  /** Hears also whether there is a text that was paid for before. */
  failed: (error: unknown, hasText: boolean) => void,
  settled: () => void,
) {
  const { record: journal, loading } = useJournal(wish.storyId);
  const [round, setRound] = useState<Round>({ wish });
  if (round.wish !== wish) setRound({ wish });
  const [written, setWritten] = useState<{ round: Round; text: string; whole: boolean }>();

  const [last, setLast] = useState<{ wish: Wish; text: string; shown: string[] }>();
  const requestOf = useEffectEvent(({ wish: { field, text, title, action = false }, chosen }: Round) => ({
    message: text,
    ...chosen,
    ...(last?.wish === wish && last.shown.length && { before: last.shown }),
    type: field,
    action: chosen ? false : action,
    ...(!text && {
      strategy: 'new' as const,
      journal_title: journal?.name ?? '',
      journal_desc: journal?.description ?? '',
      ...(title && { moment_title: title }),
    }),
  }));
  const end = useEffectEvent((text: string | undefined, error?: unknown) => {
    const before = last?.wish === wish ? last : { text: '', shown: [] };
    // Half a text costs nothing where the writer failed. Where the line broke for good, it was paid for, as the one before was.
    const half = error instanceof WriterError || written?.round !== round ? '' : written.text;
    const came = text ?? half;
    const whole = came || before.text;
    setWritten({ round, text: whole, whole: true });
    setLast({ wish, text: whole, shown: came ? [...before.shown, came] : before.shown });
    if (text === undefined) failed(error, Boolean(whole));
    settled();
  });

  // Without words of one's own, the journal says what it is about.
  const ready = Boolean(wish.text) || !loading;
  useEffect(() => {
    if (!ready) return undefined;
    const leaving = new AbortController();
    const { signal } = leaving;
    follow(requestOf(round), signal, (text) => setWritten({ round, text, whole: false })).then(
      (text) => !signal.aborted && end(text),
      (error: unknown) => !signal.aborted && end(undefined, error),
    );
    return () => leaving.abort();
  }, [round, ready]);

  const here = written?.round === round ? written : undefined;
  return {
    text: here?.text ?? '',
    writing: !here?.whole,
    ask: (chosen: Choices) => setRound({ wish, chosen }),
  };
}

export const toldByWriter = (error: unknown): string | undefined =>
  error instanceof WriterError ? error.message : undefined;
