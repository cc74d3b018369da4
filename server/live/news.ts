import { setTimeout as pause } from 'node:timers/promises';

import { LRUCache } from 'lru-cache';

import { described, type RecordName } from '../../schema/index.ts';
import { isNewsKind, newsKinds, type NewsKind } from '../../schema/news.ts';
import { Turns } from '../capacity/turns.ts';
import type { Database, Querier } from '../db/index.ts';
import { badInput } from '../errors.ts';
import { log } from '../log.ts';
import { whoKnows } from '../rules/judge.ts';
import type { Live } from './index.ts';
import { sources } from './sources.ts';

const channel = 'news';

/** What travels between servers. It may have 8,000 bytes, so one that concerns many people goes out in several. */
interface Event {
  about: NewsKind;
  /** The records that it is about, or the people whom it is for. */
  whom: string[];
  /** What of it has changed; null for anything. */
  what: string | null;
  /** The open app that has changed it, where one has named itself. */
  app: string | null;
}

type Changed = Pick<Event, 'what' | 'app'>;

const longestKey = 200;

const notifyStatement = (events: string, app: string) =>
  `select pg_notify('${channel}', json_build_object('about', about, 'whom', json_agg(whom), 'what', what, 'app', ${app}::text)::text)
   from (select about, whom, what, sum(octet_length(whom) + 3) over (partition by about, what order by whom) / 7000 as part
     from (select distinct about, whom collate "C" as whom, what collate "C" as what from (${events}) e(about, whom, what)
       where octet_length(whom) <= ${longestKey}) one) parts
   group by about, what, part`;

/** For each record type, the statement that tells what its records bring. */
const statements = new Map<RecordName, string>();
for (const [about, from] of Object.entries(sources))
  for (const [name, source] of Object.entries(from) as [RecordName, string][]) {
    const before = statements.get(name);
    const event = `select '${about}', n.* from "${name}" r, lateral (${source}) n where r."${described[name].key}" = any($1)`;
    statements.set(name, before ? `${before} union all ${event}` : event);
  }
for (const [name, events] of statements) statements.set(name, notifyStatement(events, '$2'));

/** Tells of records that have been written, once the transaction holds. */
export async function tellOfRecords(tx: Querier, record: RecordName, keys: string[], app?: string): Promise<void> {
  const statement = statements.get(record);
  if (statement) await tx.query(statement, [keys, app ?? null], `news of ${record}`);
}

/** Tells people of something that is no record: `tellPeople(tx, 'chat', members, channelId)`. `app` knows already. */
export async function tellPeople(
  tx: Querier,
  about: NewsKind,
  people: string[],
  what: string | null,
  app?: string,
): Promise<void> {
  const events = 'select $1::text, unnest($2::text[]), $3::text';
  await tx.query(notifyStatement(events, '$4'), [about, people, what, app ?? null], 'news for people');
}

/** Milliseconds for which it is remembered what there was news of, for those who come back. */
const remembered = 120_000;
const mostRemembered = 50_000;
/** So many people at a time are sent to read the same again, and these milliseconds later the next: they leave room for others. */
const atOnce = 100;
const apart = 1000;
/** Milliseconds until more is told of the same, with all that came meanwhile in one go. */
const rest = 200;
/** Of more changes at once it is only told that there are some. */
const mostNamed = 5;
/** Milliseconds that a reading may have taken longer to get here than the question for what was missed. */
const onItsWay = 1000;

interface Follower {
  caller: string;
  app: unknown;
  send(this: void, what: string | null): void;
  /** Whether they could read the record when they were last asked about. */
  reads: boolean;
}

/** What somebody hears of these changes. */
function newTo({ app }: Follower, changes: Changed[]): (string | null)[] {
  const news = new Set(changes.filter((change) => !change.app || change.app !== app).map(({ what }) => what));
  return news.size > mostNamed ? [null] : [...news];
}

/** When there was news of a topic, from which app, and before that from another one. */
interface Last {
  at: number;
  app: string | null;
  before: number;
}

const topicOf = (about: NewsKind, whom: string) => `${about} ${whom}`;

/** Tells those who are connected to this server. */
export class News {
  readonly #db: Database;
  readonly #followers = new Map<string, Set<Follower>>();
  /** Topics that are being told, each with the news that came meanwhile. */
  readonly #telling = new Map<string, Changed[]>();
  readonly #last: LRUCache<string, Last>;
  /** Whoever begins to listen to much at once leaves the database to others meanwhile. */
  readonly #turns = new Turns(4);
  /** Nothing is known of what came before. */
  #since = Date.now();

