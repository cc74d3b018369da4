import { chat } from './chat.ts';
import { commonFields, keptCommonFields, type FieldType, type Link, type RecordType } from './define.ts';
import { journals } from './journals.ts';
import { people } from './people.ts';
import { rewards } from './rewards.ts';
import { teams } from './teams.ts';

export const schema = { ...journals, ...people, ...teams, ...rewards, ...chat };

export type Schema = typeof schema;
export type RecordName = keyof Schema;

export const recordNames = Object.keys(schema) as RecordName[];

export function isRecordName(name: string): name is RecordName {
  return Object.hasOwn(schema, name);
}

/** A record type with everything that follows from its description worked out once. */
export interface Described extends RecordType {
  name: RecordName;
  plural: string;
  key: string;
  fields: Record<string, FieldType>;
  links: Record<string, Link>;
  /** Fields that a client's input may set. */
  writable: ReadonlySet<string>;
  hidden: ReadonlySet<string>;
  /** Fields that lists are sorted by. They always hold something, so that every record has its place. */
  sorted: ReadonlySet<string>;
}

function describe(name: RecordName): Described {
  const type: RecordType = schema[name];
  const fields = { ...type.fields, ...commonFields };
  const kept = new Set<string>([...(type.kept ?? []), ...keptCommonFields]);
  return {
    ...type,
    name,
    plural: type.plural ?? `${name}s`,
    key: type.key ?? 'id',
    fields,
    links: type.links ?? {},
    writable: new Set(Object.keys(fields).filter((field) => !kept.has(field))),
    hidden: new Set(type.private),
    sorted: new Set(['created', ...Object.values(type.queries ?? {}).flatMap(({ sort }) => sort ?? [])]),
  };
}

export const described = Object.fromEntries(recordNames.map((name) => [name, describe(name)])) as Record<
  RecordName,
  Described
>;
