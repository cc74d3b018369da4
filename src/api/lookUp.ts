import { useEffect, useState } from 'react';

export interface Answer<Item> {
  items: Item[];
  /** Some of it could not be looked up, or nothing. */
  failed: boolean;
}

interface Way<Item> {
  /** A function that stays the same. */
  find: (text: string) => Promise<Answer<Item>>;
  /** Letters from which on it is worth asking. */
  fewest: number;
  /** Milliseconds for which the text has to rest. */
  debounce: number;
}

interface LookUp<Item> {
  /** The text is long enough. */
  searching: boolean;
  /** What was found for the text as it stands; nothing until then. */
  answer: Answer<Item> | undefined;
  again: () => void;
}

/** How many letters a text has. One of Chinese, Japanese or Korean says as much as two of others: many names have no more. */
export const lengthOf = (text: string): number =>
  text.replace(/[\u3005-\u30ff\u3400-\u9fff\uac00-\ud7af]/g, '__').length;

/** Looks up what somebody types, as soon as it rests. Only the last text has an answer, however late others come. */
export function useLookUp<Item>(text: string, { find, fewest, debounce }: Way<Item>): LookUp<Item> {
  const [turn, setTurn] = useState(0);
  const [found, setFound] = useState<Answer<Item> & { asked: string }>();
  const asked = `${turn} ${text}`;
  const searching = lengthOf(text) >= fewest;
  useEffect(() => {
    if (!searching) return undefined;
    let wanted = true;
    const show = (answer: Answer<Item>) => wanted && setFound({ asked, ...answer });
    const timer = setTimeout(() => void find(text).then(show, () => show({ items: [], failed: true })), debounce);
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [asked, text, searching, find, debounce]);
  const answer = searching && found?.asked === asked ? found : undefined;
  return { searching, answer, again: () => setTurn(turn + 1) };
}
