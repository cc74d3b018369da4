import { expect, test, vi } from 'vitest';
import { checkCountryCode, getCallingCodeFromPhone } from './phone.ts';

vi.mock('expo-localization', () => ({ getLocales: () => [{ regionCode: 'DE' }] }));

test.each([
  ['+14165550123', 'CA', '1', '4165550123'],
  ['+12125550123', 'US', '1', '2125550123'],
  ['2125550123', '', '', ''],
  [undefined, '', '', ''],
])('%s is read in its parts', (phone, country, countryCallingCode, nationalNumber) =>
  expect(getCallingCodeFromPhone(phone)).toEqual({ country, countryCallingCode, nationalNumber }),
);

test('a number from the address book gets the calling code of the device, without the zero dialled at home', () => {
  expect(checkCountryCode('015112345678')).toBe('+4915112345678');
  expect(checkCountryCode('+33612345678')).toBe('+33612345678');
  expect(checkCountryCode('Ann')).toBeUndefined();
});
