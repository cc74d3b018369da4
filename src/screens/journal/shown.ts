import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { checkPrivateState, type JournalVisibility } from '../../lib/constants.ts';
import type { OpenJournal } from '../../state/story.ts';

/** A journal as its page shows it: from the server, from this device, or a template that a visitor looks at. */
export type ShownJournal = OpenJournal & {
  id: string;
  /** The cover's copy on this device while the server doesn't have it. */
  waiting?: string;
  /** Its moments are still to come, and a copy would lack them. */
  incomplete?: boolean;
};

/** Who can see it, in the words of the one who decides; everybody sees a published template. */
export const visibilityOf = (journal: ShownJournal): JournalVisibility =>
  journal.astate === 'public-template' ? 'public' : checkPrivateState(journal);

/** What the cards of its moments show: everybody sees how people react to a public journal. */
export const cardsOf = (journal: ShownJournal, flags: StoryPermissionFlags): 'everything' | 'content' =>
  isOffered(journal, flags) && !flags.isPublicStory ? 'content' : 'everything';

/** Somebody else's template is there to be copied, not talked about. */
export const isOffered = (journal: ShownJournal, { isTemplate, isOwner, isGuest }: StoryPermissionFlags): boolean =>
  (isTemplate && !isOwner) || (isGuest && !journal.editedGuestTemplate);

/** Whether it lies in the bin of whoever looks at it. */
export const isBinned = ({ deleteFlag, may }: ShownJournal): boolean => Boolean(deleteFlag && may?.delete);

/** Whether there is a book of it to read. */
export const hasEbook = ({ narevoUserEbook }: ShownJournal): boolean => Boolean(narevoUserEbook?.ebookPath);
