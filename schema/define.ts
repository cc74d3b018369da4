/**
 * How a record type is described. Tables, the GraphQL schema, the rules' names and the app's types
 * all follow from these descriptions, so a field is written down in one place only.
 */

export const enumerations = {
  MediaType: ['image', 'video', 'sound', 'narevo_fb', 'narevo_twitter'],
  ReactionType: ['like', 'love', 'haha', 'yay', 'wow', 'sad', 'angry'],
  FeaturedType: ['trending'],
} as const;

export type EnumerationName = keyof typeof enumerations;

/** `Time` is an ISO-8601 text in UTC with milliseconds; `Texts` a list of texts. A trailing "!" marks what a create must carry. */
export type ScalarName = 'ID' | 'String' | 'Int' | 'Float' | 'Boolean' | 'Time' | 'Texts' | EnumerationName;
export type FieldType = ScalarName | `${ScalarName}!`;

/** The record on the other side that this record's field `by` names. By such fields devices tell what belongs together. */
export interface One {
  one: string;
  by: `${string}${'Id' | 'ID'}`;
}
/** The records whose field `by` names this record; `single` when there is at most one. */
export interface Many {
  many: string;
  by: string;
  single?: true;
}
/** Signed addresses of the file that the field `of` names; without one, those who may read the record see the file that `or` names. */
export interface Signed {
  signed: 'image' | 'media' | 'photo';
  of: string;
  or?: string;
}
export type Link = One | Many | Signed;

/** A list by the field `by`, sorted by `sort` (or by creation); with `having`, only records in which that field is set. */
export interface IndexQuery {
  by: string;
  sort?: string;
  having?: string;
}

export interface RecordType {
  /** The name with an "s" unless said otherwise. */
  plural?: string;
  /** The field that identifies a record, "id" unless said otherwise. */
  key?: string;
  fields: Record<string, FieldType>;
  links?: Record<string, Link>;
  queries?: Record<string, IndexQuery>;
  /** Offers `search` + plural. Phrases are found by an index in these fields. */
  search?: readonly string[];
  /** Events that clients may subscribe to. */
  live?: readonly ('create' | 'update')[];
  /** Filled by the server alone; what a client sends for them is dropped. */
  kept?: readonly string[];
  /** Fields that hold rich text, which is cleaned when it is written. */
  rich?: readonly string[];
  /** Shown only to the person themselves and their parent account. */
  private?: readonly string[];
  /** What the caller may do with a record and what they are to it; `server/rules/rights.ts` judges each. */
  may?: Record<string, 'Boolean' | 'String'>;
  /**
   * Shown even of a record that the caller may not read, when another record or its id leads to it: to everybody as long
   * as it lives, or only to those whom it has met, such as people whose request was accepted.
   */
  stub?: Readonly<Record<string, 'live' | 'met'>>;
  /** For fields that it shows to those whom it has only met: where the value stands that they still know. */
  known?: Readonly<Record<string, string>>;
  /** Fields computed by the database, as SQL over the row's own columns. */
  generated?: Record<string, string>;
  /** Values that a new record gets where the input has none. */
  start?: Record<string, string | number | boolean>;
  /** Fields that hold addresses. Those of this server are kept from the slash on, and get its name when they are read. */
  addresses?: readonly string[];
  /** At most one live record for each combination of these fields. */
  unique?: readonly string[];
}

/** Fields that every record has beside its own. */
export const commonFields = {
  created: 'Time',
  modified: 'Time',
  deleteTime: 'Int',
  createdAt: 'Time',
  updatedAt: 'Time',
  _version: 'Int',
  _deleted: 'Boolean',
  _lastChangedAt: 'Float',
} as const satisfies Record<string, FieldType>;

/** Those of them that clients never write. */
export const keptCommonFields = ['createdAt', 'updatedAt', '_version', '_deleted', '_lastChangedAt'] as const;

/** Number fields of an earlier system: clients still send and read them, nothing depends on their values. */
export function legacy<Name extends string>(...names: Name[]): Record<Name, 'Int'> {
  return Object.fromEntries(names.map((name) => [name, 'Int'])) as Record<Name, 'Int'>;
}
