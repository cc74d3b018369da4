import {
  Kind,
  type FieldNode,
  type FragmentDefinitionNode,
  type OperationDefinitionNode,
  type SelectionSetNode,
  type ValueNode,
} from 'graphql';

import type { Many, One, Signed } from '../../schema/define.ts';
import { described, type Described, type RecordName } from '../../schema/index.ts';
import { badInput } from '../errors.ts';
import { spared } from '../memory.ts';
import { isSimple } from '../records/input.ts';
import { asked, namedOnce, seesPrivate } from '../rules/fragments.ts';
import { canBeDeleted, findable, levels, mayKnow, mayRead, readableWithParent, type Level } from '../rules/index.ts';
import { rightOf } from '../rules/rights.ts';
import type { WriteKind } from '../writing.ts';
import { filterCondition, rangeCondition, type Given, type Parameter, type Variables } from './filter.ts';
import type { PageTokens } from './tokens.ts';

/**
 * Turns a read into one SQL statement that returns the finished JSON. Rights are part of the statement: a list holds
 * only what the caller may read, and a record that is only reached may show no more than its stub.
 */

/** What the statement leaves for the server to fill in, behind an unguessable mark: signed addresses and page tokens. */
export const mark = '$2::text';

/** Stands among the variables for the key of the record that has changed; no document can name it so. */
export const changed = 'changed record';

/** Stands there for the bytes that each list within a record may take of what others have added to it. */
export const roomForOthers = 'room for others';

const usualLimit = 1000;
const largestAnswer = spared(64 * 1024 * 1024);
/** A thousand comments of some sentences. Whoever opens a journal gets those of several moments at once, on a phone. */
const usualRoom = 1024 * 1024;
/** What people add to the records of somebody else, who reads them with each of these: it may never be too much for that. */
const byOthers: ReadonlySet<string> = new Set<RecordName>([
  'NarevoComment',
  'NarevoLike',
  'NarevoContributerequest',
  'NarevoStoryownershiprequest',
  'NarevoStorybookSharesAndInvites',
  'NarevoUserfollower',
]);
const deepest = 20;
const mostFields = 3000;
/** What one call of the database's JSON functions, and one record, can hold. */
const mostEntries = 50;
const mostColumns = 500;
const mostParameters = 5000;

export interface Picked {
  key: string;
  name: string;
  node: FieldNode;
  inner: SelectionSetNode[];
}

/** What answers one field of a query. */
export interface Root {
  key: string;
  /** The records of a list come as rows, each with the place at which the list would go on behind it. */
  sql: string;
  parameters: Parameter[];
  /** Those of them that find somebody by what they show to nobody. */
  names?: Parameter[];
  /** It holds lists that come shorter where there is less `roomForOthers`. */
  yields?: boolean;
  page?: Page;
}

/** How the rows of a list become its page. */
export interface Page {
  wanted: { key: string; name: string }[];
  type: string;
  /** Rows behind the limit only tell that the list goes on. */
  limit: number;
  /** Goes into the page token: one list's token is worth nothing for another. */
  place: string;
  sync: boolean;
}

/** What has to hold for a field to show, undefined if it always does. Without it, the row is known to be readable. */
type Guard = (field: string) => Level | undefined;

/** All that others learn of a deleted record is that it is one; the rest shows at this level. */
const guarded =
  (type: Described, level: (field: string) => Level | undefined): Guard =>
  (field) =>
    [type.key, '_version', '_deleted', '__typename'].includes(field) ? undefined : level(field);

interface Same {
  field: string;
  value: string;
}

interface List {
  name: string;
  sort: string;
  where: (row: string) => string[];
  /** Whoever reads the list may read each record in it. */
  granted?: boolean;
  /** Deleted records stay in. */
  sync?: boolean;
  /** The field that has the same value in all of its records, since the caller has named it; it shows even if hidden. */
  same?: Same;
}

const text = (value: string) => `'${value.replaceAll("'", "''")}'`;
const name = (value: string) => `"${value}"`;

