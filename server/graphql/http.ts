import type { ServerResponse } from 'node:http';
import { pipeline, Readable } from 'node:stream';
import { constants, createGzip } from 'node:zlib';

import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';

import { atMost, jsonBody, originOf, signedIn, type Http } from '../http.ts';
import { log } from '../log.ts';
import type { GraphQL } from './execute.ts';

const worthPacking = 10_000;

export function serveGraphQL(http: Http, graphql: GraphQL, publicUrl: string | undefined): void {
  http.post('/graphql', atMost(2 * 1024 * 1024), async (context) => {
    const caller = signedIn(context);
    const pieces = await graphql.answer(await jsonBody(context), { caller, origin: originOf(context, publicUrl) });
    send(context.env.outgoing, pieces, /\bgzip\b/.test(context.req.header('accept-encoding') ?? ''));
    return RESPONSE_ALREADY_SENT;
  });
}

/** Sends the pieces as they are: putting a long answer together first takes several times as long as all the rest. */
function send(response: ServerResponse, pieces: string[], packs: boolean): void {
  const size = pieces.reduce((sum, piece) => sum + Buffer.byteLength(piece), 0);
  const headers = { 'content-type': 'application/json; charset=utf-8', vary: 'accept-encoding' };
  if (packs && size > worthPacking) {
    response.writeHead(200, { ...headers, 'content-encoding': 'gzip' });
    pipeline(Readable.from(pieces), createGzip({ level: constants.Z_BEST_SPEED }), response, (error) => {
      if (error && error.code !== 'ERR_STREAM_PREMATURE_CLOSE') log.error('an answer could not be packed', error);
    });
    return;
  }
  response.writeHead(200, { ...headers, 'content-length': size });
  response.cork();
  for (const piece of pieces) response.write(piece);
  response.end();
  response.uncork();
}
