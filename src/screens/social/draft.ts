import type { Holder, Invitee, Permission } from '../../api/shares.ts';

/** What somebody has changed and not saved. It lies over what the server says, whenever that comes. */
export interface Draft {
  added: readonly Invitee[];
  /** By the person whom they were given to. */
  permissions: Readonly<Record<string, Permission>>;
  removed: readonly string[];
}

export const untouched: Draft = { added: [], permissions: {}, removed: [] };

/** Who is looking. */
export interface Viewer {
  id: string | undefined;
  /** The owner, or their parent account. */
  owns: boolean;
  edits: boolean;
}

/** One person in the list. */
export interface ShareListEntry {
  person: string;
  name: string;
  profilePic: string | null | undefined;
  /** Who let them in, if that was somebody else. */
  invitedBy: string | undefined;
  permission: Permission;
  /** They have no account yet. */
  invited?: boolean;
  unSaved: boolean;
  mayChange: boolean;
  mayRemove: boolean;
  /** Missing for somebody who was added and not saved. */
  holder?: Holder;
}

function saved(holder: Holder, { permissions }: Draft, viewer: Viewer): ShareListEntry {
  const { person, share } = holder;
  const { shareToUser, shareFromUser } = share;
  const permission = permissions[person] ?? holder.permission;
  const mayChange = viewer.owns || (viewer.edits && holder.permission !== 'edit_storybook');
  return {
    person,
    name: shareToUser?.fullName || share.sharedToFullName || share.sharedToEmailAddress || person,
    profilePic: shareToUser?.profilePic,
    invitedBy: (shareFromUser?.id !== viewer.id && shareFromUser?.fullName) || undefined,
    permission,
    ...(!shareToUser && { invited: true }),
    unSaved: permission !== holder.permission,
    mayChange,
    mayRemove: mayChange || person === viewer.id,
    holder,
  };
}

/** The list as it will be once it is saved. */
export function entriesOf(holders: readonly Holder[], draft: Draft, viewer: Viewer): ShareListEntry[] {
  const known = new Set(holders.map(({ person }) => person));
  return [
    ...holders.filter(({ person }) => !draft.removed.includes(person)).map((holder) => saved(holder, draft, viewer)),
    // Somebody else may have let them in meanwhile.
    ...draft.added
      .filter(({ person }) => !known.has(person))
      .map(({ person, name, profilePic }) => ({
        person,
        name,
        profilePic,
        invitedBy: undefined,
        permission: draft.permissions[person] ?? 'read_storybook',
        unSaved: true,
        mayChange: true,
        mayRemove: true,
      })),
  ];
}

const marksOf = (...marks: (string | null | undefined)[]) =>
  marks.flatMap((mark) => (mark ? [mark.toLowerCase()] : []));

/** Whether somebody is there already, by id, address or number. */
export function isListed({ person, email, phone }: Invitee, holders: readonly Holder[], draft: Draft): boolean {
  const wanted = marksOf(person, email, phone);
  const there = [
    ...holders
      .filter((holder) => !draft.removed.includes(holder.person))
      .flatMap(({ person, share }) => marksOf(person, share.sharedToEmailAddress, share.sharedToPhoneNumber)),
    ...draft.added.flatMap((other) => marksOf(other.person, other.email, other.phone)),
  ];
  return wanted.some((mark) => there.includes(mark));
}

/** Whoever was taken out before is there again, as they were. */
export const add = (draft: Draft, invitee: Invitee): Draft =>
  draft.removed.includes(invitee.person)
    ? { ...draft, removed: draft.removed.filter((person) => person !== invitee.person) }
    : { ...draft, added: [...draft.added, invitee] };

/** Takes somebody out; whoever was only added is simply gone. */
export function remove({ added, permissions, removed }: Draft, { person, holder }: ShareListEntry): Draft {
  const { [person]: _, ...others } = permissions;
  return {
    added: added.filter((other) => other.person !== person),
    permissions: others,
    removed: holder ? [...removed, person] : removed,
  };
}

/** What concerns these people. */
export const only = ({ added, permissions, removed }: Draft, people: ReadonlySet<string>): Draft => ({
  added: added.filter(({ person }) => people.has(person)),
  permissions: Object.fromEntries(Object.entries(permissions).filter(([person]) => people.has(person))),
  removed: removed.filter((person) => people.has(person)),
});
