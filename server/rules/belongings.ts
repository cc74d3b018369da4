import type { RecordName } from '../../schema/index.ts';

/** What a record belongs to, by the fields that name it: people, a journal, a moment. It ends with any of them. */
interface Belongs {
  to?: readonly string[];
  journal?: string;
  moment?: string;
  /** What others have written in somebody's journal stays in its place while the account can come back. */
  stays?: true;
}

const ofUser: Belongs = { to: ['userId'] };
const ofJournal: Belongs = { journal: 'storybookId' };

/** Every record type stands here: one that is missing does not compile. What belongs to nobody stays. */
export const belongings: { [Name in RecordName]: Belongs | null } = {
  NarevoStorybook: ofUser,
  NarevoMoment: { ...ofUser, ...ofJournal, stays: true },
  MomentMedia: { moment: 'momentId' },
  NarevoCategory: null,
  NarevoStorybookcategory: ofJournal,
  NarevoProtectedstorybook: { to: ['ownerId'], journal: 'protectedStorybookId' },
  NarevoStoryownershiprequest: { to: ['newownerId', 'requestorId'], ...ofJournal },

  // Nobody sees it while the account is deleted, and its address stays taken.
  NarevoUser: null,
  NarevoLanguage: null,
  NarevoUserConfig: ofUser,
  NarevoUserReferral: { to: ['referFromUserId', 'referToUserId'] },
  NarevoUserdownloaddatarequest: ofUser,
  NarevoMobiledevice: ofUser,
  NarevoComment: { ...ofUser, moment: 'momentId', stays: true },
  NarevoLike: { ...ofUser, ...ofJournal, moment: 'momentId', stays: true },
  NarevoUserfollower: { to: ['followerId', 'userId'] },
  // Whom an editor has let into somebody else's journal stays there. Its owner can also end what a deleted account would
  // find again when it comes back.
  NarevoStorybookSharesAndInvites: ofJournal,
  NarevoInvite: { to: ['sharerId'], ...ofJournal },
  NarevoContributerequest: { to: ['requstedById'], ...ofJournal },
  NarevoStorybookLink: { to: ['_author'], ...ofJournal },
  NarevoBlockedUser: { to: ['blockedByUserId', 'blockedUserId'] },
  NarevoStorybookreporting: { to: ['reporterId'], journal: 'reportedStorybookId' },
  NarevoNotification: {
    to: ['userId', 'narevoNotificationTargetUserId'],
    journal: 'narevoNotificationTargetStorybookId',
  },

  // A team goes on with its other managers.
  NarevoTeam: null,
  NarevoTeamUsers: ofUser,
  NarevoParentTeams: { to: ['parentId'] },
  NarevoParentPermissions: null,
  NarevoGroups: null,
  NarevoUserGroups: ofUser,
  NarevoTeamStorybooks: ofJournal,
  NarevoTeamInvites: null,
  NarevoGroupChat: null,

  NarevoUserRewardBalance: ofUser,
  NarevoUserRedeem: ofUser,
  NarevoReward: null,
  NarevoCampaign: null,
  NarevoCampaignparticipant: { ...ofUser, ...ofJournal },
  NarevoRewardtype: null,
  NarevoEbookCategory: null,
  NarevoEbookTheme: null,
  NarevoUserEbook: ofJournal,
  NarevoChatGPTResponse: ofJournal,

  // Others keep their conversations, without what somebody has written who is no longer there.
  NarevoChannel: ofJournal,
  NarevoChannelMember: ofUser,
  NarevoChannelMessage: { to: ['senderId'] },
};
