import { asked, blocked, journal, me, strange, teamTalk, type Condition } from './fragments.ts';

/** Who takes part in conversations. `row` is a channel unless something else is said. */

const isJournals = (row: string) => `${row}."storybookId" is not null`;
const ofTwo = (row: string) => `${row}."user2Id" is not null`;
const isTeams = (row: string) => `${row}."teamId" is not null`;
const alive = (row: string) => `${row}."_deleted" is not true`;

/** Children have no chat. */
const grownUp = (person: string) =>
  `exists (select 1 from "NarevoUser" g where g."id" = ${person} and g."acccountType" is distinct from 'child' and g."isDeleted" is not true)`;

/** In the conversation of a journal are its owner, those whose share counts, and those who read it for its team, for as long as they do. */
const journalIsOpen: Condition = (row) =>
  `exists (select 1 from "NarevoStorybook" cj where cj."id" = ${row}."storybookId" and ${journal.talk('cj')})`;

/** Whether the caller is in the conversation now. Nobody else reads or hears anything of it. */
export const inChannel: Condition = (row) =>
  `(exists (select 1 from "NarevoChannelMember" im where im."channelId" = ${row}."id" and im."userId" = ${me}
      and im."state" = 'in' and ${alive('im')}) and (not ${isJournals(row)} or ${journalIsOpen(row)})
    and (not ${isTeams(row)} or (${alive(row)} and ${grownUp(me)} and ${teamTalk(row)})))`;

/** The same for somebody else, whose id is given as SQL. */
export const personInChannel = (row: string, person: string): string => asked(inChannel(row), person);

/** Whoever made a group, or owns the journal, moderates while they are in it. Two people have no moderator, and teams are joined and left elsewhere. */
export const moderates: Condition = (row) =>
  `(${row}."createdByUserId" = ${me} and not (${ofTwo(row)}) and not ${isTeams(row)} and ${inChannel(row)})`;

export const mayBegin: Condition = (row) =>
  `(${me} in (${row}."createdByUserId", ${row}."user2Id") and ${grownUp(me)} and case
    when ${ofTwo(row)} then ${row}."user1Id" <> ${row}."user2Id" and ${grownUp(`${row}."user2Id"`)} and not ${strange('user2Id')(row)}
      and not ${strange('user1Id')(row)}
    when ${isJournals(row)} then exists (select 1 from "NarevoStorybook" cj where cj."id" = ${row}."storybookId"
      and cj."userId" = ${me} and cj."astate" <> 'blocked' and cj."deleteFlag" is not true and ${alive('cj')})
    else btrim(coalesce(${row}."name", '')) <> '' end)`;

/** Of a membership: people see who else is in their conversation, or banned from it. */
export const seesMember: Condition = (row) =>
  `(${row}."userId" = ${me} or exists (select 1 from "NarevoChannel" mc where mc."id" = ${row}."channelId" and ${alive('mc')}
    and ${inChannel('mc')} and (${row}."state" = 'banned' or ${personInChannel('mc', `${row}."userId"`)})))`;

/**
 * Of a new membership: the moderator adds people to a group. Into the conversation of a journal, and
 * back into one that they have left, people come by themselves. Whoever is banned comes back only when the moderator lets them.
 */
export const mayEnter: Condition = (row) =>
  `(${row}."state" <> 'banned' and ${grownUp(`${row}."userId"`)} and exists (select 1 from "NarevoChannel" mc
    where mc."id" = ${row}."channelId" and ${alive('mc')} and not (${ofTwo('mc')}) and case when ${isJournals('mc')}
      then ${row}."userId" = ${me} and ${journalIsOpen('mc')} 
      else (${row}."userId" = ${me} and ${row}."state" = 'left') or (${moderates('mc')} and not ${strange('userId')(row)}) end))`;

/** Of a membership: people mark what they have read and leave, the moderator bans and lets in again. */
export const changesMember: Condition = (row) =>
  `(${row}."userId" = ${me} or exists (select 1 from "NarevoChannel" mc where mc."id" = ${row}."channelId" and ${alive('mc')} and ${moderates('mc')}))`;
export const mayLeave: Condition = (row) =>
  `exists (select 1 from "NarevoChannel" mc where mc."id" = ${row}."channelId" and not (${ofTwo('mc')}) and not ${isTeams('mc')})`;

/** Of a new message. Two people of whom one has blocked the other write each other nothing. */
export const mayWrite: Condition = (row) =>
  `(${row}."senderId" = ${me} and exists (select 1 from "NarevoChannel" mc where mc."id" = ${row}."channelId" and ${alive('mc')}
      and ${inChannel('mc')} and not (${ofTwo('mc')} and ${blocked('mc."user1Id"', 'mc."user2Id"')}))
    and (${row}."replyToId" is null or exists (select 1 from "NarevoChannelMessage" q
      where q."id" = ${row}."replyToId" and q."channelId" = ${row}."channelId")))`;

/** Of a journal: what its button for the chat does. Only the owner begins it. */
export const journalChat: Condition = (row) =>
  `case when ${row}."astate" = 'blocked' or ${row}."deleteFlag" is true or not ${grownUp(me)} then null
    when ${row}."userId" = ${me} then case when ${row}."astate" not in ('private', 'private-template')
      or ${row}."privateStateType" is distinct from 'private_onlyme' then 'open' end
    when exists (select 1 from "NarevoChannel" jc where jc."about" = ${row}."id" and ${alive('jc')}
        and not exists (select 1 from "NarevoChannelMember" jm where jm."channelId" = jc."id" and jm."userId" = ${me} and jm."state" = 'banned'))
      then case when ${journal.talk(row)} then 'open' when ${journal.read(row)} then 'ask' end end`;
