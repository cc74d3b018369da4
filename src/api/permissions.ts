import type { May } from '../../schema/types.ts';
import type { PermissionEnum } from '../graphql/enums.ts';
import { Strings } from '../i18n/index.ts';

interface TeamLink {
  storybookContributors?: string | null;
  narevoGroup?: { id?: string | null; groupName?: string | null; groupVisibility?: string | null } | null;
  narevoTeam?: { enabledSubGroups?: boolean | null; teamMemberVisibility?: string | null } | null;
  _deleted?: boolean | null;
}

/** What the flags follow from: the server's word on the person's rights, and what the journal is. */
export interface Permitted {
  may?: Partial<May<'NarevoStorybook'>> | null;
  astate?: string | null;
  deleteFlag?: boolean | null;
  _deleted?: boolean | null;
  narevoTeamStorybooks?: { items: readonly TeamLink[] } | null;
  /** Read by a visitor who isn't signed in. */
  isGuestUser?: boolean;
  /** Changed by that visitor, on this device only. */
  editedGuestTemplate?: boolean;
}

/** What the person in front of the screen is in a journal, and what its buttons offer them. */
export function permissionsOf(journal: Permitted | null | undefined) {
  const { may, astate, isGuestUser: isGuest = false, editedGuestTemplate = false } = journal ?? {};
  const role = may?.role;
  const link = journal?.narevoTeamStorybooks?.items.find(({ _deleted }) => !_deleted);
  const isTeamJournal = astate === 'team';
  const notBlockedStory = astate !== 'blocked';
  const subGroups = link?.narevoTeam?.enabledSubGroups === true;
  const journalSubgroup = subGroups ? (link.narevoGroup ?? undefined) : undefined;
  const visibility = subGroups ? journalSubgroup?.groupVisibility : link?.narevoTeam?.teamMemberVisibility;
  const isOwner = role === 'owner';
  const isEditor = role === 'editor';
  const isContributor = role === 'contributor';
  return {
    isOwner,
    isEditor,
    isContributor,
    isReader: role === 'reader',
    isEO: isOwner || isEditor,
    isECO: isOwner || isEditor || isContributor,
    /** Has a book made of it, as do those who run its team. */
    makesEbook: isOwner || isEditor || (isTeamJournal && may?.edit === true),
    isGuest,
    isPublicStory: astate === 'public',
    isTemplate: astate === 'public-template',
    isTeamJournal,
    notBlockedStory,
    isDeletedStory: journal?.deleteFlag === true || journal?._deleted === true,
    /** The sub-group of the team that the journal belongs to. */
    journalSubgroup,
    isEditAllowed: (may?.edit === true || isGuest) && notBlockedStory,
    allowAddMoments: may?.addMoment === true || editedGuestTemplate,
    /** Strangers read the public journal of a child, and ask it nothing. */
    isAnswered: may?.comment !== false,
    /** Members of the team who don't write in the journal may ask for it. */
    allowTeamContributionRequestForJournal:
      isTeamJournal &&
      may?.teamRole === 'member' &&
      link?.storybookContributors === 'allow_contribute_request' &&
      visibility === 'visible_all',
    /** It can be shared with single people; a team journal belongs to its team. */
    shareCondition: notBlockedStory && !isTeamJournal,
  };
}

export type StoryPermissionFlags = ReturnType<typeof permissionsOf>;

/** How a permission is shown: on a capsule, and in the words that explain it. */
export interface PermissionBadge {
  title: string;
  color: string;
  text1?: string;
  text2?: string;
}

export function getPermissionAttributes(permission: PermissionEnum | null | undefined): PermissionBadge {
  switch (permission) {
    case 'read_storybook':
      return { title: Strings.readOnly, color: '#B04D30', text1: Strings.readOnlyTitle, text2: Strings.readOnlyDesc };
    case 'edit_storybook':
      return { title: Strings.edit_capsule, color: '#2A2A2A', text1: Strings.editTitle, text2: Strings.editDesc };
    case 'write_book':
      return {
        title: Strings.contribute_capsule,
        color: '#0E844C',
        text1: Strings.contributeTitle,
        text2: Strings.contributeDesc,
      };
    default:
      return { title: '', color: '' };
  }
}
