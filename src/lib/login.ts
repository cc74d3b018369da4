import { parsePhoneNumberFromString, type CountryCode } from 'libphonenumber-js/min';

const wide = '\\u00a0-\\ud7ff\\uf900-\\ufdcf\\ufdf0-\\uffef';
const word = `[a-z0-9!#$%&'*+\\-/=?^_\`{|}~${wide}]+`;
const ascii = '[\\x01-\\x08\\x0b\\x0c\\x0e-\\x1f!#-\\[\\]-\\x7f]';
const escaped = `\\\\[\\x01-\\x09\\x0b-\\x7f${wide}]`;
const tabs = '(?:(?:\\t*\\r\\n)?\\t+)?';
const quoted = `"(?:${tabs}(?:${ascii}|[${wide}]|${escaped}))*${tabs}"`;
const inDomain = `[a-z0-9${wide}\\-._~]*`;
// Labels may hold dots themselves, so one label before the last stands for any number of them.
const domain = `[a-z0-9${wide}](?:${inDomain}[a-z0-9${wide}])?\\.[a-z${wide}](?:${inDomain}[a-z${wide}])?\\.?`;

/** What counts as an e-mail address in the forms. No longer one can exist, and the rest of the pattern takes its time. */
export const EMAIL_PATTERN = new RegExp(
  `^(?=[^]{1,254}$)(?![^]*\\.\\.)(?:${word}(?:\\.${word})*|${quoted})@${domain}$`,
  'i',
);

/** Whether somebody is typing a phone number rather than an e-mail address. */
export const isPhoneText = (text: string): boolean => /^[\d +]+$/.test(text) && /[\d+]/.test(text);

/**
 * The one way to write the name that somebody signs in with: an e-mail address in small letters, or a phone number as
 * "+", calling code and digits. Nothing for a text that can be neither. `callingCode` ("+49") goes with a number that
 * was typed as one dials it at home.
 */
export function loginOf(text: string, callingCode = ''): string | undefined {
  const typed = text.trim();
  if (isPhoneText(typed)) {
    const number = parsePhoneNumberFromString(typed, { defaultCallingCode: callingCode.replace(/\D/g, '') });
    return number?.isPossible() ? number.number : undefined;
  }
  return EMAIL_PATTERN.test(typed) ? typed.toLowerCase() : undefined;
}

/** Names of children have at most so many letters. */
export const longestUserName = 35;
const userName = /^[a-z\d_-]+(?:\.[a-z\d_-]+)*$/i;

/** Whether a child can sign in with such a name, to which an ending is added: periods stand between other letters. */
export const isUserName = (name: string): boolean =>
  name.length >= 2 && name.length <= longestUserName && userName.test(name);

/** What stands in the field for an e-mail address or phone number. */
export interface TypedLogin {
  text: string;
  /** Whose calling code goes before a number; only numbers have one. */
  country?: CountryCode;
}
