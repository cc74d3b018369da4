/*
 * Makes accounts over HTTP, for tests that need somebody signed in without filling in forms.
 * signUp posts the address, reads the six-digit code from the development outbox and posts it
 * back. The session belongs to the request context that was passed in, so pages of the same
 * browser context share it.
 */
import { randomUUID } from 'node:crypto';

import type { APIRequestContext } from 'playwright-core';

import { write } from './records.ts';

export interface Account {
  id: string;
  email: string;
  password: string;
}

async function post<Answer>(request: APIRequestContext, path: string, data: object): Promise<Answer> {
  const response = await request.post(path, { data });
  if (!response.ok()) throw new Error(`${path} answered ${response.status()}: ${await response.text()}`);
  return (await response.json()) as Answer;
}

export const password = 'correct horse battery';
export const newEmail = (name: string) => `${name}.${randomUUID().slice(0, 8)}@example.com`;

/** What the last mail to an address brings; it arrives a moment after it was asked for. */
async function sentTo(request: APIRequestContext, to: string, wanted: RegExp): Promise<string> {
  // Looks again every 50 milliseconds and gives up after a minute, so a missing mail fails with a
  // message that names the address.
  for (const until = Date.now() + 60_000; Date.now() < until;) {
    const messages = (await (await request.get(`/dev/outbox?to=${encodeURIComponent(to)}`)).json()) as {
      body: string;
    }[];
    // Takes the first match in the order of the outbox, which therefore has to list the newest
    // mail first.
    const found = messages.map(({ body }) => wanted.exec(body)?.[0]).find(Boolean);
    if (found) return found;
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  throw new Error(`nothing like ${String(wanted)} has been sent to ${to}`);
}

export const codeFor = (request: APIRequestContext, to: string) => sentTo(request, to, /\b\d{6}\b/);
export const linkFor = (request: APIRequestContext, to: string) => sentTo(request, to, /http\S+/);

/** The team to which somebody is invited, and the browser of whoever runs it. */
interface Inviting {
  teamId: string;
  by: APIRequestContext;
}

/** Somebody new, who is signed in afterwards in the browser that `request` belongs to. */
export async function signUp(request: APIRequestContext, name = 'Ann', team?: Inviting): Promise<Account> {
  const email = newEmail(name.toLowerCase());
  // The invitation names the address, so it can be written before the account exists; the team's
  // id follows with the code.
  if (team) await write(team.by, 'createNarevoTeamInvites', { teamId: team.teamId, emailOrPhone: email });
  await post(request, '/api/auth/sign-up/email', { email, password, name });
  const otp = await codeFor(request, email);
  const { user } = await post<{ user: { id: string } }>(request, '/api/auth/email-otp/verify-email', {
    email,
    password,
    otp,
    ...(team && { team: team.teamId }),
  });
  return { id: user.id, email, password };
}

export const signIn = (request: APIRequestContext, { email, password }: Account): Promise<unknown> =>
  post(request, '/api/auth/sign-in/email', { email, password });
