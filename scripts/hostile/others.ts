import { setTimeout as pause } from 'node:timers/promises';
import { isMainThread, parentPort, Worker, workerData } from 'node:worker_threads';

import { createClient } from 'graphql-ws';
import sharp from 'sharp';
import { WebSocket } from 'ws';

import { password, type Account } from '../../server/testing/account.ts';
import { subscriptions } from '../../src/graphql/subscriptions.ts';
import { openBuried } from './buried.ts';

/** Milliseconds after which somebody gives up. A book takes a while even when nobody else is there. */
const timeout = 10_000;
const bookTimeout = 60_000;

export interface Lived {
  /** What didn't work. */
  faults: string[];
  /** Milliseconds that each thing took, by what it was. */
  times: Map<string, number[]>;
}

type People = [url: string, person: Account, friends: readonly [Account, Account]];

/**
 * Somebody who means no harm writes, looks things up, sends photos, signs in and has books made all the
 * time, and two friends talk, whatever the others do. They have a thread of their own: what the others' requests cost
 * whoever makes them is no fault of the server's.
 */
export function goOn(...people: People): () => Promise<Lived> {
  const worker = new Worker(new URL(import.meta.url), { workerData: people });
  const lived = new Promise<Lived>((resolve, reject) => worker.once('message', resolve).once('error', reject));
  // Whoever stops it hears of that.
  lived.catch(() => undefined);
  return () => {
    worker.postMessage('stop');
    return lived.finally(() => worker.terminate());
  };
}

