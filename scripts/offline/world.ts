/*
 * Starts a server on a fresh temporary folder, then a browser and two devices, and hands them out
 * with one function that closes them all. Each thing is registered for closing once it is open, so
 * a failure halfway still closes what came before it, in reverse order.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { chromium } from 'playwright-core';

import { startServer } from '../../server/app.ts';
import { readSettings } from '../../server/settings.ts';
import { launchOptions } from '../browser.ts';
import { dice } from '../dice.ts';
import { bundlePage } from './bundle.ts';
import { openDevice } from './devices.ts';

/** A server with nothing on it, and one person with two devices. Closing it leaves nothing behind. */
export async function openWorld(seed: number) {
  await using opened = new AsyncDisposableStack();
  const folder = await mkdtemp(path.join(tmpdir(), 'narevo-offline-'));
  opened.defer(() => rm(folder, { recursive: true, force: true }));
  process.env['NODE_ENV'] = 'test';
  const server = await startServer(
    readSettings({ ...process.env, PORT: '0', DATA_DIR: folder, DATABASE_URL: '', SEED: 'none' }),
  );
  opened.defer(() => server.stop());
  // Who interrupts the run has everything closed in order, by us.
  const browser = await chromium.launch({
    ...launchOptions,
    handleSIGINT: false,
    handleSIGTERM: false,
    handleSIGHUP: false,
  });
  opened.defer(() => browser.close());

  const files = await bundlePage();
  // A seed of 7 gives the devices dice from 8 and 9: different ones, yet the same in a repeated
  // run.
  const first = await openDevice(browser, server.url, files, dice(seed + 1));
  opened.defer(first.line.close);
  const second = await openDevice(browser, server.url, files, dice(seed + 2), first.account);
  opened.defer(second.line.close);
  // Without this move, `await using` would close everything on return.
  const all = opened.move();
  // Later callers wait for the same closing; a second `disposeAsync` would resolve at once, with
  // the first still under way.
  let closing: Promise<void> | undefined;
  return { server, devices: [first, second] as const, close: () => (closing ??= all.disposeAsync()) };
}
export type World = Awaited<ReturnType<typeof openWorld>>;
