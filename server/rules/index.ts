import type { RecordName, Schema } from '../../schema/index.ts';
import { described, schema } from '../../schema/index.ts';
import { publicJournals } from '../../schema/limits.ts';
import { changesMember, inChannel, mayBegin, mayEnter, mayLeave, mayWrite, moderates, seesMember } from './chat.ts';
import { reaches, reachesOwner } from './children.ts';
import {
  blocksMe,
  grantedByLink,
  journal,
  looksAfter,
  me,
  myCharges,
  myChildren,
  myGroups,
  myTeams,
  ofStranger,
  personal,
  staysInTeam,
  strange,
  teamsIRun,
  teamsIWriteFor,
  withinTeam,
  type Condition,
} from './fragments.ts';

/** Readable by whoever may read one of the linked records. */
export interface Through {
  through: readonly string[];
}
export type Access = Condition | Through;

/**
 * Who may do what with a record type. `create` judges the new record, `update` the record before and after the
 * change, `delete` (also an update that only sets `deleteTime`) the record as it is.
 */
export interface Rule {
  read: Access;
  /** Who gets to see a little more of the record's stub than everybody. */
  met?: Condition;
  create: Condition;
  update: Condition;
  delete: Condition;
  /** Fields that an update may not change, beside the ids of others. */
  fixed?: readonly string[];
  /** Ids that an update may change all the same. */
  movable?: readonly string[];
  /** The only fields that an update may change. */
  only?: readonly string[];
  /** Fields that only some of those who may write the record may fill or change. */
  guarded?: Readonly<Record<string, Condition>>;
}

const everyone: Condition = () => 'true';
const nobody: Condition = () => 'false';
/** Some have been deleted before, and show no more than other deleted records. */
const nobodyNow: Condition = () => 'false';
const by =
  (...fields: string[]): Condition =>
  (row) =>
    `(${fields.map((field) => `${row}."${field}" = ${me}`).join(' or ')})`;
const either =
  (...conditions: Condition[]): Condition =>
  (row) =>
    `(${conditions.map((condition) => condition(row)).join(' or ')})`;
const both =
  (...conditions: Condition[]): Condition =>
  (row) =>
    `(${conditions.map((condition) => condition(row)).join(' and ')})`;
const notDeleted: Condition = (row) => `${row}."_deleted" is not true`;
const inList =
  (field: string, list: string): Condition =>
  (row) =>
    `${row}."${field}" in ${list}`;
const value =
  (field: string, ...values: string[]): Condition =>
  (row) =>
    `${row}."${field}" in (${values.map((text) => `'${text}'`).join(', ')})`;

/** A condition on the record that a field of this one names. */
const on =
  (record: RecordName, field: string, condition: Condition): Condition =>
  (row) => {
    const other = `${row}_`;
    return `exists (select 1 from "${record}" ${other} where ${other}."${described[record].key}" = ${row}."${field}" and ${condition(other)})`;
  };
export const onJournal = (condition: Condition, field = 'storybookId') => on('NarevoStorybook', field, condition);
const onMoment = (condition: Condition) => on('NarevoMoment', 'momentId', condition);

const seen: Rule = { read: everyone, create: nobody, update: nobody, delete: nobody };
const owned = (field = 'userId'): Rule => {
  const mine = by(field);
  return { read: either(mine, inList(field, myChildren)), create: mine, update: mine, delete: mine };
};

const readJournal = onJournal(journal.read);
const editJournal = onJournal(journal.edit);
const shareJournal = onJournal(journal.share);
/** Knows who has access to a journal, and ends it. */
const keepJournal = onJournal(either(journal.own, journal.decide));
/** Nothing is added to what has been deleted. */
const readMoment = onMoment(both(notDeleted, readJournal));
/** Everybody answers in a public journal, but a child only whom it knows, or who was let in there. */
export const answers = (reached: Condition) => both(journal.read, either(reached, journal.talk));
export const answerJournal = answers(reaches('userId'));
export const answerMoment: Condition = (row) =>
  both(notDeleted, onJournal(answers(both(reaches('userId'), () => reaches('userId')(row)))))(row);
const not =
  (condition: Condition): Condition =>
  (row) =>
    `not ${condition(row)}`;
