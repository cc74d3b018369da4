import type { commonFields, enumerations, EnumerationName } from './define.ts';
import type { RecordName, Schema } from './index.ts';

interface Scalars {
  ID: string;
  String: string;
  Int: number;
  Float: number;
  Boolean: boolean;
  Time: string;
  Texts: string[];
}

type Scalar<Type> = Type extends `${infer Name}!`
  ? Scalar<Name>
  : Type extends keyof Scalars
    ? Scalars[Type]
    : Type extends EnumerationName
      ? (typeof enumerations)[Type][number]
      : never;

/** One page of a list. */
export interface Page<Item> {
  items: Item[];
  nextToken?: string | null;
  startedAt?: number | null;
}

/** Addresses under which the stored sizes of a file can be read for some days. */
export interface NarevoSignedMedia {
  id?: string;
  parentId?: string;
  originalImage?: string | null;
  thumbnailImage?: string | null;
  smallImage?: string | null;
  mediumImage?: string | null;
  largeImage?: string | null;
  audioFile?: string | null;
  videoFile?: string | null;
}

type Linked<Type> = Type extends { signed: 'photo' }
  ? string
  : Type extends { signed: string }
    ? NarevoSignedMedia
    : Type extends { one: infer Name extends RecordName }
      ? Rec<Name>
      : Type extends { many: infer Name extends RecordName; single: true }
        ? Rec<Name>
        : Type extends { many: infer Name extends RecordName }
          ? Page<Rec<Name>>
          : never;

/** What the server says about the caller's rights. */
export type May<Name extends RecordName> = Schema[Name] extends { may: infer All }
  ? { [Right in keyof All]: All[Right] extends 'Boolean' ? boolean : string | null }
  : never;

type Links<Name extends RecordName> = Schema[Name] extends { links: infer All } ? All : Record<never, never>;

/** A record as a reply carries it: every field is optional, since a reply holds only what its document asks for. */
export type Rec<Name extends RecordName> = {
  [Field in keyof Schema[Name]['fields']]?: Scalar<Schema[Name]['fields'][Field]> | null;
} & {
  [Field in keyof typeof commonFields]?: Scalar<(typeof commonFields)[Field]> | null;
} & {
  [Field in keyof Links<Name>]?: Linked<Links<Name>[Field]> | null;
} & (Schema[Name] extends { may: object } ? { may?: May<Name> | null } : unknown);

export type NarevoStorybook = Rec<'NarevoStorybook'>;
export type NarevoMoment = Rec<'NarevoMoment'>;
export type MomentMedia = Rec<'MomentMedia'>;
export type NarevoCategory = Rec<'NarevoCategory'>;
export type NarevoStorybookcategory = Rec<'NarevoStorybookcategory'>;
export type NarevoProtectedstorybook = Rec<'NarevoProtectedstorybook'>;
export type NarevoStoryownershiprequest = Rec<'NarevoStoryownershiprequest'>;
export type NarevoUser = Rec<'NarevoUser'>;
export type NarevoLanguage = Rec<'NarevoLanguage'>;
export type NarevoUserConfig = Rec<'NarevoUserConfig'>;
export type NarevoUserReferral = Rec<'NarevoUserReferral'>;
export type NarevoUserdownloaddatarequest = Rec<'NarevoUserdownloaddatarequest'>;
export type NarevoMobiledevice = Rec<'NarevoMobiledevice'>;
export type NarevoComment = Rec<'NarevoComment'>;
export type NarevoLike = Rec<'NarevoLike'>;
export type NarevoUserfollower = Rec<'NarevoUserfollower'>;
export type NarevoStorybookSharesAndInvites = Rec<'NarevoStorybookSharesAndInvites'>;
export type NarevoInvite = Rec<'NarevoInvite'>;
export type NarevoContributerequest = Rec<'NarevoContributerequest'>;
export type NarevoStorybookLink = Rec<'NarevoStorybookLink'>;
export type NarevoBlockedUser = Rec<'NarevoBlockedUser'>;
export type NarevoStorybookreporting = Rec<'NarevoStorybookreporting'>;
export type NarevoNotification = Rec<'NarevoNotification'>;
export type NarevoTeam = Rec<'NarevoTeam'>;
export type NarevoTeamUsers = Rec<'NarevoTeamUsers'>;
export type NarevoParentTeams = Rec<'NarevoParentTeams'>;
export type NarevoParentPermissions = Rec<'NarevoParentPermissions'>;
export type NarevoGroups = Rec<'NarevoGroups'>;
export type NarevoUserGroups = Rec<'NarevoUserGroups'>;
export type NarevoTeamStorybooks = Rec<'NarevoTeamStorybooks'>;
export type NarevoTeamInvites = Rec<'NarevoTeamInvites'>;
export type NarevoGroupChat = Rec<'NarevoGroupChat'>;
export type NarevoUserRewardBalance = Rec<'NarevoUserRewardBalance'>;
export type NarevoUserRedeem = Rec<'NarevoUserRedeem'>;
export type NarevoReward = Rec<'NarevoReward'>;
export type NarevoCampaign = Rec<'NarevoCampaign'>;
export type NarevoCampaignparticipant = Rec<'NarevoCampaignparticipant'>;
export type NarevoRewardtype = Rec<'NarevoRewardtype'>;
export type NarevoEbookCategory = Rec<'NarevoEbookCategory'>;
export type NarevoEbookTheme = Rec<'NarevoEbookTheme'>;
export type NarevoUserEbook = Rec<'NarevoUserEbook'>;
export type NarevoChatGPTResponse = Rec<'NarevoChatGPTResponse'>;
export type NarevoChannel = Rec<'NarevoChannel'>;
export type NarevoChannelMember = Rec<'NarevoChannelMember'>;
export type NarevoChannelMessage = Rec<'NarevoChannelMessage'>;
