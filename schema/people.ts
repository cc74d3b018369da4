/*
 * Describes, as plain data, the records around a person's account, from profile, devices and
 * follows to shares, requests, comments, likes and notifications. Nothing is computed here except
 * by `legacy`, which adds number fields to a record when the module loads. `schema/index.ts`
 * merges the object with the other groups, and its `describe` derives from each entry which fields
 * are writable, hidden and sorted. Entries refer to each other, and to journals and moments, by
 * record name in `links` and by field name in `by`, `unique`, `kept` and `private`, so a rename
 * has to be carried through all of these strings.
 */
import { legacy, type RecordType } from './define.ts';

/**
 * The closing `as const satisfies` checks each entry's shape yet keeps the literal names, from
 * which `RecordName` follows. It doesn't check that a field or record named in `links`, `kept` or
 * `unique` exists, as these are plain strings to `RecordType`; the `by` of a `one` link must
 * merely end in "Id" or "ID". In `NarevoLike`, `start` and `unique` work together: when u1 likes
 * journal j1, `momentId` becomes "-", so a second such like gives (u1, -, j1) again and breaks the
 * rule of one live record. With null there, an SQL unique index would by default count both as
 * different.
 */
export const people = {
  /** A person's account as others and the app see it; sign-in secrets live with the accounts, never here. */
  NarevoUser: {
    fields: {
      id: 'ID',
      ...legacy('dbId'),
      username: 'String',
      fullName: 'String',
      email: 'String',
      phoneNumber: 'String',
      alias: 'String',
      profilePic: 'String',
      isActive: 'Boolean',
      dateJoined: 'String',
      isVerified: 'Boolean',
      lastLogin: 'String',
      isSuperuser: 'Boolean',
      country: 'String',
      dateBirth: 'String',
      allowedTermsOfUser: 'Boolean',
      isMobileUser: 'Boolean',
      isMobileVerified: 'Boolean',
      isEmailVerified: 'Boolean',
      countryCode: 'Int',
      platform: 'String',
      aboutMe: 'String',
      languageCodeId: 'ID',
      momentOrder: 'String',
      momentOrderBy: 'String',
      seenWizard: 'Boolean',
      hasBlog: 'Boolean',
      acceptedCookiePolicy: 'Boolean',
      isDeleted: 'Boolean',
      deletedAccountAt: 'Time',
      /** "normal", "parent" (may own child accounts and teams) or "child". */
      acccountType: 'String',
      parentId: 'ID',
      /** A child's parent account has it from somebody who left a team, and doesn't read what the child wrote for itself alone. */
      passedOn: 'Boolean',
      /** Nobody can sign in as this child until somebody who looks after it sets a new password. */
      needsPassword: 'Boolean',
      userSearch: 'String',
      selectedAppBackground: 'String',
      currentAppBackgroundSelection: 'String',
      customAppBackgroundImage: 'String',
      appBackgroundBlurOpacity: 'Float',
      memberOfParentGroups: 'String',
    },
    links: {
      signedProfilePhoto: { signed: 'photo', of: 'profilePic' },
      narevoLanguage: { one: 'NarevoLanguage', by: 'languageCodeId' },
      narevoMoments: { many: 'NarevoMoment', by: 'userId' },
      narevoMobiledevices: { many: 'NarevoMobiledevice', by: 'userId' },
      narevoStorybooks: { many: 'NarevoStorybook', by: 'userId' },
      narevoContributerequests: { many: 'NarevoContributerequest', by: 'requstedById' },
      narevoLikes: { many: 'NarevoLike', by: 'userId' },
      narevoProtectedstorybooks: { many: 'NarevoProtectedstorybook', by: 'ownerId' },
      narevoUserfollowersByFollower: { many: 'NarevoUserfollower', by: 'followerId' },
      narevoUserfollowersByUser: { many: 'NarevoUserfollower', by: 'userId' },
      narevoStoryownershiprequestsByUser: { many: 'NarevoStoryownershiprequest', by: 'newownerId' },
      narevoStoryownershiprequestsByRequestor: { many: 'NarevoStoryownershiprequest', by: 'requestorId' },
      narevoCampaignparticipants: { many: 'NarevoCampaignparticipant', by: 'userId' },
      narevoUserdownloaddatarequests: { many: 'NarevoUserdownloaddatarequest', by: 'userId' },
      narevoInvites: { many: 'NarevoInvite', by: 'sharerId' },
      narevoSharesInvites: { many: 'NarevoStorybookSharesAndInvites', by: 'shareFromUserID' },
      narevoSharesInvitesSentToMe: { many: 'NarevoStorybookSharesAndInvites', by: 'shareToUserID' },
      narevoEbooks: { many: 'NarevoUserEbook', by: 'userId' },
      narevoUserRewardBalance: { many: 'NarevoUserRewardBalance', by: 'userId' },
      narevoUserRedeems: { many: 'NarevoUserRedeem', by: 'userId' },
      narevoUserConfig: { many: 'NarevoUserConfig', by: 'userId', single: true },
      childAccounts: { many: 'NarevoUser', by: 'parentId' },
      narevoUserGroups: { many: 'NarevoUserGroups', by: 'userId' },
      narevoTeamUsers: { many: 'NarevoTeamUsers', by: 'userId' },
      narevoTeamStorybooks: { many: 'NarevoTeamStorybooks', by: '_author' },
    },
    /**
     * Children are followed only by those who have to do with them. Whom somebody has blocked is not asked here. Whoever looks
     * after a child changes its account, gives it a password and deletes it.
     */
    may: { follow: 'Boolean', lookAfter: 'Boolean' },
    queries: {
      userByEmailaddress: { by: 'email', sort: 'created' },
      userByPhoneNumber: { by: 'phoneNumber', sort: 'created' },
      userByUserName: { by: 'username' },
    },
    search: ['fullName'],
    // Addresses and names to sign in with change through the account, where they are proved.
    kept: [
      'username',
      'email',
      'phoneNumber',
      'isActive',
      'isVerified',
      'isEmailVerified',
      'isMobileVerified',
      'isSuperuser',
      'userSearch',
      'dateJoined',
      'lastLogin',
      'isDeleted',
      'deletedAccountAt',
      'passedOn',
      'needsPassword',
    ],
    private: [
      'email',
      'phoneNumber',
      'lastLogin',
      'isSuperuser',
      'country',
      'dateBirth',
      'allowedTermsOfUser',
      'isMobileUser',
      'isMobileVerified',
      'isEmailVerified',
      'countryCode',
      'platform',
      'languageCodeId',
      'narevoLanguage',
      'momentOrder',
      'momentOrderBy',
      'seenWizard',
      'hasBlog',
      'acceptedCookiePolicy',
      'memberOfParentGroups',
      'deletedAccountAt',
      'parentId',
      'passedOn',
      'needsPassword',
      'childAccounts',
    ],
    generated: { userSearch: 'lower("fullName")' },
  },

  NarevoLanguage: {
    fields: { id: 'ID', languageCode: 'ID!', language: 'String' },
  },

  /** A person's role; "template_creator" makes their journals templates. */
  NarevoUserConfig: {
    key: 'userId',
    fields: { id: 'ID', userId: 'ID!', userRole: 'String!' },
    queries: { NarevoUserConfigByRole: { by: 'userRole' } },
  },

  NarevoUserReferral: {
    fields: {
      id: 'ID',
      referFromUserId: 'ID!',
      referToUserId: 'ID!',
      referToUserSignedUp: 'Boolean',
      referralMessage: 'String',
    },
    links: { referToUser: { one: 'NarevoUser', by: 'referToUserId' } },
    queries: { NarevoReferralsFromUser: { by: 'referFromUserId' } },
    unique: ['referToUserId'],
  },

  NarevoUserdownloaddatarequest: {
    fields: {
      id: 'ID',
      ...legacy('dbuserId'),
      downloadDataRequest: 'String',
      resolved: 'Boolean',
      expired: 'Boolean',
      zipUrl: 'String',
      userId: 'ID!',
    },
    links: { narevoUser: { one: 'NarevoUser', by: 'userId' } },
    queries: { NarevoUserdownloaddatarequestByUser: { by: 'userId' } },
  },

  /** A phone or browser that gets push messages. */
  NarevoMobiledevice: {
    fields: { id: 'ID', ...legacy('dbId', 'dbuserId'), deviceToken: 'String!', deviceType: 'String', userId: 'ID!' },
    queries: { NarevoMobiledeviceByUser: { by: 'userId' } },
    // In this order it also finds everybody who has used a phone.
    unique: ['deviceToken', 'userId'],
  },

  NarevoComment: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbmomentId', 'dbuserId'),
      acomment: 'String',
      submitDate: 'Time',
      isRemoved: 'Boolean',
      momentId: 'ID!',
      userId: 'ID!',
    },
    links: {
      narevoUser: { one: 'NarevoUser', by: 'userId' },
      narevoMoment: { one: 'NarevoMoment', by: 'momentId' },
    },
    queries: { NarevoCommentByMoment: { by: 'momentId', sort: 'submitDate' } },
    may: { edit: 'Boolean', delete: 'Boolean' },
  },

  /** A like of a journal or of a moment; "-" stands in the field of the other kind. */
  NarevoLike: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbmomentId', 'dbstorybookId', 'dbuserId'),
      likeType: 'String!',
      astate: 'Int',
      reaction: 'ReactionType',
      momentId: 'ID!',
      storybookId: 'ID!',
      userId: 'ID!',
    },
    links: {
      narevoMoment: { one: 'NarevoMoment', by: 'momentId' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
      narevoUser: { one: 'NarevoUser', by: 'userId' },
    },
    queries: {
      NarevoLikesByStoryBook: { by: 'storybookId' },
      NarevoLikesByUser: { by: 'userId' },
      NarevoLikesByMoment: { by: 'momentId' },
    },
    start: { momentId: '-', storybookId: '-' },
    unique: ['userId', 'momentId', 'storybookId'],
  },

  NarevoUserfollower: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbfollowerId', 'dbuserId'),
      active: 'Boolean',
      /** Who follows. */
      followerId: 'ID!',
      /** Who is followed. */
      userId: 'ID!',
    },
    links: {
      narevoFollower: { one: 'NarevoUser', by: 'followerId' },
      narevoUser: { one: 'NarevoUser', by: 'userId' },
    },
    queries: {
      GetPeopleIFollow: { by: 'followerId', sort: 'created' },
      GetAllMyFollowers: { by: 'userId', sort: 'created' },
    },
    unique: ['followerId', 'userId'],
  },

  /** A journal shared with a person, who may not have an account yet. */
  NarevoStorybookSharesAndInvites: {
    plural: 'NarevoStorybookSharesAndInvites',
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbshareFromUserID', 'dbshareToUserID', 'dbstorybookId'),
      sharedToFullName: 'String',
      sharedToEmailAddress: 'String',
      sharedToPhoneNumber: 'String',
      permission: 'String!',
      signupUrl: 'String',
      shareFromUserID: 'ID!',
      shareToUserID: 'ID',
      storybookId: 'ID!',
    },
    links: {
      shareFromUser: { one: 'NarevoUser', by: 'shareFromUserID' },
      shareToUser: { one: 'NarevoUser', by: 'shareToUserID' },
      narevoStorybook: { one: 'NarevoStorybook', by: 'storybookId' },
    },
    queries: {
      NarevoSharesAndInvitesByShareFromUser: { by: 'shareFromUserID' },
      NarevoSharesAndInvitesByShareToUser: { by: 'shareToUserID' },
      NarevoSharesAndInvitesByStorybook: { by: 'storybookId' },
    },
  },

  NarevoInvite: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbsharerId', 'dbstorybookId'),
      inviteeName: 'String',
      aemail: 'String',
      phoneNumber: 'String',
      sharerId: 'ID!',
      storybookId: 'ID!',
      permission: 'String',
      signupUrl: 'String',
    },
    queries: { NarevoInvitesByUser: { by: 'sharerId' }, NarevoInvitesByStorybook: { by: 'storybookId' } },
  },

  /** Somebody asks to contribute to, read or chat in a journal. */
  NarevoContributerequest: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbrequstedById', 'dbstorybookId'),
      astatus: 'String',
      requstedById: 'ID!',
      storybookId: 'ID!',
      requestType: 'String',
    },
    queries: {
      NarevoContributeByRequestType: { by: 'requestType' },
      NarevoContributeByStorybook: { by: 'storybookId' },
      NarevoContributeByRequestedBy: { by: 'requstedById' },
      NarevoContributeByRequestTypeRequested: { by: 'requestType', sort: 'requstedById' },
    },
    start: { astatus: 'pending', requestType: 'contribute' },
  },

  /** An address that grants its holder a permission on a journal. */
  NarevoStorybookLink: {
    fields: { id: 'ID', link: 'String!', storybookId: 'ID!', permission: 'String!', linkType: 'String' },
  },

  NarevoBlockedUser: {
    fields: {
      id: 'ID',
      blockedByUserId: 'ID!',
      blockedUserId: 'ID!',
      blockedDate: 'Time',
      unblockedDate: 'Time',
      blockType: 'String',
    },
    links: {
      blockedUser: { one: 'NarevoUser', by: 'blockedUserId' },
      blockedByUser: { one: 'NarevoUser', by: 'blockedByUserId' },
    },
    queries: { NarevoBlockedByUser: { by: 'blockedByUserId' }, NarevoBlockedUser: { by: 'blockedUserId' } },
    unique: ['blockedByUserId', 'blockedUserId'],
  },

  NarevoStorybookreporting: {
    fields: {
      id: 'ID',
      timeOfReport: 'String',
      timeOfVerification: 'String',
      reportStatus: 'String',
      description: 'String',
      reason: 'String!',
      reportedStorybookId: 'ID!',
      reporterId: 'ID!',
    },
    links: {
      narevoStorybook: { one: 'NarevoStorybook', by: 'reportedStorybookId' },
      narevoUser: { one: 'NarevoUser', by: 'reporterId' },
    },
    queries: {
      NarevoStorybookreportingByReporter: { by: 'reporterId' },
      NarevoStorybookreportingByStorybook: { by: 'reportedStorybookId' },
    },
    start: { reportStatus: 'pending' },
  },

  NarevoNotification: {
    fields: {
      id: 'ID',
      ...legacy('dbId', 'dbuserId'),
      /** Who gets it. */
      userId: 'ID!',
      /** Who acted. */
      narevoNotificationTargetUserId: 'ID!',
      narevoNotificationTargetStorybookId: 'ID',
      emphasizedWord: 'String',
      description: 'String',
      isRead: 'Boolean',
      atype: 'String',
      callToAction: 'String',
      /** JSON text: names that the display text needs. */
      notificationParameters: 'String',
    },
    links: {
      narevoUser: { one: 'NarevoUser', by: 'userId' },
      recipients: { one: 'NarevoUser', by: 'userId' },
      targetUser: { one: 'NarevoUser', by: 'narevoNotificationTargetUserId' },
      targetStorybook: { one: 'NarevoStorybook', by: 'narevoNotificationTargetStorybookId' },
    },
    queries: { NarevoNotificationsByUser: { by: 'userId', sort: 'created' } },
    kept: ['notificationParameters'],
    start: { isRead: false },
  },
} as const satisfies Record<string, RecordType>;