const changeMoment = either(both(by('userId'), readJournal), editJournal);
/** Asks a journal's owner for something: whoever knows the journal, and nobody who is a stranger to a child. */
const askOwner = both(not(ofStranger('storybookId')), onJournal(either(journal.met, reachesOwner)));
const runAdmins = inList('teamId', teamsIRun('admin'));
const runTeam = (field: string) => inList(field, teamsIRun('admin', 'manager'));
const runMembers = (field: string) => inList(field, teamsIRun('admin', 'manager', 'groupAdmin'));
const grownUp: Condition = (row) => `${row}."acccountType" is distinct from 'child'`;
const iAmGrownUp: Condition = () =>
  `exists (select 1 from "NarevoUser" own where own."id" = ${me} and ${grownUp('own')})`;
/** Who runs a team also removes people from it, but an admin goes only by the hand of an owner or admin. */
const removes = (condition: Condition) =>
  either(
    runAdmins,
    both((row) => `${row}."roleId" is distinct from 'narevo-team-admin'`, condition),
  );
/** The chat is that of the team itself, or of one of its sub-groups. */
const ofThisTeam: Condition = (row) =>
  `${row}."teamId" in (select "narevoTeamId" from "NarevoGroups" where "id" = ${row}."groupId" union all select "id" from "NarevoTeam" where "id" = ${row}."groupId")`;
/** Grown-ups of a sub-group's team whom managers may put into it: not themselves, nor those whom it would give more to run. */
const placedByManagers: Condition = (row) =>
  `(${row}."userId" <> ${me} and exists (select 1 from "NarevoParentTeams" x where x."teamId" = g."narevoTeamId" and x."parentId" = ${row}."userId"
    and x."_deleted" is not true and x."roleId" is distinct from 'narevo-group-admin'))`;
/** Children whom somebody has made, or looks after already: a sub-group must not be the way to become their admin. */
const mineToPlace: Condition = (row) => `(${row}."userId" in ${myChildren} or ${row}."userId" in ${myCharges})`;
/** Sub-groups take people of their own team: all by the hand of its owner and admins, some by that of others who run it. */
const fillsGroup: Condition = (row) =>
  `exists (select 1 from "NarevoGroups" g where g."id" = ${row}."groupId" and (${inList('narevoTeamId', teamsIRun('admin'))('g')}
    or (${inList('narevoTeamId', teamsIRun('manager'))('g')} and (${row}."userId" in ${myChildren} or ${placedByManagers(row)}))
    or (${inList('narevoTeamId', teamsIRun('groupAdmin'))('g')} and g."id" in ${myGroups} and (${mineToPlace(row)} or ${placedByManagers(row)}))))`;
const ofItsTeam: Condition = (row) =>
  `exists (select 1 from "NarevoGroups" g where g."id" = ${row}."groupId" and g."_deleted" is not true and (
    exists (select 1 from "NarevoTeamUsers" x where x."teamId" = g."narevoTeamId" and x."userId" = ${row}."userId" and x."_deleted" is not true)
    or exists (select 1 from "NarevoParentTeams" x where x."teamId" = g."narevoTeamId" and x."parentId" = ${row}."userId" and x."_deleted" is not true)))`;
/** People put journals where they belong themselves; who runs the team, into every sub-group of it. */
const reachesGroup: Condition = (row) =>
  `(${row}."groupId" is null or ${row}."groupId" = ${row}."teamId" or exists (select 1 from "NarevoGroups" g
    where g."id" = ${row}."groupId" and g."narevoTeamId" = ${row}."teamId" and g."_deleted" is not true
      and (${runAdmins(row)} or g."id" in ${myGroups})))`;
/** Whether a journal's team is another one than that in which it has to stay. */
const strays: Condition = (row) =>
  onJournal((journal) => `(${journal}."staysInTeamId" <> ${row}."teamId" and ${staysInTeam(journal)})`)(row);
/** Whom an invitation is for: the person whom it names, or whoever has the address or number that it went to. */
const forMe: Condition = (row) =>
  `exists (select 1 from "NarevoUser" a where a."id" = ${me} and ${grownUp('a')} and (a."id" = ${row}."userId"
    or (a."isEmailVerified" and lower(a."email") = ${row}."emailOrPhone") or (a."isMobileVerified" and a."phoneNumber" = ${row}."emailOrPhone")))`;
