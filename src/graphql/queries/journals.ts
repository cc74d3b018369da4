import { mostUnread } from '../../../schema/limits.ts';
import { EVERY_RECORD, indexed, listed, operation, query } from '../document.ts';
import {
  blockedByUser,
  blockedUser,
  blockFields,
  bookFields,
  categoryFields,
  commentRights,
  journalLinks,
  journalRights,
  momentRights,
  syncFields,
  teamCreator,
  teamLinkFields,
} from '../selections.ts';

export const journalsOfUser = (selection: string) =>
  query('NarevoStorybookUser', indexed('NarevoStorybook', { userId: 'ID' }), selection);

/**
 * The home screen's seven lists in one request, all for the same user. Of a circle that may be large it has who belongs to
 * it; the people themselves are read where they are shown.
 */
const homeScreen = `
  NarevoStorybookUser(userId: $userId, limit: $limit, nextToken: $nextToken) {
    items { id created modified name userId astate privateStateType deleteFlag _version _deleted }
    nextToken
  }
  NarevoNotificationsByUser(userId: $userId, filter: { isRead: { eq: false } }, limit: ${mostUnread}) {
    items { id isRead }
  }
  NarevoBlockedByUser(blockedByUserId: $userId, limit: $limit) {
    items { ${blockFields} ${blockedUser} _version _deleted } nextToken startedAt
  }
  NarevoBlockedUser(blockedUserId: $userId, limit: $limit) {
    items { ${blockFields} ${blockedByUser} _version _deleted } nextToken startedAt
  }
  GetPeopleIFollow(followerId: $userId, limit: $limit, nextToken: $nextToken) {
    items { id followerId userId _version _deleted } nextToken startedAt
  }
  GetAllMyFollowers(userId: $userId, limit: $limit, nextToken: $nextToken) {
    items { id _deleted } nextToken startedAt
  }
  NarevoTeamsByCreatedUserId(createdByUserId: $userId, limit: $limit, nextToken: $nextToken) {
    items {
      id created modified createdByUserId teamTabLabel teamMemberVisibility enabledSubGroups selectedTeamBackground
      enabledTeamManagers teamManagersTabName acccountType deleteTime ${teamCreator} _version _deleted
    }
    nextToken startedAt
  }
`;

/** A page of moments as their cards show them. */
const momentCards = `
  items {
    id title ${momentRights} description location date created modified published userId storybookId colorTheme position
    media {
      items {
        id momentId dbmomentId aurl filename width height signedMedia { largeImage audioFile videoFile } mediatype created
        localMediaPath deleteTime ${syncFields}
      }
      nextToken startedAt
    }
    comments {
      items {
        id momentId acomment ${commentRights} submitDate isRemoved dbuserId userId narevoUser { id fullName profilePic }
        ${syncFields}
      }
      nextToken startedAt
    }
    likes {
      items {
        id created modified likeType deleteTime reaction momentId storybookId astate userId
        _version _deleted _lastChangedAt narevoStorybook { id _version _deleted _lastChangedAt }
        narevoUser { id fullName profilePic aboutMe username }
      }
      nextToken startedAt
    }
    narevoUser { id fullName profilePic username } ${syncFields}
  }
  nextToken startedAt
`;

