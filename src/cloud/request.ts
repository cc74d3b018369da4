import { serverUrl } from '../app/config.ts';
import { requestOptions } from '../device/sessionToken';
import { sessionHeaders } from './session.ts';

/** Why a request to the server brought no result. `offline`: it never got an answer, and may be sent again. */
export type FailureReason = 'offline' | 'server' | 'refused';

export class RequestFailure extends Error {
  readonly reason: FailureReason;
  /** The server's own word for a refusal, such as "notAllowed" or "gone". */
  readonly code: string | undefined;
  /** What a reply with errors still carries. */
  readonly data: Record<string, unknown> | undefined;

  constructor(reason: FailureReason, message: string, more: { code?: string; data?: Record<string, unknown> } = {}) {
    super(message);
    this.name = 'RequestFailure';
    this.reason = reason;
    this.code = more.code;
    this.data = more.data;
  }
}

interface Reply {
  data?: Record<string, unknown> | null;
  errors?: { message: string; extensions?: { code?: string } }[];
  /** Where a request was refused before anybody read its query. */
  error?: string;
  code?: string;
}

/** Milliseconds after which an answer that hasn't come in full is given up. */
const patience = 20_000;

/** Sends a request with the session of whoever is signed in; resolves with whatever answer comes. */
export async function send(path: string, init: RequestInit = {}): Promise<Response> {
  const headers = new Headers(init.headers);
  for (const [name, value] of Object.entries(await sessionHeaders())) headers.set(name, value);
  const address = path.startsWith('http') ? path : `${serverUrl()}${path}`;
  try {
    return await fetch(address, {
      credentials: requestOptions.credentials,
      signal: AbortSignal.timeout(patience),
      ...init,
      headers,
    });
  } catch (cause) {
    throw new RequestFailure('offline', cause instanceof Error ? cause.message : 'no answer');
  }
}

/**
 * One GraphQL request over the network, past every cache; resolves with the reply's data. A write that may be sent again
 * carries a `writeId` of its own, by which the server knows it.
 */
export async function request<Data = Record<string, unknown>>(
  query: string,
  variables: object = {},
  writeId?: string,
): Promise<Data> {
  const response = await send('/graphql', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ query, variables, ...(writeId && { extensions: { writeId } }) }),
  });
  const reply = (await response.json().catch(() => ({}))) as Reply;
  const [error] = reply.errors ?? [];
  if (response.ok && !error && reply.data) return reply.data as Data;
  const code = error?.extensions?.code ?? reply.code;
  // Only our own server refuses. A hotel's login page or a broken gateway on the way has no say in it.
  const reason = code && code !== 'internal' && response.status < 500 ? 'refused' : 'server';
  throw new RequestFailure(reason, error?.message ?? reply.error ?? `the server answered ${response.status}`, {
    ...(code && { code }),
    ...(reply.data && { data: reply.data }),
  });
}
