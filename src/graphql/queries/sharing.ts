import { indexed, query } from '../document.ts';
import { bookFields, shareParties, shareRowFields } from '../selections.ts';

const shareIndex = (key: string) => indexed('NarevoStorybookSharesAndInvites', { [key]: 'ID' });

const sharesToUser = (selection: string) =>
  query('NarevoSharesAndInvitesByShareToUser', shareIndex('shareToUserID'), selection);

export const sharesFromUser = (selection: string) =>
  query('NarevoSharesAndInvitesByShareFromUser', shareIndex('shareFromUserID'), selection);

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
};
