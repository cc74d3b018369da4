import type { Socket } from 'node:net';

import pg from 'pg';

import type { RefusalCode } from '../../schema/refusals.ts';
import { Refusal } from '../errors.ts';
import { log } from '../log.ts';

/** Something that statements can be sent to: the pool, or one transaction. */
export interface Querier {
  /** A statement with a name stays prepared on its connection. */
  query<Row = Record<string, unknown>>(text: string, values?: unknown[], name?: string): Promise<Row[]>;
}

export interface Database extends Querier {
  pool: pg.Pool;
  /**
   * Runs the steps as one: all of them hold, or none. They may be run again when another transaction was in the way. Their
   * statements may take as long as they like if they are `patient`, as those that make indexes are.
   */
  transaction<Result>(steps: (tx: Querier) => Promise<Result>, options?: { patient: boolean }): Promise<Result>;
  close(): Promise<void>;
}

/** Seconds after which a connection is replaced, with the statements that it has prepared. */
export const connectionLife = 1800;

interface Options {
  connections?: number;
  /** Milliseconds after which a statement is given up; 0 for none. */
  timeout?: number;
}

/** Of the library's client, what its types leave out. */
interface Line {
  readyForQuery: boolean;
  connection: { stream: Socket };
}
const lineOf = (client: unknown) => client as Line;

// Whole numbers are well below 2^53 here.
const types = new pg.TypeOverrides();
types.setTypeParser(20, Number);

/** Failures that are the request's doing or pass by themselves, by the beginning of their code. */
const known: [code: RegExp, RefusalCode, string][] = [
  [/^57014/, 'unavailable', 'this takes too long: ask for less at a time'],
  [/^54/, 'badInput', 'the request is too large'],
  [/^22/, 'badInput', 'a value cannot be stored'],
  [
    /^(57P|08|25P|53|ECONN|EPIPE|ETIMEDOUT|ENOTFOUND|EAI_AGAIN|EHOST|ENET)/,
    'unavailable',
    'the database does not answer just now',
  ],
];
const inTheWay = ['40P01', '40001'];

const codeOf = (error: unknown) => (error as { code?: string }).code ?? '';

/** What another one was in the way of has left nothing behind. A server that starts with a new form of a table stops readers, too. */
async function withRetry<Result>(work: () => Promise<Result>): Promise<Result> {
  for (let tries = 1; ; tries++)
    try {
      return await work();
    } catch (error) {
      if (tries === 3 || !inTheWay.includes(codeOf(error))) throw error;
    }
}

function asRefusal(error: unknown): unknown {
  if (!(error instanceof Error) || error instanceof Refusal) return error;
  // A connection that breaks under a statement, or that cannot be had in time, comes without a code.
  const cut = /^(Connection terminated|timeout exceeded|Client (has encountered a connection error|was closed))/;
  const code = codeOf(error) || (cut.test(error.message) ? '08' : '');
  const [, kind, message] = known.find(([pattern]) => pattern.test(code)) ?? [];
  if (!kind || !message) return error;
  log.warn(message, error);
  return new Refusal(kind, message);
}

const querier = (on: pg.Pool | pg.PoolClient): Querier => ({
  query: async <Row>(text: string, values?: unknown[], name?: string) => {
    try {
      return (await on.query({ text, ...(values && { values }), ...(name && { name }) })).rows as Row[];
    } catch (error) {
      throw asRefusal(error);
    }
  },
});

export function openDatabase(url: string, { connections = 10, timeout = 15_000 }: Options = {}): Database {
  /** The database ends what takes too long, and says so. One that doesn't is gone, or the way to it is. */
  const silence = timeout * 1.3;
  const pool = new pg.Pool({
    connectionString: url,
    max: connections,
    types,
    idleTimeoutMillis: 60_000,
    connectionTimeoutMillis: timeout,
    maxLifetimeSeconds: connectionLife,
    // It goes ahead of the first statement. Statements here find their rows by key, so one plan is right for all values.
    onConnect: (client) => {
      // The pool listens while nobody uses the connection. In a transaction the next statement tells that it is cut.
      client.on('error', () => undefined);
      const line = lineOf(client);
      const { stream } = line.connection;
      stream.setTimeout(silence);
      stream.on('timeout', () => line.readyForQuery || stream.destroy());
      client
        .query(
          `set statement_timeout = ${timeout}; set idle_in_transaction_session_timeout = '1min'; set plan_cache_mode = force_generic_plan`,
        )
        .catch((error: unknown) => log.warn('a connection could not be prepared', error));
    },
  });
  // A connection that breaks while nobody uses it is replaced; the next statement tells if there is no database.
  pool.on('error', () => undefined);

  const once = async <Result>(steps: (tx: Querier) => Promise<Result>, patient: boolean): Promise<Result> => {
    const client = await pool.connect().catch((error: unknown) => {
      throw asRefusal(error);
    });
    let broken = false;
    try {
      await client.query('begin');
      if (patient) {
        lineOf(client).connection.stream.setTimeout(0);
        await client.query('set local statement_timeout = 0');
      }
      const result = await steps(querier(client));
      const { command } = await client.query('commit');
      // A statement that failed has undone all others, also where its failure was caught.
      if (command !== 'COMMIT') throw new Error('a statement failed, and the transaction was undone');
      return result;
    } catch (error) {
      await client.query('rollback').catch(() => (broken = true));
      throw asRefusal(error);
    } finally {
      if (patient) lineOf(client).connection.stream.setTimeout(silence);
      client.release(broken);
    }
  };
  const single = querier(pool);
  return {
    pool,
    query: (text, values, name) => withRetry(() => single.query(text, values, name)),
    transaction: (steps, { patient } = { patient: false }) => withRetry(() => once(steps, patient)),
    close: () => pool.end(),
  };
}
