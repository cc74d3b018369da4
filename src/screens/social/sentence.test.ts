/*
 * Checks the finished sentences of notifications against the English table, with bold pieces
 * marked by stars. The rows cover missing names and titles, titles with special characters,
 * parameters and an unknown kind of notification.
 */
import { expect, test } from 'vitest';

import type { Notification } from '../../graphql/records.ts';
import en from '../../i18n/tables/en.ts';
import { sentenceOf } from './sentence.ts';

/**
 * Parameters left out become null, which sentenceOf reads as an empty object.
 */
const said = (name: string | null, title: string | null, callToAction: string, parameters?: string) =>
  sentenceOf(
    {
      callToAction,
      targetUser: { id: 'u', fullName: name },
      targetStorybook: title === null ? null : { id: 'j', name: title },
      notificationParameters: parameters ?? null,
    } as unknown as Notification,
    en,
  )
    .map(({ text, bold }) => (bold ? `*${text}*` : text))
    .join('');

// The title $& and the name {_title} must come out unchanged, which shows that names are never
// searched for placeholders. Ready? keeps its own mark and gets no full stop.
test.each([
  [said('Al', 'A', 'like_story'), '*Al* liked journal: *A.*'],
  [said('{_title}', '$&', 'invite'), '*{_title}* shared a journal *$&.*'],
  [said('Al', 'Ready?', 'invite'), '*Al* shared a journal *Ready?*'],
  [said('Al', null, 'invite', '{"journalTitle":"Once"}'), '*Al* shared a journal *Once.*'],
  [said('Al', null, 'invite'), '*Al* shared a journal.'],
  [said(null, null, 'following'), '*Narevo User* started following you.'],
  [said('Al', 'Sea', 'comment_moment'), '*Al* commented on a moment in *Sea.*'],
  [said('Al', 'Sea', 'like_moment', '{"momentTitle":"Al at sea"}'), '*Al* liked a moment Al at sea in *Sea.*'],
  [said('Al', 'Sea', 'like_moment'), '*Al* liked a moment in *Sea.*'],
  [
    said('Al', 'Sea', 'invite_permission_change', '{"permission":"read"}'),
    '*Al* changed your permission to Read in journal *Sea.*',
  ],
  [said('Al', 'Sea', 'unheard_of', 'no json'), '*Al.*'],
])('%s', (sentence, expected) => expect(sentence).toBe(expected));
