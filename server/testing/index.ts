/*
 * Starts a complete server on an empty database and a temporary folder of its own, and makes
 * signed-in people who talk to it over HTTP. Signing up reads the confirmation code from the
 * server's outbox, and the token it yields goes into each request of that person. Whoever starts a
 * server has to call its `stop`, which takes the database and the folder away again.
 */
import { randomUUID } from 'node:crypto';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { inject } from 'vitest';

import { startServer, type Running } from '../app.ts';
import { openDatabase } from '../db/index.ts';
import { readSettings } from '../settings.ts';
import { signUp } from './account.ts';

export interface Person {
  id: string;
  email: string;
  token: string;
  fetch(address: string, init?: RequestInit): Promise<Response>;
  /** The data of a GraphQL reply; a reply with errors throws the first one. */
  graphql<Data = Record<string, any>>(query: string, variables?: object): Promise<Data>; // eslint-disable-line @typescript-eslint/no-explicit-any
  /** The code of the refusal that a request meets, or "" when there is none. */
  refusal(query: string, variables?: object): Promise<string>;
}

export interface TestServer extends Running {
  /** Somebody with an account, signed in. */
  person(name?: string, email?: string): Promise<Person>;
  outboxCode(to: string): Promise<string>;
}

interface Reply {
  data: Record<string, unknown> | null;
  errors?: { message: string; extensions: { code: string } }[];
}

/** A whole server on a free port with a new database, for one test file. */
export async function testServer(env: Record<string, string> = {}): Promise<TestServer> {
  const cluster = inject('cluster');
  const name = `test_${randomUUID().replaceAll('-', '')}`;
  // Stays open until `stop`: PostgreSQL can't drop a database from a connection to that same
  // database.
  const admin = openDatabase(cluster, { connections: 1, timeout: 0 });
  await admin.query(`create database ${name}`);
  const folder = await mkdtemp(path.join(tmpdir(), 'narevo-media-'));
  // Counts on the cluster's address ending in "/postgres"; with another ending the replacement
  // would change nothing, and the server would miss its new database.
  const databaseUrl = cluster.replace(/\/postgres$/, `/${name}`);
  const running = await startServer(
    readSettings({ PORT: '0', DATABASE_URL: databaseUrl, DATA_DIR: folder, NODE_ENV: 'test', SEED: 'none', ...env }),
  );

  const outboxCode = async (to: string) => {
    // Looks every 20 ms for up to a minute, as the message may arrive after the request was
    // answered. Only six digits standing alone count: "123456" is found, "1234567" is not.
    for (const until = Date.now() + 60_000; Date.now() < until;) {
      const code = (await running.outbox.last(to)).map((message) => /\b\d{6}\b/.exec(message.body)?.[0]).find(Boolean);
      if (code) return code;
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
    throw new Error(`no code has been sent to ${to}`);
  };

  // "Anna Maria" becomes "anna.maria." and eight random hex digits, so people of the same name
  // don't collide.
  const addressOf = (called: string) =>
    `${called.toLowerCase().replace(/\W+/g, '.')}.${randomUUID().slice(0, 8)}@example.com`;
  const person = async (called = 'Somebody', email = addressOf(called)): Promise<Person> => {
    const { id, token } = await signUp(running.url, { name: called, email }, outboxCode);
    // Headers of the call come last and can replace the token. They have to be a plain object,
    // since a `Headers` instance spreads to nothing.
    const send = (address: string, init: RequestInit = {}) =>
      fetch(`${running.url}${address}`, {
        ...init,
        headers: { authorization: `Bearer ${token}`, ...(init.headers as Record<string, string>) },
      });
    const ask = async (query: string, variables: object = {}) => {
      const response = await send('/graphql', {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ query, variables }),
      });
      return (await response.json()) as Reply;
    };
    return {
      id,
      email,
      token,
      fetch: send,
      graphql: async <Data>(query: string, variables?: object) => {
        const reply = await ask(query, variables);
        if (reply.errors) throw new Error(`${reply.errors[0]!.extensions.code}: ${reply.errors[0]!.message}`);
        return reply.data as Data;
      },
      refusal: async (query, variables) => (await ask(query, variables)).errors?.[0]?.extensions.code ?? '',
    };
  };

  return {
    ...running,
    person,
    outboxCode,
    // Replaces the `stop` spread in above. The server ends before its database and folder go;
    // "force" cuts connections that are still open.
    stop: async () => {
      await running.stop();
      await admin.query(`drop database ${name} with (force)`);
      await admin.close();
      await rm(folder, { recursive: true, force: true });
    },
  };
}