export class Compiler {
  parameters: Parameter[] = [];
  #names: Parameter[] = [];
  /** What about the variables shapes the statement, as `shapeOf` reads it: a plan serves only the same shape again. */
  readonly shaping = new Set<string>();
  readonly #tokens: PageTokens;
  readonly #variables: Variables;
  readonly #fragments: Record<string, FragmentDefinitionNode>;
  #yields = false;
  #aliases = 0;
  #fields = 0;

  constructor(variables: Variables, fragments: Record<string, FragmentDefinitionNode>, tokens: PageTokens) {
    this.#variables = variables;
    this.#fragments = fragments;
    this.#tokens = tokens;
  }

  /** A bound value; `$1` is the caller and `$2` the mark. */
  bind = (parameter: Parameter, names = false): string => {
    if (names) this.#names.push(parameter);
    if (this.parameters.push(parameter) > mostParameters) throw badInput('the request holds too many values');
    return `$${this.parameters.length + 2}`;
  };

  query(operation: OperationDefinitionNode): Root[] {
    return this.pick([operation.selectionSet], mostEntries).map((root) => {
      this.parameters = [];
      this.#names = [];
      this.#yields = false;
      const found = root.name === '__typename' ? `select '"Query"'` : this.#root(root);
      const { sql, page } = typeof found === 'string' ? { sql: answer(found), page: undefined } : found;
      return {
        key: root.key,
        sql: namedOnce(sql),
        parameters: this.parameters,
        names: this.#names,
        yields: this.#yields,
        ...(page && { page }),
      };
    });
  }

