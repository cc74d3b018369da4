import { deviceLanguage } from '../device/language';
import { storage } from '../device/storage.ts';
import { LanguageContext } from '../i18n/context.ts';
import { languageForDevice } from '../i18n/languages.ts';
import { setLanguage } from '../i18n/registry.ts';
import { showFailure } from '../messages/showFailure.ts';
import { MainContext } from '../state/main.ts';

/** The language last chosen on this device. */
const SELECTED = 'LanguageSelected';
/** A choice that the person's own record does not show yet. */
const UNSAVED = 'LanguageUnsaved';

export type SaveLanguage = (code: string) => Promise<unknown>;

// A device that can't remember the language still speaks it, until the app closes.
const recall = (key: string): Promise<string | null> => storage.get(key).catch(() => null);
const remember = (key: string, code: string): Promise<void> => storage.set(key, code).catch(() => undefined);
const forget = (key: string): Promise<void> => storage.remove(key).catch(() => undefined);

let started: Promise<boolean> | undefined;

/** The language of the first screen: the one chosen before on this device, else the device's own. */
export const startLanguage = (): Promise<boolean> =>
  (started ??= recall(SELECTED).then((code) => setLanguage(code ?? languageForDevice(deviceLanguage()))));

async function speak(code: string, keys: string[]): Promise<boolean> {
  if (!(await setLanguage(code))) return false;
  await Promise.all(keys.map((key) => remember(key, code)));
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
  const spoken = await speak(code, MainContext.get().awsUser ? [SELECTED, UNSAVED] : [SELECTED]);
  // Nobody waits for a language any more that they have passed over.
  if (!spoken && chosen === code) showFailure('languageMissing');
  return spoken;
}

/** Speaks the language of a person's record, unless they have chosen another here that the record still lacks. */
export async function followAccount(accountLanguage: string, save?: SaveLanguage): Promise<void> {
  await startLanguage();
  const unsaved = await recall(UNSAVED);
  if (unsaved && unsaved !== accountLanguage) {
    await save?.(unsaved);
    return;
  }
  if (unsaved) await forget(UNSAVED);
  await speak(accountLanguage, [SELECTED]);
}
