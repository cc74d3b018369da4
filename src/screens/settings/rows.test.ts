/*
 * Checks which rows rowsFor gives to four kinds of account, and when whenOnline lets an action
 * run. The last test reads the real state, because that is where whenOnline reports a missing
 * network.
 */
import { expect, test, vi } from 'vitest';

import { MainContext, type DirectoryUser, type SignedInUser } from '../../state/main.ts';
import { rowsFor, whenOnline, type RowId } from './rows.ts';

// Browsers without the app's page in a store have nowhere to rate it.
vi.mock('../../device/review', () => ({ canReview: true, openInAppReviewPopup: vi.fn() }));

/**
 * In the order of the table in rows.ts: the comparison is of whole lists, so swapping two of these
 * rows fails as well. rateApp belongs here only because the mock says that rating is possible.
 */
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

// The last case counts as a grown-up for want of a record, yet gets no password row, since auth is
// null.
test.each([
  { who: 'a child', auth: account({}), awsUser: person('child'), password: false },
  { who: 'somebody with a password', auth: account({}), awsUser: person('normal'), password: true },
  { who: 'a parent who came by a provider', auth: byProvider, awsUser: person('parent'), password: false },
  { who: 'somebody whose record is not there yet', auth: null, awsUser: null, password: false },
])('$who sees what is for everybody, and a password only where there is one', ({ auth, awsUser, password }) => {
  const ids = rowsFor({ auth, awsUser }).map(({ id }) => id);
  expect(ids.includes('changePassword')).toBe(password);
  // Rows outside the common list are filtered out first, so a new one for grown-ups alone doesn't
  // disturb this.
  expect(ids.filter((id) => forEverybody.includes(id))).toEqual(forEverybody);
});

test('only a network that is known to be missing keeps a row from acting', () => {
  const done: (boolean | null)[] = [];
  // null stands for a network not known yet and acts like true. false adds nothing to the list and
  // sets manualNetState instead.
  for (const state of [true, null, false]) whenOnline(state, () => done.push(state));
  expect(done).toEqual([true, null]);
  expect(MainContext.get().manualNetState).toBe(false);
});
