import { createHmac, randomInt, randomUUID } from 'node:crypto';

import { hashPassword } from 'better-auth/crypto';

import { mostGroups } from '../../schema/limits.ts';
import type { ImportEntry } from '../../schema/teamImport.ts';
import { fillText } from '../../src/i18n/fillText.ts';
import { saidOf } from '../../src/lib/imports.ts';
import { isUserName } from '../../src/lib/login.ts';
import { makeChild } from '../accounts/children.ts';
import { personById, type Addresses, type Person } from '../accounts/people.ts';
import type { Database, Querier } from '../db/index.ts';
import { isFinal, Refusal } from '../errors.ts';
import type { Worker } from '../jobs/index.ts';
import { announce } from '../live/announce.ts';
import { plainAddress } from '../messages/contact.ts';
import type { Outbox } from '../messages/index.ts';
import { textsOf } from '../messages/push.ts';
import { isKnownInTeam } from '../records/teamInvites.ts';
import { writeRecord } from '../records/write.ts';
import { myGroups, teamsIRun } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';

interface Import {
  id: string;
  userId: string;
  teamId: string;
  rows: string[][];
  log: Record<string, ImportEntry>;
  headings: string[];
  over: boolean;
}

/** Milliseconds of work at a time: then other jobs have their turn. */
const portion = 15_000;
/** People at a time. A password takes a processor for a while, and others sign in meanwhile. */
const atOnce = 3;

export const importOf = async (db: Querier, id: string): Promise<Import | undefined> =>
  (await db.query<Import>('select * from "TeamImport" where "id" = $1', [id]))[0];

interface Team {
  id: string;
  adults: boolean;
  divided: boolean;
}

/** The team, if the caller may add people to it. */
export async function teamFor(db: Querier, caller: string, id: unknown): Promise<Team> {
  const [team] = await db.query<Team>(
    `select t."id", t."acccountType" is not distinct from 'adults' as adults, t."enabledSubGroups" is true as divided from "NarevoTeam" t
     where t."id" = $2 and t."id" in ${teamsIRun('admin', 'manager', 'groupAdmin')}
       and (t."acccountType" is distinct from 'adults' or t."id" in ${teamsIRun('admin', 'manager')})`,
    [caller, id],
  );
  if (!team) throw new Refusal('notAllowed', 'you may not add people to this team');
  return team;
}

const namesIn = (cell = '') =>
  [...new Set(cell.split(/[,;]/).map((name) => name.trim().slice(0, 100)))].filter(Boolean);
const plain = (name: string) => name.toLowerCase();

/** The sub-groups of the list by their names; those that aren't there yet are made while there is room. */
async function findGroups(
  db: Database,
  { userId: caller, teamId, rows }: Import,
  team: Team,
): Promise<Map<string, string>> {
  if (!team.divided) return new Map();
  const wanted = new Map(
    rows.flatMap((row) => namesIn(row.at(team.adults ? 1 : 2))).map((name) => [plain(name), name]),
  );
  const found = () =>
    db.query<{ id: string; name: string }>(
      `select g."id", lower(g."groupName") as name from "NarevoGroups" g where g."narevoTeamId" = $2 and g."_deleted" is not true
         and ($2 in ${teamsIRun('admin', 'manager')} or g."id" in ${myGroups}) order by g."created" desc`,
      [caller, teamId],
    );
  const known = new Set((await found()).map(({ name }) => name));
  for (const name of [...wanted]
    .filter(([key]) => !known.has(key))
    .map(([, name]) => name)
    .slice(0, mostGroups))
    await db
      .transaction(async (tx) => {
        const writing: Writing = { tx, caller, now: new Date(), changes: [] };
        const group = {
          narevoTeamId: teamId,
          groupName: name,
          groupVisibility: 'visible_none',
          createdByUserId: caller,
        };
        await writeRecord(writing, 'create', 'NarevoGroups', group);
        await announce(tx, writing.changes);
      })
      .catch((error: unknown) => {
        if (!isFinal(error)) throw error;
      });
  return new Map((await found()).map(({ id, name }) => [name, id]));
}

/** Letters that are no plain ones with a sign. */
const plainLetters: Record<string, string> = {
  ß: 'ss',
  æ: 'ae',
  œ: 'oe',
  þ: 'th',
  ø: 'o',
  ł: 'l',
  đ: 'd',
  ð: 'd',
  ı: 'i',
};