  constructor(db: Database) {
    this.#db = db;
    this.#last = new LRUCache({
      max: mostRemembered,
      ttl: remembered,
      dispose: ({ at }, _, reason) => {
        if (reason === 'evict') this.#since = Math.max(this.#since, at);
      },
    });
  }

  async start(live: Live): Promise<void> {
    await live.listen(channel, (payload) => {
      const { about, whom, ...changed } = JSON.parse(payload) as Event;
      for (const one of whom) this.#hear(about, one, changed);
    });
  }

  /** Some may have been missed. */
  forget(): void {
    this.#last.clear();
    this.#since = Date.now();
  }

  /**
   * Sends what comes until the returned function is called. Whoever says how old their knowledge is, in milliseconds,
   * hears at once if there was news since, or if the record is not theirs to read.
   */
  follow(caller: string, given: Record<string, unknown>, send: Follower['send']): () => void {
    const { about, id, age, app } = given;
    if (!isNewsKind(about)) throw badInput('there is no such kind of news');
    const record = newsKinds[about];
    if (record && (typeof id !== 'string' || id.length > longestKey))
      throw badInput(`news of "${about}" are about one record: name its id`);
    const whom = record ? String(id) : caller;
    const topic = topicOf(about, whom);
    const follower: Follower = { caller, app, send, reads: !record };
    const followers = this.#followers.get(topic) ?? new Set();
    this.#followers.set(topic, followers.add(follower));
    const knows = typeof age === 'number' ? Date.now() - age - onItsWay : undefined;
    this.#turns
      .take(caller, () => this.#begin(follower, record, whom, knows, topic))
      .catch((error: unknown) => {
        log.warn('somebody could not be told what they missed', error);
        // There may be something.
        if (knows !== undefined) send(null);
      });
    return () => {
      followers.delete(follower);
      if (!followers.size && this.#followers.get(topic) === followers) this.#followers.delete(topic);
    };
  }

  async #begin(follower: Follower, record: RecordName | null, key: string, knows: number | undefined, topic: string) {
    if (record) follower.reads = (await whoKnows(this.#db, record, key, [follower.caller])).has(follower.caller);
    if (knows === undefined) return;
    // They may have read it until just now. Told each time, it says nothing of what happens there. What this app is still
    // making isn't there yet, and must not be read before.
    if (record && !follower.reads) {
      const there = await this.#db.query(`select 1 from "${record}" where "${described[record].key}" = $1`, [key]);
      if (there.length) follower.send(null);
      return;
    }
    const last = this.#last.get(topic);
    const news = last?.app && last.app === follower.app ? last.before : last?.at;
    if (knows < this.#since || knows < Date.now() - remembered || (news && knows <= news)) follower.send(null);
  }

  #hear(about: NewsKind, whom: string, changed: Changed): void {
    const topic = topicOf(about, whom);
    const last = this.#last.get(topic);
    const before = (last && last.app === changed.app ? last.before : last?.at) ?? 0;
    this.#last.set(topic, { at: Date.now(), app: changed.app, before });
    const followers = this.#followers.get(topic);
    if (!followers) return;
    const telling = this.#telling.get(topic);
    if (telling) telling.push(changed);
    else
      this.#tell(newsKinds[about], whom, topic, changed)
        .catch((error: unknown) => {
          log.error('news could not be told', error);
          // Whoever reads all of it again finds what it was.
          for (const follower of this.#followers.get(topic) ?? []) if (follower.reads) follower.send(null);
        })
        .finally(() => this.#telling.delete(topic));
  }

  async #tell(record: RecordName | null, whom: string, topic: string, first: Changed): Promise<void> {
    for (let news = [first]; news.length; news = this.#telling.get(topic)!) {
      this.#telling.set(topic, []);
      const followers = [...(this.#followers.get(topic) ?? [])];
      let readers = new Set<string>();
      for (const [at, follower] of followers.entries()) {
        if (at && at % atOnce === 0) await pause(apart);
        if (at % atOnce === 0) {
          const callers = followers.slice(at, at + atOnce).map(({ caller }) => caller);
          readers = record ? await whoKnows(this.#db, record, whom, new Set(callers)) : new Set(callers);
        }
        const reads = readers.has(follower.caller);
        // Whoever may no longer read a record hears that once, and sees so when they try.
        if (reads || follower.reads) newTo(follower, news).forEach(follower.send);
        follower.reads = reads;
      }
      await pause(rest);
    }
  }
}
