/*
 * Draws table tops and the things on them as strings of SVG markup, painted in the order they are
 * joined. A cloth fills the whole sheet from its upper left corner, while the objects are drawn
 * around an origin of their own. The caller passes such an object to lying or flat, which moves it
 * into place and adds a shadow towards the lower right. Plates and bowls take their food as
 * finished markup in the same coordinates and put it on top without clipping it.
 */
import {
  around,
  at,
  box,
  circle,
  curve,
  darker,
  height,
  lighter,
  mix,
  oval,
  path,
  polygon,
  stroke,
  width,
  type Brush,
  type Point,
} from './brush.ts';

/** Tables seen from above, and what lies on them. Light comes from the upper left. */

export const cloths = {
  // One index drives both directions: 60 threads reach 59 * 20 = 1180 down and 59 * 27 = 1593
  // across.
  linen: (brush: Brush, color = '#EDE4D3') =>
    box(0, 0, width, height, color) +
    brush.times(
      60,
      (index) =>
        box(0, index * 20, width, 2, darker(color, 0.3), 0, { opacity: 0.08 }) +
        box(index * 27, 0, 2, height, '#FFFFFF', 0, { opacity: 0.14 }),
    ),
  // The woven look comes from overlap: one band covers 0.3 of the ground, and where two cross it
  // is 1 - 0.7 * 0.7 = 0.51. The brush is not used, but keeps the call the same as for the other
  // cloths.
  gingham: (_: Brush, color = '#C8503C') =>
    box(0, 0, width, height, '#FBF5EA') +
    Array.from(
      { length: 14 },
      (_, index) =>
        box(index * 120, 0, 60, height, color, 0, { opacity: 0.3 }) +
        box(0, index * 120, width, 60, color, 0, { opacity: 0.3 }),
    ).join(''),
  // No ground is needed here, as the seven planks fill the sheet between them. The dark line along
  // the top of a plank is painted last and marks the joint.
  wood: (brush: Brush, color = '#A87B4F') =>
    brush.times(7, (plank) => {
      const tone = mix(color, brush.pick(['#5A3A20', '#E4C08F']), brush.between(0.02, 0.18));
      const y = (plank * height) / 7;
      const grain = brush.times(5, () => {
        // Keeps 20 away from both edges of the plank. The curve bends by at most 16, so no grain
        // runs into the neighbouring plank.
        const from = y + brush.between(20, height / 7 - 20);
        return stroke(
          `M0 ${Math.round(from)}Q${width * 0.3} ${Math.round(from + brush.between(-16, 16))} ${width * 0.6} ${Math.round(from)}T${width} ${Math.round(from + brush.between(-8, 8))}`,
          darker(tone, 0.25),
          2,
          { opacity: 0.4 },
        );
      });
      return box(0, y, width, height / 7, tone) + grain + box(0, y, width, 4, darker(tone, 0.55), 0, { opacity: 0.5 });
    }),
  marble: (brush: Brush, color = '#EEEDEA') =>
    box(0, 0, width, height, color) +
    brush.times(9, () => {
      // A running position that may start outside the sheet, so that veins seem to come in from
      // beyond the edge.
      let [x, y] = [brush.between(-200, width), brush.between(-200, 200)];
      // The assignments change x and y and hand over the new values. Both steps are positive, so a
      // vein runs down and to the right without turning back; its eight steps descend between 480
      // and 1920.
      const points = Array.from({ length: 8 }, (): Point => [
        (x += brush.between(40, 240)),
        (y += brush.between(60, 240)),
      ]);
      return stroke(curve(points), '#A9A9AE', brush.between(2, 7), { opacity: 0.28 });
    }),
};

/** Something that lies on the table, with its shadow. */
export const lying = (brush: Brush, x: number, y: number, r: number, parts: string, turn = 0) =>
  circle(x + r * 0.1, y + r * 0.14, r * 1.14, brush.glow('#1E1410', 0.42, 0.78)) + at(x, y, parts, { turn });

/**
 * For flat, square things. The shadow is inside the turned group and turns along, unlike the one
 * in lying, so it keeps to the lower right only for small turns.
 */
export const flat = (x: number, y: number, w: number, h: number, parts: string, turn = 0) =>
  at(x, y, box(-w / 2 + 8, -h / 2 + 12, w, h, '#1E1410', 8, { opacity: 0.2 }) + parts, { turn });

/**
 * The pale disc is a little smaller than the dark one and shifted. With r = 200 they measure 140
 * and 144 and the shift is 5, so a dark edge of about 9 shows at the upper left and none at the
 * lower right.
 */
