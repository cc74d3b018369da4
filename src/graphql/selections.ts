/** Parts of selections that several documents share. They are written into the texts in place. */

const pagingOnly = (connections: string[]) => connections.map((name) => `${name} { nextToken startedAt }`).join(' ');

export const syncFields = '_version _deleted _lastChangedAt createdAt updatedAt';

/** What the server lets the person do. Asked for in full, so that every screen finds all of it with the record. */
export const journalRights = `
  may {
    role teamRole read edit delete restore setState arrange addMoment share shareLink like comment report chat
  }
`;
export const momentRights = 'may { edit delete comment like }';
export const commentRights = 'may { edit delete }';
export const teamRights = 'may { role edit delete manage grantRole addJournal }';

export const userBriefFields = 'id fullName profilePic acccountType aboutMe _version _deleted _lastChangedAt';

export const userLegacyFields = `
  id dbId username fullName email phoneNumber alias profilePic isActive dateJoined isVerified lastLogin isSuperuser
  country dateBirth allowedTermsOfUser created modified isMobileUser isMobileVerified isEmailVerified countryCode
  platform aboutMe languageCodeId momentOrder momentOrderBy seenWizard hasBlog acceptedCookiePolicy isDeleted
`;

export const userConnectionStubs = pagingOnly([
  'narevoMoments',
  'narevoMobiledevices',
  'narevoStorybooks',
  'narevoContributerequests',
  'narevoLikes',
  'narevoProtectedstorybooks',
  'narevoUserfollowersByFollower',
  'narevoUserfollowersByUser',
  'narevoStoryownershiprequestsByUser',
  'narevoStoryownershiprequestsByRequestor',
  'narevoCampaignparticipants',
  'narevoUserdownloaddatarequests',
  'narevoInvites',
  'narevoSharesInvites',
  'narevoSharesInvitesSentToMe',
]);

/** A user in full, with the language; of the connections only where they stand. */
export const userWithLanguage = `
  ${userLegacyFields} narevoLanguage { id languageCode language ${syncFields} } ${userConnectionStubs} ${syncFields}
`;

export const journalLegacyFields = `
  id dbId created modified name filename dbuserId userId isPublic deleteFlag keepMoments arrangement
  pInterestImportingFlag astate description eventEndDate eventStartDate isEventStorybook slug isTopPick
  isDefaultBlog syncUuid aviews isFeatured commenting asearch
`;

export const journalConnectionStubs = pagingOnly([
  'narevoMoments',
  'narevoContributerequests',
  'narevoLikes',
  'narevoProtectedstorybooks',
  'narevoStorybookreportings',
  'narevoCampaignparticipants',
  'narevoStoryownershiprequests',
  'narevoStorybookcategories',
  'narevoInvites',
  'narevoSharesInvites',
]);

export const mediaItemFields = `
  id momentId aurl filename width height signedMedia { largeImage audioFile videoFile } mediatype created
`;

/** A journal without a cover of its own shows its first photo, which may be another one now. */
export const coveredJournal = 'narevoStorybook { id signedImage { largeImage mediumImage smallImage } }';

export const categoryFields = `
  id dbId created modified categoryName description isActive categoryImage filename slug isDeleted
`;

export const categoryLinks = `
  narevoStorybookcategories {
    items {
      id categoryId storybookId ${syncFields} narevoCategory { id categoryName }
    }
    nextToken startedAt
  }
`;

export const journalLinkFields = 'id link storybookId permission linkType _deleted';

export const journalLinks = `narevoStorybookLinks { items { ${journalLinkFields} } nextToken startedAt }`;

export const shareRowFields = `
  id sharedToFullName sharedToEmailAddress sharedToPhoneNumber shareFromUserID shareToUserID storybookId permission
  signupUrl
`;

export const shareParties = `
  shareFromUser { id fullName profilePic _deleted } shareToUser { id fullName profilePic _deleted }
`;

