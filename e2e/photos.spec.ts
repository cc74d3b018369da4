/*
 * Picks photos and films made on the spot, and checks how they look from the moment they are
 * picked until the server's copy has taken over. `beginMoment` signs a person up and leaves the
 * editor open, `pick` hands over the files, and the checks then measure the drawn elements. Where
 * a state may last only a frame, or movement adds up while loading, a script inside the page keeps
 * count on `window`, and the test reads the number afterwards.
 */
import { expect, test, type Page } from '@playwright/test';
import sharp from 'sharp';

import { signUp } from './account.ts';
import { pick, press, says } from './forms.ts';
import { beginMoment } from './moments.ts';

/**
 * Gives the unfinished sharp image and not its bytes, so that a caller can still add metadata
 * before `toBuffer`.
 */
const picture = (width: number, height: number) =>
  sharp({ create: { width, height, channels: 3, background: '#3070c0' } }).jpeg();

/** Width by height of each photo that has come, and whether all of it shows. */
const photos = (page: Page) =>
  page
    .getByRole('article')
    .locator('img[alt]:not([alt=""])')
    .evaluateAll((images: HTMLImageElement[]) =>
      images
        .filter(({ naturalWidth }) => naturalWidth > 1)
        .map((image) => {
          const { width, height } = image.getBoundingClientRect();
          // Compares the shape of the box with that of the file. An 800 by 500 photo has 1.6:
          // drawn at 400 by 250 it is whole, at 400 by 300 the box has 1.33 and the photo counts
          // as cut.
          const whole = Math.abs(width / height - image.naturalWidth / image.naturalHeight) < 0.02;
          return `${width > height ? 'wide' : 'tall'}${whole ? '' : ', cut'}`;
        }),
    );

test('all picked photos are there, whole and in their room, and come by themselves to whoever is reading', async ({
  page,
  context,
}) => {
  const journal = await beginMoment(page);
  // A tab of the same context, so the same person reads. It is open before anything is saved and
  // isn't reloaded until the photos have shown up in it.
  const reader = await context.newPage();
  await reader.goto(journal);
  await reader.getByRole('button', { name: 'Note', exact: true }).waitFor();

  // Orientation 6 means a quarter turn: the pixels are stored as 900 by 600 but show as 600 by
  // 900. So the first photo has to come out as 'tall', and the other four, at 800 by 500, as
  // 'wide'.
  const upright = await picture(900, 600).withMetadata({ orientation: 6 }).toBuffer();
  const files = [upright, ...(await Promise.all(Array.from({ length: 4 }, () => picture(800, 500).toBuffer())))];
  await pick(
    page,
    files.map((buffer, place) => ({ name: `${place}.jpg`, mimeType: 'image/jpeg', buffer })),
  );
  await expect(page.getByRole('group', { name: '1 / 5' })).toBeVisible();
  await page.getByRole('button', { name: 'Save', exact: true }).click();

  // Lists draw what is near.
  await expect.poll(async () => (await photos(reader)).slice(0, 2)).toEqual(['tall', 'wide']);

  await reader.addInitScript(() => {
    Object.assign(window, { moved: 0 });
    // Adds up the browser's scores for content that jumps while loading. `buffered` also delivers
    // the shifts from before the observer started.
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries())
        (window as unknown as { moved: number }).moved += (entry as unknown as { value: number }).value;
    }).observe({ type: 'layout-shift', buffered: true });
  });
  // The page remembers what it has seen a while later.
  await expect(async () => {
    // Each load begins with a fresh `window`, so the sum starts at 0 again, and one calm load is
    // enough to pass.
    await reader.reload();
    await expect.poll(async () => (await photos(reader)).slice(0, 2)).toEqual(['tall', 'wide']);
    expect(await reader.evaluate(() => (window as unknown as { moved: number }).moved)).toBeLessThan(0.01);
  }).toPass();
});

