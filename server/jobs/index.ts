import type { Database, Querier } from '../db/index.ts';
import { isFinal, Refusal } from '../errors.ts';
import { Live } from '../live/index.ts';
import { log } from '../log.ts';

/**
 * Does one kind of job. It may be called again for a job that it has done, if the server ended just then.
 * A returned time means: the same once more, then. A failure is tried again unless it `isFinal`.
 */
export interface Worker {
  (input: Record<string, unknown>, tries?: number): Promise<Date | void>;
  /** Tells whoever waits for a job that it is given up. A returned time means here, too: the same once more, then. */
  giveUp?: (input: Record<string, unknown>) => Promise<Date | void>;
}

interface Job {
  id: number;
  kind: string;
  input: Record<string, unknown>;
  tries: number;
  /** How often a server ended, or stopped answering, while it did this. */
  lost: number;
  /** Until when it is this server's, to the microsecond. Whoever asks for the same job meanwhile changes that. */
  until: string;
}

const channel = 'jobs';
/** The job as this server took it: one that somebody has asked for anew stays. */
const same = `"id" = $1 and "tries" = $2 and "due" = $3::timestamptz`;
const asTaken = ({ id, tries, until }: Job) => [id, tries, until];
const mostTries = 8;
/** Whatever stops two servers would stop the others, too. */
const mostLost = 2;
/** From 5 s after the first failure to some hours after the last but one. */
const pauseAfter = (tries: number) => 5 * 4 ** (tries - 1);
/** Milliseconds after which the table is looked at even if nobody called. */
const longestRest = 60_000;

/** What is due again and again. However long it fails, and whatever happens to servers meanwhile, it has a next time. */
export function every(hours: number, work: () => Promise<void>): Worker {
  const next = () => Promise.resolve(new Date(Date.now() + hours * 3_600_000));
  const once = () =>
    work()
      .catch((error: unknown) => log.error('regular work waits for its next time', error))
      .then(next);
  return Object.assign(once, { giveUp: next });
}

/**
 * Leaves work for later; it is done only if the transaction holds. Of jobs with the same `once` there is one,
 * which then starts anew.
 */
export async function enqueue(
  on: Querier,
  kind: string,
  input: object,
  { due, once }: { due?: Date; once?: string } = {},
): Promise<void> {
  await on.query(
    `insert into "Job" ("kind", "input", "due", "once") values ($1, $2, coalesce($3::timestamptz, now()), $4)
     on conflict ("once") do update
       set "kind" = excluded."kind", "input" = excluded."input", "due" = least("Job"."due", excluded."due"), "tries" = 0, "error" = null,
         "lost" = case when "Job"."due" = 'infinity' then 0 else "Job"."lost" end`,
    [kind, JSON.stringify(input), due?.toISOString() ?? null, once ?? null],
  );
  await wake(on, kind);
}

/** Has servers look for jobs of a kind. */
export const wake = (on: Querier, kind: string): Promise<void> => Live.tell(on, channel, kind);

/**
 * Begins what is due again and again, unless it goes on already: another start moves nothing forward but what a wrong clock
 * has put off for days.
 */
export async function keepUp(on: Querier, kind: string): Promise<void> {
  const goesOn = await on.query(`select 1 from "Job" where "once" = $1 and "due" < now() + interval '2 days'`, [kind]);
  if (!goesOn.length) await enqueue(on, kind, {}, { once: kind });
}

interface Options {
  atOnce?: number;
  /** Seconds after which another server takes a job over from one that has ended. */
  timeout?: number;
}

/** Does the jobs that any server has left, side by side with the other servers. */
export class Jobs {
  readonly #db: Database;
  readonly #workers: Record<string, Worker>;
  readonly #options: Required<Options>;
  #sleepers: (() => void)[] = [];
  #stopped = false;
  #atHand = new Set<Job>();
  #loops: Promise<void>[] = [];

  constructor(db: Database, workers: Record<string, Worker>, { atOnce = 2, timeout = 60 }: Options = {}) {
    this.#db = db;
    this.#workers = workers;
    this.#options = { atOnce, timeout };
  }

