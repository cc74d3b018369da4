import type { MutationData, QueryData } from './types.ts';

/** Names for what the documents answer with. A field that a document does not ask for is not there. */

type Root<Data> = Data extends unknown ? NonNullable<Data[keyof Data]> : never;

/** Whether a record still lives; not every document asks for all of it. */
export interface Living {
  id?: string | null;
  _deleted?: boolean | null;
  deleteFlag?: boolean | null;
}
/** Lists tell their records apart by `id`; where a type is kept by another field, the document gives it that name, too. */
export interface Known extends Living {
  id: string;
}

type Pages = { items: Known[] };

/** Documents that answer with one page of a list. */
export type ListName = Exclude<
  { [Name in keyof QueryData]: Root<QueryData[Name]> extends Pages ? Name : never }[keyof QueryData],
  'batchQueryHomeScreen'
>;
/** Documents that answer with one record. */
export type SingleName = Exclude<keyof QueryData, ListName | 'batchQueryHomeScreen'>;

export type PageOf<Name extends ListName> = Root<QueryData[Name]>;
export type ItemOf<Name extends ListName> = PageOf<Name> extends { items: (infer Item extends Known)[] } ? Item : never;
export type RecordOf<Name extends SingleName> = Root<QueryData[Name]>;
export type WrittenBy<Name extends keyof MutationData> = Root<MutationData[Name]>;

/** The records of a list within another record, such as `Within<Moment['likes']>`. */
export type Within<List extends { items: unknown[] } | null> = NonNullable<List>['items'][number];

/** A journal as its own page reads it. */
export type OpenJournal = RecordOf<'getNarevoStorybookHead'>;
export type Moment = ItemOf<'momentsOfStory'>;
export type Media = Within<Moment['media']>;
/** A file of a moment; `waiting` names its copy on this device while the server doesn't have it yet. */
export type ShownMedia = Media & { waiting?: string };
export type ShownMoment = Omit<Moment, 'media'> & { media: ShownMedia[] };

export type Comment = Within<Moment['comments']>;
export type Like = Within<Moment['likes']>;
export type Share = ItemOf<'narevoSharesAndInvitesByStorybook'>;
export type Category = ItemOf<'listNarevoCategorys'>;
export type Notification = ItemOf<'narevoNotificationsByUser'>;

export type Person = RecordOf<'getNarevoUser'>;
/** What everybody sees of somebody. */
export type PersonBrief = RecordOf<'getNarevoUserOverView'>;

export type Team = ItemOf<'narevoTeamsByCreatedUserId'>;
export type Group = ItemOf<'narevoGroupByTeamId'>;

export type Ebook = ItemOf<'narevoEbooksByUserStorybook'>;

/** That the signed-in person is in a conversation, with the conversation itself. */
export type Membership = ItemOf<'narevoChannelMembersByUser'>;
export type Channel = NonNullable<Membership['channel']>;
/** Somebody in a conversation, or banned from it. */
export type ChannelPerson = ItemOf<'narevoChannelMembersByChannel'>;
export type Message = ItemOf<'narevoChannelMessagesByChannel'>;
