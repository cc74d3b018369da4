import { Linking } from 'react-native';
import { expect, test, vi } from 'vitest';

import { alert } from '../../messages/questions.ts';
// What phones do: browsers have links of their own.
import { linkTo } from './link.ts';

vi.mock('../../messages/questions.ts', () => ({ alert: vi.fn(() => Promise.resolve()) }));

test.each([
  ['mailto:help@narevo.example?subject=My%20codes', 'help@narevo.example'],
  ['tel:+351912345678', '+351912345678'],
  ['https://a.example/?b=1', 'https://a.example/?b=1'],
])('a phone without an app for %s shows where it leads', async (address, shown) => {
  vi.spyOn(Linking, 'openURL').mockRejectedValueOnce(new Error('no app'));
  linkTo(address).onPress();
  await vi.waitFor(() => expect(alert).toHaveBeenLastCalledWith(expect.objectContaining({ message: shown })));
});
