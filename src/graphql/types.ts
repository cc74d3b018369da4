// Written by `npm run types` from the documents beside this file. After a conflict, run it again.

/** Internal type. DO NOT USE DIRECTLY. */
type Exact<T extends { [key: string]: unknown }> = { [K in keyof T]: T[K] };
/** Internal type. DO NOT USE DIRECTLY. */
export type Incremental<T> = T | { [P in keyof T]?: P extends ' $fragmentName' | '__typename' ? T[P] : never };
export type ModelSortDirection =
  | 'ASC'
  | 'DESC';

export type MediaType =
  | 'image'
  | 'video'
  | 'sound'
  | 'narevo_fb'
  | 'narevo_twitter';

export type ReactionType =
  | 'like'
  | 'love'
  | 'haha'
  | 'yay'
  | 'wow'
  | 'sad'
  | 'angry';

export type FeaturedType =
  | 'trending';

export type ModelFeaturedTypeInput = {
  eq?: FeaturedType | null | undefined;
  ne?: FeaturedType | null | undefined;
};

export type ModelIDKeyConditionInput = {
  eq?: string | null | undefined;
  le?: string | null | undefined;
  lt?: string | null | undefined;
  ge?: string | null | undefined;
  gt?: string | null | undefined;
  between?: Array<string | null | undefined> | null | undefined;
  beginsWith?: string | null | undefined;
};

export type ModelIDInput = {
  eq?: string | null | undefined;
  ne?: string | null | undefined;
  contains?: string | null | undefined;
  beginsWith?: string | null | undefined;
  matchPhrasePrefix?: string | null | undefined;
};

export type ModelStringKeyConditionInput = {
  eq?: string | null | undefined;
  le?: string | null | undefined;
  lt?: string | null | undefined;
  ge?: string | null | undefined;
  gt?: string | null | undefined;
  between?: Array<string | null | undefined> | null | undefined;
  beginsWith?: string | null | undefined;
};

export type ModelStringInput = {
  eq?: string | null | undefined;
  ne?: string | null | undefined;
  contains?: string | null | undefined;
  beginsWith?: string | null | undefined;
  matchPhrasePrefix?: string | null | undefined;
};

export type ModelIntInput = {
  eq?: number | null | undefined;
  ne?: number | null | undefined;
};

export type ModelFloatInput = {
  eq?: number | null | undefined;
  ne?: number | null | undefined;
};

export type ModelBooleanInput = {
  eq?: boolean | null | undefined;
  ne?: boolean | null | undefined;
};

export type ModelNarevoStorybookFilterInput = {
  id?: ModelIDInput | null | undefined;
  dbId?: ModelIntInput | null | undefined;
  dbuserId?: ModelIntInput | null | undefined;
  name?: ModelStringInput | null | undefined;
  filename?: ModelStringInput | null | undefined;
  isPublic?: ModelBooleanInput | null | undefined;
  deleteFlag?: ModelBooleanInput | null | undefined;
  keepMoments?: ModelBooleanInput | null | undefined;
  arrangement?: ModelStringInput | null | undefined;
  pInterestImportingFlag?: ModelBooleanInput | null | undefined;
  astate?: ModelStringInput | null | undefined;
  privateStateType?: ModelStringInput | null | undefined;
  description?: ModelStringInput | null | undefined;
  eventEndDate?: ModelStringInput | null | undefined;
  eventStartDate?: ModelStringInput | null | undefined;
  isEventStorybook?: ModelBooleanInput | null | undefined;
  slug?: ModelStringInput | null | undefined;
  isTopPick?: ModelBooleanInput | null | undefined;
  isDefaultBlog?: ModelBooleanInput | null | undefined;
  syncUuid?: ModelStringInput | null | undefined;
  aviews?: ModelIntInput | null | undefined;
  isFeatured?: ModelBooleanInput | null | undefined;
  commenting?: ModelStringInput | null | undefined;
  asearch?: ModelStringInput | null | undefined;
  localImagePath?: ModelStringInput | null | undefined;
  numberActiveMoments?: ModelIntInput | null | undefined;
  firstPhoto?: ModelStringInput | null | undefined;
  isCreatedFromTemplate?: ModelBooleanInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  coverStyle?: ModelStringInput | null | undefined;
  allowAIPrompts?: ModelBooleanInput | null | undefined;
  knownAs?: ModelStringInput | null | undefined;
  staysInTeamId?: ModelIDInput | null | undefined;
  letBackIn?: ModelBooleanInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoStorybookFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoStorybookFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoStorybookFilterInput | null | undefined;
};

