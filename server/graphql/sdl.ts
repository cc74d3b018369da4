/*
 * Turns the record descriptions into the text of a GraphQL schema. For each described record, one
 * helper builds its object, connection, filter and input types, and another its query fields;
 * schemaText joins these with shared scalars, enums, key conditions, mutations and subscriptions.
 * The pieces refer to each other by name only, so a name built in one place, such as
 * Model…Connection, must be spelled the same where it is declared.
 */
import { enumerations, type FieldType } from '../../schema/define.ts';
import { described, recordNames, type Described } from '../../schema/index.ts';
import { newsKinds } from '../../schema/news.ts';

const scalars: Record<string, string> = { Time: 'AWSDateTime', Texts: '[String]' };

/**
 * Drops the "!" of a field's type, so whoever needs a non-null field adds it again. "Time!"
 * becomes AWSDateTime, while ID or an enumeration keeps its name.
 */
export const graphqlType = (type: FieldType) => {
  const name = type.replace('!', '');
  return scalars[name] ?? name;
};

/**
 * Needs at least one line, since GraphQL allows no empty braces.
 */
const block = (head: string, lines: string[]) => `${head} {\n${lines.map((line) => `  ${line}`).join('\n')}\n}`;
const capital = (name: string) => name[0]!.toUpperCase() + name.slice(1);

/** The conditions that a filter may set on a field, by the field's type. */
const conditions = {
  ID: 'ModelIDInput',
  String: 'ModelStringInput',
  Time: 'ModelStringInput',
  Int: 'ModelIntInput',
  Float: 'ModelFloatInput',
  Boolean: 'ModelBooleanInput',
} as Record<string, string>;

/**
 * The text of extra goes in as it is, so it must end with its own comma and space.
 */
export const listArguments = (type: Described, extra = '') =>
  `filter: Model${type.name}FilterInput, ${extra}limit: Int, nextToken: String`;

function recordTypes(type: Described): string[] {
  // Even a record that others see nothing else of has these.
  const always = [type.key, '_version'];
  // Fields other than these two may be null in an answer, even where the description marks them
  // with "!".
  const fields = Object.entries(type.fields).map(
    ([name, field]) => `${name}: ${graphqlType(field)}${always.includes(name) ? '!' : ''}`,
  );
  // The order of the checks matters: signed and one are told by their presence, and what remains
  // has many. With single, that is one record without arguments; otherwise it is a page, filtered
  // by the fields of the target and not of this type.
  const links = Object.entries(type.links).map(([name, link]) => {
    if ('signed' in link) return `${name}: ${link.signed === 'photo' ? 'String' : 'NarevoSignedMedia'}`;
    if ('one' in link) return `${name}: ${link.one}`;
    if (link.single) return `${name}: ${link.many}`;
    const target = described[link.many as Described['name']];
    return `${name}(${listArguments(target, 'sortDirection: ModelSortDirection, ')}): Model${link.many}Connection`;
  });
  // Lists of texts get no condition. A type without an entry in conditions is taken for an
  // enumeration: "Mood!" would give ModelMoodInput, which schemaText declares for each
  // enumeration.
  const filters = Object.entries(type.fields)
    .filter(([, field]) => field !== 'Texts')
    .map(([name, field]) => `${name}: ${conditions[field.replace('!', '')] ?? `Model${field.replace('!', '')}Input`}`);
  // Create, update and delete share these lines, and none is required, not even the key: the
  // schema alone does not reject a write without it.
  const inputs = Object.entries(type.fields).map(([name, field]) => `${name}: ${graphqlType(field)}`);
  const rights = Object.entries(type.may ?? {}).map(
    ([name, kind]) => `${name}: ${kind === 'Boolean' ? 'Boolean!' : kind}`,
  );
  return [
    block(`type ${type.name}`, [...fields, ...links, ...(type.may ? [`may: ${type.name}Rights`] : [])]),
    ...(type.may ? [block(`type ${type.name}Rights`, rights)] : []),
    block(`type Model${type.name}Connection`, [
      `items: [${type.name}!]!`,
      'nextToken: String',
      'startedAt: AWSTimestamp',
    ]),
    block(`input Model${type.name}FilterInput`, [
      ...filters,
      `and: [Model${type.name}FilterInput]`,
      `or: [Model${type.name}FilterInput]`,
      `not: Model${type.name}FilterInput`,
    ]),
    block(`input Model${type.name}ConditionInput`, filters),
    ...['Create', 'Update', 'Delete'].map((write) => block(`input ${write}${type.name}Input`, inputs)),
  ];
}