export const plate = (r: number, color: string, food = '') =>
  circle(0, 0, r, color) +
  circle(0, 0, r * 0.97, 'none', { stroke: darker(color, 0.12), 'stroke-width': 4 }) +
  circle(0, 0, r * 0.72, mix(color, '#8E8478', 0.12)) +
  circle(r * 0.015, r * 0.02, r * 0.7, lighter(color, 0.25)) +
  food;

/**
 * The filling is shifted downwards in the same way, so the dark inner wall shows at the upper
 * edge. Food should stay within about 0.86 r to lie on the filling.
 */
export const bowl = (r: number, color: string, filling: string, food = '') =>
  circle(0, 0, r, color) +
  circle(0, 0, r * 0.9, darker(color, 0.32)) +
  circle(r * 0.02, r * 0.04, r * 0.86, filling) +
  path(`M${-r * 0.7} ${-r * 0.3}A${r * 0.78} ${r * 0.78} 0 0 1 ${-r * 0.1} ${-r * 0.76}`, 'none', {
    stroke: '#FFFFFF',
    'stroke-width': r * 0.045,
    'stroke-linecap': 'round',
    opacity: 0.35,
  }) +
  food;

/**
 * Has a fixed size, with a saucer of radius 150, so scale it when placing it. The handle ends at x
 * = 78 and 82, inside the cup's radius of 94, and the cup painted over it hides both ends. Without
 * a saucer colour, a lighter shade of the cup is taken.
 */
export const cup = (color: string, drink = '#6B4226', saucer = lighter(color, 0.5)) =>
  circle(0, 0, 150, saucer) +
  circle(0, 0, 146, 'none', { stroke: darker(saucer, 0.12), 'stroke-width': 4 }) +
  stroke('M78 -20Q150 -34 142 14Q134 42 82 24', color, 18) +
  circle(0, 0, 94, color) +
  circle(0, 0, 80, darker(color, 0.3)) +
  circle(2, 4, 76, drink) +
  path('M-52 -16A56 56 0 0 1 0 -52', 'none', {
    stroke: lighter(drink, 0.5),
    'stroke-width': 8,
    'stroke-linecap': 'round',
    opacity: 0.6,
  });

/**
 * One outline goes up and down to form four tines of 8 with gaps down to y = -66. Fork, knife and
 * spoon end at y = 210, so their handles line up when placed at the same y.
 */
export const fork = (color = '#C9CCD1') =>
  box(-7, -20, 14, 230, color, 7) +
  path('M-30 -150V-60Q-30 -14 0 -14Q30 -14 30 -60V-150H22V-66H12V-150H4V-66H-4V-150H-12V-66H-22V-150Z', color);
export const knife = (color = '#C9CCD1') =>
  box(-8, 20, 16, 190, darker(color, 0.25), 8) + path('M-10 26V-150Q26 -120 20 26Z', color);
export const spoon = (color = '#C9CCD1') =>
  box(-6, -40, 12, 250, color, 6) + oval(0, -100, 32, 52, color) + oval(-4, -104, 22, 40, darker(color, 0.14));

/**
 * Places the middles of the items within r; the items themselves can reach beyond it, so leave a
 * margin.
 */
export const scatter = (brush: Brush, count: number, r: number, draw: (index: number) => string) =>
  brush.times(count, (index) => {
    const angle = brush.between(0, Math.PI * 2);
    // The square root spreads the items evenly over the area. Half the radius encloses a quarter
    // of the disc, and a draw of 0.25 gives exactly 0.5 r; without the root they would crowd in
    // the middle.
    const reach = Math.sqrt(brush.random()) * r;
    return at(Math.cos(angle) * reach, Math.sin(angle) * reach, draw(index), { turn: brush.between(0, 360) });
  });

/**
 * Grows from its base at the origin up to -length, so a turn swings it around the base. A curve
 * reaches half as far as its control point, so the leaf is 1.3 * wide * length across: about 28
 * for the defaults.
 */
export const leaf = (color: string, length = 60, wide = 0.36) =>
  path(
    `M0 0Q${length * wide * 1.3} ${-length * 0.45} 0 ${-length}Q${-length * wide * 1.3} ${-length * 0.45} 0 0Z`,
    color,
  ) + stroke(`M0 ${length * 0.12}V${-length * 0.86}`, darker(color, 0.25), 2.5);
/**
 * The leaves shrink by 4 per pair, from 46 down to 30 with the defaults, so length must be greater
 * than 4 * (pairs - 1). The single leaf at the tip keeps the full length.
 */
