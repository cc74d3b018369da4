import type { ServerResponse } from 'node:http';
import { pipeline, Readable } from 'node:stream';
import { constants, createGzip, gzipSync } from 'node:zlib';

import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';

import { Held, Unsent } from '../capacity/held.ts';
import type { Turns } from '../capacity/turns.ts';
import { atMost, jsonBody, originOf, signedIn, type Http } from '../http.ts';
import { log } from '../log.ts';
import type { GraphQL } from './execute.ts';

const worthPacking = 10_000;
/** Bytes of a request. */
const longest = 2 * 1024 * 1024;

export function serveGraphQL(http: Http, graphql: GraphQL, turns: Turns, publicUrl: string | undefined): void {
  const unsent = new Unsent();
  const unread = new Held('too many long requests at once');
  http.post('/graphql', atMost(longest), async (context) => {
    const caller = signedIn(context);
    const { incoming, outgoing } = context.env;
    const length = Number(incoming.headers['content-length'] ?? longest);
    if (length > worthPacking) {
      unread.check(caller);
      unread.add(caller, length, outgoing);
    }
    // It may come as slowly as its sender likes; what it says is read in turn, since a long one takes its time.
    await context.req.text();
    const asker = { caller, origin: originOf(context, publicUrl) };
    const pieces = await turns.take(caller, async () => {
      unsent.check(caller);
      return graphql.answer(await jsonBody(context), asker);
    });
    const size = sizeOf(pieces);
    if (size > oneGo) unsent.add(caller, size, outgoing);
    send(outgoing, pieces, size, /\bgzip\b/.test(context.req.header('accept-encoding') ?? ''));
    return RESPONSE_ALREADY_SENT;
  });
}

/** Bytes that are packed and sent in one go, which costs least; only a longer answer comes in parts. */
const oneGo = 1024 * 1024;
const packing = { level: constants.Z_BEST_SPEED };

function send(response: ServerResponse, pieces: string[], size: number, packs: boolean): void {
  const packed = packs && size > worthPacking;
  const headers = {
    'content-type': 'application/json; charset=utf-8',
    vary: 'accept-encoding',
    ...(packed && { 'content-encoding': 'gzip' }),
  };
  if (size <= oneGo) {
    const bytes = bytesOf(pieces);
    const body = packed ? gzipSync(bytes, packing) : bytes;
    response.writeHead(200, { ...headers, 'content-length': body.length }).end(body);
    return;
  }
  response.writeHead(200, headers);
  const parts = Readable.from(partsOf(pieces));
  pipeline(packed ? [parts, createGzip(packing), response] : [parts, response], (error) => {
    if (error && error.code !== 'ERR_STREAM_PREMATURE_CLOSE') log.error('an answer could not be sent', error);
  });
}

const sizeOf = (pieces: string[]) => pieces.reduce((sum, piece) => sum + Buffer.byteLength(piece), 0);

/** Written one by one: making one long text of them first takes a hundred times as long. */
function bytesOf(pieces: string[]): Buffer {
  const bytes = Buffer.allocUnsafe(sizeOf(pieces));
  let at = 0;
  for (const piece of pieces) at += bytes.write(piece, at);
  return bytes;
}

function* partsOf(pieces: string[]): Generator<Buffer> {
  let from = 0;
  let size = 0;
  for (const [at, piece] of pieces.entries()) {
    size += piece.length;
    if (size < oneGo && at < pieces.length - 1) continue;
    yield bytesOf(pieces.slice(from, at + 1));
    from = at + 1;
    size = 0;
  }
}
