import { indexed, operation, query } from '../document.ts';
import { bookFields, journalRights, teamCreator, teamRights, userBriefFields } from '../selections.ts';

export const user = (selection: string) => query('getNarevoUser', { id: 'ID!' }, selection);

/** The user's own account, as looked up by its address or phone number. */
export const accountFields = `
  id username fullName email phoneNumber alias profilePic selectedAppBackground customAppBackgroundImage
  appBackgroundBlurOpacity currentAppBackgroundSelection acccountType parentId dateJoined isVerified
  isMobileVerified isEmailVerified country dateBirth created modified countryCode aboutMe languageCodeId
  narevoUserConfig { userId userRole } _version _deleted _lastChangedAt
`;

/** Queries of people: accounts, follows, blocks and what they are told. */
export const peopleQueries = {
  getNarevoUser: user(`${accountFields} signedProfilePhoto`),
  getNarevoUserOverView: user(`
    id fullName alias profilePic selectedAppBackground customAppBackgroundImage appBackgroundBlurOpacity
    currentAppBackgroundSelection dateJoined username acccountType _deleted may { follow }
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
};
