import { randomBytes } from 'node:crypto';

import {
  buildSchema,
  graphqlSync,
  Kind,
  parse,
  validate,
  type DocumentNode,
  type ExecutionResult,
  type FragmentDefinitionNode,
  type OperationDefinitionNode,
} from 'graphql';

import { described, isRecordName } from '../../schema/index.ts';
import type { Database, Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { log } from '../log.ts';
import type { Media } from '../media/index.ts';
import { writeRecord, type Change, type WriteKind, type Writing } from '../records/write.ts';
import { Compiler, type Plan, type Variables } from './compile.ts';
import { schemaText } from './sdl.ts';
import type { PageTokens } from './tokens.ts';

export interface GraphQLRequest {
  query?: unknown;
  variables?: unknown;
  operationName?: unknown;
}

interface Known {
  document: DocumentNode;
  fragments: Record<string, FragmentDefinitionNode>;
  operations: OperationDefinitionNode[];
  /** Variables that shape a statement, and the statements made so far by the values of those. */
  shaping: string[] | undefined;
  plans: Map<string, Plan & { text: string; name: string }>;
}

export interface Context {
  db: Database;
  media: Media;
  tokens: PageTokens;
  announce(tx: Querier, changes: Change[]): Promise<void>;
}

const mostKnown = 1000;
const mostPlans = 100;

/** Who asks, and under which address they reach the server: files are signed for that address. */
export interface Asker {
  /** Null for a visitor: no id is theirs, so they get what everybody may read. */
  caller: string | null;
  origin: string;
}

/** Executes GraphQL requests. A reply is text already: the database has made the JSON. */
export class GraphQL {
  readonly #context: Context;
  readonly schema = buildSchema(schemaText());
  readonly #known = new Map<string, Known>();
  /** Marks what the database leaves open in its JSON; nobody outside can write it into a record. */
  readonly #mark = randomBytes(12).toString('hex');
  readonly #marked = new RegExp(`"${this.#mark}((?:[^"\\\\]|\\\\.)*)"`, 'g');
  #plans = 0;

  constructor(context: Context) {
    this.#context = context;
  }

  async execute(request: GraphQLRequest, asker: Asker): Promise<string> {
    try {
      const { known, operation, variables } = this.prepare(request);
      if (operation.operation === 'subscription') throw badInput('subscriptions go over the web socket');
      if (operation.operation === 'mutation') return await this.#write(known, operation, variables, asker);
      if (operation.selectionSet.selections.some((field) => field.kind === Kind.FIELD && field.name.value.startsWith('__') && field.name.value !== '__typename'))
        return JSON.stringify(graphqlSync({ schema: this.schema, source: String(request.query), variableValues: variables }));
      return `{"data":${await this.#read(known, operation, variables, asker)}}`;
    } catch (error) {
      return `{"data":null,"errors":[${this.#told(error)}]}`;
    }
  }

  prepare(request: GraphQLRequest) {
    const known = this.#know(request.query);
    const { operationName, variables } = request;
    const operation = known.operations.find((entry) => !operationName || entry.name?.value === operationName);
    if (!operation) throw badInput('the request has no such operation');
    if (variables != null && (typeof variables !== 'object' || Array.isArray(variables))) throw badInput('variables must be an object');
    const given = { ...(variables as Variables | undefined) };
    for (const { variable, type, defaultValue } of operation.variableDefinitions ?? []) {
      const name = variable.name.value;
      if (given[name] === undefined && defaultValue && 'value' in defaultValue) given[name] = defaultValue.value;
      if (given[name] == null && type.kind === Kind.NON_NULL_TYPE) throw badInput(`the variable "$${name}" is missing`);
    }
    return { known, operation, variables: given };
  }

  #know(query: unknown): Known {
    if (typeof query !== 'string' || !query.trim()) throw badInput('the request has no query');
    const before = this.#known.get(query);
    if (before) {
      // Most recently used last.
      this.#known.delete(query);
      this.#known.set(query, before);
      return before;
    }
    let document: DocumentNode;
    try {
      document = parse(query, { maxTokens: 10_000, noLocation: true });
    } catch (error) {
      throw badInput(error instanceof Error ? error.message : 'the query cannot be read');
    }
    const [wrong] = validate(this.schema, document, undefined, { maxErrors: 1 });
    if (wrong) throw badInput(wrong.message);
    const known: Known = {
      document,
      fragments: Object.fromEntries(
        document.definitions.flatMap((entry) => (entry.kind === Kind.FRAGMENT_DEFINITION ? [[entry.name.value, entry]] : [])),
      ),
      operations: document.definitions.filter((entry) => entry.kind === Kind.OPERATION_DEFINITION),
      shaping: undefined,
      plans: new Map(),
    };
    this.#known.set(query, known);
    if (this.#known.size > mostKnown) this.#known.delete(this.#known.keys().next().value!);
    return known;
  }

  async #read(known: Known, operation: OperationDefinitionNode, variables: Variables, asker: Asker): Promise<string> {
    const shape = () =>
      JSON.stringify([
        operation.name?.value,
        ...known.shaping!.map((name) => (name.startsWith('?') ? variables[name.slice(1)] != null : (variables[name] ?? null))),
      ]);
    let plan = known.shaping && known.plans.get(shape());
    if (!plan) {
      const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
      const roots = compiler.query(operation);
      known.shaping ??= [];
      known.shaping = [...new Set([...known.shaping, ...compiler.shaping])];
      const select = roots.map((root, at) => `${root.sql} as c${at}`).join(', ');
      // The first two parameters are always there, whether or not the statement needs them.
      const text = `select ${select} from (select $1::text as caller, $2::text as mark) k`;
      plan = { roots, parameters: compiler.parameters, text, name: `read${this.#plans++}` };
      known.plans.set(shape(), plan);
      if (known.plans.size > mostPlans) known.plans.delete(known.plans.keys().next().value!);
    }
    const values = [asker.caller, this.#mark, ...plan.parameters.map((parameter) => parameter(variables))];
    // Statements are kept ready by name where the same ones come again and again.
    const again = known.plans.size <= 8 ? plan.name : undefined;
    const [row] = await this.#context.db.query<Record<string, string | null>>(plan.text, values, again);
    return `{${plan.roots.map((root, at) => `${JSON.stringify(root.key)}:${this.#finish(row![`c${at}`] ?? 'null', asker)}`).join()}}`;
  }

  /** Puts signed addresses and page tokens where the database has left its mark. */
  #finish(json: string, { origin }: Asker): string {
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

  async #write(known: Known, operation: OperationDefinitionNode, variables: Variables, asker: Asker): Promise<string> {
    const errors: string[] = [];
    const data: string[] = [];
    const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
    for (const field of compiler.pick([operation.selectionSet])) {
      let json = 'null';
      try {
        json = field.name === '__typename' ? '"Mutation"' : await this.#writeOne(known, field, variables, asker);
      } catch (error) {
        errors.push(this.#told(error, field.key));
      }
      data.push(`${JSON.stringify(field.key)}:${json}`);
    }
    return `{"data":{${data.join()}}${errors.length ? `,"errors":[${errors.join()}]` : ''}}`;
  }

  async #writeOne(known: Known, field: ReturnType<Compiler['pick']>[number], variables: Variables, asker: Asker): Promise<string> {
    const [, kind, record] = /^(create|update|delete)(\w+)$/.exec(field.name) ?? [];
    if (!kind || !record || !isRecordName(record)) throw badInput(`there is no mutation ${field.name}`);
    const argument = (name: string) => {
      const node = field.node.arguments?.find((entry) => entry.name.value === name)?.value;
      if (!node || node.kind === Kind.NULL) return undefined;
      if (node.kind !== Kind.VARIABLE) throw badInput(`"${name}" must be a variable`);
      return variables[node.name.value];
    };
    if (argument('condition') != null) throw badInput('writes take no condition');
    const type = described[record];
    const { caller } = asker;
    if (caller === null) throw new Refusal('notSignedIn', 'please sign in first');
    return this.#context.db.transaction(async (tx) => {
      const writing: Writing = { tx, caller, now: new Date(), changes: [] };
      const key = await writeRecord(writing, kind as WriteKind, record, argument('input'));
      await this.#context.announce(tx, writing.changes);
      const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
      return this.#one(tx, compiler, asker, compiler.written(type, field.inner, compiler.bind(() => key)), variables);
    });
  }

  /** The one field that a subscription asks for. */
  subscribedField(request: GraphQLRequest): string {
    const [field] = this.prepare(request).operation.selectionSet.selections;
    if (field?.kind !== Kind.FIELD) throw badInput('a subscription asks for one field');
    return field.name.value;
  }

  /** A changed record as one subscriber may see it, or nothing. */
  async event(request: GraphQLRequest, change: Change, asker: Asker): Promise<ExecutionResult | undefined> {
    const { known, operation, variables } = this.prepare(request);
    const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
    const [field] = compiler.pick([operation.selectionSet]);
    if (!field || field.name !== eventName(change)) return undefined;
    const key = compiler.bind(() => change.key);
    const json = await this.#one(this.#context.db, compiler, asker, compiler.event(described[change.record], field.inner, key), variables);
    return json === 'null' ? undefined : { data: { [field.key]: JSON.parse(json) as unknown } };
  }

  async #one(on: Querier, compiler: Compiler, asker: Asker, select: string, variables: Variables): Promise<string> {
    const values = [asker.caller, this.#mark, ...compiler.parameters.map((parameter) => parameter(variables))];
    const [row] = await on.query<{ json: string | null }>(
      `select (${select})::text as json from (select $1::text as caller, $2::text as mark) k`,
      values,
    );
    return this.#finish(row?.json ?? 'null', asker);
  }

  #told(error: unknown, at?: string): string {
    const path = at === undefined ? {} : { path: [at] };
    if (error instanceof Refusal) return JSON.stringify({ message: error.message, ...path, extensions: { code: error.code } });
    log.error('a GraphQL request failed', error);
    return JSON.stringify({ message: 'something went wrong on the server', ...path, extensions: { code: 'internal' } });
  }
}

export const eventName = ({ kind, record }: Change) => `on${kind[0]!.toUpperCase()}${kind.slice(1)}${record}`;
