import { fillText } from '../../src/i18n/fillText.ts';
import { newsTemplate } from '../../src/i18n/news.ts';

/** Names that the display text of a notification needs, beside those of the actor and the journal. */
export interface NotificationParameters {
  momentTitle?: string;
  /** The journal's name at that time, for people who may no longer know it. */
  journalTitle?: string;
  teamName?: string;
  teamId?: string;
  /** Names of people beside the actor. */
  people?: string;
  /** The question that this notification asks. */
  invite?: string;
  /** How it has been answered. */
  answer?: 'accepted' | 'rejected';
  /** What somebody may do in the journal now, by the name of the text that says so. */
  permission?: string;
}

export interface Names extends NotificationParameters {
  actor: string | null;
  journal: string | null;
}

const mostLetters = 40;
/** Mail programs and phones make links of what looks like an address, and numbers to call of long ones. */
const addresses = /(?<=\S)[.:/@]+(?=\S)/g;
const numbers = /\+?\p{Nd}{5,}|\+?\p{Nd}(?:[\s().+-]*\p{Nd}){8,}/gu;

/**
 * People choose names and titles themselves, and they reach phones and mailboxes in Narevo's name: there is no room for
 * whole messages in them, nor for a way to somebody else.
 */
export function brief(name: string | null | undefined): string {
  const plain = (name ?? '').replace(numbers, '…').replace(addresses, ' ').replace(/\s+/g, ' ');
  const letters = Array.from(plain);
  return letters.length > mostLetters ? `${letters.slice(0, mostLetters - 1).join('')}…` : plain;
}

/** What a notification says in the language of these texts; empty if they have no words for the event. */
export const sentenceOf = (texts: Record<string, string>, event: string | null, names: Names): string =>
  fillText(newsTemplate(texts, event, names.momentTitle) ?? '', {
    '{_name}': brief(names.actor),
    '{_title}': brief(names.journal),
    '{_moment}': brief(names.momentTitle || texts['moment']),
    '{_teamnm}': brief(names.teamName),
    '{_people}': brief(names.people),
    '{_permission}': (names.permission && texts[names.permission]) ?? '',
  });
