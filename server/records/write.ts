import { randomUUID } from 'node:crypto';

import { described, type Described, type RecordName } from '../../schema/index.ts';
import { sanitizeRichText } from '../../src/richtext/parse.ts';
import { badInput, Refusal } from '../errors.ts';
import { fileFields, holdFile } from '../media/holders.ts';
import { mayRead, rules } from '../rules/index.ts';
import { holds, wouldHold } from '../rules/judge.ts';
import type { Fields, Stored, Value, WriteKind, Writing } from '../writing.ts';
import { hooks } from './hooks.ts';
import { toFields, toStored } from './input.ts';
import { spread } from './notifications.ts';

/** Links that lead nowhere hold these: a record of such a name would be linked to everybody's likes and notifications. */
const noRecord = ['-', 'storyID'];

/**
 * Writes one record on behalf of the caller and returns its key.
 * Everything happens in the caller's transaction: a refusal leaves nothing behind.
 */
export async function writeRecord(
  writing: Writing,
  kind: WriteKind,
  record: RecordName,
  input: unknown,
): Promise<string> {
  const type = described[record];
  const where = `${kind}${record}`;
  const fields = toFields(type, input, where);
  const time = writing.now.toISOString();
  // Lists are sorted by these, and a clock that runs ahead must not keep a record at their top.
  for (const name of ['created', 'modified', 'submitDate'])
    if (typeof fields[name] === 'string' && fields[name] > time) fields[name] = time;
  const given = (input as Record<string, unknown>)[type.key];
  const key = given == null ? undefined : String(toStored('ID', given, `${where}.${type.key}`));
  if (key !== undefined && (!/^[\w+@.:-]{1,200}$/.test(key) || noRecord.includes(key)))
    throw badInput(`${where}.${type.key} is not an identifier`);
  if (kind === 'create') return create(writing, type, fields, key);
  if (key === undefined) throw badInput(`${where} needs "${type.key}"`);
  return kind === 'update' ? update(writing, type, fields, key) : remove(writing, type, key);
}

async function create(writing: Writing, type: Described, given: Fields, givenKey?: string): Promise<string> {
  const { tx, caller, now, changes } = writing;
  const hook = hooks[type.name];
  const time = now.toISOString();
  const fields: Fields = { ...type.start, ...given };
  // Nothing is deleted before it is there.
  delete fields['deleteTime'];
  for (const name of ['created', 'modified', ...type.sorted])
    if (fields[name] == null && type.fields[name]?.startsWith('Time')) fields[name] = time;

  const settled = await hook?.create?.(writing, fields);
  if (settled !== undefined) return settled;
  await holdFiles(writing, type.name, fields);
  for (const name of Object.keys(type.fields))
    if (name !== type.key && !type.generated?.[name]) checkFilled(type, name, fields[name]);

  const key = givenKey ?? randomUUID();
  const row: Record<string, unknown> = {
    ...fields,
    ...(type.fields['id'] && { id: type.key === 'id' ? key : randomUUID() }),
    [type.key]: key,
    _author: caller,
    _version: 1,
    createdAt: time,
    updatedAt: time,
    _lastChangedAt: now.getTime(),
  };
  const allowed = await wouldHold(tx, caller, type.name, row, rules[type.name].create, `create ${type.name}`);
  if (allowed) cleanTexts(type, row);
  const guard = await guardedField(
    writing,
    type,
    row,
    Object.keys(fields).filter((name) => fields[name] != null),
  );
  // Nothing is stored that is refused. Only what is there already may still serve.
  if (!allowed || guard) return existing(writing, type, fields, key, guard);
  // Where the key is that of a team, group or journal, a deleted record makes room for its successor.
  if (type.key !== 'id') await tx.query(`delete from "${type.name}" where "${type.key}" = $1 and "_deleted"`, [key]);
  // All fields, so that one statement serves every record of its type.
  const names = [...Object.keys(type.fields).filter((name) => !type.generated?.[name]), '_author'];
  const made = await tx.query(
    `insert into "${type.name}" (${names.map((name) => `"${name}"`).join(', ')})
     values (${names.map((_, at) => `$${at + 1}`).join(', ')}) on conflict do nothing returning 1`,
    names.map((name) => row[name] ?? null),
    `insert ${type.name}`,
  );
  if (!made.length) return existing(writing, type, fields, key);

  if (givenKey && (await isTaken(writing, type.name, key))) throw notAllowed(type);
  changes.push({ record: type.name, kind: 'create', key });
  await hook?.created?.(writing, key, fields);
  await spread(writing, type.name, key, fields, notify(writing));
  return key;
}