/** "Anna Berg" is "anna.b". */
function loginFrom(fullName: string): string {
  const words = fullName
    .normalize('NFD')
    .toLowerCase()
    .split(/\s+/)
    .map((word) => word.replace(/[^a-z0-9]/g, (letter) => plainLetters[letter] ?? ''))
    .filter(Boolean);
  const [first = 'child', ...others] = words;
  return (others.length ? `${first.slice(0, 28)}.${others.at(-1)![0]}` : first.slice(0, 30)).padEnd(2, '1');
}

/** The first password of somebody in a list. It follows from the list and the server's key, and is kept nowhere. */
function passwordOf(key: string, { id }: Import, row: number): string {
  const bytes = createHmac('sha256', key).update(`${id} ${row}`).digest();
  const pick = (letters: string, at: number) => letters[bytes[at]! % letters.length]!;
  const small = 'abcdefghijkmnpqrstuvwxyz';
  const word = [1, 2, 3, 4, 5, 6].map((at) => pick(small, at)).join('');
  return `${pick(small, 0).toUpperCase()}${word}-${[7, 8, 9, 10].map((at) => pick('23456789', at)).join('')}`;
}

/** A cell of a list that a spreadsheet program may open: none begins a formula there. */
function cellOf(text = ''): string {
  const safe = /^[=+\-@\t\r]/.test(text) ? `'${text}` : text;
  return /[",\n\r]/.test(safe) ? `"${safe.replaceAll('"', '""')}"` : safe;
}

/** Two lists may name the same person, also at the same moment: each waits until the other has added them or not. */
const oneAtATime = (tx: Querier, { teamId }: Import, person: string) =>
  tx.query('select pg_advisory_xact_lock(hashtext($1))', [`member ${teamId} ${plain(person)}`]);

/** Takes in members of a team by lists. `key` makes their first passwords. */
export function importWorkers(db: Database, addresses: Addresses, outbox: Outbox, key: string): Record<string, Worker> {
  /** Does something together with the note that it has been done: after a sudden end, nobody is there twice. */
  const noted = (id: string, row: number, work: (tx: Querier) => Promise<ImportEntry>) =>
    db.transaction(async (tx) => {
      const entry = await work(tx);
      await tx.query(
        `update "TeamImport" set "log" = "log" || jsonb_build_object($2::text, $3::jsonb) where "id" = $1`,
        [id, String(row), JSON.stringify(entry)],
      );
    });

  async function addChild(
    tx: Querier,
    list: Import,
    parent: Person,
    row: number,
    groups: string[],
  ): Promise<ImportEntry> {
    const [name = '', username = ''] = list.rows[row]!;
    const fullName = name.slice(0, 200);
    if (!fullName) return { name: username, outcome: 'NoName' };
    if (username && !isUserName(username)) return { name, outcome: 'BadName' };
    await oneAtATime(tx, list, username || fullName);
    const known = await tx.query(
      `select 1 from "NarevoTeamUsers" x join "NarevoUser" u on u."id" = x."userId" where x."teamId" = $1 and x."_deleted" is not true
         and u."isDeleted" is not true and lower(u."fullName") = lower($2) and ($3::text is null or u."email" = $3)`,
      [list.teamId, fullName, username ? addresses.ofChild(username) : null],
    );
    // Two children may have the same name: both are there once the team has as many of them as the list.
    const wanted = username ? 1 : list.rows.filter(([other = '']) => plain(other) === plain(name)).length;
    if (known.length >= wanted) return { name, outcome: 'There' };
    const hash = await hashPassword(passwordOf(key, list, row));
    const first = username || loginFrom(fullName);
    const isWanted = (login: string) => !username && list.rows.some(([, other = '']) => plain(other) === login);
    // Many share a first name: after some tries, any number will do.
    for (let tries = 1; tries <= (username ? 1 : 20); tries++) {
      const ending = tries === 1 ? '' : String(tries < 5 ? tries : randomInt(100, 100_000));
      // Somebody else in the list is to have this one.
      if (isWanted(first + ending)) continue;
      const email = addresses.ofChild(first + ending);
      const child = { id: randomUUID(), fullName, email, hash, sent: true, teamId: list.teamId, groups };
      if (await makeChild(tx, addresses, parent, child)) return { name, outcome: 'Added', login: email };
    }
    return username ? { name, outcome: 'Taken', username } : { name, outcome: 'Refused' };
  }

  async function invite(tx: Querier, list: Import, row: number, groups: string[]): Promise<ImportEntry> {
    const [name = ''] = list.rows[row]!;
    const emailOrPhone = plainAddress(name);
    if (!emailOrPhone) return { name, outcome: 'BadAddress' };
    await oneAtATime(tx, list, emailOrPhone);
    const waiting = await tx.query(
      `select 1 from "NarevoTeamInvites" where "teamId" = $1 and "emailOrPhone" = $2 and "status" = 'pending' and "_deleted" is not true`,
      [list.teamId, emailOrPhone],
    );
    if (waiting.length || (await isKnownInTeam(tx, list.userId, list.teamId, emailOrPhone)))
      return { name, outcome: 'There' };
    const writing: Writing = { tx, caller: list.userId, now: new Date(), changes: [] };
    await writeRecord(writing, 'create', 'NarevoTeamInvites', { teamId: list.teamId, emailOrPhone, groups });
    await announce(tx, writing.changes);
    return { name, outcome: 'Invited' };
  }

  async function add(
    list: Import,
    parent: Person,
    team: Team,
    groups: Map<string, string>,
    row: number,
  ): Promise<void> {
    const names = team.divided ? namesIn(list.rows[row]!.at(team.adults ? 1 : 2)) : [];
    const ids = names.flatMap((name) => groups.get(plain(name)) ?? []).slice(0, mostGroups);
    const left = names.filter((name) => !groups.has(plain(name)));
    try {
      await noted(list.id, row, async (tx) => ({
        ...(await (team.adults ? invite(tx, list, row, ids) : addChild(tx, list, parent, row, ids))),
        ...(left.length && { left }),
      }));
    } catch (error) {
      if (!isFinal(error) && !(error instanceof Error && error.name === 'APIError')) throw error;
      await noted(list.id, row, () => Promise.resolve({ name: list.rows[row]![0] ?? '', outcome: 'Refused' }));
    }
  }

  /** Sends the logins to whoever has imported them, and to nobody else. */
  async function finish(list: Import, parent: Person): Promise<void> {
    await db.transaction(async (tx) => {
      const over = await tx.query<Import & { team: string | null }>(
        `update "TeamImport" i set "over" = true from "NarevoTeam" t where i."id" = $1 and t."id" = i."teamId" and not i."over"
         returning i.*, t."teamName" as team`,
        [list.id],
      );
      const to = addresses.mailOf(parent);
      if (!over.length || !to) return;
      const texts = await textsOf(parent.language);
      const lines = list.rows.map((_, row) => {
        const entry = over[0]!.log[row]!;
        const { name, login = '' } = entry;
        return [name, login, login && passwordOf(key, list, row), saidOf(entry, texts)].map(cellOf).join(',');
      });
      if (list.headings.length)
        lines.push(cellOf(fillText(texts['importHeadings']!, { '{_}': list.headings.join('; ') })));
      const subject = texts['importMail']!.replace('{_}', () => over[0]!.team || parent.name);
      await outbox.send({ channel: 'email', to, subject, body: `${lines.join('\n')}\n` }, tx);
    });
  }

  const teamImport: Worker = async ({ id }) => {
    const list = await importOf(db, String(id));
    const parent = list && (await personById(db, list.userId));
    if (!list || !parent || list.over) return undefined;
    const until = Date.now() + portion;
    const team = await teamFor(db, list.userId, list.teamId).catch(async (error: unknown) => {
      // Whoever no longer runs the team learns that nobody else is added.
      if (isFinal(error)) await db.query('update "TeamImport" set "over" = true where "id" = $1', [list.id]);
      throw error;
    });
    const groups = await findGroups(db, list, team);
    const open = list.rows.map((_, row) => row).filter((row) => !(row in list.log));
    const lane = async () => {
      for (let row = open.shift(); row !== undefined; row = open.shift()) {
        await add(list, parent, team, groups, row);
        if (Date.now() > until) return;
      }
    };
    // The next try begins soon after a failure: whoever is still being added then would be there twice.
    const ended = await Promise.allSettled(Array.from({ length: atOnce }, lane));
    for (const end of ended) if (end.status === 'rejected') throw end.reason;
    if (open.length) return new Date();
    await finish(list, parent);
    return undefined;
  };

  /** Whoever was added before can sign in; the others can be imported anew. */
  const giveUp = async ({ id }: Record<string, unknown>) => {
    const list = await importOf(db, String(id));
    const parent = list && (await personById(db, list.userId));
    if (!list || !parent || list.over) return;
    const refused = list.rows.map(([name = '']): ImportEntry => ({ name, outcome: 'Refused' }));
    await db.query(`update "TeamImport" set "log" = $2::jsonb || "log" where "id" = $1`, [
      list.id,
      JSON.stringify({ ...refused }),
    ]);
    await finish(list, parent);
  };
  return { teamImport: Object.assign(teamImport, { giveUp }) };
}
