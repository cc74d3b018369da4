import type { IncomingMessage, Server } from 'node:http';

import { GraphQLError } from 'graphql';
import { useServer as serve } from 'graphql-ws/use/ws';
import { WebSocketServer, type WebSocket } from 'ws';

import { Turns } from '../capacity/turns.ts';
import { Refusal } from '../errors.ts';
import type { Caller } from '../http.ts';
import { recordsChannel } from '../live/announce.ts';
import type { Live } from '../live/index.ts';
import type { News } from '../live/news.ts';
import { log } from '../log.ts';
import type { Change } from '../writing.ts';
import { eventName, isOurs, type GraphQL, type GraphQLRequest, type Listener } from './execute.ts';
import { Open } from './open.ts';

/** Subscriptions that a socket may hold. It may begin as many, and some more with each second that it is open. */
const mostSubscriptions = 50;
const perSecond = 3;
/** Milliseconds between two questions whether a socket is still there. Proxies end lines that are quiet for a minute. */
const heartbeat = 25_000;
const mostSockets = 30;
/** Subscriptions of one person with documents that the app doesn't send: each is a question of its own at every event. */
const mostOwn = 20;
/** Bytes of events that wait until a socket takes them. */
const mostUnheard = 1024 * 1024;

interface Following {
  request: GraphQLRequest;
  asked: ReturnType<GraphQL['subscription']>;
  /** By which the other side of the socket knows this subscription. */
  id: string;
  socket: WebSocket;
  caller: string;
  origin: string;
}

interface Follower extends Listener {
  socket: WebSocket;
  /** Whether the document is none of the app's. */
  isOwn: boolean;
}

