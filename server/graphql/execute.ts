import { setTimeout as pause } from 'node:timers/promises';

import {
  buildSchema,
  executeSync,
  Kind,
  parse,
  validate,
  visit,
  type DocumentNode,
  type GraphQLSchema,
  type OperationDefinitionNode,
} from 'graphql';
import { LRUCache } from 'lru-cache';

import { described, isRecordName } from '../../schema/index.ts';
import { news } from '../../src/graphql/news.ts';
import { spareSubscriptions } from '../../src/graphql/spare.ts';
import { subscriptions } from '../../src/graphql/subscriptions.ts';
import { countGuesses } from '../capacity/limits.ts';
import type { Texts } from '../capacity/space.ts';
import { Turns } from '../capacity/turns.ts';
import type { Database, Querier } from '../db/index.ts';
import { badInput, isFinal, Refusal } from '../errors.ts';
import { log } from '../log.ts';
import type { Media } from '../media/index.ts';
import { spared } from '../memory.ts';
import { writeRecord } from '../records/write.ts';
import { whoKnows } from '../rules/judge.ts';
import type { Change, WriteKind, Writing } from '../writing.ts';
import {
  argumentOf,
  changed,
  Compiler,
  connection,
  roomForOthers,
  valueOf,
  type Page,
  type Picked,
} from './compile.ts';
import type { Variables } from './filter.ts';
import { schemaText } from './sdl.ts';
import { Statements, type Answer, type Asker, type Source } from './statements.ts';
import type { PageTokens } from './tokens.ts';

export interface GraphQLRequest {
  query?: unknown;
  variables?: unknown;
  operationName?: unknown;
  /**
   * "writeId" names a write, so that it counts once however often it comes; "seen" is the description that it replaces;
   * "app" names the open app that it comes from.
   */
  extensions?: unknown;
}

/** A document that has been read and checked. */
interface Known extends Source {
  document: DocumentNode;
  operations: OperationDefinitionNode[];
}

export interface Context {
  db: Database;
  media: Media;
  texts: Texts;
  tokens: PageTokens;
  announce(tx: Querier, changes: Change[], app?: string): Promise<void>;
  /** Whether tools may ask for the schema. */
  introspection: boolean;
}

/** Characters of the documents that are remembered; the app's own take a tenth. */
const mostKnown = spared(4_000_000);
const longestQuery = 100_000;
/** Milliseconds between two new documents; the app's own are soon known. One that took long is followed by a longer pause. */
const breath = { least: 5, most: 100 };
/** Fields that stand beside others of the same name. They are checked in pairs: some hundreds take a second. */
const mostRepeated = 50;

/** Somebody who waits for events, and what they want to know. */
export interface Listener extends Asker {
  caller: string;
  request: GraphQLRequest;
  /** Takes what the subscription's field holds, as JSON. */
  send(json: string): void;
}

/**
 * What the app listens to. Everybody who does asks the same, and is told with one question to the database. Apps that were
 * installed before records told their types ask without them.
 */
const ours = new Set<unknown>(
  Object.values({ ...subscriptions, ...spareSubscriptions }).flatMap((text) => [
    text,
    text.replaceAll('__typename ', ''),
  ]),
);
export const isOurs = ({ query, variables }: GraphQLRequest): boolean =>
  query === news || (ours.has(query) && variables == null);

/** Executes GraphQL requests. A reply is text already: the database has made the JSON. */
export class GraphQL {
  readonly #context: Context;
  readonly #known = new LRUCache<string, Known>({ maxSize: mostKnown });
  readonly #statements: Statements;
  /** New documents are read one by one: each may take 20 ms, and between them everybody else has their turn. */
  readonly #reading = new Turns(1);
  #pause = breath.least;
  #schema: GraphQLSchema | undefined;
  #count = 0;

