import { expect, test, vi } from 'vitest';

import { MainContext, type DirectoryUser, type SignedInUser } from '../../state/main.ts';
import { rowsFor, whenOnline, type RowId } from './rows.ts';

// Browsers without the app's page in a store have nowhere to rate it.
vi.mock('../../device/review', () => ({ canReview: true, openInAppReviewPopup: vi.fn() }));

const forEverybody: RowId[] = [
  'settingsHowCreateStory',
  'howToVideo',
  'darkMode',
  'AboutNarevo',
  'settingsFaq',
  'settingsTandC',
  'settingsPrivacyPolicy',
  'trash',
  'rateApp',
  'logout',
];

const account = (attributes: DirectoryUser['attributes']): DirectoryUser => ({ username: 'w', attributes });
const person = (acccountType: string) => ({ id: 'w', acccountType }) as SignedInUser;
const byProvider = account({ identities: [{ providerName: 'Google' }] });

test.each([
  { who: 'a child', auth: account({}), awsUser: person('child'), rows: 10, password: false },
  { who: 'somebody with a password', auth: account({}), awsUser: person('normal'), rows: 19, password: true },
  { who: 'a parent who came by a provider', auth: byProvider, awsUser: person('parent'), rows: 18, password: false },
  { who: 'somebody whose record is not there yet', auth: null, awsUser: null, rows: 18, password: false },
])('$who sees $rows rows', ({ auth, awsUser, rows, password }) => {
  const ids = rowsFor({ auth, awsUser }).map(({ id }) => id);
  expect(ids).toHaveLength(rows);
  expect(ids.includes('changePassword')).toBe(password);
  expect(ids.filter((id) => forEverybody.includes(id))).toEqual(forEverybody);
});

test('only a network that is known to be missing keeps a row from acting', () => {
  const done: (boolean | null)[] = [];
  for (const state of [true, null, false]) whenOnline(state, () => done.push(state));
  expect(done).toEqual([true, null]);
  expect(MainContext.get().manualNetState).toBe(false);
});
