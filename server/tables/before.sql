set check_function_bodies = off;
CREATE OR REPLACE FUNCTION public.count_moments()
 RETURNS trigger
 LANGUAGE plpgsql
AS $function$
   declare change int := (case when tg_op <> 'DELETE' and new."_deleted" is not true then 1 else 0 end)
     - (case when tg_op <> 'INSERT' and old."_deleted" is not true then 1 else 0 end);
   begin
     if change <> 0 then
       update "NarevoStorybook" set "numberActiveMoments" = coalesce("numberActiveMoments", 0) + change
       where "id" = case when tg_op = 'DELETE' then old."storybookId" else new."storybookId" end;
     end if;
     return null;
   end $function$;
CREATE OR REPLACE FUNCTION public.forget_device_keys()
 RETURNS trigger
 LANGUAGE plpgsql
AS $function$
   begin delete from "AccountKey" where "userId" = new."userId"; return null; end $function$;
CREATE OR REPLACE FUNCTION public.session_ended()
 RETURNS trigger
 LANGUAGE plpgsql
AS $function$
   begin perform pg_notify('sessions', old."id"); return null; end $function$;
create table "AcceptedChange" (
  "writeId" text collate "C" not null,
  "userId" text collate "C" not null,
  key text collate "C" not null,
  at timestamp with time zone not null default now()
);
create table "Account" (
  id text not null,
  name text not null,
  email text not null,
  "emailVerified" boolean not null,
  image text,
  "createdAt" timestamp with time zone not null default CURRENT_TIMESTAMP,
  "updatedAt" timestamp with time zone not null default CURRENT_TIMESTAMP,
  language text,
  "phoneNumber" text,
  "passwordState" text
);
create table "AccountCode" (
  id text not null,
  identifier text not null,
  value text not null,
  "expiresAt" timestamp with time zone not null,
  "createdAt" timestamp with time zone not null default CURRENT_TIMESTAMP,
  "updatedAt" timestamp with time zone not null default CURRENT_TIMESTAMP
);
create table "AccountKey" (
  id text not null,
  name text,
  "publicKey" text not null,
  "userId" text not null,
  "credentialID" text not null,
  counter integer not null,
  "deviceType" text not null,
  "backedUp" boolean not null,
  transports text,
  "createdAt" timestamp with time zone,
  aaguid text
);
create table "AccountSession" (
  id text not null,
  "expiresAt" timestamp with time zone not null,
  token text not null,
  "createdAt" timestamp with time zone not null default CURRENT_TIMESTAMP,
  "updatedAt" timestamp with time zone not null,
  "ipAddress" text,
  "userAgent" text,
  "userId" text not null
);
create table "AccountWay" (
  id text not null,
  "accountId" text not null,
  "providerId" text not null,
  "userId" text not null,
  "accessToken" text,
  "refreshToken" text,
  "idToken" text,
  "accessTokenExpiresAt" timestamp with time zone,
  "refreshTokenExpiresAt" timestamp with time zone,
  scope text,
  password text,
  "createdAt" timestamp with time zone not null default CURRENT_TIMESTAMP,
  "updatedAt" timestamp with time zone not null
);
create unlogged table "Attempt" (
  key text not null,
  times timestamp with time zone[] not null
);
create table "Job" (
  id bigint not null generated always as identity,
  kind text not null,
  input jsonb not null,
  due timestamp with time zone not null default now(),
  tries integer not null default 0,
  error text,
  once text
);
create table "MediaFile" (
  name text not null,
  owner text,
  path text,
  type text,
  size bigint,
  stored timestamp with time zone not null default now()
);
create table "Message" (
  id bigint not null generated always as identity,
  channel text not null,
  "to" text not null,
  subject text,
  body text not null,
  sent timestamp with time zone not null default now()
);
create table "MomentMedia" (
  id text collate "C" not null,
  _author text collate "C",
  "dbmomentId" bigint,
  aurl text,
  filename text,
  mediatype text collate "C",
  "localMediaPath" text,
  "momentId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoBlockedUser" (
  id text collate "C" not null,
  _author text collate "C",
  "blockedByUserId" text collate "C",
  "blockedUserId" text collate "C",
  "blockedDate" text collate "C",
  "unblockedDate" text collate "C",
  "blockType" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoCampaign" (
  id text collate "C" not null,
  _author text collate "C",
  title text,
  description text,
  "startDate" text collate "C",
  "endDate" text collate "C",
  "rewardDate" text collate "C",
  "voucherCount" bigint,
  "isActive" boolean,
  "campaignImage" text,
  slug text,
  "rewardTypeId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoCampaignparticipant" (
  id text collate "C" not null,
  _author text collate "C",
  "isWinner" boolean,
  "voucherCode" text,
  "rewardDate" text collate "C",
  "isReadRewarded" boolean,
  "campaignId" text collate "C",
  "storybookId" text collate "C",
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoCategory" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "categoryName" text,
  description text,
  "isActive" boolean,
  "categoryImage" text,
  filename text,
  slug text,
  "isDeleted" boolean,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoChatGPTResponse" (
  "storybookId" text collate "C" not null,
  _author text collate "C",
  title text,
  description text,
  language text,
  "regenerateTimestamp" text collate "C",
  "responseStatus" text,
  "chatGptResponse" text,
  "showPromptsInTimeline" boolean,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoComment" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbmomentId" bigint,
  "dbuserId" bigint,
  acomment text,
  "submitDate" text collate "C" not null default ''::text,
  "isRemoved" boolean,
  "momentId" text collate "C",
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoContributerequest" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbrequstedById" bigint,
  "dbstorybookId" bigint,
  astatus text,
  "requstedById" text collate "C" not null default ''::text,
  "storybookId" text collate "C",
  "requestType" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoEbookCategory" (
  id text collate "C" not null,
  _author text collate "C",
  "categoryTitle" text,
  "shortDescription" text,
  "categoryIndex" bigint,
  "isActive" boolean,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoEbookTheme" (
  id text collate "C" not null,
  _author text collate "C",
  "themeName" text,
  "coverImage" text,
  "previewURL" text,
  "themeOptions" text,
  "themeStyles" text,
  "themeConstants" text,
  "themeHtmlTemplate" text,
  "ebookCategoryId" text collate "C",
  "themeIndex" bigint,
  "starsRequiredToRedeem" bigint,
  "isActive" boolean,
  "themeSelectedCount" bigint,
  "searchTerms" text,
  "featuredType" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoGroupChat" (
  "groupId" text collate "C" not null,
  _author text collate "C",
  "teamId" text collate "C",
  "chimeGroupId" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoGroups" (
  id text collate "C" not null,
  _author text collate "C",
  "groupName" text,
  "groupDescription" text,
  "groupVisibility" text,
  "createdByUserId" text collate "C",
  "narevoTeamId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoInvite" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbsharerId" bigint,
  "dbstorybookId" bigint,
  "inviteeName" text,
  aemail text,
  "phoneNumber" text,
  "sharerId" text collate "C",
  "storybookId" text collate "C",
  permission text,
  "signupUrl" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoLanguage" (
  id text collate "C" not null,
  _author text collate "C",
  "languageCode" text collate "C",
  language text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoLike" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbmomentId" bigint,
  "dbstorybookId" bigint,
  "dbuserId" bigint,
  "likeType" text,
  astate bigint,
  reaction text collate "C",
  "momentId" text collate "C",
  "storybookId" text collate "C",
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoMobiledevice" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbuserId" bigint,
  "deviceToken" text,
  "deviceType" text,
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoMoment" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbuserId" bigint,
  "dbstorybookId" bigint,
  title text,
  description text,
  location text,
  date text collate "C" not null default ''::text,
  published boolean,
  "storybookId" text collate "C",
  "extraParams" text,
  "userId" text collate "C",
  "colorTheme" text,
  "position" double precision,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoNotification" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbuserId" bigint,
  "userId" text collate "C",
  "narevoNotificationTargetUserId" text collate "C",
  "narevoNotificationTargetStorybookId" text collate "C",
  "emphasizedWord" text,
  description text,
  "isRead" boolean,
  atype text,
  "callToAction" text,
  "notificationParameters" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoParentPermissions" (
  id text collate "C" not null,
  _author text collate "C",
  "roleId" text,
  "roleName" text,
  permissions text[],
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoParentTeams" (
  id text collate "C" not null,
  _author text collate "C",
  "parentId" text collate "C",
  "teamId" text collate "C",
  "roleId" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoProtectedstorybook" (
  id text collate "C" not null,
  _author text collate "C",
  "isDeleted" boolean,
  "ownerId" text collate "C",
  "protectedStorybookId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoReward" (
  id text collate "C" not null,
  _author text collate "C",
  "rewardName" text,
  "rewardType" text,
  "rewardDescription" text,
  "rewardImage" text,
  "starsRequiredToRedeem" bigint,
  "rewardCost" double precision,
  "rewardCurrency" text,
  "rewardIdentifier" text,
  country text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoRewardtype" (
  id text collate "C" not null,
  _author text collate "C",
  title text,
  description text,
  "isActive" boolean,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoStorybook" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbuserId" bigint,
  name text,
  filename text,
  "isPublic" boolean,
  "deleteFlag" boolean,
  "keepMoments" boolean,
  arrangement text,
  "pInterestImportingFlag" boolean,
  astate text,
  "privateStateType" text,
  description text,
  "eventEndDate" text,
  "eventStartDate" text,
  "isEventStorybook" boolean,
  slug text,
  "isTopPick" boolean,
  "isDefaultBlog" boolean,
  "syncUuid" text,
  aviews bigint,
  "isFeatured" boolean,
  commenting text,
  asearch text generated always as (lower(name)) stored,
  "localImagePath" text,
  "numberActiveMoments" bigint,
  "isCreatedFromTemplate" boolean,
  "userId" text collate "C",
  "coverStyle" text,
  "allowAIPrompts" boolean,
  created text collate "C" not null default ''::text,
  modified text collate "C" not null default ''::text,
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoStorybookLink" (
  id text collate "C" not null,
  _author text collate "C",
  link text,
  "storybookId" text collate "C",
  permission text,
  "linkType" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoStorybookSharesAndInvites" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbshareFromUserID" bigint,
  "dbshareToUserID" bigint,
  "dbstorybookId" bigint,
  "sharedToFullName" text,
  "sharedToEmailAddress" text,
  "sharedToPhoneNumber" text,
  permission text,
  "signupUrl" text,
  "shareFromUserID" text collate "C",
  "shareToUserID" text collate "C",
  "storybookId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoStorybookcategory" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbcategoryId" bigint,
  "dbstorybookId" bigint,
  "categoryId" text collate "C",
  "storybookId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoStorybookreporting" (
  id text collate "C" not null,
  _author text collate "C",
  "timeOfReport" text,
  "timeOfVerification" text,
  "reportStatus" text,
  description text,
  reason text,
  "reportedStorybookId" text collate "C",
  "reporterId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoStoryownershiprequest" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbnewownerId" bigint,
  "dbrequestorId" bigint,
  "dbstorybookId" bigint,
  email text,
  astatus text,
  "newownerId" text collate "C",
  "requestorId" text collate "C",
  "storybookId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoTeam" (
  id text collate "C" not null,
  _author text collate "C",
  "createdByUserId" text collate "C",
  "acccountType" text,
  "teamName" text,
  "teamImage" text,
  "teamTabLabel" text,
  "teamManagersTabName" text,
  "teamMemberVisibility" text,
  "enabledSubGroups" boolean,
  "enabledTeamManagers" boolean,
  "selectedTeamBackground" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoTeamInvites" (
  id text collate "C" not null,
  _author text collate "C",
  "teamId" text collate "C",
  "emailOrPhone" text,
  status text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoTeamStorybooks" (
  id text collate "C" not null,
  _author text collate "C",
  "teamId" text collate "C",
  "storybookId" text collate "C",
  "groupId" text collate "C",
  "storybookContributors" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoTeamUsers" (
  id text collate "C" not null,
  _author text collate "C",
  "teamId" text collate "C",
  "userId" text collate "C",
  "roleId" text,
  "createdByUserId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUser" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  username text,
  "fullName" text,
  email text,
  "phoneNumber" text,
  alias text,
  "profilePic" text,
  "isActive" boolean,
  "dateJoined" text,
  "isVerified" boolean,
  "lastLogin" text,
  "isSuperuser" boolean,
  country text,
  "dateBirth" text,
  "allowedTermsOfUser" boolean,
  "isMobileUser" boolean,
  "isMobileVerified" boolean,
  "isEmailVerified" boolean,
  "countryCode" bigint,
  platform text,
  "aboutMe" text,
  "languageCodeId" text collate "C",
  "momentOrder" text,
  "momentOrderBy" text,
  "seenWizard" boolean,
  "hasBlog" boolean,
  "acceptedCookiePolicy" boolean,
  "isDeleted" boolean,
  "deletedAccountAt" text collate "C",
  "acccountType" text,
  "parentId" text collate "C",
  "userSearch" text generated always as (lower("fullName")) stored,
  "selectedAppBackground" text,
  "currentAppBackgroundSelection" text,
  "customAppBackgroundImage" text,
  "appBackgroundBlurOpacity" double precision,
  "memberOfParentGroups" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserConfig" (
  "userId" text collate "C" not null,
  _author text collate "C",
  id text collate "C",
  "userRole" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserEbook" (
  id text collate "C" not null,
  _author text collate "C",
  "userId" text collate "C",
  "storybookId" text collate "C" not null default ''::text,
  "ebookThemeId" text collate "C",
  "userOptions" text,
  "ebookPath" text,
  "coverImagePath" text,
  "isDownloaded" boolean,
  "downloadedAt" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserGroups" (
  id text collate "C" not null,
  _author text collate "C",
  "groupId" text collate "C",
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserRedeem" (
  id text collate "C" not null,
  _author text collate "C",
  "redeemedStars" double precision,
  "recipientEmail" text,
  "eBookThemeId" text collate "C",
  "userId" text collate "C",
  "rewardId" text collate "C",
  "storybookId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserReferral" (
  id text collate "C" not null,
  _author text collate "C",
  "referFromUserId" text collate "C",
  "referToUserId" text collate "C",
  "referToUserSignedUp" boolean,
  "referralMessage" text,
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserRewardBalance" (
  id text collate "C" not null,
  _author text collate "C",
  "starBalance" double precision,
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserdownloaddatarequest" (
  id text collate "C" not null,
  _author text collate "C",
  "dbuserId" bigint,
  "downloadDataRequest" text,
  resolved boolean,
  expired boolean,
  "zipUrl" text,
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "NarevoUserfollower" (
  id text collate "C" not null,
  _author text collate "C",
  "dbId" bigint,
  "dbfollowerId" bigint,
  "dbuserId" bigint,
  active boolean,
  "followerId" text collate "C",
  "userId" text collate "C",
  created text collate "C" not null default ''::text,
  modified text collate "C",
  "deleteTime" bigint,
  "createdAt" text collate "C",
  "updatedAt" text collate "C",
  _version bigint not null default 1,
  _deleted boolean,
  "_lastChangedAt" double precision
);
create table "Setting" (
  name text not null,
  value text not null
);
create table "ShortLink" (
  code text collate "C" not null,
  "userId" text collate "C",
  data jsonb not null,
  made timestamp with time zone not null default now()
);
create table "StarEntry" (
  id bigint not null generated always as identity,
  "userId" text collate "C" not null,
  stars double precision not null,
  reason text not null,
  about text not null,
  at timestamp with time zone not null default now()
);
copy "AcceptedChange" ("writeId", "userId", key, at) from stdin;
\.
copy "Account" (id, name, email, "emailVerified", image, "createdAt", "updatedAt", language, "phoneNumber", "passwordState") from stdin;
X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	Ann	ann@example.com	t	\N	2027-01-01 07:51:22.552+00	2027-01-01 07:51:23.181+00	\N	\N	\N
\.
copy "AccountCode" (id, identifier, value, "expiresAt", "createdAt", "updatedAt") from stdin;
\.
copy "AccountKey" (id, name, "publicKey", "userId", "credentialID", counter, "deviceType", "backedUp", transports, "createdAt", aaguid) from stdin;
\.
copy "AccountSession" (id, "expiresAt", token, "createdAt", "updatedAt", "ipAddress", "userAgent", "userId") from stdin;
\.
copy "AccountWay" (id, "accountId", "providerId", "userId", "accessToken", "refreshToken", "idToken", "accessTokenExpiresAt", "refreshTokenExpiresAt", scope, password, "createdAt", "updatedAt") from stdin;
5YmKicnJAQuXx5QhZrHHFX1Oc0ACDSus	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	credential	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	\N	\N	\N	\N	c45629490c6f6d33a8608f7ca1c92f33:eda1c25e9e8cdb67a549e8e370419b4b9e7ad4ac43197d379188156f585a2bc84d4e91e8f7328720c68fb79f5c479f4255203f9169182e1984989ae03f6cbd1a	2027-01-01 07:51:22.561+00	2027-01-01 07:51:22.561+00
\.
copy "Attempt" (key, times) from stdin;
\.
copy "Job" (id, kind, input, due, tries, error, once) from stdin;
2	accounts	{}	2027-01-02 07:50:55.009+00	0	\N	accounts
1	purge	{}	2027-01-01 13:50:55.018+00	0	\N	purge
\.
copy "MediaFile" (name, owner, path, type, size, stored) from stdin;
\.
copy "Message" (id, channel, "to", subject, body, sent) from stdin;
\.
copy "MomentMedia" (id, _author, "dbmomentId", aurl, filename, mediatype, "localMediaPath", "momentId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoBlockedUser" (id, _author, "blockedByUserId", "blockedUserId", "blockedDate", "unblockedDate", "blockType", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoCampaign" (id, _author, title, description, "startDate", "endDate", "rewardDate", "voucherCount", "isActive", "campaignImage", slug, "rewardTypeId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoCampaignparticipant" (id, _author, "isWinner", "voucherCode", "rewardDate", "isReadRewarded", "campaignId", "storybookId", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoCategory" (id, _author, "dbId", "categoryName", description, "isActive", "categoryImage", filename, slug, "isDeleted", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
narevocategory-1	\N	\N	Health & Fitness	\N	t	\N	\N	health-fitness	f	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	\N	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	1	\N	1798789854537
narevocategory-2	\N	\N	DIY	\N	t	\N	\N	diy	f	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	\N	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	1	\N	1798789854538
narevocategory-3	\N	\N	Sports	\N	t	\N	\N	sports	f	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	\N	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	1	\N	1798789854539
narevocategory-4	\N	\N	Business	\N	t	\N	\N	business	f	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	\N	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	1	\N	1798789854540
narevocategory-5	\N	\N	Politics	\N	t	\N	\N	politics	f	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	\N	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	1	\N	1798789854541
narevocategory-6	\N	\N	Fashion	\N	t	\N	\N	fashion	f	2027-01-01T07:50:54.542Z	2027-01-01T07:50:54.542Z	\N	2027-01-01T07:50:54.542Z	2027-01-01T07:50:54.542Z	1	\N	1798789854542
narevocategory-7	\N	\N	Food & Recipe	\N	t	\N	\N	food-recipe	f	2027-01-01T07:50:54.543Z	2027-01-01T07:50:54.543Z	\N	2027-01-01T07:50:54.543Z	2027-01-01T07:50:54.543Z	1	\N	1798789854543
narevocategory-8	\N	\N	Travel	\N	t	\N	\N	travel	f	2027-01-01T07:50:54.544Z	2027-01-01T07:50:54.544Z	\N	2027-01-01T07:50:54.544Z	2027-01-01T07:50:54.544Z	1	\N	1798789854544
narevocategory-9	\N	\N	Entertainment	\N	t	\N	\N	entertainment	f	2027-01-01T07:50:54.545Z	2027-01-01T07:50:54.545Z	\N	2027-01-01T07:50:54.545Z	2027-01-01T07:50:54.545Z	1	\N	1798789854545
narevocategory-10	\N	\N	Lifestyle	\N	t	\N	\N	lifestyle	f	2027-01-01T07:50:54.546Z	2027-01-01T07:50:54.546Z	\N	2027-01-01T07:50:54.546Z	2027-01-01T07:50:54.546Z	1	\N	1798789854546
narevocategory-11	\N	\N	Family	\N	t	\N	\N	family	f	2027-01-01T07:50:54.547Z	2027-01-01T07:50:54.547Z	\N	2027-01-01T07:50:54.547Z	2027-01-01T07:50:54.547Z	1	\N	1798789854547
narevocategory-12	\N	\N	Technology	\N	t	\N	\N	technology	f	2027-01-01T07:50:54.548Z	2027-01-01T07:50:54.548Z	\N	2027-01-01T07:50:54.548Z	2027-01-01T07:50:54.548Z	1	\N	1798789854548
97f25a49-fa36-4a11-8927-68aaed5b7b8c	\N	\N	Birthday	\N	t	\N	\N	birthday	f	2027-01-01T07:50:54.549Z	2027-01-01T07:50:54.549Z	\N	2027-01-01T07:50:54.549Z	2027-01-01T07:50:54.549Z	1	\N	1798789854549
5be525d8-dfdd-40d9-9e78-1682e8d5b738	\N	\N	Wedding	\N	t	\N	\N	wedding	f	2027-01-01T07:50:54.550Z	2027-01-01T07:50:54.550Z	\N	2027-01-01T07:50:54.550Z	2027-01-01T07:50:54.550Z	1	\N	1798789854550
844b21bd-b92c-4dcf-9903-a0afbda96df2	\N	\N	Anniversary	\N	t	\N	\N	anniversary	f	2027-01-01T07:50:54.551Z	2027-01-01T07:50:54.551Z	\N	2027-01-01T07:50:54.551Z	2027-01-01T07:50:54.551Z	1	\N	1798789854551
954b1c1f-0dd5-4eef-80dc-bf28b9765f31	\N	\N	Baby & Parenting	\N	t	\N	\N	baby-parenting	f	2027-01-01T07:50:54.552Z	2027-01-01T07:50:54.552Z	\N	2027-01-01T07:50:54.552Z	2027-01-01T07:50:54.552Z	1	\N	1798789854552
13b58d3b-da71-45d6-ac28-05b2c8298d31	\N	\N	Friendship	\N	t	\N	\N	friendship	f	2027-01-01T07:50:54.553Z	2027-01-01T07:50:54.553Z	\N	2027-01-01T07:50:54.553Z	2027-01-01T07:50:54.553Z	1	\N	1798789854553
ad680ef1-0407-420f-815a-341ec84bc53e	\N	\N	Relationships	\N	t	\N	\N	relationships	f	2027-01-01T07:50:54.554Z	2027-01-01T07:50:54.554Z	\N	2027-01-01T07:50:54.554Z	2027-01-01T07:50:54.554Z	1	\N	1798789854554
3a41fd56-9b65-448f-9679-9dac427e4d56	\N	\N	Holidays & Festivals	\N	t	\N	\N	holidays-festivals	f	2027-01-01T07:50:54.555Z	2027-01-01T07:50:54.555Z	\N	2027-01-01T07:50:54.555Z	2027-01-01T07:50:54.555Z	1	\N	1798789854555
07039243-1f67-4148-99c4-5fe000df5544	\N	\N	School / Education	\N	t	\N	\N	school-education	f	2027-01-01T07:50:54.556Z	2027-01-01T07:50:54.556Z	\N	2027-01-01T07:50:54.556Z	2027-01-01T07:50:54.556Z	1	\N	1798789854556
6bb89f3b-8ee1-4bcf-8780-653928571f02	\N	\N	Art & Design	\N	t	\N	\N	art-design	f	2027-01-01T07:50:54.557Z	2027-01-01T07:50:54.557Z	\N	2027-01-01T07:50:54.557Z	2027-01-01T07:50:54.557Z	1	\N	1798789854557
6766feb6-a38f-46dc-ad55-84f889f64ef7	\N	\N	Music	\N	t	\N	\N	music	f	2027-01-01T07:50:54.558Z	2027-01-01T07:50:54.558Z	\N	2027-01-01T07:50:54.558Z	2027-01-01T07:50:54.558Z	1	\N	1798789854558
b0432eeb-1d63-4684-8999-bfd9703b1c49	\N	\N	Movies & TV	\N	t	\N	\N	movies-tv	f	2027-01-01T07:50:54.559Z	2027-01-01T07:50:54.559Z	\N	2027-01-01T07:50:54.559Z	2027-01-01T07:50:54.559Z	1	\N	1798789854559
6c95f9ab-4379-496d-96a4-d8dc8039f66f	\N	\N	Photography	\N	t	\N	\N	photography	f	2027-01-01T07:50:54.560Z	2027-01-01T07:50:54.560Z	\N	2027-01-01T07:50:54.560Z	2027-01-01T07:50:54.560Z	1	\N	1798789854560
7d19b1bf-9a21-4597-88ef-dd194e478235	\N	\N	Nature	\N	t	\N	\N	nature	f	2027-01-01T07:50:54.561Z	2027-01-01T07:50:54.561Z	\N	2027-01-01T07:50:54.561Z	2027-01-01T07:50:54.561Z	1	\N	1798789854561
5db0e05e-b07a-4eed-bbe3-05214ce9b78f	\N	\N	Animals & Pets	\N	t	\N	\N	animals-pets	f	2027-01-01T07:50:54.562Z	2027-01-01T07:50:54.562Z	\N	2027-01-01T07:50:54.562Z	2027-01-01T07:50:54.562Z	1	\N	1798789854562
38f1a424-f4c6-4feb-a462-c946b141a4f7	\N	\N	Gardening	\N	t	\N	\N	gardening	f	2027-01-01T07:50:54.563Z	2027-01-01T07:50:54.563Z	\N	2027-01-01T07:50:54.563Z	2027-01-01T07:50:54.563Z	1	\N	1798789854563
b639a086-3909-4fdf-b726-802bc7ac81a3	\N	\N	Home & Decor	\N	t	\N	\N	home-decor	f	2027-01-01T07:50:54.564Z	2027-01-01T07:50:54.564Z	\N	2027-01-01T07:50:54.564Z	2027-01-01T07:50:54.564Z	1	\N	1798789854564
ff88ccf2-7a17-4a9b-ac31-2ef8ff657a6b	\N	\N	History	\N	t	\N	\N	history	f	2027-01-01T07:50:54.565Z	2027-01-01T07:50:54.565Z	\N	2027-01-01T07:50:54.565Z	2027-01-01T07:50:54.565Z	1	\N	1798789854565
cf9e0c67-f770-4eb4-8040-52d407905de9	\N	\N	Science	\N	t	\N	\N	science	f	2027-01-01T07:50:54.566Z	2027-01-01T07:50:54.566Z	\N	2027-01-01T07:50:54.566Z	2027-01-01T07:50:54.566Z	1	\N	1798789854566
29588c4e-081d-448d-8171-62c9d942b9a5	\N	\N	Spirituality	\N	t	\N	\N	spirituality	f	2027-01-01T07:50:54.567Z	2027-01-01T07:50:54.567Z	\N	2027-01-01T07:50:54.567Z	2027-01-01T07:50:54.567Z	1	\N	1798789854567
f4c12387-04cb-4319-be74-daf3162c9410	\N	\N	Memorial	\N	t	\N	\N	memorial	f	2027-01-01T07:50:54.568Z	2027-01-01T07:50:54.568Z	\N	2027-01-01T07:50:54.568Z	2027-01-01T07:50:54.568Z	1	\N	1798789854568
e4ef7488-bbca-41b6-8e69-9ec76b5126ea	\N	\N	Career	\N	t	\N	\N	career	f	2027-01-01T07:50:54.569Z	2027-01-01T07:50:54.569Z	\N	2027-01-01T07:50:54.569Z	2027-01-01T07:50:54.569Z	1	\N	1798789854569
825f5e4f-9cd2-45d5-a0ca-bc7246e10c3a	\N	\N	Goals	\N	t	\N	\N	goals	f	2027-01-01T07:50:54.570Z	2027-01-01T07:50:54.570Z	\N	2027-01-01T07:50:54.570Z	2027-01-01T07:50:54.570Z	1	\N	1798789854570
f116f996-b0f7-4e38-a5c4-0965a86d11e5	\N	\N	Covid-19	\N	t	\N	\N	covid-19	f	2027-01-01T07:50:54.571Z	2027-01-01T07:50:54.571Z	\N	2027-01-01T07:50:54.571Z	2027-01-01T07:50:54.571Z	1	\N	1798789854571
10f9fd17-9d68-4485-8af6-0af01354ac58	\N	\N	Personal	\N	t	\N	\N	personal	f	2027-01-01T07:50:54.572Z	2027-01-01T07:50:54.572Z	\N	2027-01-01T07:50:54.572Z	2027-01-01T07:50:54.572Z	1	\N	1798789854572
3d39aa5a-aa3b-4ba5-81ab-c86a3508ff5d	\N	\N	Private	\N	t	\N	\N	private	f	2027-01-01T07:50:54.573Z	2027-01-01T07:50:54.573Z	\N	2027-01-01T07:50:54.573Z	2027-01-01T07:50:54.573Z	1	\N	1798789854573
eab33b16-36a2-42cf-88f6-11ac0fc17c01	\N	\N	Other	\N	t	\N	\N	other	f	2027-01-01T07:50:54.574Z	2027-01-01T07:50:54.574Z	\N	2027-01-01T07:50:54.574Z	2027-01-01T07:50:54.574Z	1	\N	1798789854574
narevocategory-assisted	\N	\N	AI-Assisted	\N	f	\N	\N	ai-assisted	f	2027-01-01T07:50:54.575Z	2027-01-01T07:50:54.575Z	\N	2027-01-01T07:50:54.575Z	2027-01-01T07:50:54.575Z	1	\N	1798789854575
\.
copy "NarevoChatGPTResponse" ("storybookId", _author, title, description, language, "regenerateTimestamp", "responseStatus", "chatGptResponse", "showPromptsInTimeline", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoComment" (id, _author, "dbId", "dbmomentId", "dbuserId", acomment, "submitDate", "isRemoved", "momentId", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoContributerequest" (id, _author, "dbId", "dbrequstedById", "dbstorybookId", astatus, "requstedById", "storybookId", "requestType", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoEbookCategory" (id, _author, "categoryTitle", "shortDescription", "categoryIndex", "isActive", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
classic	\N	Classic	Quiet pages that leave the word to your words and pictures	0	t	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	\N	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	1	\N	1798789854537
family	\N	Family	Warm colours for the years that go by so fast	1	t	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	\N	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	1	\N	1798789854538
travel	\N	Travel	Maps, tickets and long horizons	2	t	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	\N	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	1	\N	1798789854539
celebrations	\N	Celebrations	For weddings, birthdays and every other reason to dance	3	t	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	\N	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	1	\N	1798789854540
playful	\N	Playful	Big letters and bright shapes for young writers	4	t	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	\N	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	1	\N	1798789854541
\.
copy "NarevoEbookTheme" (id, _author, "themeName", "coverImage", "previewURL", "themeOptions", "themeStyles", "themeConstants", "themeHtmlTemplate", "ebookCategoryId", "themeIndex", "starsRequiredToRedeem", "isActive", "themeSelectedCount", "searchTerms", "featuredType", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
linen	\N	Linen	/pictures/ebooks/linen.webp	\N	{"isPremium":false,"upcoming":false}	{"paper":"#FBF8F2","ink":"#2F2A24","accent":"#8A6A3F","headings":"serif"}	{"picturesOnPage":2}	classic	classic	0	0	t	0	plain simple cream	trending	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	\N	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	1	\N	1798789854537
gallery	\N	Gallery	/pictures/ebooks/gallery.webp	\N	{"isPremium":false,"upcoming":false}	{"paper":"#FFFFFF","ink":"#1C1C1C","accent":"#5A5A5A","headings":"sans"}	{"picturesOnPage":1}	classic	classic	1	0	t	0	white photo album large	\N	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	\N	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	1	\N	1798789854538
evening-ink	\N	Evening Ink	/pictures/ebooks/evening-ink.webp	\N	{"isPremium":true,"upcoming":false}	{"paper":"#15202B","ink":"#F3EFE6","accent":"#E0B15E","headings":"serif"}	{"picturesOnPage":2}	classic	classic	2	5	t	0	dark night gold	\N	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	\N	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	1	\N	1798789854539
kitchen-table	\N	Kitchen Table	/pictures/ebooks/kitchen-table.webp	\N	{"isPremium":false,"upcoming":false}	{"paper":"#FFF6EC","ink":"#3B2A20","accent":"#C2562D","headings":"rounded"}	{"picturesOnPage":3}	family	family	0	0	t	0	home recipes everyday	trending	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	\N	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	1	\N	1798789854540
first-year	\N	First Year	/pictures/ebooks/first-year.webp	\N	{"isPremium":true,"upcoming":false}	{"paper":"#F2F8F5","ink":"#24403A","accent":"#2F7D6B","headings":"rounded"}	{"picturesOnPage":2}	family	family	1	5	t	0	baby newborn milestones	\N	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	\N	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	1	\N	1798789854541
grandparents	\N	Sunday at Grandma’s	/pictures/ebooks/grandparents.webp	\N	{"isPremium":true,"upcoming":false}	{"paper":"#F9F0F1","ink":"#44272C","accent":"#A54656","headings":"serif"}	{"picturesOnPage":2}	family	family	2	8	t	0	memories heritage generations	\N	2027-01-01T07:50:54.542Z	2027-01-01T07:50:54.542Z	\N	2027-01-01T07:50:54.542Z	2027-01-01T07:50:54.542Z	1	\N	1798789854542
slow-train	\N	Slow Train	/pictures/ebooks/slow-train.webp	\N	{"isPremium":false,"upcoming":false}	{"paper":"#F3F1E7","ink":"#23332F","accent":"#2C6E63","headings":"sans"}	{"picturesOnPage":3}	travel	travel	0	0	t	0	journey trip rail	\N	2027-01-01T07:50:54.543Z	2027-01-01T07:50:54.543Z	\N	2027-01-01T07:50:54.543Z	2027-01-01T07:50:54.543Z	1	\N	1798789854543
salt-and-wind	\N	Salt & Wind	/pictures/ebooks/salt-and-wind.webp	\N	{"isPremium":true,"upcoming":false}	{"paper":"#EFF6F9","ink":"#16323F","accent":"#0B6E8F","headings":"serif"}	{"picturesOnPage":2}	travel	travel	1	8	t	0	sea beach holiday coast	trending	2027-01-01T07:50:54.544Z	2027-01-01T07:50:54.544Z	\N	2027-01-01T07:50:54.544Z	2027-01-01T07:50:54.544Z	1	\N	1798789854544
high-trail	\N	High Trail	/pictures/ebooks/high-trail.webp	\N	{"isPremium":true,"upcoming":false}	{"paper":"#F4F2EC","ink":"#2B3324","accent":"#5E7339","headings":"sans"}	{"picturesOnPage":2}	travel	travel	2	8	t	0	mountains hiking nature	\N	2027-01-01T07:50:54.545Z	2027-01-01T07:50:54.545Z	\N	2027-01-01T07:50:54.545Z	2027-01-01T07:50:54.545Z	1	\N	1798789854545
confetti	\N	Confetti	/pictures/ebooks/confetti.webp	\N	{"isPremium":true,"upcoming":false}	{"paper":"#FFFDF6","ink":"#33264A","accent":"#8A4FC0","headings":"rounded"}	{"picturesOnPage":3}	celebrations	celebrations	0	5	t	0	birthday party	trending	2027-01-01T07:50:54.546Z	2027-01-01T07:50:54.546Z	\N	2027-01-01T07:50:54.546Z	2027-01-01T07:50:54.546Z	1	\N	1798789854546
white-roses	\N	White Roses	/pictures/ebooks/white-roses.webp	\N	{"isPremium":true,"upcoming":false}	{"paper":"#FDFBFA","ink":"#3A3330","accent":"#9A6B5E","headings":"serif"}	{"picturesOnPage":1}	celebrations	celebrations	1	12	t	0	wedding anniversary love	\N	2027-01-01T07:50:54.547Z	2027-01-01T07:50:54.547Z	\N	2027-01-01T07:50:54.547Z	2027-01-01T07:50:54.547Z	1	\N	1798789854547
winter-lights	\N	Winter Lights	/pictures/ebooks/winter-lights.webp	\N	{"isPremium":true,"upcoming":true}	{"paper":"#122B2A","ink":"#F5F0E1","accent":"#E5A84B","headings":"serif"}	{"picturesOnPage":2}	celebrations	celebrations	2	8	t	0	holidays festival season	\N	2027-01-01T07:50:54.548Z	2027-01-01T07:50:54.548Z	\N	2027-01-01T07:50:54.548Z	2027-01-01T07:50:54.548Z	1	\N	1798789854548
paper-rockets	\N	Paper Rockets	/pictures/ebooks/paper-rockets.webp	\N	{"isPremium":false,"upcoming":false}	{"paper":"#EEF3FF","ink":"#1E2A52","accent":"#3D5BD0","headings":"rounded"}	{"picturesOnPage":2}	playful	playful	0	0	t	0	kids school space	\N	2027-01-01T07:50:54.549Z	2027-01-01T07:50:54.549Z	\N	2027-01-01T07:50:54.549Z	2027-01-01T07:50:54.549Z	1	\N	1798789854549
wild-garden	\N	Wild Garden	/pictures/ebooks/wild-garden.webp	\N	{"isPremium":false,"upcoming":false}	{"paper":"#F3F9E9","ink":"#27371A","accent":"#55801F","headings":"rounded"}	{"picturesOnPage":2}	playful	playful	1	0	t	0	kids animals plants	\N	2027-01-01T07:50:54.550Z	2027-01-01T07:50:54.550Z	\N	2027-01-01T07:50:54.550Z	2027-01-01T07:50:54.550Z	1	\N	1798789854550
\.
copy "NarevoGroupChat" ("groupId", _author, "teamId", "chimeGroupId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoGroups" (id, _author, "groupName", "groupDescription", "groupVisibility", "createdByUserId", "narevoTeamId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoInvite" (id, _author, "dbId", "dbsharerId", "dbstorybookId", "inviteeName", aemail, "phoneNumber", "sharerId", "storybookId", permission, "signupUrl", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoLanguage" (id, _author, "languageCode", language, created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
af	\N	af	Afrikaans	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	\N	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	1	\N	1798789854537
ar	\N	ar	Arabic	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	\N	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	1	\N	1798789854538
bn	\N	bn	Bengali	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	\N	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	1	\N	1798789854539
hr	\N	hr	Croatian	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	\N	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	1	\N	1798789854540
cs	\N	cs	Czech	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	\N	2027-01-01T07:50:54.541Z	2027-01-01T07:50:54.541Z	1	\N	1798789854541
da	\N	da	Danish	2027-01-01T07:50:54.542Z	2027-01-01T07:50:54.542Z	\N	2027-01-01T07:50:54.542Z	2027-01-01T07:50:54.542Z	1	\N	1798789854542
nl	\N	nl	Dutch	2027-01-01T07:50:54.543Z	2027-01-01T07:50:54.543Z	\N	2027-01-01T07:50:54.543Z	2027-01-01T07:50:54.543Z	1	\N	1798789854543
en-uk	\N	en-uk	English (UK)	2027-01-01T07:50:54.544Z	2027-01-01T07:50:54.544Z	\N	2027-01-01T07:50:54.544Z	2027-01-01T07:50:54.544Z	1	\N	1798789854544
en-us	\N	en-us	English (US)	2027-01-01T07:50:54.545Z	2027-01-01T07:50:54.545Z	\N	2027-01-01T07:50:54.545Z	2027-01-01T07:50:54.545Z	1	\N	1798789854545
tl	\N	tl	Filipino	2027-01-01T07:50:54.546Z	2027-01-01T07:50:54.546Z	\N	2027-01-01T07:50:54.546Z	2027-01-01T07:50:54.546Z	1	\N	1798789854546
fi	\N	fi	Finnish	2027-01-01T07:50:54.547Z	2027-01-01T07:50:54.547Z	\N	2027-01-01T07:50:54.547Z	2027-01-01T07:50:54.547Z	1	\N	1798789854547
fr	\N	fr	French	2027-01-01T07:50:54.548Z	2027-01-01T07:50:54.548Z	\N	2027-01-01T07:50:54.548Z	2027-01-01T07:50:54.548Z	1	\N	1798789854548
de	\N	de	German	2027-01-01T07:50:54.549Z	2027-01-01T07:50:54.549Z	\N	2027-01-01T07:50:54.549Z	2027-01-01T07:50:54.549Z	1	\N	1798789854549
el	\N	el	Greek	2027-01-01T07:50:54.550Z	2027-01-01T07:50:54.550Z	\N	2027-01-01T07:50:54.550Z	2027-01-01T07:50:54.550Z	1	\N	1798789854550
gu	\N	gu	Gujarati	2027-01-01T07:50:54.551Z	2027-01-01T07:50:54.551Z	\N	2027-01-01T07:50:54.551Z	2027-01-01T07:50:54.551Z	1	\N	1798789854551
ht	\N	ht	Haitian Creole	2027-01-01T07:50:54.552Z	2027-01-01T07:50:54.552Z	\N	2027-01-01T07:50:54.552Z	2027-01-01T07:50:54.552Z	1	\N	1798789854552
ha	\N	ha	Hausa	2027-01-01T07:50:54.553Z	2027-01-01T07:50:54.553Z	\N	2027-01-01T07:50:54.553Z	2027-01-01T07:50:54.553Z	1	\N	1798789854553
haw	\N	haw	Hawaiian	2027-01-01T07:50:54.554Z	2027-01-01T07:50:54.554Z	\N	2027-01-01T07:50:54.554Z	2027-01-01T07:50:54.554Z	1	\N	1798789854554
he	\N	he	Hebrew	2027-01-01T07:50:54.555Z	2027-01-01T07:50:54.555Z	\N	2027-01-01T07:50:54.555Z	2027-01-01T07:50:54.555Z	1	\N	1798789854555
hi	\N	hi	Hindi	2027-01-01T07:50:54.556Z	2027-01-01T07:50:54.556Z	\N	2027-01-01T07:50:54.556Z	2027-01-01T07:50:54.556Z	1	\N	1798789854556
hmn	\N	hmn	Hmong	2027-01-01T07:50:54.557Z	2027-01-01T07:50:54.557Z	\N	2027-01-01T07:50:54.557Z	2027-01-01T07:50:54.557Z	1	\N	1798789854557
ig	\N	ig	Igbo	2027-01-01T07:50:54.558Z	2027-01-01T07:50:54.558Z	\N	2027-01-01T07:50:54.558Z	2027-01-01T07:50:54.558Z	1	\N	1798789854558
id	\N	id	Indonesian	2027-01-01T07:50:54.559Z	2027-01-01T07:50:54.559Z	\N	2027-01-01T07:50:54.559Z	2027-01-01T07:50:54.559Z	1	\N	1798789854559
ga	\N	ga	Irish	2027-01-01T07:50:54.560Z	2027-01-01T07:50:54.560Z	\N	2027-01-01T07:50:54.560Z	2027-01-01T07:50:54.560Z	1	\N	1798789854560
it	\N	it	Italian	2027-01-01T07:50:54.561Z	2027-01-01T07:50:54.561Z	\N	2027-01-01T07:50:54.561Z	2027-01-01T07:50:54.561Z	1	\N	1798789854561
ja	\N	ja	Japanese	2027-01-01T07:50:54.562Z	2027-01-01T07:50:54.562Z	\N	2027-01-01T07:50:54.562Z	2027-01-01T07:50:54.562Z	1	\N	1798789854562
ko	\N	ko	Korean	2027-01-01T07:50:54.563Z	2027-01-01T07:50:54.563Z	\N	2027-01-01T07:50:54.563Z	2027-01-01T07:50:54.563Z	1	\N	1798789854563
lo	\N	lo	Lao	2027-01-01T07:50:54.564Z	2027-01-01T07:50:54.564Z	\N	2027-01-01T07:50:54.564Z	2027-01-01T07:50:54.564Z	1	\N	1798789854564
lt	\N	lt	Lithuanian	2027-01-01T07:50:54.565Z	2027-01-01T07:50:54.565Z	\N	2027-01-01T07:50:54.565Z	2027-01-01T07:50:54.565Z	1	\N	1798789854565
lg	\N	lg	Luganda	2027-01-01T07:50:54.566Z	2027-01-01T07:50:54.566Z	\N	2027-01-01T07:50:54.566Z	2027-01-01T07:50:54.566Z	1	\N	1798789854566
mr	\N	mr	Marathi	2027-01-01T07:50:54.567Z	2027-01-01T07:50:54.567Z	\N	2027-01-01T07:50:54.567Z	2027-01-01T07:50:54.567Z	1	\N	1798789854567
no	\N	no	Norwegian	2027-01-01T07:50:54.568Z	2027-01-01T07:50:54.568Z	\N	2027-01-01T07:50:54.568Z	2027-01-01T07:50:54.568Z	1	\N	1798789854568
pl	\N	pl	Polish	2027-01-01T07:50:54.569Z	2027-01-01T07:50:54.569Z	\N	2027-01-01T07:50:54.569Z	2027-01-01T07:50:54.569Z	1	\N	1798789854569
pt	\N	pt	Portuguese	2027-01-01T07:50:54.570Z	2027-01-01T07:50:54.570Z	\N	2027-01-01T07:50:54.570Z	2027-01-01T07:50:54.570Z	1	\N	1798789854570
pa	\N	pa	Punjabi	2027-01-01T07:50:54.571Z	2027-01-01T07:50:54.571Z	\N	2027-01-01T07:50:54.571Z	2027-01-01T07:50:54.571Z	1	\N	1798789854571
ru	\N	ru	Russian	2027-01-01T07:50:54.572Z	2027-01-01T07:50:54.572Z	\N	2027-01-01T07:50:54.572Z	2027-01-01T07:50:54.572Z	1	\N	1798789854572
es	\N	es	Spanish	2027-01-01T07:50:54.573Z	2027-01-01T07:50:54.573Z	\N	2027-01-01T07:50:54.573Z	2027-01-01T07:50:54.573Z	1	\N	1798789854573
sw	\N	sw	Swahili	2027-01-01T07:50:54.574Z	2027-01-01T07:50:54.574Z	\N	2027-01-01T07:50:54.574Z	2027-01-01T07:50:54.574Z	1	\N	1798789854574
sv	\N	sv	Swedish	2027-01-01T07:50:54.575Z	2027-01-01T07:50:54.575Z	\N	2027-01-01T07:50:54.575Z	2027-01-01T07:50:54.575Z	1	\N	1798789854575
ta	\N	ta	Tamil	2027-01-01T07:50:54.576Z	2027-01-01T07:50:54.576Z	\N	2027-01-01T07:50:54.576Z	2027-01-01T07:50:54.576Z	1	\N	1798789854576
te	\N	te	Telugu	2027-01-01T07:50:54.577Z	2027-01-01T07:50:54.577Z	\N	2027-01-01T07:50:54.577Z	2027-01-01T07:50:54.577Z	1	\N	1798789854577
th	\N	th	Thai	2027-01-01T07:50:54.578Z	2027-01-01T07:50:54.578Z	\N	2027-01-01T07:50:54.578Z	2027-01-01T07:50:54.578Z	1	\N	1798789854578
tr	\N	tr	Turkish	2027-01-01T07:50:54.579Z	2027-01-01T07:50:54.579Z	\N	2027-01-01T07:50:54.579Z	2027-01-01T07:50:54.579Z	1	\N	1798789854579
uk	\N	uk	Ukrainian	2027-01-01T07:50:54.580Z	2027-01-01T07:50:54.580Z	\N	2027-01-01T07:50:54.580Z	2027-01-01T07:50:54.580Z	1	\N	1798789854580
ur	\N	ur	Urdu	2027-01-01T07:50:54.581Z	2027-01-01T07:50:54.581Z	\N	2027-01-01T07:50:54.581Z	2027-01-01T07:50:54.581Z	1	\N	1798789854581
vi	\N	vi	Vietnamese	2027-01-01T07:50:54.582Z	2027-01-01T07:50:54.582Z	\N	2027-01-01T07:50:54.582Z	2027-01-01T07:50:54.582Z	1	\N	1798789854582
cy	\N	cy	Welsh	2027-01-01T07:50:54.583Z	2027-01-01T07:50:54.583Z	\N	2027-01-01T07:50:54.583Z	2027-01-01T07:50:54.583Z	1	\N	1798789854583
yo	\N	yo	Yoruba	2027-01-01T07:50:54.584Z	2027-01-01T07:50:54.584Z	\N	2027-01-01T07:50:54.584Z	2027-01-01T07:50:54.584Z	1	\N	1798789854584
zu	\N	zu	Zulu	2027-01-01T07:50:54.585Z	2027-01-01T07:50:54.585Z	\N	2027-01-01T07:50:54.585Z	2027-01-01T07:50:54.585Z	1	\N	1798789854585
\.
copy "NarevoLike" (id, _author, "dbId", "dbmomentId", "dbstorybookId", "dbuserId", "likeType", astate, reaction, "momentId", "storybookId", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoMobiledevice" (id, _author, "dbId", "dbuserId", "deviceToken", "deviceType", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoMoment" (id, _author, "dbId", "dbuserId", "dbstorybookId", title, description, location, date, published, "storybookId", "extraParams", "userId", "colorTheme", "position", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
journal-1-moment-1	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	\N	Day 1	<p>What happened on day 1</p>	\N	2026-07-01T10:00:00.000Z	\N	journal-1	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	1	2027-01-01T07:51:23.329Z	2027-01-01T07:51:23.329Z	\N	2027-01-01T07:51:23.329Z	2027-01-01T07:51:23.329Z	1	\N	1798789883329
journal-1-moment-2	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	\N	Day 2	<p>What happened on day 2</p>	\N	2026-07-02T10:00:00.000Z	\N	journal-1	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	2	2027-01-01T07:51:23.374Z	2027-01-01T07:51:23.374Z	\N	2027-01-01T07:51:23.374Z	2027-01-01T07:51:23.374Z	1	\N	1798789883374
journal-2-moment-1	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	\N	Day 1	<p>What happened on day 1</p>	\N	2026-07-01T10:00:00.000Z	\N	journal-2	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	1	2027-01-01T07:51:23.473Z	2027-01-01T07:51:23.473Z	\N	2027-01-01T07:51:23.473Z	2027-01-01T07:51:23.473Z	1	\N	1798789883473
journal-2-moment-2	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	\N	Day 2	<p>What happened on day 2</p>	\N	2026-07-02T10:00:00.000Z	\N	journal-2	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	2	2027-01-01T07:51:23.504Z	2027-01-01T07:51:23.504Z	\N	2027-01-01T07:51:23.504Z	2027-01-01T07:51:23.504Z	1	\N	1798789883504
journal-2-moment-3	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	\N	Day 3	<p>What happened on day 3</p>	\N	2026-07-03T10:00:00.000Z	\N	journal-2	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	3	2027-01-01T07:51:23.535Z	2027-01-01T07:51:23.535Z	\N	2027-01-01T07:51:23.535Z	2027-01-01T07:51:23.535Z	1	\N	1798789883535
journal-1-moment-3	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	\N	Day 3	<p>What happened on day 3</p>	\N	2026-07-03T10:00:00.000Z	\N	journal-1	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	3	2027-01-01T07:51:23.402Z	2027-01-01T07:51:23.402Z	\N	2027-01-01T07:51:23.402Z	2027-01-01T07:51:23.564Z	2	t	1798789883564
\.
copy "NarevoNotification" (id, _author, "dbId", "dbuserId", "userId", "narevoNotificationTargetUserId", "narevoNotificationTargetStorybookId", "emphasizedWord", description, "isRead", atype, "callToAction", "notificationParameters", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoParentPermissions" (id, _author, "roleId", "roleName", permissions, created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
narevo-team-admin	\N	narevo-team-admin	Admin	{"{\\"lang_key\\":\\"permissionSubgroup1\\"}","{\\"lang_key\\":\\"permissionSubgroup2\\"}","{\\"lang_key\\":\\"permissionSubgroup3\\"}","{\\"lang_key\\":\\"permissionSubgroup4\\"}","{\\"lang_key\\":\\"permissionSubgroup5\\"}"}	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	\N	2027-01-01T07:50:54.537Z	2027-01-01T07:50:54.537Z	1	\N	1798789854537
narevo-team-manager	\N	narevo-team-manager	Manager	{"{\\"lang_key\\":\\"permissionSubgroup1\\"}","{\\"lang_key\\":\\"permissionSubgroup2\\"}","{\\"lang_key\\":\\"permissionSubgroup4\\"}","{\\"lang_key\\":\\"permissionSubgroup5\\"}"}	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	\N	2027-01-01T07:50:54.538Z	2027-01-01T07:50:54.538Z	1	\N	1798789854538
narevo-group-admin	\N	narevo-group-admin	Subgroup admin	{"{\\"lang_key\\":\\"permissionSubgroup1\\"}","{\\"lang_key\\":\\"permissionSubgroup2\\"}","{\\"lang_key\\":\\"permissionSubgroup3\\"}"}	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	\N	2027-01-01T07:50:54.539Z	2027-01-01T07:50:54.539Z	1	\N	1798789854539
narevo-team-viewer	\N	narevo-team-viewer	Viewer	{"{\\"lang_key\\":\\"permissionSubgroup1\\"}"}	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	\N	2027-01-01T07:50:54.540Z	2027-01-01T07:50:54.540Z	1	\N	1798789854540
\.
copy "NarevoParentTeams" (id, _author, "parentId", "teamId", "roleId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoProtectedstorybook" (id, _author, "isDeleted", "ownerId", "protectedStorybookId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoReward" (id, _author, "rewardName", "rewardType", "rewardDescription", "rewardImage", "starsRequiredToRedeem", "rewardCost", "rewardCurrency", "rewardIdentifier", country, created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoRewardtype" (id, _author, title, description, "isActive", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoStorybook" (id, _author, "dbId", "dbuserId", name, filename, "isPublic", "deleteFlag", "keepMoments", arrangement, "pInterestImportingFlag", astate, "privateStateType", description, "eventEndDate", "eventStartDate", "isEventStorybook", slug, "isTopPick", "isDefaultBlog", "syncUuid", aviews, "isFeatured", commenting, "localImagePath", "numberActiveMoments", "isCreatedFromTemplate", "userId", "coverStyle", "allowAIPrompts", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
journal-2	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	Kitchen notes	\N	\N	\N	\N	\N	\N	public	\N	Words with a \\ and a tab\tand a line\nmore	\N	\N	\N	\N	\N	\N	\N	0	\N	\N	\N	3	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	2027-01-01T07:51:23.450Z	2027-01-01T07:51:23.450Z	\N	2027-01-01T07:51:23.450Z	2027-01-01T07:51:23.450Z	1	\N	1798789883450
journal-1	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	A summer by the sea	\N	\N	\N	\N	\N	\N	private	\N	Words with a \\ and a tab\tand a line\nmore	\N	\N	\N	\N	\N	\N	\N	0	\N	\N	\N	2	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	\N	2027-01-01T07:51:23.315Z	2027-01-01T07:51:23.315Z	\N	2027-01-01T07:51:23.315Z	2027-01-01T07:51:23.315Z	1	\N	1798789883315
\.
copy "NarevoStorybookLink" (id, _author, link, "storybookId", permission, "linkType", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoStorybookSharesAndInvites" (id, _author, "dbId", "dbshareFromUserID", "dbshareToUserID", "dbstorybookId", "sharedToFullName", "sharedToEmailAddress", "sharedToPhoneNumber", permission, "signupUrl", "shareFromUserID", "shareToUserID", "storybookId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoStorybookcategory" (id, _author, "dbId", "dbcategoryId", "dbstorybookId", "categoryId", "storybookId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoStorybookreporting" (id, _author, "timeOfReport", "timeOfVerification", "reportStatus", description, reason, "reportedStorybookId", "reporterId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoStoryownershiprequest" (id, _author, "dbId", "dbnewownerId", "dbrequestorId", "dbstorybookId", email, astatus, "newownerId", "requestorId", "storybookId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoTeam" (id, _author, "createdByUserId", "acccountType", "teamName", "teamImage", "teamTabLabel", "teamManagersTabName", "teamMemberVisibility", "enabledSubGroups", "enabledTeamManagers", "selectedTeamBackground", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoTeamInvites" (id, _author, "teamId", "emailOrPhone", status, created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoTeamStorybooks" (id, _author, "teamId", "storybookId", "groupId", "storybookContributors", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoTeamUsers" (id, _author, "teamId", "userId", "roleId", "createdByUserId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoUser" (id, _author, "dbId", username, "fullName", email, "phoneNumber", alias, "profilePic", "isActive", "dateJoined", "isVerified", "lastLogin", "isSuperuser", country, "dateBirth", "allowedTermsOfUser", "isMobileUser", "isMobileVerified", "isEmailVerified", "countryCode", platform, "aboutMe", "languageCodeId", "momentOrder", "momentOrderBy", "seenWizard", "hasBlog", "acceptedCookiePolicy", "isDeleted", "deletedAccountAt", "acccountType", "parentId", "selectedAppBackground", "currentAppBackgroundSelection", "customAppBackgroundImage", "appBackgroundBlurOpacity", "memberOfParentGroups", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	\N	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	Ann	ann@example.com	+	\N	\N	t	2027-01-01T07:51:23.193Z	t	\N	f	\N	\N	t	t	f	t	\N	narevo	\N	en-us	asc	\N	t	\N	\N	\N	\N	normal	\N	\N	\N	\N	\N	\N	2027-01-01T07:51:23.193Z	2027-01-01T07:51:23.193Z	\N	2027-01-01T07:51:23.193Z	2027-01-01T07:51:23.193Z	1	\N	1798789883193
\.
copy "NarevoUserConfig" ("userId", _author, id, "userRole", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoUserEbook" (id, _author, "userId", "storybookId", "ebookThemeId", "userOptions", "ebookPath", "coverImagePath", "isDownloaded", "downloadedAt", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoUserGroups" (id, _author, "groupId", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoUserRedeem" (id, _author, "redeemedStars", "recipientEmail", "eBookThemeId", "userId", "rewardId", "storybookId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoUserReferral" (id, _author, "referFromUserId", "referToUserId", "referToUserSignedUp", "referralMessage", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoUserRewardBalance" (id, _author, "starBalance", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	0	X3sZ3jSBgFIYvfpdgQNrHyv7pzZYKCQg	2027-01-01T07:51:23.195Z	2027-01-01T07:51:23.195Z	\N	2027-01-01T07:51:23.195Z	2027-01-01T07:51:23.195Z	1	\N	1798789883195
\.
copy "NarevoUserdownloaddatarequest" (id, _author, "dbuserId", "downloadDataRequest", resolved, expired, "zipUrl", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "NarevoUserfollower" (id, _author, "dbId", "dbfollowerId", "dbuserId", active, "followerId", "userId", created, modified, "deleteTime", "createdAt", "updatedAt", _version, _deleted, "_lastChangedAt") from stdin;
\.
copy "Setting" (name, value) from stdin;
form	27dfb92f4a6f4eda6e9a0df00827d32834a0f4f1c92db28febebdbb360d084aa
accounts	fae431118f5fe467f270600f5ba17dd6522d1f5c1cd8f6eef85cf4f22fa4dac8
founded	2027-01-01T07:50:54.537Z
\.
copy "ShortLink" (code, "userId", data, made) from stdin;
\.
copy "StarEntry" (id, "userId", stars, reason, about, at) from stdin;
\.
select setval(pg_get_serial_sequence('"Job"', 'id'), coalesce(max(id), 0) + 1, false) from "Job";
select setval(pg_get_serial_sequence('"Message"', 'id'), coalesce(max(id), 0) + 1, false) from "Message";
select setval(pg_get_serial_sequence('"StarEntry"', 'id'), coalesce(max(id), 0) + 1, false) from "StarEntry";
alter table "AcceptedChange" add constraint "AcceptedChange_pkey" PRIMARY KEY ("writeId", "userId", key);
alter table "Account" add constraint "Account_email_key" UNIQUE (email);
alter table "Account" add constraint "Account_phoneNumber_key" UNIQUE ("phoneNumber");
alter table "Account" add constraint "Account_pkey" PRIMARY KEY (id);
alter table "AccountCode" add constraint "AccountCode_pkey" PRIMARY KEY (id);
alter table "AccountKey" add constraint "AccountKey_pkey" PRIMARY KEY (id);
alter table "AccountSession" add constraint "AccountSession_pkey" PRIMARY KEY (id);
alter table "AccountSession" add constraint "AccountSession_token_key" UNIQUE (token);
alter table "AccountWay" add constraint "AccountWay_pkey" PRIMARY KEY (id);
alter table "Attempt" add constraint "Attempt_pkey" PRIMARY KEY (key);
alter table "Job" add constraint "Job_once_key" UNIQUE (once);
alter table "Job" add constraint "Job_pkey" PRIMARY KEY (id);
alter table "MediaFile" add constraint "MediaFile_pkey" PRIMARY KEY (name);
alter table "Message" add constraint "Message_pkey" PRIMARY KEY (id);
alter table "MomentMedia" add constraint "MomentMedia_pkey" PRIMARY KEY (id);
alter table "NarevoBlockedUser" add constraint "NarevoBlockedUser_pkey" PRIMARY KEY (id);
alter table "NarevoCampaign" add constraint "NarevoCampaign_pkey" PRIMARY KEY (id);
alter table "NarevoCampaignparticipant" add constraint "NarevoCampaignparticipant_pkey" PRIMARY KEY (id);
alter table "NarevoCategory" add constraint "NarevoCategory_pkey" PRIMARY KEY (id);
alter table "NarevoChatGPTResponse" add constraint "NarevoChatGPTResponse_pkey" PRIMARY KEY ("storybookId");
alter table "NarevoComment" add constraint "NarevoComment_pkey" PRIMARY KEY (id);
alter table "NarevoContributerequest" add constraint "NarevoContributerequest_pkey" PRIMARY KEY (id);
alter table "NarevoEbookCategory" add constraint "NarevoEbookCategory_pkey" PRIMARY KEY (id);
alter table "NarevoEbookTheme" add constraint "NarevoEbookTheme_pkey" PRIMARY KEY (id);
alter table "NarevoGroupChat" add constraint "NarevoGroupChat_pkey" PRIMARY KEY ("groupId");
alter table "NarevoGroups" add constraint "NarevoGroups_pkey" PRIMARY KEY (id);
alter table "NarevoInvite" add constraint "NarevoInvite_pkey" PRIMARY KEY (id);
alter table "NarevoLanguage" add constraint "NarevoLanguage_pkey" PRIMARY KEY (id);
alter table "NarevoLike" add constraint "NarevoLike_pkey" PRIMARY KEY (id);
alter table "NarevoMobiledevice" add constraint "NarevoMobiledevice_pkey" PRIMARY KEY (id);
alter table "NarevoMoment" add constraint "NarevoMoment_pkey" PRIMARY KEY (id);
alter table "NarevoNotification" add constraint "NarevoNotification_pkey" PRIMARY KEY (id);
alter table "NarevoParentPermissions" add constraint "NarevoParentPermissions_pkey" PRIMARY KEY (id);
alter table "NarevoParentTeams" add constraint "NarevoParentTeams_pkey" PRIMARY KEY (id);
alter table "NarevoProtectedstorybook" add constraint "NarevoProtectedstorybook_pkey" PRIMARY KEY (id);
alter table "NarevoReward" add constraint "NarevoReward_pkey" PRIMARY KEY (id);
alter table "NarevoRewardtype" add constraint "NarevoRewardtype_pkey" PRIMARY KEY (id);
alter table "NarevoStorybook" add constraint "NarevoStorybook_pkey" PRIMARY KEY (id);
alter table "NarevoStorybookLink" add constraint "NarevoStorybookLink_pkey" PRIMARY KEY (id);
alter table "NarevoStorybookSharesAndInvites" add constraint "NarevoStorybookSharesAndInvites_pkey" PRIMARY KEY (id);
alter table "NarevoStorybookcategory" add constraint "NarevoStorybookcategory_pkey" PRIMARY KEY (id);
alter table "NarevoStorybookreporting" add constraint "NarevoStorybookreporting_pkey" PRIMARY KEY (id);
alter table "NarevoStoryownershiprequest" add constraint "NarevoStoryownershiprequest_pkey" PRIMARY KEY (id);
alter table "NarevoTeam" add constraint "NarevoTeam_pkey" PRIMARY KEY (id);
alter table "NarevoTeamInvites" add constraint "NarevoTeamInvites_pkey" PRIMARY KEY (id);
alter table "NarevoTeamStorybooks" add constraint "NarevoTeamStorybooks_pkey" PRIMARY KEY (id);
alter table "NarevoTeamUsers" add constraint "NarevoTeamUsers_pkey" PRIMARY KEY (id);
alter table "NarevoUser" add constraint "NarevoUser_pkey" PRIMARY KEY (id);
alter table "NarevoUserConfig" add constraint "NarevoUserConfig_pkey" PRIMARY KEY ("userId");
alter table "NarevoUserEbook" add constraint "NarevoUserEbook_pkey" PRIMARY KEY (id);
alter table "NarevoUserGroups" add constraint "NarevoUserGroups_pkey" PRIMARY KEY (id);
alter table "NarevoUserRedeem" add constraint "NarevoUserRedeem_pkey" PRIMARY KEY (id);
alter table "NarevoUserReferral" add constraint "NarevoUserReferral_pkey" PRIMARY KEY (id);
alter table "NarevoUserRewardBalance" add constraint "NarevoUserRewardBalance_pkey" PRIMARY KEY (id);
alter table "NarevoUserdownloaddatarequest" add constraint "NarevoUserdownloaddatarequest_pkey" PRIMARY KEY (id);
alter table "NarevoUserfollower" add constraint "NarevoUserfollower_pkey" PRIMARY KEY (id);
alter table "Setting" add constraint "Setting_pkey" PRIMARY KEY (name);
alter table "ShortLink" add constraint "ShortLink_pkey" PRIMARY KEY (code);
alter table "StarEntry" add constraint "StarEntry_pkey" PRIMARY KEY (id);
alter table "StarEntry" add constraint "StarEntry_userId_reason_about_key" UNIQUE ("userId", reason, about);
alter table "AccountKey" add constraint "AccountKey_userId_fkey" FOREIGN KEY ("userId") REFERENCES "Account"(id) ON DELETE CASCADE;
alter table "AccountSession" add constraint "AccountSession_userId_fkey" FOREIGN KEY ("userId") REFERENCES "Account"(id) ON DELETE CASCADE;
alter table "AccountWay" add constraint "AccountWay_userId_fkey" FOREIGN KEY ("userId") REFERENCES "Account"(id) ON DELETE CASCADE;
CREATE INDEX "AccountCode_identifier_idx" ON public."AccountCode" USING btree (identifier);
CREATE INDEX "AccountKey_credentialID_idx" ON public."AccountKey" USING btree ("credentialID");
CREATE INDEX "AccountKey_userId_idx" ON public."AccountKey" USING btree ("userId");
CREATE INDEX "AccountSession_userId_idx" ON public."AccountSession" USING btree ("userId");
CREATE INDEX "AccountWay_userId_idx" ON public."AccountWay" USING btree ("userId");
CREATE INDEX "Job_due" ON public."Job" USING btree (due);
CREATE INDEX "MediaFile_source" ON public."MediaFile" USING btree (replace(regexp_replace(name, '\.'::text, '__'::text), '-'::text, '_'::text));
CREATE INDEX "MediaFile_video" ON public."MediaFile" USING btree (split_part(name, '.'::text, 1));
CREATE INDEX "Message_to" ON public."Message" USING btree ("to", id);
CREATE INDEX "MomentMedia_by_fbbd50bec7" ON public."MomentMedia" USING btree ("momentId", created, id);
CREATE INDEX "MomentMedia_filename" ON public."MomentMedia" USING btree (filename);
CREATE INDEX "NarevoBlockedUser_by_021c8e6756" ON public."NarevoBlockedUser" USING btree ("blockedUserId", created, id);
CREATE INDEX "NarevoBlockedUser_by_510eaf95c5" ON public."NarevoBlockedUser" USING btree ("blockedByUserId", created, id);
CREATE INDEX "NarevoCampaign_by_8897d8d970" ON public."NarevoCampaign" USING btree ("rewardTypeId", created, id);
CREATE INDEX "NarevoCampaign_by_d712390cfd" ON public."NarevoCampaign" USING btree ("startDate", created, id);
CREATE INDEX "NarevoCampaign_by_dffef2fa79" ON public."NarevoCampaign" USING btree (slug, created, id);
CREATE INDEX "NarevoCampaignparticipant_by_58ef920c02" ON public."NarevoCampaignparticipant" USING btree ("campaignId", created, id);
CREATE INDEX "NarevoCampaignparticipant_by_aca0870ddf" ON public."NarevoCampaignparticipant" USING btree ("userId", created, id);
CREATE INDEX "NarevoCampaignparticipant_by_fea136972f" ON public."NarevoCampaignparticipant" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoCategory_by_69a2bfc256" ON public."NarevoCategory" USING btree (slug, created, id);
CREATE INDEX "NarevoComment_by_fac7697a7d" ON public."NarevoComment" USING btree ("momentId", "submitDate", id);
CREATE INDEX "NarevoContributerequest_by_0090eaf315" ON public."NarevoContributerequest" USING btree ("requstedById", created, id);
CREATE INDEX "NarevoContributerequest_by_143d485a3c" ON public."NarevoContributerequest" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoContributerequest_by_4f1a002000" ON public."NarevoContributerequest" USING btree ("requestType", created, id);
CREATE INDEX "NarevoContributerequest_by_68e4b6e907" ON public."NarevoContributerequest" USING btree ("requestType", "requstedById", id);
CREATE INDEX "NarevoEbookTheme_by_23619c9f3e" ON public."NarevoEbookTheme" USING btree ("featuredType", created, id);
CREATE INDEX "NarevoEbookTheme_by_b0ea821e28" ON public."NarevoEbookTheme" USING btree ("ebookCategoryId", created, id);
CREATE INDEX "NarevoGroupChat_by_8e6dc71d13" ON public."NarevoGroupChat" USING btree ("teamId", created, "groupId");
CREATE INDEX "NarevoGroups_by_7b5c6286b0" ON public."NarevoGroups" USING btree ("narevoTeamId", created, id);
CREATE INDEX "NarevoGroups_by_a040090aca" ON public."NarevoGroups" USING btree ("createdByUserId", created, id);
CREATE INDEX "NarevoInvite_by_3c9e3ba499" ON public."NarevoInvite" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoInvite_by_54e73d76eb" ON public."NarevoInvite" USING btree ("sharerId", created, id);
CREATE INDEX "NarevoLike_by_2b1335ddda" ON public."NarevoLike" USING btree ("momentId", created, id);
CREATE INDEX "NarevoLike_by_90f9220e44" ON public."NarevoLike" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoLike_by_d75c102d1b" ON public."NarevoLike" USING btree ("userId", created, id);
CREATE INDEX "NarevoMobiledevice_by_6bef6ef087" ON public."NarevoMobiledevice" USING btree ("userId", created, id);
CREATE INDEX "NarevoMoment_by_59402c72da" ON public."NarevoMoment" USING btree ("userId", created, id);
CREATE INDEX "NarevoMoment_by_fbb354b8aa" ON public."NarevoMoment" USING btree ("storybookId", date, id);
CREATE INDEX "NarevoNotification_by_72ecbc3472" ON public."NarevoNotification" USING btree ("userId", created, id);
CREATE INDEX "NarevoParentTeams_by_230aa2253d" ON public."NarevoParentTeams" USING btree ("teamId", created, id);
CREATE INDEX "NarevoParentTeams_by_3232bb7696" ON public."NarevoParentTeams" USING btree ("parentId", created, id);
CREATE INDEX "NarevoProtectedstorybook_by_1e5792778e" ON public."NarevoProtectedstorybook" USING btree ("protectedStorybookId", created, id);
CREATE INDEX "NarevoProtectedstorybook_by_777899877f" ON public."NarevoProtectedstorybook" USING btree ("ownerId", created, id);
CREATE INDEX "NarevoReward_by_7ac296c62e" ON public."NarevoReward" USING btree (country, created, id);
CREATE INDEX "NarevoStorybookLink_by_eca382265f" ON public."NarevoStorybookLink" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoStorybookSharesAndInvite_by_4f4b6599da" ON public."NarevoStorybookSharesAndInvites" USING btree ("shareFromUserID", created, id);
CREATE INDEX "NarevoStorybookSharesAndInvite_by_5c885d385b" ON public."NarevoStorybookSharesAndInvites" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoStorybookSharesAndInvite_by_c1a5b528db" ON public."NarevoStorybookSharesAndInvites" USING btree ("shareToUserID", created, id);
CREATE INDEX "NarevoStorybook_by_95147a4328" ON public."NarevoStorybook" USING btree (astate, modified, id);
CREATE INDEX "NarevoStorybook_by_b087097b46" ON public."NarevoStorybook" USING btree ("userId", modified, id);
CREATE INDEX "NarevoStorybook_by_b21dcea4e8" ON public."NarevoStorybook" USING btree (astate, created, id);
CREATE INDEX "NarevoStorybook_by_e997dd3188" ON public."NarevoStorybook" USING btree ("userId", created, id);
CREATE INDEX "NarevoStorybook_filename" ON public."NarevoStorybook" USING btree (filename);
CREATE INDEX "NarevoStorybookcategory_by_5e10c6b80d" ON public."NarevoStorybookcategory" USING btree ("categoryId", created, id);
CREATE INDEX "NarevoStorybookcategory_by_f35316e0ed" ON public."NarevoStorybookcategory" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoStorybookreporting_by_46e47a3304" ON public."NarevoStorybookreporting" USING btree ("reporterId", created, id);
CREATE INDEX "NarevoStorybookreporting_by_b7c0250f13" ON public."NarevoStorybookreporting" USING btree ("reportedStorybookId", created, id);
CREATE INDEX "NarevoStoryownershiprequest_by_5ba27e740b" ON public."NarevoStoryownershiprequest" USING btree ("newownerId", created, id);
CREATE INDEX "NarevoStoryownershiprequest_by_b8aabb4f93" ON public."NarevoStoryownershiprequest" USING btree ("requestorId", created, id);
CREATE INDEX "NarevoStoryownershiprequest_by_e1d5063d1f" ON public."NarevoStoryownershiprequest" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoTeamStorybooks_by_23b82229ba" ON public."NarevoTeamStorybooks" USING btree ("teamId", created, id);
CREATE INDEX "NarevoTeamStorybooks_by_78defab1e2" ON public."NarevoTeamStorybooks" USING btree ("storybookId", created, id);
CREATE INDEX "NarevoTeamStorybooks_by_8d91f92860" ON public."NarevoTeamStorybooks" USING btree (_author, created, id);
CREATE INDEX "NarevoTeamUsers_by_8d52edb908" ON public."NarevoTeamUsers" USING btree ("teamId", created, id);
CREATE INDEX "NarevoTeamUsers_by_a2268e428b" ON public."NarevoTeamUsers" USING btree ("userId", created, id);
CREATE INDEX "NarevoTeam_by_4df3790333" ON public."NarevoTeam" USING btree ("createdByUserId", created, id);
CREATE INDEX "NarevoTeam_teamImage" ON public."NarevoTeam" USING btree ("teamImage");
CREATE INDEX "NarevoUserConfig_by_7673b36da4" ON public."NarevoUserConfig" USING btree ("userRole", created, "userId");
CREATE INDEX "NarevoUserConfig_by_76ff99d79b" ON public."NarevoUserConfig" USING btree ("userId", created, "userId");
CREATE INDEX "NarevoUserEbook_by_a09f32afb6" ON public."NarevoUserEbook" USING btree ("userId", "storybookId", id);
CREATE INDEX "NarevoUserEbook_coverImagePath" ON public."NarevoUserEbook" USING btree ("coverImagePath");
CREATE INDEX "NarevoUserEbook_ebookPath" ON public."NarevoUserEbook" USING btree ("ebookPath");
CREATE INDEX "NarevoUserGroups_by_2f3867798e" ON public."NarevoUserGroups" USING btree ("groupId", created, id);
CREATE INDEX "NarevoUserGroups_by_ae10a9aeac" ON public."NarevoUserGroups" USING btree ("userId", created, id);
CREATE INDEX "NarevoUserRedeem_by_cf730becb2" ON public."NarevoUserRedeem" USING btree ("rewardId", created, id);
CREATE INDEX "NarevoUserRedeem_by_ff099a4868" ON public."NarevoUserRedeem" USING btree ("userId", created, id);
CREATE INDEX "NarevoUserReferral_by_2fe3ab37ae" ON public."NarevoUserReferral" USING btree ("referFromUserId", created, id);
CREATE INDEX "NarevoUserRewardBalance_by_3fd2bd0a15" ON public."NarevoUserRewardBalance" USING btree ("userId", created, id);
CREATE INDEX "NarevoUser_by_072b862f8a" ON public."NarevoUser" USING btree (username, created, id);
CREATE INDEX "NarevoUser_by_5456d592c1" ON public."NarevoUser" USING btree (email, created, id);
CREATE INDEX "NarevoUser_by_73f3b4cffb" ON public."NarevoUser" USING btree ("parentId", created, id);
CREATE INDEX "NarevoUser_by_c88bfa00a6" ON public."NarevoUser" USING btree ("phoneNumber", created, id);
CREATE INDEX "NarevoUser_customAppBackgroundImage" ON public."NarevoUser" USING btree ("customAppBackgroundImage");
CREATE INDEX "NarevoUser_profilePic" ON public."NarevoUser" USING btree ("profilePic");
CREATE INDEX "NarevoUserdownloaddatarequest_by_83f3b0fb81" ON public."NarevoUserdownloaddatarequest" USING btree ("userId", created, id);
CREATE INDEX "NarevoUserfollower_by_b831e338e8" ON public."NarevoUserfollower" USING btree ("followerId", created, id);
CREATE INDEX "NarevoUserfollower_by_d11801494b" ON public."NarevoUserfollower" USING btree ("userId", created, id);
CREATE INDEX "Share_open_email" ON public."NarevoStorybookSharesAndInvites" USING btree (lower("sharedToEmailAddress")) WHERE (("shareToUserID" IS NULL) OR ("shareToUserID" ~ '[@+]'::text));
CREATE INDEX "Share_open_phone" ON public."NarevoStorybookSharesAndInvites" USING btree (regexp_replace("sharedToPhoneNumber", '[^0-9+]'::text, ''::text, 'g'::text)) WHERE (("shareToUserID" IS NULL) OR ("shareToUserID" ~ '[@+]'::text));
CREATE INDEX "ShortLink_user" ON public."ShortLink" USING btree ("userId");
CREATE UNIQUE INDEX "NarevoLike_one_a0fe3a701e" ON public."NarevoLike" USING btree ("userId", "momentId", "storybookId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoMobiledevice_one_a6ecad0938" ON public."NarevoMobiledevice" USING btree ("deviceToken", "userId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoParentTeams_one_8e40c82c8b" ON public."NarevoParentTeams" USING btree ("teamId", "parentId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoStorybookcategory_one_c72f64abfc" ON public."NarevoStorybookcategory" USING btree ("storybookId", "categoryId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoTeamUsers_one_e998f3b3d4" ON public."NarevoTeamUsers" USING btree ("teamId", "userId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoUserGroups_one_123b27f09a" ON public."NarevoUserGroups" USING btree ("groupId", "userId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoUserReferral_one_ad36ec90e4" ON public."NarevoUserReferral" USING btree ("referToUserId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoUserRewardBalance_one_0bd2ac3bb6" ON public."NarevoUserRewardBalance" USING btree ("userId") WHERE (_deleted IS NOT TRUE);
CREATE UNIQUE INDEX "NarevoUserfollower_one_ecad428186" ON public."NarevoUserfollower" USING btree ("followerId", "userId") WHERE (_deleted IS NOT TRUE);
CREATE TRIGGER count_moments AFTER INSERT OR DELETE OR UPDATE OF _deleted ON public."NarevoMoment" FOR EACH ROW EXECUTE FUNCTION count_moments();
CREATE TRIGGER forget_device_keys AFTER UPDATE OF password ON public."AccountWay" FOR EACH ROW WHEN ((old.password IS DISTINCT FROM new.password)) EXECUTE FUNCTION forget_device_keys();
CREATE TRIGGER session_ended AFTER DELETE ON public."AccountSession" FOR EACH ROW EXECUTE FUNCTION session_ended();
