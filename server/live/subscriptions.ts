import type { Server } from 'node:http';

import type { ExecutionResult } from 'graphql';
import { useServer as serve } from 'graphql-ws/use/ws';
import { WebSocketServer, type WebSocket } from 'ws';

import type { Caller } from '../accounts/session.ts';
import type { Querier } from '../db/index.ts';
import { eventName, type GraphQL, type GraphQLRequest } from '../graphql/execute.ts';
import { log } from '../log.ts';
import type { Change } from '../records/write.ts';
import { Live } from './index.ts';
import { Queue } from './queue.ts';

const channel = 'records';

/** Tells every server what has changed, once the transaction holds. */
export async function announce(tx: Querier, changes: Change[]): Promise<void> {
  for (const change of changes) await Live.tell(tx, channel, JSON.stringify(change));
}

interface Subscriber {
  request: GraphQLRequest;
  wants: string;
  caller: string;
  origin: string;
  send(event: ExecutionResult): void;
}

/** Events over the web socket: each subscriber gets a changed record as far as they may read it, or nothing. */
export async function serveSubscriptions(
  server: Server,
  live: Live,
  graphql: GraphQL,
  whoIs: (headers: Headers) => Promise<Caller | undefined>,
): Promise<() => Promise<void>> {
  const subscribers = new Set<Subscriber>();
  await live.listen(channel, (payload) => {
    const change = JSON.parse(payload) as Change;
    const name = eventName(change);
    for (const subscriber of subscribers) {
      if (subscriber.wants !== name) continue;
      graphql
        .event(subscriber.request, change, subscriber)
        .then((event) => event && subscriber.send(event))
        .catch((error: unknown) => log.error('an event could not be sent', error));
    }
  });

  const follow = (request: GraphQLRequest, caller: string, origin: string): Queue<ExecutionResult> => {
    const queue = new Queue<ExecutionResult>(() => void subscribers.delete(subscriber));
    const subscriber: Subscriber = { request, wants: graphql.subscribedField(request), caller, origin, send: (event) => queue.push(event) };
    subscribers.add(subscriber);
    return queue;
  };

  interface Held {
    caller?: Caller;
    origin: string;
  }
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 256 * 1024 });
  const held = new Map<WebSocket, string>();
  await live.listen('sessions', (ended) => {
    for (const [socket, session] of held) if (session === ended) socket.close(4403, 'signed out');
  });
  const served = serve<{ authorization?: unknown }, Partial<Held>>(
    {
      schema: graphql.schema,
      onConnect: async (context) => {
        const { request } = context.extra as { request: { headers: Record<string, string | undefined> } };
        const headers = new Headers();
        const token = context.connectionParams?.authorization;
        if (typeof token === 'string') headers.set('authorization', token);
        else if (request.headers['cookie']) headers.set('cookie', request.headers['cookie']);
        const caller = await whoIs(headers);
        Object.assign(context.extra, { caller, origin: `http://${request.headers['host']}` });
        if (caller) held.set(context.extra.socket, caller.session);
        return caller !== undefined;
      },
      onClose: (context) => void held.delete(context.extra.socket),
      subscribe: (args) => {
        const { request, caller, origin } = args.contextValue as Held & { request: GraphQLRequest };
        return follow(request, caller!.id, origin);
      },
      onSubscribe: (context, _id, payload) => {
        const { document } = graphql.prepare(payload).known;
        const { caller, origin } = context.extra;
        return { schema: graphql.schema, document, operationName: payload.operationName ?? undefined, contextValue: { request: payload, caller, origin } };
      },
    },
    sockets,
  );

  server.on('upgrade', (request, socket, head) => {
    if (request.url?.startsWith('/graphql')) sockets.handleUpgrade(request, socket, head, (client) => sockets.emit('connection', client, request));
    else socket.destroy();
  });
  return async () => {
    for (const client of sockets.clients) client.terminate();
    await served.dispose();
  };
}
