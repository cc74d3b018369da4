import type { RefusalCode } from '../../schema/refusals.ts';
import { serverUrl } from '../device/config.ts';
import { requestOptions } from '../device/sessionToken';
import { compareClocks } from './clock.ts';
import { sessionHeaders, tellRefusal, thisApp } from './session.ts';

/** Everything that can go wrong, by name: what the server refuses, and what happens before it has a say. */
export type FailureName =
  | RefusalCode
  /** There was no answer. */
  | 'offline'
  /** A fault of the server, or of something on the way there. */
  | 'server'
  | 'deviceFull'
  /** A file that waited on this device isn't there any more. */
  | 'fileGone'
  | 'fileUnusable'
  /** The server could not use a file that was sent for a moment. */
  | 'fileRefused'
  | 'languageMissing';

export class RequestFailure extends Error {
  readonly code: FailureName;
  /** What a reply with errors still carries. */
  readonly data: Record<string, unknown> | undefined;
  /** The name of what it is about, such as a file. */
  readonly about: string | undefined;

  constructor(code: FailureName, message: string, more: { data?: Record<string, unknown>; about?: string } = {}) {
    super(message);
    this.name = 'RequestFailure';
    this.code = code;
    this.data = more.data;
    this.about = more.about;
  }
}

const passing = new Set<FailureName>(['offline', 'server', 'unavailable']);

/** Whether the same request may succeed a little later. What the server refuses, it refuses again. */
export const mayPass = (error: unknown): boolean => error instanceof RequestFailure && passing.has(error.code);

/** Names a failure by what the server says. Only our own refuses: a hotel's login page or a broken gateway has no say. */
export const failureIn = (status: number, code: string | undefined): FailureName =>
  !code || code === 'internal' || (status >= 500 && !/^(unavailable|full)$/.test(code))
    ? 'server'
    : (code as FailureName);

/** Why the server answered a request that isn't GraphQL as it did. */
export async function refusalOf(response: Response): Promise<RequestFailure> {
  const { error, code } = (await response.json().catch(() => ({}))) as { error?: string; code?: string };
  return new RequestFailure(failureIn(response.status, code), error ?? `the server answered ${response.status}`);
}

interface Reply {
  data?: Record<string, unknown> | null;
  errors?: { message: string; extensions?: { code?: string } }[];
  /** Where a request was refused before anybody read its query. */
  error?: string;
  code?: string;
}

/** Milliseconds after which an answer that hasn't come in full is given up. */
const timeout = 20_000;

/** Sends a request with the session of whoever is signed in; resolves with whatever answer comes. */
export async function send(path: string, init: RequestInit = {}): Promise<Response> {
  const headers = new Headers(init.headers);
  for (const [name, value] of Object.entries(await sessionHeaders())) if (!headers.has(name)) headers.set(name, value);
  const address = path.startsWith('http') ? path : `${serverUrl()}${path}`;
  try {
    const response = await fetch(address, {
      credentials: requestOptions.credentials,
      signal: AbortSignal.timeout(timeout),
      ...init,
      headers,
    });
    if (response.status === 401) tellRefusal();
    return response;
  } catch (cause) {
    throw new RequestFailure('offline', cause instanceof Error ? cause.message : 'no answer');
  }
}

/**
 * One GraphQL request over the network, past every cache; resolves with the reply's data. A write that may be sent again
 * carries a `writeId` of its own, by which the server knows it, and the description that it replaces as its writer saw it.
 */
export async function request<Data = Record<string, unknown>>(
  query: string,
  variables: object = {},
  writeId?: string,
  seen?: string,
): Promise<Data> {
  const response = await send('/graphql', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ query, variables, ...(writeId && { extensions: { writeId, seen, app: thisApp } }) }),
  });
  compareClocks(response.headers.get('date'));
  const reply = (await response.json().catch(() => ({}))) as Reply;
  const [error] = reply.errors ?? [];
  if (response.ok && !error && reply.data) return reply.data as Data;
  const code = failureIn(response.status, error?.extensions?.code ?? reply.code);
  throw new RequestFailure(code, error?.message ?? reply.error ?? `the server answered ${response.status}`, {
    ...(reply.data && { data: reply.data }),
  });
}
