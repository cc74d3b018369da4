import { once } from 'node:events';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { createAdaptorServer } from '@hono/node-server';

import { childLoginWorkers } from './accounts/children.ts';
import { archiveWorkers } from './accounts/deletion.ts';
import { createAccounts, prepareAccounts } from './accounts/index.ts';
import { serveAccounts } from './accounts/routes.ts';
import { serverSecret } from './accounts/secret.ts';
import { Sessions } from './accounts/session.ts';
import { sweepAccounts } from './accounts/sweep.ts';
import { bookWorkers } from './books/make.ts';
import { serveBooks } from './books/routes.ts';
import { serveSamples } from './books/samples.ts';
import { Texts } from './capacity/space.ts';
import { Turns } from './capacity/turns.ts';
import { chatWorkers } from './chat/push.ts';
import { startEmbedded } from './db/embedded.ts';
import { openDatabase, type Database } from './db/index.ts';
import { checkLetters, prepareSearch } from './db/search.ts';
import { guardDoors, markAnswers } from './doors.ts';
import { GraphQL } from './graphql/execute.ts';
import { serveGraphQL } from './graphql/http.ts';
import { serveSubscriptions } from './graphql/subscriptions.ts';
import { PageTokens } from './graphql/tokens.ts';
import { router } from './http.ts';
import { importWorkers } from './imports/add.ts';
import { serveImports } from './imports/routes.ts';
import { keepUp, Jobs } from './jobs/index.ts';
import { serveAppNames } from './links/apps.ts';
import { serveLinks } from './links/index.ts';
import { invitationWorkers } from './links/invitations.ts';
import { announce } from './live/announce.ts';
import { Live } from './live/index.ts';
import { News } from './live/news.ts';
import type { Media } from './media/index.ts';
import { serveMedia } from './media/routes.ts';
import { spared } from './memory.ts';
import type { Outbox } from './messages/index.ts';
import { createOutbox } from './messages/outbox.ts';
import { pushWorkers } from './messages/push.ts';
import { servePages } from './pages/index.ts';
import { momentNewsWorkers } from './records/momentNews.ts';
import { promptWorkers } from './records/prompts.ts';
import { publishWorkers } from './records/publishing.ts';
import { teamNewsWorkers } from './records/teamNews.ts';
import { serveAssistant } from './rest/assist.ts';
import { serveClosedMoments } from './rest/closedMoments.ts';
import { serveConfig } from './rest/config.ts';
import { serveCopies } from './rest/copy.ts';
import { serveCrashes } from './rest/crashes.ts';
import { servePeople } from './rest/people.ts';
import { servePictures } from './rest/pictures.ts';
import { servePlaces } from './rest/places.ts';
import { servePreview } from './rest/preview.ts';
import { servePublic } from './rest/public.ts';
import { serveScans } from './rest/scans.ts';
import { serveStars } from './rest/stars.ts';
import { serveSuggestions } from './rest/suggest.ts';
import { serveSupport } from './rest/support.ts';
import { serveTeamCopies } from './rest/teamCopy.ts';
import { keyFor } from './secret.ts';
import { seed } from './seed/index.ts';
import { MediaWithSamples } from './seed/media.ts';
import type { Settings } from './settings.ts';
import { starWorkers } from './stars.ts';
import { prepareTables } from './tables/prepare.ts';
import { serveWeb } from './web.ts';
import { openWriter } from './writer/index.ts';

export interface Running {
  url: string;
  db: Database;
  outbox: Outbox;
  graphql: GraphQL;
  media: Media;
  stop(): Promise<void>;
}

