/** What a root field takes: the type of a variable named like the argument, or a number written into the text. */
export type Arguments = Record<string, string | number | undefined>;

/** Asks a connection for every record in one page. */
export const EVERY_RECORD = 50_000_000;

const capitalised = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

/** The text of one operation, without the line breaks and blanks that only the source needs. */
export function operation(kind: string, name: string, variables: Record<string, string>, fields: string): string {
  const declared = Object.entries(variables).map(([variable, type]) => `$${variable}: ${type}`);
  const head = declared.length > 0 ? `${name}(${declared.join(', ')})` : name;
  return `${kind} ${head} { ${fields} }`.replace(/\s+/g, ' ');
}

/** A query of one root field. `nested` declares the variables that only the selection uses. */
export function query(root: string, given: Arguments, selection: string, nested: Record<string, string> = {}): string {
  const variables: Record<string, string> = {};
  const bound: string[] = [];
  for (const [name, value] of Object.entries(given)) {
    if (value === undefined) continue;
    if (typeof value === 'string') variables[name] = value;
    bound.push(`${name}: ${typeof value === 'string' ? `$${name}` : value}`);
  }
  const fields = `${root}(${bound.join(', ')}) { ${selection} }`;
  return operation('query', capitalised(root), { ...variables, ...nested }, fields);
}

/** The arguments of a list of records by free filter. */
export const listed = (recordType: string): Arguments => ({
  filter: `Model${recordType}FilterInput`,
  limit: 'Int',
  nextToken: 'String',
});

/** The arguments of a list that an index serves: its key first, then direction, filter and page. */
export const indexed = (recordType: string, key: Record<string, string>): Arguments => ({
  ...key,
  sortDirection: 'ModelSortDirection',
  ...listed(recordType),
});

/** A write of one record: `root` names the operation, as in "createNarevoMoment". */
export function mutation(root: string, selection: string): string {
  const name = capitalised(root);
  const recordType = root.replace(/^(create|update|delete)/, '');
  return operation(
    'mutation',
    name,
    { input: `${name}Input!`, condition: `Model${recordType}ConditionInput` },
    `${root}(input: $input, condition: $condition) { ${selection} }`,
  );
}

/**
 * The stream of one kind of event; it takes no arguments, the server sends what the listener may see. Each record tells its
 * type, by which the record cache knows it: the server tells everybody at once who sends this very text.
 */
export const subscription = (root: string, selection: string): string =>
  operation('subscription', capitalised(root), {}, `${root} { ${selection} }`.replaceAll('{', '{ __typename'));

/** One document for each entry: the key names the root field, the value says what it answers with. */
export const documents = <Name extends string>(
  selections: Record<Name, string>,
  build: (root: string, selection: string) => string,
): Record<Name, string> =>
  Object.fromEntries(
    Object.entries<string>(selections).map(([root, selection]) => [root, build(root, selection)]),
  ) as Record<Name, string>;
