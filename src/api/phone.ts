import { getLocales } from 'expo-localization';
import { parsePhoneNumberFromString, type CountryCode } from 'libphonenumber-js/min';

/** The number as one can dial it from anywhere. Numbers without a calling code are taken as the device's country's, if they can be. */
export function checkCountryCode(phone: string): string | undefined {
  if (phone.startsWith('+')) return phone;
  const region = getLocales()[0]?.regionCode as CountryCode | null | undefined;
  const parsed = region && parsePhoneNumberFromString(phone, region);
  return parsed?.isPossible() ? parsed.number : undefined;
}