export type CreateNarevoStorybookInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  name?: string | null | undefined;
  filename?: string | null | undefined;
  isPublic?: boolean | null | undefined;
  deleteFlag?: boolean | null | undefined;
  keepMoments?: boolean | null | undefined;
  arrangement?: string | null | undefined;
  pInterestImportingFlag?: boolean | null | undefined;
  astate: string;
  privateStateType?: string | null | undefined;
  description?: string | null | undefined;
  eventEndDate?: string | null | undefined;
  eventStartDate?: string | null | undefined;
  isEventStorybook?: boolean | null | undefined;
  slug?: string | null | undefined;
  isTopPick?: boolean | null | undefined;
  isDefaultBlog?: boolean | null | undefined;
  syncUuid?: string | null | undefined;
  aviews?: number | null | undefined;
  isFeatured?: boolean | null | undefined;
  commenting?: string | null | undefined;
  asearch?: string | null | undefined;
  localImagePath?: string | null | undefined;
  numberActiveMoments?: number | null | undefined;
  firstPhoto?: string | null | undefined;
  isCreatedFromTemplate?: boolean | null | undefined;
  userId: string;
  coverStyle?: string | null | undefined;
  allowAIPrompts?: boolean | null | undefined;
  knownAs?: string | null | undefined;
  staysInTeamId?: string | null | undefined;
  letBackIn?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoStorybookInput = {
  id: string;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  name?: string | null | undefined;
  filename?: string | null | undefined;
  isPublic?: boolean | null | undefined;
  deleteFlag?: boolean | null | undefined;
  keepMoments?: boolean | null | undefined;
  arrangement?: string | null | undefined;
  pInterestImportingFlag?: boolean | null | undefined;
  astate?: string | null | undefined;
  privateStateType?: string | null | undefined;
  description?: string | null | undefined;
  eventEndDate?: string | null | undefined;
  eventStartDate?: string | null | undefined;
  isEventStorybook?: boolean | null | undefined;
  slug?: string | null | undefined;
  isTopPick?: boolean | null | undefined;
  isDefaultBlog?: boolean | null | undefined;
  syncUuid?: string | null | undefined;
  aviews?: number | null | undefined;
  isFeatured?: boolean | null | undefined;
  commenting?: string | null | undefined;
  asearch?: string | null | undefined;
  localImagePath?: string | null | undefined;
  numberActiveMoments?: number | null | undefined;
  firstPhoto?: string | null | undefined;
  isCreatedFromTemplate?: boolean | null | undefined;
  userId?: string | null | undefined;
  coverStyle?: string | null | undefined;
  allowAIPrompts?: boolean | null | undefined;
  knownAs?: string | null | undefined;
  staysInTeamId?: string | null | undefined;
  letBackIn?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoStorybookInput = {
  id: string;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  name?: string | null | undefined;
  filename?: string | null | undefined;
  isPublic?: boolean | null | undefined;
  deleteFlag?: boolean | null | undefined;
  keepMoments?: boolean | null | undefined;
  arrangement?: string | null | undefined;
  pInterestImportingFlag?: boolean | null | undefined;
  astate?: string | null | undefined;
  privateStateType?: string | null | undefined;
  description?: string | null | undefined;
  eventEndDate?: string | null | undefined;
  eventStartDate?: string | null | undefined;
  isEventStorybook?: boolean | null | undefined;
  slug?: string | null | undefined;
  isTopPick?: boolean | null | undefined;
  isDefaultBlog?: boolean | null | undefined;
  syncUuid?: string | null | undefined;
  aviews?: number | null | undefined;
  isFeatured?: boolean | null | undefined;
  commenting?: string | null | undefined;
  asearch?: string | null | undefined;
  localImagePath?: string | null | undefined;
  numberActiveMoments?: number | null | undefined;
  firstPhoto?: string | null | undefined;
  isCreatedFromTemplate?: boolean | null | undefined;
  userId?: string | null | undefined;
  coverStyle?: string | null | undefined;
  allowAIPrompts?: boolean | null | undefined;
  knownAs?: string | null | undefined;
  staysInTeamId?: string | null | undefined;
  letBackIn?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoMomentFilterInput = {
  id?: ModelIDInput | null | undefined;
  dbId?: ModelIntInput | null | undefined;
  dbuserId?: ModelIntInput | null | undefined;
  dbstorybookId?: ModelIntInput | null | undefined;
  title?: ModelStringInput | null | undefined;
  description?: ModelStringInput | null | undefined;
  location?: ModelStringInput | null | undefined;
  date?: ModelStringInput | null | undefined;
  colorTheme?: ModelStringInput | null | undefined;
  position?: ModelFloatInput | null | undefined;
  published?: ModelBooleanInput | null | undefined;
  storybookId?: ModelIDInput | null | undefined;
  extraParams?: ModelStringInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  place?: ModelIDInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoMomentFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoMomentFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoMomentFilterInput | null | undefined;
};

export type CreateNarevoMomentInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  title?: string | null | undefined;
  description?: string | null | undefined;
  location?: string | null | undefined;
  date?: string | null | undefined;
  colorTheme?: string | null | undefined;
  position?: number | null | undefined;
  published?: boolean | null | undefined;
  storybookId: string;
  extraParams?: string | null | undefined;
  userId: string;
  place?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoMomentInput = {
  id: string;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  title?: string | null | undefined;
  description?: string | null | undefined;
  location?: string | null | undefined;
  date?: string | null | undefined;
  colorTheme?: string | null | undefined;
  position?: number | null | undefined;
  published?: boolean | null | undefined;
  storybookId?: string | null | undefined;
  extraParams?: string | null | undefined;
  userId?: string | null | undefined;
  place?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoMomentInput = {
  id: string;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  title?: string | null | undefined;
  description?: string | null | undefined;
  location?: string | null | undefined;
  date?: string | null | undefined;
  colorTheme?: string | null | undefined;
  position?: number | null | undefined;
  published?: boolean | null | undefined;
  storybookId?: string | null | undefined;
  extraParams?: string | null | undefined;
  userId?: string | null | undefined;
  place?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateMomentMediaInput = {
  id?: string | null | undefined;
  dbmomentId?: number | null | undefined;
  aurl?: string | null | undefined;
  filename?: string | null | undefined;
  mediatype?: MediaType | null | undefined;
  localMediaPath?: string | null | undefined;
  momentId: string;
  width?: number | null | undefined;
  height?: number | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateMomentMediaInput = {
  id: string;
  dbmomentId?: number | null | undefined;
  aurl?: string | null | undefined;
  filename?: string | null | undefined;
  mediatype?: MediaType | null | undefined;
  localMediaPath?: string | null | undefined;
  momentId?: string | null | undefined;
  width?: number | null | undefined;
  height?: number | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteMomentMediaInput = {
  id: string;
  dbmomentId?: number | null | undefined;
  aurl?: string | null | undefined;
  filename?: string | null | undefined;
  mediatype?: MediaType | null | undefined;
  localMediaPath?: string | null | undefined;
  momentId?: string | null | undefined;
  width?: number | null | undefined;
  height?: number | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoCategoryFilterInput = {
  id?: ModelIDInput | null | undefined;
  dbId?: ModelIntInput | null | undefined;
  categoryName?: ModelStringInput | null | undefined;
  description?: ModelStringInput | null | undefined;
  isActive?: ModelBooleanInput | null | undefined;
  categoryImage?: ModelStringInput | null | undefined;
  filename?: ModelStringInput | null | undefined;
  slug?: ModelStringInput | null | undefined;
  isDeleted?: ModelBooleanInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoCategoryFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoCategoryFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoCategoryFilterInput | null | undefined;
};

export type CreateNarevoCategoryInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  categoryName?: string | null | undefined;
  description?: string | null | undefined;
  isActive?: boolean | null | undefined;
  categoryImage?: string | null | undefined;
  filename?: string | null | undefined;
  slug: string;
  isDeleted?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoCategoryInput = {
  id: string;
  dbId?: number | null | undefined;
  categoryName?: string | null | undefined;
  description?: string | null | undefined;
  isActive?: boolean | null | undefined;
  categoryImage?: string | null | undefined;
  filename?: string | null | undefined;
  slug?: string | null | undefined;
  isDeleted?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoCategoryInput = {
  id: string;
  dbId?: number | null | undefined;
  categoryName?: string | null | undefined;
  description?: string | null | undefined;
  isActive?: boolean | null | undefined;
  categoryImage?: string | null | undefined;
  filename?: string | null | undefined;
  slug?: string | null | undefined;
  isDeleted?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoStorybookcategoryInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbcategoryId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  categoryId: string;
  storybookId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoStorybookcategoryInput = {
  id: string;
  dbId?: number | null | undefined;
  dbcategoryId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  categoryId?: string | null | undefined;
  storybookId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoStorybookcategoryInput = {
  id: string;
  dbId?: number | null | undefined;
  dbcategoryId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  categoryId?: string | null | undefined;
  storybookId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoUserInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  username?: string | null | undefined;
  fullName?: string | null | undefined;
  email?: string | null | undefined;
  phoneNumber?: string | null | undefined;
  alias?: string | null | undefined;
  profilePic?: string | null | undefined;
  isActive?: boolean | null | undefined;
  dateJoined?: string | null | undefined;
  isVerified?: boolean | null | undefined;
  lastLogin?: string | null | undefined;
  isSuperuser?: boolean | null | undefined;
  country?: string | null | undefined;
  dateBirth?: string | null | undefined;
  allowedTermsOfUser?: boolean | null | undefined;
  isMobileUser?: boolean | null | undefined;
  isMobileVerified?: boolean | null | undefined;
  isEmailVerified?: boolean | null | undefined;
  countryCode?: number | null | undefined;
  platform?: string | null | undefined;
  aboutMe?: string | null | undefined;
  languageCodeId?: string | null | undefined;
  momentOrder?: string | null | undefined;
  momentOrderBy?: string | null | undefined;
  seenWizard?: boolean | null | undefined;
  hasBlog?: boolean | null | undefined;
  acceptedCookiePolicy?: boolean | null | undefined;
  isDeleted?: boolean | null | undefined;
  deletedAccountAt?: string | null | undefined;
  acccountType?: string | null | undefined;
  parentId?: string | null | undefined;
  passedOn?: boolean | null | undefined;
  needsPassword?: boolean | null | undefined;
  userSearch?: string | null | undefined;
  selectedAppBackground?: string | null | undefined;
  currentAppBackgroundSelection?: string | null | undefined;
  customAppBackgroundImage?: string | null | undefined;
  appBackgroundBlurOpacity?: number | null | undefined;
  memberOfParentGroups?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoUserInput = {
  id: string;
  dbId?: number | null | undefined;
  username?: string | null | undefined;
  fullName?: string | null | undefined;
  email?: string | null | undefined;
  phoneNumber?: string | null | undefined;
  alias?: string | null | undefined;
  profilePic?: string | null | undefined;
  isActive?: boolean | null | undefined;
  dateJoined?: string | null | undefined;
  isVerified?: boolean | null | undefined;
  lastLogin?: string | null | undefined;
  isSuperuser?: boolean | null | undefined;
  country?: string | null | undefined;
  dateBirth?: string | null | undefined;
  allowedTermsOfUser?: boolean | null | undefined;
  isMobileUser?: boolean | null | undefined;
  isMobileVerified?: boolean | null | undefined;
  isEmailVerified?: boolean | null | undefined;
  countryCode?: number | null | undefined;
  platform?: string | null | undefined;
  aboutMe?: string | null | undefined;
  languageCodeId?: string | null | undefined;
  momentOrder?: string | null | undefined;
  momentOrderBy?: string | null | undefined;
  seenWizard?: boolean | null | undefined;
  hasBlog?: boolean | null | undefined;
  acceptedCookiePolicy?: boolean | null | undefined;
  isDeleted?: boolean | null | undefined;
  deletedAccountAt?: string | null | undefined;
  acccountType?: string | null | undefined;
  parentId?: string | null | undefined;
  passedOn?: boolean | null | undefined;
  needsPassword?: boolean | null | undefined;
  userSearch?: string | null | undefined;
  selectedAppBackground?: string | null | undefined;
  currentAppBackgroundSelection?: string | null | undefined;
  customAppBackgroundImage?: string | null | undefined;
  appBackgroundBlurOpacity?: number | null | undefined;
  memberOfParentGroups?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoUserInput = {
  id: string;
  dbId?: number | null | undefined;
  username?: string | null | undefined;
  fullName?: string | null | undefined;
  email?: string | null | undefined;
  phoneNumber?: string | null | undefined;
  alias?: string | null | undefined;
  profilePic?: string | null | undefined;
  isActive?: boolean | null | undefined;
  dateJoined?: string | null | undefined;
  isVerified?: boolean | null | undefined;
  lastLogin?: string | null | undefined;
  isSuperuser?: boolean | null | undefined;
  country?: string | null | undefined;
  dateBirth?: string | null | undefined;
  allowedTermsOfUser?: boolean | null | undefined;
  isMobileUser?: boolean | null | undefined;
  isMobileVerified?: boolean | null | undefined;
  isEmailVerified?: boolean | null | undefined;
  countryCode?: number | null | undefined;
  platform?: string | null | undefined;
  aboutMe?: string | null | undefined;
  languageCodeId?: string | null | undefined;
  momentOrder?: string | null | undefined;
  momentOrderBy?: string | null | undefined;
  seenWizard?: boolean | null | undefined;
  hasBlog?: boolean | null | undefined;
  acceptedCookiePolicy?: boolean | null | undefined;
  isDeleted?: boolean | null | undefined;
  deletedAccountAt?: string | null | undefined;
  acccountType?: string | null | undefined;
  parentId?: string | null | undefined;
  passedOn?: boolean | null | undefined;
  needsPassword?: boolean | null | undefined;
  userSearch?: string | null | undefined;
  selectedAppBackground?: string | null | undefined;
  currentAppBackgroundSelection?: string | null | undefined;
  customAppBackgroundImage?: string | null | undefined;
  appBackgroundBlurOpacity?: number | null | undefined;
  memberOfParentGroups?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoUserReferralFilterInput = {
  id?: ModelIDInput | null | undefined;
  referFromUserId?: ModelIDInput | null | undefined;
  referToUserId?: ModelIDInput | null | undefined;
  referToUserSignedUp?: ModelBooleanInput | null | undefined;
  referralMessage?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoUserReferralFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoUserReferralFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoUserReferralFilterInput | null | undefined;
};

export type CreateNarevoUserReferralInput = {
  id?: string | null | undefined;
  referFromUserId: string;
  referToUserId: string;
  referToUserSignedUp?: boolean | null | undefined;
  referralMessage?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoUserdownloaddatarequestInput = {
  id?: string | null | undefined;
  dbuserId?: number | null | undefined;
  downloadDataRequest?: string | null | undefined;
  resolved?: boolean | null | undefined;
  expired?: boolean | null | undefined;
  zipUrl?: string | null | undefined;
  userId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoUserdownloaddatarequestInput = {
  id: string;
  dbuserId?: number | null | undefined;
  downloadDataRequest?: string | null | undefined;
  resolved?: boolean | null | undefined;
  expired?: boolean | null | undefined;
  zipUrl?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoUserdownloaddatarequestInput = {
  id: string;
  dbuserId?: number | null | undefined;
  downloadDataRequest?: string | null | undefined;
  resolved?: boolean | null | undefined;
  expired?: boolean | null | undefined;
  zipUrl?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoMobiledeviceInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  deviceToken: string;
  deviceType?: string | null | undefined;
  userId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoMobiledeviceInput = {
  id: string;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  deviceToken?: string | null | undefined;
  deviceType?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoMobiledeviceInput = {
  id: string;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  deviceToken?: string | null | undefined;
  deviceType?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoCommentFilterInput = {
  id?: ModelIDInput | null | undefined;
  dbId?: ModelIntInput | null | undefined;
  dbmomentId?: ModelIntInput | null | undefined;
  dbuserId?: ModelIntInput | null | undefined;
  acomment?: ModelStringInput | null | undefined;
  submitDate?: ModelStringInput | null | undefined;
  isRemoved?: ModelBooleanInput | null | undefined;
  momentId?: ModelIDInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoCommentFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoCommentFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoCommentFilterInput | null | undefined;
};

export type CreateNarevoCommentInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbmomentId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  acomment?: string | null | undefined;
  submitDate?: string | null | undefined;
  isRemoved?: boolean | null | undefined;
  momentId: string;
  userId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoCommentInput = {
  id: string;
  dbId?: number | null | undefined;
  dbmomentId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  acomment?: string | null | undefined;
  submitDate?: string | null | undefined;
  isRemoved?: boolean | null | undefined;
  momentId?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoLikeInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbmomentId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  likeType: string;
  astate?: number | null | undefined;
  reaction?: ReactionType | null | undefined;
  momentId?: string | null | undefined;
  storybookId?: string | null | undefined;
  userId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoLikeInput = {
  id: string;
  dbId?: number | null | undefined;
  dbmomentId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  likeType?: string | null | undefined;
  astate?: number | null | undefined;
  reaction?: ReactionType | null | undefined;
  momentId?: string | null | undefined;
  storybookId?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoLikeInput = {
  id: string;
  dbId?: number | null | undefined;
  dbmomentId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  likeType?: string | null | undefined;
  astate?: number | null | undefined;
  reaction?: ReactionType | null | undefined;
  momentId?: string | null | undefined;
  storybookId?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoUserfollowerFilterInput = {
  id?: ModelIDInput | null | undefined;
  dbId?: ModelIntInput | null | undefined;
  dbfollowerId?: ModelIntInput | null | undefined;
  dbuserId?: ModelIntInput | null | undefined;
  active?: ModelBooleanInput | null | undefined;
  followerId?: ModelIDInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoUserfollowerFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoUserfollowerFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoUserfollowerFilterInput | null | undefined;
};

export type CreateNarevoUserfollowerInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbfollowerId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  active?: boolean | null | undefined;
  followerId: string;
  userId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoUserfollowerInput = {
  id: string;
  dbId?: number | null | undefined;
  dbfollowerId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  active?: boolean | null | undefined;
  followerId?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoUserfollowerInput = {
  id: string;
  dbId?: number | null | undefined;
  dbfollowerId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  active?: boolean | null | undefined;
  followerId?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoStorybookSharesAndInvitesFilterInput = {
  id?: ModelIDInput | null | undefined;
  dbId?: ModelIntInput | null | undefined;
  dbshareFromUserID?: ModelIntInput | null | undefined;
  dbshareToUserID?: ModelIntInput | null | undefined;
  dbstorybookId?: ModelIntInput | null | undefined;
  sharedToFullName?: ModelStringInput | null | undefined;
  sharedToEmailAddress?: ModelStringInput | null | undefined;
  sharedToPhoneNumber?: ModelStringInput | null | undefined;
  permission?: ModelStringInput | null | undefined;
  signupUrl?: ModelStringInput | null | undefined;
  shareFromUserID?: ModelIDInput | null | undefined;
  shareToUserID?: ModelIDInput | null | undefined;
  storybookId?: ModelIDInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined;
};

export type CreateNarevoStorybookSharesAndInvitesInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbshareFromUserID?: number | null | undefined;
  dbshareToUserID?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  sharedToFullName?: string | null | undefined;
  sharedToEmailAddress?: string | null | undefined;
  sharedToPhoneNumber?: string | null | undefined;
  permission: string;
  signupUrl?: string | null | undefined;
  shareFromUserID: string;
  shareToUserID?: string | null | undefined;
  storybookId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoStorybookSharesAndInvitesInput = {
  id: string;
  dbId?: number | null | undefined;
  dbshareFromUserID?: number | null | undefined;
  dbshareToUserID?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  sharedToFullName?: string | null | undefined;
  sharedToEmailAddress?: string | null | undefined;
  sharedToPhoneNumber?: string | null | undefined;
  permission?: string | null | undefined;
  signupUrl?: string | null | undefined;
  shareFromUserID?: string | null | undefined;
  shareToUserID?: string | null | undefined;
  storybookId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoStorybookSharesAndInvitesInput = {
  id: string;
  dbId?: number | null | undefined;
  dbshareFromUserID?: number | null | undefined;
  dbshareToUserID?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  sharedToFullName?: string | null | undefined;
  sharedToEmailAddress?: string | null | undefined;
  sharedToPhoneNumber?: string | null | undefined;
  permission?: string | null | undefined;
  signupUrl?: string | null | undefined;
  shareFromUserID?: string | null | undefined;
  shareToUserID?: string | null | undefined;
  storybookId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoInviteInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbsharerId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  inviteeName?: string | null | undefined;
  aemail?: string | null | undefined;
  phoneNumber?: string | null | undefined;
  sharerId: string;
  storybookId: string;
  permission?: string | null | undefined;
  signupUrl?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoInviteInput = {
  id: string;
  dbId?: number | null | undefined;
  dbsharerId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  inviteeName?: string | null | undefined;
  aemail?: string | null | undefined;
  phoneNumber?: string | null | undefined;
  sharerId?: string | null | undefined;
  storybookId?: string | null | undefined;
  permission?: string | null | undefined;
  signupUrl?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoInviteInput = {
  id: string;
  dbId?: number | null | undefined;
  dbsharerId?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  inviteeName?: string | null | undefined;
  aemail?: string | null | undefined;
  phoneNumber?: string | null | undefined;
  sharerId?: string | null | undefined;
  storybookId?: string | null | undefined;
  permission?: string | null | undefined;
  signupUrl?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoContributerequestInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbrequstedById?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  astatus?: string | null | undefined;
  requstedById: string;
  storybookId: string;
  requestType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoContributerequestInput = {
  id: string;
  dbId?: number | null | undefined;
  dbrequstedById?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  astatus?: string | null | undefined;
  requstedById?: string | null | undefined;
  storybookId?: string | null | undefined;
  requestType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoContributerequestInput = {
  id: string;
  dbId?: number | null | undefined;
  dbrequstedById?: number | null | undefined;
  dbstorybookId?: number | null | undefined;
  astatus?: string | null | undefined;
  requstedById?: string | null | undefined;
  storybookId?: string | null | undefined;
  requestType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoStorybookLinkInput = {
  id?: string | null | undefined;
  link: string;
  storybookId: string;
  permission: string;
  linkType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoStorybookLinkInput = {
  id: string;
  link?: string | null | undefined;
  storybookId?: string | null | undefined;
  permission?: string | null | undefined;
  linkType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoBlockedUserInput = {
  id?: string | null | undefined;
  blockedByUserId: string;
  blockedUserId: string;
  blockedDate?: string | null | undefined;
  unblockedDate?: string | null | undefined;
  blockType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoBlockedUserInput = {
  id: string;
  blockedByUserId?: string | null | undefined;
  blockedUserId?: string | null | undefined;
  blockedDate?: string | null | undefined;
  unblockedDate?: string | null | undefined;
  blockType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoBlockedUserInput = {
  id: string;
  blockedByUserId?: string | null | undefined;
  blockedUserId?: string | null | undefined;
  blockedDate?: string | null | undefined;
  unblockedDate?: string | null | undefined;
  blockType?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoStorybookreportingInput = {
  id?: string | null | undefined;
  timeOfReport?: string | null | undefined;
  timeOfVerification?: string | null | undefined;
  reportStatus?: string | null | undefined;
  description?: string | null | undefined;
  reason: string;
  reportedStorybookId: string;
  reporterId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoNotificationFilterInput = {
  id?: ModelIDInput | null | undefined;
  dbId?: ModelIntInput | null | undefined;
  dbuserId?: ModelIntInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  narevoNotificationTargetUserId?: ModelIDInput | null | undefined;
  narevoNotificationTargetStorybookId?: ModelIDInput | null | undefined;
  emphasizedWord?: ModelStringInput | null | undefined;
  description?: ModelStringInput | null | undefined;
  isRead?: ModelBooleanInput | null | undefined;
  atype?: ModelStringInput | null | undefined;
  callToAction?: ModelStringInput | null | undefined;
  notificationParameters?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoNotificationFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoNotificationFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoNotificationFilterInput | null | undefined;
};

export type CreateNarevoNotificationInput = {
  id?: string | null | undefined;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  userId: string;
  narevoNotificationTargetUserId: string;
  narevoNotificationTargetStorybookId?: string | null | undefined;
  emphasizedWord?: string | null | undefined;
  description?: string | null | undefined;
  isRead?: boolean | null | undefined;
  atype?: string | null | undefined;
  callToAction?: string | null | undefined;
  notificationParameters?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoNotificationInput = {
  id: string;
  dbId?: number | null | undefined;
  dbuserId?: number | null | undefined;
  userId?: string | null | undefined;
  narevoNotificationTargetUserId?: string | null | undefined;
  narevoNotificationTargetStorybookId?: string | null | undefined;
  emphasizedWord?: string | null | undefined;
  description?: string | null | undefined;
  isRead?: boolean | null | undefined;
  atype?: string | null | undefined;
  callToAction?: string | null | undefined;
  notificationParameters?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoTeamFilterInput = {
  id?: ModelIDInput | null | undefined;
  createdByUserId?: ModelIDInput | null | undefined;
  acccountType?: ModelStringInput | null | undefined;
  teamName?: ModelStringInput | null | undefined;
  teamImage?: ModelStringInput | null | undefined;
  teamTabLabel?: ModelStringInput | null | undefined;
  teamManagersTabName?: ModelStringInput | null | undefined;
  teamMemberVisibility?: ModelStringInput | null | undefined;
  enabledSubGroups?: ModelBooleanInput | null | undefined;
  enabledTeamManagers?: ModelBooleanInput | null | undefined;
  selectedTeamBackground?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoTeamFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoTeamFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoTeamFilterInput | null | undefined;
};

export type CreateNarevoTeamInput = {
  id?: string | null | undefined;
  createdByUserId: string;
  acccountType?: string | null | undefined;
  teamName?: string | null | undefined;
  teamImage?: string | null | undefined;
  teamTabLabel?: string | null | undefined;
  teamManagersTabName?: string | null | undefined;
  teamMemberVisibility?: string | null | undefined;
  enabledSubGroups?: boolean | null | undefined;
  enabledTeamManagers?: boolean | null | undefined;
  selectedTeamBackground?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoTeamInput = {
  id: string;
  createdByUserId?: string | null | undefined;
  acccountType?: string | null | undefined;
  teamName?: string | null | undefined;
  teamImage?: string | null | undefined;
  teamTabLabel?: string | null | undefined;
  teamManagersTabName?: string | null | undefined;
  teamMemberVisibility?: string | null | undefined;
  enabledSubGroups?: boolean | null | undefined;
  enabledTeamManagers?: boolean | null | undefined;
  selectedTeamBackground?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoTeamInput = {
  id: string;
  createdByUserId?: string | null | undefined;
  acccountType?: string | null | undefined;
  teamName?: string | null | undefined;
  teamImage?: string | null | undefined;
  teamTabLabel?: string | null | undefined;
  teamManagersTabName?: string | null | undefined;
  teamMemberVisibility?: string | null | undefined;
  enabledSubGroups?: boolean | null | undefined;
  enabledTeamManagers?: boolean | null | undefined;
  selectedTeamBackground?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoTeamUsersFilterInput = {
  id?: ModelIDInput | null | undefined;
  teamId?: ModelIDInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  roleId?: ModelStringInput | null | undefined;
  createdByUserId?: ModelIDInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoTeamUsersFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoTeamUsersFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoTeamUsersFilterInput | null | undefined;
};

export type CreateNarevoTeamUsersInput = {
  id?: string | null | undefined;
  teamId: string;
  userId: string;
  roleId?: string | null | undefined;
  createdByUserId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoParentTeamsFilterInput = {
  id?: ModelIDInput | null | undefined;
  parentId?: ModelIDInput | null | undefined;
  teamId?: ModelIDInput | null | undefined;
  roleId?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoParentTeamsFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoParentTeamsFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoParentTeamsFilterInput | null | undefined;
};

export type CreateNarevoParentTeamsInput = {
  id?: string | null | undefined;
  parentId: string;
  teamId: string;
  roleId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoParentTeamsInput = {
  id: string;
  parentId?: string | null | undefined;
  teamId?: string | null | undefined;
  roleId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoParentTeamsInput = {
  id: string;
  parentId?: string | null | undefined;
  teamId?: string | null | undefined;
  roleId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoParentPermissionsFilterInput = {
  id?: ModelIDInput | null | undefined;
  roleId?: ModelStringInput | null | undefined;
  roleName?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoParentPermissionsFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoParentPermissionsFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoParentPermissionsFilterInput | null | undefined;
};

export type ModelNarevoGroupsFilterInput = {
  id?: ModelIDInput | null | undefined;
  groupName?: ModelStringInput | null | undefined;
  groupDescription?: ModelStringInput | null | undefined;
  groupVisibility?: ModelStringInput | null | undefined;
  createdByUserId?: ModelIDInput | null | undefined;
  narevoTeamId?: ModelIDInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoGroupsFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoGroupsFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoGroupsFilterInput | null | undefined;
};

export type CreateNarevoGroupsInput = {
  id?: string | null | undefined;
  groupName?: string | null | undefined;
  groupDescription?: string | null | undefined;
  groupVisibility?: string | null | undefined;
  createdByUserId?: string | null | undefined;
  narevoTeamId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoGroupsInput = {
  id: string;
  groupName?: string | null | undefined;
  groupDescription?: string | null | undefined;
  groupVisibility?: string | null | undefined;
  createdByUserId?: string | null | undefined;
  narevoTeamId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoGroupsInput = {
  id: string;
  groupName?: string | null | undefined;
  groupDescription?: string | null | undefined;
  groupVisibility?: string | null | undefined;
  createdByUserId?: string | null | undefined;
  narevoTeamId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoUserGroupsInput = {
  id?: string | null | undefined;
  groupId: string;
  userId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoUserGroupsInput = {
  id: string;
  groupId?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoUserGroupsInput = {
  id: string;
  groupId?: string | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoTeamStorybooksFilterInput = {
  id?: ModelIDInput | null | undefined;
  teamId?: ModelIDInput | null | undefined;
  storybookId?: ModelIDInput | null | undefined;
  groupId?: ModelIDInput | null | undefined;
  storybookContributors?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoTeamStorybooksFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoTeamStorybooksFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoTeamStorybooksFilterInput | null | undefined;
};

export type CreateNarevoTeamStorybooksInput = {
  id?: string | null | undefined;
  teamId: string;
  storybookId: string;
  groupId?: string | null | undefined;
  storybookContributors?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoTeamStorybooksInput = {
  id: string;
  teamId?: string | null | undefined;
  storybookId?: string | null | undefined;
  groupId?: string | null | undefined;
  storybookContributors?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoTeamInvitesFilterInput = {
  id?: ModelIDInput | null | undefined;
  teamId?: ModelIDInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  emailOrPhone?: ModelStringInput | null | undefined;
  roleId?: ModelStringInput | null | undefined;
  status?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoTeamInvitesFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoTeamInvitesFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoTeamInvitesFilterInput | null | undefined;
};

export type CreateNarevoTeamInvitesInput = {
  id?: string | null | undefined;
  teamId: string;
  userId?: string | null | undefined;
  emailOrPhone?: string | null | undefined;
  roleId?: string | null | undefined;
  groups?: Array<string | null | undefined> | null | undefined;
  status?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoTeamInvitesInput = {
  id: string;
  teamId?: string | null | undefined;
  userId?: string | null | undefined;
  emailOrPhone?: string | null | undefined;
  roleId?: string | null | undefined;
  groups?: Array<string | null | undefined> | null | undefined;
  status?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoTeamInvitesInput = {
  id: string;
  teamId?: string | null | undefined;
  userId?: string | null | undefined;
  emailOrPhone?: string | null | undefined;
  roleId?: string | null | undefined;
  groups?: Array<string | null | undefined> | null | undefined;
  status?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoGroupChatFilterInput = {
  groupId?: ModelIDInput | null | undefined;
  teamId?: ModelIDInput | null | undefined;
  chimeGroupId?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoGroupChatFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoGroupChatFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoGroupChatFilterInput | null | undefined;
};

export type CreateNarevoGroupChatInput = {
  groupId: string;
  teamId: string;
  chimeGroupId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoGroupChatInput = {
  groupId: string;
  teamId?: string | null | undefined;
  chimeGroupId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoGroupChatInput = {
  groupId: string;
  teamId?: string | null | undefined;
  chimeGroupId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoUserRewardBalanceFilterInput = {
  id?: ModelIDInput | null | undefined;
  starBalance?: ModelFloatInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoUserRewardBalanceFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoUserRewardBalanceFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoUserRewardBalanceFilterInput | null | undefined;
};

export type CreateNarevoUserRewardBalanceInput = {
  id?: string | null | undefined;
  starBalance?: number | null | undefined;
  userId: string;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoUserRewardBalanceInput = {
  id: string;
  starBalance?: number | null | undefined;
  userId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoUserRedeemInput = {
  id?: string | null | undefined;
  redeemedStars?: number | null | undefined;
  recipientEmail?: string | null | undefined;
  eBookThemeId?: string | null | undefined;
  userId: string;
  rewardId: string;
  storybookId?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoRewardFilterInput = {
  id?: ModelIDInput | null | undefined;
  rewardName?: ModelStringInput | null | undefined;
  rewardType?: ModelStringInput | null | undefined;
  rewardDescription?: ModelStringInput | null | undefined;
  rewardImage?: ModelStringInput | null | undefined;
  starsRequiredToRedeem?: ModelIntInput | null | undefined;
  rewardCost?: ModelFloatInput | null | undefined;
  rewardCurrency?: ModelStringInput | null | undefined;
  rewardIdentifier?: ModelStringInput | null | undefined;
  country?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoRewardFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoRewardFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoRewardFilterInput | null | undefined;
};

export type ModelNarevoEbookCategoryFilterInput = {
  id?: ModelIDInput | null | undefined;
  categoryTitle?: ModelStringInput | null | undefined;
  shortDescription?: ModelStringInput | null | undefined;
  categoryIndex?: ModelIntInput | null | undefined;
  isActive?: ModelBooleanInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoEbookCategoryFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoEbookCategoryFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoEbookCategoryFilterInput | null | undefined;
};

export type ModelNarevoEbookThemeFilterInput = {
  id?: ModelIDInput | null | undefined;
  themeName?: ModelStringInput | null | undefined;
  coverImage?: ModelStringInput | null | undefined;
  previewURL?: ModelStringInput | null | undefined;
  themeOptions?: ModelStringInput | null | undefined;
  themeStyles?: ModelStringInput | null | undefined;
  themeConstants?: ModelStringInput | null | undefined;
  themeHtmlTemplate?: ModelStringInput | null | undefined;
  ebookCategoryId?: ModelIDInput | null | undefined;
  themeIndex?: ModelIntInput | null | undefined;
  starsRequiredToRedeem?: ModelIntInput | null | undefined;
  isActive?: ModelBooleanInput | null | undefined;
  themeSelectedCount?: ModelIntInput | null | undefined;
  searchTerms?: ModelStringInput | null | undefined;
  featuredType?: ModelFeaturedTypeInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoEbookThemeFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoEbookThemeFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoEbookThemeFilterInput | null | undefined;
};

export type ModelNarevoUserEbookFilterInput = {
  id?: ModelIDInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  storybookId?: ModelIDInput | null | undefined;
  ebookThemeId?: ModelIDInput | null | undefined;
  userOptions?: ModelStringInput | null | undefined;
  making?: ModelStringInput | null | undefined;
  ebookPath?: ModelStringInput | null | undefined;
  coverImagePath?: ModelStringInput | null | undefined;
  outdated?: ModelBooleanInput | null | undefined;
  isDownloaded?: ModelBooleanInput | null | undefined;
  downloadedAt?: ModelStringInput | null | undefined;
  isPaid?: ModelBooleanInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoUserEbookFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoUserEbookFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoUserEbookFilterInput | null | undefined;
};

export type CreateNarevoUserEbookInput = {
  id?: string | null | undefined;
  userId: string;
  storybookId: string;
  ebookThemeId: string;
  userOptions?: string | null | undefined;
  making?: string | null | undefined;
  ebookPath?: string | null | undefined;
  coverImagePath?: string | null | undefined;
  outdated?: boolean | null | undefined;
  isDownloaded?: boolean | null | undefined;
  downloadedAt?: string | null | undefined;
  isPaid?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoUserEbookInput = {
  id: string;
  userId?: string | null | undefined;
  storybookId?: string | null | undefined;
  ebookThemeId?: string | null | undefined;
  userOptions?: string | null | undefined;
  making?: string | null | undefined;
  ebookPath?: string | null | undefined;
  coverImagePath?: string | null | undefined;
  outdated?: boolean | null | undefined;
  isDownloaded?: boolean | null | undefined;
  downloadedAt?: string | null | undefined;
  isPaid?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoChatGPTResponseInput = {
  storybookId: string;
  title?: string | null | undefined;
  description?: string | null | undefined;
  language?: string | null | undefined;
  regenerateTimestamp?: string | null | undefined;
  responseStatus?: string | null | undefined;
  chatGptResponse?: string | null | undefined;
  showPromptsInTimeline?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoChatGPTResponseInput = {
  storybookId: string;
  title?: string | null | undefined;
  description?: string | null | undefined;
  language?: string | null | undefined;
  regenerateTimestamp?: string | null | undefined;
  responseStatus?: string | null | undefined;
  chatGptResponse?: string | null | undefined;
  showPromptsInTimeline?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type CreateNarevoChannelInput = {
  id?: string | null | undefined;
  name?: string | null | undefined;
  profilePic?: string | null | undefined;
  createdByUserId: string;
  user1Id?: string | null | undefined;
  user2Id?: string | null | undefined;
  storybookId?: string | null | undefined;
  teamId?: string | null | undefined;
  groupId?: string | null | undefined;
  about?: string | null | undefined;
  lastMessageTimestamp?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoChannelInput = {
  id: string;
  name?: string | null | undefined;
  profilePic?: string | null | undefined;
  createdByUserId?: string | null | undefined;
  user1Id?: string | null | undefined;
  user2Id?: string | null | undefined;
  storybookId?: string | null | undefined;
  teamId?: string | null | undefined;
  groupId?: string | null | undefined;
  about?: string | null | undefined;
  lastMessageTimestamp?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type DeleteNarevoChannelInput = {
  id: string;
  name?: string | null | undefined;
  profilePic?: string | null | undefined;
  createdByUserId?: string | null | undefined;
  user1Id?: string | null | undefined;
  user2Id?: string | null | undefined;
  storybookId?: string | null | undefined;
  teamId?: string | null | undefined;
  groupId?: string | null | undefined;
  about?: string | null | undefined;
  lastMessageTimestamp?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoChannelMemberFilterInput = {
  id?: ModelIDInput | null | undefined;
  channelId?: ModelIDInput | null | undefined;
  userId?: ModelIDInput | null | undefined;
  state?: ModelStringInput | null | undefined;
  lastRead?: ModelStringInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoChannelMemberFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoChannelMemberFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoChannelMemberFilterInput | null | undefined;
};

export type CreateNarevoChannelMemberInput = {
  id?: string | null | undefined;
  channelId: string;
  userId: string;
  state?: string | null | undefined;
  lastRead?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoChannelMemberInput = {
  id: string;
  channelId?: string | null | undefined;
  userId?: string | null | undefined;
  state?: string | null | undefined;
  lastRead?: string | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type ModelNarevoChannelMessageFilterInput = {
  id?: ModelIDInput | null | undefined;
  channelId?: ModelIDInput | null | undefined;
  senderId?: ModelIDInput | null | undefined;
  content?: ModelStringInput | null | undefined;
  filename?: ModelStringInput | null | undefined;
  attachmentName?: ModelStringInput | null | undefined;
  attachmentSize?: ModelIntInput | null | undefined;
  attachmentType?: ModelStringInput | null | undefined;
  width?: ModelIntInput | null | undefined;
  height?: ModelIntInput | null | undefined;
  replyToId?: ModelIDInput | null | undefined;
  redacted?: ModelBooleanInput | null | undefined;
  created?: ModelStringInput | null | undefined;
  modified?: ModelStringInput | null | undefined;
  deleteTime?: ModelIntInput | null | undefined;
  createdAt?: ModelStringInput | null | undefined;
  updatedAt?: ModelStringInput | null | undefined;
  _version?: ModelIntInput | null | undefined;
  _deleted?: ModelBooleanInput | null | undefined;
  _lastChangedAt?: ModelFloatInput | null | undefined;
  and?: Array<ModelNarevoChannelMessageFilterInput | null | undefined> | null | undefined;
  or?: Array<ModelNarevoChannelMessageFilterInput | null | undefined> | null | undefined;
  not?: ModelNarevoChannelMessageFilterInput | null | undefined;
};

export type CreateNarevoChannelMessageInput = {
  id?: string | null | undefined;
  channelId: string;
  senderId: string;
  content?: string | null | undefined;
  filename?: string | null | undefined;
  attachmentName?: string | null | undefined;
  attachmentSize?: number | null | undefined;
  attachmentType?: string | null | undefined;
  width?: number | null | undefined;
  height?: number | null | undefined;
  replyToId?: string | null | undefined;
  redacted?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type UpdateNarevoChannelMessageInput = {
  id: string;
  channelId?: string | null | undefined;
  senderId?: string | null | undefined;
  content?: string | null | undefined;
  filename?: string | null | undefined;
  attachmentName?: string | null | undefined;
  attachmentSize?: number | null | undefined;
  attachmentType?: string | null | undefined;
  width?: number | null | undefined;
  height?: number | null | undefined;
  replyToId?: string | null | undefined;
  redacted?: boolean | null | undefined;
  created?: string | null | undefined;
  modified?: string | null | undefined;
  deleteTime?: number | null | undefined;
  createdAt?: string | null | undefined;
  updatedAt?: string | null | undefined;
  _version?: number | null | undefined;
  _deleted?: boolean | null | undefined;
  _lastChangedAt?: number | null | undefined;
};

export type batchQueryHomeScreenQueryVariables = Exact<{
  userId: string;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type batchQueryHomeScreenQuery = { NarevoStorybookUser: { nextToken: string | null, items: Array<{ id: string, created: string | null, modified: string | null, name: string | null, userId: string, astate: string, privateStateType: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null }> } | null, NarevoNotificationsByUser: { items: Array<{ id: string, isRead: boolean | null }> } | null, NarevoBlockedByUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, blockedByUserId: string, blockedUserId: string, blockedDate: string | null, unblockedDate: string | null, blockType: string | null, _version: number, _deleted: boolean | null, blockedUser: { id: string, username: string | null, fullName: string | null, profilePic: string | null, dateJoined: string | null, isVerified: boolean | null } | null }> } | null, NarevoBlockedUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, blockedByUserId: string, blockedUserId: string, blockedDate: string | null, unblockedDate: string | null, blockType: string | null, _version: number, _deleted: boolean | null, blockedByUser: { id: string, username: string | null, fullName: string | null, profilePic: string | null, dateJoined: string | null, isVerified: boolean | null } | null }> } | null, GetPeopleIFollow: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, followerId: string, userId: string, _version: number, _deleted: boolean | null }> } | null, GetAllMyFollowers: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, _deleted: boolean | null }> } | null, NarevoTeamsByCreatedUserId: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, createdByUserId: string, teamTabLabel: string | null, teamMemberVisibility: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, createdByNarevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, username: string | null } | null }> } | null };

export type narevoStorybookUserHeaderQueryVariables = Exact<{
  userId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoStorybookUserHeaderQuery = { NarevoStorybookUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, name: string | null, filename: string | null, astate: string, description: string | null, aviews: number | null, privateStateType: string | null, coverStyle: string | null, deleteFlag: boolean | null, deleteTime: number | null, created: string | null, _version: number, _deleted: boolean | null, signedImage: { mediumImage: string | null } | null }> } | null };

export type narevoStorybookUserHeaderSearchQueryVariables = Exact<{
  userId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoStorybookUserHeaderSearchQuery = { NarevoStorybookUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, name: string | null, filename: string | null, astate: string, asearch: string | null, deleteFlag: boolean | null, created: string | null, _version: number, _deleted: boolean | null, signedImage: { smallImage: string | null } | null, narevoUser: { id: string, fullName: string | null, username: string | null, profilePic: string | null, _deleted: boolean | null } | null }> } | null };

export type narevoStorybookUserEbookSelectionQueryVariables = Exact<{
  userId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoStorybookUserEbookSelectionQuery = { NarevoStorybookUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, name: string | null, numberActiveMoments: number | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, signedImage: { mediumImage: string | null } | null }> } | null };

export type narevoStorybookUserModifiedQueryVariables = Exact<{
  userId: string;
  modified?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoStorybookUserModifiedQuery = { NarevoStorybookUserModified: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, may: { role: string | null, read: boolean, like: boolean } | null, signedImage: { mediumImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, reaction: ReactionType | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null } | null }> } | null }> } | null };

export type narevoStorybookStateQueryVariables = Exact<{
  astate: string;
  created?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoStorybookStateQuery = { NarevoStorybookState: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, deleteFlag: boolean | null, asearch: string | null, userId: string, keepMoments: boolean | null, astate: string, privateStateType: string | null, coverStyle: string | null, description: string | null, slug: string | null, aviews: number | null, commenting: string | null, _version: number, _deleted: boolean | null, may: { role: string | null, teamRole: string | null, read: boolean, edit: boolean, delete: boolean, restore: boolean, setState: boolean, arrange: boolean, addMoment: boolean, share: boolean, shareLink: boolean, like: boolean, comment: boolean, report: boolean, chat: string | null } | null, signedImage: { mediumImage: string | null } | null, narevoMoments: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, _deleted: boolean | null }> } | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, categoryId: string, storybookId: string, _version: number, _deleted: boolean | null, narevoCategory: { id: string, categoryName: string | null } | null }> } | null }> } | null };

export type narevoStorybookStateModifiedQueryVariables = Exact<{
  astate: string;
  modified?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoStorybookStateModifiedQuery = { NarevoStorybookStateModified: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, may: { role: string | null, read: boolean, like: boolean } | null, signedImage: { mediumImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, reaction: ReactionType | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null } | null }> } | null }> } | null };

export type searchQueryStoryQueryVariables = Exact<{
  searchString: string;
}>;


export type searchQueryStoryQuery = { searchNarevoStorybooks: { items: Array<{ id: string, name: string | null, filename: string | null, _deleted: boolean | null, deleteFlag: boolean | null, numberActiveMoments: number | null, signedImage: { smallImage: string | null } | null, narevoUser: { id: string, fullName: string | null, username: string | null } | null }> } | null };

export type getNarevoStorybookHeadQueryVariables = Exact<{
  id: string;
}>;


export type getNarevoStorybookHeadQuery = { getNarevoStorybook: { id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, description: string | null, coverStyle: string | null, arrangement: string | null, commenting: string | null, allowAIPrompts: boolean | null, isCreatedFromTemplate: boolean | null, numberActiveMoments: number | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, may: { role: string | null, teamRole: string | null, read: boolean, edit: boolean, delete: boolean, restore: boolean, setState: boolean, arrange: boolean, addMoment: boolean, share: boolean, shareLink: boolean, like: boolean, comment: boolean, report: boolean, chat: string | null } | null, signedImage: { largeImage: string | null, mediumImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, aboutMe: string | null, username: string | null } | null, narevoTeamStorybooks: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, teamId: string, storybookContributors: string | null, groupId: string | null, _deleted: boolean | null, _version: number, narevoGroup: { id: string, groupName: string | null, groupDescription: string | null, groupVisibility: string | null, _version: number, _deleted: boolean | null } | null, narevoTeam: { id: string, enabledSubGroups: boolean | null, teamMemberVisibility: string | null } | null }> } | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, categoryId: string, storybookId: string, _version: number, _deleted: boolean | null, narevoCategory: { id: string, categoryName: string | null } | null }> } | null, narevoContributerequests: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, astatus: string | null, requstedById: string, storybookId: string, requestType: string | null, _version: number, _deleted: boolean | null }> } | null, narevoUserEbook: { id: string, ebookPath: string | null, making: string | null } | null } | null };

export type getNarevoStorybookLinksQueryVariables = Exact<{
  id: string;
}>;


export type getNarevoStorybookLinksQuery = { getNarevoStorybook: { id: string, _version: number, _deleted: boolean | null, narevoStorybookLinks: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, link: string, storybookId: string, permission: string, linkType: string | null, _deleted: boolean | null }> } | null } | null };

export type momentsOfStoryQueryVariables = Exact<{
  storybookId: string;
  date?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoMomentFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type momentsOfStoryQuery = { momentsOfStory: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, userId: string, storybookId: string, colorTheme: string | null, position: number | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean, comment: boolean, like: boolean } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, dbmomentId: number | null, aurl: string | null, filename: string | null, width: number | null, height: number | null, mediatype: MediaType | null, created: string | null, localMediaPath: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, signedMedia: { largeImage: string | null, audioFile: string | null, videoFile: string | null } | null }> } | null, comments: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, acomment: string | null, submitDate: string | null, isRemoved: boolean | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null }> } | null, likes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, likeType: string, deleteTime: number | null, reaction: ReactionType | null, momentId: string, storybookId: string, astate: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, narevoStorybook: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, aboutMe: string | null, username: string | null } | null }> } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, username: string | null } | null }> } | null };

export type momentsOfStoryByPlaceQueryVariables = Exact<{
  storybookId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoMomentFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type momentsOfStoryByPlaceQuery = { momentsOfStoryByPlace: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, userId: string, storybookId: string, colorTheme: string | null, position: number | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean, comment: boolean, like: boolean } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, dbmomentId: number | null, aurl: string | null, filename: string | null, width: number | null, height: number | null, mediatype: MediaType | null, created: string | null, localMediaPath: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, signedMedia: { largeImage: string | null, audioFile: string | null, videoFile: string | null } | null }> } | null, comments: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, acomment: string | null, submitDate: string | null, isRemoved: boolean | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null }> } | null, likes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, likeType: string, deleteTime: number | null, reaction: ReactionType | null, momentId: string, storybookId: string, astate: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, narevoStorybook: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, aboutMe: string | null, username: string | null } | null }> } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, username: string | null } | null }> } | null };

export type momentWritersQueryVariables = Exact<{
  storybookId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoMomentFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type momentWritersQuery = { momentsOfStory: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, _version: number, _deleted: boolean | null }> } | null };

export type sceneMomentsQueryVariables = Exact<{
  storybookId: string;
  date?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoMomentFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type sceneMomentsQuery = { momentsOfStory: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, title: string | null, description: string | null, date: string | null, location: string | null, position: number | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, mediatype: MediaType | null, _deleted: boolean | null, signedMedia: { mediumImage: string | null, thumbnailImage: string | null } | null }> } | null }> } | null };

export type momentPlacesQueryVariables = Exact<{
  storybookId: string;
}>;


export type momentPlacesQuery = { momentsOfStory: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, title: string | null, description: string | null, date: string | null, position: number | null, colorTheme: string | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, mediatype: MediaType | null, _deleted: boolean | null, signedMedia: { smallImage: string | null, thumbnailImage: string | null } | null }> } | null }> } | null };

export type getNarevoMomentQueryVariables = Exact<{
  id: string;
}>;


export type getNarevoMomentQuery = { getNarevoMoment: { id: string, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, userId: string, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean, comment: boolean, like: boolean } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, dbmomentId: number | null, aurl: string | null, filename: string | null, width: number | null, height: number | null, mediatype: MediaType | null, created: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, signedMedia: { largeImage: string | null, audioFile: string | null, videoFile: string | null } | null }> } | null, comments: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, dbmomentId: number | null, momentId: string, acomment: string | null, submitDate: string | null, isRemoved: boolean | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean } | null }> } | null, likes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, likeType: string, momentId: string, storybookId: string, astate: number | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null }> } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null } | null };

export type narevoCommentByMomentQueryVariables = Exact<{
  momentId: string;
  submitDate?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoCommentFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoCommentByMomentQuery = { NarevoCommentByMoment: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, dbId: number | null, dbmomentId: number | null, momentId: string, acomment: string | null, submitDate: string | null, isRemoved: boolean | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean } | null, narevoUser: { id: string, fullName: string | null, alias: string | null, profilePic: string | null, username: string | null } | null, narevoMoment: { id: string, dbId: number | null, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, dbuserId: number | null, userId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null }> } | null };

export type listNarevoCategorysQueryVariables = Exact<{
  filter?: ModelNarevoCategoryFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type listNarevoCategorysQuery = { listNarevoCategorys: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, dbId: number | null, created: string | null, modified: string | null, categoryName: string | null, description: string | null, isActive: boolean | null, categoryImage: string | null, filename: string | null, slug: string, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null } | null }> } | null };

export type getNarevoUserQueryVariables = Exact<{
  id: string;
}>;


export type getNarevoUserQuery = { getNarevoUser: { id: string, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, selectedAppBackground: string | null, customAppBackgroundImage: string | null, appBackgroundBlurOpacity: number | null, currentAppBackgroundSelection: string | null, acccountType: string | null, parentId: string | null, dateJoined: string | null, isVerified: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, country: string | null, dateBirth: string | null, created: string | null, modified: string | null, countryCode: number | null, aboutMe: string | null, languageCodeId: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, signedProfilePhoto: string | null, narevoUserConfig: { userId: string, userRole: string } | null } | null };

export type getNarevoUserOverViewQueryVariables = Exact<{
  id: string;
}>;


export type getNarevoUserOverViewQuery = { getNarevoUser: { id: string, fullName: string | null, alias: string | null, profilePic: string | null, selectedAppBackground: string | null, customAppBackgroundImage: string | null, appBackgroundBlurOpacity: number | null, currentAppBackgroundSelection: string | null, dateJoined: string | null, username: string | null, acccountType: string | null, _deleted: boolean | null, may: { follow: boolean } | null } | null };

export type getNarevoUserTeamsForChildQueryVariables = Exact<{
  id: string;
}>;


export type getNarevoUserTeamsForChildQuery = { getNarevoUser: { id: string, _deleted: boolean | null, narevoTeamUsers: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, teamId: string, userId: string, roleId: string | null, createdByUserId: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, teamMemberVisibility: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null, createdByNarevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, username: string | null } | null } | null }> } | null } | null };

