import type { RecordType } from './define.ts';

export const chat = {
  /** A conversation of two people, of a group, or of everybody in a journal. */
  NarevoChannel: {
    fields: {
      id: 'ID',
      /** What a group is called. Two people see each other's names instead. */
      name: 'String',
      /** Object name of a group's picture, or of the journal's cover. */
      profilePic: 'String',
      /** Who moderates it: lets people in and out, and changes how it is called. */
      createdByUserId: 'ID!',
      user1Id: 'ID',
      user2Id: 'ID',
      storybookId: 'ID',
      /** The team whose people it is for; with a group, only those of this sub-group. */
      teamId: 'ID',
      groupId: 'ID',
      /** The two people, the journal, the team or the sub-group, who have one conversation however often it is opened. */
      about: 'ID',
      lastMessageTimestamp: 'Time',
    },
    links: {
      user1: { one: 'NarevoUser', by: 'user1Id' },
      user2: { one: 'NarevoUser', by: 'user2Id' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
    },
    kept: ['teamId', 'groupId', 'about', 'lastMessageTimestamp'],
    unique: ['about'],
  },

  /** That somebody is or was in a conversation. */
  NarevoChannelMember: {
    fields: {
      id: 'ID',
      channelId: 'ID!',
      userId: 'ID!',
      /** "in", "left" by themselves, or "banned". */
      state: 'String!',
      /** When the newest message was written that they have seen. */
      lastRead: 'Time',
    },
    links: {
      channel: { one: 'NarevoChannel', by: 'channelId' },
      narevoUser: { one: 'NarevoUser', by: 'userId' },
    },
    queries: {
      NarevoChannelMembersByUser: { by: 'userId' },
      NarevoChannelMembersByChannel: { by: 'channelId' },
    },
    private: ['lastRead'],
    start: { state: 'in' },
    unique: ['channelId', 'userId'],
  },

  NarevoChannelMessage: {
    fields: {
      id: 'ID',
      channelId: 'ID!',
      senderId: 'ID!',
      /** Plain text, in which mentions stand as "@{{type||id||name}}". */
      content: 'String',
      /** Object name of the file that came with it, what its sender calls it, its bytes and media type. */
      filename: 'String',
      attachmentName: 'String',
      attachmentSize: 'Int',
      attachmentType: 'String',
      /** Of a picture, in pixels, upright. */
      width: 'Int',
      height: 'Int',
      /** The message that it answers. */
      replyToId: 'ID',
      /** Taken back by its sender: nothing else is left of it. */
      redacted: 'Boolean',
    },
    links: {
      channel: { one: 'NarevoChannel', by: 'channelId' },
      sender: { one: 'NarevoUser', by: 'senderId' },
      reply: { one: 'NarevoChannelMessage', by: 'replyToId' },
      signedFile: { signed: 'image', of: 'filename' },
    },
    queries: { NarevoChannelMessagesByChannel: { by: 'channelId', sort: 'created' } },
    kept: ['width', 'height'],
    live: ['create', 'update'],
  },
} as const satisfies Record<string, RecordType>;
