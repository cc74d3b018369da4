import { documents, EVERY_RECORD, indexed, listed, query, subscription } from './document.ts';
import { journalsOfUser } from './queries/journals.ts';
import { accountFields, user } from './queries/people.ts';
import { sharesFromUser } from './queries/sharing.ts';
import {
  blockedByUser,
  blockedUser,
  blockFields,
  categoryFields,
  categoryLinks,
  commentRights,
  contributeRequestFields,
  groupMemberships,
  inviteFields,
  journalLinks,
  journalRights,
  mediaItemFields,
  momentRights,
  reactionsWithUser,
  shareParties,
  shareRowFields,
  shares,
  syncFields,
  teamCreator,
  teamLinks,
  teamRights,
  userBriefFields,
  userLegacyFields,
  userWithLanguage,
} from './selections.ts';

/** What a card of a journal list shows beside the journal's own fields. */
const feedRelations = `
  narevoUser {
    id username fullName profilePic aboutMe acccountType _version _deleted _lastChangedAt
  }
  ${shares} ${teamLinks} ${journalLinks} narevoMoments { items { id _deleted } nextToken startedAt }
  narevoLikes {
    items {
      id created likeType deleteTime reaction momentId storybookId astate userId _version _deleted createdAt
      updatedAt narevoStorybook { id created modified userId ${syncFields} } narevoUser { ${userBriefFields} }
    }
    nextToken startedAt
  }
  ${categoryLinks}
`;

/** A page of likes, and these fields of the journal that each belongs to. */
const likesWith = (journalFields: string) => `
  items {
    id created modified likeType momentId storybookId astate dbuserId userId
    narevoMoment {
      id title description location date created modified published userId storybookId ${syncFields}
    }
    narevoStorybook { ${journalFields} ${syncFields} } narevoUser { id fullName profilePic } ${syncFields}
  }
  nextToken startedAt
`;

const allUsers = { ...listed('NarevoUser'), limit: EVERY_RECORD };

const followFields = 'id dbId created modified dbfollowerId dbuserId active followerId userId';

const invites = `items { ${inviteFields} } nextToken startedAt`;

const contributeRequests = `items { ${contributeRequestFields} } nextToken startedAt`;

/** Enough for every like and share of one journal. */
const MANY_RECORDS = 50_000;

const subscribedTeam = `
  id created modified createdByUserId ${teamRights} teamName teamImage teamMemberVisibility enabledSubGroups
  selectedTeamBackground enabledTeamManagers teamManagersTabName acccountType deleteTime ${teamCreator}
  _version _deleted
`;

