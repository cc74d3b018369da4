import type { Described, RecordName, Schema } from '../../schema/index.ts';
import { journalChat } from './chat.ts';
import { reaches } from './children.ts';
import {
  journal,
  journalRole,
  journalTeamRole,
  looksAfter,
  me,
  teamsIWriteFor,
  teamRole,
  type Condition,
} from './fragments.ts';
import { answerJournal, answerMoment, rules } from './index.ts';

type Telling = { [Name in RecordName]: Schema[Name] extends { may: object } ? Name : never }[RecordName];

const both =
  (...conditions: Condition[]): Condition =>
  (row) =>
    `(${conditions.map((condition) => condition(row)).join(' and ')})`;

/** The rule for another record, asked about one whose fields named here hold the row judged and the caller. */
const forOther =
  (rule: Condition, belongsTo: string, caller = ''): Condition =>
  (row) =>
    rule('other').replace(/\bother\."(\w+)"/g, (_, field) => {
      if (field === caller) return me;
      return field === belongsTo ? `${row}."id"` : 'null';
    });

const signedIn: Condition = () => `${me} is not null`;
const answersMoment = both(signedIn, answerMoment);
const changeJournal = rules.NarevoStorybook.update;

/**
 * What a record tells the caller about their rights. Each stands on the rule that judges the write itself, so that a
 * screen offers what the server will accept.
 */
const rights: { [Name in Telling]: { [Right in keyof Schema[Name]['may']]: Condition } } = {
  NarevoStorybook: {
    role: journalRole,
    teamRole: journalTeamRole,
    read: journal.read,
    edit: changeJournal,
    delete: rules.NarevoStorybook.delete,
    restore: both(rules.NarevoStorybook.delete, (row) => `${row}."deleteFlag" is true`),
    setState: both(journal.decide, (row) => `${row}."astate" <> 'blocked'`),
    arrange: changeJournal,
    addMoment: forOther(rules.NarevoMoment.create, 'storybookId', 'userId'),
    share: forOther(rules.NarevoInvite.create, 'storybookId', 'sharerId'),
    shareLink: both(signedIn, journal.passOn),
    like: both(signedIn, answerJournal),
    comment: both(signedIn, answerJournal),
    report: forOther(rules.NarevoStorybookreporting.create, 'reportedStorybookId', 'reporterId'),
    chat: journalChat,
  },
  NarevoMoment: {
    edit: rules.NarevoMoment.update,
    delete: rules.NarevoMoment.delete,
    comment: answersMoment,
    like: answersMoment,
  },
  NarevoComment: { edit: rules.NarevoComment.update, delete: rules.NarevoComment.delete },
  NarevoUser: { follow: both(signedIn, reaches('id')), lookAfter: looksAfter },
  NarevoTeam: {
    role: teamRole,
    edit: rules.NarevoTeam.guarded!['teamName']!,
    delete: rules.NarevoTeam.delete,
    manage: forOther(rules.NarevoTeamInvites.create, 'teamId'),
    grantRole: forOther(rules.NarevoParentTeams.guarded!['roleId']!, 'teamId'),
    addJournal: (row) => `${row}."id" in ${teamsIWriteFor}`,
  },
};

/** One of the rights that a record type tells, as SQL. */
export const rightOf = (type: Described, right: string): Condition => {
  const judge = (rights[type.name as Telling] as Record<string, Condition>)[right]!;
  return type.may![right] === 'Boolean' ? (row) => `coalesce(${judge(row)}, false)` : judge;
};