  /**
   * What a write reads back of its record: the fields in any case, lists only if the writer may read the record.
   * A write that changed nothing gives no more than a read would, and a deletion no way to a file.
   */
  written(operation: OperationDefinitionNode, field: string, type: Described, done: WriteKind | undefined): Root {
    const selections = this.pick([operation.selectionSet]).find(({ key }) => key === field)!.inner;
    // The server words a notification for its receiver, with names that its sender may not know.
    const own = done && type.name !== 'NarevoNotification';
    // Others may have rewritten a moment since, in a journal that is closed to whoever deletes it.
    const reworded = done === 'delete' && type.name === 'NarevoMoment';
    const guard = guarded(type, (field) => {
      const link = type.links[field];
      const open = own && (link ? 'one' in link || ('signed' in link && done !== 'delete') : !reworded);
      return open ? undefined : 'read';
    });
    const sql = answer(this.#single(type, selections, this.#changed(type), 1, guard));
    return { key: field, sql, parameters: this.parameters, yields: this.#yields };
  }

  /** The selection of a record that has changed, for each of the people given who may know of it. */
  event(operation: OperationDefinitionNode, type: Described): Root[] {
    return this.pick([operation.selectionSet]).map(({ key, inner }) => {
      const sql = asked(answer(this.#reached(type, inner, this.#changed(type), 1)), 'p.id');
      return {
        key,
        sql: `select p.id as key, e.json from unnest($1::text[]) p(id), lateral (${sql}) e where e.json is not null`,
        parameters: this.parameters,
        yields: this.#yields,
      };
    });
  }

  #changed(type: Described): (row: string) => string {
    const key = this.bind((variables) => variables[changed]);
    return (row) => `${row}.${name(type.key)} = ${key}`;
  }

  pick(sets: SelectionSetNode[], most = mostColumns): Picked[] {
    const picked = new Map<string, Picked>();
    const seen = new Set<string>();
    const walk = (set: SelectionSetNode) => {
      for (const node of set.selections) {
        if (!this.#included(node)) continue;
        if (node.kind === Kind.FIELD) {
          const key = node.alias?.value ?? node.name.value;
          if (key.length > 60) throw badInput('an alias is longer than 60 characters');
          const before = picked.get(key);
          const inner = node.selectionSet ? [node.selectionSet] : [];
          if (before) before.inner.push(...inner);
          else picked.set(key, { key, name: node.name.value, node, inner });
        } else if (node.kind === Kind.INLINE_FRAGMENT) walk(node.selectionSet);
        else if (!seen.has(node.name.value)) {
          seen.add(node.name.value);
          walk(this.#fragments[node.name.value]!.selectionSet);
        }
      }
    };
    sets.forEach(walk);
    this.#fields += picked.size;
    if (picked.size > most || this.#fields > mostFields) throw badInput('the request asks for too many fields');
    return [...picked.values()];
  }

  readonly #byValue = (variable: string) => this.shaping.add(`=${variable}`);
  readonly #byStructure = (variable: string) => this.shaping.add(`~${variable}`);

  /** An argument whose value shapes the statement. */
  #shape(field: FieldNode, argument: string): unknown {
    const node = argumentOf(field, argument);
    return node && this.#plain(node, argument);
  }

  /** Only plain values tell one shape from another: a plan made for a list would serve everybody who gives nothing. */
  #plain(node: ValueNode, where: string): unknown {
    const value = valueOf(node, this.#variables, this.#byValue);
    if (value !== null && value !== undefined && !isSimple(value)) throw badInput(`${where} must be a single value`);
    return value;
  }

  /** An argument of which only the structure shapes the statement: one plan serves a filter with any values. */
  #given(field: FieldNode, argument: string): Given | undefined {
    const node = argumentOf(field, argument);
    const value = node && valueOf(node, this.#variables, this.#byStructure);
    return value == null ? undefined : { value, read: (variables) => valueOf(node!, variables) };
  }

  /** An argument that is only bound, so that one plan serves every value. */
  #bound(field: FieldNode, argument: string, names = false): string {
    const node = argumentOf(field, argument);
    return `${this.bind((variables) => scalar(node && valueOf(node, variables), argument), names)}::text`;
  }

  #included({ directives = [] }: { directives?: FieldNode['directives'] }): boolean {
    return directives.every((directive) => {
      const condition = directive.arguments?.find((entry) => entry.name.value === 'if')?.value;
      const on = condition && this.#plain(condition, 'a condition');
      return directive.name.value === 'skip' ? !on : directive.name.value === 'include' ? on : true;
    });
  }

  #root(root: Picked): string | { sql: string; page: Page } {
    for (const type of Object.values(described)) {
      if (type.queries?.[root.name]) return this.#index(type, root);
      if (root.name === `get${type.name}`) {
        const key = this.#bound(root.node, type.key);
        return this.#reached(type, root.inner, (row) => `${row}.${name(type.key)} = ${key}`, 1);
      }
      if (root.name === `list${type.name}s` || root.name === `search${type.plural}`)
        return this.#rows(type, root, { name: root.name, sort: 'created', where: (row) => findable(type.name, row) });
      if (root.name === `sync${type.plural}`) {
        const since = this.#bound(root.node, 'lastSync');
        return this.#rows(type, root, {
          name: root.name,
          sort: 'created',
          where: (row) => [
            `(${since} is null or ${row}."_lastChangedAt" >= ${since}::float8 * 1000)`,
            ...findable(type.name, row),
          ],
          sync: true,
        });
      }
    }
    throw badInput(`there is no query ${root.name}`);
  }

