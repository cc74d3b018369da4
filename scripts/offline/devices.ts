import { setTimeout as pause } from 'node:timers/promises';

import type { Browser } from 'playwright-core';

import { signIn, signUp, type Account } from '../../e2e/account.ts';
import type { Dice } from '../dice.ts';
import { openLine } from './line.ts';
import type { Device as Page } from './page.tsx';

export type Device = Awaited<ReturnType<typeof openDevice>>;

/** A browser of its own, on a line of its own, with the app open and somebody signed in: a new person if none is named. */
export async function openDevice(
  browser: Browser,
  server: string,
  files: Map<string, string | Uint8Array>,
  dice: Dice,
  known?: Account,
) {
  const line = await openLine(server, dice);
  const context = await browser.newContext({ baseURL: line.url });
  const complaints: string[] = [];
  await context.route(
    ({ pathname }) => files.has(pathname),
    (route) => {
      const { pathname } = new URL(route.request().url());
      const body = files.get(pathname)!;
      const contentType =
        pathname === '/' ? 'text/html' : pathname.endsWith('.js') ? 'text/javascript' : 'application/octet-stream';
      return route.fulfill({ contentType, body: typeof body === 'string' ? body : Buffer.from(body) });
    },
  );
  const account = known ?? (await signUp(context.request));
  if (known) await signIn(context.request, known);

  async function start() {
    const page = await context.newPage();
    page.on('pageerror', (error) => complaints.push(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load resource'))
        complaints.push(message.text());
    });
    await page.goto('/');
    await page.waitForFunction(() => 'device' in window);
    return page;
  }
  let page = await start();

  /** Does what the page offers under this name. */
  const call = <Name extends keyof Page>(name: Name, ...given: Parameters<Page[Name]>) =>
    page.evaluate(([asked, values]) => (window.device[asked] as (...values: unknown[]) => unknown)(...values), [
      name,
      given as unknown[],
    ] as const) as Promise<Awaited<ReturnType<Page[Name]>>>;

  return {
    account,
    line,
    call,
    complaints,
    connect: (connected: boolean) => context.setOffline(!connected),
    reopen: async () => {
      await page.close();
      page = await start();
    },
  };
}

/** Looks again and again until there is something to see, or the time is over. */
export async function seen<Sight>(
  look: () => Promise<Sight | undefined | false>,
  timeout: number,
): Promise<Sight | undefined> {
  const end = performance.now() + timeout;
  for (;;) {
    const sight = await look();
    if (sight !== undefined && sight !== false) return sight;
    if (performance.now() > end) return undefined;
    await pause(20);
  }
}