export const sprig = (color: string, pairs = 5, length = 46) =>
  stroke(`M0 0Q14 ${-pairs * 18} 0 ${-pairs * 38}`, darker(color, 0.2), 5) +
  Array.from(
    { length: pairs },
    (_, index) =>
      at(4, -24 - index * 34, leaf(color, length - index * 4), { turn: 58 }) +
      at(4, -24 - index * 34, leaf(lighter(color, 0.12), length - index * 4), { turn: -58 }),
  ).join('') +
  at(0, -pairs * 36, leaf(color, length));

/**
 * Nine segments at 40 degrees close the circle. Each takes up about 34 degrees, and the pale disc
 * shows through the remaining 6 as the skin between them.
 */
export const lemon = (r = 60) =>
  circle(0, 0, r, '#F2C230') +
  circle(0, 0, r * 0.88, '#FFF6D8') +
  Array.from({ length: 9 }, (_, index) =>
    at(0, 0, path(`M0 ${-r * 0.08}L${r * 0.22} ${-r * 0.72}Q0 ${-r * 0.86} ${-r * 0.22} ${-r * 0.72}Z`, '#F7D65A'), {
      turn: index * 40,
    }),
  ).join('');
/**
 * The control point is pushed sideways, at a right angle to the direction of the sepal, so that
 * the five curl the same way round.
 */
export const tomato = (r = 62, color = '#CF3F2C') =>
  circle(0, 0, r, color) +
  oval(-r * 0.32, -r * 0.36, r * 0.24, r * 0.15, '#FFFFFF', { opacity: 0.4 }) +
  around(5, r * 0.42, 0.3)
    .map(([x, y]) =>
      stroke(
        `M0 0Q${Math.round(x * 0.4 + y * 0.3)} ${Math.round(y * 0.4 - x * 0.3)} ${Math.round(x)} ${Math.round(y)}`,
        '#4C7A35',
        9,
      ),
    )
    .join('');
export const berry = (r: number, color: string) =>
  circle(0, 0, r, color) + circle(-r * 0.3, -r * 0.3, r * 0.26, '#FFFFFF', { opacity: 0.45 });
export const egg = (color = '#E9C9A5') =>
  oval(0, 0, 46, 58, color) + oval(-12, -18, 13, 18, '#FFFFFF', { opacity: 0.45 });

export const dumpling = (color = '#F3E3C3') =>
  path('M-66 20Q-60 -50 0 -54Q60 -50 66 20Q0 52 -66 20Z', color) +
  [-44, -22, 0, 22, 44]
    .map((x) => stroke(`M${x} ${-22 + Math.abs(x) * 0.3}Q${x + 6} -8 ${x} 8`, darker(color, 0.22), 4))
    .join('') +
  stroke('M-60 22Q0 50 60 22', darker(color, 0.12), 5);

/**
 * Faces left and is 460 long, from -210 to 250, so its origin lies a little in front of the
 * middle.
 */
export const fish = (color = '#8FA9B3') =>
  path('M-210 0Q-120 -92 40 -74Q130 -58 178 -8L250 -62Q236 0 250 62L178 8Q130 58 40 74Q-120 92 -210 0Z', color) +
  path('M-120 44Q20 84 170 8Q110 58 40 74Q-40 84 -120 44Z', lighter(color, 0.5)) +
  circle(-152, -14, 13, '#F8F4E4') +
  circle(-152, -14, 7, '#232B30') +
  stroke('M-112 -50Q-88 0 -112 46', darker(color, 0.25), 6) +
  [-60, -20, 20, 60, 100].map((x) => stroke(`M${x} -36Q${x + 18} -10 ${x} 16`, darker(color, 0.16), 5)).join('');

/**
 * The outer cuts are shorter to follow the round shape: half a cut is 118 in the middle and 118 -
 * 35 = 83 at x = 70 on either side. The flour falls in a square whose corners are about 170 from
 * the middle, still inside the crust of 190.
 */
export const loaf = (brush: Brush, color = '#B5722F') =>
  path(brush.blob(190, 0.04, 10), darker(color, 0.25)) +
  path(brush.blob(176, 0.04, 10), color) +
  circle(0, 0, 178, brush.glow('#F2CF8E', 0.6)) +
  [-70, 0, 70]
    .map((x) =>
      path(
        `M${x - 16} ${-118 + Math.abs(x) * 0.5}Q${x + 34} 0 ${x - 16} ${118 - Math.abs(x) * 0.5}Q${x + 6} 0 ${x - 16} ${-118 + Math.abs(x) * 0.5}Z`,
        '#F6E3BC',
      ),
    )
    .join('') +
  brush.times(60, () =>
    circle(brush.between(-120, 120), brush.between(-120, 120), brush.between(1.5, 4), '#FFF9EC', { opacity: 0.7 }),
  );

