import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { chromium, type Locator } from 'playwright-core';

import { launchOptions } from '../browser.ts';

interface Frame {
  picture: Buffer;
  /** Seconds. */
  at: number;
}

const logo = path.join(import.meta.dirname, '../../src/assets/logo.svg');

/** Everything is played so many times slower than the film shows it: a busy machine draws too few pictures otherwise. */
const SLOWLY = 2.5;

/** A phone with a finger that shows where it presses, and a camera on its screen. */
export async function openStage(baseURL: string, locale: string, viewport: { width: number; height: number }) {
  // The camera follows the browser's own scale, not the page's.
  const browser = await chromium.launch({ ...launchOptions, args: ['--force-device-scale-factor=2'] });
  const context = await browser.newContext({ baseURL, locale, viewport, deviceScaleFactor: 2, hasTouch: true });
  // What the account says about its language comes later than a choice on this device.
  await context.addInitScript((language) => {
    localStorage.setItem('LanguageUnsaved', language);
    localStorage.setItem('skipTemplateTour', 'skipped');
  }, locale);
  // The film is for everybody, and begins on a developer's machine.
  await context.route(/logo-dev/, (route) => route.fulfill({ path: logo }));
  const page = await context.newPage();
  const pause = (milliseconds: number) => page.waitForTimeout(milliseconds * SLOWLY);
  const type = (text: string, delay: number) => page.keyboard.type(text, { delay: delay * SLOWLY });
  const moveTo = (place: { x: number; y: number; pressed?: boolean }) =>
    page.evaluate(moveFinger, { time: 500 * SLOWLY, ...place });

  /** Where something is once it no longer moves. */
  const placeOf = async (target: Locator) => {
    let before = (await target.boundingBox())!;
    for (;;) {
      await page.waitForTimeout(100);
      const box = (await target.boundingBox())!;
      if (box.x === before.x && box.y === before.y) return box;
      before = box;
    }
  };
  /** Moves the finger to something. */
  const point = async (target: Locator) => {
    await target.waitFor();
    const box = await placeOf(target);
    const place = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
    await moveTo(place);
    await pause(600);
    return place;
  };
  const tap = async (target: Locator) => {
    const place = await point(target);
    await moveTo({ ...place, pressed: true });
    await pause(200);
    await page.mouse.click(place.x, place.y);
    await moveTo(place);
  };

  let frames: Frame[] = [];
  /** Seconds that were left out so far. */
  let skipped = 0;
  let skipping = false;
  const film = (picture: Buffer, time: number) => {
    if (!skipping) frames.push({ picture, at: time / SLOWLY - skipped });
  };

  /** Films what `play` does, for as long as it takes. */
  const record = async (play: () => Promise<void>): Promise<Frame[]> => {
    frames = [];
    const camera = await context.newCDPSession(page);
    camera.on('Page.screencastFrame', ({ data, metadata, sessionId }) => {
      film(Buffer.from(data, 'base64'), metadata.timestamp!);
      void camera.send('Page.screencastFrameAck', { sessionId });
    });
    await camera.send('Page.startScreencast', { format: 'png' });
    await play();
    await camera.send('Page.stopScreencast');
    film(frames.at(-1)!.picture, Date.now() / 1000);
    return frames;
  };

  /** Leaves out of the film how a photo comes in. */
  const skipToPhoto = async (within: Locator) => {
    const began = Date.now();
    skipping = true;
    await within.waitFor();
    const isThere = (element: Element) =>
      [...element.querySelectorAll('img')].some(({ width, naturalWidth }) => width > 200 && naturalWidth > 0);
    while (!(await within.evaluate(isThere))) await pause(20);
    await pause(200);
    const picture = await page.screenshot();
    skipped += (Date.now() - began) / 1000 / SLOWLY;
    skipping = false;
    // The camera sees only what changes.
    film(picture, Date.now() / 1000);
  };
  return { page, point, tap, pause, type, record, skipToPhoto, close: () => browser.close() };
}

function moveFinger({ x, y, time, pressed = false }: { x: number; y: number; time: number; pressed?: boolean }) {
  const finger = document.getElementById('finger') ?? document.body.appendChild(document.createElement('div'));
  finger.id = 'finger';
  Object.assign(finger.style, {
    position: 'fixed',
    left: '-22px',
    top: '-22px',
    width: '44px',
    height: '44px',
    zIndex: '99999',
    pointerEvents: 'none',
    borderRadius: '50%',
    background: 'rgba(60, 70, 90, 0.35)',
    border: '2px solid rgba(255, 255, 255, 0.9)',
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.3)',
    transition: `transform ${time}ms ease-in-out`,
    transform: `translate(${x}px, ${y}px) scale(${pressed ? 0.7 : 1})`,
  });
}

// Every phone plays these, and begins before all of it has come.
const encoding = '-c:v libx264 -preset slow -crf 27 -pix_fmt yuv420p -profile:v main -movflags +faststart -an';

/** What the encoder is told for a film that lasts so many seconds, however busy the machine was. */
export function films(frames: readonly Frame[], seconds: number): string[] {
  const speed = seconds / (frames.at(-1)!.at - frames[0]!.at);
  return ['-vf', `setpts=PTS*${speed},fps=30,scale=720:-2`, ...encoding.split(' ')];
}

/** Writes frames into a film or moving picture; the encoder goes by the file's name. */
export async function encode(frames: Frame[], options: string[], file: string): Promise<void> {
  const folder = await mkdtemp(path.join(tmpdir(), 'film-'));
  try {
    const lines = await Promise.all(
      frames.map(async ({ picture, at }, number) => {
        await writeFile(path.join(folder, `${number}.png`), picture);
        const next = frames[number + 1];
        return `file ${number}.png${next ? `\nduration ${(next.at - at).toFixed(3)}` : ''}`;
      }),
    );
    await writeFile(path.join(folder, 'frames'), lines.join('\n'));
    const input = ['-f', 'concat', '-i', path.join(folder, 'frames')];
    const encoder = spawn('ffmpeg', ['-y', '-loglevel', 'error', ...input, ...options, file], { stdio: 'inherit' });
    const [code] = (await once(encoder, 'exit')) as [number];
    if (code !== 0) throw new Error(`ffmpeg could not write ${file}`);
  } finally {
    await rm(folder, { recursive: true });
  }
}
