/*
 * Composes the app's own pictures and lists how they are painted. A drawing is a function that
 * takes a Brush and returns the parts of one sheet; veiled(), landscape(), sown() and cover() make
 * such functions from a few settings. They end up in painters, a map from a file's path to a
 * function that renders it, next to drawings taken straight from pictures. Building the map draws
 * nothing: work starts when one of its functions is called.
 */
import type { backgrounds } from './backgrounds.ts';
import { at, box, circle, height, lighter, mix, stroke, width, type Brush } from './brush.ts';
import { ebookCategories, type Theme } from './ebooks.ts';
import * as land from './land.ts';
import { pictures } from './pictures/index.ts';
import { render, type Draw } from './render.ts';
import { flower } from './room.ts';
import { leaf } from './table.ts';

/** Pictures that the app itself shows: backgrounds to choose from, and the covers of the e-book designs. */

/** Calm enough to lie under a list: everything is veiled with the sky's own colour. */
const veiled =
  (color: string, strength: number, draw: Draw): Draw =>
  (brush) =>
    draw(brush) + box(0, 0, width, height, color, 0, { opacity: strength });

const landscape =
  (light: land.Light, sharp = false): Draw =>
  (brush) =>
    land.sky(brush, light) +
    land.sun(brush, light, [800, 380], 60) +
    land.ridges(brush, light, 5, [620, 1040], { sharp, rise: sharp ? 240 : 150 }).drawn;

const sown =
  (ground: string, colors: readonly string[]): Draw =>
  (brush) =>
    box(0, 0, width, height, ground) +
    brush.times(88, (index) => {
      // Eleven columns by eight rows make the 88, and odd rows move half a step to the right.
      // Index 12 is column 1 of row 1, so it lands at 160 + 80 = 240 and 165 + 30 = 195. An index
      // divisible by three becomes a flower, the others leaves.
      const [x, y] = [(index % 11) * 160 + (Math.floor(index / 11) % 2) * 80, Math.floor(index / 11) * 165 + 30];
      return at(x, y, index % 3 ? leaf(brush.pick(colors), 74, 0.3) : flower(brush, brush.pick(colors), 34), {
        turn: brush.between(0, 360),
      });
    });

/**
 * The Record type asks for a drawing for each key of backgrounds, so a background added there does
 * not compile until it is drawn here.
 */
const backgroundDrawings: Record<keyof typeof backgrounds, Draw> = {
  morning: veiled('#FFF3E6', 0.35, landscape(land.lights.dawn)),
  lake: veiled(
    '#EAF4F6',
    0.35,
    (brush) =>
      land.sky(brush, land.lights.day) +
      land.ridges(brush, land.lights.day, 3, [520, 640]).drawn +
      land.water(brush, land.lights.day, 680),
  ),
  forest: veiled('#E8F0E8', 0.3, (brush) => {
    // Made ahead of the sky because the pines need its front line as well as its picture. Paint
    // order depends on the concatenation below, not on this call.
    const range = land.ridges(brush, land.lights.snow, 4, [420, 900]);
    return (
      land.sky(brush, land.lights.snow) + range.drawn + land.pines(brush, range.front, 34, '#4A6B66', [0, width], 2)
    );
  }),
  dunes: veiled('#FFF0DC', 0.3, landscape(land.lights.gold)),
  petals: sown('#F8F1F3', ['#EED3DB', '#E6DCEB', '#F3E0D6']),
  leaves: sown('#F1F5EC', ['#D5E3CB', '#DCE9DF', '#E6E6C9']),
  night: (brush) =>
    land.sky(brush, land.lights.night) +
    land.stars(brush, 220, 760) +
    land.ridges(brush, land.lights.night, 4, [700, 1060]).drawn,
};

/** Width of a cover on the sheet; it stands upright. */
const coverWidth = 900;

const cover =
  ({ paper, ink, accent, cover, round }: Theme): Draw =>
  (brush: Brush) => {
    // 350, which centres the cover on the sheet, where a sheet cut to 900 shows exactly this part.
    const left = (width - coverWidth) / 2;
    // The frame serves as a clip, so its black is not seen. A radius of 360 is half of 720 and
    // makes it a circle. The picture at 0.6 is 960 by 720: it fills the height and hangs over by
    // 120 on both sides, hence the shift.
    const frame = box(left + 90, 90, 720, 720, '#000', round ? 360 : 24);
    return (
      box(0, 0, width, height, paper) +
      box(left, 0, 34, height, mix(paper, ink, 0.16)) +
      box(left + 34, 0, 6, height, lighter(paper, 0.5)) +
      brush.within(frame, at(left + 90 - 120, 90, pictures[cover](brush), { size: 0.6 })) +
      box(left + 190, 880, 520, 46, ink, 23) +
      box(left + 270, 956, 360, 26, ink, 13, { opacity: 0.55 }) +
      stroke(`M${left + 400} 1050H${left + 500}`, accent, 10) +
      circle(left + 450, 1100, 12, accent)
    );
  };

type Paint = () => Promise<Uint8Array<ArrayBuffer>>;

/** Pictures between the words of the plain pages. */
const onPages = ['coffee', 'tin'] as const;

/**
 * The keys have to agree with the addresses built in backgrounds.ts, so a suffix changed here must
 * change there too. Theme ids must differ across categories, as a repeated key would replace the
 * earlier painter.
 */
export const painters = new Map<string, Paint>([
  ...onPages.map((name): [string, Paint] => [
    `pages/${name}.webp`,
    () => render(name, pictures[name], 'webp', { tall: 840 }),
  ]),
  ...Object.entries(backgroundDrawings).flatMap(([name, draw]): [string, Paint][] => [
    [`backgrounds/${name}-wide.webp`, () => render(name, draw, 'webp', { tall: 1536 })],
    [`backgrounds/${name}-tall.webp`, () => render(name, draw, 'webp', { cut: 600, tall: 2160 })],
  ]),
  ...ebookCategories.flatMap(({ themes }) =>
    themes.map((theme): [string, Paint] => [
      `ebooks/${theme.id}.webp`,
      () => render(theme.id, cover(theme), 'webp', { cut: coverWidth, tall: 800 }),
    ]),
  ),
  ...ebookCategories.flatMap(({ themes }) =>
    themes.map((theme): [string, Paint] => [
      `ebooks/${theme.id}-back.webp`,
      () => render(theme.cover, pictures[theme.cover], 'webp', { tall: 600, blur: 22 }),
    ]),
  ),
]);
