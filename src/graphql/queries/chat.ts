import { indexed, query } from '../document.ts';
import { channelFields, channelMemberFields, messageFields } from '../selections.ts';

/** Queries of conversations, of who is in them, and of what is said there. */
export const chatQueries = {
  narevoChannelMembersByUser: query(
    'NarevoChannelMembersByUser',
    indexed('NarevoChannelMember', { userId: 'ID' }),
    `items { ${channelMemberFields} channel { ${channelFields} } } nextToken startedAt`,
  ),
  narevoChannelMembersByChannel: query(
    'NarevoChannelMembersByChannel',
    indexed('NarevoChannelMember', { channelId: 'ID' }),
    `items { ${channelMemberFields} narevoUser { id fullName profilePic dateJoined _deleted } } nextToken startedAt`,
  ),
  narevoChannelMessagesByChannel: query(
    'NarevoChannelMessagesByChannel',
    indexed('NarevoChannelMessage', { channelId: 'ID' }),
    `items { ${messageFields} } nextToken startedAt`,
  ),
};
