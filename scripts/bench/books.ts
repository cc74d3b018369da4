/*
 * Measures how long `press` takes to make a book, and how much memory the processes it starts
 * hold, for journals of two sizes. For each size a new temporary folder is filled with made-up
 * photos, `press` works in that folder while a timer reads `/proc`, and the result becomes a row
 * that has to meet both the time and the memory goal. The sizes run one after the other, so
 * neither slows the other down.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import sharp from 'sharp';

import { press } from '../../server/books/make.ts';
import { themeOf } from '../../server/books/themes.ts';
import type { Row } from './row.ts';

/** Moments with a photo each, and the seconds that their book may take. */
const sizes = [
  [100, 3],
  [500, 10],
] as const;
const mostMemory = 500;

/** A photo of a camera's kind: nothing in it is the same twice. */
async function photos(folder: string, count: number): Promise<string[]> {
  const noise = { type: 'gaussian', mean: 128, sigma: 30 } as const;
  // The scene is 200 pixels larger each way than a photo, so a cut that starts at up to 199 still
  // fits. Photo 30 starts at left 30 and top 30 * 7 % 200 = 10.
  const scene = await sharp({ create: { width: 1800, height: 1400, channels: 3, background: '#808080', noise } })
    .blur(3)
    .raw()
    .toBuffer({ resolveWithObject: true });
  const { width, height, channels } = scene.info;
  const names = Array.from({ length: count }, (_, at) => `photo-${at}`);
  for (const [at, name] of names.entries())
    await sharp(scene.data, { raw: { width, height, channels } })
      .extract({ left: at % 200, top: (at * 7) % 200, width: 1600, height: 1200 })
      .webp({ quality: 80, effort: 0 })
      .toFile(path.join(folder, name));
  return names;
}

/** The most megabytes that any process of ours has held until now. Linux alone tells. */
function memoryOfChildren(): number {
  const held = readdirSync('/proc').map((name) => {
    try {
      const status = /^\d+$/.test(name) ? readFileSync(`/proc/${name}/status`, 'utf8') : '';
      const own = new RegExp(`^PPid:\\s+${process.pid}$`, 'm').test(status);
      // `VmHWM` is the peak in kB since the process began, so 250000 counts as 250 MB. Direct
      // children alone match, and their peaks aren't added up: the largest one counts.
      return own ? Number(/^VmHWM:\s+(\d+)/m.exec(status)?.[1] ?? 0) / 1000 : 0;
    } catch {
      return 0; // It has just ended.
    }
  });
  return Math.max(...held);
}

/** How long it takes until a journal is a book. */
export async function books(): Promise<Row[]> {
  const rows: Row[] = [];
  for (const [count, goal] of sizes) {
    const folder = await mkdtemp(path.join(tmpdir(), 'narevo-book-'));
    const names = await photos(folder, count);
    const moments = names.map((name, at) => ({
      title: `Day ${at + 1}`,
      text: `<p>${'We walked on until nobody wanted to. '.repeat(1 + (at % 9))}</p>`,
      date: new Date(Date.UTC(2026, 0, 1 + at)),
      place: 'Lake Merle',
      author: '',
      pictures: [{ name, film: false }],
    }));
    const reader = { language: 'en', timeZone: 'UTC' };
    const contents = { title: 'A long year', about: '', author: 'Willa', cover: names[0]!, moments };
    let memory = 0;
    // The figure vanishes with its process, so it must be read while `press` runs. As it is a
    // peak, a spike between two readings still shows if the process lives until the next one.
    const watch = setInterval(() => (memory = Math.max(memory, memoryOfChildren())), 50);
    const began = performance.now();
    await press({ folder, theme: themeOf('linen'), contents, reader });
    const seconds = (performance.now() - began) / 1000;
    clearInterval(watch);
    await rm(folder, { recursive: true });
    rows.push({
      what: `a book of ${count} moments with a photo each`,
      goal: `${goal} s, ${mostMemory} MB`,
      measured: `${seconds.toFixed(1)} s, ${memory.toFixed(0)} MB`,
      met: seconds <= goal && memory <= mostMemory,
    });
  }
  return rows;
}