export type searchUsersQueryVariables = Exact<{
  searchString: string;
}>;


export type searchUsersQuery = { searchNarevoUsers: { items: Array<{ id: string, fullName: string | null, profilePic: string | null, dateJoined: string | null, email: string | null, phoneNumber: string | null, username: string | null, acccountType: string | null, parentId: string | null, _deleted: boolean | null }> } | null };

export type searchQueryUserByNameQueryVariables = Exact<{
  searchString: string;
}>;


export type searchQueryUserByNameQuery = { searchNarevoUsers: { items: Array<{ id: string, fullName: string | null, profilePic: string | null, dateJoined: string | null, username: string | null, acccountType: string | null, parentId: string | null, _deleted: boolean | null, narevoStorybooks: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, deleteFlag: boolean | null, astate: string, description: string | null, aviews: number | null, coverStyle: string | null, privateStateType: string | null, asearch: string | null, _version: number, _deleted: boolean | null, may: { role: string | null, teamRole: string | null, read: boolean, edit: boolean, delete: boolean, restore: boolean, setState: boolean, arrange: boolean, addMoment: boolean, share: boolean, shareLink: boolean, like: boolean, comment: boolean, report: boolean, chat: string | null } | null, signedImage: { smallImage: string | null } | null }> } | null }> } | null };

