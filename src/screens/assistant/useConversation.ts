import { useEffect, useRef, useState } from 'react';

import { selectedFinal } from '../../../schema/assistant.ts';
import { answerTo, coverFor, type AssistantMessage } from '../../api/assistant.ts';
import { randomId } from '../../device/ids.ts';
import { recall, remember } from '../../device/tabMemory';
import { Strings } from '../../i18n/index.ts';
import { replyOf, withOwnWords, type AssistedJournal, type Option } from './reply.ts';

/** One message. That of the assistant is there from the moment on in which somebody waits for it. */
export interface Entry {
  id: string;
  role: 'user' | 'assistant';
  text: string;
  /** Told to the assistant, and not worth a line. */
  hidden?: boolean;
  options?: Option[];
  /** Addresses of pictures that can be the cover. One's own comes last. */
  covers?: string[];
  ownCover?: string;
  state?: 'waiting' | 'failed';
}

/** What a reload of the page finds again. */
interface Kept {
  entries: Entry[];
  journal: AssistedJournal;
}
const KEPT = 'conversation';

/** A file of this device is gone with the page that had it. */
const isGone = (cover: string | undefined) => cover?.startsWith('blob:') === true;

/** An answer that was on its way can be asked for again. */
function recallConversation(): Kept | undefined {
  const kept = recall<Kept>(KEPT);
  if (!kept) return undefined;
  const { cover, ...journal } = kept.journal;
  return {
    entries: kept.entries.map(({ ownCover, ...entry }) => ({
      ...entry,
      ...(ownCover !== undefined && !isGone(ownCover) && { ownCover }),
      ...(entry.state === 'waiting' && { state: 'failed' }),
    })),
    journal: { ...journal, ...(cover !== undefined && !isGone(cover) && { cover }) },
  };
}

/** Milliseconds within which a failure is worth a second try: whoever has waited longer for nothing is asked first. */
const soon = 3000;

/** Whether it is the cover's turn: a description has just been chosen. */
const wantsCover = (said: readonly Entry[]): boolean => {
  const last = said.findLast(({ role }) => role === 'user');
  return last?.hidden === true && last.text.startsWith(selectedFinal('description', ''));
};

const isSaid = ({ state }: Entry) => state === undefined;
const messageOf = ({ role, text }: Entry): AssistantMessage => ({ role, content: text });

/** The answer to a conversation: words, or a cover once a description has been chosen. */
async function fetchAnswer(said: readonly Entry[], signal: AbortSignal): Promise<Partial<Entry>> {
  const messages = said.filter(isSaid).map(messageOf);
  const last = said.findLast(({ role }) => role === 'user')!;
  if (wantsCover(said)) return { text: '', covers: [`data:image/jpg;base64,${await coverFor(messages, signal)}`] };
  const reply = replyOf(await answerTo(messages, signal));
  return last.hidden ? reply : withOwnWords(reply, last.text);
}

/**
 * The way to a journal in a conversation. Every message keeps its place: an answer fills the one that waits for it, however
 * late it comes, and one that failed can be asked for again.
 */
export function useConversation() {
  const [kept] = useState(recallConversation);
  const [entries, setEntries] = useState<Entry[]>(
    () => kept?.entries ?? [{ id: 'greeting', role: 'assistant', text: Strings.aiAssistantGreeting }],
  );
  const [journal, setJournal] = useState<AssistedJournal>(kept?.journal ?? {});
  const [settled, setSettled] = useState(false);
  useEffect(() => remember(KEPT, settled ? null : { entries, journal }), [settled, entries, journal]);
  useEffect(() => () => remember(KEPT, null), []);
  const left = useRef<AbortController>(undefined);
  useEffect(() => {
    const leaving = (left.current = new AbortController());
    return () => leaving.abort();
  }, []);

  const change = (id: string, changes: Partial<Entry>) =>
    setEntries((all) => all.map((entry) => (entry.id === id ? { ...entry, ...changes } : entry)));

  /** Has the last of these answered in the place of that name. A first failure is tried once more. */
  const answer = async (id: string, said: readonly Entry[]) => {
    const signal = left.current!.signal;
    const began = Date.now();
    try {
      const reply = await fetchAnswer(said, signal).catch((error: unknown) => {
        if (signal.aborted || Date.now() - began > soon) throw error;
        return fetchAnswer(said, signal);
      });
      change(id, { ...reply, state: undefined });
    } catch (error) {
      if (signal.aborted) return;
      console.warn('The assistant does not answer.', error);
      // A cover that nobody paints can be a picture of one's own.
      change(id, { state: 'failed', ...(wantsCover(said) && { covers: [] }) });
    }
  };

  const tell = (message: Pick<Entry, 'text' | 'hidden'>, waiting = '') => {
    const own: Entry = { id: randomId(), role: 'user', ...message };
    const next: Entry = { id: randomId(), role: 'assistant', text: waiting, state: 'waiting' };
    setEntries((all) => [...all, own, next]);
    void answer(next.id, [...entries, own]);
  };

  return {
    entries,
    journal,
    /** The journal is made, and the next conversation begins anew. */
    settle: () => setSettled(true),
    waiting: entries.some(({ state }) => state === 'waiting'),
    say: (text: string) => tell({ text }),
    /** Takes a text into the journal. The assistant hears of the first of its kind, and goes on. */
    choose: ({ key, value }: Option) => {
      setJournal((before) => ({ ...before, [key]: value }));
      if (journal[key] === undefined)
        tell({ text: selectedFinal(key, value), hidden: true }, key === 'description' ? Strings.generatingCover : '');
    },
    cover: (cover: string) => setJournal((before) => ({ ...before, cover })),
    /** Adds a picture of one's own to those of a message, in place of the one before. */
    addCover: (id: string, ownCover: string) => change(id, { ownCover }),
    again: (id: string) => {
      change(id, { state: 'waiting' });
      void answer(
        id,
        entries.slice(
          0,
          entries.findIndex((entry) => entry.id === id),
        ),
      );
    },
  };
}

export type Conversation = ReturnType<typeof useConversation>;
