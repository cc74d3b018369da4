import { getCountryCallingCode, isSupportedCountry, type CountryCode } from 'libphonenumber-js/min';

import { childLogin } from '../../device/config.ts';
import { deviceRegion } from '../../device/language';
import type { TextKey } from '../../i18n/index.ts';
import { CUSTOM_COUNTRY_CODES } from '../../lib/countries.ts';
import { isPhoneText, loginOf, type TypedLogin } from '../../lib/login.ts';
import { kept } from '../../state/kept.ts';

const isCountry = (code = ''): code is CountryCode => isSupportedCountry(code);

/** The countries with telephones of their own. */
export const COUNTRIES = CUSTOM_COUNTRY_CODES.filter((code) => isCountry(code));

let picked: CountryCode | undefined;
kept.phoneCountry.get().then(
  (code) => (picked ??= code && isCountry(code) ? code : undefined),
  () => undefined,
);

/** Numbers begin with this country from now on, also where somebody goes on from here and the next time they come. */
export function pickCountry(country: CountryCode): void {
  picked = country;
  kept.phoneCountry.set(country).catch(() => undefined);
}

/** The country that numbers begin with: that of the device, until another one is picked. */
export function usualCountry(): CountryCode {
  const region = deviceRegion();
  return picked ?? (isCountry(region) ? region : 'US');
}

/** The field after its text has changed: only a number has a country. */
export const typing = (text: string, country = usualCountry()): TypedLogin =>
  isPhoneText(text) ? { text, country } : { text };

export const callingCode = (country: CountryCode): string => `+${getCountryCallingCode(country)}`;

/** The name to sign in with that was typed; nothing while it can't be one. */
export const loginIn = ({ text, country }: TypedLogin): string | undefined =>
  loginOf(text, country && callingCode(country));

/** Children know their name alone; what it ends in is the same for all of them. */
export const withEnding = (typed: TypedLogin): TypedLogin =>
  !typed.country && /^[a-z\d_.-]+$/i.test(typed.text.trim()) ? { text: childLogin(typed.text.trim()) } : typed;

/** What is wrong with the text; an empty one is only not there yet. */
export function problemOf(typed: TypedLogin, emailOnly = false): TextKey | undefined {
  if (!typed.text.trim()) return undefined;
  if (typed.country && !emailOnly) return loginIn(typed) ? undefined : 'enterValidPhone';
  return !typed.country && loginIn(typed) ? undefined : 'enterValidEmail';
}