/** Queries of journals, their moments, media, comments and likes. */
export const journalQueries = {
  batchQueryHomeScreen: operation(
    'query',
    'BatchQueryHomeScreen',
    { userId: 'ID', limit: 'Int', nextToken: 'String' },
    homeScreen,
  ),
  narevoStorybookUserHeader: journalsOfUser(`
    items {
      id name filename signedImage { mediumImage } astate description aviews privateStateType coverStyle deleteFlag
      deleteTime created _version _deleted
    }
    nextToken startedAt
  `),
  narevoStorybookUserHeaderSearch: journalsOfUser(`
    items {
      id name filename signedImage { smallImage } astate asearch deleteFlag
      narevoUser { id fullName username profilePic _deleted } created _version _deleted
    }
    nextToken startedAt
  `),
  narevoStorybookUserEbookSelection: journalsOfUser(`
    items {
      id created modified name numberActiveMoments filename signedImage { mediumImage } userId astate
      privateStateType coverStyle deleteFlag _version _deleted
    }
    nextToken startedAt
  `),
  narevoStorybookUserModified: query(
    'NarevoStorybookUserModified',
    indexed('NarevoStorybook', { userId: 'ID', modified: 'ModelStringKeyConditionInput' }),
    `items { ${bookFields} } nextToken startedAt`,
  ),

  narevoStorybookState: query(
    'NarevoStorybookState',
    indexed('NarevoStorybook', { astate: 'String', created: 'ModelStringKeyConditionInput' }),
    `
      items {
        id created modified name filename ${journalRights} signedImage { mediumImage } deleteFlag asearch userId keepMoments astate
        privateStateType coverStyle description slug aviews commenting
        narevoMoments { items { id _deleted } nextToken startedAt }
        narevoStorybookcategories {
          items {
            id categoryId storybookId _version _deleted narevoCategory { id categoryName }
          }
          nextToken startedAt
        }
        _version _deleted deleteFlag
      }
      nextToken startedAt
    `,
  ),
  narevoStorybookStateModified: query(
    'NarevoStorybookStateModified',
    indexed('NarevoStorybook', { astate: 'String', modified: 'ModelStringKeyConditionInput' }),
    `items { ${bookFields} } nextToken startedAt`,
  ),
  searchQueryStory: operation(
    'query',
    'MyQuery',
    { searchString: 'String!' },
    `searchNarevoStorybooks(
      filter: { and: [{ astate: { eq: "public" } }, { name: { matchPhrasePrefix: $searchString } }] }
    ) {
      items {
        id name filename signedImage { smallImage } _deleted deleteFlag narevoUser { id fullName username }
        numberActiveMoments
      }
    }`,
  ),
  /** What a journal's page shows above its moments. */
  getNarevoStorybookHead: query(
    'getNarevoStorybook',
    { id: 'ID!' },
    `
      id created modified name filename ${journalRights} signedImage { largeImage mediumImage } userId astate
      privateStateType description coverStyle arrangement commenting allowAIPrompts isCreatedFromTemplate
      numberActiveMoments deleteFlag
      narevoUser { id fullName profilePic acccountType aboutMe username }
      narevoTeamStorybooks {
        items { ${teamLinkFields} narevoTeam { id enabledSubGroups teamMemberVisibility } }
        nextToken startedAt
      }
      narevoStorybookcategories {
        items { id categoryId storybookId narevoCategory { id categoryName } _version _deleted }
        nextToken startedAt
      }
      narevoContributerequests {
        items { id astatus requstedById storybookId requestType _version _deleted }
        nextToken startedAt
      }
      narevoUserEbook { id ebookPath making }
      _version _deleted
    `,
  ),
  getNarevoStorybookLinks: query('getNarevoStorybook', { id: 'ID!' }, `id ${journalLinks} _version _deleted`),

  momentsOfStory: query(
    'momentsOfStory',
    indexed('NarevoMoment', { storybookId: 'ID', date: 'ModelStringKeyConditionInput' }),
    momentCards,
  ),
  momentsOfStoryByPlace: query('momentsOfStoryByPlace', indexed('NarevoMoment', { storybookId: 'ID' }), momentCards),
  /** Who wrote the moments of a journal. */
  momentWriters: query(
    'momentsOfStory',
    indexed('NarevoMoment', { storybookId: 'ID' }),
    `items { id userId _version _deleted } nextToken startedAt`,
  ),
  /** All moments of a journal, as the 3D view shows them. */
  sceneMoments: query(
    'momentsOfStory',
    indexed('NarevoMoment', { storybookId: 'ID', date: 'ModelStringKeyConditionInput' }),
    `
      items {
        id title description date location position narevoUser { id fullName }
        media { items { id mediatype signedMedia { mediumImage thumbnailImage } _deleted } nextToken startedAt }
        _version _deleted
      }
      nextToken startedAt
    `,
  ),
  /** All moments of a journal, with as much as it takes to put them in order. */
  momentPlaces: query(
    'momentsOfStory',
    { storybookId: 'ID', limit: EVERY_RECORD },
    `
      items {
        id title description date position colorTheme narevoUser { id fullName }
        media { items { id mediatype signedMedia { smallImage thumbnailImage } _deleted } nextToken startedAt }
        _version _deleted
      }
      nextToken startedAt
    `,
  ),
  getNarevoMoment: query(
    'getNarevoMoment',
    { id: 'ID!' },
    `
    id title ${momentRights} description location date created modified published userId storybookId
    media {
      items {
        id momentId dbmomentId aurl filename width height signedMedia { largeImage audioFile videoFile } mediatype created
        ${syncFields}
      }
      nextToken startedAt
    }
    comments {
      items {
        id dbmomentId momentId acomment ${commentRights} submitDate isRemoved dbuserId userId ${syncFields}
      }
      nextToken startedAt
    }
    likes {
      items {
        id created modified likeType momentId storybookId astate dbuserId userId ${syncFields}
      }
      nextToken startedAt
    }
    narevoUser { id fullName profilePic } ${syncFields}
  `,
  ),

  narevoCommentByMoment: query(
    'NarevoCommentByMoment',
    indexed('NarevoComment', { momentId: 'ID', submitDate: 'ModelStringKeyConditionInput' }),
    `
      items {
        id dbId dbmomentId momentId acomment ${commentRights} submitDate isRemoved dbuserId userId
        narevoUser { id fullName alias profilePic username }
        narevoMoment {
          id dbId title description location date created modified published dbuserId userId dbstorybookId
          storybookId ${syncFields}
        }
        ${syncFields}
      }
      nextToken startedAt
    `,
  ),

  listNarevoCategorys: query(
    'listNarevoCategorys',
    listed('NarevoCategory'),
    `
    items {
      ${categoryFields} narevoStorybookcategories { nextToken startedAt } ${syncFields}
    }
    nextToken startedAt
  `,
  ),
};
