import { deviceLanguage } from '../device/language';
import { LanguageContext } from '../i18n/context.ts';
import { languageForDevice } from '../i18n/languages.ts';
import { setLanguage } from '../i18n/registry.ts';
import { showFailure } from '../messages/showFailure.ts';
import { kept } from '../state/kept.ts';
import { MainContext } from '../state/main.ts';

export type SaveLanguage = (code: string) => Promise<unknown>;

const { language, unsavedLanguage } = kept;

// A device that can't remember the language still speaks it, until the app closes.
const recall = (line: typeof language): Promise<string | null> => line.get().catch(() => null);
const remember = (line: typeof language, code: string): Promise<void> => line.set(code).catch(() => undefined);

let started: Promise<boolean> | undefined;

/** The language of the first screen: the one chosen before on this device, else the device's own. */
export const startLanguage = (): Promise<boolean> =>
  (started ??= recall(language).then((code) => setLanguage(code ?? languageForDevice(deviceLanguage()))));

async function speak(code: string, lines: (typeof language)[]): Promise<boolean> {
  if (!(await setLanguage(code))) return false;
  await Promise.all(lines.map((line) => remember(line, code)));
  LanguageContext.dispatch({ type: 'SET_LANGUAGE', language: code });
  return true;
}

let chosen = '';

/**
 * What a language picker does with a choice. The choice of a person who is signed in also goes to their record, as
 * soon as there is a network. False when the texts could not be fetched: everything stays as it was, and the person is
 * told why.
 */
export async function chooseLanguage(code: string): Promise<boolean> {
  chosen = code;
  const spoken = await speak(code, MainContext.get().awsUser ? [language, unsavedLanguage] : [language]);
  // Nobody waits for a language any more that they have passed over.
  if (!spoken && chosen === code) showFailure('languageMissing');
  return spoken;
}

/** Speaks the language of a person's record, unless they have chosen another here that the record still lacks. */
export async function followAccount(accountLanguage: string, save?: SaveLanguage): Promise<void> {
  await startLanguage();
  const unsaved = await recall(unsavedLanguage);
  if (unsaved && unsaved !== accountLanguage) {
    await save?.(unsaved);
    return;
  }
  if (unsaved) await unsavedLanguage.remove().catch(() => undefined);
  await speak(accountLanguage, [language]);
}