export type getPeopleIFollowQueryVariables = Exact<{
  followerId: string;
  created?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoUserfollowerFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type getPeopleIFollowQuery = { GetPeopleIFollow: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, followerId: string, userId: string, active: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, narevoFollower: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, aboutMe: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, aboutMe: string | null, narevoStorybooks: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, may: { role: string | null, read: boolean, like: boolean } | null, signedImage: { mediumImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, reaction: ReactionType | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null } | null }> } | null }> } | null } | null }> } | null };

export type getAllMyFollowersQueryVariables = Exact<{
  userId: string;
  created?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoUserfollowerFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type getAllMyFollowersQuery = { GetAllMyFollowers: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, followerId: string, userId: string, active: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, narevoFollower: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, aboutMe: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, aboutMe: string | null } | null }> } | null };

export type narevoNotificationsByUserQueryVariables = Exact<{
  userId: string;
  created?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoNotificationFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoNotificationsByUserQuery = { NarevoNotificationsByUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, isRead: boolean | null, atype: string | null, callToAction: string | null, notificationParameters: string | null, userId: string, created: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, targetUser: { id: string, fullName: string | null, profilePic: string | null } | null, targetStorybook: { id: string, name: string | null, astate: string, privateStateType: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, signedImage: { mediumImage: string | null } | null, narevoContributerequests: { items: Array<{ id: string, requstedById: string, astatus: string | null, requestType: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null }> } | null } | null }> } | null };

export type getNotificationBadgeCountQueryVariables = Exact<{
  userId: string;
  created?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoNotificationFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type getNotificationBadgeCountQuery = { NarevoNotificationsByUser: { items: Array<{ id: string, isRead: boolean | null }> } | null };

export type narevoSharesAndInvitesByShareToUserQueryVariables = Exact<{
  shareToUserID: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoSharesAndInvitesByShareToUserQuery = { NarevoSharesAndInvitesByShareToUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, sharedToFullName: string | null, sharedToEmailAddress: string | null, sharedToPhoneNumber: string | null, shareFromUserID: string, shareToUserID: string | null, storybookId: string, permission: string, signupUrl: string | null, createdAt: string | null, _version: number, _deleted: boolean | null, narevoStorybook: { id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, may: { role: string | null, read: boolean, like: boolean } | null, signedImage: { mediumImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, reaction: ReactionType | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null } | null }> } | null } | null }> } | null };

export type narevoSharesAndInvitesByShareToUserSearchQueryVariables = Exact<{
  shareToUserID: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoSharesAndInvitesByShareToUserSearchQuery = { NarevoSharesAndInvitesByShareToUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, sharedToFullName: string | null, sharedToEmailAddress: string | null, sharedToPhoneNumber: string | null, shareFromUserID: string, shareToUserID: string | null, storybookId: string, permission: string, signupUrl: string | null, _version: number, _deleted: boolean | null, shareFromUser: { id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null, shareToUser: { id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null, narevoStorybook: { id: string, name: string | null, filename: string | null, astate: string, privateStateType: string | null, coverStyle: string | null, asearch: string | null, deleteFlag: boolean | null, created: string | null, modified: string | null, _deleted: boolean | null, signedImage: { smallImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null } | null }> } | null };

export type narevoSharesAndInvitesByShareToUserFrndsQueryVariables = Exact<{
  shareToUserID: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoSharesAndInvitesByShareToUserFrndsQuery = { NarevoSharesAndInvitesByShareToUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, sharedToFullName: string | null, sharedToEmailAddress: string | null, sharedToPhoneNumber: string | null, shareFromUserID: string, shareToUserID: string | null, storybookId: string, permission: string, signupUrl: string | null, _version: number, _deleted: boolean | null, shareFromUser: { id: string, fullName: string | null, profilePic: string | null, dateJoined: string | null, username: string | null, _deleted: boolean | null } | null }> } | null };

export type narevoSharesAndInvitesByShareFromUserFrndsQueryVariables = Exact<{
  shareFromUserID: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoSharesAndInvitesByShareFromUserFrndsQuery = { NarevoSharesAndInvitesByShareFromUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, sharedToFullName: string | null, sharedToEmailAddress: string | null, sharedToPhoneNumber: string | null, shareFromUserID: string, shareToUserID: string | null, storybookId: string, permission: string, signupUrl: string | null, _version: number, _deleted: boolean | null, shareToUser: { id: string, fullName: string | null, profilePic: string | null, dateJoined: string | null, username: string | null, _deleted: boolean | null } | null }> } | null };

export type narevoSharesAndInvitesByStorybookQueryVariables = Exact<{
  storybookId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoStorybookSharesAndInvitesFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoSharesAndInvitesByStorybookQuery = { NarevoSharesAndInvitesByStorybook: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, sharedToFullName: string | null, sharedToEmailAddress: string | null, sharedToPhoneNumber: string | null, shareFromUserID: string, shareToUserID: string | null, storybookId: string, permission: string, signupUrl: string | null, created: string | null, modified: string | null, deleteTime: number | null, createdAt: string | null, updatedAt: string | null, _version: number, _deleted: boolean | null, shareFromUser: { id: string, fullName: string | null, username: string | null, profilePic: string | null, _deleted: boolean | null } | null, shareToUser: { id: string, fullName: string | null, username: string | null, profilePic: string | null, _deleted: boolean | null } | null }> } | null };

export type narevoTeamsByCreatedUserIdQueryVariables = Exact<{
  createdByUserId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoTeamFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoTeamsByCreatedUserIdQuery = { NarevoTeamsByCreatedUserId: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, teamMemberVisibility: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null, createdByNarevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, username: string | null } | null }> } | null };

export type narevoParentTeamByParentIdQueryVariables = Exact<{
  parentId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoParentTeamsFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoParentTeamByParentIdQuery = { NarevoParentTeamByParentId: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, parentId: string, teamId: string, roleId: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, teamMemberVisibility: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null, createdByNarevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, username: string | null } | null } | null }> } | null };

export type narevoParentTeamByTeamIdMemberQueryVariables = Exact<{
  teamId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoParentTeamsFilterInput | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoParentTeamByTeamIdMemberQuery = { NarevoParentTeamByTeamId: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, parentId: string, teamId: string, roleId: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoParent: { id: string, fullName: string | null, profilePic: string | null, username: string | null, acccountType: string | null, _version: number, _deleted: boolean | null, narevoStorybooks: { items: Array<{ id: string, astate: string, _version: number, _deleted: boolean | null, narevoTeamStorybooks: { items: Array<{ id: string, teamId: string, storybookContributors: string | null, groupId: string | null, _deleted: boolean | null, _version: number, narevoGroup: { id: string, groupName: string | null, groupDescription: string | null, groupVisibility: string | null, _version: number, _deleted: boolean | null } | null }> } | null }> } | null, narevoUserGroups: { items: Array<{ id: string, created: string | null, modified: string | null, groupId: string, userId: string, _version: number, _deleted: boolean | null, narevoGroups: { id: string, groupName: string | null, _deleted: boolean | null } | null }> } | null } | null }> } | null };

export type narevoTeamInvitesByTeamQueryVariables = Exact<{
  teamId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoTeamInvitesFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoTeamInvitesByTeamQuery = { NarevoTeamInvitesByTeam: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, emailOrPhone: string | null, roleId: string | null, groups: Array<string | null> | null, status: string | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null }> } | null };

export type narevoTeamBooksQueryVariables = Exact<{
  teamId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoTeamStorybooksFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoTeamBooksQuery = { NarevoTeamStorybooksByTeam: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, teamId: string, storybookId: string, groupId: string | null, _version: number, _deleted: boolean | null, narevoStorybook: { id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, may: { role: string | null, read: boolean, like: boolean } | null, signedImage: { mediumImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, reaction: ReactionType | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null } | null }> } | null } | null }> } | null };

export type narevoTeamChildrenQueryVariables = Exact<{
  teamId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoTeamUsersFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoTeamChildrenQuery = { NarevoTeamUsersByTeam: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, teamId: string, userId: string, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, email: string | null, acccountType: string | null, parentId: string | null, needsPassword: boolean | null, _version: number, _deleted: boolean | null, may: { lookAfter: boolean } | null, narevoStorybooks: { items: Array<{ id: string, deleteFlag: boolean | null, _deleted: boolean | null }> } | null, narevoUserGroups: { items: Array<{ id: string, groupId: string, userId: string, _version: number, _deleted: boolean | null }> } | null } | null }> } | null };

export type listNarevoParentPermissionssQueryVariables = Exact<{
  filter?: ModelNarevoParentPermissionsFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type listNarevoParentPermissionssQuery = { listNarevoParentPermissionss: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, roleId: string, roleName: string | null, created: string | null, modified: string | null, permissions: Array<string | null> | null, deleteTime: number | null, _version: number, _deleted: boolean | null }> } | null };

export type narevoGroupByTeamIdQueryVariables = Exact<{
  narevoTeamId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoGroupsFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
  userId?: string | null | undefined;
}>;


export type narevoGroupByTeamIdQuery = { NarevoGroupByTeamId: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, groupName: string | null, groupDescription: string | null, groupVisibility: string | null, createdByUserId: string | null, _version: number, _deleted: boolean | null, narevoUserGroups: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, groupId: string, userId: string, deleteTime: number | null, _version: number, _deleted: boolean | null }> } | null }> } | null };

export type narevoGroupChatByTeamQueryVariables = Exact<{
  teamId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoGroupChatFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoGroupChatByTeamQuery = { NarevoGroupChatByTeam: { nextToken: string | null, startedAt: number | null, items: Array<{ groupId: string, teamId: string, chimeGroupId: string | null, created: string | null, modified: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, id: string }> } | null };

export type narevoChannelMembersByUserQueryVariables = Exact<{
  userId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoChannelMemberFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoChannelMembersByUserQuery = { NarevoChannelMembersByUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, channelId: string, userId: string, state: string, lastRead: string | null, _version: number, _deleted: boolean | null, channel: { id: string, created: string | null, name: string | null, profilePic: string | null, createdByUserId: string, user1Id: string | null, user2Id: string | null, storybookId: string | null, teamId: string | null, lastMessageTimestamp: string | null, _version: number, _deleted: boolean | null, user1: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _deleted: boolean | null } | null, user2: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _deleted: boolean | null } | null, narevoStorybook: { id: string, signedImage: { smallImage: string | null } | null } | null } | null }> } | null };

export type narevoChannelMembersByChannelQueryVariables = Exact<{
  channelId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoChannelMemberFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoChannelMembersByChannelQuery = { NarevoChannelMembersByChannel: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, channelId: string, userId: string, state: string, lastRead: string | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, dateJoined: string | null, _deleted: boolean | null } | null }> } | null };

export type narevoChannelMessagesByChannelQueryVariables = Exact<{
  channelId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoChannelMessageFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoChannelMessagesByChannelQuery = { NarevoChannelMessagesByChannel: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, channelId: string, senderId: string, content: string | null, filename: string | null, attachmentName: string | null, attachmentSize: number | null, attachmentType: string | null, width: number | null, height: number | null, replyToId: string | null, redacted: boolean | null, _version: number, _deleted: boolean | null, sender: { id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null, signedFile: { mediumImage: string | null, originalImage: string | null } | null, reply: { id: string, senderId: string, content: string | null, filename: string | null, redacted: boolean | null, _deleted: boolean | null, sender: { id: string, fullName: string | null, _deleted: boolean | null } | null } | null }> } | null };

export type narevoRewardBalanceByUserQueryVariables = Exact<{
  userId: string;
  created?: ModelStringKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoUserRewardBalanceFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoRewardBalanceByUserQuery = { NarevoRewardBalanceByUser: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, starBalance: number | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null }> } | null };

export type narevoReferralsFromUserQueryVariables = Exact<{
  referFromUserId: string;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoUserReferralFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoReferralsFromUserQuery = { NarevoReferralsFromUser: { nextToken: string | null, items: Array<{ id: string, referFromUserId: string, referToUserId: string, created: string | null, _version: number, _deleted: boolean | null, referToUser: { id: string, fullName: string | null } | null }> } | null };

export type narevoRedeemedByUserQueryVariables = Exact<{
  userId: string;
  limit?: number | null | undefined;
}>;


export type narevoRedeemedByUserQuery = { NarevoRedeemedByUser: { items: Array<{ id: string, userId: string, rewardId: string, redeemedStars: number | null, recipientEmail: string | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null, eBookTheme: { id: string, themeName: string | null, coverImage: string | null } | null, narevoReward: { id: string, rewardName: string | null, rewardDescription: string | null, rewardImage: string | null, starsRequiredToRedeem: number | null, country: string } | null, narevoStorybook: { id: string, name: string | null } | null }> } | null };

export type narevoRedeemedArByUserQueryVariables = Exact<{
  userId: string;
  limit?: number | null | undefined;
}>;


export type narevoRedeemedArByUserQuery = { NarevoRedeemedArByUser: { items: Array<{ id: string, userId: string, rewardId: string, redeemedStars: number | null, created: string | null, modified: string | null, storybookId: string | null, _version: number, _deleted: boolean | null, narevoStorybook: { id: string } | null }> } | null };

export type listNarevoRewardsQueryVariables = Exact<{
  filter?: ModelNarevoRewardFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type listNarevoRewardsQuery = { listNarevoRewards: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, rewardName: string | null, rewardDescription: string | null, rewardImage: string | null, starsRequiredToRedeem: number | null, country: string, _version: number, _deleted: boolean | null }> } | null };

