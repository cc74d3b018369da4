/**
 * Draws the pictures that must be bitmaps: what home screens, notification bars and browser tabs show, and the waiting
 * indicator. Run it after a change of the mark: `node scripts/bitmaps.ts`.
 */
import { mkdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import sharp from 'sharp';

const assets = path.join(import.meta.dirname, '../src/assets');
const folder = path.join(assets, 'app');
const mark = await readFile(path.join(assets, 'mark.svg'), 'utf8');
const whole = await readFile(path.join(assets, 'splash.svg'), 'utf8');

// The mark's first path is the ground on which the ribbon lies.
const ground = /<path [^>]*url\(#a\)[^>]*\/>/;
const ribbon = mark.replace(ground, '');
const groundOnly = mark.replace(/(url\(#a\)[^>]*\/>).*<\/svg>/s, '$1</svg>');

const crop = (svg: string, viewBox: string) => svg.replace(/viewBox="[^"]*"/, `viewBox="${viewBox}"`);
const draw = (svg: string, size: number) => sharp(Buffer.from(svg), { density: 72 * (size / 96) }).resize(size, size);
const save = (name: string, svg: string, size: number) =>
  draw(svg, size).png({ compressionLevel: 9 }).toFile(path.join(folder, name));

/** A book that turns a leaf: `turn` runs from 0, the leaf on the right, to 1, the leaf on the left. */
function book(turn: number): string {
  const angle = turn * Math.PI;
  const edge = 48 + 32 * Math.cos(angle);
  const middle = (48 + edge) / 2;
  const lift = 14 * Math.sin(angle);
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">' +
    '<path d="M48 76L10 70V24L48 30L86 24V70Z" fill="#23A3DD"/>' +
    '<path d="M48 70Q30 62 15 66V22Q30 18 48 28Q66 18 81 22V66Q66 62 48 70Z" fill="#fff"/>' +
    '<path d="M24 34H38M24 44H38M58 34H72M58 44H72" stroke="#C9BCEF" stroke-width="4" stroke-linecap="round"/>' +
    `<path d="M48 28Q${middle} ${20 - lift} ${edge} ${22 - lift}V${66 - lift}Q${middle} ${64 - lift} 48 70Z" ` +
    'fill="#E8F3F8" stroke="#8B6ED6" stroke-width="2.5" stroke-linejoin="round"/></svg>'
  );
}

await mkdir(folder, { recursive: true });
await Promise.all([
  save('icon.png', mark, 1024),
  save('adaptive-background.png', groundOnly, 1024),
  // Android may cut away everything but the inner two thirds.
  save('adaptive-foreground.png', crop(ribbon, '-20 -20 136 136'), 1024),
  save('notification.png', crop(ribbon, '18 18 60 60'), 96),
  save('splash.png', crop(whole, '90 90 220 220'), 1024),
  save('favicon.png', mark, 64),
]);

const frames = Array.from({ length: 16 }, (_, index) =>
  draw(book(index / 15), 128)
    .png()
    .toBuffer(),
);
await sharp(await Promise.all(frames), { join: { animated: true } })
  .webp({ loop: 0, delay: 70, quality: 70, effort: 6 })
  .toFile(path.join(assets, 'loader.webp'));
