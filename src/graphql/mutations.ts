/*
 * Builds the GraphQL texts of the app's writes once, when the module loads. A key in the object
 * handed to `documents` is the root field, its value the selection read back; `mutation` derives
 * the rest from the key, so `createMomentMedia` yields `CreateMomentMediaInput!` and
 * `ModelMomentMediaConditionInput`. The selections are plain strings joined by templates, so a
 * change to a shared part reaches all writes that contain it. Line breaks in them do no harm, as
 * `operation` turns runs of blanks into one space. A second selection for one root field stands
 * beside the spread under another key.
 */
import { documents, mutation } from './document.ts';
import {
  blockFields,
  blockedByUser,
  blockedUser,
  categoryFields,
  commentRights,
  contributeRequestFields,
  coveredJournal,
  ebookFields,
  groupChatFields,
  groupMemberships,
  inviteFields,
  journalConnectionStubs,
  journalLegacyFields,
  journalLinks,
  journalRights,
  mediaItemFields,
  momentRights,
  syncFields,
  teamCreator,
  teamFields,
  teamLinks,
  teamRights,
  userBriefFields,
  userLegacyFields,
  userWithLanguage,
  channelFields,
  channelMemberFields,
  messageFields,
} from './selections.ts';

/**
 * A short answer for writes of likes, followers and notifications: it brings back the id and the
 * sync fields, but nothing else of what was written. `updateNarevoNotification` puts `isRead` in
 * front, as the text would otherwise not return it. Whoever needs another field after such a write
 * has to add it to that entry, or all entries that use this string will ask for it.
 */
const synced = `id ${syncFields}`;
/**
 * Creating, updating and deleting a category answer alike through this string. The sync fields
 * stand in it twice because a selection covers just its own level: once for the links inside
 * `items`, once for the category itself. The links are asked for without a limit, so the server
 * decides how many come, and a `nextToken` that isn't null means that there are more.
 */
const categoryWithLinks = `
  ${categoryFields}
  narevoStorybookcategories {
    items {
      id dbId created modified dbcategoryId categoryId dbstorybookId storybookId ${syncFields}
    }
    nextToken startedAt
  }
  ${syncFields}
`;
/**
 * Creating and updating a device share this, while deleting one asks for `id _version` alone. It
 * holds names without braces, so it can be pasted at the level of the record; a part that is an
 * object, such as a user, would need a selection of its own, or the server would refuse the
 * operation.
 */
const device = `id dbId created modified deviceToken deviceType dbuserId userId ${syncFields}`;
/**
 * The sync fields come after the closing brace, so they belong to the request and not to its user.
 * Moved inside, they would still be valid for a user that has them, but the request would come
 * back without its version. Create, update and delete all use this, so a field added here is read
 * back after a delete, too.
 */
const downloadRequest = `
  id created modified downloadDataRequest resolved userId dbuserId expired zipUrl narevoUser { ${userWithLanguage} }
  ${syncFields}
`;
/**
 * `_version` is there for the next write: where AppSync detects conflicts, an update has to send
 * the version it was based on, and each write raises it. Without it in the answer, a second change
 * to `starBalance` would need another read first. The sync fields are spelt out here, so a change
 * to `syncFields` doesn't reach this string.
 */
const balance = 'id userId starBalance created modified _version _deleted';
/**
 * Update and delete read back both sides of a block. `createNarevoBlockedUser` joins the same
 * parts without `blockedByUser` in a string of its own, so a field added to `blockFields` or
 * `blockedUser` reaches all three writes, but one added right here misses the create.
 */
const block = `${blockFields} ${blockedByUser} ${blockedUser} _version _deleted`;
/**
 * Read back after creating and updating an invitation; the delete asks just for the id, `_version`
 * and `_deleted`. The team, the user and the role come as ids without their records, so names to
 * show must come from elsewhere. `_deleted` is AppSync's own mark on a deleted record, whereas
 * `deleteTime` is a separate field, and one doesn't stand in for the other.
 */
const teamInvite = 'id teamId userId emailOrPhone roleId status created modified deleteTime _version _deleted';
/**
 * The plain link between a user and a group, by ids, the same for create, update and delete. Not
 * to be confused with the imported `groupMemberships`, which is pasted inside a user, as in
 * `updateNarevoParentTeams`. Swapping them would put a selection at the level of the wrong type.
 */