/** Grown-ups who are not in the team yet, nor have anything against whoever asks them. */
const mayBeAsked: Condition = (row) =>
  `not (${strange('userId')(row)} or exists (select 1 from "NarevoUser" a where a."id" = ${row}."userId" and (a."acccountType" = 'child' or a."isDeleted"))
    or exists (select 1 from "NarevoUser" a where a."email" = ${row}."emailOrPhone" and a."acccountType" = 'child')
    or exists (select 1 from "NarevoTeam" t where t."id" = ${row}."teamId" and t."createdByUserId" = ${row}."userId")
    or exists (select 1 from "NarevoParentTeams" x where x."teamId" = ${row}."teamId" and x."parentId" = ${row}."userId" and x."_deleted" is not true))`;
const ownersAlone = Object.fromEntries(
  Object.keys(schema.NarevoTeam.fields)
    .filter((field) => field !== 'selectedTeamBackground')
    .map((field) => [field, by('createdByUserId')]),
);
const reading = value('permission', 'read_storybook', 'share_story');

/** Every record type must stand here: one that is missing does not compile. */
export const rules: { [Name in keyof Schema]: Rule } = {
  NarevoStorybook: {
    read: journal.read,
    met: journal.met,
    create: by('userId'),
    update: journal.edit,
    delete: journal.own,
    guarded: { deleteFlag: journal.own },
  },
  NarevoMoment: {
    read: { through: ['narevoStorybook'] },
    create: both(by('userId'), onJournal(journal.contribute)),
    update: changeMoment,
    // What somebody has written is theirs to delete wherever it is, also in a copy that is closed to them.
    delete: either(by('userId'), editJournal),
  },
  MomentMedia: {
    read: { through: ['moment'] },
    create: onMoment(both(notDeleted, changeMoment)),
    update: onMoment(both(notDeleted, changeMoment)),
    delete: onMoment(changeMoment),
  },
  NarevoCategory: seen,
  NarevoStorybookcategory: {
    read: { through: ['narevoStorybook'] },
    create: editJournal,
    update: editJournal,
    delete: editJournal,
    movable: ['categoryId'],
  },
  NarevoProtectedstorybook: owned('ownerId'),
  NarevoStoryownershiprequest: {
    read: either(by('requestorId', 'newownerId'), editJournal),
    create: both(by('requestorId'), reaches('newownerId'), askOwner),
    update: onJournal(journal.own),
    delete: by('requestorId'),
  },

  NarevoUser: {
    read: (row) => `${row}."isDeleted" is not true`,
    create: nobody,
    update: either(by('id'), by('parentId'), looksAfter),
    delete: nobody,
    movable: ['languageCodeId'],
  },
  NarevoLanguage: seen,
  NarevoUserConfig: { ...seen, read: owned().read },
  NarevoUserReferral: {
    read: by('referFromUserId', 'referToUserId'),
    create: both(by('referToUserId'), reaches('referFromUserId')),
    update: nobody,
    delete: nobody,
  },
  NarevoUserdownloaddatarequest: owned(),
  NarevoMobiledevice: { ...owned(), read: by('userId') },
  NarevoComment: {
    read: { through: ['narevoMoment'] },
    create: both(by('userId'), onMoment(answerMoment)),
    update: both(by('userId'), onMoment(answerMoment)),
    delete: either(by('userId'), onMoment(onJournal(journal.own))),
  },
  NarevoLike: {
    read: { through: ['narevoMoment', 'narevoStorybook'] },
    create: both(by('userId'), either(onMoment(answerMoment), onJournal(answerJournal))),
    update: both(by('userId'), either(readMoment, readJournal)),
    delete: by('userId'),
  },
  NarevoUserfollower: {
    read: by('followerId', 'userId'),
    create: both(by('followerId'), not(strange('userId')), reaches('userId')),
    update: by('followerId'),
    delete: by('followerId'),
  },
  NarevoStorybookSharesAndInvites: {
    // They tell by which link people came, and it may let in more.
    read: either(by('shareFromUserID', 'shareToUserID'), keepJournal),
    // Whoever follows a stored link of a journal writes their own share, with what the link grants.
    create: both(
      either(both(by('shareFromUserID'), either(shareJournal, withinTeam)), both(by('shareToUserID'), grantedByLink)),
      reaches('shareToUserID', 'shareFromUserID'),
    ),
    update: shareJournal,
    delete: either(by('shareToUserID'), keepJournal),
  },
  NarevoInvite: {
    read: either(by('sharerId'), editJournal),
    create: both(by('sharerId'), shareJournal),
    update: by('sharerId'),
    delete: by('sharerId'),
  },
  NarevoContributerequest: {
    read: either(by('requstedById'), editJournal),
    create: both(by('requstedById'), value('astatus', 'pending'), askOwner),
    update: onJournal(journal.own),
    delete: either(by('requstedById'), onJournal(journal.own)),
    fixed: ['requestType'],
  },
  NarevoStorybookLink: {
    read: either(by('_author'), keepJournal),
    create: either(shareJournal, both(reading, onJournal(journal.passOn))),
    update: shareJournal,
    delete: keepJournal,
  },
  NarevoBlockedUser: {
    read: by('blockedByUserId', 'blockedUserId'),
    create: by('blockedByUserId'),
    update: by('blockedByUserId'),
    delete: by('blockedByUserId'),
  },
  NarevoStorybookreporting: { read: by('reporterId'), create: by('reporterId'), update: nobody, delete: nobody },
  NarevoNotification: {
    read: both(
      by('userId'),
      not(strange('narevoNotificationTargetUserId')),
      not(ofStranger('narevoNotificationTargetStorybookId')),
    ),
    create: both(by('narevoNotificationTargetUserId'), (row) => `${row}."userId" <> ${me}`),
    update: by('userId'),
    delete: by('userId'),
    only: ['isRead'],
  },

  NarevoTeam: {
    read: either(by('createdByUserId'), inList('id', myTeams)),
    create: both(by('createdByUserId'), iAmGrownUp),
    update: runTeam('id'),
    delete: by('createdByUserId'),
    fixed: ['acccountType'],
    // Whoever runs it for its owner may only change how it looks.
    guarded: ownersAlone,
  },
  NarevoTeamUsers: {
    read: either(by('userId'), inList('teamId', myTeams)),
    // Who owns a team looks after the children in it: nobody gets hold of those of others by adding them.
    create: both(inList('userId', myChildren), runMembers('teamId')),
    update: runTeam('teamId'),
    delete: either(both(by('userId'), iAmGrownUp), inList('userId', myChildren), runAdmins),
    guarded: { roleId: nobody },
  },
  NarevoParentTeams: {
    read: either(by('parentId'), inList('teamId', myTeams)),
    // Grown-ups come in by an invitation that they have accepted.
    create: nobody,
    update: runTeam('teamId'),
    delete: either(by('parentId'), removes(inList('teamId', teamsIRun('groupAdmin')))),
    // Managers look after people, but only an owner or admin makes somebody a manager.
    guarded: { roleId: runAdmins },
  },
  NarevoParentPermissions: seen,
  NarevoGroups: {
    read: inList('narevoTeamId', myTeams),
    create: both((row) => `coalesce(${row}."createdByUserId", ${me}) = ${me}`, runTeam('narevoTeamId')),
    update: runTeam('narevoTeamId'),
    delete: runTeam('narevoTeamId'),
  },
  NarevoUserGroups: {
    read: { through: ['narevoGroups'] },
    create: both(fillsGroup, ofItsTeam),
    update: fillsGroup,
    delete: either(both(by('userId'), iAmGrownUp), fillsGroup),
  },
  NarevoTeamStorybooks: {
    read: either(runAdmins, readJournal),
    create: both(inList('teamId', teamsIWriteFor), editJournal),
    update: both(inList('teamId', teamsIWriteFor), editJournal),
    // Whose team it is decides what lies in it.
    delete: either(keepJournal, inList('teamId', teamsIRun())),
    movable: ['teamId', 'groupId'],
    // A team of an editor's own would keep the journal open to them after they are removed from it.
    guarded: { teamId: both(onJournal(journal.own), not(strays)), groupId: both(reachesGroup, keepJournal) },
  },
  NarevoTeamInvites: {
    read: either(runTeam('teamId'), forMe),
    create: both(runTeam('teamId'), mayBeAsked),
    // Whoever is asked answers.
    update: forMe,
    delete: runTeam('teamId'),
    only: ['status'],
    guarded: { roleId: runAdmins },
  },
  NarevoGroupChat: {
    read: inList('teamId', myTeams),
    create: both(runTeam('teamId'), ofThisTeam),
    update: runTeam('teamId'),
    delete: runTeam('teamId'),
  },

  NarevoUserRewardBalance: { read: by('userId'), create: by('userId'), update: by('userId'), delete: nobody },
  NarevoUserRedeem: { read: by('userId'), create: by('userId'), update: nobody, delete: nobody },
  NarevoReward: seen,
  NarevoCampaign: seen,
  NarevoCampaignparticipant: { ...seen, read: by('userId') },
  NarevoRewardtype: seen,
  NarevoEbookCategory: seen,
  NarevoEbookTheme: seen,
  NarevoUserEbook: {
    // What was deleted since is in it until it is made anew.
    read: both(
      onJournal(both(notDeleted, journal.read)),
      either((row) => `${row}."outdated" is not true`, editJournal),
    ),
    create: editJournal,
    update: editJournal,
    delete: editJournal,
  },
  NarevoChatGPTResponse: {
    read: { through: ['narevoStorybook'] },
    create: onJournal(journal.own),
    update: onJournal(journal.own),
    // Whoever could delete them would get new ones for nothing.
    delete: nobodyNow,
  },

  NarevoChannel: {
    read: inChannel,
    create: mayBegin,
    update: moderates,
    delete: moderates,
    only: ['name', 'profilePic'],
  },
  NarevoChannelMember: {
    read: seesMember,
    create: mayEnter,
    update: changesMember,
    delete: nobody,
    only: ['state', 'lastRead'],
    guarded: { state: mayLeave },
  },
  NarevoChannelMessage: {
    read: { through: ['channel'] },
    create: mayWrite,
    update: both(by('senderId'), on('NarevoChannel', 'channelId', inChannel)),
    delete: nobody,
    only: ['redacted'],
  },
};

