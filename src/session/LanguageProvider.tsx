import { useEffect, type ReactNode } from 'react';

import { setPageLanguage } from '../device/pageLanguage';
import { LanguageContext } from '../i18n/context.ts';
import { findLanguage } from '../i18n/languages.ts';
import { getLanguage, useStrings } from '../i18n/registry.ts';
import { useMain } from '../state/main.ts';
import { useStore } from '../state/store.ts';
import { followAccount, startLanguage, type SaveLanguage } from './choice.ts';

interface Props {
  /** Writes the language into the record of the person who is signed in. */
  saveLanguage: SaveLanguage;
  children: ReactNode;
}

/** Keeps the interface in the language of the person who is signed in, and their record in the one they choose. */
export function LanguageProvider({ saveLanguage, children }: Props) {
  const person = useMain(({ awsUser }) => awsUser?.id);
  const accountLanguage = useMain(({ awsUser }) => awsUser?.languageCodeId || 'en');
  const online = useMain(({ netState }) => netState === true);
  const chosen = useStore(LanguageContext, ({ language }) => language);
  const texts = useStrings();

  useEffect(() => {
    void (person ? followAccount(accountLanguage, online ? saveLanguage : undefined) : startLanguage());
  }, [person, accountLanguage, online, chosen, saveLanguage]);

  useEffect(() => setPageLanguage(findLanguage(getLanguage())?.load ? getLanguage() : 'en'), [texts]);

  return children;
}
