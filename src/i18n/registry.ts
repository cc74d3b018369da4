import { startSide } from '../device/startSide';
import { createStore, useStore } from '../state/store.ts';
import { fillText } from './fillText.ts';
import { findLanguage, isRightToLeft } from './languages.ts';
import enStrings from './tables/en.ts';
import type { TextKey, Texts } from './tables/en.ts';

/** Where people write for help: some texts name it, and each installation sets its own. */
export const SUPPORT_ADDRESS =
  (process.env.EXPO_PUBLIC_SUPPORT_EMAIL_ADDRESS as string | undefined) ?? 'support@narevo.example';

const rightToLeftLetter = /[\u0590-\u08ff]/;

/**
 * Systems take a text's direction from its first letter, which may be that of a name. An invisible letter in front says
 * what it is. News has templates, and shows them with a mark of its own.
 */
const directed = (table: Partial<Texts>): Partial<Texts> =>
  Object.fromEntries(
    Object.entries(table).map(([key, text]) => {
      const at = text.search(rightToLeftLetter);
      return [key, at > 0 && !key.endsWith('_n') ? `\u200f${text}` : text];
    }),
  );

/** All texts of a language: English where its table has none. */
function complete(table: Partial<Texts>): Texts {
  const texts = { ...enStrings, ...directed(table) };
  for (const key of ['blockNote', 'passwordResetDesc'] as const) {
    texts[key] = fillText(texts[key], { '{support}': SUPPORT_ADDRESS });
  }
  return texts;
}

const english = complete({});

interface Current {
  language: string;
  texts: Texts;
}

const registry = createStore<Current, Current>({ language: 'en', texts: english }, (_, next) => next);

/**
 * The texts of the current language, for code that runs outside components. Read them when they are needed:
 * a copy keeps the language of its moment. Components take theirs from `useStrings`.
 */
export const Strings: Readonly<Texts> = { ...english };

registry.subscribe(() => Object.assign(Strings, registry.get().texts));

export function addTexts(more: Partial<Texts>): void {
  Object.assign(enStrings, more);
  const { texts } = registry.get();
  Object.assign(english, complete({}));
  Object.assign(texts, { ...english, ...texts });
  Object.assign(Strings, texts);
}

// In the browser, what the first page doesn't say comes with the code that follows it: see scripts/texts.ts.
Object.assign(globalThis, { addTexts });

/** The texts of the current language; the component redraws when the language changes. */
export const useStrings = (): Readonly<Texts> => useStore(registry, ({ texts }) => texts);

/** Whether a key made at run time (from a record's id or a call to action) has a text. */
export const hasText = (key: string): key is TextKey => Object.hasOwn(enStrings, key);

export const getLanguage = (): string => registry.get().language;

/** The same for what a component shows of it. */
export const useLanguage = (): string => useStore(registry, ({ language }) => language);

/** Browsers claim some languages without knowing their months, and write "M07". */
const knowsMonths = (code: string) => !/^M\d/.test(new Intl.DateTimeFormat(code, { month: 'short' }).format(0));

/**
 * For dates and times: English where the system doesn't know the language, and not that of the device. They are written in
 * the digits of the texts beside them.
 */
export const getLocales = (): string[] => (knowsMonths(getLanguage()) ? [`${getLanguage()}-u-nu-latn`, 'en'] : ['en']);

/** Whether the texts on the screen run from right to left. */
export const useRightToLeft = (): boolean => useStore(registry, ({ language }) => isRightToLeft(language));

/** For words in whatever writing that are to begin where the app's own lines do. */
export const useStartSide = () => ({ textAlign: startSide(useRightToLeft()) });

/** The same for those in a field. */
export const useFieldSide = () => ({ textAlign: useRightToLeft() ? 'right' : 'left' }) as const;

let wanted = 0;

/**
 * Switches every text of the interface. The answer comes when the texts are there: true, or false if they could
 * not be fetched or another choice came later; then the language stays as it was.
 */
export async function setLanguage(code: string): Promise<boolean> {
  const turn = ++wanted;
  const texts = await loadTexts(code);
  if (!texts || turn !== wanted) return false;
  registry.dispatch({ language: findLanguage(code)?.code ?? code, texts });
  return true;
}

async function loadTexts(code: string): Promise<Texts | undefined> {
  const load = findLanguage(code)?.load;
  if (!load) return english;
  try {
    return complete((await load()).default);
  } catch (error) {
    // Only a browser fetches tables, and it may be offline.
    console.warn(`No texts for "${code}"`, error);
    return undefined;
  }
}
