import type { HttpBindings } from '@hono/node-server';
import { Hono, type Context as HonoContext, type MiddlewareHandler } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { routePath } from 'hono/route';

import { statusOf } from '../schema/refusals.ts';
import type { Turns } from './capacity/turns.ts';
import { Refusal } from './errors.ts';
import { log } from './log.ts';

/** Who is asking, as the session says. */
export interface Caller {
  id: string;
  session: string;
}

export interface Env {
  Bindings: HttpBindings;
  Variables: { caller: Caller | undefined; turns: Turns };
}
export type Http = Hono<Env>;
export type HttpContext = HonoContext<Env>;

/** The address under which this request reached us, for links in the answer. */
export const originOf = (context: HttpContext, publicUrl: string | undefined) =>
  publicUrl ?? new URL(context.req.url).origin;

/** The caller's id, or a refusal for visitors. */
export function signedIn(context: HttpContext): string {
  const caller = context.get('caller');
  if (!caller) throw new Refusal('notSignedIn', 'please sign in first');
  return caller.id;
}

const deepest = 100;

/** Whether JSON is nested so deep that nobody can mean it. A million times takes a second to read, for which all wait. */
function isDeep(text: string): boolean {
  let depth = 0;
  let quoted = false;
  for (let at = 0; at < text.length && depth <= deepest; at++) {
    const sign = text[at];
    if (sign === '"') quoted = !quoted;
    else if (quoted) at += sign === '\\' ? 1 : 0;
    else if (sign === '[' || sign === '{') depth++;
    else if (sign === ']' || sign === '}') depth--;
  }
  return depth > deepest;
}

/** The request's body as an object of JSON. */
export async function jsonBody(context: HttpContext): Promise<Record<string, unknown>> {
  const deep = isDeep(await context.req.text());
  const body: unknown = deep ? undefined : await context.req.json().catch(() => undefined);
  if (typeof body !== 'object' || !body || Array.isArray(body))
    throw new Refusal('badInput', 'the body must be a JSON object');
  return body as Record<string, unknown>;
}

/**
 * The part of a file that a request asks for, which its headers then tell: players of videos ask for one part after the
 * other. None when there is no such part; all of it when the file has changed since the last one.
 */
export function partOf(
  context: HttpContext,
  size: number,
  headers: Record<string, string>,
): { start: number; end: number; status: 200 | 206 } | undefined {
  headers['accept-ranges'] = 'bytes';
  const sameVersion = [undefined, headers['etag']].includes(context.req.header('if-range'));
  const [, from, to] = (sameVersion && /^bytes=(\d*)-(\d*)$/.exec(context.req.header('range') ?? '')) || [];
  const asked = Boolean(from || to);
  const start = from ? Number(from) : to ? Math.max(0, size - Number(to)) : 0;
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (asked) headers['content-range'] = `bytes ${start > end ? '*' : `${start}-${end}`}/${size}`;
  if (asked && start > end) return undefined;
  headers['content-length'] = String(end - start + 1);
  return { start, end, status: asked ? 206 : 200 };
}

/** Refuses longer bodies: by the length that they name, or by counting those that name none as they come. */
export function atMost(bytes: number): MiddlewareHandler<Env> {
  const refuse = () => {
    throw new Refusal('tooLarge', 'this is too large');
  };
  const counted = bodyLimit({ maxSize: bytes, onError: refuse });
  return (context, next) => {
    const { headers } = context.env.incoming;
    // Counting makes a web stream of the body, which takes as long as answering.
    if (headers['transfer-encoding'] !== undefined) return counted(context, next);
    return Number(headers['content-length'] ?? 0) > bytes ? refuse() : next();
  };
}

/** For endpoints that use the database much: whoever asks takes turns with everybody else. */
export const inTurn: MiddlewareHandler<Env> = async (context, next) => {
  const caller = context.get('caller');
  // It is read before, since it may come as slowly as its sender likes.
  await context.req.text();
  await (caller ? context.get('turns').take(caller.id, next) : next());
};

/** A router on which every failure becomes a short answer and, if it is ours, a log line. */
export function router(): Http {
  const http = new Hono<Env>();
  http.onError((error, context) => {
    // The route and not the address, which can hold the code of a link that lets its holder in.
    const asked = `${context.req.method} ${routePath(context)}`;
    if (error instanceof Refusal) {
      log.info(`${asked} refused: ${error.message}`);
      return context.json({ success: false, error: error.message, code: error.code }, statusOf[error.code]);
    }
    const { incoming } = context.env;
    // Whoever goes away in the middle of a request is no fault of the server's.
    if (incoming.destroyed && !incoming.complete) {
      log.info(`${asked} broke off`);
      return context.body(null, 400);
    }
    log.error(`${asked} failed`, error);
    return context.json({ success: false, error: 'something went wrong on the server', code: 'internal' }, 500);
  });
  return http;
}