test('what was picked stays on the screen until the server’s copy can be drawn, also as a cover', async ({ page }) => {
  /** Notes how often a picture that was there is gone in a later frame. */
  const watch = () =>
    page.evaluate(() => {
      const seen = window as unknown as { shown: boolean; gone: number };
      Object.assign(seen, { shown: false, gone: 0 });
      const look = () => {
        // Looks for a picture that has loaded, is visible and stands taller than 150 pixels, so
        // that small images don't hide a gap.
        const shows = [...document.images].some(
          (image) => image.complete && image.naturalWidth > 1 && image.checkVisibility() && image.offsetHeight > 150,
        );
        // Counts each change from shown to not shown, not each empty frame: shown, empty, empty,
        // shown, empty makes 2.
        if (seen.shown && !shows) seen.gone++;
        seen.shown = shows;
        // The loop runs on until the page is left. The second `watch` comes after a `goto`, so it
        // has a new `window` and no older loop beside it.
        requestAnimationFrame(look);
      };
      look();
    });
  const gone = () => page.evaluate(() => (window as unknown as { gone: number }).gone);
  const stored = page.locator('img[src*="/media/"]').filter({ visible: true }).first();
  const whole = () => stored.evaluate((image: HTMLImageElement) => image.complete && image.naturalWidth > 1);
  const files = [{ name: 'snow.jpg', mimeType: 'image/jpeg', buffer: await picture(1600, 1200).toBuffer() }];

  await beginMoment(page);
  await pick(page, files);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  // A `blob:` address is the picked file on the device. Watching starts once it is drawn, so that
  // the change to the stored copy falls into the watched time.
  await page.getByRole('article').locator('img[src^="blob:"]').first().waitFor();
  await watch();
  await expect.poll(whole, { timeout: 30_000 }).toBe(true);
  expect(await gone()).toBe(0);

  await page.goto('/new-journal');
  await page.getByRole('textbox', { name: 'Title' }).fill('Snow');
  await page.getByRole('button', { name: 'Next', exact: true }).click();
  await pick(page, files);
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await page.getByRole('button', { name: 'Next', exact: true }).click();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await page.getByRole('heading', { name: 'Snow' }).waitFor();
  await watch();
  // The same change is watched for the cover, where the loaded file under `/media/` ends the wait.
  await expect.poll(whole, { timeout: 30_000 }).toBe(true);
  expect(await gone()).toBe(0);
});

test('a film plays in the editor by its own controls', async ({ page }) => {
  await beginMoment(page);
  const film = await page.evaluate(async () => {
    const canvas = document.createElement('canvas');
    // The canvas has to keep changing while it is recorded, since its stream takes new frames from
    // what is drawn.
    const draw = setInterval(() => canvas.getContext('2d')!.fillRect(Math.random() * 100, 0, 9, 9), 40);
    const recorder = new MediaRecorder(canvas.captureStream(25), { mimeType: 'video/webm' });
    const parts: Blob[] = [];
    recorder.ondataavailable = ({ data }) => parts.push(data);
    recorder.start();
    await new Promise((resolve) => setTimeout(resolve, 1500));
    // The handler is set before `stop` is called. The recorder hands over its last data before it
    // reports the stop, so `parts` is complete after the wait.
    const stopped = new Promise((resolve) => (recorder.onstop = resolve));
    recorder.stop();
    await stopped;
    clearInterval(draw);
    // A plain array of numbers can pass from the page to the test, where Buffer makes bytes of it
    // again.
    return [...new Uint8Array(await new Blob(parts).arrayBuffer())];
  });
  await pick(page, [{ name: 'film.webm', mimeType: 'video/webm', buffer: Buffer.from(film) }]);
  const video = page.locator('video');
  // The browser's own controls offer no element to locate, so the click is placed by the box: with
  // x 0, y 100 and height 300 it lands at 28, 366.
  const { x, y, height } = (await video.boundingBox())!;
  // The button that browsers draw at the lower left.
  await page.mouse.click(x + 28, y + height - 34);
  await expect.poll(() => video.evaluate((found: HTMLVideoElement) => found.currentTime)).toBeGreaterThan(0);
  expect((await video.boundingBox())!.width).toBeLessThanOrEqual(414);

  // Of another kind of film, this browser would play nothing but the sound.
  await video.evaluate(async (found: HTMLVideoElement) => {
    found.pause();
    // A property on the element itself hides the one from its prototype, so the film seems to have
    // no picture. It is paused first, so that `play` really starts it again under this condition.
    Object.defineProperty(found, 'videoWidth', { value: 0 });
    await found.play();
  });
  await says(page, "The file is damaged, or of a kind that can't be shown here.");
});

