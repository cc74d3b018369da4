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
import { personal } from '../rules/fragments.ts';
import { mayRead, readableWithParent } from '../rules/index.ts';
import { filterCondition, rangeCondition } from './filter.ts';
import type { PageTokens } from './tokens.ts';

/**
 * Turns a read into one SQL statement that returns the finished JSON. Rights are part of the statement: a list holds
 * only what the caller may read, and a record that is only reached may show no more than its stub.
 */

export type Variables = Record<string, unknown>;
type Parameter = (variables: Variables) => unknown;

/** What the statement leaves for the server to fill in, behind an unguessable mark: signed addresses and page tokens. */
export const mark = '$2::text';

/** Lists longer than this are not cut. */
const everything = 1_000_000;
const usualLimit = 1000;
const deepest = 20;

interface Picked {
  key: string;
  name: string;
  node: FieldNode;
  inner: SelectionSetNode[];
}

export interface Root {
  key: string;
  sql: string;
}

export interface Plan {
  roots: Root[];
  parameters: Parameter[];
}

const text = (value: string) => `'${value.replaceAll("'", "''")}'`;
const name = (value: string) => `"${value}"`;

export class Compiler {
  readonly parameters: Parameter[] = [];
  /** Variables whose value, or whose presence, shapes the statement: a plan serves only the same values again. */
  readonly shaping = new Set<string>();
  readonly tokens: PageTokens;
  readonly #variables: Variables;
  readonly #fragments: Record<string, FragmentDefinitionNode>;
  #rows = 0;

  constructor(variables: Variables, fragments: Record<string, FragmentDefinitionNode>, tokens: PageTokens) {
    this.#variables = variables;
    this.#fragments = fragments;
    this.tokens = tokens;
  }

  /** A bound value; `$1` is the caller and `$2` the mark. */
  bind = (parameter: Parameter): string => {
    this.parameters.push(parameter);
    return `$${this.parameters.length + 2}`;
  };

  query(operation: OperationDefinitionNode): Root[] {
    return this.pick([operation.selectionSet]).map((root) => ({
      key: root.key,
      sql: root.name === '__typename' ? `'"Query"'` : `(${this.#root(root)})::text`,
    }));
  }

  /** The selection of a written record, found by its key; the writer may see what they wrote. */
  written(type: Described, selections: SelectionSetNode[], key: string): string {
    return this.#single(type, selections, (row) => `${row}.${name(type.key)} = ${key}`, 'granted', 1);
  }

  /** The selection of a record that has changed, for a subscriber who may read it. */
  event(type: Described, selections: SelectionSetNode[], key: string): string {
    return this.#single(type, selections, (row) => `${row}.${name(type.key)} = ${key} and ${mayRead(type.name, row)}`, 'granted', 1);
  }

