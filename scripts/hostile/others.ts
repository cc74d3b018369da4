import { setTimeout as pause } from 'node:timers/promises';

import sharp from 'sharp';

import { password, type Account } from '../../server/testing/account.ts';

/** Milliseconds after which somebody gives up. */
const timeout = 10_000;

/**
 * Somebody who means no harm writes, looks things up, sends photos and signs in all the time, whatever the others do. Gives in
 * the end what didn't work.
 */
export function goOn(url: string, { id, email, token }: Account): () => Promise<string[]> {
  const faults = new Set<string>();
  const headers = { authorization: `Bearer ${token}`, 'x-client': 'app', 'content-type': 'application/json' };
  const asks = async (query: string, variables: object = {}) => {
    const body = JSON.stringify({ query, variables });
    return (await fetch(`${url}/graphql`, { method: 'POST', headers, body })).text();
  };
  /** Whoever is told to wait tries again for a while. */
  const works = async (what: string, work: () => Promise<string | undefined>) => {
    const began = performance.now();
    let wrong: string | undefined = 'nothing';
    while (wrong !== undefined && performance.now() - began < timeout) {
      wrong = await work().catch(String);
      if (wrong !== undefined) await pause(500);
    }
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

  let stopped = false;
  const going = (async () => {
    for (let round = 0; !stopped; round++) {
      await works('write', write);
      await works('look people up', lookUp);
      await works('send a photo', send);
      if (round % 5 === 0) await works('sign in', signIn);
      await pause(500);
    }
  })();
  return async () => {
    stopped = true;
    await going;
    return [...faults];
  };
}
