/*
 * Builds pieces of a town and its landscape as strings of vector shapes, joined so that whatever
 * comes later in a string lies over what came before. The lantern, the tram and the train stand
 * around their own origin with the ground near y 0, so a caller has to move them into place. The
 * other pieces use page coordinates, measured against the shared width and height. Where sizes or
 * positions vary, they are drawn from the brush that is passed in.
 */
import {
  at,
  box,
  circle,
  curve,
  darker,
  lighter,
  mix,
  path,
  polygon,
  stroke,
  height,
  width,
  type Brush,
  type Point,
} from './brush.ts';

/** Streets, shores and what moves along them. */

const shops = ['#C8573F', '#2F7D8C', '#D9A036', '#6B8E4E', '#8A5A9E'] as const;

/** A row of houses, street level at y; `lit` windows at night. */
export function street(brush: Brush, y: number, walls: readonly string[], lit: boolean): string {
  // The row starts 30 left of the page and goes on until a house begins past its right edge, so
  // random widths leave no gap at either side.
  let x = -30;
  let drawn = '';
  for (let index = 0; x < width; index++) {
    const w = brush.between(190, 290);
    const tall = brush.between(420, 680);
    const color = walls[index % walls.length]!;
    const top = y - tall;
    const roof =
      index % 3 === 0
        ? path(
            polygon([
              [x - 10, top],
              [x + w / 2, top - 120],
              [x + w + 10, top],
            ]),
            darker(color, 0.4),
          )
        : index % 3 === 1
          ? box(x - 8, top - 26, w + 16, 30, darker(color, 0.35), 4)
          : path(
              `M${x} ${top}Q${x} ${top - 70} ${x + 40} ${top - 70}H${x + w - 40}Q${x + w} ${top - 70} ${x + w} ${top}Z`,
              darker(color, 0.3),
            );
    // A house 250 wide gets three columns of about 83, one 200 wide two of 100. Either leaves room
    // for a frame of 64 and a flower box of 72.
    const columns = w > 240 ? 3 : 2;
    const gap = w / columns;
    // The 220 taken off keeps windows clear of the shop: a wall of 460 has two rows, and the lower
    // frame ends at y - 212, above the awning at y - 168.
    const windows = brush.times(Math.floor((tall - 220) / 120) * columns, (cell) => {
      const wx = x + (cell % columns) * gap + gap / 2 - 26;
      const wy = top + 44 + Math.floor(cell / columns) * 120;
      // A random number is drawn for the glass only when lit, so a night street uses up more of
      // them than a day street.
      const glass = lit && brush.random() < 0.6 ? '#FFDF94' : lit ? darker(color, 0.55) : mix('#CFE4EA', color, 0.12);
      return (
        box(wx - 6, wy - 6, 64, 84, lighter(color, 0.35), 4) +
        box(wx, wy, 52, 72, glass, 3) +
        stroke(`M${wx + 26} ${wy}V${wy + 72}`, lighter(color, 0.35), 4) +
        (brush.random() < 0.3
          ? box(wx - 10, wy + 70, 72, 14, '#8A5A3C', 3) +
            circle(wx + 8, wy + 66, 11, '#5E8A52') +
            circle(wx + 28, wy + 62, 12, '#D95D5D') +
            circle(wx + 46, wy + 66, 11, '#5E8A52')
          : '')
      );
    });
    const awning = shops[index % shops.length]!;
    // Each of the seven stripes is 1 wider than its share, so no seam shows between them. Even
    // ones take the shop's colour, which puts it at both ends.
    const shop =
      box(x + 20, y - 140, w - 40, 140, lit ? '#FFE6A8' : '#E5EEF0', 3) +
      box(x + w / 2 - 5, y - 140, 10, 140, darker(color, 0.3)) +
      Array.from({ length: 7 }, (_, part) =>
        box(x + 8 + (part * (w - 16)) / 7, y - 168, (w - 16) / 7 + 1, 52, part % 2 ? '#FBF5EA' : awning, 0),
      ).join('');
    drawn +=
      box(x, top, w, tall, color) +
      box(x + w - 24, top, 24, tall, '#1E1A2C', 0, { opacity: 0.1 }) +
      roof +
      windows +
      shop;
    x += w;
  }
  return drawn;
}

export const lantern = (brush: Brush, lit: boolean) =>
  (lit ? circle(0, -360, 260, brush.glow('#FFD98A', 0.6)) : '') +
  box(-7, -330, 14, 330, '#2B2A38', 4) +
  box(-26, -12, 52, 14, '#2B2A38', 4) +
  path('M-30 -400H30L20 -330H-20Z', lit ? '#FFF0C2' : '#DCE7EA') +
  path('M-38 -398H38L0 -436Z', '#2B2A38');