  #index(type: Described, root: Picked) {
    const { by, sort, having } = type.queries![root.name]!;
    const partition = this.#bound(root.node, by, type.hidden.has(by));
    const range = sort ? this.#given(root.node, sort) : undefined;
    // The record that a list belongs to is judged once, not for each record in the list.
    const owner = Object.values(type.links).find((link): link is One => 'one' in link && link.by === by)?.one as
      RecordName | undefined;
    const granted = owner !== undefined && readableWithParent(type.name, owner, by);
    return this.#rows(type, root, {
      name: root.name,
      sort: sort ?? 'created',
      where: (row) => [
        `${row}.${name(by)} = ${partition}`,
        ...(type.hidden.has(by) || ['astate', 'userId'].includes(by) ? findable(type.name, row) : []),
        ...(having ? [`${row}.${name(having)} is not null`] : []),
        ...(range ? [rangeCondition(type, sort!, range, row, this.bind)] : []),
        ...(granted
          ? [
              `exists (select 1 from ${name(owner)} o where o.${name(described[owner].key)} = ${partition} and ${mayRead(owner, 'o')})`,
            ]
          : []),
      ],
      granted,
      same: { field: by, value: partition },
    });
  }

  /** A list that a query asks for itself. Its records stay apart, so that nobody has to hold the whole answer in one piece. */
  #rows(type: Described, field: Picked, list: List): { sql: string; page: Page } {
    const { wanted, columns, from, limit, place, sort, key } = this.#list(type, field, list, 1);
    const page = { wanted, type: type.name, limit, place, sync: list.sync === true };
    const rows = `select (select row_to_json(x) from (select ${columns}) x)::text as json, ${sort} as sort, ${key} as key
      ${from} limit ${columns === undefined ? 0 : limit + 1}`;
    const size = 'sum(octet_length(json)) over (rows unbounded preceding)';
    return {
      sql: `select case when ${size} <= ${largestAnswer} then json else ${mark} end as json, sort, key from (${rows}) x where ${callerIsBound}`,
      page,
    };
  }

  /** A list within a record. */
  #page(type: Described, field: Picked, list: List, depth: number): string {
    const { wanted, columns, from, limit, place, start, sort, key } = this.#list(type, field, list, depth);
    // Many selections only touch a list, for the form's sake.
    if (columns === undefined) {
      const named = text(connection(type.name));
      const entries = wanted.map((entry) => `${text(entry.key)}, ${entry.name === '__typename' ? named : 'null'}`);
      return `select json_build_object(${entries.join(', ')})`;
    }
    // The last record of this page, if there is one behind it.
    const last = (offset: string) =>
      `(select case when count(*) > 1 then (array_agg(t))[1] end from (select ${mark} || 't:' || json_build_array(${text(place)}, ${sort}, ${key}) as t ${from} offset ${offset} limit 2) t)`;
    const page = (items: string, token: string) => {
      const entries = wanted.map((entry) => {
        const sql: Record<string, string> = {
          items: `coalesce(${items}, '[]')`,
          nextToken: token,
          startedAt: 'null',
          __typename: text(connection(type.name)),
        };
        return `${text(entry.key)}, ${sql[entry.name]}`;
      });
      return `json_build_object(${entries.join(', ')})`;
    };
    const rows = `select ${columns} ${from} limit ${limit}`;
    if (!byOthers.has(type.name))
      return `select ${page('json_agg(x)', `case when count(*) >= ${limit} then ${last(String(limit - 1))} end`)} from (${rows}) x`;
    this.#yields = true;
    // Counted as they come: those for which there is no more room stay away, and the token leads to them.
    // Only comments can be long; likes are also counted by whoever reads them.
    const isLong = type.name === 'NarevoComment';
    const roomIn = ({ [roomForOthers]: given = usualRoom }: Variables) => (isLong || given === 0 ? given : usualRoom);
    const room = `${this.bind(roomIn)}::bigint`;
    const all = `${mark} || 't:' || json_build_array(${text(place)}, ${text(start)}, '')`;
    const token = `case when x.fit = 0 and x.found > 0 then ${all} when x.fit < x.found or x.found >= ${limit} then ${last('x.fit - 1')} end`;
    return `select ${page('x.items', token)} from (
      select json_agg(json) filter (where size <= ${room}) as items, count(*) filter (where size <= ${room}) as fit, count(*) as found
      from (select json, sum(octet_length(json::text)) over (rows unbounded preceding) as size from (select row_to_json(x) as json from (${rows}) x offset 0) x) x) x`;
  }

  #list(type: Described, field: Picked, list: List, depth: number) {
    const wanted = this.pick(field.inner, mostEntries);
    const items = wanted.filter((entry) => entry.name === 'items').flatMap((entry) => entry.inner);
    const asked = Number(this.#shape(field.node, 'limit') ?? 0);
    if (!Number.isInteger(asked) || asked < 0) throw badInput('limit must be a whole number');
    const down = this.#shape(field.node, 'sortDirection') === 'DESC';
    const filter = this.#given(field.node, 'filter');

    const row = this.#row();
    const sort = `${row}.${name(list.sort)}`;
    const key = `${row}.${name(type.key)}`;
    const place = `${list.name}${down ? ' down' : ''}`;
    const guard = list.sync && canBeDeleted(type.name) ? guarded(type, () => 'whole') : undefined;
    const sought = filter && filterCondition(type, filter, row, this.bind);
    // A deleted record comes whatever it held: by being left out it would tell.
    const silent = guard ? ` or not coalesce(${levels.whole(type.name, row)}, false)` : '';
    const conditions = [
      ...list.where(row),
      ...(list.sync ? [] : [`${row}."_deleted" is not true`]),
      ...(list.granted ? [] : [mayKnow(type.name, row)]),
      ...(sought ? [`(${sought}${silent})`] : []),
      ...this.#behind(field.node, place, `(${sort}, ${key}) ${down ? '<' : '>'}`),
    ];
    const direction = down ? 'desc' : 'asc';
    const fields = this.pick(items);
    return {
      wanted,
      columns: items.length ? this.#columns(type, fields, row, depth + 1, guard, list.same) : undefined,
      from: `from ${name(type.name)} ${row}${judges(type, fields, row, guard)} where ${conditions.join(' and ') || 'true'} order by ${sort} ${direction}, ${key} ${direction}`,
      limit: asked || usualLimit,
      place,
      /** Sorts before everything in it. */
      start: down ? '\u{10FFFF}' : '',
      sort,
      key,
    };
  }

  /** Goes on behind the place that the page token names. */
  #behind(field: FieldNode, list: string, further: string): string[] {
    const node = argumentOf(field, 'nextToken');
    const value = node && valueOf(node, this.#variables, this.#byStructure);
    if (value == null) return [];
    const place = (variables: Variables) =>
      this.#tokens.read(list, scalar(valueOf(node!, variables), 'nextToken') ?? '');
    return [
      `${further} (${this.bind((variables) => place(variables).sort)}::text, ${this.bind((variables) => place(variables).key)}::text)`,
    ];
  }

  /** A record that a link or its id leads to: all of it, or its stub. */
  #reached(type: Described, selections: SelectionSetNode[], where: (row: string) => string, depth: number): string {
    const { stub } = type;
    if (stub) {
      const guard = guarded(type, (field) => stub[field] ?? 'read');
      return this.#single(type, selections, where, depth, guard);
    }
    const guard = canBeDeleted(type.name) ? guarded(type, () => 'whole') : undefined;
    return this.#single(type, selections, (row) => `${where(row)} and ${mayKnow(type.name, row)}`, depth, guard);
  }

  #single(
    type: Described,
    selections: SelectionSetNode[],
    where: (row: string) => string,
    depth: number,
    guard?: Guard,
  ): string {
    const row = this.#row();
    const wanted = this.pick(selections);
    const columns = this.#columns(type, wanted, row, depth + 1, guard);
    return `select row_to_json(x) from (select ${columns} from ${name(type.name)} ${row}${judges(type, wanted, row, guard)} where ${where(row)}) x`;
  }

  #columns(type: Described, wanted: Picked[], row: string, depth: number, guard?: Guard, same?: Same): string {
    if (depth > deepest) throw badInput(`the request is nested more than ${deepest} deep`);
    const columns = wanted.map((entry) => {
      const level = guard?.(entry.name);
      const link = type.links[entry.name];
      let sql: string;
      if (entry.name === '__typename') sql = text(type.name);
      else if (entry.name === 'may') sql = this.#may(type, entry, row, same);
      else if (type.addresses?.includes(entry.name)) sql = this.#address(`${row}.${name(entry.name)}`);
      else if (!link) sql = `${row}.${name(entry.name)}`;
      else if ('signed' in link) sql = this.#signed(type, entry, link, row, level ? mayRead(type.name, row) : 'true');
      else if ('one' in link) sql = this.#one(entry, link, row, depth);
      else sql = this.#many(type, entry, link, row, !guard || level === 'read' || level === 'whole', depth);
      const known = knownOf(type, entry, level);
      if (known) sql = `case when ${row}g.read then ${sql} else coalesce(${row}.${name(known)}, ${sql}) end`;
      if (type.hidden.has(entry.name) && entry.name !== same?.field)
        sql = `case when ${seesPrivate(type.name, entry.name)(row)} then ${sql} end`;
      if (level) sql = `case when ${row}g.${level} then ${sql} end`;
      return `${sql} as ${name(entry.key)}`;
    });
    return columns.join(', ');
  }

  #one(entry: Picked, link: One, row: string, depth: number): string {
    const type = described[link.one as RecordName];
    return `(${this.#reached(type, entry.inner, (other) => `${other}.${name(type.key)} = ${row}.${name(link.by)}`, depth)})`;
  }

  /** `granted`: whoever sees this list may read the record that it belongs to. */
  #many(parent: Described, entry: Picked, link: Many, row: string, granted: boolean, depth: number): string {
    const type = described[link.many as RecordName];
    const belongs = (other: string) => `${other}.${name(link.by)} = ${row}.${name(parent.key)}`;
    if (link.single) return `(${this.#reached(type, entry.inner, belongs, depth)})`;
    const list = {
      name: `${parent.name}.${entry.name}`,
      sort: Object.values(type.queries ?? {}).find((index) => index.by === link.by)?.sort ?? 'created',
      where: (other: string) => [belongs(other)],
      granted: granted && readableWithParent(type.name, parent.name, link.by),
      same: { field: link.by, value: `${row}.${name(parent.key)}` },
    };
    return `(${this.#page(type, entry, list, depth)})`;
  }

  /** What the caller may do with the record. Rights that follow from the same rule ask it once. */
  #may(type: Described, entry: Picked, row: string, same?: Same): string {
    // What follows from the value that all records of a list share is then worked out once for the list.
    const shared = (sql: string) => (same ? sql.replaceAll(`${row}.${name(same.field)}`, same.value) : sql);
    const judged: string[] = [];
    const rights = this.pick(entry.inner, mostEntries).map((right) => {
      const sql = right.name === '__typename' ? text(`${type.name}Rights`) : shared(rightOf(type, right.name)(row));
      if (!judged.includes(sql)) judged.push(sql);
      return `m${judged.indexOf(sql)} as ${name(right.key)}`;
    });
    const answers = judged.map((sql, at) => `${sql} as m${at}`);
    return `(select row_to_json(x) from (select ${rights.join(', ')} from (select ${answers.join(', ')} offset 0) m) x)`;
  }

  /** An address on this server gets its name when it is read. */
  #address(column: string): string {
    return `case when ${column} like '/%' then ${mark} || 'a:' || ${column} else ${column} end`;
  }

  /** `readable` tells whether the caller may read the record, and not only its stub. */
  #signed(type: Described, entry: Picked, link: Signed, row: string, readable: string): string {
    const own = `${row}.${name(link.of)}`;
    const file = link.or ? `${row}f.file` : own;
    const address = (path: string) => `${mark} || 'p:' || ${path}`;
    const resized = (size: string) => address(`'resizedImages/${size}/' || ${file}`);
    if (link.signed === 'photo') return `case when ${file} <> '' then ${resized('small')} end`;
    const kind = link.signed === 'media' ? `${row}."mediatype"` : `'image'`;
    const when = (media: string, sql: string) => `case when ${file} <> '' and ${kind} = '${media}' then ${sql} end`;
    const sizes = {
      originalImage: 'original',
      thumbnailImage: 'small',
      smallImage: 'small',
      mediumImage: 'medium',
      largeImage: 'large',
    };
    const still = address(`'public/video-thumbs/' || split_part(${file}, '.', 1) || '_2.jpeg'`);
    const fields = this.pick(entry.inner, mostEntries).map((field) => {
      const size = sizes[field.name as keyof typeof sizes];
      const sql =
        field.name === '__typename'
          ? text('NarevoSignedMedia')
          : field.name === 'audioFile'
            ? when('sound', address(`'public/audio/' || ${file}`))
            : field.name === 'videoFile'
              ? when('video', address(`'public/video/' || ${file}`))
              : !size
                ? `${row}.${name(type.key)}`
                : field.name === 'thumbnailImage'
                  ? `coalesce(${when('image', resized(size))}, ${when('video', still)})`
                  : when('image', resized(size));
      return `${text(field.key)}, ${sql}`;
    });
    const built = `json_build_object(${fields.join(', ')})`;
    // Asked once, whatever is wanted of it.
    return link.or
      ? `(select ${built} from (select case when ${own} <> '' then ${own} when ${readable} then ${row}.${name(link.or)} end as file offset 0) ${row}f)`
      : built;
  }

  #row(): string {
    return `r${this.#aliases++}`;
  }
}