  pick(sets: SelectionSetNode[]): Picked[] {
    const picked = new Map<string, Picked>();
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
        else walk(this.#fragments[node.name.value]!.selectionSet);
      }
    };
    sets.forEach(walk);
    return [...picked.values()];
  }

  /** An argument whose value shapes the statement. */
  #shape(field: FieldNode, argument: string): unknown {
    const node = field.arguments?.find((entry) => entry.name.value === argument)?.value;
    return node && this.#value(node);
  }

  #value(node: ValueNode): unknown {
    switch (node.kind) {
      case Kind.VARIABLE:
        this.shaping.add(node.name.value);
        return this.#variables[node.name.value];
      case Kind.NULL:
        return null;
      case Kind.INT:
      case Kind.FLOAT:
        return Number(node.value);
      case Kind.LIST:
        return node.values.map((entry) => this.#value(entry));
      case Kind.OBJECT:
        return Object.fromEntries(node.fields.map((entry) => [entry.name.value, this.#value(entry.value)]));
      default:
        return node.value;
    }
  }

  /** An argument that is only bound, so that one plan serves every value. */
  #bound(field: FieldNode, argument: string): string {
    const node = field.arguments?.find((entry) => entry.name.value === argument)?.value;
    if (node?.kind === Kind.VARIABLE) {
      const variable = node.name.value;
      return `${this.bind((variables) => scalar(variables[variable], argument))}::text`;
    }
    const value = scalar(node && this.#value(node), argument);
    return `${this.bind(() => value)}::text`;
  }

  #included(node: { directives?: readonly { name: { value: string }; arguments?: readonly { value: ValueNode }[] }[] }): boolean {
    return (node.directives ?? []).every((directive) => {
      const on = Boolean(directive.arguments?.[0] && this.#value(directive.arguments[0].value));
      return directive.name.value === 'skip' ? !on : directive.name.value === 'include' ? on : true;
    });
  }

  #root(root: Picked): string {
    for (const type of Object.values(described)) {
      const index = type.queries?.[root.name];
      if (index) {
        const partition = this.#bound(root.node, index.by);
        const range = index.sort ? this.#shape(root.node, index.sort) : undefined;
        // The journal of a list is judged once, not for each record in it.
        const link = Object.values(type.links).find((entry): entry is One => 'one' in entry && entry.by === index.by);
        const judgedOnce = link && readableWithParent(type.name, link.one as RecordName, index.by);
        return this.#page(type, root, {
          list: root.name,
          sort: index.sort ?? 'created',
          where: (row) => [
            `${row}.${name(index.by)} = ${partition}`,
            ...(index.having ? [`${row}.${name(index.having)} is not null`] : []),
            ...(range ? [rangeCondition(type, index.sort!, range, row, this.bind)] : []),
            ...(judgedOnce
              ? [`exists (select 1 from ${name(link.one)} j where j.${name(described[link.one as RecordName].key)} = ${partition} and ${mayRead(link.one as RecordName, 'j')})`]
              : []),
          ],
          granted: Boolean(judgedOnce),
          reveal: index.by,
        });
      }
      if (root.name === `get${type.name}`) {
        const key = this.#bound(root.node, type.key);
        return this.#single(type, root.inner, (row) => `${row}.${name(type.key)} = ${key}`, 'judge', 1);
      }
      if (root.name === `list${type.name}s` || root.name === `search${type.plural}`)
        return this.#page(type, root, { list: root.name, sort: 'created', where: () => [] });
      if (root.name === `sync${type.plural}`) {
        const since = Number(this.#shape(root.node, 'lastSync') ?? 0) * 1000;
        if (!Number.isFinite(since)) throw badInput('lastSync must be a number of seconds');
        return this.#page(type, root, {
          list: root.name,
          sort: 'created',
          where: (row) => [`${row}."_lastChangedAt" >= ${since}`],
          deleted: true,
        });
      }
    }
    throw badInput(`there is no query ${root.name}`);
  }

  #page(
    type: Described,
    field: Picked,
    list: {
      list: string;
      sort: string;
      where: (row: string) => string[];
      granted?: boolean;
      deleted?: boolean;
      reveal?: string;
    },
    depth = 1,
  ): string {
    const wanted = this.pick(field.inner);
    const items = wanted.find((entry) => entry.name === 'items');
    const token = wanted.find((entry) => entry.name === 'nextToken');
    const asked = Number(this.#shape(field.node, 'limit') ?? 0);
    if (!Number.isInteger(asked) || asked < 0) throw badInput('limit must be a whole number');
    const limit = asked || usualLimit;
    const cut = limit < everything;
    const down = this.#shape(field.node, 'sortDirection') === 'DESC';
    const filter = this.#shape(field.node, 'filter');

    const row = this.#row();
    const sort = `${row}.${name(list.sort)}`;
    const key = `${row}.${name(type.key)}`;
    const conditions = [
      ...list.where(row),
      ...(list.deleted ? [] : [`${row}."_deleted" is not true`]),
      ...(list.granted ? [] : [mayRead(type.name, row)]),
      ...(filter ? [filterCondition(type, filter, row, this.bind)] : []),
      ...this.#behind(field.node, `${list.list} ${down}`, sort, key, down),
    ];
    const from = `from ${name(type.name)} ${row} where ${conditions.join(' and ') || 'true'}`;
    const direction = down ? 'desc' : 'asc';
    const order = `order by ${sort} ${direction}, ${key} ${direction}`;

    const columns = items ? this.#columns(type, items.inner, row, 'granted', depth + 1, list.reveal) : '1';
    const entries = wanted.map((entry) => {
      if (entry.name === 'items') return `${text(entry.key)}, coalesce(json_agg(x), '[]'::json)`;
      if (entry.name === 'nextToken' && cut && items)
        return `${text(entry.key)}, case when count(*) >= ${limit} then (select ${mark} || 't:' || json_build_array(${text(`${list.list} ${down}`)}, ${sort}, ${key}) ${from} ${order} offset ${limit - 1} limit 1) end`;
      return `${text(entry.key)}, ${entry.name === '__typename' ? text(`Model${type.name}Connection`) : 'null'}`;
    });
    if (!items && !(token && cut)) return `json_build_object(${entries.join(', ')})`;
    return `select json_build_object(${entries.join(', ')}) from (select ${columns} ${from} ${order}${cut ? ` limit ${limit}` : ''}) x`;
  }

  /** Goes on behind the place that the page token names. */
  #behind(field: FieldNode, list: string, sort: string, key: string, down: boolean): string[] {
    const node = field.arguments?.find((entry) => entry.name.value === 'nextToken')?.value;
    if (!node || node.kind === Kind.NULL) return [];
    if (node.kind !== Kind.VARIABLE) throw badInput('nextToken must be a variable');
    const variable = node.name.value;
    this.shaping.add(`?${variable}`);
    if (this.#variables[variable] == null) return [];
    const place = (variables: Variables) => this.tokens.read(list, String(scalar(variables[variable], 'nextToken')));
    return [
      `(${sort}, ${key}) ${down ? '<' : '>'} (${this.bind((v) => place(v).sort)}::text, ${this.bind((v) => place(v).key)}::text)`,
    ];
  }

  #single(
    type: Described,
    selections: SelectionSetNode[],
    where: (row: string) => string,
    right: 'granted' | 'judge',
    depth: number,
  ): string {
    const row = this.#row();
    if (right === 'judge' && type.stub) {
      const open = new Set([...type.stub, '__typename', '_version', '_deleted', '_lastChangedAt']);
      if (this.pick(selections).every((entry) => open.has(entry.name)))
        return `select row_to_json(x) from (select ${this.#columns(type, selections, row, 'stub', depth + 1)} from ${name(type.name)} ${row} where ${where(row)}) x`;
      const columns = this.#columns(type, selections, row, 'maybe', depth + 1);
      return `select row_to_json(x) from (select ${columns} from ${name(type.name)} ${row}, lateral (select ${mayRead(type.name, row)} as ok offset 0) ${row}g where ${where(row)}) x`;
    }
    const judged = right === 'judge' ? ` and ${mayRead(type.name, row)}` : '';
    const columns = this.#columns(type, selections, row, 'granted', depth + 1);
    return `select row_to_json(x) from (select ${columns} from ${name(type.name)} ${row} where ${where(row)}${judged}) x`;
  }

  /** `granted`: the caller may read the row. `stub`: only its stub is asked for. `maybe`: the row's own `ok` decides. */
  #columns(
    type: Described,
    selections: SelectionSetNode[],
    row: string,
    right: 'granted' | 'stub' | 'maybe',
    depth: number,
    reveal?: string,
  ): string {
    if (depth > deepest) throw badInput(`the query is nested more than ${deepest} deep`);
    const open = new Set(type.stub);
    const columns = this.pick(selections).map((entry) => {
      const isOpen = entry.name.startsWith('_') || open.has(entry.name);
      const link = type.links[entry.name];
      let sql: string;
      if (entry.name === '__typename') sql = text(type.name);
      else if (type.addresses?.includes(entry.name)) sql = `case when ${row}.${name(entry.name)} like '/%' then ${mark} || 'a:' || ${row}.${name(entry.name)} else ${row}.${name(entry.name)} end`;
      else if (!link) sql = `${row}.${name(entry.name)}`;
      else if ('signed' in link) sql = this.#signed(type, entry, link, row);
      else if ('one' in link) sql = this.#one(entry, link, row, depth);
      else sql = this.#many(type, entry, link, row, right === 'granted', depth);
      if (type.hidden.has(entry.name) && entry.name !== reveal) sql = `case when ${personal(row)} then ${sql} end`;
      if (right === 'maybe' && !isOpen) sql = `case when ${row}g.ok then ${sql} end`;
      return `${sql} as ${name(entry.key)}`;
    });
    return columns.join(', ') || '1';
  }

  #one(entry: Picked, link: One, row: string, depth: number): string {
    const type = described[link.one as RecordName];
    return `(${this.#single(type, entry.inner, (other) => `${other}.${name(type.key)} = ${row}.${name(link.by)}`, 'judge', depth)})`;
  }

  #many(parent: Described, entry: Picked, link: Many, row: string, parentGranted: boolean, depth: number): string {
    const type = described[link.many as RecordName];
    const belongs = (other: string) => `${other}.${name(link.by)} = ${row}.${name(parent.key)}`;
    if (link.single) return `(${this.#single(type, entry.inner, belongs, 'judge', depth)})`;
    return `(${this.#page(
      type,
      entry,
      {
        list: `${parent.name}.${entry.name}`,
        sort: Object.values(type.queries ?? {}).find((index) => index.by === link.by && index.sort === 'date')?.sort ?? 'created',
        where: (other) => [belongs(other)],
        granted: parentGranted && readableWithParent(type.name, parent.name, link.by),
      },
      depth,
    )})`;
  }

  #signed(type: Described, entry: Picked, link: Signed, row: string): string {
    const file = `${row}.${name(link.of)}`;
    const address = (path: string) => `${mark} || 'p:' || ${path}`;
    const resized = (size: string) => address(`'resizedImages/${size}/' || ${file}`);
    if (link.signed === 'photo') return `case when ${file} <> '' then ${resized('small')} end`;
    const kind = link.signed === 'media' ? `${row}."mediatype"` : `'image'`;
    const when = (media: string, sql: string) => `case when ${file} <> '' and ${kind} = '${media}' then ${sql} end`;
    const sizes = { originalImage: 'original', thumbnailImage: 'small', smallImage: 'small', mediumImage: 'medium', largeImage: 'large' };
    const still = address(`'public/video-thumbs/' || split_part(${file}, '.', 1) || '_2.jpeg'`);
    const fields = this.pick(entry.inner).map((field) => {
      const size = sizes[field.name as keyof typeof sizes];
      const sql =
        field.name === '__typename' ? text('NarevoSignedMedia')
        : field.name === 'audioFile' ? when('sound', address(`'public/audio/' || ${file}`))
        : field.name === 'videoFile' ? when('video', address(`'public/video/' || ${file}`))
        : !size ? `${row}.${name(type.key)}`
        : field.name === 'thumbnailImage' ? `coalesce(${when('image', resized(size))}, ${when('video', still)})`
        : when('image', resized(size));
      return `${text(field.key)}, ${sql}`;
    });
    return `json_build_object(${fields.join(', ')})`;
  }

  #row(): string {
    return `r${this.#rows++}`;
  }
}

function scalar(value: unknown, where: string): string | null {
  if (value === null || value === undefined) return null;
  if (typeof value === 'object') throw badInput(`${where} must be a single value`);
  return String(value as string | number | boolean);
}