/** Starts everything that the app needs, in the order in which one thing needs another; it ends the other way round. */
export async function startServer(settings: Settings): Promise<Running> {
  await using started = new AsyncDisposableStack();
  let { databaseUrl } = settings;
  if (!databaseUrl) {
    const embedded = await startEmbedded(`${settings.dataFolder}/postgres`);
    started.defer(() => embedded.stop());
    databaseUrl = embedded.url;
  }
  const db = openDatabase(databaseUrl, { connections: Math.max(5, spared(10)) });
  started.defer(() => db.close());
  await prepareTables(db);
  await checkLetters(db);
  await prepareSearch(db);
  const secret = await serverSecret(db, settings.secret);

  const outbox = createOutbox(db, keyFor(secret, 'messages'), settings);
  const accounts = createAccounts(db, outbox, keyFor(secret, 'accounts'), settings);
  await prepareAccounts(db, accounts);
  const sessions = new Sessions(accounts.api.getSession, settings.publicUrl);
  await seed(db, { samples: settings.samples });
  const media = new MediaWithSamples(db, settings, keyFor(secret, 'media'));
  const { dataFolder, mostTexts: most } = settings;
  const isHere = ['127.0.0.1', 'localhost'].includes(new URL(databaseUrl).hostname);
  const texts = new Texts(db, { most, folder: isHere ? dataFolder : undefined });
  const graphql = new GraphQL({
    db,
    texts,
    tokens: new PageTokens(keyFor(secret, 'pages')),
    media,
    announce,
    introspection: !settings.production,
  });

  // Whatever people ask for, some connections are left for everything else.
  const turns = new Turns(db.pool.options.max - 2);

  const http = router();
  markAnswers(http, settings);
  guardDoors(http, settings);
  const live = new Live(databaseUrl);
  http.get('/health', async (context) => {
    const ok = await live.isWell();
    return context.json({ ok }, ok ? 200 : 503);
  });
  servePages(http);
  servePictures(http);
  serveSamples(http, media);
  serveCrashes(http);
  serveAppNames(http, settings);
  serveConfig(http, db, settings);
  servePublic(http, graphql, turns, settings);
  await serveAccounts(http, db, accounts, sessions, settings);
  http.use(async (context, next) => {
    context.set('turns', turns);
    context.set('caller', await sessions.whoIs(context.req.raw.headers));
    // Answers from here on are for one person; those that may be kept say so themselves.
    context.header('cache-control', 'no-store');
    await next();
  });
  serveGraphQL(http, graphql, turns, settings.publicUrl);
  serveLinks(http, db, graphql, settings.publicUrl);
  servePreview(http, db);
  serveCopies(http, db, texts);
  serveTeamCopies(http, db, texts);
  serveImports(http, db, media, accounts.addresses);
  serveBooks(http, db);
  servePeople(http, db);
  serveClosedMoments(http, db);
  serveSupport(http, db, outbox);
  servePlaces(http, db, settings.geocoder);
  serveScans(http, db, media);
  const writer = openWriter(settings);
  serveStars(http, db);
  serveSuggestions(http, db, writer.write);
  serveAssistant(http, db, writer);
  serveMedia(http, db, media, settings.publicUrl);
  if (!settings.production)
    http.get('/dev/outbox', async (context) => context.json(await outbox.last(context.req.query('to'))));

  serveWeb(http, settings);

  started.defer(() => live.stop());
  await live.listen('sessions', sessions.ended);
  const news = new News(db);
  await news.start(live);
  await live.start();

  const server = createAdaptorServer({ fetch: http.fetch }) as Server;
  // A film takes its time over a slow line.
  server.requestTimeout = 60 * 60_000;
  // Proxies keep lines open for about a minute. One that ends just as they use it makes somebody's request fail.
  server.keepAliveTimeout = 75_000;
  // Before anybody can reach it: a new process takes live connections like the others.
  const endSubscriptions = await serveSubscriptions(server, live, news, graphql, sessions.whoIs, settings.publicUrl);
  await listen(server, settings);
  started.defer(async () => {
    const closed = once(server, 'close');
    server.close();
    // Whoever is waiting for an answer still gets it, unless it takes long.
    const finished = setInterval(() => server.closeIdleConnections(), 100);
    const late = setTimeout(() => server.closeAllConnections(), 3000);
    await closed;
    clearInterval(finished);
    clearTimeout(late);
  });
  started.defer(endSubscriptions);
  const url = `http://localhost:${(server.address() as AddressInfo).port}`;
  const books = bookWorkers(db, media);
  // A code that somebody waits for does not stand in line behind two hundred photos, nor a mail behind the phones of many.
  // A service that has stopped answering holds up its own messages alone.
  for (const jobs of [
    ...Object.entries(outbox.workers).map(([kind, send]) => new Jobs(db, { [kind]: send }, { atOnce: 4 })),
    new Jobs(db, {
      ...pushWorkers(db, outbox),
      ...chatWorkers(db, outbox),
      ...invitationWorkers(db, outbox, settings.publicUrl ?? url),
      ...starWorkers(db),
      ...childLoginWorkers(db, accounts.addresses, outbox),
    }),
    // Those who wait for a service that is slow hold up nobody else.
    new Jobs(db, promptWorkers(db, writer.write), { atOnce: 10 }),
    // Nor do news wait for the photos of somebody who sends thousands.
    new Jobs(db, media.workers),
    new Jobs(db, {
      ...publishWorkers(db),
      ...teamNewsWorkers(db),
      ...momentNewsWorkers(db),
      ...archiveWorkers(db),
      draw: media.draw,
      accounts: sweepAccounts(db, most),
    }),
    // A short book doesn't wait for a long one.
    new Jobs(db, { book: books.book }, { atOnce: 1, timeout: 30 }),
    new Jobs(db, { longBook: books.longBook }, { atOnce: 1, timeout: 30 }),
    // Somebody watches how far it is.
    new Jobs(db, importWorkers(db, accounts.addresses, outbox, keyFor(secret, 'imports')), { atOnce: 1 }),
  ]) {
    started.defer(() => jobs.stop());
    await jobs.start(live);
  }
  for (const regular of ['purge', 'accounts']) await keepUp(db, regular);

  const running = started.move();
  return {
    url,
    db,
    outbox,
    graphql,
    media,
    stop: () => running.disposeAsync(),
  };
}

async function listen(server: Server, { port, production, homeNetwork }: Settings): Promise<void> {
  // Of more connections at once than wait here, the system lets some wait for seconds.
  server.listen({ port, backlog: 4096, ...(!production && !homeNetwork && { host: '127.0.0.1' }) });
  try {
    await once(server, 'listening');
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    throw new Error(`Port ${port} is taken: end the program that uses it, or set PORT to another number.`, {
      cause: error,
    });
  }
}