/** Where the value stands that those know who may no longer read the field. */
const knownOf = (type: Described, entry: Picked, level: Level | undefined) =>
  level === 'met' ? type.known?.[entry.name] : undefined;

/** Each level that the fields need is asked once for a row, however many of them depend on it. */
function judges(type: Described, wanted: Picked[], row: string, guard: Guard | undefined): string {
  const needed = new Set(
    wanted.flatMap((entry): Level[] => {
      const level = guard?.(entry.name);
      return level ? [level, ...(knownOf(type, entry, level) ? (['read'] as const) : [])] : [];
    }),
  );
  if (!needed.size) return '';
  const judged = Array.from(needed, (level) => `${levels[level](type.name, row)} as ${level}`);
  return `, lateral (select ${judged.join(', ')} offset 0) ${row}g`;
}

/** The first two parameters are always there, whether or not a statement needs them. */
const callerIsBound = '($1::text is null or true)';

/** Selects one piece of JSON. What is too large for an answer stays in the database: only the mark comes. */
const answer = (select: string) =>
  `select case when octet_length(json) > ${largestAnswer} then ${mark} else json end as json from (select (${select})::text as json offset 0) x where ${callerIsBound}`;

export const connection = (record: string) => `Model${record}Connection`;

export const argumentOf = (field: FieldNode, argument: string): ValueNode | undefined =>
  field.arguments?.find((entry) => entry.name.value === argument)?.value;