/**
 * A conversation has the id of the journal, team or sub-group that it is about, journals in no sub-group lie under that of their
 * team, and links lead into a team by its own or that of an invitation: no two of these have the same.
 */
const apart: readonly RecordName[] = ['NarevoStorybook', 'NarevoTeam', 'NarevoGroups', 'NarevoTeamInvites'];

/**
 * Whether a new record has an id that leads elsewhere, or to one whose owner has left and may come back: others still have
 * their words in such a journal. Asked once the record is stored: the owner may be leaving at this moment.
 */
export async function isTaken({ tx }: Writing, record: RecordName, id: string): Promise<boolean> {
  const alike = apart.includes(record) ? apart : [record];
  const others = alike
    .filter((name) => name !== record)
    .map((name) => `union all select 1 from "${name}" where "id" = $1`);
  const found = await tx.query(
    `select 1 from "ArchivedRecord" where "row"->>'id' = $1 and "record" = any($2) ${others.join(' ')}`,
    [id, alike],
    `is taken ${record}`,
  );
  return found.length > 0;
}

const notify = (writing: Writing) => (fields: Fields) => create(writing, described.NarevoNotification, fields);

/** Tells people of a record that came to concern them only now. */
export const tellOf = (writing: Writing, record: RecordName, key: string): Promise<void> =>
  spread(writing, record, key, {}, notify(writing));

/**
 * A create that comes a second time, because its answer was lost, finds what it stored before.
 * Where only one live record may exist (a like, a follow), the one that is there serves.
 */
async function existing(
  writing: Writing,
  type: Described,
  fields: Fields,
  key: string,
  guard?: string,
): Promise<string> {
  const { tx, caller } = writing;
  const { create } = rules[type.name];
  const [same] = await tx.query<{ mine: boolean }>(
    `select "_author" = $2 as mine from "${type.name}"
     where "${type.key}" = $1 ${type.key === 'id' ? '' : 'and "_deleted" is not true'}`,
    [key, caller],
  );
  if (same) {
    // Whoever has lost the right to read it meanwhile does not get it back this way.
    const open = (row: string) => `(${create(row)} or ${mayRead(type.name, row)})`;
    if (!same.mine || !(await holds(tx, caller, type.name, key, open))) throw notAllowed(type, guard);
    return key;
  }
  const { unique } = type;
  if (!unique) throw notAllowed(type, guard);
  const [twin] = await tx.query<{ key: string }>(
    `select "${type.key}" as key from "${type.name}"
     where ${unique.map((name, at) => `"${name}" = $${at + 1}`).join(' and ')} and "_deleted" is not true`,
    unique.map((name) => fields[name]),
  );
  if (!twin || !(await holds(tx, caller, type.name, twin.key, create))) throw notAllowed(type, guard);
  await hooks[type.name]?.again?.(writing, twin.key, fields);
  return twin.key;
}

