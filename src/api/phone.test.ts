import { expect, test, vi } from 'vitest';
import { checkCountryCode } from './phone.ts';

vi.mock('../device/language', () => ({ deviceRegion: () => 'DE' }));

test('a number from the address book gets the calling code of the device, without the zero dialled at home', () => {
  expect(checkCountryCode('015112345678')).toBe('+4915112345678');
  expect(checkCountryCode('+33612345678')).toBe('+33612345678');
  expect(checkCountryCode('Ann')).toBeUndefined();
});
