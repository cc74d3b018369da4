import AsyncStorage from '@react-native-async-storage/async-storage';

import { withLock } from './lock.ts';

/** Android can't read a row above 2 MB, and a character takes up to 4 bytes: the rest of a longer text has rows of its own. */
const longest = 450_000;
const rowOf = (key: string, at: number) => (at ? `${key}§${at}` : key);
const furtherRow = /§\d+$/;
/** The first row of a long text begins with how many there are. */
const counted = /^§(\d+) /;

/** The rows of a text, which never cut an emoji in half. */
function inRows(key: string, text: string): [row: string, text: string][] {
  const parts = text.match(new RegExp(`.{1,${longest}}`, 'gsu')) ?? [''];
  const first = parts.length > 1 ? `§${parts.length} ${parts[0]}` : parts[0];
  return [first, ...parts.slice(1)].map((part, at) => [rowOf(key, at), part]);
}

async function whole(key: string, first: string | null): Promise<string | null> {
  const count = Number(counted.exec(first ?? '')?.[1] ?? 1);
  if (first === null || count === 1) return first;
  const others = await AsyncStorage.multiGet(Array.from({ length: count - 1 }, (_, at) => rowOf(key, at + 1)));
  return [first.replace(counted, ''), ...others.map(([, part]) => part)].join('');
}

/** Nothing may come between the rows of a text. */
const inTurn = <Result>(work: () => Promise<Result>) => withLock('storage', work);

const getAll = (keys: readonly string[]): Promise<readonly (readonly [string, string | null])[]> =>
  inTurn(async () => {
    const rows = await AsyncStorage.multiGet(keys);
    return Promise.all(rows.map(async ([key, first]) => [key, await whole(key, first)] as const));
  });
const setAll = (texts: [key: string, value: string][]): Promise<void> =>
  inTurn(() => AsyncStorage.multiSet(texts.flatMap(([key, text]) => inRows(key, text))));

/** Texts that outlive the process, by key. What lies there stands in the table of `src/state/kept.ts`. */
export const storage = {
  get: (key: string): Promise<string | null> => inTurn(async () => whole(key, await AsyncStorage.getItem(key))),
  set: (key: string, value: string): Promise<void> => setAll([[key, value]]),
  remove: (...keys: string[]): Promise<void> =>
    inTurn(async () => {
      const gone = new Set(keys);
      const rows = await AsyncStorage.getAllKeys();
      await AsyncStorage.multiRemove(rows.filter((row) => gone.has(row.replace(furtherRow, ''))));
    }),
  keys: (): Promise<readonly string[]> =>
    inTurn(async () => (await AsyncStorage.getAllKeys()).filter((row) => !furtherRow.test(row))),
  getAll,
  /** All or none. */
  setAll,
};