/** A public journal is for others to find once there is something in it. */
const worthShowing: Condition = (row) => `${row}."numberActiveMoments" >= ${publicJournals.leastMoments}`;

/**
 * What has to hold for a record to show in lists of all there are, or by what it shows to nobody: nobody finds who has
 * blocked them, nor the children of others. Whom they have blocked themselves they find, since that is the way to unblock them.
 */
export function findable(record: RecordName, row: string): string[] {
  if (record === 'NarevoUser') return [not(blocksMe)(row), either(grownUp, personal)(row)];
  if (record === 'NarevoStorybook') return [either(not(value('astate', 'public')), journal.own, worthShowing)(row)];
  return [];
}

/** Whether the caller may read a record, were it not deleted: whoever could learns that it is, and no more. */
export function mayKnow(record: RecordName, row: string): string {
  const { read } = rules[record];
  if (typeof read === 'function') return read(row);
  const ways = read.through.map((name) => {
    const link = described[record].links[name];
    if (!link || !('one' in link)) throw new Error(`${record} has no link ${name} to another record`);
    const target = link.one as RecordName;
    return on(
      target,
      link.by,
      both(notDeleted, (other) => mayKnow(target, other)),
    )(row);
  });
  return ways.length === 1 ? ways[0]! : `(${ways.join(' or ')})`;
}