/** A value as the request gives it; `uses` hears which variables it comes from. */
export function valueOf(node: ValueNode, variables: Variables, uses?: (variable: string) => void): unknown {
  switch (node.kind) {
    case Kind.VARIABLE:
      uses?.(node.name.value);
      return variables[node.name.value];
    case Kind.NULL:
      return null;
    case Kind.INT:
    case Kind.FLOAT:
      return Number(node.value);
    case Kind.LIST:
      return node.values.map((entry) => valueOf(entry, variables, uses));
    case Kind.OBJECT:
      return Object.fromEntries(node.fields.map((entry) => [entry.name.value, valueOf(entry.value, variables, uses)]));
    default:
      return node.value;
  }
}

function structure(value: unknown, depth = 0): unknown {
  if (value === null || value === undefined) return null;
  if (typeof value !== 'object') return 0;
  if (depth > 2 * deepest) throw badInput('a variable is nested too deep');
  if (Array.isArray(value)) return value.map((entry) => structure(entry, depth + 1));
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, structure(entry, depth + 1)]));
}

/** What these variables make of a statement: `=name` stands for the value of a variable, `~name` for its structure. */
export const shapeOf = (shaping: Iterable<string>, variables: Variables): string =>
  JSON.stringify(
    Array.from(shaping, (use) => {
      const value = variables[use.slice(1)];
      if (use.startsWith('~')) return structure(value);
      return isSimple(value) ? value : null;
    }),
  );

function scalar(value: unknown, where: string): string | null {
  if (value === null || value === undefined) return null;
  if (!isSimple(value)) throw badInput(`${where} must be a single value`);
  const single = String(value);
  if (single.includes('\0')) throw badInput(`${where} holds a character that cannot be stored`);
  return single;
}
