import type { StoryPermissionFlags } from '../../api/permissions.ts';
import type { TextKey } from '../../i18n/index.ts';
import type { ImageName } from '../../theme/images.ts';
import { seenBy } from './seenBy.ts';
import { hasEbook, isBinned, visibilityOf, type ShownJournal } from './shown.ts';

export type ActionName =
  | 'sort'
  | 'background'
  | 'prompt'
  | 'chat'
  | 'ebook'
  | 'guestEbook'
  | 'astate'
  | 'guestTemplate'
  | 'editGuestTemplate'
  | 'restore';

/** By date, the newest or the oldest first. */
export type MomentOrder = 'date_desc' | 'date_asc';

/** Where only some of them are in view, those come first that are used most. */
const byUse: readonly ActionName[] = [
  'restore',
  'guestTemplate',
  'guestEbook',
  'editGuestTemplate',
  'astate',
  'chat',
  'ebook',
  'background',
  'prompt',
  'sort',
];
export const mostUsedFirst = (actions: readonly Action[]): Action[] =>
  [...actions].sort((a, b) => byUse.indexOf(a.state) - byUse.indexOf(b.state));

export type Act = (action: ActionName) => unknown;

interface Action {
  state: ActionName;
  label: TextKey;
  /** Without one it is a button of words. */
  icon?: ImageName;
  /** Whoever can't change it still sees what is chosen. */
  disabled: boolean;
  /** It is under way already. */
  busy?: boolean;
}

interface Around {
  isChild: boolean;
  /** The assistant is writing the first ideas. */
  creating?: boolean | undefined;
  /** The order that the page shows just now: everybody may turn it, and it changes nothing about the journal. */
  order?: MomentOrder | undefined;
}

/** The actions on a whole journal that the person has, in their order. */
export function actionsOf(
  journal: ShownJournal,
  flags: StoryPermissionFlags,
  { isChild, order, creating = false }: Around,
): Action[] {
  if (isBinned(journal)) return [{ state: 'restore', label: 'restore', disabled: false }];
  const { isEO, makesEbook, isOwner, isGuest, isPublicStory, isTemplate, notBlockedStory } = flags;
  const { editedGuestTemplate = false } = journal;
  const seen = visibilityOf(journal);
  /** A template of somebody else is there to be copied. */
  const offered = isTemplate && !isOwner;
  const visibility = seenBy[seen === 'blocked' ? 'private' : seen];
  const all: (Omit<Action, 'disabled'> & Partial<Action> & { shown: boolean })[] = [
    order
      ? { state: 'sort', label: 'arrange', icon: order === 'date_desc' ? 'sort_oldest' : 'sort_latest', shown: true }
      : { state: 'sort', label: 'arrange', icon: 'arrange_stack', shown: isEO },
    { state: 'background', label: 'background', icon: 'draw_pallate', shown: isEO && !order },
    {
      state: 'prompt',
      label: creating ? 'creatingPrompts' : 'aiPrompts',
      icon: 'ai_assisted',
      shown: isOwner && !order,
      disabled: creating,
      busy: creating,
    },
    {
      state: 'chat',
      label: 'chat',
      icon: 'chat_message',
      shown: Boolean(journal.may?.chat),
    },
    {
      state: 'ebook',
      label: 'createEbook',
      icon: 'light_create_ebook',
      // Readers have it once there is one.
      shown: makesEbook || (hasEbook(journal) && !isGuest && notBlockedStory),
    },
    {
      state: 'guestEbook',
      label: 'ebookExample',
      shown: isGuest && !isPublicStory,
    },
    {
      state: 'astate',
      ...visibility,
      shown: !offered && (!isGuest || isPublicStory) && notBlockedStory && !isChild,
      disabled: !journal.may?.setState,
    },
    {
      state: 'guestTemplate',
      label: editedGuestTemplate ? 'saveJournal' : 'useTemplate',
      shown: (editedGuestTemplate || offered) && notBlockedStory,
      disabled: journal.incomplete,
    },
    {
      state: 'editGuestTemplate',
      label: 'edit',
      icon: 'story_pencil_icon',
      shown: flags.isEditAllowed && !isGuest,
    },
  ];
  return all.flatMap(({ shown, disabled = false, ...action }) => (shown ? [{ ...action, disabled }] : []));
}
