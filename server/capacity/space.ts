import { statfs } from 'node:fs/promises';

import { LRUCache } from 'lru-cache';

import { described, recordNames } from '../../schema/index.ts';
import type { Database } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { log } from '../log.ts';
import type { WriteKind } from '../writing.ts';

const KB = 1024;
const GB = KB ** 3;

/** Bytes that are free on the disk of a folder, and how many of them files leave alone: a database without any room ends. */
export async function roomIn(folder: string): Promise<{ free: number; leave: number; all: number }> {
  const { bavail, blocks, bsize } = await statfs(folder);
  const all = blocks * bsize;
  return { free: bavail * bsize, leave: Math.min(GB, all / 8), all };
}

export const full = () => new Refusal('full', 'this account keeps as much as it may: delete something first');

/** For everybody alike, until whoever looks after the server makes room. */
export function noRoom(what: string): Refusal {
  log.error('there is too little room left on the disk, and people are refused');
  return new Refusal('unavailable', `there is no room for ${what} just now`);
}

/** Bytes that a record takes beside its texts, with its places in the indexes. */
const record = KB;
/** Bytes of the note by which a change is known, should it come again. */
const note = 256;
/** Bytes that are counted here before the database hears of them. */
const inHand = 256 * KB;
/** Of writes as short as this, some always find room: with them people delete and mend. */
const short = 4 * KB;
/** Seconds after which the disk is looked at again, and whether somebody has made room. */
const lookAgain = 2;

function lengthOf(value: unknown): number {
  if (typeof value === 'string') return Buffer.byteLength(value);
  if (typeof value !== 'object' || !value) return 0;
  return Object.values(value).reduce<number>((sum, part) => sum + lengthOf(part), 0);
}

/**
 * How much each account has written. What it writes anew counts each time, since the database and its log keep the old
 * text for a while, until `recountTexts` looks at what is left.
 */
export class Texts {
  readonly #db: Database;
  readonly #most: number;
  readonly #folder: string | undefined;
  readonly #inHand = new Map<string, number>();
  /** What those keep who have written too much. */
  readonly #full = new LRUCache<string, number>({ max: 10_000, ttl: 60_000 });
  #room = { free: Infinity, leave: 0, seen: 0 };

  /** With a `folder`, the database lies on the same disk. */
  constructor(db: Database, { most, folder }: { most: number; folder?: string | undefined }) {
    this.#db = db;
    this.#most = most;
    this.#folder = folder;
  }

  /** Counts what somebody is about to write, or refuses it. */
  async take(who: string, kind: WriteKind, input: unknown): Promise<void> {
    if (kind === 'delete') return;
    const size = lengthOf(input) + (kind === 'create' ? record : note);
    await this.#takeBytes(who, size, kind === 'update' && size < short);
  }

  /** The same for a copy of a journal, which takes as much again. */
  async takeCopy(who: string, storybookId: string): Promise<void> {
    const [journal] = await this.#db.query<{ size: number }>(
      `select coalesce(sum(pg_column_size(m) + ${record} * (1 + (select count(*) from "MomentMedia" f where f."momentId" = m."id"))), 0)::float8 as size
       from "NarevoMoment" m where m."storybookId" = $1 and m."_deleted" is not true`,
      [storybookId],
    );
    await this.#takeBytes(who, record + journal!.size);
  }

  async #takeBytes(who: string, size: number, mends = false): Promise<void> {
    const { free, leave } = await this.#look();
    if (free < leave / (size > short ? 2 : 8)) throw noRoom('this');
    // Nobody mends as much again as they may write.
    const most = mends ? 2 * this.#most : 0;
    if ((this.#full.get(who) ?? 0) > most) throw full();
    const before = this.#inHand.get(who) ?? 0;
    this.#inHand.set(who, before + size);
    if (before + size < inHand) return;
    this.#inHand.delete(who);
    const [kept] = await this.#db.query<{ texts: number }>(
      `insert into "AccountSpace" as a ("userId", "texts") values ($1, $2)
       on conflict ("userId") do update set "texts" = a."texts" + excluded."texts" returning "texts"`,
      [who, before + size],
      'count texts',
    );
    if (kept!.texts < this.#most) return;
    this.#full.set(who, kept!.texts);
    if (kept!.texts > most) throw full();
  }

  async #look() {
    if (this.#folder && performance.now() - this.#room.seen > lookAgain * 1000)
      this.#room = { ...(await roomIn(this.#folder)), seen: performance.now() };
    return this.#room;
  }
}

/** Counts anew what accounts keep that have written much, so that what they have deleted or replaced makes room. */
export async function recountTexts(db: Database, most: number): Promise<void> {
  const many = await db.query<{ id: string }>(`select "userId" as id from "AccountSpace" where "texts" > $1`, [
    most / 4,
  ]);
  if (!many.length) return;
  const sizes = recordNames.map(
    (name) =>
      `select "_author" as id, sum(pg_column_size(r) + ${record}) as size from "${described[name].name}" r where "_author" = any($1) group by 1`,
  );
  sizes.push(
    `select "userId" as id, count(*) * ${note} as size from "AcceptedChange" where "userId" = any($1) group by 1`,
  );
  await db.transaction(
    async (tx) => {
      await tx.query(
        `update "AccountSpace" a set "texts" = coalesce((select sum(size) from (${sizes.join(' union all ')}) s where s.id = a."userId"), 0)
       where "userId" = any($1)`,
        [many.map(({ id }) => id)],
      );
    },
    { patient: true },
  );
}