/** Reads that no page sends by now. The server answers them all the same, and its tests hold it to that. */
export const spareQueries = {
  narevoStorybookUser: journalsOfUser(`
    items {
      id created modified name filename ${journalRights} signedImage { mediumImage } numberActiveMoments isCreatedFromTemplate userId
      astate privateStateType coverStyle allowAIPrompts arrangement description slug aviews commenting deleteFlag
      localImagePath
      narevoUser {
        id fullName profilePic aboutMe username _version _deleted acccountType
      }
      ${teamLinks}
      narevoSharesInvites {
        items { ${shareRowFields} ${shareParties} _version _deleted modified } nextToken startedAt
      }
      ${journalLinks}
      narevoLikes {
        items {
          id created modified likeType reaction momentId storybookId astate userId _version _deleted
          narevoStorybook { id _version _deleted } narevoUser { id fullName profilePic acccountType aboutMe }
        }
        nextToken startedAt
      }
      narevoStorybookcategories {
        items {
          id categoryId storybookId _version _deleted narevoCategory { id categoryName }
        }
        nextToken startedAt
      }
      _version _deleted deleteFlag
    }
    nextToken startedAt
  `),
  narevoStorybookUserWithShares: journalsOfUser(`
    items {
      id created modified name filename ${journalRights} signedImage { mediumImage } numberActiveMoments isCreatedFromTemplate userId
      astate privateStateType coverStyle description slug aviews commenting deleteFlag localImagePath
      narevoUser {
        id fullName username profilePic aboutMe _version _deleted _lastChangedAt
      }
      narevoSharesInvites {
        items { ${shareRowFields} ${shareParties} _version _deleted } nextToken
      }
      ${teamLinks} ${reactionsWithUser}
      narevoStorybookcategories {
        items {
          id categoryId storybookId _version _deleted _lastChangedAt narevoCategory { id categoryName }
        }
        nextToken startedAt
      }
      _version _deleted deleteFlag _lastChangedAt createdAt updatedAt
    }
    nextToken startedAt
  `),
  narevoStorybookUserCreated: query(
    'NarevoStorybookUserCreated',
    indexed('NarevoStorybook', { userId: 'ID', created: 'ModelStringKeyConditionInput' }),
    `
      items {
        id created modified name filename ${journalRights} signedImage { mediumImage } deleteFlag userId keepMoments astate
        privateStateType coverStyle description slug aviews commenting ${feedRelations} ${syncFields}
      }
      nextToken startedAt
    `,
  ),
  listNarevoStorybooks: query(
    'listNarevoStorybooks',
    listed('NarevoStorybook'),
    `
    items {
      id created modified name filename ${journalRights} signedImage { mediumImage } deleteFlag userId keepMoments astate description
      slug aviews coverStyle commenting asearch
      narevoUser {
        id fullName email phoneNumber profilePic username signedProfilePhoto
      }
      ${journalLinks} ${shares} ${teamLinks} narevoMoments { items { id } nextToken startedAt }
      narevoStorybookcategories {
        items {
          id dbId created modified dbcategoryId categoryId dbstorybookId storybookId ${syncFields}
          narevoCategory { id categoryName }
        }
        nextToken startedAt
      }
      _version _deleted deleteFlag _lastChangedAt createdAt updatedAt
    }
    nextToken startedAt
  `,
  ),
  getNarevoStorybook: query(
    'getNarevoStorybook',
    { id: 'ID!' },
    `
    id created modified name filename ${journalRights} signedImage { mediumImage } userId isPublic keepMoments astate description
    slug aviews privateStateType coverStyle allowAIPrompts arrangement isCreatedFromTemplate deleteFlag commenting
    narevoUser {
      id fullName profilePic acccountType parentId _deleted aboutMe username created
    }
    ${journalLinks}
    narevoTeamStorybooks {
      items {
        id teamId storybookContributors groupId
        narevoGroup {
          id created modified groupName groupDescription deleteTime groupVisibility _version _deleted
        }
        _deleted deleteTime _version
      }
    }
    narevoMoments(limit: ${EVERY_RECORD}) {
      items {
        id title ${momentRights} description location extraParams date created modified published userId storybookId colorTheme
        position narevoUser { id fullName profilePic username _deleted aboutMe }
        media { items { ${mediaItemFields} ${syncFields} } }
        likes(limit: ${EVERY_RECORD}) {
          items {
            id created likeType reaction momentId storybookId astate userId
            narevoUser { id dbId fullName profilePic username _deleted } _version _deleted updatedAt
          }
          nextToken startedAt
        }
        comments(limit: ${EVERY_RECORD}) {
          items {
            id momentId acomment ${commentRights} submitDate userId narevoUser { id dbId fullName profilePic username _deleted }
            _version _deleted
          }
          nextToken startedAt
        }
        ${syncFields}
      }
      nextToken startedAt
    }
    narevoLikes(limit: ${EVERY_RECORD}) {
      items {
        id created likeType reaction momentId storybookId astate userId _version _deleted createdAt updatedAt
      }
      nextToken startedAt
    }
    narevoStorybookcategories(limit: ${EVERY_RECORD}) {
      items {
        id created createdAt categoryId storybookId narevoCategory { id categoryName } _version _deleted
      }
    }
    narevoTeamStorybooks {
      items {
        id teamId storybookContributors groupId _deleted deleteTime _version
      }
    }
    narevoSharesInvites(limit: ${EVERY_RECORD}) {
      items { ${shareRowFields} _version created modified _deleted }
    }
    narevoContributerequests {
      items {
        id created modified astatus requstedById storybookId requestType _version _deleted
      }
    }
    _version _deleted
  `,
  ),
  getNarevoStorybookContributions: query(
    'getNarevoStorybook',
    { id: 'ID!' },
    `
      id
      narevoContributerequests {
        items { id astatus requstedById requestType _version _deleted _lastChangedAt }
        nextToken startedAt
      }
    `,
  ),
  getMomentMedia: query(
    'getMomentMedia',
    { id: 'ID!' },
    `
      ${mediaItemFields} dbmomentId localMediaPath deleteTime
      moment {
        id title description location date created modified published userId storybookId
        narevoUser { id fullName profilePic } ${syncFields}
      }
      ${syncFields}
    `,
  ),
  narevoLikesByStoryBook: query(
    'NarevoLikesByStoryBook',
    indexed('NarevoLike', { storybookId: 'ID' }),
    likesWith('id'),
  ),
  narevoLikesByMoment: query('NarevoLikesByMoment', indexed('NarevoLike', { momentId: 'ID' }), likesWith('id name')),
  syncNarevoCategories: query(
    'syncNarevoCategories',
    { ...listed('NarevoCategory'), lastSync: 'AWSTimestamp' },
    `items { ${categoryFields} narevoStorybookcategories { nextToken startedAt } ${syncFields} } nextToken startedAt`,
  ),
  getNarevoCategory: query(
    'getNarevoCategory',
    { id: 'ID!' },
    `
      ${categoryFields}
      narevoStorybookcategories { items { id categoryId storybookId ${syncFields} } nextToken startedAt }
      ${syncFields}
    `,
  ),
  getNarevoStorybookcategory: query(
    'getNarevoStorybookcategory',
    { id: 'ID!' },
    `
      id dbId created modified dbcategoryId categoryId dbstorybookId storybookId
      narevoCategory { ${categoryFields} ${syncFields} } narevoStorybook { id } ${syncFields}
    `,
  ),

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

  narevoSharesAndInvitesByShareFromUser: sharesFromUser(`
    items {
      ${shareRowFields} ${shareParties}
      narevoStorybook {
        id created modified name filename ${journalRights} signedImage { mediumImage } userId astate aviews privateStateType
        coverStyle deleteFlag description narevoUser { id aboutMe fullName alias profilePic _deleted }
        narevoStorybookcategories {
          items { id categoryId _deleted createdAt narevoCategory { categoryName } }
        }
        ${teamLinks}
        narevoLikes {
          items {
            id userId reaction _version _deleted updatedAt narevoUser { id fullName profilePic acccountType _deleted }
          }
        }
        ${syncFields}
      }
      ${syncFields}
    }
    nextToken startedAt
  `),
  syncNarevoStorybookSharesAndInvites: query(
    'syncNarevoStorybookSharesAndInvites',
    { ...listed('NarevoStorybookSharesAndInvites'), lastSync: 'AWSTimestamp' },
    `
      items {
        ${shareRowFields} created modified ${shareParties}
        narevoStorybook { id created modified name filename userId astate description deleteFlag ${syncFields} }
        ${syncFields}
      }
      nextToken startedAt
    `,
  ),
  listNarevoInvites: query('listNarevoInvites', listed('NarevoInvite'), invites),
  syncNarevoInvites: query('syncNarevoInvites', { ...listed('NarevoInvite'), lastSync: 'AWSTimestamp' }, invites),
  getNarevoInvite: query('getNarevoInvite', { id: 'ID!' }, inviteFields),
  listNarevoContributerequests: query(
    'listNarevoContributerequests',
    listed('NarevoContributerequest'),
    contributeRequests,
  ),
  syncNarevoContributerequests: query(
    'syncNarevoContributerequests',
    { ...listed('NarevoContributerequest'), lastSync: 'AWSTimestamp' },
    contributeRequests,
  ),
  getNarevoContributerequest: query('getNarevoContributerequest', { id: 'ID!' }, contributeRequestFields),

  narevoParentTeamByTeamId: query(
    'NarevoParentTeamByTeamId',
    { ...indexed('NarevoParentTeams', { teamId: 'ID' }), limit: undefined },
    `
      items {
        id created modified parentId teamId roleId deleteTime
        narevoParent {
          id fullName profilePic username acccountType ${groupMemberships} _version _deleted
        }
        _version _deleted
      }
      nextToken startedAt
    `,
  ),
  narevoTeamUsersByTeam: query(
    'NarevoTeamUsersByTeam',
    { ...indexed('NarevoTeamUsers', { teamId: 'ID' }), limit: EVERY_RECORD },
    `
      items {
        id created modified teamId userId roleId createdByUserId deleteTime
        narevoUser {
          id fullName profilePic email acccountType username
          narevoStorybooks(limit: ${EVERY_RECORD}, filter: {astate: {eq: "team"}}) {
            items { id astate _version _deleted }
          }
          ${groupMemberships} _version _deleted
        }
        _version _deleted
      }
      nextToken startedAt
    `,
  ),
  narevoTeamStorybooksByTeam: query(
    'NarevoTeamStorybooksByTeam',
    { ...indexed('NarevoTeamStorybooks', { teamId: 'ID' }), limit: EVERY_RECORD },
    `
      items {
        id created modified teamId storybookId storybookContributors groupId _version _deleted
        narevoStorybook {
          id created modified name filename ${journalRights} signedImage { mediumImage } userId deleteFlag astate description aviews
          privateStateType coverStyle asearch _version _deleted
          narevoStorybookcategories {
            items {
              id categoryId _deleted createdAt narevoCategory { id categoryName }
            }
          }
          ${reactionsWithUser}
          narevoUser {
            id fullName username profilePic _deleted aboutMe
            narevoUserGroups {
              items { id created modified groupId userId _version _deleted }
            }
          }
          ${teamLinks} ${shares}
        }
      }
      nextToken startedAt
    `,
  ),
  narevoGroupByUserId: query(
    'NarevoGroupByUserId',
    indexed('NarevoGroups', { createdByUserId: 'ID' }),
    `
      items { id created modified groupName groupDescription createdByUserId _version _deleted }
      nextToken startedAt
    `,
  ),
  getNarevoGroups: query(
    'getNarevoGroups',
    { id: 'ID!' },
    `
    id created modified groupName groupDescription createdByUserId narevoTeamId groupVisibility
    narevoUserGroups(limit: ${EVERY_RECORD}) {
      items {
        id created modified groupId userId deleteTime narevoUser { id fullName username profilePic _deleted }
        _version _deleted
      }
      nextToken startedAt
    }
    _version _deleted
  `,
  ),

  listNarevoEbookThemes: query(
    'listNarevoEbookThemes',
    listed('NarevoEbookTheme'),
    `
    items {
      id themeName coverImage previewURL themeOptions themeStyles themeConstants themeHtmlTemplate deleteTime
      _version _deleted
    }
    nextToken startedAt
  `,
  ),
};