/** A change is read, judged and stored in this order. What a step finds wrong, it throws. */
async function update(writing: Writing, type: Described, given: Fields, key: string): Promise<string> {
  const fields = { ...given };
  delete fields[type.key];
  const deletion = deletionIn(fields);

  const locked = await lock(writing, type, key);
  const { before } = locked;
  if (locked.mayUpdate && (await cameBefore(writing, key))) return key;
  if (before['_deleted'] === true) {
    checkDeleted(type, locked, deletion);
    return key;
  }

  const asked = await hooks[type.name]?.update?.(writing, before, fields);
  await holdFiles(writing, type.name, fields, before);
  if (!mayChange(locked, deletion, asked?.allowed)) throw notAllowed(type);
  cleanTexts(type, fields);
  checkSeen(writing, before, fields);

  keepChanged(type, before, fields);
  const names = Object.keys(fields).filter((name) => !type.generated?.[name]);
  if (!names.length && !asked?.set) return key;
  await judgeResult(writing, type, { ...before, ...fields }, names);

  await store(writing, type, key, fields, names, asked?.set);
  await hooks[type.name]?.updated?.(writing, before, fields, (record, further) =>
    create(writing, described[record], further),
  );
  // Whoever announces it may never come to the second write.
  return deletion && type.name !== 'NarevoStorybook' ? remove(writing, type, key) : key;
}

/** A change may announce that its record is deleted, and then mostly says nothing else. */
type Deletion = 'alone' | 'among others' | undefined;

/** A deletion is announced by its time. Journals go to the bin instead, which is a change like others. */
function deletionIn(fields: Fields): Deletion {
  if (fields['deleteTime'] == null || 'deleteFlag' in fields) return undefined;
  return Object.keys(fields).every((name) => name === 'deleteTime' || name === 'modified') ? 'alone' : 'among others';
}

/** Of a deleted record, only its deletion can come again. */
function checkDeleted(type: Described, { mayUpdate, mayDelete }: Locked, deletion: Deletion): void {
  if (!(deletion === 'alone' ? mayDelete : mayUpdate)) throw notAllowed(type);
  if (deletion !== 'alone') throw new Refusal('gone', 'this record has been deleted');
}

function mayChange({ mayUpdate, mayDelete }: Locked, deletion: Deletion, allowed = false): boolean {
  if (deletion && !mayDelete) return false;
  return mayUpdate || allowed || deletion === 'alone';
}

/** A new description was made of the one that its writer saw, and must not replace another. */
function checkSeen({ seen }: Writing, { description }: Stored, fields: Fields): void {
  if (seen === undefined || !('description' in fields) || !description) return;
  if (description !== seen && description !== fields['description'])
    throw new Refusal('changed', 'somebody else has changed this text meanwhile');
}

/** Leaves out what is sent along as it was, and refuses what cannot be changed or emptied. */
function keepChanged(type: Described, before: Stored, fields: Fields): void {
  const { only, guarded, movable } = rules[type.name];
  const fixed = fixedFields(type);
  for (const [name, value] of Object.entries(fields)) {
    if (name === 'modified' || name === 'deleteTime') continue;
    const unchanged = (value ?? null) === (before[name] ?? null);
    if (unchanged && (fixed.has(name) || only || guarded?.[name])) delete fields[name];
    else if ((fixed.has(name) && !movable?.includes(name)) || (only && !only.includes(name)))
      throw new Refusal('notAllowed', `"${name}" of ${type.name} cannot be changed`);
    else checkFilled(type, name, value);
  }
}

/** Moved to another journal or team, the record must be one that the caller may change there too. */
async function judgeResult(writing: Writing, type: Described, after: Stored, names: string[]): Promise<void> {
  const { movable, update: rule } = rules[type.name];
  const guard = await guardedField(writing, type, after, names);
  if (guard) throw notAllowed(type, guard);
  if (!names.some((name) => movable?.includes(name))) return;
  if (!(await wouldHold(writing.tx, writing.caller, type.name, after, rule))) throw notAllowed(type);
}

/** `set` are further fields, in SQL. */
async function store(
  { tx, now, changes }: Writing,
  type: Described,
  key: string,
  fields: Fields,
  names: string[],
  set: string[] = [],
): Promise<void> {
  const sets = [...names.map((name, at) => `"${name}" = $${at + 4}`), ...set];
  await tx.query(
    `update "${type.name}" set ${sets.join(', ')}, "_version" = "_version" + 1, "updatedAt" = $2, "_lastChangedAt" = $3 where "${type.key}" = $1`,
    [key, now.toISOString(), now.getTime(), ...names.map((name) => fields[name])],
  );
  changes.push({ record: type.name, kind: 'update', key, ...(!names.length && { counts: true }) });
}

