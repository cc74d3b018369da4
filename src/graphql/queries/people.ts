import { EVERY_RECORD, indexed, listed, operation, query } from '../document.ts';
import {
  bookFields,
  blockFields,
  blockedByUser,
  blockedUser,
  journalRights,
  shareRowFields,
  syncFields,
  teamLinks,
  teamCreator,
  teamRights,
  userBriefFields,
  userLegacyFields,
  userWithLanguage,
} from '../selections.ts';

const user = (selection: string) => query('getNarevoUser', { id: 'ID!' }, selection);

/** The user's own account, as looked up by its address or phone number. */
const accountFields = `
  id username fullName email phoneNumber alias profilePic selectedAppBackground customAppBackgroundImage
  appBackgroundBlurOpacity currentAppBackgroundSelection acccountType parentId dateJoined isVerified
  isMobileVerified isEmailVerified country dateBirth created modified countryCode aboutMe languageCodeId
  narevoUserConfig { userId userRole } _version _deleted _lastChangedAt
`;

const allUsers = { ...listed('NarevoUser'), limit: EVERY_RECORD };

const followFields = 'id dbId created modified dbfollowerId dbuserId active followerId userId';

/** Queries of people: accounts, follows, blocks and what they are told. */
export const peopleQueries = {
  getNarevoUser: user(`${accountFields} signedProfilePhoto`),
  getNarevoUserOverView: user(`
    id fullName alias profilePic selectedAppBackground customAppBackgroundImage appBackgroundBlurOpacity
    currentAppBackgroundSelection dateJoined username acccountType _deleted may { follow }
  `),
  getNarevoUserChildAcc: user(`
    id
    childAccounts {
      items {
        id username fullName alias email profilePic selectedAppBackground isActive dateJoined isVerified lastLogin
        dateBirth created modified isMobileUser isMobileVerified isEmailVerified countryCode platform aboutMe
        languageCodeId isDeleted deletedAccountAt acccountType parentId memberOfParentGroups _version _deleted
        narevoStorybooks {
          items {
            id created modified name filename ${journalRights} signedImage { mediumImage } userId deleteFlag astate description
            aviews privateStateType coverStyle asearch _version _deleted
            narevoStorybookcategories {
              items { id categoryId _deleted createdAt narevoCategory { categoryName } }
            }
            narevoLikes {
              items {
                id created modified likeType deleteTime reaction storybookId astate userId _version _deleted
                narevoStorybook { id } narevoUser { id fullName profilePic acccountType aboutMe }
              }
            }
            narevoUser { id fullName username parentId profilePic _deleted aboutMe } ${teamLinks}
            narevoSharesInvites {
              items { ${shareRowFields} _version created modified _deleted }
            }
          }
          nextToken startedAt
        }
      }
      nextToken startedAt
    }
  `),
  getNarevoUserTeamsForChild: user(`
    id
    narevoTeamUsers {
      items {
        id created modified teamId userId roleId createdByUserId deleteTime
        narevoTeam {
          id created modified createdByUserId ${teamRights} teamName teamImage teamTabLabel teamMemberVisibility enabledSubGroups
          selectedTeamBackground enabledTeamManagers teamManagersTabName acccountType deleteTime ${teamCreator}
          _version _deleted
        }
        _version _deleted
      }
      nextToken startedAt
    }
    _deleted
  `),
  userByEmailaddress: query(
    'userByEmailaddress',
    indexed('NarevoUser', { email: 'String', created: 'ModelStringKeyConditionInput' }),
    `items { ${accountFields} } nextToken startedAt`,
  ),
  userByPhoneNumber: query(
    'userByPhoneNumber',
    indexed('NarevoUser', { phoneNumber: 'String', created: 'ModelStringKeyConditionInput' }),
    `items { ${accountFields} } nextToken startedAt`,
  ),
  userByUserName: query(
    'userByUserName',
    { username: 'String' },
    `
    items { id fullName alias aboutMe profilePic dateJoined username _deleted }
  `,
  ),
  listNarevoUsers: query(
    'listNarevoUsers',
    listed('NarevoUser'),
    `
    items {
      id fullName email phoneNumber profilePic aboutMe userSearch username
    }
    nextToken
  `,
  ),
  shareSuggestionlistNarevoUsers: query(
    'listNarevoUsers',
    listed('NarevoUser'),
    `
    items { id fullName email profilePic username } nextToken
  `,
  ),
  listAllNarevoUsers: query(
    'listNarevoUsers',
    allUsers,
    `
    items { id fullName profilePic username parentId acccountType _deleted } nextToken
  `,
  ),
  listAllNarevoUsersSearch: query(
    'listNarevoUsers',
    allUsers,
    `
    items {
      id fullName profilePic userSearch dateJoined username acccountType parentId _deleted
    }
    nextToken
  `,
  ),
  searchUsers: operation(
    'query',
    'MyQuery',
    { searchString: 'String!' },
    `searchNarevoUsers(filter: {
      or: [
        { fullName: { matchPhrasePrefix: $searchString } }
        { email: { matchPhrasePrefix: $searchString } }
        { phoneNumber: { matchPhrasePrefix: $searchString } }
      ]
    }) {
      items { id fullName profilePic dateJoined email phoneNumber username acccountType parentId _deleted }
    }`,
  ),
  searchQueryUserByName: operation(
    'query',
    'MyQuery',
    { searchString: 'String!' },
    `searchNarevoUsers(filter: { and: [{ fullName: { matchPhrasePrefix: $searchString } }] }) {
      items {
        id fullName profilePic dateJoined username acccountType parentId _deleted
        narevoStorybooks(limit: 50, filter: { astate: { eq: "public" } }) {
          items {
            id created modified name filename ${journalRights} signedImage { smallImage } userId deleteFlag astate description aviews
            coverStyle privateStateType asearch _version _deleted
          }
          nextToken startedAt
        }
      }
    }`,
  ),

  getPeopleIFollow: query(
    'GetPeopleIFollow',
    indexed('NarevoUserfollower', { followerId: 'ID', created: 'ModelStringKeyConditionInput' }),
    `
      items {
        id followerId userId active narevoFollower { ${userBriefFields} }
        narevoUser {
          id fullName profilePic aboutMe
          narevoStorybooks(filter: { astate: { eq: "public" } }) { items { ${bookFields} } nextToken startedAt }
        }
        _version _deleted _lastChangedAt
      }
      nextToken startedAt
    `,
  ),
  getAllMyFollowers: query(
    'GetAllMyFollowers',
    indexed('NarevoUserfollower', { userId: 'ID', created: 'ModelStringKeyConditionInput' }),
    `
      items {
        id followerId userId active narevoFollower { ${userBriefFields} }
        narevoUser { id fullName profilePic acccountType aboutMe } _version _deleted _lastChangedAt
      }
      nextToken startedAt
    `,
  ),
  listNarevoUserfollowers: query(
    'listNarevoUserfollowers',
    listed('NarevoUserfollower'),
    `
      items {
        ${followFields}
        narevoFollower { ${userLegacyFields} ${syncFields} }
        narevoUser { ${userLegacyFields} ${syncFields} }
        ${syncFields}
      }
      nextToken startedAt
    `,
  ),
  getNarevoUserfollower: query(
    'getNarevoUserfollower',
    { id: 'ID!' },
    `
      ${followFields}
      narevoFollower { ${userWithLanguage} }
      narevoUser { ${userWithLanguage} ${teamLinks} }
      ${syncFields}
    `,
  ),

  narevoBlockedByUser: query(
    'NarevoBlockedByUser',
    { blockedByUserId: 'ID', ...listed('NarevoBlockedUser') },
    `items { ${blockFields} ${blockedUser} _version _deleted } nextToken startedAt`,
  ),
  narevoUserWhoBlockedMe: query(
    'NarevoBlockedUser',
    { blockedUserId: 'ID', ...listed('NarevoBlockedUser') },
    `items { ${blockFields} ${blockedByUser} _version _deleted } nextToken startedAt`,
  ),

  narevoNotificationsByUser: query(
    'NarevoNotificationsByUser',
    indexed('NarevoNotification', { userId: 'ID', created: 'ModelStringKeyConditionInput' }),
    `
      items {
        id isRead atype callToAction notificationParameters userId created
        targetUser { id fullName profilePic }
        targetStorybook {
          id name signedImage { mediumImage } astate privateStateType deleteFlag _version _deleted
          narevoContributerequests(limit: 1000) {
            items { id requstedById astatus requestType _version _deleted _lastChangedAt }
          }
        }
        _version _deleted _lastChangedAt createdAt
      }
      nextToken startedAt
    `,
  ),
  getNotificationBadgeCount: query(
    'NarevoNotificationsByUser',
    indexed('NarevoNotification', { userId: 'ID', created: 'ModelStringKeyConditionInput' }),
    'items { id isRead }',
  ),

  narevoUserdownloaddatarequestByUser: query(
    'NarevoUserdownloaddatarequestByUser',
    indexed('NarevoUserdownloaddatarequest', { userId: 'ID' }),
    `
      items {
        id created modified downloadDataRequest resolved userId dbuserId expired zipUrl
        narevoUser { ${userLegacyFields} ${syncFields} } ${syncFields}
      }
      nextToken startedAt
    `,
  ),
};
