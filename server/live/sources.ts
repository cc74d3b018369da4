import type { RecordName } from '../../schema/index.ts';
import type { NewsKind } from '../../schema/news.ts';
import { asked, journal as journalRule } from '../rules/fragments.ts';

/** The record or person whom it concerns, and what about them has changed: a moment of a journal, one of several teams. */
const one = (whom: string, what = 'null') => `select ${whom}, ${what}`;

const journalOfMoment = `(select m."storybookId" from "NarevoMoment" m where m."id" = r."momentId")`;

const live = '"_deleted" is not true and "deleteTime" is null';

/** Whether the journal `j` looks different with the photo, or without it. */
const newCover = `(j."firstPhoto" = r."filename" or r."_deleted")`;

const owner = (journal: string, further: string) =>
  `select j."userId", null from "NarevoStorybook" j where j."id" = ${journal} and ${further}`;

/** People who have a share of the journal. */
const sharers = (journal: string, further = 'true') =>
  `select s."shareToUserID", null from "NarevoStorybookSharesAndInvites" s join "NarevoStorybook" j on j."id" = s."storybookId"
    where j."id" = ${journal} and s."_deleted" is not true and s."deleteTime" is null and ${further}`;

/** Everybody in a team, and whom the record itself names: they may just have left. */
const members = (team: string, ...named: string[]) =>
  `select p.id, ${team} from (select "createdByUserId" from "NarevoTeam" where "id" = ${team}
    union select "userId" from "NarevoTeamUsers" where "teamId" = ${team} and ${live}
    union select "parentId" from "NarevoParentTeams" where "teamId" = ${team} and ${live}
    ${named.map((person) => `union select ${person}`).join(' ')}) p(id)`;

/** Everybody who is or was in the conversations that a condition selects. */
const talkers = (channels: string) =>
  `select m."userId", c."id" from "NarevoChannel" c join "NarevoChannelMember" m on m."channelId" = c."id" where ${channels}`;

const both = 'array[r."blockedByUserId", r."blockedUserId"]';
/** Both people of a block, which closes to each what the other shows. */
const blockers = (what = 'null') => `select unnest(${both}), ${what}`;

const teamOfJournal = `(select t."teamId" from "NarevoTeamStorybooks" t where t."storybookId" = r."id" and t."_deleted" is not true limit 1)`;
const teamOfGroup = `(select g."narevoTeamId" from "NarevoGroups" g where g."id" = r."groupId")`;

/** By which records each kind of news is brought, as SQL about the record `r` that has just been written. */
export const sources: Record<NewsKind, { [Name in RecordName]?: string }> = {
  journal: {
    NarevoStorybook: one('r."id"', 'r."id"'),
    NarevoMoment: one('r."storybookId"', 'r."id"'),
    MomentMedia: one(journalOfMoment, 'r."momentId"'),
    NarevoComment: one(journalOfMoment, 'r."momentId"'),
    NarevoLike: one(
      `coalesce(${journalOfMoment}, r."storybookId")`,
      `coalesce(nullif(r."momentId", '-'), r."storybookId")`,
    ),
    NarevoStorybookSharesAndInvites: one('r."storybookId"', 'r."storybookId"'),
    NarevoContributerequest: one('r."storybookId"', 'r."storybookId"'),
    // With its conversation, it gets the button that leads there.
    NarevoChannel: one('r."storybookId"', 'r."storybookId"'),
    NarevoBlockedUser: `select j."id", null from "NarevoStorybookSharesAndInvites" s join "NarevoStorybook" j on j."id" = s."storybookId"
      where s."shareToUserID" = any(${both}) and j."userId" = any(${both}) and j."userId" <> s."shareToUserID" and s."_deleted" is not true`,
  },
  comments: { NarevoComment: one('r."momentId"') },
  prompts: { NarevoChatGPTResponse: one('r."storybookId"') },
  notifications: { NarevoNotification: one('r."userId"'), NarevoBlockedUser: blockers() },
  own: {
    NarevoStorybook: one('r."userId"'),
    // Their number stands on the journal.
    NarevoMoment: owner('r."storybookId"', `(r."_version" = 1 or r."_deleted")`),
    MomentMedia: owner(journalOfMoment, newCover),
  },
  shared: {
    NarevoStorybookSharesAndInvites: one('r."shareToUserID"'),
    // Also those whose share rests from now on: the journal leaves their list.
    NarevoStorybook: sharers('r."id"'),
    // Those who follow its owner are notified of a new public one.
    NarevoNotification: `select r."userId", 'published' where r."callToAction" = 'added_story'`,
    NarevoMoment: sharers('r."storybookId"', asked(journalRule.read('j'), 's."shareToUserID"')),
    MomentMedia: sharers(journalOfMoment, newCover),
    NarevoBlockedUser: blockers(),
  },
  teams: {
    NarevoTeam: members('r."id"'),
    // Its owner switches it off and on, and gives it a face.
    NarevoUser: members(
      '(select o."id" from "NarevoTeam" o where o."createdByUserId" = r."id" and o."_deleted" is not true limit 1)',
    ),
    NarevoTeamUsers: members('r."teamId"', 'r."userId"'),
    NarevoParentTeams: members('r."teamId"', 'r."parentId"'),
    NarevoTeamStorybooks: members('r."teamId"'),
    NarevoStorybook: members(teamOfJournal),
    NarevoGroups: members('r."narevoTeamId"'),
    NarevoUserGroups: members(teamOfGroup, 'r."userId"'),
    NarevoGroupChat: members('r."teamId"'),
    NarevoBlockedUser: blockers(),
    // Whoever asks people sees who hasn't answered yet.
    NarevoTeamInvites: `select unnest(array[t."createdByUserId", r."_author"]), t."id" from "NarevoTeam" t where t."id" = r."teamId"`,
  },
  chats: {
    NarevoChannel: talkers('c."id" = r."id"'),
    NarevoChannelMember: talkers('c."id" = r."channelId"'),
    // Whoever loses a journal, or gets it back, does so with its conversation.
    NarevoStorybook: talkers('c."about" = r."id" and c."_deleted" is not true'),
    // The others see who talks with them.
    NarevoStorybookSharesAndInvites: `${one('r."shareToUserID"')} union ${talkers('c."about" = r."storybookId" and c."_deleted" is not true')}`,
    NarevoParentTeams: one('r."parentId"'),
    NarevoUserGroups: `${one('r."userId"')} union ${talkers('c."about" = r."groupId" and c."_deleted" is not true')}`,
    NarevoBlockedUser: blockers(`'blocks'`),
    // It ends with its team or sub-group.
    NarevoGroupChat: talkers('c."about" = r."groupId"'),
    NarevoGroups: talkers('c."groupId" = r."id" and r."_deleted"'),
    NarevoTeam: talkers('c."teamId" = r."id" and r."_deleted"'),
  },
};