/**
 * Whether this very change has been accepted before. Then its answer was lost, and whoever has seen it may have written
 * something newer meanwhile. Creates and deletions can come twice as they are.
 */
async function cameBefore({ tx, caller, writeId }: Writing, key: string): Promise<boolean> {
  if (!writeId) return false;
  const made = await tx.query(
    `insert into "AcceptedChange" ("writeId", "userId", "key") values ($1, $2, $3) on conflict do nothing returning 1`,
    [writeId, caller, key],
  );
  return !made.length;
}

async function remove(writing: Writing, type: Described, key: string): Promise<string> {
  const { tx, now, changes } = writing;
  const { before, mayDelete } = await lock(writing, type, key);
  if (!mayDelete) throw notAllowed(type);
  if (before['_deleted'] === true) return key;
  await hooks[type.name]?.removed?.(writing, before);
  await tx.query(
    `update "${type.name}" set "_deleted" = true, "_version" = "_version" + 1, "updatedAt" = $2, "_lastChangedAt" = $3 where "${type.key}" = $1`,
    [key, now.toISOString(), now.getTime()],
  );
  changes.push({ record: type.name, kind: 'delete', key });
  return key;
}

/** Whoever names a file in a record makes it readable to others, so it has to be theirs to show. */
async function holdFiles(
  { tx, caller }: Writing,
  record: RecordName,
  fields: Fields,
  before: Stored = {},
): Promise<void> {
  for (const name of fileFields(record)) {
    const file = fields[name];
    if (file != null && file !== '' && file !== before[name]) fields[name] = await holdFile(tx, caller, String(file));
  }
}

/** A long text takes its time, so this comes after the question whether the caller may write it. */
function cleanTexts(type: Described, fields: Record<string, unknown>): void {
  for (const name of type.rich ?? []) {
    const text = fields[name];
    if (typeof text === 'string') fields[name] = sanitizeRichText(text);
  }
}

/** Whom and what a record names, and what makes it the only one of its kind, stays as it was made. */
const fixedFields = (type: Described) =>
  new Set([
    ...Object.keys(type.fields).filter((name) => type.fields[name]!.startsWith('ID')),
    ...(rules[type.name].fixed ?? []),
    ...(type.unique ?? []),
  ]);

function checkFilled(type: Described, name: string, value: Value | undefined): void {
  const needed = type.fields[name]!.endsWith('!') || type.sorted.has(name);
  if (needed && (value == null || value === '')) throw badInput(`"${name}" of ${type.name} cannot be empty`);
}

/** The first of the fields that the caller may not set, if any. */
async function guardedField(
  { tx, caller }: Writing,
  type: Described,
  row: object,
  names: string[],
): Promise<string | undefined> {
  for (const name of names) {
    const guard = rules[type.name].guarded?.[name];
    if (guard && !(await wouldHold(tx, caller, type.name, row, guard))) return name;
  }
  return undefined;
}

interface Locked {
  before: Stored;
  mayUpdate: boolean;
  mayDelete: boolean;
}

/** The record as it is, held until the transaction ends, and what the caller may do to it. */
async function lock({ tx, caller }: Writing, type: Described, key: string): Promise<Locked> {
  const rule = rules[type.name];
  const [locked] = await tx.query<Locked>(
    `select to_json(r) as before, coalesce(${rule.update('r')}, false) as "mayUpdate", coalesce(${rule.delete('r')}, false) as "mayDelete"
     from (select $1::text) k, "${type.name}" r where r."${type.key}" = $2 for update of r`,
    [caller, key],
    `lock ${type.name}`,
  );
  if (!locked) throw new Refusal('notFound', `there is no such ${type.name}`);
  return locked;
}

const notAllowed = (type: Described, field?: string) =>
  new Refusal(
    'notAllowed',
    field ? `you may not set "${field}" of this ${type.name}` : `you may not write this ${type.name}`,
  );
