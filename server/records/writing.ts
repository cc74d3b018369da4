import type { RecordName } from '../../schema/index.ts';
import type { Querier } from '../db/index.ts';
import type { Value } from '../graphql/input.ts';

export type WriteKind = 'create' | 'update' | 'delete';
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
