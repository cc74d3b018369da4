import {
  getCountryCallingCode,
  isSupportedCountry,
  parsePhoneNumberFromString,
  type CountryCode,
} from 'libphonenumber-js/min';

import { deviceRegion } from '../device/language';
import { kept } from '../state/kept.ts';

/** Whether a country has telephones of its own. */
export const isCountry = (code = ''): code is CountryCode => isSupportedCountry(code);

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

export const callingCode = (country: CountryCode): string => `+${getCountryCallingCode(country)}`;

/** The number as one can dial it from anywhere. Those without a calling code are taken as the usual country's, if they can be. */
export function checkCountryCode(phone: string): string | undefined {
  if (phone.startsWith('+')) return phone;
  const parsed = parsePhoneNumberFromString(phone, usualCountry());
  return parsed?.isPossible() ? parsed.number : undefined;
}