/** Records of these types can be deleted, and then show whole only to some. */
export const canBeDeleted = (record: RecordName) => rules[record].delete !== nobody;

/** What was deleted stays whole for its author, and for the owner of the journal that it was in. */
export function isWhole(record: RecordName, row: string): string {
  const { fields } = described[record];
  const keepers = [
    by('_author'),
    ...(record === 'NarevoStorybook' ? [journal.own] : []),
    ...('storybookId' in fields ? [onJournal(journal.own)] : []),
    ...('momentId' in fields ? [onMoment(onJournal(journal.own))] : []),
  ];
  return either(notDeleted, ...keepers)(row);
}

/** Whether the caller sees all of a record. */
export const mayRead = (record: RecordName, row: string): string =>
  canBeDeleted(record) ? `(${isWhole(record, row)} and ${mayKnow(record, row)})` : mayKnow(record, row);

/** How much of a record somebody may see, from the least to all. */
export const levels = {
  live: isWhole,
  met: (record, row) => either((row) => mayRead(record, row), both(notDeleted, rules[record].met ?? nobody))(row),
  read: mayRead,
  /** Enough where it is known that the record could be read if it were not deleted. */
  whole: isWhole,
} satisfies Record<string, (record: RecordName, row: string) => string>;
export type Level = keyof typeof levels;

/** Whether reading the parent already tells that the records found through its link may be read. */
export function readableWithParent(record: RecordName, parent: RecordName, by: string): boolean {
  const { read } = rules[record];
  if (typeof read === 'function') return false;
  return read.through.some((name) => {
    const link = described[record].links[name];
    return link && 'one' in link && link.one === parent && link.by === by;
  });
}
