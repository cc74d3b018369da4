import { enumerations, type EnumerationName, type FieldType } from '../../schema/define.ts';
import type { Described } from '../../schema/index.ts';
import { longestText } from '../../schema/limits.ts';
import { badInput } from '../errors.ts';
import type { Value } from '../writing.ts';

/** Characters of a text. */
const longest = { name: 500, shown: 5000, plain: 50_000, rich: longestText };
/** Texts that come with every list and beside every comment: long ones would make journals of others too large to read. */
const shown = /(location|aboutMe|description|acomment)$/i;
/** The app takes 200 letters for a name; those of files have some more. */
const names = /(name|title|alias)$/i;

function longestOf(type: Described, name: string): number {
  if (type.rich?.includes(name)) return longest.rich;
  if (names.test(name)) return longest.name;
  return shown.test(name) ? longest.shown : longest.plain;
}

/** Times are compared as texts, so the year has four digits. */
const isoTime = (text: string) => {
  const time = new Date(text);
  const year = time.getUTCFullYear();
  return year >= 0 && year <= 9999 ? time.toISOString() : undefined;
};

export const isSimple = (value: unknown): value is string | number | boolean =>
  ['string', 'number', 'boolean'].includes(typeof value);

/**
 * The stored form of one value. Clients are loose with scalars (true for a text, a number of seconds for a text),
 * so whatever can only mean one thing is taken; lists, objects and nonsense are refused.
 */
export function toStored(type: FieldType, value: unknown, where: string, most = longest.plain): Value {
  if (value === null || value === undefined) return null;
  const name = type.replace('!', '');
  const wrong = () => badInput(`${where} must be ${name === 'Time' ? 'an ISO-8601 time' : `of type ${name}`}`);
  if (name === 'Texts') {
    if (!Array.isArray(value)) throw wrong();
    return value.map((entry) => String(toStored('String', entry, where) ?? ''));
  }
  if (!isSimple(value)) throw wrong();
  if (typeof value === 'string' && value.length > most)
    throw badInput(`${where} is too long: it can have ${most} characters`);
  if (typeof value === 'string' && value.includes('\0'))
    throw badInput(`${where} holds a character that cannot be stored`);
  if (name === 'ID' || name === 'String') return String(value);
  if (name === 'Time') {
    const time = typeof value === 'string' ? isoTime(value) : undefined;
    if (time === undefined) throw wrong();
    return time;
  }
  if (name === 'Boolean') {
    if (value === true || value === 'true') return true;
    if (value === false || value === 'false') return false;
    throw wrong();
  }
  if (name === 'Int' || name === 'Float') {
    const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
    if (typeof number !== 'number' || !Number.isFinite(number)) throw wrong();
    if (name === 'Int' && !Number.isSafeInteger(number)) throw wrong();
    return number;
  }
  if (!(enumerations[name as EnumerationName] as readonly unknown[]).includes(value)) throw wrong();
  return value;
}

/** The fields that a write's input carries, in stored form; what only the server fills is dropped. */
export function toFields(type: Described, input: unknown, where: string): Record<string, Value> {
  if (typeof input !== 'object' || !input || Array.isArray(input)) throw badInput(`${where} must be an object`);
  const fields: Record<string, Value> = {};
  for (const [name, value] of Object.entries(input)) {
    const field = Object.hasOwn(type.fields, name) ? type.fields[name] : undefined;
    if (!field) throw badInput(`${where} has no field "${name.slice(0, 60)}"`);
    if (type.writable.has(name) && value !== undefined)
      fields[name] = toStored(field, value, `${where}.${name}`, longestOf(type, name));
  }
  return fields;
}
