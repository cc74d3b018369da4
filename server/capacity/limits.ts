import { mostInList } from '../../schema/teamImport.ts';
import type { Querier } from '../db/index.ts';
import { Refusal } from '../errors.ts';

/** A rate limit: so many within so many seconds, and how long it then stays closed (as long as they are within that time when not given). */
export interface Limit {
  most: number;
  seconds: number;
  pause?: number;
}

export const day = 24 * 60 * 60;

/** Whether a time was counted while the clock was ahead. Until it comes, it would keep people out. */
const isAhead = (time: string) => `${time} > now() + interval '1 hour'`;

/** Counts one more of its kind, or several; false when there have been too many. All servers count together. */
export async function allow(db: Querier, key: string, { most, seconds, pause = 0 }: Limit, more = 1): Promise<boolean> {
  const counted = await db.query(
    `insert into "Attempt" as a ("key", "times") values ($1, array_fill(now(), array[$5::int]))
     on conflict ("key") do update set "times" = (excluded."times" || a."times")[1:$2::int]
     where ${isAhead('a."times"[$2::int]')} or not coalesce(
       a."times"[$2::int] > now() - make_interval(secs => $3)
         or (a."times"[$2::int] > a."times"[1] - make_interval(secs => $3) and a."times"[1] > now() - make_interval(secs => $4)),
       false)
     returning 1`,
    [key, most, seconds, pause, more],
  );
  return counted.length > 0;
}

/** Whether so many have been counted already, where one key has several limits. */
export async function isUsedUp(db: Querier, key: string, { most, seconds }: Limit): Promise<boolean> {
  const counted = await db.query(
    `select 1 from "Attempt" where "key" = $1 and "times"[$2::int] > now() - make_interval(secs => $3) and not ${isAhead('"times"[$2::int]')}`,
    [key, most, seconds],
  );
  return counted.length > 0;
}

export async function forget(db: Querier, key: string): Promise<void> {
  await db.query('delete from "Attempt" where "key" = $1', [key]);
}

const guessesAtOnce = 30;
const guesses = { most: 300, seconds: day };

/**
 * Counts addresses and numbers by which somebody looks for people who show theirs to nobody. It finds those that one
 * knows, and has to be too slow for trying out all that there could be.
 */
export async function countGuesses(db: Querier, caller: string, more = 1): Promise<void> {
  if (more > guessesAtOnce || !(await allow(db, `guesses ${caller}`, guesses, more)))
    throw new Refusal('tooMany', 'too many addresses and numbers; try fewer, or again tomorrow');
}

/** Days. Whoever only wants to have messages sent makes a new account. */
const newFor = 7;
async function isNew(db: Querier, person: string): Promise<boolean> {
  const since = new Date(Date.now() - newFor * day * 1000).toISOString();
  const found = await db.query('select 1 from "NarevoUser" where "id" = $1 and "dateJoined" > $2', [person, since]);
  return found.length > 0;
}

/** Text messages cost something. */
const texts = { most: 100, seconds: day };
const firstTexts = { most: 10, seconds: day };

/** Counts text messages that one person causes, beside the codes for their own account. */
export const allowTexts = async (db: Querier, person: string, more = 1): Promise<boolean> =>
  allow(db, `texts ${person}`, (await isNew(db, person)) ? firstTexts : texts, more);

/** Whoever runs a team invites a whole list at once. Where strangers get too much mail, nobody gets codes any more. */
const teamMails = { most: mostInList, seconds: day };
const firstTeamMails = { most: 100, seconds: day };

/** Counts invitations into teams that leave as mail. */
export const allowTeamMail = async (db: Querier, person: string): Promise<boolean> =>
  allow(db, `team email ${person}`, (await isNew(db, person)) ? firstTeamMails : teamMails);