/** Events that no page listens to by now. */
export const spareSubscriptions = documents(
  {
    onCreateNarevoTeamStorybooks: `
      id created modified teamId storybookId deleteTime
      narevoStorybook {
        id created modified name filename ${journalRights} signedImage { mediumImage } userId deleteFlag astate description aviews
        privateStateType asearch _version _deleted
        narevoStorybookcategories {
          items {
            id categoryId _deleted createdAt narevoCategory { id categoryName }
          }
        }
        narevoLikes(limit: ${MANY_RECORDS}) {
          items {
            id userId reaction _version _deleted updatedAt narevoUser { id fullName username profilePic acccountType _deleted }
          }
        }
        narevoUser {
          id fullName username profilePic _deleted aboutMe
          narevoUserGroups {
            items { id created modified groupId userId _version _deleted }
          }
        }
        narevoTeamStorybooks { items { id teamId _deleted deleteTime } }
        narevoSharesInvites(limit: ${MANY_RECORDS}) {
          items { ${shareRowFields} _version created modified _deleted }
        }
      }
      _version _deleted
    `,
    onCreateNarevoTeamUsers: `
      id created modified teamId userId roleId createdByUserId deleteTime narevoTeam { ${subscribedTeam} }
      _version _deleted
    `,
    onCreateNarevoParentTeams: `
      id created modified parentId teamId roleId deleteTime
      narevoParent {
        id fullName profilePic acccountType
        narevoUserGroups {
          items {
            id created modified groupId userId narevoGroups { groupName groupVisibility _version _deleted }
            _version _deleted
          }
        }
        _deleted
      }
      narevoTeam { ${subscribedTeam} } _version _deleted
    `,
    onUpdateNarevoTeam: subscribedTeam,
    onCreateNarevoChatGPTResponse: `
      storybookId title description regenerateTimestamp responseStatus chatGptResponse deleteTime ${syncFields}
    `,
    onUpdateNarevoChatGPTResponse: `
      storybookId title description regenerateTimestamp responseStatus chatGptResponse deleteTime _version _deleted
    `,
  },
  subscription,
);
