import type { Described } from '../../schema/index.ts';
import { badInput } from '../errors.ts';
import { personal } from '../rules/fragments.ts';
import type { Variables } from './compile.ts';
import { toStored, type Value } from './input.ts';

type Bind = (parameter: (variables: Variables) => unknown) => string;

const wordBreaks = `'[\\s!-/:-@\\[-\`{-~]+'`;
const words = (phrase: string) => phrase.toLowerCase().split(/[\s!-/:-@[-`{-~]+/).filter(Boolean).join(' ');
const escaped = (pattern: string) => pattern.replace(/[\\%_]/g, '\\$&');

const entriesOf = (value: unknown, where: string): [string, unknown][] => {
  if (typeof value !== 'object' || !value || Array.isArray(value)) throw badInput(`${where} must be an object`);
  return Object.entries(value).filter(([, entry]) => entry !== undefined);
};

/** A filter as SQL. Fields must be known; every value is bound. */
export function filterCondition(type: Described, filter: unknown, row: string, bind: Bind, depth = 0): string {
  if (depth > 10) throw badInput('the filter is nested too deep');
  const inner = (value: unknown) => filterCondition(type, value, row, bind, depth + 1);
  const conditions = entriesOf(filter, 'filter').flatMap(([name, value]) => {
    if (value === null) return [];
    if (name === 'and' || name === 'or') {
      const all = (Array.isArray(value) ? value : [value]).map(inner);
      if (!all.length) return [];
      return [`(${all.join(name === 'and' ? ' and ' : ' or ')})`];
    }
    if (name === 'not') return [`not coalesce(${inner(value)}, false)`];
    if (!Object.hasOwn(type.fields, name)) throw badInput(`${type.name} has no field "${name.slice(0, 60)}" to filter by`);
    return entriesOf(value, `filter.${name}`).map(([test, operand]) => compare(type, name, test, operand, row, bind));
  });
  return conditions.length ? `(${conditions.join(' and ')})` : 'true';
}

/** A condition on an index's sort field. */
export function rangeCondition(type: Described, name: string, range: unknown, row: string, bind: Bind): string {
  const conditions = entriesOf(range, name).map(([test, operand]) => compare(type, name, test, operand, row, bind));
  return conditions.join(' and ') || 'true';
}

const order = { lt: '<', le: '<=', gt: '>', ge: '>=' } as const;

function compare(type: Described, name: string, test: string, operand: unknown, row: string, bind: Bind): string {
  const field = type.fields[name]!;
  const value = (given: unknown): string => {
    const stored: Value = toStored(field === 'Time' || field === 'Texts' ? 'String' : field, given, `filter.${name}`);
    return `${bind(() => stored)}`;
  };
  // What only the person themselves may see is no help in finding them, unless the whole address is known.
  const exact = test === 'eq' && (name === 'email' || name === 'phoneNumber');
  const column = `${row}."${name}"`;
  const shown = type.hidden.has(name) && !exact ? `(case when ${personal(row)} then ${column} end)` : column;
  const pattern = (make: (given: string) => string) => {
    const given = String(toStored('String', operand, `filter.${name}`) ?? '');
    return `${bind(() => make(given))}::text`;
  };
  switch (test) {
    case 'eq':
      return operand === null ? `${shown} is null` : `${shown} = ${value(operand)}`;
    case 'ne':
      return operand === null ? `${shown} is not null` : `${shown} is distinct from ${value(operand)}`;
    case 'contains':
      return `lower(${shown}::text) like ${pattern((given) => `%${escaped(given.toLowerCase())}%`)}`;
    case 'beginsWith':
      return `${shown}::text like ${pattern((given) => `${escaped(given)}%`)}`;
    case 'matchPhrasePrefix':
      return `' ' || regexp_replace(lower(${shown}::text), ${wordBreaks}, ' ', 'g') like ${pattern((given) =>
        words(given) ? `% ${escaped(words(given))}%` : '',
      )}`;
    case 'between':
      if (!Array.isArray(operand) || operand.length !== 2) throw badInput(`filter.${name}.between must hold two values`);
      return `${shown} between ${value(operand[0])} and ${value(operand[1])}`;
    case 'lt':
    case 'le':
    case 'gt':
    case 'ge':
      return `${shown} ${order[test]} ${value(operand)}`;
    default:
      throw badInput(`there is no filter "${test.slice(0, 60)}"`);
  }
}
