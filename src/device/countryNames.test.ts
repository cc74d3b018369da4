import { expect, test } from 'vitest';

import * as phone from './countryNames.ts';
import * as browser from './countryNames.web.ts';

test.each([
  ['DE', 'he', 'גרמניה'],
  ['DE', 'tl', 'Germany'],
  ['JP', 'fr', 'Japon'],
  // Hawaiian has names for few countries, Hmong for none.
  ['JP', 'haw', 'Iāpana'],
  ['PT', 'haw', 'Portugal'],
  ['PT', 'hmn', 'Portugal'],
])('%s has the same name in the language %s on phones and in browsers', (code, language, name) => {
  expect(phone.countryName(code, language)).toBe(name);
  expect(browser.countryName(code, language)).toBe(name);
});
