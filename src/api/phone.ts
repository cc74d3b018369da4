import { getLocales } from 'expo-localization';
import { parsePhoneNumberFromString, type CountryCode } from 'libphonenumber-js/min';

/** A phone number in its parts, as the forms show them. All are empty for a number that can't be read. */
export interface PhoneParts {
  /** ISO 3166 code. Also empty where countries share a calling code and the number doesn't tell them apart. */
  country: string;
  countryCallingCode: string;
  nationalNumber: string;
}

export function getCallingCodeFromPhone(phone: string | null | undefined): PhoneParts {
  const { country = '', countryCallingCode = '', nationalNumber = '' } = parsePhoneNumberFromString(phone ?? '') ?? {};
  return { country, countryCallingCode, nationalNumber };
}

/** The number as one can dial it from anywhere. Numbers without a calling code are taken as the device's country's. */
export function checkCountryCode(phone: string): string | undefined {
  if (phone.startsWith('+')) return phone;
  const region = getLocales()[0]?.regionCode as CountryCode | null | undefined;
  return region ? parsePhoneNumberFromString(phone, region)?.number : undefined;
}
