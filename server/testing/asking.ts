/*
 * Posts JSON to a server, as a given person or as nobody, and boils each answer down to one string
 * that a test can compare.
 */
import type { Person } from './index.ts';

export const app = { 'content-type': 'application/json', 'x-client': 'app' };

/** Asks a server's accounts, and gives the answer's code, or what came with a success. */
export const asking = (url: () => string) => {
  // A refusal's code wins over ids, and "ok" stands for a success that names none; a body that
  // isn't JSON throws.
  async function ask(by: Person | null, path: string, body: object): Promise<string> {
    const init = { method: 'POST', headers: app, body: JSON.stringify(body) };
    const response = await (by ? by.fetch(path, init) : fetch(`${url()}${path}`, init));
    const answer = (await response.json()) as { code?: string; UserSub?: string; user?: { id: string } };
    return answer.code ?? answer.UserSub ?? answer.user?.id ?? 'ok';
  }
  const signIn = (login: string, password: string, newPassword?: string) =>
    ask(null, '/api/auth/sign-in/email', { email: login, password, newPassword });
  return { ask, signIn };
};