export type narevoEbooksByUserStorybookQueryVariables = Exact<{
  userId: string;
  storybookId?: ModelIDKeyConditionInput | null | undefined;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoUserEbookFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoEbooksByUserStorybookQuery = { NarevoEbooksByUserStorybook: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, userId: string, storybookId: string, created: string | null, modified: string | null, ebookThemeId: string, userOptions: string | null, deleteTime: number | null, making: string | null, ebookPath: string | null, coverImagePath: string | null, outdated: boolean | null, isDownloaded: boolean | null, downloadedAt: string | null, isPaid: boolean | null, _version: number, _deleted: boolean | null, narevoStorybook: { id: string, name: string | null, userId: string, astate: string, deleteFlag: boolean | null, numberActiveMoments: number | null, _version: number } | null, ebookTheme: { id: string, created: string | null, modified: string | null, themeName: string | null, starsRequiredToRedeem: number | null, coverImage: string | null, previewURL: string | null, themeOptions: string | null, themeStyles: string | null, themeConstants: string | null, themeHtmlTemplate: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null } | null }> } | null };

export type listNarevoEbookCategorysQueryVariables = Exact<{
  filter?: ModelNarevoEbookCategoryFilterInput | null | undefined;
}>;


export type listNarevoEbookCategorysQuery = { listNarevoEbookCategorys: { items: Array<{ id: string, categoryTitle: string | null, shortDescription: string | null, categoryIndex: number | null, isActive: boolean | null, _version: number, ebookThemes: { items: Array<{ id: string, created: string | null, modified: string | null, themeName: string | null, themeOptions: string | null, themeStyles: string | null, themeConstants: string | null, themeHtmlTemplate: string | null, themeIndex: number | null, starsRequiredToRedeem: number | null, coverImage: string | null, previewURL: string | null, isActive: boolean | null }> } | null }> } | null };

export type narevoEbookThemesByFeaturedTypeQueryVariables = Exact<{
  featuredType: FeaturedType;
  sortDirection?: ModelSortDirection | null | undefined;
  filter?: ModelNarevoEbookThemeFilterInput | null | undefined;
  limit?: number | null | undefined;
  nextToken?: string | null | undefined;
}>;


export type narevoEbookThemesByFeaturedTypeQuery = { NarevoEbookThemesByFeaturedType: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, themeName: string | null, coverImage: string | null, previewURL: string | null, themeOptions: string | null, themeStyles: string | null, themeConstants: string | null, themeHtmlTemplate: string | null, deleteTime: number | null, ebookCategoryId: string, themeIndex: number | null, starsRequiredToRedeem: number | null, isActive: boolean | null, themeSelectedCount: number | null, searchTerms: string | null, featuredType: FeaturedType | null, _version: number, _deleted: boolean | null }> } | null };

export type getNarevoChatGPTResponseQueryVariables = Exact<{
  storybookId: string;
}>;


export type getNarevoChatGPTResponseQuery = { getNarevoChatGPTResponse: { storybookId: string, title: string | null, description: string | null, regenerateTimestamp: string | null, responseStatus: string | null, chatGptResponse: string | null, showPromptsInTimeline: boolean | null, language: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null } | null };

export type createNarevoStorybookMutationVariables = Exact<{
  input: CreateNarevoStorybookInput;
}>;


export type createNarevoStorybookMutation = { createNarevoStorybook: { id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, allowAIPrompts: boolean | null, description: string | null, aviews: number | null, slug: string | null, _version: number, _deleted: boolean | null, may: { role: string | null, teamRole: string | null, read: boolean, edit: boolean, delete: boolean, restore: boolean, setState: boolean, arrange: boolean, addMoment: boolean, share: boolean, shareLink: boolean, like: boolean, comment: boolean, report: boolean, chat: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, _version: number, _deleted: boolean | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, likeType: string, momentId: string, storybookId: string, astate: number | null, userId: string, _version: number, _deleted: boolean | null }> } | null, narevoTeamStorybooks: { items: Array<{ id: string, teamId: string, storybookContributors: string | null, groupId: string | null, _deleted: boolean | null, _version: number, narevoGroup: { id: string, groupName: string | null, groupDescription: string | null, groupVisibility: string | null, _version: number, _deleted: boolean | null } | null }> } | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, categoryId: string, storybookId: string, _version: number, _deleted: boolean | null }> } | null } | null };

export type updateNarevoStorybookMutationVariables = Exact<{
  input: UpdateNarevoStorybookInput;
}>;


export type updateNarevoStorybookMutation = { updateNarevoStorybook: { id: string, created: string | null, modified: string | null, name: string | null, filename: string | null, userId: string, astate: string, privateStateType: string | null, coverStyle: string | null, allowAIPrompts: boolean | null, description: string | null, aviews: number | null, localImagePath: string | null, arrangement: string | null, commenting: string | null, deleteFlag: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, may: { role: string | null, teamRole: string | null, read: boolean, edit: boolean, delete: boolean, restore: boolean, setState: boolean, arrange: boolean, addMoment: boolean, share: boolean, shareLink: boolean, like: boolean, comment: boolean, report: boolean, chat: string | null } | null, signedImage: { mediumImage: string | null } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null, narevoTeamStorybooks: { items: Array<{ id: string, teamId: string, storybookContributors: string | null, groupId: string | null, _deleted: boolean | null, deleteTime: number | null }> } | null, narevoLikes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, likeType: string, momentId: string, storybookId: string, astate: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null }> } | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, categoryId: string, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null }> } | null } | null };

export type deleteNarevoStorybookMutationVariables = Exact<{
  input: DeleteNarevoStorybookInput;
}>;


export type deleteNarevoStorybookMutation = { deleteNarevoStorybook: { id: string } | null };

export type createNarevoMomentMutationVariables = Exact<{
  input: CreateNarevoMomentInput;
}>;


export type createNarevoMomentMutation = { createNarevoMoment: { id: string, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, colorTheme: string | null, position: number | null, userId: string, storybookId: string, extraParams: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, may: { edit: boolean, delete: boolean, comment: boolean, like: boolean } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, aurl: string | null, filename: string | null, width: number | null, height: number | null, mediatype: MediaType | null, created: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, signedMedia: { largeImage: string | null, audioFile: string | null, videoFile: string | null } | null }> } | null, comments: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, acomment: string | null, submitDate: string | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean } | null }> } | null } | null };

export type updateNarevoMomentMutationVariables = Exact<{
  input: UpdateNarevoMomentInput;
}>;


export type updateNarevoMomentMutation = { updateNarevoMoment: { id: string, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, userId: string, storybookId: string, colorTheme: string | null, position: number | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean, comment: boolean, like: boolean } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, aurl: string | null, filename: string | null, width: number | null, height: number | null, mediatype: MediaType | null, created: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, signedMedia: { largeImage: string | null, audioFile: string | null, videoFile: string | null } | null }> } | null, comments: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, acomment: string | null, submitDate: string | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, may: { edit: boolean, delete: boolean } | null }> } | null, likes: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, created: string | null, modified: string | null, likeType: string, momentId: string, storybookId: string, astate: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null }> } | null, narevoUser: { id: string, fullName: string | null, email: string | null, aboutMe: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null } | null };

export type deleteNarevoMomentMutationVariables = Exact<{
  input: DeleteNarevoMomentInput;
}>;


export type deleteNarevoMomentMutation = { deleteNarevoMoment: { id: string, _version: number, narevoStorybook: { id: string, signedImage: { largeImage: string | null, mediumImage: string | null, smallImage: string | null } | null } | null } | null };

export type createMomentMediaMutationVariables = Exact<{
  input: CreateMomentMediaInput;
}>;


export type createMomentMediaMutation = { createMomentMedia: { id: string, momentId: string, aurl: string | null, filename: string | null, width: number | null, height: number | null, mediatype: MediaType | null, created: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, signedMedia: { largeImage: string | null, audioFile: string | null, videoFile: string | null } | null, moment: { id: string, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, userId: string, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, narevoStorybook: { id: string, signedImage: { largeImage: string | null, mediumImage: string | null, smallImage: string | null } | null } | null } | null } | null };

export type updateMomentMediaMutationVariables = Exact<{
  input: UpdateMomentMediaInput;
}>;


export type updateMomentMediaMutation = { updateMomentMedia: { id: string, momentId: string, dbmomentId: number | null, aurl: string | null, filename: string | null, width: number | null, height: number | null, mediatype: MediaType | null, created: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, signedMedia: { largeImage: string | null, audioFile: string | null, videoFile: string | null } | null, moment: { id: string, dbId: number | null, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, dbuserId: number | null, userId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybook: { id: string, signedImage: { largeImage: string | null, mediumImage: string | null, smallImage: string | null } | null } | null, media: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, momentId: string, dbmomentId: number | null, aurl: string | null, filename: string | null, mediatype: MediaType | null, created: string | null, deleteTime: number | null, localMediaPath: string | null, _version: number, _deleted: boolean | null }> } | null, narevoUser: { id: string, dbId: number | null, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isActive: boolean | null, dateJoined: string | null, isVerified: boolean | null, lastLogin: string | null, isSuperuser: boolean | null, country: string | null, dateBirth: string | null, allowedTermsOfUser: boolean | null, created: string | null, modified: string | null, isMobileUser: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, momentOrder: string | null, momentOrderBy: string | null, seenWizard: boolean | null, hasBlog: boolean | null, acceptedCookiePolicy: boolean | null, isDeleted: boolean | null, _version: number, _deleted: boolean | null } | null } | null } | null };

export type deleteMomentMediaMutationVariables = Exact<{
  input: DeleteMomentMediaInput;
}>;


export type deleteMomentMediaMutation = { deleteMomentMedia: { id: string, momentId: string, dbmomentId: number | null, aurl: string | null, filename: string | null, mediatype: MediaType | null, created: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, moment: { id: string, dbId: number | null, title: string | null, description: string | null, location: string | null, date: string | null, created: string | null, modified: string | null, published: boolean | null, dbuserId: number | null, userId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybook: { id: string, signedImage: { largeImage: string | null, mediumImage: string | null, smallImage: string | null } | null } | null, media: { nextToken: string | null, startedAt: number | null } | null, comments: { nextToken: string | null, startedAt: number | null } | null, likes: { nextToken: string | null, startedAt: number | null } | null, narevoUser: { id: string, dbId: number | null, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isActive: boolean | null, dateJoined: string | null, isVerified: boolean | null, lastLogin: string | null, isSuperuser: boolean | null, country: string | null, dateBirth: string | null, allowedTermsOfUser: boolean | null, created: string | null, modified: string | null, isMobileUser: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, momentOrder: string | null, momentOrderBy: string | null, seenWizard: boolean | null, hasBlog: boolean | null, acceptedCookiePolicy: boolean | null, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null } | null } | null };

export type createNarevoCommentMutationVariables = Exact<{
  input: CreateNarevoCommentInput;
}>;


export type createNarevoCommentMutation = { createNarevoComment: { id: string, momentId: string, acomment: string | null, submitDate: string | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, may: { edit: boolean, delete: boolean } | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, aboutMe: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null } | null };

export type deleteNarevoCommentMutationVariables = Exact<{
  input: DeleteNarevoCommentInput;
}>;


export type deleteNarevoCommentMutation = { deleteNarevoComment: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null };

export type createNarevoLikeMutationVariables = Exact<{
  input: CreateNarevoLikeInput;
}>;


export type createNarevoLikeMutation = { createNarevoLike: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoLikeMutationVariables = Exact<{
  input: UpdateNarevoLikeInput;
}>;


export type updateNarevoLikeMutation = { updateNarevoLike: { id: string, reaction: ReactionType | null, _version: number, _deleted: boolean | null, deleteTime: number | null } | null };

export type deleteNarevoLikeMutationVariables = Exact<{
  input: DeleteNarevoLikeInput;
}>;


export type deleteNarevoLikeMutation = { deleteNarevoLike: { id: string, _version: number, _deleted: boolean | null } | null };

export type createNarevoCategoryMutationVariables = Exact<{
  input: CreateNarevoCategoryInput;
}>;


export type createNarevoCategoryMutation = { createNarevoCategory: { id: string, dbId: number | null, created: string | null, modified: string | null, categoryName: string | null, description: string | null, isActive: boolean | null, categoryImage: string | null, filename: string | null, slug: string, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, dbId: number | null, created: string | null, modified: string | null, dbcategoryId: number | null, categoryId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null }> } | null } | null };

export type updateNarevoCategoryMutationVariables = Exact<{
  input: UpdateNarevoCategoryInput;
}>;


export type updateNarevoCategoryMutation = { updateNarevoCategory: { id: string, dbId: number | null, created: string | null, modified: string | null, categoryName: string | null, description: string | null, isActive: boolean | null, categoryImage: string | null, filename: string | null, slug: string, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, dbId: number | null, created: string | null, modified: string | null, dbcategoryId: number | null, categoryId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null }> } | null } | null };

export type deleteNarevoCategoryMutationVariables = Exact<{
  input: DeleteNarevoCategoryInput;
}>;


export type deleteNarevoCategoryMutation = { deleteNarevoCategory: { id: string, dbId: number | null, created: string | null, modified: string | null, categoryName: string | null, description: string | null, isActive: boolean | null, categoryImage: string | null, filename: string | null, slug: string, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, dbId: number | null, created: string | null, modified: string | null, dbcategoryId: number | null, categoryId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null }> } | null } | null };

export type createNarevoStorybookcategoryMutationVariables = Exact<{
  input: CreateNarevoStorybookcategoryInput;
}>;


export type createNarevoStorybookcategoryMutation = { createNarevoStorybookcategory: { id: string, dbId: number | null, created: string | null, modified: string | null, dbcategoryId: number | null, categoryId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoCategory: { id: string, dbId: number | null, created: string | null, modified: string | null, categoryName: string | null, description: string | null, isActive: boolean | null, categoryImage: string | null, filename: string | null, slug: string, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null } | null } | null, narevoStorybook: { id: string, dbId: number | null, created: string | null, modified: string | null, name: string | null, filename: string | null, dbuserId: number | null, userId: string, isPublic: boolean | null, deleteFlag: boolean | null, keepMoments: boolean | null, arrangement: string | null, pInterestImportingFlag: boolean | null, astate: string, description: string | null, eventEndDate: string | null, eventStartDate: string | null, isEventStorybook: boolean | null, slug: string | null, isTopPick: boolean | null, isDefaultBlog: boolean | null, syncUuid: string | null, aviews: number | null, isFeatured: boolean | null, commenting: string | null, asearch: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoUser: { id: string, dbId: number | null, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isActive: boolean | null, dateJoined: string | null, isVerified: boolean | null, lastLogin: string | null, isSuperuser: boolean | null, country: string | null, dateBirth: string | null, allowedTermsOfUser: boolean | null, created: string | null, modified: string | null, isMobileUser: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, momentOrder: string | null, momentOrderBy: string | null, seenWizard: boolean | null, hasBlog: boolean | null, acceptedCookiePolicy: boolean | null, isDeleted: boolean | null, _version: number, _deleted: boolean | null } | null, narevoMoments: { nextToken: string | null, startedAt: number | null } | null, narevoContributerequests: { nextToken: string | null, startedAt: number | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null } | null, narevoProtectedstorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoStorybookreportings: { nextToken: string | null, startedAt: number | null } | null, narevoCampaignparticipants: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequests: { nextToken: string | null, startedAt: number | null } | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null } | null, narevoInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvites: { nextToken: string | null, startedAt: number | null } | null } | null } | null };

export type updateNarevoStorybookcategoryMutationVariables = Exact<{
  input: UpdateNarevoStorybookcategoryInput;
}>;


export type updateNarevoStorybookcategoryMutation = { updateNarevoStorybookcategory: { id: string, categoryId: string, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, narevoCategory: { id: string, categoryName: string | null, slug: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null } | null } | null };

export type deleteNarevoStorybookcategoryMutationVariables = Exact<{
  input: DeleteNarevoStorybookcategoryInput;
}>;


export type deleteNarevoStorybookcategoryMutation = { deleteNarevoStorybookcategory: { id: string, dbId: number | null, created: string | null, modified: string | null, dbcategoryId: number | null, categoryId: string, dbstorybookId: number | null, storybookId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoCategory: { id: string, dbId: number | null, created: string | null, modified: string | null, categoryName: string | null, description: string | null, isActive: boolean | null, categoryImage: string | null, filename: string | null, slug: string, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null } | null } | null, narevoStorybook: { id: string, dbId: number | null, created: string | null, modified: string | null, name: string | null, filename: string | null, dbuserId: number | null, userId: string, isPublic: boolean | null, deleteFlag: boolean | null, keepMoments: boolean | null, arrangement: string | null, pInterestImportingFlag: boolean | null, astate: string, description: string | null, eventEndDate: string | null, eventStartDate: string | null, isEventStorybook: boolean | null, slug: string | null, isTopPick: boolean | null, isDefaultBlog: boolean | null, syncUuid: string | null, aviews: number | null, isFeatured: boolean | null, commenting: string | null, asearch: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoUser: { id: string, dbId: number | null, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isActive: boolean | null, dateJoined: string | null, isVerified: boolean | null, lastLogin: string | null, isSuperuser: boolean | null, country: string | null, dateBirth: string | null, allowedTermsOfUser: boolean | null, created: string | null, modified: string | null, isMobileUser: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, momentOrder: string | null, momentOrderBy: string | null, seenWizard: boolean | null, hasBlog: boolean | null, acceptedCookiePolicy: boolean | null, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null, narevoMoments: { nextToken: string | null, startedAt: number | null } | null, narevoContributerequests: { nextToken: string | null, startedAt: number | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null } | null, narevoProtectedstorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoStorybookreportings: { nextToken: string | null, startedAt: number | null } | null, narevoCampaignparticipants: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequests: { nextToken: string | null, startedAt: number | null } | null, narevoStorybookcategories: { nextToken: string | null, startedAt: number | null } | null, narevoInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvites: { nextToken: string | null, startedAt: number | null } | null } | null } | null };

export type createNarevoUserMutationVariables = Exact<{
  input: CreateNarevoUserInput;
}>;