/**
 * Builds the fields of Query for one record: one by key, pages by list and sync, search where the
 * type has it, and one for each index.
 */
function queries(type: Described): string[] {
  const page = `Model${type.name}Connection`;
  // The field named by is matched exactly; sort, if there is one, takes a range. With by "ownerId"
  // of type ID! and sort "at" of type Time, the arguments begin "ownerId: ID, at:
  // ModelStringKeyConditionInput".
  const indexes = Object.entries(type.queries ?? {}).map(([name, { by, sort }]) => {
    const partition = `${by}: ${graphqlType(type.fields[by]!)}`;
    const range = sort
      ? `, ${sort}: Model${type.fields[sort]!.startsWith('ID') ? 'ID' : 'String'}KeyConditionInput`
      : '';
    return `${name}(${partition}${range}, ${listArguments(type, 'sortDirection: ModelSortDirection, ')}): ${page}`;
  });
  return [
    `get${type.name}(${type.key}: ID!): ${type.name}`,
    `list${type.name}s(${listArguments(type)}): ${page}`,
    `sync${type.plural}(${listArguments(type)}, lastSync: AWSTimestamp): ${page}`,
    ...(type.search ? [`search${type.plural}(${listArguments(type)}): ${page}`] : []),
    ...indexes,
  ];
}

/** The whole schema as text; `npm run schema` prints it. */
export function schemaText(): string {
  const all = recordNames.map((name) => described[name]);
  // Conditions for the sort field of an index. They exist for ID and String only, the two that
  // queries chooses between.
  const range = (type: string) =>
    `eq: ${type}, le: ${type}, lt: ${type}, ge: ${type}, gt: ${type}, between: [${type}], beginsWith: ${type}`;
  return [
    'scalar AWSDateTime',
    'scalar AWSTimestamp',
    'enum ModelSortDirection {\n  ASC\n  DESC\n}',
    ...Object.entries(enumerations).map(([name, values]) => block(`enum ${name}`, [...values])),
    ...Object.keys(enumerations).map((name) => block(`input Model${name}Input`, [`eq: ${name}`, `ne: ${name}`])),
    ...['ID', 'String'].flatMap((type) => [
      `input Model${type}KeyConditionInput { ${range(type)} }`,
      `input Model${type}Input { eq: ${type}, ne: ${type}, contains: ${type}, beginsWith: ${type}, matchPhrasePrefix: ${type} }`,
    ]),
    ...['Int', 'Float', 'Boolean'].map((type) => `input Model${type}Input { eq: ${type}, ne: ${type} }`),
    block('type NarevoSignedMedia', [
      'id: ID',
      'parentId: ID',
      ...['originalImage', 'thumbnailImage', 'smallImage', 'mediumImage', 'largeImage', 'audioFile', 'videoFile'].map(
        (name) => `${name}: String`,
      ),
    ]),
    ...all.flatMap(recordTypes),
    block('type Query', all.flatMap(queries)),
    block(
      'type Mutation',
      all.flatMap((type) =>
        ['create', 'update', 'delete'].map(
          (write) =>
            `${write}${type.name}(input: ${capital(write)}${type.name}Input!, condition: Model${type.name}ConditionInput): ${type.name}`,
        ),
      ),
    ),
    block('enum NewsKind', Object.keys(newsKinds)),
    block('type Subscription', [
      ...all.flatMap((type) => (type.live ?? []).map((event) => `on${capital(event)}${type.name}: ${type.name}`)),
      // Answers with what has changed, or null for anything: read it again. `age` is how many milliseconds ago it was read;
      // writes that name the same `app` are no news.
      'news(about: NewsKind!, id: ID, age: Int, app: ID): ID',
    ]),
  ].join('\n\n');
}
