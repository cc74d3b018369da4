import { fillText } from '../../i18n/fillText.ts';
import type { TextKey, Texts } from '../../i18n/tables/en.ts';
import { hideUsername } from '../../lib/text.ts';

/** Tells where a code has gone, in one of the texts that have a place for it. */
export const codeSent = (texts: Texts, said: TextKey, login: string): string =>
  fillText(texts[said], {
    _: login.startsWith('+') ? texts.codeByPhone : texts.codeByEmail,
    '*': hideUsername(login),
  });