  constructor(context: Context) {
    this.#context = context;
    this.#statements = new Statements(context);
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
      await this.learn(request, asker.caller ?? '');
      const { known, operation, variables } = this.prepare(request);
      if (operation.operation === 'subscription') throw badInput('subscriptions go over the web socket');
      if (operation.operation === 'mutation')
        return [await this.#write(known, operation, variables, asker, sentBy(request))];
      if (
        operation.selectionSet.selections.some(
          (field) =>
            field.kind === Kind.FIELD && field.name.value.startsWith('__') && field.name.value !== '__typename',
        )
      )
        return [this.#introspect(known.document, operation, variables)];
      return await this.#read(known, operation, variables, asker);
    } catch (error) {
      return [`{"data":null,"errors":[${this.#errorJson(error)}]}`];
    }
  }

  /** Reads a document that is new here, once it is the turn of whoever sent it. */
  async learn({ query }: GraphQLRequest, who: string): Promise<void> {
    if (this.#known.has(String(query))) return;
    await this.#reading.take(who, async () => {
      await pause(this.#pause);
      void this.schema;
      const began = performance.now();
      try {
        this.#know(query);
      } finally {
        this.#pause = Math.min(Math.max(breath.least, 4 * (performance.now() - began)), breath.most);
      }
    });
  }

  prepare(request: GraphQLRequest) {
    const known = this.#know(request.query);
    const { operationName, variables } = request;
    const operation = known.operations.find((entry) => !operationName || entry.name?.value === operationName);
    if (!operation) throw badInput('the request has no such operation');
    if (variables != null && (typeof variables !== 'object' || Array.isArray(variables)))
      throw badInput('variables must be an object');
    const given = { ...(variables as Variables | undefined) };
    // Under these names the server tells itself something.
    for (const name of [changed, roomForOthers]) delete given[name];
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
    this.#known.set(query, known, { size: query.length });
    return known;
  }

  async #read(known: Known, operation: OperationDefinitionNode, variables: Variables, asker: Asker): Promise<string[]> {
    const statements = this.#statements.of(known, `${operation.name?.value}`, variables, (compiler) =>
      compiler.query(operation),
    );
    const named = statements.flatMap(({ names = [] }) => names.filter((name) => isAddress(name(variables))));
    if (named.length && asker.caller) await countGuesses(this.#context.db, asker.caller, named.length);
    const answers: string[][] = [];
    // One after the other: whoever asks for fifty things at once gets one connection, like everybody.
    for (const statement of statements) {
      const rows = await this.#statements.ask(this.#context.db, statement, variables, asker);
      answers.push(statement.page ? this.#page(statement.page, rows) : [rows[0]!.json]);
    }
    return [
      '{"data":{',
      ...answers.flatMap((pieces, at) => [`${at ? ',' : ''}${JSON.stringify(statements[at]!.key)}:`, ...pieces]),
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

  #page({ wanted, type, limit, place, sync }: Page, rows: Answer[]): string[] {
    const end = rows.at(-1)?.left ? rows.length - 1 : limit;
    const records = rows.slice(0, end);
    const last = rows.length > end ? records.at(-1) : undefined;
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

  async #write(
    known: Known,
    operation: OperationDefinitionNode,
    variables: Variables,
    asker: Asker,
    sent: Sent,
  ): Promise<string> {
    const errors: string[] = [];
    const data: string[] = [];
    const compiler = new Compiler(variables, known.fragments, this.#context.tokens);
    for (const field of compiler.pick([operation.selectionSet])) {
      let json = 'null';
      try {
        json =
          field.name === '__typename'
            ? '"Mutation"'
            : await this.#writeOne(known, operation, field, variables, asker, sent);
      } catch (error) {
        errors.push(this.#errorJson(error, field.key));
      }
      data.push(`${JSON.stringify(field.key)}:${json}`);
    }
    return `{"data":{${data.join()}}${errors.length ? `,"errors":[${errors.join()}]` : ''}}`;
  }

  async #writeOne(
    known: Known,
    operation: OperationDefinitionNode,
    field: Picked,
    variables: Variables,
    asker: Asker,
    sent: Sent,
  ): Promise<string> {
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
    await this.#context.texts.take(caller, kind as WriteKind, argument('input'));
    return this.#context.db.transaction(async (tx) => {
      const writing: Writing = { tx, caller, now: new Date(), changes: [], ...sent };
      const key = await writeRecord(writing, kind as WriteKind, record, argument('input'));
      await this.#context.announce(tx, writing.changes, sent.app);
      const done = writing.changes.findLast((change) => change.record === record && change.key === key)?.kind;
      const [statement] = this.#statements.of(
        known,
        `${operation.name?.value} ${field.key} ${done}`,
        variables,
        (compiler) => [compiler.written(operation, field.key, type, done)],
      );
      const [answer] = await this.#statements.ask(tx, statement!, { ...variables, [changed]: key }, asker);
      return answer!.json;
    });
  }