test('a film that could not be fetched plays at the next press', async ({ page }) => {
  await signUp(page.request);
  const films = '**/chat-en.mp4';
  await page.route(films, (route) => route.abort());
  await page.goto('/chat');
  await press(page, 'Watch Video');
  await says(page, 'Oops! Something went wrong.');
  // The page isn't reloaded after this, so the press on Play has to fetch the film again by
  // itself.
  await page.unroute(films);
  await press(page, 'Play');
  const time = () => page.locator('video').evaluate((found: HTMLVideoElement) => found.currentTime);
  await expect.poll(time).toBeGreaterThan(0);
});

test('a photo opens on the whole screen just after it was stored, and another one in its place stands whole', async ({
  page,
}) => {
  await beginMoment(page);
  await pick(page, [{ name: 'snow.jpg', mimeType: 'image/jpeg', buffer: await picture(800, 500).toBuffer() }]);
  await page.getByRole('textbox', { name: 'Title' }).fill('Snow');
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  // Opening waits for the stored copy, because the moment just after the change from the picked
  // file is what is tried here.
  await expect(page.getByRole('article').locator('img[src*="/media/"]')).toBeVisible();
  // The second press doesn't bring it closer at once: one would see only its middle.
  await page.getByRole('button', { name: 'Photo: Snow' }).dblclick({ delay: 50 });
  await expect(page.getByRole('button', { name: 'Snow', exact: true, expanded: false })).toBeVisible();
  const shown = page.getByRole('dialog').getByRole('img', { name: 'Snow' }).first();
  // The picture in the dialog must have real content; an image one pixel wide wouldn't count.
  await expect.poll(() => shown.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(1);
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('article').getByRole('button', { name: 'Edit' }).click();
  await pick(page, [{ name: 'tree.jpg', mimeType: 'image/jpeg', buffer: await picture(500, 800).toBuffer() }]);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  // Exactly one entry is expected: 'tall' alone means that the 500 by 800 photo has replaced the
  // 800 by 500 one and isn't cut to its shape.
  await expect.poll(() => photos(page)).toEqual(['tall']);

  // At first, the small copy from home stands in for it.
  await page.goto('/');
  await page.getByRole('link', { name: 'Winter' }).click();
  const tree = page.getByRole('article').locator('img[src*="/media/"]');
  // Reads the opacity of each stored image in the moment. The poll ends when a single one is left
  // and fully opaque, so a copy still lying with it or a fade under way keeps it waiting.
  const sight = () => tree.evaluateAll((images) => images.map((image) => getComputedStyle(image).opacity));
  await expect.poll(sight).toEqual(['1']);
});

test('a photo is saved where the browser keeps no blobs, as in private windows of Safari', async ({ page }) => {
  await page.addInitScript(() => {
    // The real `put` is fetched before it is replaced, because the replacement passes everything
    // but blobs on to it.
    const put = Reflect.get(IDBObjectStore.prototype, 'put');
    // Has to be a `function`, not an arrow: `this` is the object store that the call was made on,
    // and the real `put` needs it.
    IDBObjectStore.prototype.put = function (value: unknown, key) {
      if (value instanceof Blob) throw new DOMException('Error preparing Blob/File data', 'UnknownError');
      return put.call(this, value, key);
    };
  });
  await beginMoment(page);
  await pick(page, [{ name: 'snow.jpg', mimeType: 'image/jpeg', buffer: await picture(800, 500).toBuffer() }]);
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  // The storage refused the blob, yet the photo has to come through the save and show whole.
  await expect.poll(() => photos(page)).toEqual(['wide']);
});
