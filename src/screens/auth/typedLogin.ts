import { callingCode, isCountry, usualCountry } from '../../api/phone.ts';
import { childLogin } from '../../device/config.ts';
import type { TextKey } from '../../i18n/index.ts';
import { CUSTOM_COUNTRY_CODES } from '../../lib/countries.ts';
import { isPhoneText, loginOf, type TypedLogin } from '../../lib/login.ts';

/** The countries with telephones of their own. */
export const COUNTRIES = CUSTOM_COUNTRY_CODES.filter((code) => isCountry(code));

/** The field after its text has changed: only a number has a country. */
export const typing = (text: string, country = usualCountry()): TypedLogin =>
  isPhoneText(text) ? { text, country } : { text };

/** The name to sign in with that was typed; nothing while it can't be one. */
export const loginIn = ({ text, country }: TypedLogin): string | undefined =>
  loginOf(text, country && callingCode(country));

/** Digits of a whole number in most countries. */
const fewestDigits = 7;

/**
 * The names to sign in with that a text may stand for, the likeliest first. Children know their user name alone, which ends
 * in the same for all of them, and may be a number.
 */
export function loginsIn(typed: TypedLogin): string[] {
  const name = typed.text.trim();
  const child = /^[a-z\d_.-]+$/i.test(name) ? childLogin(name) : undefined;
  const logins = [loginIn(typed), child];
  if (name.length < fewestDigits) logins.reverse();
  return logins.filter((login) => login !== undefined);
}

/** A child's whole login in place of its user name. */
export function withEnding(typed: TypedLogin): TypedLogin {
  const [likeliest] = loginsIn(typed);
  return likeliest === undefined || likeliest === loginIn(typed) ? typed : { text: likeliest };
}

/** What is wrong with the text; an empty one is only not there yet. */
export function problemOf(typed: TypedLogin, emailOnly = false): TextKey | undefined {
  if (!typed.text.trim()) return undefined;
  if (typed.country && !emailOnly) return loginIn(typed) ? undefined : 'enterValidPhone';
  return !typed.country && loginIn(typed) ? undefined : 'enterValidEmail';
}