  /** A subscription's document, and the one field that it asks for: under which key, with which arguments. */
  subscription(request: GraphQLRequest) {
    const { known, operation, variables } = this.prepare(request);
    const [field] = operation.selectionSet.selections;
    if (operation.operation !== 'subscription' || field?.kind !== Kind.FIELD)
      throw badInput('only subscriptions go over the web socket');
    const given = Object.fromEntries(
      (field.arguments ?? []).map(({ name, value }) => [name.value, valueOf(value, variables)]),
    );
    return { document: known.document, field: field.name.value, key: (field.alias ?? field.name).value, given };
  }

  /**
   * Sends a changed record to each listener who may know of it, as far as they may read it. However many listen, the
   * database is asked once who they are, and once more for all who want to know the same. Gives those who have missed it,
   * since it doesn't answer just now.
   */
  async tell<Told extends Listener>(change: Change, listeners: Told[]): Promise<Told[]> {
    if (!listeners.length) return [];
    const missed: Told[] = [];
    const missedBy = (some: Told[]) => (error: unknown) => {
      log.error('an event could not be sent', error);
      // Their own question is wrong, and would be the next time.
      if (!isFinal(error)) missed.push(...some);
    };
    const callers = new Set(listeners.map(({ caller }) => caller));
    const people = await whoKnows(this.#context.db, change.record, change.key, callers).catch(missedBy(listeners));
    if (!people) return missed;
    const alike = Map.groupBy(
      listeners.filter(({ caller }) => people.has(caller)),
      ({ request: { query, operationName, variables }, origin }) =>
        JSON.stringify([query, operationName, variables, origin]),
    );
    for (const group of alike.values()) await this.#tellAlike(change, group).catch(missedBy(group));
    return missed;
  }

  async #tellAlike(change: Change, listeners: Listener[]): Promise<void> {
    const { request, origin, caller: first } = listeners[0]!;
    await this.learn(request, first);
    const { known, operation, variables } = this.prepare(request);
    const [statement] = this.#statements.of(known, `${operation.name?.value}`, variables, (compiler) =>
      compiler.event(operation, described[change.record]),
    );
    if (!statement) return;
    const caller = [...new Set(listeners.map((listener) => listener.caller))];
    const given = { ...variables, [changed]: change.key };
    const answers = await this.#statements.ask(this.#context.db, statement, given, { caller, origin });
    const seen = new Map(answers.map(({ key, json }) => [key, json]));
    for (const listener of listeners) {
      const json = seen.get(listener.caller);
      if (json !== undefined) listener.send(json);
    }
  }

  #errorJson(error: unknown, at?: string): string {
    const path = at === undefined ? {} : { path: [at] };
    if (error instanceof Refusal) {
      log.info(`refused: ${error.message}`);
      return JSON.stringify({ message: error.message, ...path, extensions: { code: error.code } });
    }
    log.error('a GraphQL request failed', error);
    return JSON.stringify({ message: 'something went wrong on the server', ...path, extensions: { code: 'internal' } });
  }
}

/** Nobody is found by a text that is neither an e-mail address nor a phone number. */
const isAddress = (value: unknown) => /@|\d{5}/.test(String(value));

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

type Sent = Pick<Writing, 'writeId' | 'seen' | 'app'>;

function sentBy({ extensions }: GraphQLRequest): Sent {
  const { writeId, seen, app } = (extensions ?? {}) as Record<keyof Sent, unknown>;
  const drawn = (value: unknown) => (typeof value === 'string' && /^[\w-]{16,64}$/.test(value) ? value : undefined);
  return { writeId: drawn(writeId), seen: typeof seen === 'string' ? seen : undefined, app: drawn(app) };
}

/** Messages repeat what was sent, which may be long. */
const short = (error: unknown) =>
  (error instanceof Error ? error.message : 'the query cannot be read').replace(/\s+/g, ' ').slice(0, 300);

export const eventName = ({ kind, record }: Change) => `on${kind[0]!.toUpperCase()}${kind.slice(1)}${record}`;