  async start(live: Live): Promise<void> {
    await live.listen(channel, (kind) => kind in this.#workers && this.#wake());
    live.onGap(() => this.#wake());
    this.#loops = Array.from({ length: this.#options.atOnce }, () => this.#loop());
  }

  /** Ends when the jobs at hand are done. One that the server can't wait for was not what ended it. */
  async stop(): Promise<void> {
    this.#stopped = true;
    this.#wake();
    for (const job of this.#atHand)
      await this.#db.query(`update "Job" set "held" = null where ${same}`, asTaken(job)).catch(() => undefined);
    await Promise.all(this.#loops);
  }

  #wake(): void {
    for (const wake of this.#sleepers.splice(0)) wake();
  }

  async #loop(): Promise<void> {
    while (!this.#stopped)
      try {
        const job = await this.#take();
        if (job) await this.#do(job);
        else await this.#rest();
      } catch (error) {
        log.error('jobs have to wait', error);
        await this.#sleep(5000);
      }
  }

  /** A job that is taken comes due again by itself if this server ends before the job does. */
  async #take(): Promise<Job | undefined> {
    const [job] = await this.#db.query<Job>(
      `update "Job" set "tries" = "tries" + 1, "lost" = "lost" + coalesce("held" <= now(), false)::int,
         "due" = now() + make_interval(secs => $2), "held" = now() + make_interval(secs => $2)
       where "id" = (select "id" from "Job" where "due" <= now() and "kind" = any($1)
         order by "due" limit 1 for update skip locked)
       returning "id", "kind", "input", "tries", "lost", "due"::text as until`,
      [Object.keys(this.#workers), this.#options.timeout],
    );
    return job;
  }

  /** Keeps a job for as long as it takes. Gives what ends that. */
  #hold(job: Job): () => Promise<void> {
    const { timeout } = this.#options;
    let renewing = Promise.resolve();
    const renew = async () => {
      const [held] = await this.#db.query<{ until: string }>(
        `update "Job" set "due" = now() + make_interval(secs => $4),
           "held" = case when "held" is not null then now() + make_interval(secs => $4) end
         where ${same} returning "due"::text as until`,
        [...asTaken(job), timeout],
      );
      if (held) job.until = held.until;
    };
    const timer = setInterval(
      () => {
        renewing = renew().catch(() => undefined);
      },
      (timeout * 1000) / 3,
    );
    return () => {
      clearInterval(timer);
      return renewing;
    };
  }

  async #do(job: Job): Promise<void> {
    const { id, kind, input, tries, lost } = job;
    this.#atHand.add(job);
    try {
      if (lost >= mostLost) throw new Refusal('gone', 'the server ended or stopped answering each time');
      const again = await this.#workers[kind]!(input, tries).finally(this.#hold(job));
      if (again) await this.#putOff(job, again);
      else await this.#db.query(`delete from "Job" where ${same}`, asTaken(job));
    } catch (error) {
      const over = isFinal(error) || tries >= mostTries;
      log[over ? 'error' : 'warn'](
        `job ${id} (${kind}) ${over ? 'is given up' : 'failed and will be tried again'}`,
        error,
      );
      // If this fails, the job comes due again by itself.
      const again = over && (await this.#workers[kind]!.giveUp?.(input));
      if (again) return await this.#putOff(job, again);
      await this.#db.query(
        `update "Job" set "due" = case when $4 then 'infinity' else now() + make_interval(secs => $5) end, "error" = $6,
           "held" = null
         where ${same}`,
        [...asTaken(job), over, pauseAfter(tries), String(error)],
      );
    } finally {
      this.#atHand.delete(job);
    }
  }

  async #putOff(job: Job, until: Date): Promise<void> {
    await this.#db.query(
      `update "Job" set "due" = $4, "tries" = 0, "error" = null, "held" = null, "lost" = 0 where ${same}`,
      [...asTaken(job), until.toISOString()],
    );
  }

  async #rest(): Promise<void> {
    const called = new Promise<void>((resolve) => this.#sleepers.push(resolve));
    const [next] = await this.#db.query<{ pause: number | null }>(
      `select (extract(epoch from min("due") - now()) * 1000)::float8 as pause from "Job"
       where "kind" = any($1) and "due" < now() + interval '1 minute'`,
      [Object.keys(this.#workers)],
    );
    await this.#sleep(next?.pause ?? longestRest, called);
  }

  #sleep(pause: number, called = new Promise<void>((resolve) => this.#sleepers.push(resolve))): Promise<void> {
    if (this.#stopped) return Promise.resolve();
    return new Promise((resolve) => {
      const timer = setTimeout(resolve, Math.max(pause, 10));
      void called.then(() => {
        clearTimeout(timer);
        resolve();
      });
    });
  }
}