export type createNarevoUserMutation = { createNarevoUser: { id: string, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, aboutMe: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoUserMutationVariables = Exact<{
  input: UpdateNarevoUserInput;
}>;


export type updateNarevoUserMutation = { updateNarevoUser: { id: string, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isVerified: boolean | null, country: string | null, dateBirth: string | null, created: string | null, modified: string | null, acccountType: string | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, selectedAppBackground: string | null, customAppBackgroundImage: string | null, appBackgroundBlurOpacity: number | null, currentAppBackgroundSelection: string | null, isMobileUser: boolean | null, seenWizard: boolean | null, _version: number, _deleted: boolean | null, narevoUserConfig: { userId: string, userRole: string } | null } | null };

export type deleteNarevoUserMutationVariables = Exact<{
  input: DeleteNarevoUserInput;
}>;


export type deleteNarevoUserMutation = { deleteNarevoUser: { id: string } | null };

export type createNarevoUserfollowerMutationVariables = Exact<{
  input: CreateNarevoUserfollowerInput;
}>;


export type createNarevoUserfollowerMutation = { createNarevoUserfollower: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoUserfollowerMutationVariables = Exact<{
  input: UpdateNarevoUserfollowerInput;
}>;


export type updateNarevoUserfollowerMutation = { updateNarevoUserfollower: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type deleteNarevoUserfollowerMutationVariables = Exact<{
  input: DeleteNarevoUserfollowerInput;
}>;


export type deleteNarevoUserfollowerMutation = { deleteNarevoUserfollower: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type createNarevoNotificationMutationVariables = Exact<{
  input: CreateNarevoNotificationInput;
}>;


export type createNarevoNotificationMutation = { createNarevoNotification: { id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoNotificationMutationVariables = Exact<{
  input: UpdateNarevoNotificationInput;
}>;


export type updateNarevoNotificationMutation = { updateNarevoNotification: { isRead: boolean | null, id: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type createNarevoMobiledeviceMutationVariables = Exact<{
  input: CreateNarevoMobiledeviceInput;
}>;


export type createNarevoMobiledeviceMutation = { createNarevoMobiledevice: { id: string, dbId: number | null, created: string | null, modified: string | null, deviceToken: string, deviceType: string | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoMobiledeviceMutationVariables = Exact<{
  input: UpdateNarevoMobiledeviceInput;
}>;


export type updateNarevoMobiledeviceMutation = { updateNarevoMobiledevice: { id: string, dbId: number | null, created: string | null, modified: string | null, deviceToken: string, deviceType: string | null, dbuserId: number | null, userId: string, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type deleteNarevoMobiledeviceMutationVariables = Exact<{
  input: DeleteNarevoMobiledeviceInput;
}>;


export type deleteNarevoMobiledeviceMutation = { deleteNarevoMobiledevice: { id: string, _version: number } | null };

export type createNarevoStorybookSharesAndInvitesMutationVariables = Exact<{
  input: CreateNarevoStorybookSharesAndInvitesInput;
}>;


export type createNarevoStorybookSharesAndInvitesMutation = { createNarevoStorybookSharesAndInvites: { id: string, narevoStorybook: { id: string, astate: string, privateStateType: string | null, _version: number } | null } | null };

export type updateNarevoStorybookSharesAndInvitesMutationVariables = Exact<{
  input: UpdateNarevoStorybookSharesAndInvitesInput;
}>;


export type updateNarevoStorybookSharesAndInvitesMutation = { updateNarevoStorybookSharesAndInvites: { id: string, _version: number, deleteTime: number | null } | null };

export type deleteNarevoStorybookSharesAndInvitesMutationVariables = Exact<{
  input: DeleteNarevoStorybookSharesAndInvitesInput;
}>;


export type deleteNarevoStorybookSharesAndInvitesMutation = { deleteNarevoStorybookSharesAndInvites: { id: string, narevoStorybook: { id: string, narevoStorybookLinks: { nextToken: string | null, startedAt: number | null, items: Array<{ id: string, link: string, storybookId: string, permission: string, linkType: string | null, _deleted: boolean | null }> } | null } | null } | null };

export type createNarevoInviteMutationVariables = Exact<{
  input: CreateNarevoInviteInput;
}>;


export type createNarevoInviteMutation = { createNarevoInvite: { id: string, dbId: number | null, inviteeName: string | null, aemail: string | null, phoneNumber: string | null, dbsharerId: number | null, sharerId: string, dbstorybookId: number | null, storybookId: string, permission: string | null, signupUrl: string | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoInviteMutationVariables = Exact<{
  input: UpdateNarevoInviteInput;
}>;


export type updateNarevoInviteMutation = { updateNarevoInvite: { id: string, dbId: number | null, inviteeName: string | null, aemail: string | null, phoneNumber: string | null, dbsharerId: number | null, sharerId: string, dbstorybookId: number | null, storybookId: string, permission: string | null, signupUrl: string | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type deleteNarevoInviteMutationVariables = Exact<{
  input: DeleteNarevoInviteInput;
}>;


export type deleteNarevoInviteMutation = { deleteNarevoInvite: { id: string, dbId: number | null, inviteeName: string | null, aemail: string | null, phoneNumber: string | null, dbsharerId: number | null, sharerId: string, dbstorybookId: number | null, storybookId: string, permission: string | null, signupUrl: string | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type createNarevoContributerequestMutationVariables = Exact<{
  input: CreateNarevoContributerequestInput;
}>;


export type createNarevoContributerequestMutation = { createNarevoContributerequest: { id: string, dbId: number | null, created: string | null, modified: string | null, astatus: string | null, dbrequstedById: number | null, requstedById: string, dbstorybookId: number | null, storybookId: string, requestType: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoContributerequestMutationVariables = Exact<{
  input: UpdateNarevoContributerequestInput;
}>;


export type updateNarevoContributerequestMutation = { updateNarevoContributerequest: { id: string, dbId: number | null, created: string | null, modified: string | null, astatus: string | null, dbrequstedById: number | null, requstedById: string, dbstorybookId: number | null, storybookId: string, requestType: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type deleteNarevoContributerequestMutationVariables = Exact<{
  input: DeleteNarevoContributerequestInput;
}>;


export type deleteNarevoContributerequestMutation = { deleteNarevoContributerequest: { id: string, dbId: number | null, created: string | null, modified: string | null, astatus: string | null, dbrequstedById: number | null, requstedById: string, dbstorybookId: number | null, storybookId: string, requestType: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null };

export type createNarevoUserdownloaddatarequestMutationVariables = Exact<{
  input: CreateNarevoUserdownloaddatarequestInput;
}>;


export type createNarevoUserdownloaddatarequestMutation = { createNarevoUserdownloaddatarequest: { id: string, created: string | null, modified: string | null, downloadDataRequest: string | null, resolved: boolean | null, userId: string, dbuserId: number | null, expired: boolean | null, zipUrl: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoUser: { id: string, dbId: number | null, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isActive: boolean | null, dateJoined: string | null, isVerified: boolean | null, lastLogin: string | null, isSuperuser: boolean | null, country: string | null, dateBirth: string | null, allowedTermsOfUser: boolean | null, created: string | null, modified: string | null, isMobileUser: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, momentOrder: string | null, momentOrderBy: string | null, seenWizard: boolean | null, hasBlog: boolean | null, acceptedCookiePolicy: boolean | null, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoLanguage: { id: string, languageCode: string, language: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null, narevoMoments: { nextToken: string | null, startedAt: number | null } | null, narevoMobiledevices: { nextToken: string | null, startedAt: number | null } | null, narevoStorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoContributerequests: { nextToken: string | null, startedAt: number | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null } | null, narevoProtectedstorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoUserfollowersByFollower: { nextToken: string | null, startedAt: number | null } | null, narevoUserfollowersByUser: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequestsByUser: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequestsByRequestor: { nextToken: string | null, startedAt: number | null } | null, narevoCampaignparticipants: { nextToken: string | null, startedAt: number | null } | null, narevoUserdownloaddatarequests: { nextToken: string | null, startedAt: number | null } | null, narevoInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvitesSentToMe: { nextToken: string | null, startedAt: number | null } | null } | null } | null };

export type updateNarevoUserdownloaddatarequestMutationVariables = Exact<{
  input: UpdateNarevoUserdownloaddatarequestInput;
}>;


export type updateNarevoUserdownloaddatarequestMutation = { updateNarevoUserdownloaddatarequest: { id: string, created: string | null, modified: string | null, downloadDataRequest: string | null, resolved: boolean | null, userId: string, dbuserId: number | null, expired: boolean | null, zipUrl: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoUser: { id: string, dbId: number | null, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isActive: boolean | null, dateJoined: string | null, isVerified: boolean | null, lastLogin: string | null, isSuperuser: boolean | null, country: string | null, dateBirth: string | null, allowedTermsOfUser: boolean | null, created: string | null, modified: string | null, isMobileUser: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, momentOrder: string | null, momentOrderBy: string | null, seenWizard: boolean | null, hasBlog: boolean | null, acceptedCookiePolicy: boolean | null, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoLanguage: { id: string, languageCode: string, language: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null, narevoMoments: { nextToken: string | null, startedAt: number | null } | null, narevoMobiledevices: { nextToken: string | null, startedAt: number | null } | null, narevoStorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoContributerequests: { nextToken: string | null, startedAt: number | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null } | null, narevoProtectedstorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoUserfollowersByFollower: { nextToken: string | null, startedAt: number | null } | null, narevoUserfollowersByUser: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequestsByUser: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequestsByRequestor: { nextToken: string | null, startedAt: number | null } | null, narevoCampaignparticipants: { nextToken: string | null, startedAt: number | null } | null, narevoUserdownloaddatarequests: { nextToken: string | null, startedAt: number | null } | null, narevoInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvitesSentToMe: { nextToken: string | null, startedAt: number | null } | null } | null } | null };

export type deleteNarevoUserdownloaddatarequestMutationVariables = Exact<{
  input: DeleteNarevoUserdownloaddatarequestInput;
}>;


export type deleteNarevoUserdownloaddatarequestMutation = { deleteNarevoUserdownloaddatarequest: { id: string, created: string | null, modified: string | null, downloadDataRequest: string | null, resolved: boolean | null, userId: string, dbuserId: number | null, expired: boolean | null, zipUrl: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoUser: { id: string, dbId: number | null, username: string | null, fullName: string | null, email: string | null, phoneNumber: string | null, alias: string | null, profilePic: string | null, isActive: boolean | null, dateJoined: string | null, isVerified: boolean | null, lastLogin: string | null, isSuperuser: boolean | null, country: string | null, dateBirth: string | null, allowedTermsOfUser: boolean | null, created: string | null, modified: string | null, isMobileUser: boolean | null, isMobileVerified: boolean | null, isEmailVerified: boolean | null, countryCode: number | null, platform: string | null, aboutMe: string | null, languageCodeId: string | null, momentOrder: string | null, momentOrderBy: string | null, seenWizard: boolean | null, hasBlog: boolean | null, acceptedCookiePolicy: boolean | null, isDeleted: boolean | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null, narevoLanguage: { id: string, languageCode: string, language: string | null, _version: number, _deleted: boolean | null, _lastChangedAt: number | null, createdAt: string | null, updatedAt: string | null } | null, narevoMoments: { nextToken: string | null, startedAt: number | null } | null, narevoMobiledevices: { nextToken: string | null, startedAt: number | null } | null, narevoStorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoContributerequests: { nextToken: string | null, startedAt: number | null } | null, narevoLikes: { nextToken: string | null, startedAt: number | null } | null, narevoProtectedstorybooks: { nextToken: string | null, startedAt: number | null } | null, narevoUserfollowersByFollower: { nextToken: string | null, startedAt: number | null } | null, narevoUserfollowersByUser: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequestsByUser: { nextToken: string | null, startedAt: number | null } | null, narevoStoryownershiprequestsByRequestor: { nextToken: string | null, startedAt: number | null } | null, narevoCampaignparticipants: { nextToken: string | null, startedAt: number | null } | null, narevoUserdownloaddatarequests: { nextToken: string | null, startedAt: number | null } | null, narevoInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvites: { nextToken: string | null, startedAt: number | null } | null, narevoSharesInvitesSentToMe: { nextToken: string | null, startedAt: number | null } | null } | null } | null };

export type createNarevoUserReferralMutationVariables = Exact<{
  input: CreateNarevoUserReferralInput;
}>;


export type createNarevoUserReferralMutation = { createNarevoUserReferral: { id: string } | null };

export type createNarevoUserRewardBalanceMutationVariables = Exact<{
  input: CreateNarevoUserRewardBalanceInput;
}>;


export type createNarevoUserRewardBalanceMutation = { createNarevoUserRewardBalance: { id: string, userId: string, starBalance: number | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null } | null };

export type updateNarevoUserRewardBalanceMutationVariables = Exact<{
  input: UpdateNarevoUserRewardBalanceInput;
}>;


export type updateNarevoUserRewardBalanceMutation = { updateNarevoUserRewardBalance: { id: string, userId: string, starBalance: number | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null } | null };

export type createNarevoUserRedeemMutationVariables = Exact<{
  input: CreateNarevoUserRedeemInput;
}>;


export type createNarevoUserRedeemMutation = { createNarevoUserRedeem: { id: string, userId: string, rewardId: string, redeemedStars: number | null, recipientEmail: string | null, created: string | null, modified: string | null, _version: number, _deleted: boolean | null, narevoReward: { id: string, starsRequiredToRedeem: number | null } | null } | null };

export type createNarevoUserEbookMutationVariables = Exact<{
  input: CreateNarevoUserEbookInput;
}>;


export type createNarevoUserEbookMutation = { createNarevoUserEbook: { id: string, userId: string, storybookId: string, created: string | null, modified: string | null, ebookThemeId: string, userOptions: string | null, deleteTime: number | null, making: string | null, ebookPath: string | null, coverImagePath: string | null, outdated: boolean | null, isDownloaded: boolean | null, downloadedAt: string | null, isPaid: boolean | null, _version: number, _deleted: boolean | null, narevoStorybook: { id: string, name: string | null, userId: string, astate: string, deleteFlag: boolean | null, numberActiveMoments: number | null, _version: number } | null, ebookTheme: { id: string, created: string | null, modified: string | null, themeName: string | null, starsRequiredToRedeem: number | null, coverImage: string | null, previewURL: string | null, themeOptions: string | null, themeStyles: string | null, themeConstants: string | null, themeHtmlTemplate: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null } | null } | null };

export type updateNarevoUserEbookMutationVariables = Exact<{
  input: UpdateNarevoUserEbookInput;
}>;


export type updateNarevoUserEbookMutation = { updateNarevoUserEbook: { id: string, userId: string, storybookId: string, created: string | null, modified: string | null, making: string | null, ebookPath: string | null, coverImagePath: string | null, isDownloaded: boolean | null, downloadedAt: string | null, isPaid: boolean | null, ebookThemeId: string, userOptions: string | null, _version: number, _deleted: boolean | null } | null };

export type createNarevoStorybookLinkMutationVariables = Exact<{
  input: CreateNarevoStorybookLinkInput;
}>;


export type createNarevoStorybookLinkMutation = { createNarevoStorybookLink: { id: string, link: string, storybookId: string, permission: string, _version: number, _deleted: boolean | null } | null };

export type deleteNarevoStorybookLinkMutationVariables = Exact<{
  input: DeleteNarevoStorybookLinkInput;
}>;


export type deleteNarevoStorybookLinkMutation = { deleteNarevoStorybookLink: { id: string } | null };

export type createNarevoBlockedUserMutationVariables = Exact<{
  input: CreateNarevoBlockedUserInput;
}>;


export type createNarevoBlockedUserMutation = { createNarevoBlockedUser: { id: string, blockedByUserId: string, blockedUserId: string, blockedDate: string | null, unblockedDate: string | null, blockType: string | null, _version: number, _deleted: boolean | null, blockedUser: { id: string, username: string | null, fullName: string | null, profilePic: string | null, dateJoined: string | null, isVerified: boolean | null } | null } | null };

export type updateNarevoBlockedUserMutationVariables = Exact<{
  input: UpdateNarevoBlockedUserInput;
}>;


export type updateNarevoBlockedUserMutation = { updateNarevoBlockedUser: { id: string, blockedByUserId: string, blockedUserId: string, blockedDate: string | null, unblockedDate: string | null, blockType: string | null, _version: number, _deleted: boolean | null, blockedByUser: { id: string, username: string | null, fullName: string | null, profilePic: string | null, dateJoined: string | null, isVerified: boolean | null } | null, blockedUser: { id: string, username: string | null, fullName: string | null, profilePic: string | null, dateJoined: string | null, isVerified: boolean | null } | null } | null };

export type deleteNarevoBlockedUserMutationVariables = Exact<{
  input: DeleteNarevoBlockedUserInput;
}>;


export type deleteNarevoBlockedUserMutation = { deleteNarevoBlockedUser: { id: string, blockedByUserId: string, blockedUserId: string, blockedDate: string | null, unblockedDate: string | null, blockType: string | null, _version: number, _deleted: boolean | null, blockedByUser: { id: string, username: string | null, fullName: string | null, profilePic: string | null, dateJoined: string | null, isVerified: boolean | null } | null, blockedUser: { id: string, username: string | null, fullName: string | null, profilePic: string | null, dateJoined: string | null, isVerified: boolean | null } | null } | null };

export type createNarevoStorybookreportingMutationVariables = Exact<{
  input: CreateNarevoStorybookreportingInput;
}>;


export type createNarevoStorybookreportingMutation = { createNarevoStorybookreporting: { id: string, created: string | null, modified: string | null, timeOfReport: string | null, timeOfVerification: string | null, reportStatus: string | null, reportedStorybookId: string, reporterId: string, description: string | null, reason: string, _version: number, _deleted: boolean | null } | null };

export type createNarevoChatGPTResponseMutationVariables = Exact<{
  input: CreateNarevoChatGPTResponseInput;
}>;


export type createNarevoChatGPTResponseMutation = { createNarevoChatGPTResponse: { storybookId: string, title: string | null, description: string | null, regenerateTimestamp: string | null, showPromptsInTimeline: boolean | null, language: string | null, responseStatus: string | null, chatGptResponse: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, createdAt: string | null, updatedAt: string | null } | null };

export type updateNarevoChatGPTResponseMutationVariables = Exact<{
  input: UpdateNarevoChatGPTResponseInput;
}>;


export type updateNarevoChatGPTResponseMutation = { updateNarevoChatGPTResponse: { storybookId: string, title: string | null, description: string | null, regenerateTimestamp: string | null, responseStatus: string | null, chatGptResponse: string | null, showPromptsInTimeline: boolean | null, language: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null } | null };

export type createNarevoTeamMutationVariables = Exact<{
  input: CreateNarevoTeamInput;
}>;


export type createNarevoTeamMutation = { createNarevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, teamMemberVisibility: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null, createdByNarevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, username: string | null } | null } | null };

export type updateNarevoTeamMutationVariables = Exact<{
  input: UpdateNarevoTeamInput;
}>;


export type updateNarevoTeamMutation = { updateNarevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, teamMemberVisibility: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null, createdByNarevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, username: string | null } | null } | null };

export type deleteNarevoTeamMutationVariables = Exact<{
  input: DeleteNarevoTeamInput;
}>;


export type deleteNarevoTeamMutation = { deleteNarevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, teamMemberVisibility: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null, createdByNarevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, username: string | null } | null } | null };

export type createNarevoTeamUsersMutationVariables = Exact<{
  input: CreateNarevoTeamUsersInput;
}>;


export type createNarevoTeamUsersMutation = { createNarevoTeamUsers: { id: string, created: string | null, modified: string | null, teamId: string, userId: string, roleId: string | null, createdByUserId: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoUser: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _version: number, _deleted: boolean | null } | null } | null };

export type createNarevoGroupsMutationVariables = Exact<{
  input: CreateNarevoGroupsInput;
}>;


export type createNarevoGroupsMutation = { createNarevoGroups: { id: string, created: string | null, modified: string | null, groupName: string | null, groupDescription: string | null, createdByUserId: string | null, groupVisibility: string | null, _version: number, _deleted: boolean | null } | null };

export type updateNarevoGroupsMutationVariables = Exact<{
  input: UpdateNarevoGroupsInput;
}>;


export type updateNarevoGroupsMutation = { updateNarevoGroups: { id: string, created: string | null, modified: string | null, groupName: string | null, groupDescription: string | null, createdByUserId: string | null, groupVisibility: string | null, _version: number, _deleted: boolean | null } | null };

export type deleteNarevoGroupsMutationVariables = Exact<{
  input: DeleteNarevoGroupsInput;
}>;


export type deleteNarevoGroupsMutation = { deleteNarevoGroups: { id: string, created: string | null, modified: string | null, groupName: string | null, groupDescription: string | null, createdByUserId: string | null, _version: number, _deleted: boolean | null } | null };

export type createNarevoUserGroupsMutationVariables = Exact<{
  input: CreateNarevoUserGroupsInput;
}>;


export type createNarevoUserGroupsMutation = { createNarevoUserGroups: { id: string, created: string | null, modified: string | null, groupId: string, userId: string, _version: number, _deleted: boolean | null } | null };

export type updateNarevoUserGroupsMutationVariables = Exact<{
  input: UpdateNarevoUserGroupsInput;
}>;


export type updateNarevoUserGroupsMutation = { updateNarevoUserGroups: { id: string, created: string | null, modified: string | null, groupId: string, userId: string, _version: number, _deleted: boolean | null } | null };

export type deleteNarevoUserGroupsMutationVariables = Exact<{
  input: DeleteNarevoUserGroupsInput;
}>;


export type deleteNarevoUserGroupsMutation = { deleteNarevoUserGroups: { id: string, created: string | null, modified: string | null, groupId: string, userId: string, _version: number, _deleted: boolean | null } | null };

export type createNarevoTeamStorybooksMutationVariables = Exact<{
  input: CreateNarevoTeamStorybooksInput;
}>;


export type createNarevoTeamStorybooksMutation = { createNarevoTeamStorybooks: { id: string, created: string | null, modified: string | null, teamId: string, groupId: string | null, storybookId: string, deleteTime: number | null, _version: number, _deleted: boolean | null } | null };

export type updateNarevoTeamStorybooksMutationVariables = Exact<{
  input: UpdateNarevoTeamStorybooksInput;
}>;


export type updateNarevoTeamStorybooksMutation = { updateNarevoTeamStorybooks: { id: string, created: string | null, modified: string | null, teamId: string, storybookId: string, deleteTime: number | null, groupId: string | null, storybookContributors: string | null, _version: number, _deleted: boolean | null, narevoGroup: { id: string, created: string | null, modified: string | null, groupName: string | null, groupDescription: string | null, deleteTime: number | null, groupVisibility: string | null, _version: number, _deleted: boolean | null } | null } | null };

export type createNarevoParentTeamsMutationVariables = Exact<{
  input: CreateNarevoParentTeamsInput;
}>;


export type createNarevoParentTeamsMutation = { createNarevoParentTeams: { id: string, created: string | null, modified: string | null, parentId: string, teamId: string, roleId: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoParent: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null } | null, narevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, teamMemberVisibility: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null } | null } | null };

export type deleteNarevoParentTeamsMutationVariables = Exact<{
  input: DeleteNarevoParentTeamsInput;
}>;


export type deleteNarevoParentTeamsMutation = { deleteNarevoParentTeams: { id: string, created: string | null, modified: string | null, parentId: string, teamId: string, roleId: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoParent: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null } | null, narevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, teamTabLabel: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, teamMemberVisibility: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null } | null } | null };

export type updateNarevoParentTeamsMutationVariables = Exact<{
  input: UpdateNarevoParentTeamsInput;
}>;


export type updateNarevoParentTeamsMutation = { updateNarevoParentTeams: { id: string, created: string | null, modified: string | null, parentId: string, teamId: string, roleId: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, narevoParent: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _version: number, _deleted: boolean | null, narevoUserGroups: { items: Array<{ id: string, created: string | null, modified: string | null, groupId: string, userId: string, _version: number, _deleted: boolean | null, narevoGroups: { id: string, groupName: string | null, _deleted: boolean | null } | null }> } | null } | null, narevoTeam: { id: string, created: string | null, modified: string | null, createdByUserId: string, teamName: string | null, teamImage: string | null, enabledSubGroups: boolean | null, selectedTeamBackground: string | null, enabledTeamManagers: boolean | null, teamManagersTabName: string | null, teamMemberVisibility: string | null, acccountType: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, may: { role: string | null, edit: boolean, delete: boolean, manage: boolean, grantRole: boolean, addJournal: boolean } | null } | null } | null };

export type createNarevoGroupChatMutationVariables = Exact<{
  input: CreateNarevoGroupChatInput;
}>;


export type createNarevoGroupChatMutation = { createNarevoGroupChat: { groupId: string, teamId: string, chimeGroupId: string | null, created: string | null, modified: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, id: string } | null };

export type updateNarevoGroupChatMutationVariables = Exact<{
  input: UpdateNarevoGroupChatInput;
}>;


export type updateNarevoGroupChatMutation = { updateNarevoGroupChat: { groupId: string, teamId: string, chimeGroupId: string | null, created: string | null, modified: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, id: string } | null };

export type deleteNarevoGroupChatMutationVariables = Exact<{
  input: DeleteNarevoGroupChatInput;
}>;


export type deleteNarevoGroupChatMutation = { deleteNarevoGroupChat: { groupId: string, teamId: string, chimeGroupId: string | null, created: string | null, modified: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null, id: string } | null };

export type createNarevoTeamInvitesMutationVariables = Exact<{
  input: CreateNarevoTeamInvitesInput;
}>;


export type createNarevoTeamInvitesMutation = { createNarevoTeamInvites: { id: string, teamId: string, userId: string | null, emailOrPhone: string | null, roleId: string | null, status: string | null, created: string | null, modified: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null } | null };

export type updateNarevoTeamInvitesMutationVariables = Exact<{
  input: UpdateNarevoTeamInvitesInput;
}>;


export type updateNarevoTeamInvitesMutation = { updateNarevoTeamInvites: { id: string, teamId: string, userId: string | null, emailOrPhone: string | null, roleId: string | null, status: string | null, created: string | null, modified: string | null, deleteTime: number | null, _version: number, _deleted: boolean | null } | null };

export type deleteNarevoTeamInvitesMutationVariables = Exact<{
  input: DeleteNarevoTeamInvitesInput;
}>;


export type deleteNarevoTeamInvitesMutation = { deleteNarevoTeamInvites: { id: string, _version: number, _deleted: boolean | null } | null };

export type createNarevoChannelMutationVariables = Exact<{
  input: CreateNarevoChannelInput;
}>;


export type createNarevoChannelMutation = { createNarevoChannel: { id: string, created: string | null, name: string | null, profilePic: string | null, createdByUserId: string, user1Id: string | null, user2Id: string | null, storybookId: string | null, teamId: string | null, lastMessageTimestamp: string | null, _version: number, _deleted: boolean | null, user1: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _deleted: boolean | null } | null, user2: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _deleted: boolean | null } | null, narevoStorybook: { id: string, signedImage: { smallImage: string | null } | null } | null } | null };

export type updateNarevoChannelMutationVariables = Exact<{
  input: UpdateNarevoChannelInput;
}>;


export type updateNarevoChannelMutation = { updateNarevoChannel: { id: string, created: string | null, name: string | null, profilePic: string | null, createdByUserId: string, user1Id: string | null, user2Id: string | null, storybookId: string | null, teamId: string | null, lastMessageTimestamp: string | null, _version: number, _deleted: boolean | null, user1: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _deleted: boolean | null } | null, user2: { id: string, fullName: string | null, profilePic: string | null, acccountType: string | null, _deleted: boolean | null } | null, narevoStorybook: { id: string, signedImage: { smallImage: string | null } | null } | null } | null };

export type deleteNarevoChannelMutationVariables = Exact<{
  input: DeleteNarevoChannelInput;
}>;


export type deleteNarevoChannelMutation = { deleteNarevoChannel: { id: string, _version: number, _deleted: boolean | null } | null };

export type createNarevoChannelMemberMutationVariables = Exact<{
  input: CreateNarevoChannelMemberInput;
}>;


export type createNarevoChannelMemberMutation = { createNarevoChannelMember: { id: string, created: string | null, channelId: string, userId: string, state: string, lastRead: string | null, _version: number, _deleted: boolean | null } | null };

export type updateNarevoChannelMemberMutationVariables = Exact<{
  input: UpdateNarevoChannelMemberInput;
}>;


export type updateNarevoChannelMemberMutation = { updateNarevoChannelMember: { id: string, created: string | null, channelId: string, userId: string, state: string, lastRead: string | null, _version: number, _deleted: boolean | null } | null };

export type createNarevoChannelMessageMutationVariables = Exact<{
  input: CreateNarevoChannelMessageInput;
}>;


export type createNarevoChannelMessageMutation = { createNarevoChannelMessage: { id: string, created: string | null, channelId: string, senderId: string, content: string | null, filename: string | null, attachmentName: string | null, attachmentSize: number | null, attachmentType: string | null, width: number | null, height: number | null, replyToId: string | null, redacted: boolean | null, _version: number, _deleted: boolean | null, sender: { id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null, signedFile: { mediumImage: string | null, originalImage: string | null } | null, reply: { id: string, senderId: string, content: string | null, filename: string | null, redacted: boolean | null, _deleted: boolean | null, sender: { id: string, fullName: string | null, _deleted: boolean | null } | null } | null } | null };

export type updateNarevoChannelMessageMutationVariables = Exact<{
  input: UpdateNarevoChannelMessageInput;
}>;


export type updateNarevoChannelMessageMutation = { updateNarevoChannelMessage: { id: string, created: string | null, channelId: string, senderId: string, content: string | null, filename: string | null, attachmentName: string | null, attachmentSize: number | null, attachmentType: string | null, width: number | null, height: number | null, replyToId: string | null, redacted: boolean | null, _version: number, _deleted: boolean | null, sender: { id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null, signedFile: { mediumImage: string | null, originalImage: string | null } | null, reply: { id: string, senderId: string, content: string | null, filename: string | null, redacted: boolean | null, _deleted: boolean | null, sender: { id: string, fullName: string | null, _deleted: boolean | null } | null } | null } | null };

export type createNarevoUserArRedeemMutationVariables = Exact<{
  input: CreateNarevoUserRedeemInput;
}>;


export type createNarevoUserArRedeemMutation = { createNarevoUserRedeem: { id: string, userId: string, rewardId: string, redeemedStars: number | null, created: string | null, modified: string | null, storybookId: string | null, _version: number, _deleted: boolean | null, narevoStorybook: { id: string } | null } | null };

export type onCreateNarevoChannelMessageSubscriptionVariables = Exact<{ [key: string]: never; }>;


export type onCreateNarevoChannelMessageSubscription = { onCreateNarevoChannelMessage: { __typename: 'NarevoChannelMessage', id: string, created: string | null, channelId: string, senderId: string, content: string | null, filename: string | null, attachmentName: string | null, attachmentSize: number | null, attachmentType: string | null, width: number | null, height: number | null, replyToId: string | null, redacted: boolean | null, _version: number, _deleted: boolean | null, sender: { __typename: 'NarevoUser', id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null, signedFile: { __typename: 'NarevoSignedMedia', mediumImage: string | null, originalImage: string | null } | null, reply: { __typename: 'NarevoChannelMessage', id: string, senderId: string, content: string | null, filename: string | null, redacted: boolean | null, _deleted: boolean | null, sender: { __typename: 'NarevoUser', id: string, fullName: string | null, _deleted: boolean | null } | null } | null } | null };

export type onUpdateNarevoChannelMessageSubscriptionVariables = Exact<{ [key: string]: never; }>;


export type onUpdateNarevoChannelMessageSubscription = { onUpdateNarevoChannelMessage: { __typename: 'NarevoChannelMessage', id: string, created: string | null, channelId: string, senderId: string, content: string | null, filename: string | null, attachmentName: string | null, attachmentSize: number | null, attachmentType: string | null, width: number | null, height: number | null, replyToId: string | null, redacted: boolean | null, _version: number, _deleted: boolean | null, sender: { __typename: 'NarevoUser', id: string, fullName: string | null, profilePic: string | null, _deleted: boolean | null } | null, signedFile: { __typename: 'NarevoSignedMedia', mediumImage: string | null, originalImage: string | null } | null, reply: { __typename: 'NarevoChannelMessage', id: string, senderId: string, content: string | null, filename: string | null, redacted: boolean | null, _deleted: boolean | null, sender: { __typename: 'NarevoUser', id: string, fullName: string | null, _deleted: boolean | null } | null } | null } | null };

export interface QueryData {
  batchQueryHomeScreen: batchQueryHomeScreenQuery;
  narevoStorybookUserHeader: narevoStorybookUserHeaderQuery;
  narevoStorybookUserHeaderSearch: narevoStorybookUserHeaderSearchQuery;
  narevoStorybookUserEbookSelection: narevoStorybookUserEbookSelectionQuery;
  narevoStorybookUserModified: narevoStorybookUserModifiedQuery;
  narevoStorybookState: narevoStorybookStateQuery;
  narevoStorybookStateModified: narevoStorybookStateModifiedQuery;
  searchQueryStory: searchQueryStoryQuery;
  getNarevoStorybookHead: getNarevoStorybookHeadQuery;
  getNarevoStorybookLinks: getNarevoStorybookLinksQuery;
  momentsOfStory: momentsOfStoryQuery;
  momentsOfStoryByPlace: momentsOfStoryByPlaceQuery;
  momentWriters: momentWritersQuery;
  sceneMoments: sceneMomentsQuery;
  momentPlaces: momentPlacesQuery;
  getNarevoMoment: getNarevoMomentQuery;
  narevoCommentByMoment: narevoCommentByMomentQuery;
  listNarevoCategorys: listNarevoCategorysQuery;
  getNarevoUser: getNarevoUserQuery;
  getNarevoUserOverView: getNarevoUserOverViewQuery;
  getNarevoUserTeamsForChild: getNarevoUserTeamsForChildQuery;
  searchUsers: searchUsersQuery;
  searchQueryUserByName: searchQueryUserByNameQuery;
  getPeopleIFollow: getPeopleIFollowQuery;
  getAllMyFollowers: getAllMyFollowersQuery;
  narevoNotificationsByUser: narevoNotificationsByUserQuery;
  getNotificationBadgeCount: getNotificationBadgeCountQuery;
  narevoSharesAndInvitesByShareToUser: narevoSharesAndInvitesByShareToUserQuery;
  narevoSharesAndInvitesByShareToUserSearch: narevoSharesAndInvitesByShareToUserSearchQuery;
  narevoSharesAndInvitesByShareToUserFrnds: narevoSharesAndInvitesByShareToUserFrndsQuery;
  narevoSharesAndInvitesByShareFromUserFrnds: narevoSharesAndInvitesByShareFromUserFrndsQuery;
  narevoSharesAndInvitesByStorybook: narevoSharesAndInvitesByStorybookQuery;
  narevoTeamsByCreatedUserId: narevoTeamsByCreatedUserIdQuery;
  narevoParentTeamByParentId: narevoParentTeamByParentIdQuery;
  narevoParentTeamByTeamIdMember: narevoParentTeamByTeamIdMemberQuery;
  narevoTeamInvitesByTeam: narevoTeamInvitesByTeamQuery;
  narevoTeamBooks: narevoTeamBooksQuery;
  narevoTeamChildren: narevoTeamChildrenQuery;
  listNarevoParentPermissionss: listNarevoParentPermissionssQuery;
  narevoGroupByTeamId: narevoGroupByTeamIdQuery;
  narevoGroupChatByTeam: narevoGroupChatByTeamQuery;
  narevoChannelMembersByUser: narevoChannelMembersByUserQuery;
  narevoChannelMembersByChannel: narevoChannelMembersByChannelQuery;
  narevoChannelMessagesByChannel: narevoChannelMessagesByChannelQuery;
  narevoRewardBalanceByUser: narevoRewardBalanceByUserQuery;
  narevoReferralsFromUser: narevoReferralsFromUserQuery;
  narevoRedeemedByUser: narevoRedeemedByUserQuery;
  narevoRedeemedArByUser: narevoRedeemedArByUserQuery;
  listNarevoRewards: listNarevoRewardsQuery;
  narevoEbooksByUserStorybook: narevoEbooksByUserStorybookQuery;
  listNarevoEbookCategorys: listNarevoEbookCategorysQuery;
  narevoEbookThemesByFeaturedType: narevoEbookThemesByFeaturedTypeQuery;
  getNarevoChatGPTResponse: getNarevoChatGPTResponseQuery;
}


export interface QueryVariables {
  batchQueryHomeScreen: batchQueryHomeScreenQueryVariables;
  narevoStorybookUserHeader: narevoStorybookUserHeaderQueryVariables;
  narevoStorybookUserHeaderSearch: narevoStorybookUserHeaderSearchQueryVariables;
  narevoStorybookUserEbookSelection: narevoStorybookUserEbookSelectionQueryVariables;
  narevoStorybookUserModified: narevoStorybookUserModifiedQueryVariables;
  narevoStorybookState: narevoStorybookStateQueryVariables;
  narevoStorybookStateModified: narevoStorybookStateModifiedQueryVariables;
  searchQueryStory: searchQueryStoryQueryVariables;
  getNarevoStorybookHead: getNarevoStorybookHeadQueryVariables;
  getNarevoStorybookLinks: getNarevoStorybookLinksQueryVariables;
  momentsOfStory: momentsOfStoryQueryVariables;
  momentsOfStoryByPlace: momentsOfStoryByPlaceQueryVariables;
  momentWriters: momentWritersQueryVariables;
  sceneMoments: sceneMomentsQueryVariables;
  momentPlaces: momentPlacesQueryVariables;
  getNarevoMoment: getNarevoMomentQueryVariables;
  narevoCommentByMoment: narevoCommentByMomentQueryVariables;
  listNarevoCategorys: listNarevoCategorysQueryVariables;
  getNarevoUser: getNarevoUserQueryVariables;
  getNarevoUserOverView: getNarevoUserOverViewQueryVariables;
  getNarevoUserTeamsForChild: getNarevoUserTeamsForChildQueryVariables;
  searchUsers: searchUsersQueryVariables;
  searchQueryUserByName: searchQueryUserByNameQueryVariables;
  getPeopleIFollow: getPeopleIFollowQueryVariables;
  getAllMyFollowers: getAllMyFollowersQueryVariables;
  narevoNotificationsByUser: narevoNotificationsByUserQueryVariables;
  getNotificationBadgeCount: getNotificationBadgeCountQueryVariables;
  narevoSharesAndInvitesByShareToUser: narevoSharesAndInvitesByShareToUserQueryVariables;
  narevoSharesAndInvitesByShareToUserSearch: narevoSharesAndInvitesByShareToUserSearchQueryVariables;
  narevoSharesAndInvitesByShareToUserFrnds: narevoSharesAndInvitesByShareToUserFrndsQueryVariables;
  narevoSharesAndInvitesByShareFromUserFrnds: narevoSharesAndInvitesByShareFromUserFrndsQueryVariables;
  narevoSharesAndInvitesByStorybook: narevoSharesAndInvitesByStorybookQueryVariables;
  narevoTeamsByCreatedUserId: narevoTeamsByCreatedUserIdQueryVariables;
  narevoParentTeamByParentId: narevoParentTeamByParentIdQueryVariables;
  narevoParentTeamByTeamIdMember: narevoParentTeamByTeamIdMemberQueryVariables;
  narevoTeamInvitesByTeam: narevoTeamInvitesByTeamQueryVariables;
  narevoTeamBooks: narevoTeamBooksQueryVariables;
  narevoTeamChildren: narevoTeamChildrenQueryVariables;
  listNarevoParentPermissionss: listNarevoParentPermissionssQueryVariables;
  narevoGroupByTeamId: narevoGroupByTeamIdQueryVariables;
  narevoGroupChatByTeam: narevoGroupChatByTeamQueryVariables;
  narevoChannelMembersByUser: narevoChannelMembersByUserQueryVariables;
  narevoChannelMembersByChannel: narevoChannelMembersByChannelQueryVariables;
  narevoChannelMessagesByChannel: narevoChannelMessagesByChannelQueryVariables;
  narevoRewardBalanceByUser: narevoRewardBalanceByUserQueryVariables;
  narevoReferralsFromUser: narevoReferralsFromUserQueryVariables;
  narevoRedeemedByUser: narevoRedeemedByUserQueryVariables;
  narevoRedeemedArByUser: narevoRedeemedArByUserQueryVariables;
  listNarevoRewards: listNarevoRewardsQueryVariables;
  narevoEbooksByUserStorybook: narevoEbooksByUserStorybookQueryVariables;
  listNarevoEbookCategorys: listNarevoEbookCategorysQueryVariables;
  narevoEbookThemesByFeaturedType: narevoEbookThemesByFeaturedTypeQueryVariables;
  getNarevoChatGPTResponse: getNarevoChatGPTResponseQueryVariables;
}


export interface MutationData {
  createNarevoStorybook: createNarevoStorybookMutation;
  updateNarevoStorybook: updateNarevoStorybookMutation;
  deleteNarevoStorybook: deleteNarevoStorybookMutation;
  createNarevoMoment: createNarevoMomentMutation;
  updateNarevoMoment: updateNarevoMomentMutation;
  deleteNarevoMoment: deleteNarevoMomentMutation;
  createMomentMedia: createMomentMediaMutation;
  updateMomentMedia: updateMomentMediaMutation;
  deleteMomentMedia: deleteMomentMediaMutation;
  createNarevoComment: createNarevoCommentMutation;
  deleteNarevoComment: deleteNarevoCommentMutation;
  createNarevoLike: createNarevoLikeMutation;
  updateNarevoLike: updateNarevoLikeMutation;
  deleteNarevoLike: deleteNarevoLikeMutation;
  createNarevoCategory: createNarevoCategoryMutation;
  updateNarevoCategory: updateNarevoCategoryMutation;
  deleteNarevoCategory: deleteNarevoCategoryMutation;
  createNarevoStorybookcategory: createNarevoStorybookcategoryMutation;
  updateNarevoStorybookcategory: updateNarevoStorybookcategoryMutation;
  deleteNarevoStorybookcategory: deleteNarevoStorybookcategoryMutation;
  createNarevoUser: createNarevoUserMutation;
  updateNarevoUser: updateNarevoUserMutation;
  deleteNarevoUser: deleteNarevoUserMutation;
  createNarevoUserfollower: createNarevoUserfollowerMutation;
  updateNarevoUserfollower: updateNarevoUserfollowerMutation;
  deleteNarevoUserfollower: deleteNarevoUserfollowerMutation;
  createNarevoNotification: createNarevoNotificationMutation;
  updateNarevoNotification: updateNarevoNotificationMutation;
  createNarevoMobiledevice: createNarevoMobiledeviceMutation;
  updateNarevoMobiledevice: updateNarevoMobiledeviceMutation;
  deleteNarevoMobiledevice: deleteNarevoMobiledeviceMutation;
  createNarevoStorybookSharesAndInvites: createNarevoStorybookSharesAndInvitesMutation;
  updateNarevoStorybookSharesAndInvites: updateNarevoStorybookSharesAndInvitesMutation;
  deleteNarevoStorybookSharesAndInvites: deleteNarevoStorybookSharesAndInvitesMutation;
  createNarevoInvite: createNarevoInviteMutation;
  updateNarevoInvite: updateNarevoInviteMutation;
  deleteNarevoInvite: deleteNarevoInviteMutation;
  createNarevoContributerequest: createNarevoContributerequestMutation;
  updateNarevoContributerequest: updateNarevoContributerequestMutation;
  deleteNarevoContributerequest: deleteNarevoContributerequestMutation;
  createNarevoUserdownloaddatarequest: createNarevoUserdownloaddatarequestMutation;
  updateNarevoUserdownloaddatarequest: updateNarevoUserdownloaddatarequestMutation;
  deleteNarevoUserdownloaddatarequest: deleteNarevoUserdownloaddatarequestMutation;
  createNarevoUserReferral: createNarevoUserReferralMutation;
  createNarevoUserRewardBalance: createNarevoUserRewardBalanceMutation;
  updateNarevoUserRewardBalance: updateNarevoUserRewardBalanceMutation;
  createNarevoUserRedeem: createNarevoUserRedeemMutation;
  createNarevoUserEbook: createNarevoUserEbookMutation;
  updateNarevoUserEbook: updateNarevoUserEbookMutation;
  createNarevoStorybookLink: createNarevoStorybookLinkMutation;
  deleteNarevoStorybookLink: deleteNarevoStorybookLinkMutation;
  createNarevoBlockedUser: createNarevoBlockedUserMutation;
  updateNarevoBlockedUser: updateNarevoBlockedUserMutation;
  deleteNarevoBlockedUser: deleteNarevoBlockedUserMutation;
  createNarevoStorybookreporting: createNarevoStorybookreportingMutation;
  createNarevoChatGPTResponse: createNarevoChatGPTResponseMutation;
  updateNarevoChatGPTResponse: updateNarevoChatGPTResponseMutation;
  createNarevoTeam: createNarevoTeamMutation;
  updateNarevoTeam: updateNarevoTeamMutation;
  deleteNarevoTeam: deleteNarevoTeamMutation;
  createNarevoTeamUsers: createNarevoTeamUsersMutation;
  createNarevoGroups: createNarevoGroupsMutation;
  updateNarevoGroups: updateNarevoGroupsMutation;
  deleteNarevoGroups: deleteNarevoGroupsMutation;
  createNarevoUserGroups: createNarevoUserGroupsMutation;
  updateNarevoUserGroups: updateNarevoUserGroupsMutation;
  deleteNarevoUserGroups: deleteNarevoUserGroupsMutation;
  createNarevoTeamStorybooks: createNarevoTeamStorybooksMutation;
  updateNarevoTeamStorybooks: updateNarevoTeamStorybooksMutation;
  createNarevoParentTeams: createNarevoParentTeamsMutation;
  deleteNarevoParentTeams: deleteNarevoParentTeamsMutation;
  updateNarevoParentTeams: updateNarevoParentTeamsMutation;
  createNarevoGroupChat: createNarevoGroupChatMutation;
  updateNarevoGroupChat: updateNarevoGroupChatMutation;
  deleteNarevoGroupChat: deleteNarevoGroupChatMutation;
  createNarevoTeamInvites: createNarevoTeamInvitesMutation;
  updateNarevoTeamInvites: updateNarevoTeamInvitesMutation;
  deleteNarevoTeamInvites: deleteNarevoTeamInvitesMutation;
  createNarevoChannel: createNarevoChannelMutation;
  updateNarevoChannel: updateNarevoChannelMutation;
  deleteNarevoChannel: deleteNarevoChannelMutation;
  createNarevoChannelMember: createNarevoChannelMemberMutation;
  updateNarevoChannelMember: updateNarevoChannelMemberMutation;
  createNarevoChannelMessage: createNarevoChannelMessageMutation;
  updateNarevoChannelMessage: updateNarevoChannelMessageMutation;
  createNarevoUserArRedeem: createNarevoUserArRedeemMutation;
}


export interface MutationInput {
  createNarevoStorybook: createNarevoStorybookMutationVariables['input'];
  updateNarevoStorybook: updateNarevoStorybookMutationVariables['input'];
  deleteNarevoStorybook: deleteNarevoStorybookMutationVariables['input'];
  createNarevoMoment: createNarevoMomentMutationVariables['input'];
  updateNarevoMoment: updateNarevoMomentMutationVariables['input'];
  deleteNarevoMoment: deleteNarevoMomentMutationVariables['input'];
  createMomentMedia: createMomentMediaMutationVariables['input'];
  updateMomentMedia: updateMomentMediaMutationVariables['input'];
  deleteMomentMedia: deleteMomentMediaMutationVariables['input'];
  createNarevoComment: createNarevoCommentMutationVariables['input'];
  deleteNarevoComment: deleteNarevoCommentMutationVariables['input'];
  createNarevoLike: createNarevoLikeMutationVariables['input'];
  updateNarevoLike: updateNarevoLikeMutationVariables['input'];
  deleteNarevoLike: deleteNarevoLikeMutationVariables['input'];
  createNarevoCategory: createNarevoCategoryMutationVariables['input'];
  updateNarevoCategory: updateNarevoCategoryMutationVariables['input'];
  deleteNarevoCategory: deleteNarevoCategoryMutationVariables['input'];
  createNarevoStorybookcategory: createNarevoStorybookcategoryMutationVariables['input'];
  updateNarevoStorybookcategory: updateNarevoStorybookcategoryMutationVariables['input'];
  deleteNarevoStorybookcategory: deleteNarevoStorybookcategoryMutationVariables['input'];
  createNarevoUser: createNarevoUserMutationVariables['input'];
  updateNarevoUser: updateNarevoUserMutationVariables['input'];
  deleteNarevoUser: deleteNarevoUserMutationVariables['input'];
  createNarevoUserfollower: createNarevoUserfollowerMutationVariables['input'];
  updateNarevoUserfollower: updateNarevoUserfollowerMutationVariables['input'];
  deleteNarevoUserfollower: deleteNarevoUserfollowerMutationVariables['input'];
  createNarevoNotification: createNarevoNotificationMutationVariables['input'];
  updateNarevoNotification: updateNarevoNotificationMutationVariables['input'];
  createNarevoMobiledevice: createNarevoMobiledeviceMutationVariables['input'];
  updateNarevoMobiledevice: updateNarevoMobiledeviceMutationVariables['input'];
  deleteNarevoMobiledevice: deleteNarevoMobiledeviceMutationVariables['input'];
  createNarevoStorybookSharesAndInvites: createNarevoStorybookSharesAndInvitesMutationVariables['input'];
  updateNarevoStorybookSharesAndInvites: updateNarevoStorybookSharesAndInvitesMutationVariables['input'];
  deleteNarevoStorybookSharesAndInvites: deleteNarevoStorybookSharesAndInvitesMutationVariables['input'];
  createNarevoInvite: createNarevoInviteMutationVariables['input'];
  updateNarevoInvite: updateNarevoInviteMutationVariables['input'];
  deleteNarevoInvite: deleteNarevoInviteMutationVariables['input'];
  createNarevoContributerequest: createNarevoContributerequestMutationVariables['input'];
  updateNarevoContributerequest: updateNarevoContributerequestMutationVariables['input'];
  deleteNarevoContributerequest: deleteNarevoContributerequestMutationVariables['input'];
  createNarevoUserdownloaddatarequest: createNarevoUserdownloaddatarequestMutationVariables['input'];
  updateNarevoUserdownloaddatarequest: updateNarevoUserdownloaddatarequestMutationVariables['input'];
  deleteNarevoUserdownloaddatarequest: deleteNarevoUserdownloaddatarequestMutationVariables['input'];
  createNarevoUserReferral: createNarevoUserReferralMutationVariables['input'];
  createNarevoUserRewardBalance: createNarevoUserRewardBalanceMutationVariables['input'];
  updateNarevoUserRewardBalance: updateNarevoUserRewardBalanceMutationVariables['input'];
  createNarevoUserRedeem: createNarevoUserRedeemMutationVariables['input'];
  createNarevoUserEbook: createNarevoUserEbookMutationVariables['input'];
  updateNarevoUserEbook: updateNarevoUserEbookMutationVariables['input'];
  createNarevoStorybookLink: createNarevoStorybookLinkMutationVariables['input'];
  deleteNarevoStorybookLink: deleteNarevoStorybookLinkMutationVariables['input'];
  createNarevoBlockedUser: createNarevoBlockedUserMutationVariables['input'];
  updateNarevoBlockedUser: updateNarevoBlockedUserMutationVariables['input'];
  deleteNarevoBlockedUser: deleteNarevoBlockedUserMutationVariables['input'];
  createNarevoStorybookreporting: createNarevoStorybookreportingMutationVariables['input'];
  createNarevoChatGPTResponse: createNarevoChatGPTResponseMutationVariables['input'];
  updateNarevoChatGPTResponse: updateNarevoChatGPTResponseMutationVariables['input'];
  createNarevoTeam: createNarevoTeamMutationVariables['input'];
  updateNarevoTeam: updateNarevoTeamMutationVariables['input'];
  deleteNarevoTeam: deleteNarevoTeamMutationVariables['input'];
  createNarevoTeamUsers: createNarevoTeamUsersMutationVariables['input'];
  createNarevoGroups: createNarevoGroupsMutationVariables['input'];
  updateNarevoGroups: updateNarevoGroupsMutationVariables['input'];
  deleteNarevoGroups: deleteNarevoGroupsMutationVariables['input'];
  createNarevoUserGroups: createNarevoUserGroupsMutationVariables['input'];
  updateNarevoUserGroups: updateNarevoUserGroupsMutationVariables['input'];
  deleteNarevoUserGroups: deleteNarevoUserGroupsMutationVariables['input'];
  createNarevoTeamStorybooks: createNarevoTeamStorybooksMutationVariables['input'];
  updateNarevoTeamStorybooks: updateNarevoTeamStorybooksMutationVariables['input'];
  createNarevoParentTeams: createNarevoParentTeamsMutationVariables['input'];
  deleteNarevoParentTeams: deleteNarevoParentTeamsMutationVariables['input'];
  updateNarevoParentTeams: updateNarevoParentTeamsMutationVariables['input'];
  createNarevoGroupChat: createNarevoGroupChatMutationVariables['input'];
  updateNarevoGroupChat: updateNarevoGroupChatMutationVariables['input'];
  deleteNarevoGroupChat: deleteNarevoGroupChatMutationVariables['input'];
  createNarevoTeamInvites: createNarevoTeamInvitesMutationVariables['input'];
  updateNarevoTeamInvites: updateNarevoTeamInvitesMutationVariables['input'];
  deleteNarevoTeamInvites: deleteNarevoTeamInvitesMutationVariables['input'];
  createNarevoChannel: createNarevoChannelMutationVariables['input'];
  updateNarevoChannel: updateNarevoChannelMutationVariables['input'];
  deleteNarevoChannel: deleteNarevoChannelMutationVariables['input'];
  createNarevoChannelMember: createNarevoChannelMemberMutationVariables['input'];
  updateNarevoChannelMember: updateNarevoChannelMemberMutationVariables['input'];
  createNarevoChannelMessage: createNarevoChannelMessageMutationVariables['input'];
  updateNarevoChannelMessage: updateNarevoChannelMessageMutationVariables['input'];
  createNarevoUserArRedeem: createNarevoUserArRedeemMutationVariables['input'];
}


export interface SubscriptionData {
  onCreateNarevoChannelMessage: onCreateNarevoChannelMessageSubscription;
  onUpdateNarevoChannelMessage: onUpdateNarevoChannelMessageSubscription;
}
