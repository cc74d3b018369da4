import pg from 'pg';

/** Something that statements can be sent to: the pool, or one transaction. */
export interface Querier {
  query<Row = Record<string, unknown>>(text: string, values?: unknown[], name?: string): Promise<Row[]>;
}

export interface Database extends Querier {
  pool: pg.Pool;
  /** Runs the steps as one: all of them hold, or none. */
  transaction<Result>(steps: (tx: Querier) => Promise<Result>): Promise<Result>;
  close(): Promise<void>;
}

// Whole numbers are well below 2^53 here.
const types = new pg.TypeOverrides();
types.setTypeParser(20, Number);

const querier = (on: pg.Pool | pg.PoolClient): Querier => ({
  query: async <Row>(text: string, values?: unknown[], name?: string) =>
    (await on.query({ text, ...(values && { values }), ...(name && { name }) })).rows as Row[],
});

export function openDatabase(url: string, connections = 20): Database {
  const pool = new pg.Pool({ connectionString: url, max: connections, types, idleTimeoutMillis: 60_000 });
  // A connection that breaks while nobody uses it is replaced by the pool; the next statement tells if there is no database.
  pool.on('error', () => undefined);
  return {
    pool,
    ...querier(pool),
    transaction: async (steps) => {
      const client = await pool.connect();
      let broken = false;
      try {
        await client.query('begin');
        const result = await steps(querier(client));
        await client.query('commit');
        return result;
      } catch (error) {
        await client.query('rollback').catch(() => (broken = true));
        throw error;
      } finally {
        client.release(broken);
      }
    },
    close: () => pool.end(),
  };
}