export const tram = (color: string, lit = true) =>
  box(-430, -270, 860, 230, color, 36) +
  box(-430, -120, 860, 26, lighter(color, 0.7)) +
  Array.from({ length: 6 }, (_, index) => box(-392 + index * 134, -236, 108, 96, lit ? '#FFE9AE' : '#CFE4EA', 12)).join(
    '',
  ) +
  [-270, 250].map((x) => circle(x, -36, 40, '#2B2A38') + circle(x, -36, 16, '#9A9FAA')).join('') +
  box(-300, -296, 600, 30, darker(color, 0.3), 10) +
  stroke('M-40 -296L60 -380L-40 -440', '#2B2A38', 8);

/**
 * Wagons are 310 long and stand 330 apart, which leaves gaps of 20. The first is centred on the
 * origin and darker than the others.
 */
export const train = (color: string) =>
  [0, 1, 2, 3]
    .map((index) =>
      at(
        index * 330,
        0,
        box(-155, -96, 310, 84, index ? color : darker(color, 0.2), 14) +
          box(-155, -36, 310, 10, lighter(color, 0.6)) +
          Array.from({ length: 5 }, (_, pane) => box(-132 + pane * 56, -80, 38, 32, '#FFE9AE', 5)).join('') +
          [-100, 100].map((x) => circle(x, -8, 13, '#2B2A38')).join(''),
      ),
    )
    .join('');

/**
 * Each piece is 210 wide but they repeat every 200, so neighbours overlap by 10. The arch springs
 * 130 below the deck, so `deep` has to be more than that for the piers to have legs.
 */
export const viaduct = (color: string, deck: number, deep: number) =>
  Array.from({ length: 9 }, (_, index) =>
    path(
      `M${index * 200 - 60} ${deck}H${index * 200 + 150}V${deck + deep}H${index * 200 + 110}V${deck + 130}A65 72 0 0 0 ${index * 200 - 20} ${deck + 130}V${deck + deep}H${index * 200 - 60}Z`,
      color,
    ),
  ).join('') + box(-60, deck - 18, width + 120, 34, darker(color, 0.15));

export const road = (brush: Brush, horizon: number, color: string) =>
  path(
    `M${width / 2 - 14} ${horizon}H${width / 2 + 14}L${width * 0.86} ${height}H${width * 0.14}Z`,
    brush.fade([lighter(color, 0.3), color]),
  ) +
  [0.08, 0.2, 0.4, 0.7]
    .map((share) => {
      // Marks grow towards the viewer: a share of 0.2 gives a top width of 7.6, a bottom width of
      // about 12 and a length of 42.
      const y = horizon + share * (height - horizon);
      const w = 4 + share * 18;
      return path(
        polygon([
          [width / 2 - w / 2, y],
          [width / 2 + w / 2, y],
          [width / 2 + w * 0.8, y + 24 + share * 90],
          [width / 2 - w * 0.8, y + 24 + share * 90],
        ]),
        '#FBF3DC',
      );
    })
    .join('');

export const rain = (brush: Brush, color = '#DCE9EF', count = 180) =>
  brush.times(count, () => {
    const [x, y, long] = [brush.between(-40, width), brush.between(-40, height), brush.between(26, 70)];
    return stroke(`M${Math.round(x)} ${Math.round(y)}l${Math.round(-long * 0.22)} ${Math.round(long)}`, color, 2.6, {
      opacity: brush.between(0.2, 0.6),
    });
  });

export const shore = (brush: Brush, sand = '#F0DCB4', sea = '#3E9FB8') => {
  // The shape is closed above the page, so it fills everything over its wavy edge. That is why the
  // bands below are painted from the largest shift to the smallest: each covers all but a strip of
  // the one before, and the other way round only the last would show.
  const line = (shift: number) => {
    const points = Array.from({ length: 12 }, (_, index): Point => [
      index * 150 - 30,
      640 + shift + Math.sin(index * 1.1) * 46 + Math.cos(index * 0.6) * 30,
    ]);
    return `${curve(points)}L${width + 60} -40L-60 -40Z`;
  };
  return (
    box(0, 0, width, height, sand) +
    brush.times(160, () =>
      circle(brush.between(0, width), brush.between(700, height), brush.between(1.5, 4), darker(sand, 0.2), {
        opacity: 0.5,
      }),
    ) +
    path(line(46), darker(sand, 0.12)) +
    path(line(26), '#FFFFFF') +
    path(line(0), lighter(sea, 0.42)) +
    path(line(-40), '#FFFFFF', { opacity: 0.7 }) +
    path(line(-54), lighter(sea, 0.2)) +
    path(line(-190), sea) +
    path(line(-380), darker(sea, 0.16))
  );
};
