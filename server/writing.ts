import type { RecordName } from '../schema/index.ts';
import type { Querier } from './db/index.ts';

export type WriteKind = 'create' | 'update' | 'delete';
/** What a field can hold when it arrives. */
export type Value = string | number | boolean | string[] | null;
export type Fields = Record<string, Value>;
export type Stored = Record<string, unknown>;

/** What happened to which record; sent to every server once the write holds. */
export interface Change {
  record: RecordName;
  kind: WriteKind;
  key: string;
  /** Only something was counted, such as a view: nobody is told of that. */
  counts?: boolean;
}

export interface Writing {
  tx: Querier;
  /** The user id of the caller. */
  caller: string;
  now: Date;
  /** Changes to announce when the transaction holds. */
  changes: Change[];
  /** Drawn by the client for this write alone. */
  writeId?: string | undefined;
  /** The description that the writer saw, of which this write makes a new one. */
  seen?: string | undefined;
  /** Drawn by the open app that writes: it knows already, and isn't told. */
  app?: string | undefined;
}

/** What a record type does beyond storing what it was given. */
export interface RecordHooks {
  /** Checks and completes a new record. A returned key means: this record serves, store nothing. */
  create?(writing: Writing, fields: Fields): Promise<string | void> | string | void;
  /** The caller's record with the same unique fields was there already. */
  again?(writing: Writing, key: string, fields: Fields): Promise<void>;
  created?(writing: Writing, key: string, fields: Fields): Promise<void>;
  /** Checks and completes a change; may allow what the rule alone refuses, and set fields by SQL. */
  update?(writing: Writing, before: Stored, fields: Fields): Promise<Verdict | void> | Verdict | void;
  /** `create` makes further records, in the caller's name and by their rights. */
  updated?(writing: Writing, before: Stored, fields: Fields, create: Create): Promise<void>;
  removed?(writing: Writing, before: Stored): Promise<void>;
}

type Create = (record: RecordName, fields: Fields) => Promise<string>;

/** What a hook says of a change. */
interface Verdict {
  allowed?: boolean;
  set?: string[];
}
