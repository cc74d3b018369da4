/*
 * Turns a notification into pieces of text that a view can draw one after the other, some of them
 * bold. The template is cut at its placeholders, each placeholder is swapped for its piece, empty
 * pieces are dropped, and the last one left gets the closing mark.
 */
import type { Notification } from '../../graphql/records.ts';
import { getLanguage } from '../../i18n/index.ts';
import { ended, newsTemplate } from '../../i18n/news.ts';
import { parseJson } from '../../lib/text.ts';

export interface Piece {
  text: string;
  bold?: true;
}

/** A notification's sentence by its template: names and journals are bold, whatever words they are made of. */
export function sentenceOf(
  { callToAction, targetUser, targetStorybook, notificationParameters }: Notification,
  texts: Readonly<Record<string, string>>,
): Piece[] {
  const { momentTitle, journalTitle, teamName, people, permission } =
    parseJson<Partial<Record<string, string>>>(notificationParameters ?? '{}') ?? {};
  // A permission such as read is itself a key of the text table, so it appears translated.
  const names: Record<string, Piece> = {
    '{_name}': { text: targetUser?.fullName || texts['namelessUser'] || '', bold: true },
    '{_title}': { text: targetStorybook?.name ?? journalTitle ?? '', bold: true },
    '{_moment}': { text: momentTitle || (texts['moment'] ?? '') },
    '{_teamnm}': { text: teamName ?? '' },
    '{_people}': { text: people ?? '', bold: true },
    '{_permission}': { text: texts[permission ?? ''] ?? '' },
  };
  const template = newsTemplate(texts, callToAction, momentTitle) ?? '{_name}';
  // The group in the pattern makes split keep the placeholders: "{_name} liked" gives an empty
  // string, "{_name}" and " liked". Each part is looked up once, so braces inside a name stay
  // plain text.
  const pieces = template
    .split(/(\{_\w+\})/)
    .filter(Boolean)
    .map((part) => names[part] ?? { text: part })
    .filter(({ text }) => text);
  // Empty pieces have to be gone by now, or the mark would land on a missing title instead of the
  // last visible words.
  const last = pieces.at(-1)!;
  return [...pieces.slice(0, -1), { ...last, text: ended(last.text, getLanguage()) }];
}
