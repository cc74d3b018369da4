/*
 * Fills one account with bulk data by having the database generate the rows. The strings under
 * from, by, minute and fields are SQL expressions over the row number n, not values, which is why
 * text literals carry their own quotes. People and journals are written first, since the likes,
 * shares and notifications name them by computed ids.
 */
import type { Querier } from '../db/index.ts';
import { sampleJournals } from './journals.ts';
import { fill, fillPeople, numbers, oneOf } from './many.ts';
import { sampleFile } from './names.ts';

const journals = 500;
const people = 1000;
const news = 5000;
/**
 * The remainder wraps any number into 1 to 1000: 1 gives busy-user-2 and 1000 gives busy-user-1.
 * The parentheses keep a sum such as n * 7 + k whole before the remainder is taken.
 */
const someone = (number: string) => `'busy-user-' || 1 + (${number}) % ${people}`;

/** One person with a great deal of everything: journals, people in one of them, notifications. */
export async function fillBusy(tx: Querier, email: string): Promise<void> {
  const all = Object.values(sampleJournals);
  const titles = all.map(({ name }) => name);
  // A moment without a picture yields an empty array, which flatMap drops.
  const files = all.flatMap(({ moments }) => moments.flatMap(({ picture }) => (picture ? sampleFile(picture) : [])));
  const owner = `(select "id" from "NarevoUser" where "email" = '${email}')`;
  await fillPeople(tx, 'busy', 'Friend', people, files);
  // SQL arrays count from 1, hence the 1 + before each remainder: n = 3 gives 'card'. Even
  // journals are public and odd ones private.
  await fill(
    tx,
    'NarevoStorybook',
    {
      from: numbers(journals),
      by: owner,
      minute: '600000 + n * 60',
      fields: {
        id: `'busy-journal-' || n`,
        userId: owner,
        name: `${oneOf('$1', 'n')} || ' ' || n`,
        filename: oneOf('$2', 'n * 3'),
        coverStyle: `(array['card', 'cover', 'book'])[1 + n % 3]`,
        astate: `(array['public', 'private'])[1 + n % 2]`,
        privateStateType: `'private_friends'`,
        deleteFlag: 'false',
        arrangement: `''`,
        numberActiveMoments: '0',
      },
    },
    [titles, files],
  );
  // Journal n gets n % 6 likes, so journal 5 has five and journal 6 has none, because its inner
  // series is empty. Consecutive k pick different people within one journal.
  await fill(tx, 'NarevoLike', {
    from: `select n, k from generate_series(1, ${journals}) n, lateral generate_series(1, n % 6) k`,
    by: someone('n * 7 + k'),
    minute: '600000 + n * 60 + k',
    fields: {
      id: `'busy-like-' || n || '-' || k`,
      momentId: `'-'`,
      storybookId: `'busy-journal-' || n`,
      userId: someone('n * 7 + k'),
      likeType: `'story'`,
      reaction: `(array['like', 'love', 'wow'])[1 + (n + k) % 3]`,
      astate: '1',
    },
  });
  // All 1000 shares go to journal 1, which is private because 1 is odd.
  await fill(tx, 'NarevoStorybookSharesAndInvites', {
    from: numbers(people),
    by: owner,
    minute: '600000 + n',
    fields: {
      id: `'busy-share-' || n`,
      storybookId: `'busy-journal-1'`,
      shareFromUserID: owner,
      shareToUserID: `'busy-user-' || n`,
      permission: `(array['read_storybook', 'write_book', 'edit_storybook'])[1 + n % 3]`,
    },
  });
  // Only multiples of 4 are unread, 1250 of the 5000.
  await fill(tx, 'NarevoNotification', {
    from: numbers(news),
    by: someone('n'),
    minute: '600000 + n * 10',
    fields: {
      id: `'busy-news-' || n`,
      userId: owner,
      narevoNotificationTargetUserId: someone('n'),
      narevoNotificationTargetStorybookId: `'busy-journal-' || 1 + n % ${journals}`,
      isRead: 'n % 4 > 0',
      atype: `'storybook'`,
      callToAction: `(array['like_story', 'added_moment', 'comment_moment'])[1 + n % 3]`,
      notificationParameters: `'{"momentTitle": "First day"}'`,
    },
  });
}
