import { indexed, listed, query } from '../document.ts';
import {
  bookFields,
  contributeRequestFields,
  inviteFields,
  journalRights,
  shareParties,
  shareRowFields,
  syncFields,
  teamLinks,
} from '../selections.ts';

const shareIndex = (key: string) => indexed('NarevoStorybookSharesAndInvites', { [key]: 'ID' });

const sharesToUser = (selection: string) =>
  query('NarevoSharesAndInvitesByShareToUser', shareIndex('shareToUserID'), selection);

const sharesFromUser = (selection: string) =>
  query('NarevoSharesAndInvitesByShareFromUser', shareIndex('shareFromUserID'), selection);

const invites = `items { ${inviteFields} } nextToken startedAt`;
const contributeRequests = `items { ${contributeRequestFields} } nextToken startedAt`;

/** Queries of who a journal is shared with, who was invited and who asks to take part. */
export const sharingQueries = {
  narevoSharesAndInvitesByShareToUser: sharesToUser(`
    items { ${shareRowFields} narevoStorybook { ${bookFields} } createdAt _version _deleted } nextToken startedAt
  `),
  narevoSharesAndInvitesByShareToUserSearch: sharesToUser(`
    items {
      ${shareRowFields} ${shareParties}
      narevoStorybook {
        id name filename signedImage { smallImage } astate privateStateType coverStyle asearch deleteFlag
        narevoUser { id fullName profilePic _deleted } created modified _deleted
      }
      _version _deleted
    }
    nextToken startedAt
  `),
  narevoSharesAndInvitesByShareToUserFrnds: sharesToUser(`
    items {
      ${shareRowFields} shareFromUser { id fullName profilePic dateJoined username _deleted } _version _deleted
    }
    nextToken startedAt
  `),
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
  narevoSharesAndInvitesByShareFromUserFrnds: sharesFromUser(`
    items {
      ${shareRowFields} shareToUser { id fullName profilePic dateJoined username _deleted } _version _deleted
    }
    nextToken startedAt
  `),
  narevoSharesAndInvitesByStorybook: query(
    'NarevoSharesAndInvitesByStorybook',
    shareIndex('storybookId'),
    `
      items {
        ${shareRowFields} created modified deleteTime createdAt updatedAt shareFromUser { id fullName username profilePic _deleted }
        shareToUser { id fullName profilePic username _deleted } _version _deleted
      }
      nextToken startedAt
    `,
  ),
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
};