/** Events over the web socket: each subscriber gets a changed record as far as they may read it, or nothing. */
export async function serveSubscriptions(
  server: Server,
  live: Live,
  news: News,
  graphql: GraphQL,
  whoIs: (headers: Headers) => Promise<Caller | undefined>,
  publicUrl: string | undefined,
): Promise<() => Promise<void>> {
  /** Those who follow an event, by its name. */
  const followers = new Map<string, Set<Follower>>();
  let queue = Promise.resolve();
  /** Whoever listens with documents of their own is told by turns, and nobody else waits for that. */
  const turns = new Turns(1);
  /** Whoever comes back reads anew what they missed. */
  const sendAway = (listeners: readonly Follower[]) => {
    for (const { socket } of listeners) socket.close(1012, 'events were missed');
  };
  await live.listen(recordsChannel, (payload) => {
    const change = JSON.parse(payload) as Change;
    const tell = async () => {
      const { all = [], own = [] } = Object.groupBy(followers.get(eventName(change)) ?? [], ({ isOwn }) =>
        isOwn ? 'own' : 'all',
      );
      for (const [caller, listeners] of Map.groupBy(own, (follower) => follower.caller))
        turns
          // Whoever has left meanwhile is told nothing.
          .take(caller, () =>
            graphql.tell(
              change,
              listeners.filter(({ socket }) => socket.readyState === socket.OPEN),
            ),
          )
          .then(sendAway, () => sendAway(listeners));
      sendAway(await graphql.tell(change, all));
    };
    // One after the other: everybody hears of changes in their order, and requests keep the rest of the database.
    queue = queue.then(tell).catch((error: unknown) => log.error('an event could not be sent', error));
  });

  /** How many documents of their own each person listens with. */
  const own = new Map<string, number>();
  const countOwn = (caller: string, more: number) => {
    const count = (own.get(caller) ?? 0) + more;
    if (count) own.set(caller, count);
    else own.delete(caller);
  };

  const tooManyOwn = (request: GraphQLRequest, caller: string) =>
    !isOurs(request) && (own.get(caller) ?? 0) >= mostOwn
      ? [new GraphQLError('too many subscriptions with documents of your own', { extensions: { code: 'tooMany' } })]
      : undefined;

  const follow = ({ request, asked, id, socket, caller, origin }: Following): Open | { errors: GraphQLError[] } => {
    const errors = tooManyOwn(request, caller);
    if (errors) return { errors };
    const { field, key, given } = asked;
    const start = `{"id":${JSON.stringify(id)},"type":"next","payload":{"data":{${JSON.stringify(key)}:`;
    const send = (json: string) => {
      // Whoever doesn't listen any more reads anew what they missed, once they come back.
      if (socket.bufferedAmount > mostUnheard) socket.terminate();
      else socket.send(`${start}${json}}}}`);
    };
    if (field === 'news') return new Open(news.follow(caller, given, (what) => send(JSON.stringify(what))));
    const listeners = followers.get(field) ?? new Set();
    followers.set(field, listeners);
    const isOwn = !isOurs(request);
    const listener: Follower = { request, caller, origin, send, socket, isOwn };
    listeners.add(listener);
    if (isOwn) countOwn(caller, 1);
    return new Open(() => {
      if (listeners.delete(listener) && isOwn) countOwn(caller, -1);
    });
  };

  interface Held {
    caller?: Caller;
    origin: string;
    since: number;
    begun: number;
  }
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 32 * 1024 });
  const held = new Map<WebSocket, Caller>();
  /** How many each person has. */
  const counts = new Map<string, number>();
  await live.listen('sessions', (ended) => {
    for (const [socket, { session }] of held) if (session === ended) socket.close(4403, 'signed out');
  });
  // Whoever comes back reads anew what they missed.
  live.onGap(() => {
    news.forget();
    for (const client of sockets.clients) client.close(1012, 'events were missed');
  });
  const served = serve<{ authorization?: unknown }, Partial<Held>>(
    {
      onConnect: async (context) => {
        const { request } = context.extra as { request: IncomingMessage };
        const headers = new Headers();
        for (const [name, value] of Object.entries(request.headers))
          if (typeof value === 'string') headers.set(name, value);
        const token = context.connectionParams?.authorization;
        if (typeof token === 'string') headers.set('authorization', token);
        const { socket } = context.extra;
        const ask = () =>
          whoIs(headers).catch((error: unknown) => {
            log.warn('nobody can be recognised just now', error);
            socket.close(1013, 'try again later');
          });
        const caller = await ask();
        const origin = publicUrl ?? `http://${request.headers['host']}`;
        Object.assign(context.extra, { caller, origin, since: Date.now(), begun: 0 });
        const count = (caller && counts.get(caller.id)) ?? 0;
        if (!caller || count >= mostSockets) return false;
        held.set(socket, caller);
        counts.set(caller.id, count + 1);
        // The session may have ended while it was looked up: nobody knew of this socket then.
        return (await ask()) !== undefined;
      },
      onClose: ({ extra: { socket } }) => {
        const { id } = held.get(socket) ?? {};
        if (!id) return;
        held.delete(socket);
        const rest = counts.get(id)! - 1;
        if (rest) counts.set(id, rest);
        else counts.delete(id);
      },
      subscribe: (args) => follow(args.contextValue as Following),
      onSubscribe: async (context, id, payload) => {
        const { caller, origin = '', socket, since = 0, begun = 0 } = context.extra;
        context.extra.begun = begun + 1;
        const open = Object.keys(context.subscriptions).length;
        if (open > mostSubscriptions || begun > mostSubscriptions + (perSecond * (Date.now() - since)) / 1000) {
          socket.terminate();
          return [new GraphQLError('too many subscriptions')];
        }
        const full = tooManyOwn(payload, caller!.id);
        if (full) return full;
        try {
          await graphql.learn(payload, caller!.id);
          const asked = graphql.subscription(payload);
          return {
            schema: graphql.schema,
            document: asked.document,
            operationName: payload.operationName ?? undefined,
            contextValue: { request: payload, asked, id, socket, caller: caller!.id, origin } satisfies Following,
          };
        } catch (error) {
          if (error instanceof Refusal) return [new GraphQLError(error.message, { extensions: { code: error.code } })];
          throw error;
        }
      },
    },
    sockets,
    heartbeat,
  );

  server.on('upgrade', (request, socket, head) => {
    if (request.url?.startsWith('/graphql'))
      sockets.handleUpgrade(request, socket, head, (client) => sockets.emit('connection', client, request));
    else socket.destroy();
  });
  return async () => {
    for (const client of sockets.clients) client.terminate();
    await served.dispose();
  };
}