function live(...[url, { id, email, token }, [writer, reader]]: People): () => Promise<Lived> {
  const faults = new Set<string>();
  const times = new Map<string, number[]>();
  const headers = { authorization: `Bearer ${token}`, 'x-client': 'app', 'content-type': 'application/json' };
  const asks = async (query: string, variables: object = {}, by = token) => {
    const body = JSON.stringify({ query, variables });
    const own = { ...headers, authorization: `Bearer ${by}` };
    return (await fetch(`${url}/graphql`, { method: 'POST', headers: own, body })).text();
  };
  /** Whoever is told to wait tries again for a while. */
  const works = async (what: string, work: () => Promise<string | undefined>, most = timeout) => {
    const began = performance.now();
    let wrong: string | undefined = 'nothing';
    while (wrong !== undefined && performance.now() - began < most) {
      wrong = await work().catch(String);
      if (wrong !== undefined) await pause(500);
    }
    times.set(what, [...(times.get(what) ?? []), performance.now() - began]);
    if (wrong !== undefined) faults.add(`somebody else cannot ${what}: ${wrong.slice(0, 300)}`);
  };

  const write = async () => {
    const query = 'mutation ($input: CreateNarevoMomentInput!) { createNarevoMoment(input: $input) { id } }';
    const answer = await asks(query, { input: { userId: id, storybookId: 'private', title: 'Another day' } });
    return answer.includes('"errors"') ? answer : undefined;
  };
  let people = 0;
  const lookUp = async () => {
    const answer = await asks('{ listNarevoUsers { items { id } } }');
    const found = answer.match(/"id"/g)?.length ?? 0;
    // Nobody leaves the account while this goes on.
    if (found < people) return `of ${people} people ${found} are there`;
    people = found;
    return undefined;
  };
  const send = async () => {
    const photo = await sharp({ create: { width: 40, height: 30, channels: 3, background: 'red' } })
      .png()
      .toBuffer();
    const sent = await fetch(`${url}/media/images/${crypto.randomUUID()}.png`, { method: 'PUT', headers, body: photo });
    return sent.ok ? undefined : sent.text();
  };
  let device = '';
  const signIn = async () => {
    const body = JSON.stringify({ email, password });
    // They sit somewhere else than those who want to keep them out.
    const known = { ...headers, authorization: '', 'x-device': device, 'x-forwarded-for': '203.0.113.9' };
    const answer = await fetch(`${url}/api/auth/sign-in/email`, { method: 'POST', headers: known, body });
    device = answer.headers.get('x-device') ?? device;
    return answer.ok ? undefined : answer.text();
  };

  /** What the one who reads hears, and who waits for it. */
  const awaited = new Map<string, () => void>();
  const line = createClient({
    url: `${url.replace('http', 'ws')}/graphql`,
    webSocketImpl: WebSocket,
    connectionParams: { authorization: `Bearer ${reader.token}` },
    retryAttempts: Infinity,
  });
  line.subscribe<{ onCreateNarevoChannelMessage: { content: string } }>(
    { query: subscriptions.onCreateNarevoChannelMessage },
    {
      next: ({ data }) => awaited.get(data!.onCreateNarevoChannelMessage.content)?.(),
      error: () => 0,
      complete: () => 0,
    },
  );
  const create = async (record: string, input: object, by?: string) => {
    const query = `mutation ($input: Create${record}Input!) { made: create${record}(input: $input) { id } }`;
    const answer = await asks(query, { input }, by);
    return (
      (JSON.parse(answer) as { data?: { made: { id: string } | null } }).data?.made?.id ??
      Promise.reject(new Error(answer))
    );
  };
  let channelId: string | undefined;
  const talk = async (most = timeout) => {
    channelId ??= await create('NarevoChannel', { createdByUserId: writer.id, user2Id: reader.id }, writer.token);
    const content = crypto.randomUUID();
    const heard = new Promise<void>((resolve) => awaited.set(content, resolve));
    await create('NarevoChannelMessage', { channelId, senderId: writer.id, content }, writer.token);
    const late = await Promise.race([heard, pause(most, 'the friend hears nothing')]);
    awaited.delete(content);
    return late ?? undefined;
  };
  /** News that wait in the same line as other work: whoever follows somebody hears of each public journal. */
  const hear = async () => {
    const storybookId = await create(
      'NarevoStorybook',
      { userId: writer.id, name: 'New', astate: 'public' },
      writer.token,
    );
    const told = `{ NarevoNotificationsByUser(userId: "${reader.id}", limit: 5000) { items { narevoNotificationTargetStorybookId } } }`;
    const until = performance.now() + timeout;
    while (!(await asks(told, {}, reader.token)).includes(storybookId)) {
      if (performance.now() > until) return 'no follower hears of it';
      await pause(200);
    }
    await asks(`mutation { deleteNarevoStorybook(input: { id: "${storybookId}" }) { id } }`, {}, writer.token);
    return undefined;
  };
  let book: string | undefined;
  const print = async () => {
    if (!book) {
      const storybookId = await create('NarevoStorybook', { userId: id, name: 'Short', astate: 'private' });
      for (const title of ['One', 'Two', 'Three']) await create('NarevoMoment', { userId: id, storybookId, title });
      book = await create('NarevoUserEbook', { userId: id, storybookId, ebookThemeId: 'linen' });
    }
    const body = JSON.stringify({ theme: 'linen', eBook: { id: book }, type: 'ebook' });
    const asked = await fetch(`${url}/v1/ebook`, { method: 'POST', headers, body });
    if (!asked.ok) return asked.text();
    for (;;) {
      const answer = await asks(`{ getNarevoUserEbook(id: "${book}") { making ebookPath } }`);
      if (answer.includes('"making":null')) return undefined;
      if (!answer.includes('"making":"making"')) return answer;
      await pause(200);
    }
  };

  let stopped = false;
  const going = (async () => {
    // The line opens with the first word that gets through.
    for (let tries = 0; tries < 10; tries++) if (!(await talk(1000).catch(String))) break;
    await create('NarevoUserfollower', { followerId: reader.id, userId: writer.id }, reader.token).catch(
      () => undefined,
    );
    for (let round = 0; !stopped; round++) {
      await works('write', write);
      await works('look people up', lookUp);
      await works('send a photo', send);
      await works('talk', () => talk());
      if (round % 5 === 0) await works('sign in', signIn);
      if (round % 5 === 1)
        await works('open a journal below which strangers write', () =>
          openBuried(url, (query, variables) => asks(query, variables, writer.token)),
        );
      // Nobody hears of more than ten in a day.
      if (round % 10 === 2 && round < 50) await works('hear of a new journal', hear);
      // Nobody may send more than 300 messages in five minutes.
      await pause(1200);
    }
  })();
  const printing = (async () => {
    while (!stopped) {
      await works('have a book made', print, bookTimeout);
      // Nobody may have more than sixty in an hour.
      await pause(15_000);
    }
  })();
  return async () => {
    stopped = true;
    await Promise.all([going, printing]);
    await line.dispose();
    return { faults: [...faults], times };
  };
}

if (!isMainThread) {
  const stop = live(...(workerData as People));
  parentPort!.once('message', () => void stop().then((lived) => parentPort!.postMessage(lived)));
}