export function pie(brush: Brush, crust = '#D9A25A', filling = '#8E2F4A'): string {
  // One layer of five bars, used twice below at 45 and -45 degrees. The second layer lies wholly
  // over the first; the bars are not interwoven.
  const strips = [-120, -60, 0, 60, 120]
    .map(
      (place) =>
        box(-190, place - 17, 380, 34, lighter(crust, 0.12), 4) +
        stroke(`M-190 ${place + 17}H190`, darker(crust, 0.3), 3, { opacity: 0.5 }),
    )
    .join('');
  // The beads sit about 41 apart and are 48 wide, so they overlap into a closed edge.
  const rim = around(30, 196)
    .map(([x, y]) => circle(x, y, 24, crust))
    .join('');
  // The fruit reaches at most 170 + 22 = 192 and stays on the filling of 200. The lattice is cut
  // at 186, and the rim has to come last, because its beads cover from 172 to 220 and hide the cut
  // ends.
  return (
    circle(0, 0, 224, '#B9C2C6') +
    circle(0, 0, 200, filling) +
    scatter(brush, 40, 170, () => circle(0, 0, brush.between(12, 22), mix(filling, '#E0566F', brush.random()))) +
    brush.within(circle(0, 0, 186, '#000'), at(0, 0, strips, { turn: 45 }) + at(0, 0, strips, { turn: -45 })) +
    rim
  );
}

/** A card with lines of handwriting, too small to read. */
export const written = (
  brush: Brush,
  w: number,
  h: number,
  paper = '#FBF3DF',
  ink = '#4A5A7A',
  lines = Math.floor(h / 42) - 1,
) =>
  box(-w / 2, -h / 2, w, h, paper, 6) +
  brush.times(lines, (line) => {
    // The lines are 40 apart, while their default number counts 42 for each and leaves one out. A
    // card 420 high gets 9 lines, the last at 166, well above its lower edge at 210.
    const y = -h / 2 + 56 + line * 40;
    let d = `M${Math.round(-w / 2 + 34)} ${Math.round(y)}`;
    // The last line stops earlier, as the end of a letter does; the others get a ragged right
    // edge.
    const end = w / 2 - (line === lines - 1 ? w * 0.4 : brush.between(30, 80));
    // A step is one letter, an arch and its mirrored dip, 8 + 7 = 15 wide like the loop's step.
    // About one in seven is a jump without ink instead, which separates the words.
    for (let x = -w / 2 + 34; x < end; x += 15)
      d +=
        brush.random() < 0.14
          ? `m16 0`
          : `q${brush.between(2, 6).toFixed(0)} ${brush.between(-15, -5).toFixed(0)} 8 0t7 0`;
    return stroke(d, ink, line === 0 ? 5 : 3.2, { opacity: 0.85 });
  });

/**
 * The picture is neither scaled nor clipped, so it has to be drawn around the origin and fit
 * within w and h.
 */
export const photo = (w: number, h: number, picture: string) => box(-w / 2, -h / 2, w, h, '#FDFBF6', 4) + picture;

export const tape = (color = '#F0C987') => box(-60, -16, 120, 32, color, 2, { opacity: 0.75 });

/**
 * The pages are a pale box shifted by 8, of which a strip stays visible at the right and below the
 * cover.
 */
export const book = (w: number, h: number, cover: string, mark = '#F3E6C8') =>
  box(-w / 2 + 8, -h / 2 + 8, w, h, '#F5EFE0', 6) +
  box(-w / 2, -h / 2, w, h, cover, 8) +
  box(-w / 2, -h / 2, w * 0.1, h, darker(cover, 0.22), 6) +
  box(-w * 0.26, -h * 0.28, w * 0.58, h * 0.2, mark, 4, { opacity: 0.9 });

/**
 * Lies flat with its point to the right. The shaft ends at -0.5 + 0.86 = 0.36 of the length,
 * exactly where the bare wood begins, so change these shares together. The rubber sticks out by 18
 * more at the left.
 */
export const pencil = (color = '#E0A030', length = 300) =>
  box(-length / 2, -11, length * 0.86, 22, color, 3) +
  box(-length / 2, -4, length * 0.86, 8, lighter(color, 0.3)) +
  path(
    polygon([
      [length * 0.36, -11],
      [length * 0.5, 0],
      [length * 0.36, 11],
    ]),
    '#F1D9B0',
  ) +
  path(
    polygon([
      [length * 0.45, -4],
      [length * 0.5, 0],
      [length * 0.45, 4],
    ]),
    '#33313A',
  ) +
  box(-length / 2 - 18, -11, 26, 22, '#D97C86', 5);
