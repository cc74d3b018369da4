import { randomBytes } from 'node:crypto';

import {
  buildSchema,
  executeSync,
  Kind,
  parse,
  validate,
  visit,
  type DocumentNode,
  type ExecutionResult,
  type FragmentDefinitionNode,
  type GraphQLSchema,
  type OperationDefinitionNode,
} from 'graphql';

import { described, isRecordName } from '../../schema/index.ts';
import { connectionLife, type Database, type Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { log } from '../log.ts';
import type { Media } from '../media/index.ts';
import { writeRecord, type Change, type WriteKind, type Writing } from '../records/write.ts';
import { argumentOf, Compiler, connection, shapeOf, valueOf, type Page, type Picked, type Root } from './compile.ts';
import type { Parameter, Variables } from './filter.ts';
import { Recent } from './recent.ts';
import { schemaText } from './sdl.ts';
import type { PageTokens, Place } from './tokens.ts';

export interface GraphQLRequest {
  query?: unknown;
  variables?: unknown;
  operationName?: unknown;
  /** "writeId" names a write, so that it counts once however often it comes. */
  extensions?: unknown;
}

/** A document that has been read and checked. */
interface Known {
  id: number;
  document: DocumentNode;
  fragments: Record<string, FragmentDefinitionNode>;
  operations: OperationDefinitionNode[];
  /** What about the variables shapes its statements; grows with the requests seen. */
  shaping: Set<string>;
}

/** The statements that answer a read, one for each of its fields. */
interface Plan {
  roots: (Root & { name: string })[];
  uses: number;
  /** Whether connections keep these statements ready under their names. */
  ready: boolean;
}

/** A row of a statement's answer; those of lists know their place. */
interface Answer extends Place {
  json: string;
}

export interface Context {
  db: Database;
  media: Media;
  tokens: PageTokens;
  announce(tx: Querier, changes: Change[]): Promise<void>;
  /** Whether tools may ask for the schema. */
  introspection: boolean;
}

/** Characters of the documents and statements that are remembered; the app's own take a tenth. */
const mostKnown = 4_000_000;
const mostPlans = 16_000_000;
const longestQuery = 100_000;
/** Fields that stand beside others of the same name. They are checked in pairs: some hundreds take a second. */
const mostRepeated = 50;
/** Plans whose statements are kept ready; each costs the database about half a megabyte on every connection. */
const mostReady = 300;

/** Who asks, and under which address they reach the server: files are signed for that address. */
export interface Asker {
  /** Null for a visitor: no id is theirs, so they get what everybody may read. */
  caller: string | null;
  origin: string;
}

/** Executes GraphQL requests. A reply is text already: the database has made the JSON. */
export class GraphQL {
  readonly #context: Context;
  readonly #known = new Recent<Known>(mostKnown);
  readonly #plans = new Recent<Plan>(mostPlans);
  /** Marks what the database leaves open in its JSON; nobody outside can write it into a record. */
  readonly #mark = randomBytes(12).toString('hex');
  readonly #marked = new RegExp(`"${this.#mark}((?:[^"\\\\]|\\\\.)*)"`, 'g');
  #schema: GraphQLSchema | undefined;
  #count = 0;
  #ready = { plans: 0, since: Date.now() };

  constructor(context: Context) {
    this.#context = context;
  }

  /** Made when it is first needed, since it takes as long as half of the server's start. */
  get schema(): GraphQLSchema {
    this.#schema ??= buildSchema(schemaText());
    return this.#schema;
  }

  async execute(request: GraphQLRequest, asker: Asker): Promise<string> {
    return (await this.answer(request, asker)).join('');
  }

  /** The answer in pieces; a long list has one for each record. */
  async answer(request: GraphQLRequest, asker: Asker): Promise<string[]> {
    try {
      const { known, operation, variables } = this.prepare(request);
      if (operation.operation === 'subscription') throw badInput('subscriptions go over the web socket');
      if (operation.operation === 'mutation')
        return [await this.#write(known, operation, variables, asker, writeIdOf(request))];
      if (
        operation.selectionSet.selections.some(
          (field) =>
            field.kind === Kind.FIELD && field.name.value.startsWith('__') && field.name.value !== '__typename',
        )
      )
        return [this.#introspect(known.document, operation, variables)];
      return await this.#read(known, operation, variables, asker);
    } catch (error) {
      return [`{"data":null,"errors":[${this.#told(error)}]}`];
    }
  }

  prepare(request: GraphQLRequest) {
    const known = this.#know(request.query);
    const { operationName, variables } = request;
    const operation = known.operations.find((entry) => !operationName || entry.name?.value === operationName);
    if (!operation) throw badInput('the request has no such operation');
    if (variables != null && (typeof variables !== 'object' || Array.isArray(variables)))
      throw badInput('variables must be an object');
    const given = { ...(variables as Variables | undefined) };
    for (const { variable, type, defaultValue } of operation.variableDefinitions ?? []) {
      const name = variable.name.value;
      if (given[name] === undefined && defaultValue) given[name] = valueOf(defaultValue, {});
      if (given[name] == null && type.kind === Kind.NON_NULL_TYPE) throw badInput(`the variable "$${name}" is missing`);
    }
    return { known, operation, variables: given };
  }

  #know(query: unknown): Known {
    if (typeof query !== 'string' || !query.trim()) throw badInput('the request has no query');
    if (query.length > longestQuery) throw badInput('the query is too long');
    const before = this.#known.get(query);
    if (before) return before;
    let document: DocumentNode;
    try {
      document = parse(query, { maxTokens: 2500, noLocation: true });
    } catch (error) {
      throw badInput(short(error));
    }
    if (repeatedFields(document) > mostRepeated) throw badInput('the query names the same fields again and again');
    const [wrong] = validate(this.schema, document, undefined, { maxErrors: 1 });
    if (wrong) throw badInput(short(wrong));
    const known: Known = {
      id: this.#count++,
      document,
      fragments: Object.fromEntries(
        document.definitions.flatMap((entry) =>
          entry.kind === Kind.FRAGMENT_DEFINITION ? [[entry.name.value, entry]] : [],
        ),
      ),
      operations: document.definitions.filter((entry) => entry.kind === Kind.OPERATION_DEFINITION),
      shaping: new Set(),
    };
    this.#known.set(query, known, query.length);
    return known;
  }

  async #read(known: Known, operation: OperationDefinitionNode, variables: Variables, asker: Asker): Promise<string[]> {
    const plan = this.#planFor(known, operation, variables);
    const ready = this.#isReady(plan);
    const answers: string[][] = [];
    // One after the other: whoever asks for fifty things at once gets one connection, like everybody.
    for (const { sql, parameters, page, name } of plan.roots) {
      const rows = await this.#ask(this.#context.db, sql, parameters, variables, asker, ready ? name : undefined);
      answers.push(page ? this.#page(page, rows) : [rows[0]!.json]);
    }
    return [
      '{"data":{',
      ...answers.flatMap((pieces, at) => [`${at ? ',' : ''}${JSON.stringify(plan.roots[at]!.key)}:`, ...pieces]),
      '}}',
    ];
  }

  /** What tools of developers read. Each part comes once: under many names it would fill the memory. */
  #introspect(document: DocumentNode, { name }: OperationDefinitionNode, variableValues: Variables): string {
    if (!this.#context.introspection) throw badInput('the schema is not told here');
    visit(document, {
      Field: ({ alias }) => {
        if (alias) throw badInput('the schema is told without aliases');
      },
    });
    return JSON.stringify(executeSync({ schema: this.schema, document, operationName: name?.value, variableValues }));
  }

  /** Statements that come again and again are planned once; they go with their connection, which makes room for others. */
  #isReady(plan: Plan): boolean {
    if (plan.ready || ++plan.uses <= 2) return plan.ready;
    if (Date.now() - this.#ready.since > connectionLife * 1000) this.#ready = { plans: 0, since: Date.now() };
    plan.ready = this.#ready.plans++ < mostReady;
    return plan.ready;
  }

  #page({ wanted, type, limit, place, sync }: Page, rows: Answer[]): string[] {
    const records = rows.slice(0, limit);
    const last = rows.length > limit ? records.at(-1) : undefined;
    const pieces = wanted.flatMap(({ key, name }, at) => {
      const start = `${at ? ',' : ''}${JSON.stringify(key)}:`;
      if (name === 'items') return [`${start}[`, ...records.map(({ json }, place) => (place ? `,${json}` : json)), ']'];
      if (name === 'nextToken' && last) return [start + JSON.stringify(this.#context.tokens.write(place, last))];
      // The next look at what has changed goes back a little: a change may have been on its way just now.
      if (name === 'startedAt' && sync) return [`${start}${Math.floor(Date.now() / 1000) - 30}`];
      return [start + (name === '__typename' ? JSON.stringify(connection(type)) : 'null')];
    });
    return ['{', ...pieces, '}'];
  }

  #planFor(known: Known, operation: OperationDefinitionNode, variables: Variables): Plan {
    const key = () => `${known.id} ${operation.name?.value} ${shapeOf(known.shaping, variables)}`;
    const before = this.#plans.get(key());
    if (before) return before;
    const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
    const roots = compiler.query(operation).map((root) => ({ ...root, name: `read ${this.#count++}` }));
    for (const use of compiler.shaping) known.shaping.add(use);
    const plan: Plan = { roots, uses: 0, ready: false };
    this.#plans.set(
      key(),
      plan,
      roots.reduce((sum, { sql }) => sum + sql.length, 0),
    );
    return plan;
  }

  async #ask(
    on: Querier,
    sql: string,
    parameters: Parameter[],
    variables: Variables,
    asker: Asker,
    name?: string,
  ): Promise<Answer[]> {
    const values = [asker.caller, this.#mark, ...parameters.map((parameter) => parameter(variables))];
    const rows = await on.query<Answer>(sql, values, name);
    for (const row of rows) row.json = this.#finish(row.json ?? 'null', asker);
    return rows;
  }

  /** Puts signed addresses and page tokens where the database has left its mark. */
  #finish(json: string, { origin }: Asker): string {
    if (json === this.#mark) throw new Refusal('tooLarge', 'the answer would be too large: ask for less at a time');
    if (!json.includes(this.#mark)) return json;
    return json.replace(this.#marked, (_, escaped: string) => {
      const open = JSON.parse(`"${escaped}"`) as string;
      const rest = open.slice(2);
      if (open.startsWith('a:')) return JSON.stringify(origin + rest);
      if (open.startsWith('p:')) return JSON.stringify(this.#context.media.sign(rest, origin));
      const [list, sort, key] = JSON.parse(rest) as [string, string, string];
      return JSON.stringify(this.#context.tokens.write(list, { sort, key }));
    });
  }

  async #write(
    known: Known,
    operation: OperationDefinitionNode,
    variables: Variables,
    asker: Asker,
    writeId?: string,
  ): Promise<string> {
    const errors: string[] = [];
    const data: string[] = [];
    const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
    for (const field of compiler.pick([operation.selectionSet])) {
      let json = 'null';
      try {
        json =
          field.name === '__typename' ? '"Mutation"' : await this.#writeOne(known, field, variables, asker, writeId);
      } catch (error) {
        errors.push(this.#told(error, field.key));
      }
      data.push(`${JSON.stringify(field.key)}:${json}`);
    }
    return `{"data":{${data.join()}}${errors.length ? `,"errors":[${errors.join()}]` : ''}}`;
  }

  async #writeOne(known: Known, field: Picked, variables: Variables, asker: Asker, writeId?: string): Promise<string> {
    const [, kind, record] = /^(create|update|delete)(\w+)$/.exec(field.name) ?? [];
    if (!kind || !record || !isRecordName(record)) throw badInput(`there is no mutation ${field.name}`);
    const argument = (name: string) => {
      const node = argumentOf(field.node, name);
      return node && valueOf(node, variables);
    };
    if (argument('condition') != null) throw badInput('writes take no condition');
    const type = described[record];
    const { caller } = asker;
    if (caller === null) throw new Refusal('notSignedIn', 'please sign in first');
    return this.#context.db.transaction(async (tx) => {
      const writing: Writing = { tx, caller, now: new Date(), changes: [], writeId };
      const key = await writeRecord(writing, kind as WriteKind, record, argument('input'));
      await this.#context.announce(tx, writing.changes);
      const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
      return this.#one(
        tx,
        compiler,
        compiler.written(
          type,
          field.inner,
          compiler.bind(() => key),
          writing.changes.find((change) => change.record === record && change.key === key)?.kind,
        ),
        variables,
        asker,
      );
    });
  }

  /** A subscription's document and the one field that it asks for. */
  subscription(request: GraphQLRequest): { document: DocumentNode; field: string } {
    const { known, operation } = this.prepare(request);
    const [field] = operation.selectionSet.selections;
    if (operation.operation !== 'subscription' || field?.kind !== Kind.FIELD)
      throw badInput('only subscriptions go over the web socket');
    return { document: known.document, field: field.name.value };
  }

  /** A changed record as one subscriber may see it, or nothing. */
  async event(request: GraphQLRequest, change: Change, asker: Asker): Promise<ExecutionResult | undefined> {
    const { known, operation, variables } = this.prepare(request);
    const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
    const [field] = compiler.pick([operation.selectionSet]);
    if (!field || field.name !== eventName(change)) return undefined;
    const key = compiler.bind(() => change.key);
    const json = await this.#one(
      this.#context.db,
      compiler,
      compiler.event(described[change.record], field.inner, key),
      variables,
      asker,
    );
    return json === 'null' ? undefined : { data: { [field.key]: JSON.parse(json) as unknown } };
  }

  async #one(on: Querier, compiler: Compiler, sql: string, variables: Variables, asker: Asker): Promise<string> {
    const [answer] = await this.#ask(on, sql, compiler.parameters, variables, asker);
    return answer!.json;
  }

  #told(error: unknown, at?: string): string {
    const path = at === undefined ? {} : { path: [at] };
    if (error instanceof Refusal) {
      log.info(`refused: ${error.message}`);
      return JSON.stringify({ message: error.message, ...path, extensions: { code: error.code } });
    }
    log.error('a GraphQL request failed', error);
    return JSON.stringify({ message: 'something went wrong on the server', ...path, extensions: { code: 'internal' } });
  }
}

function repeatedFields(document: DocumentNode): number {
  let repeated = 0;
  visit(document, {
    SelectionSet: ({ selections }) => {
      const fields = selections.filter((node) => node.kind === Kind.FIELD);
      repeated += fields.length - new Set(fields.map(({ alias, name }) => (alias ?? name).value)).size;
    },
  });
  return repeated;
}

function writeIdOf({ extensions }: GraphQLRequest): string | undefined {
  const { writeId } = (extensions ?? {}) as { writeId?: unknown };
  return typeof writeId === 'string' && /^[\w-]{16,64}$/.test(writeId) ? writeId : undefined;
}

/** Messages repeat what was sent, which may be long. */
const short = (error: unknown) =>
  (error instanceof Error ? error.message : 'the query cannot be read').replace(/\s+/g, ' ').slice(0, 300);

export const eventName = ({ kind, record }: Change) => `on${kind[0]!.toUpperCase()}${kind.slice(1)}${record}`;