const groupMembershipFields = 'id created modified groupId userId _version _deleted';
/**
 * The team as it is nested in `manager`, apart from `teamFields`, which the writes of a team
 * itself use. `updateNarevoParentTeams` spells out its own list, which lacks `teamTabLabel`, so a
 * field added here doesn't show up after that update. `acccountType` keeps its three c's: a name
 * must match the schema letter for letter, or the server refuses the whole operation.
 */
const managedTeamFields = `
  id created modified createdByUserId ${teamRights} teamName teamImage teamTabLabel enabledSubGroups selectedTeamBackground
  enabledTeamManagers teamManagersTabName teamMemberVisibility acccountType deleteTime _version _deleted
`;
/**
 * Must stay below `managedTeamFields`: the template is filled in at once, and reading a `const`
 * before its line has run throws. Of the two pairs of `_version _deleted` in the finished text,
 * the one from `managedTeamFields` belongs to the team, the one after the brace to the link
 * between parent and team. Create and delete use this; the update has a longer selection for the
 * parent.
 */
const manager = `
  id created modified parentId teamId roleId deleteTime narevoParent { id fullName profilePic acccountType }
  narevoTeam { ${managedTeamFields} } _version _deleted
`;

/** Every write that the app knows, by name, with what it reads back. No page sends some of them by now. */
export const mutations = {
  ...documents(
    {
      createNarevoStorybook: `
        id created modified name filename ${journalRights} userId astate privateStateType coverStyle allowAIPrompts description
        aviews slug narevoUser { id fullName profilePic _version _deleted }
        narevoLikes {
          items { id likeType momentId storybookId astate userId _version _deleted } nextToken startedAt
        }
        ${teamLinks}
        narevoStorybookcategories {
          items { id categoryId storybookId _version _deleted } nextToken startedAt
        }
        _version _deleted
      `,
      updateNarevoStorybook: `
        id created modified name filename ${journalRights} signedImage { mediumImage } userId astate privateStateType coverStyle
        allowAIPrompts description aviews localImagePath arrangement commenting deleteFlag
        narevoUser { id fullName profilePic _version _deleted _lastChangedAt }
        narevoTeamStorybooks {
          items { id teamId storybookContributors groupId _deleted deleteTime }
        }
        narevoLikes {
          items {
            id likeType momentId storybookId astate userId _version _deleted _lastChangedAt
          }
          nextToken startedAt
        }
        narevoStorybookcategories {
          items { id categoryId storybookId _version _deleted _lastChangedAt } nextToken startedAt
        }
        _version _deleted _lastChangedAt
      `,
      deleteNarevoStorybook: 'id',

      createNarevoMoment: `
        id title ${momentRights} description location date created modified published colorTheme position userId
        narevoUser { id fullName profilePic } storybookId extraParams
        media { items { ${mediaItemFields} ${syncFields} } nextToken startedAt }
        comments {
          items { id momentId acomment ${commentRights} submitDate userId ${syncFields} } nextToken startedAt
        }
        _version _deleted _lastChangedAt
      `,
      updateNarevoMoment: `
        id title ${momentRights} description location date created modified published userId storybookId colorTheme position
        media { items { ${mediaItemFields} ${syncFields} } nextToken startedAt }
        comments {
          items {
            id momentId acomment ${commentRights} submitDate dbuserId userId _version _deleted _lastChangedAt
          }
          nextToken startedAt
        }
        likes {
          items {
            id created modified likeType momentId storybookId astate userId ${syncFields}
          }
          nextToken startedAt
        }
        narevoUser { id fullName email aboutMe _version _deleted _lastChangedAt } ${syncFields}
      `,
      deleteNarevoMoment: `id _version ${coveredJournal}`,

      createMomentMedia: `
        ${mediaItemFields}
        moment {
          ${coveredJournal}
          id title description location date created modified published userId storybookId
          _version _deleted _lastChangedAt
        }
        ${syncFields}
      `,
      updateMomentMedia: `
        id momentId dbmomentId aurl filename width height signedMedia { largeImage audioFile videoFile } mediatype created
        deleteTime
        moment {
          ${coveredJournal}
          id dbId title description location date created modified published dbuserId userId dbstorybookId
          storybookId
          media {
            items {
              id momentId dbmomentId aurl filename mediatype created deleteTime localMediaPath _version _deleted
            }
            nextToken startedAt
          }
          narevoUser { ${userLegacyFields} _version _deleted } ${syncFields}
        }
        ${syncFields}
      `,
      deleteMomentMedia: `
        id momentId dbmomentId aurl filename mediatype created
        moment {
          ${coveredJournal}
          id dbId title description location date created modified published dbuserId userId dbstorybookId
          storybookId media { nextToken startedAt } comments { nextToken startedAt } likes { nextToken startedAt }
          narevoUser { ${userLegacyFields} _version _deleted _lastChangedAt } ${syncFields}
        }
        ${syncFields}
      `,

      createNarevoComment: `id momentId acomment ${commentRights} submitDate userId narevoUser { ${userBriefFields} } ${syncFields}`,
      deleteNarevoComment: 'id _version _deleted _lastChangedAt',

      createNarevoLike: synced,
      updateNarevoLike: 'id reaction _version _deleted deleteTime',
      deleteNarevoLike: 'id _version _deleted',

      createNarevoCategory: categoryWithLinks,
      updateNarevoCategory: categoryWithLinks,
      deleteNarevoCategory: categoryWithLinks,

      createNarevoStorybookcategory: `
        id dbId created modified dbcategoryId categoryId dbstorybookId storybookId
        narevoCategory {
          ${categoryFields} narevoStorybookcategories { nextToken startedAt } ${syncFields}
        }
        narevoStorybook {
          ${journalLegacyFields} narevoUser { ${userLegacyFields} _version _deleted } ${journalConnectionStubs}
          ${syncFields}
        }
        ${syncFields}
      `,
      updateNarevoStorybookcategory: `
        id categoryId storybookId narevoCategory { id categoryName slug _version _deleted _lastChangedAt }
        _version _deleted _lastChangedAt
      `,
      deleteNarevoStorybookcategory: `
        id dbId created modified dbcategoryId categoryId dbstorybookId storybookId
        narevoCategory {
          ${categoryFields} narevoStorybookcategories { nextToken startedAt } ${syncFields}
        }
        narevoStorybook {
          ${journalLegacyFields} narevoUser { ${userLegacyFields} ${syncFields} } ${journalConnectionStubs}
          ${syncFields}
        }
        ${syncFields}
      `,

      createNarevoUser: `id username fullName email phoneNumber alias profilePic aboutMe ${syncFields}`,
      updateNarevoUser: `
        id username fullName email phoneNumber alias profilePic isVerified country dateBirth created modified
        acccountType isMobileVerified isEmailVerified countryCode platform aboutMe languageCodeId
        selectedAppBackground customAppBackgroundImage appBackgroundBlurOpacity currentAppBackgroundSelection
        isMobileUser seenWizard narevoUserConfig { userId userRole } _version _deleted
      `,
      deleteNarevoUser: 'id',

      createNarevoUserfollower: synced,
      updateNarevoUserfollower: synced,
      deleteNarevoUserfollower: synced,

      createNarevoNotification: synced,
      updateNarevoNotification: `isRead ${synced}`,

      createNarevoMobiledevice: device,
      updateNarevoMobiledevice: device,
      deleteNarevoMobiledevice: 'id _version',

      // Whoever shares a journal opens it to friends.
      createNarevoStorybookSharesAndInvites: 'id narevoStorybook { id astate privateStateType _version }',
      updateNarevoStorybookSharesAndInvites: 'id _version deleteTime',
      // Whoever removes somebody sees which links still open the journal to others.
      deleteNarevoStorybookSharesAndInvites: `id narevoStorybook { id ${journalLinks} }`,

      createNarevoInvite: inviteFields,
      updateNarevoInvite: inviteFields,
      deleteNarevoInvite: inviteFields,

      createNarevoContributerequest: contributeRequestFields,
      updateNarevoContributerequest: contributeRequestFields,
      deleteNarevoContributerequest: contributeRequestFields,

      createNarevoUserdownloaddatarequest: downloadRequest,
      updateNarevoUserdownloaddatarequest: downloadRequest,
      deleteNarevoUserdownloaddatarequest: downloadRequest,

      createNarevoUserReferral: 'id',

      createNarevoUserRewardBalance: balance,
      updateNarevoUserRewardBalance: balance,

      createNarevoUserRedeem: `
        id userId rewardId redeemedStars recipientEmail created modified narevoReward { id starsRequiredToRedeem }
        _version _deleted
      `,

      createNarevoUserEbook: ebookFields,
      updateNarevoUserEbook: `
        id userId storybookId created modified making ebookPath coverImagePath isDownloaded downloadedAt isPaid ebookThemeId
        userOptions _version _deleted
      `,

      createNarevoStorybookLink: 'id link storybookId permission _version _deleted',
      deleteNarevoStorybookLink: 'id',

      createNarevoBlockedUser: `${blockFields} ${blockedUser} _version _deleted`,
      updateNarevoBlockedUser: block,
      deleteNarevoBlockedUser: block,

      createNarevoStorybookreporting: `
        id created modified timeOfReport timeOfVerification reportStatus reportedStorybookId reporterId description
        reason _version _deleted
      `,

      createNarevoChatGPTResponse: `
        storybookId title description regenerateTimestamp showPromptsInTimeline language responseStatus
        chatGptResponse deleteTime _version _deleted createdAt updatedAt
      `,
      updateNarevoChatGPTResponse: `
        storybookId title description regenerateTimestamp showPromptsInTimeline language responseStatus
        chatGptResponse deleteTime _version _deleted
      `,

      createNarevoTeam: teamFields,
      updateNarevoTeam: teamFields,
      deleteNarevoTeam: `
        id created modified createdByUserId ${teamRights} teamName teamImage teamTabLabel enabledSubGroups selectedTeamBackground
        ${teamCreator} enabledTeamManagers teamManagersTabName teamMemberVisibility deleteTime _version _deleted
      `,

      createNarevoTeamUsers: `
        id created modified teamId userId roleId createdByUserId deleteTime
        narevoUser { id fullName profilePic acccountType _version _deleted } _version _deleted
      `,

      createNarevoGroups: `
        id created modified groupName groupDescription createdByUserId groupVisibility _version _deleted
      `,
      updateNarevoGroups: `
        id created modified groupName groupDescription groupVisibility createdByUserId _version _deleted
      `,
      deleteNarevoGroups: 'id created modified groupName groupDescription createdByUserId _version _deleted',

      createNarevoUserGroups: groupMembershipFields,
      updateNarevoUserGroups: groupMembershipFields,
      deleteNarevoUserGroups: groupMembershipFields,

      createNarevoTeamStorybooks: 'id created modified teamId groupId storybookId deleteTime _version _deleted',
      updateNarevoTeamStorybooks: `
        id created modified teamId storybookId deleteTime groupId storybookContributors
        narevoGroup {
          id created modified groupName groupDescription deleteTime groupVisibility _version _deleted
        }
        _version _deleted
      `,

      createNarevoParentTeams: manager,
      deleteNarevoParentTeams: manager,
      updateNarevoParentTeams: `
        id created modified parentId teamId roleId deleteTime
        narevoParent {
          id fullName profilePic acccountType ${groupMemberships} _version _deleted
        }
        narevoTeam {
          id created modified createdByUserId ${teamRights} teamName teamImage enabledSubGroups selectedTeamBackground
          enabledTeamManagers teamManagersTabName teamMemberVisibility acccountType deleteTime _version _deleted
        }
        _version _deleted
      `,

      createNarevoGroupChat: groupChatFields,
      updateNarevoGroupChat: groupChatFields,
      deleteNarevoGroupChat: groupChatFields,

      createNarevoTeamInvites: teamInvite,
      updateNarevoTeamInvites: teamInvite,
      deleteNarevoTeamInvites: 'id _version _deleted',

      createNarevoChannel: channelFields,
      updateNarevoChannel: channelFields,
      deleteNarevoChannel: 'id _version _deleted',
      createNarevoChannelMember: channelMemberFields,
      updateNarevoChannelMember: channelMemberFields,
      createNarevoChannelMessage: messageFields,
      updateNarevoChannelMessage: messageFields,
    },
    mutation,
  ),
  /** Stars for a journal in augmented reality: the same write as any redemption, read back with its journal. */
  createNarevoUserArRedeem: mutation(
    'createNarevoUserRedeem',
    `
    id userId rewardId redeemedStars storybookId created modified narevoStorybook { id } _version _deleted
  `,
  ),
};

/**
 * Follows the object by itself: `documents` keeps the literal keys as its type parameter, so a new
 * entry is a valid name at once and a misspelt one fails to compile. These are keys for looking up
 * a text, not always names of root fields: `createNarevoUserArRedeem` is answered under
 * `createNarevoUserRedeem`, so code that takes the result out by this name must allow for that.
 */
export type MutationName = keyof typeof mutations;
