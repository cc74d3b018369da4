import type { Described } from '../../schema/index.ts';
import { phraseOf, wordsOf } from '../db/search.ts';
import { badInput } from '../errors.ts';
import { toStored } from '../records/input.ts';
import { seesPrivate } from '../rules/fragments.ts';

export type Variables = Record<string, unknown>;
export type Parameter = (variables: Variables) => unknown;
/** A value that is bound; `names` says that it finds somebody by what they show to nobody. */
export type Bind = (parameter: Parameter, names?: boolean) => string;

/** What a request gives for an argument: its value now, and how to find it in the variables of the next request. */
export interface Given {
  value: unknown;
  read: Parameter;
}

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function entriesOf({ value, read }: Given, where: string): [string, Given][] {
  if (!isObject(value)) throw badInput(`${where} must be an object`);
  return Object.entries(value)
    .filter(([, entry]) => entry !== undefined)
    .map(([name, entry]) => [
      name,
      { value: entry, read: (variables) => (read(variables) as Record<string, unknown>)[name] },
    ]);
}

const itemsOf = ({ value, read }: Given): Given[] =>
  Array.isArray(value)
    ? value.map((item: unknown, at) => ({ value: item, read: (variables) => (read(variables) as unknown[])[at] }))
    : [{ value, read }];

/** A filter as SQL. Fields must be known; every value is bound. */
export function filterCondition(type: Described, filter: Given, row: string, bind: Bind, depth = 0): string {
  if (depth > 10) throw badInput('the filter is nested too deep');
  const inner = (given: Given) => filterCondition(type, given, row, bind, depth + 1);
  const conditions = entriesOf(filter, 'filter').flatMap(([name, given]) => {
    if (given.value === null) return [];
    if (name === 'and') return itemsOf(given).map(inner);
    if (name === 'or') return [`(${itemsOf(given).map(inner).join(' or ') || 'false'})`];
    if (name === 'not') return [`not coalesce(${inner(given)}, false)`];
    if (!Object.hasOwn(type.fields, name) || type.fields[name] === 'Texts')
      throw badInput(`${type.name} has no field "${name.slice(0, 60)}" to filter by`);
    return entriesOf(given, `filter.${name}`).map(([test, operand]) => compare(type, name, test, operand, row, bind));
  });
  return conditions.length ? `(${conditions.join(' and ')})` : 'true';
}

/** A condition on an index's sort field. */
export function rangeCondition(type: Described, name: string, range: Given, row: string, bind: Bind): string {
  const conditions = entriesOf(range, name).map(([test, operand]) => compare(type, name, test, operand, row, bind));
  return conditions.join(' and ') || 'true';
}

const order = { lt: '<', le: '<=', gt: '>', ge: '>=' } as const;
const searching = ['eq', 'contains', 'beginsWith', 'matchPhrasePrefix'];

const escaped = (pattern: string) => pattern.replace(/[\\%_]/g, '\\$&');

/** An address as it is stored, or a number however it is grouped. Nothing where none is given, not even a digit. */
const addresses: Record<string, (given: string) => string> = {
  email: (given) => given.trim(),
  phoneNumber: (given) => (/\d/.test(given) ? given.replace(/[^\d+]/g, '') : ''),
};

function compare(type: Described, name: string, test: string, operand: Given, row: string, bind: Bind): string {
  const where = `filter.${name}`;
  const field = type.fields[name]!.startsWith('Time') ? 'String' : type.fields[name]!;
  const value = ({ read }: Given) => bind((variables) => toStored(field, read(variables), where));
  const text = (make: (given: string) => string, names = false) =>
    `${bind((variables) => make(String(toStored('String', operand.read(variables), where) ?? '')), names)}::text`;

  const column = `${row}."${name}"`;
  const hidden = type.hidden.has(name);
  const address = hidden && operand.value !== null && searching.includes(test) && addresses[name];
  // What only the person themselves may see does not help others to find them, unless they know the whole address.
  if (address) return `lower(${column}) = nullif(lower(${text(address, true)}), '')`;
  const shown = hidden ? `(case when ${seesPrivate(type.name, name)(row)} then ${column} end)` : column;
  switch (test) {
    case 'eq':
      return operand.value === null ? `${shown} is null` : `${shown} = ${value(operand)}`;
    case 'ne':
      return operand.value === null ? `${shown} is not null` : `${shown} is distinct from ${value(operand)}`;
    case 'contains':
      return `lower(${shown}::text) like lower(${text((given) => `%${escaped(given)}%`)})`;
    case 'beginsWith':
      return `${shown}::text like ${text((given) => `${escaped(given)}%`)}`;
    case 'matchPhrasePrefix':
      return `${wordsOf(`${shown}::text`)} like lower(${text((given) => phraseOf(given) && `% ${escaped(phraseOf(given))}%`)})`;
    case 'between': {
      const [from, to, more] = itemsOf(operand);
      if (!from || !to || more) throw badInput(`${where}.between must hold two values`);
      return `${shown} between ${value(from)} and ${value(to)}`;
    }
    case 'lt':
    case 'le':
    case 'gt':
    case 'ge':
      return `${shown} ${order[test]} ${value(operand)}`;
    default:
      throw badInput(`there is no filter "${test.slice(0, 60)}"`);
  }
}