export const shares = `
  narevoSharesInvites {
    items {
      ${shareRowFields} ${shareParties} _version _deleted createdAt modified
    }
    nextToken startedAt
  }
`;

export const inviteFields = `
  id dbId inviteeName aemail phoneNumber dbsharerId sharerId dbstorybookId storybookId permission signupUrl created
  modified ${syncFields}
`;

export const contributeRequestFields = `
  id dbId created modified astatus dbrequstedById requstedById dbstorybookId storybookId requestType ${syncFields}
`;

export const teamLinkFields = `
  id teamId storybookContributors groupId
  narevoGroup {
    id groupName groupDescription groupVisibility _version _deleted
  }
  _deleted _version
`;

export const teamLinks = `narevoTeamStorybooks { items { ${teamLinkFields} } }`;

export const teamCreator = 'createdByNarevoUser { id fullName profilePic acccountType username }';

export const teamFields = `
  id created modified createdByUserId ${teamRights} teamName teamImage teamTabLabel teamMemberVisibility enabledSubGroups
  selectedTeamBackground enabledTeamManagers teamManagersTabName acccountType deleteTime ${teamCreator}
  _version _deleted
`;

/** There is one for each team or sub-group, whose id tells them apart. */
export const groupChatFields = 'id: groupId groupId teamId chimeGroupId created modified deleteTime _version _deleted';

export const groupMemberships = `
  narevoUserGroups {
    items {
      id created modified groupId userId narevoGroups { id groupName _deleted } _version _deleted
    }
  }
`;

/** A journal's likes, each with the person behind it. */
export const reactionsWithUser = `
  narevoLikes {
    items {
      id created modified likeType deleteTime reaction momentId storybookId astate userId
      _version _deleted _lastChangedAt narevoStorybook { id _version _deleted _lastChangedAt }
      narevoUser { id fullName profilePic acccountType aboutMe }
    }
    nextToken startedAt
  }
`;

/** What a journal shows as a book in a list. Long lists of them are read while somebody scrolls, so every field counts. */
export const bookFields = `
  id created modified name filename may { role read like } signedImage { mediumImage } userId astate privateStateType coverStyle
  deleteFlag _version _deleted narevoUser { id fullName profilePic }
  narevoLikes {
    items { id userId reaction deleteTime _version _deleted narevoUser { id fullName profilePic acccountType } }
    nextToken startedAt
  }
`;

export const ebookThemeFields = `
  id created modified themeName starsRequiredToRedeem coverImage previewURL themeOptions themeStyles themeConstants
  themeHtmlTemplate deleteTime _version _deleted
`;

export const ebookFields = `
  id userId storybookId created modified ebookThemeId userOptions deleteTime making ebookPath coverImagePath outdated
  narevoStorybook { id name userId astate deleteFlag numberActiveMoments _version } ebookTheme { ${ebookThemeFields} }
  isDownloaded downloadedAt isPaid _version _deleted
`;

export const blockFields = 'id blockedByUserId blockedUserId blockedDate unblockedDate blockType';

export const blockedUser = 'blockedUser { id username fullName profilePic dateJoined isVerified }';

export const blockedByUser = 'blockedByUser { id username fullName profilePic dateJoined isVerified }';

const chatPerson = 'id fullName profilePic acccountType _deleted';
export const channelFields = `
  id created name profilePic createdByUserId user1Id user2Id storybookId teamId lastMessageTimestamp
  user1 { ${chatPerson} } user2 { ${chatPerson} } narevoStorybook { id signedImage { smallImage } } _version _deleted
`;
export const channelMemberFields = 'id created channelId userId state lastRead _version _deleted';
export const messageFields = `
  id created channelId senderId content filename attachmentName attachmentSize attachmentType width height replyToId redacted
  sender { id fullName profilePic _deleted } signedFile { mediumImage originalImage }
  reply { id senderId content filename redacted sender { id fullName _deleted } _deleted } _version _deleted
`;
