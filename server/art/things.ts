/*
 * Draws single objects and patterns that fill the sheet, as strings of SVG markup in painting
 * order. The objects lie around an origin of their own, except the keys, which take a position;
 * quilt and tiles cover the sheet themselves by turning a running index into column and row.
 * Motifs with symmetry are drawn once and repeated by turning them around their middle. Notes,
 * quilt blocks and star trails are chosen by the brush, while the rest of the shapes follow from
 * the arguments.
 */
import {
  around,
  at,
  box,
  circle,
  darker,
  lighter,
  oval,
  path,
  polygon,
  stroke,
  height,
  width,
  type Brush,
  type Point,
} from './brush.ts';

/** Instruments, cloth, and things that get used. */

export function bicycle(frame: string): string {
  // The hub is painted last to hide the point where the 18 spokes meet. With its tyre the wheel
  // reaches 188 below the axle, which is where the ground belongs.
  const wheel = (x: number) =>
    circle(x, 0, 180, 'none', { stroke: '#2B2A38', 'stroke-width': 16 }) +
    circle(x, 0, 166, 'none', { stroke: '#C9CCD1', 'stroke-width': 6 }) +
    around(18, 163)
      .map(([sx, sy]) => stroke(`M${x} 0L${(x + sx).toFixed(0)} ${sy.toFixed(0)}`, '#B4B8BF', 2))
      .join('') +
    circle(x, 0, 15, '#8B8F98');
  // The origin lies on the line of the axles, midway between the wheels. These go first, so frame,
  // saddle and chain lie over them; the handlebar is at the right.
  return (
    wheel(-290) +
    wheel(290) +
    stroke('M-290 0L-150 -260L40 0H-290M-150 -260H200L40 0M290 0L190 -290', frame, 20) +
    stroke('M-150 -260L-172 -318', '#8B8F98', 14) +
    stroke('M-230 -322H-110', '#6B4226', 30) +
    stroke('M190 -290L176 -344H110Q80 -344 80 -312', '#8B8F98', 14) +
    stroke('M110 -344H74', '#6B4226', 22) +
    circle(40, 0, 50, 'none', { stroke: '#8B8F98', 'stroke-width': 12 }) +
    stroke('M40 0L84 64M64 66H108', '#5A5F6A', 13) +
    stroke('M40 -50L-290 -14M40 50L-290 14', '#5A5F6A', 5)
  );
}

/**
 * The keyboard starts at a C: within seven white keys a black one follows numbers 0, 1, 3, 4 and
 * 5. It reaches from 0.68 to 1.32 of a key, across the joint, so the white keys must be finished
 * first. With a multiple of 7 no black key stands out at the right end.
 */
export const keys = (brush: Brush, x: number, y: number, count: number, w: number, long: number) =>
  box(x - 10, y - 26, count * w + 20, 30, '#7A2430') +
  brush.times(count, (index) => box(x + index * w + 2, y, w - 4, long, brush.fade(['#E9E4D8', '#FFFEFA']), 8)) +
  Array.from({ length: count }, (_, index) =>
    [0, 1, 3, 4, 5].includes(index % 7)
      ? box(x + (index + 0.68) * w, y, w * 0.64, long * 0.62, '#22212B', 6) +
        box(x + (index + 0.75) * w, y, w * 0.5, long * 0.56, '#3A3946', 5)
      : '',
  ).join('');

/**
 * A stem that goes up belongs on the right of the head, one that goes down on the left.
 */
const note = (up: boolean) =>
  oval(0, 0, 21, 15, '#2B2A38', { transform: 'rotate(-20)' }) +
  (up ? box(15, -98, 6, 96, '#2B2A38') : box(-20, 4, 6, 96, '#2B2A38'));

export const score = (brush: Brush, w: number, h: number) =>
  box(-w / 2, -h / 2, w, h, '#FDF9EC', 4) +
  brush.times(Math.floor(h / 170), (system) => {
    // Staves are 165 apart. A sheet 510 high gets three, at -185, -20 and 145, and the last ends
    // at 225, inside the edge at 255. Lines are 20 apart, so the notes' steps of 10 place them on
    // a line or in a gap.
    const y = -h / 2 + 70 + system * 165;
    return (
      Array.from({ length: 5 }, (_, line) => box(-w / 2 + 40, y + line * 20, w - 80, 2.5, '#8A8577')).join('') +
      brush.times(Math.floor((w - 140) / 66), (index) =>
        at(-w / 2 + 100 + index * 66, y + brush.pick([0, 10, 20, 30, 40, 50, 60, 70]), note(brush.random() < 0.6)),
      )
    );
  });

/** Patches of cloth; every block is a pinwheel, a star or a diamond of its own colours. */
export function quilt(brush: Brush, colors: readonly string[], size = 200, ground = '#F7EFE2'): string {
  // Rounding up covers the sheet even if size does not divide it; the last blocks then run over
  // the edge. On 1600 by 1200 with 200 there are 8 * 6 = 48, and index 10 lands in column 2 of row
  // 1, at 400, 200.
  const patches = brush.times(Math.ceil(width / size) * Math.ceil(height / size), (index) => {
    const x = (index % Math.ceil(width / size)) * size;
    const y = Math.floor(index / Math.ceil(width / size)) * size;
    // Both picks are independent, so a block may get the same colour twice.
    const [one, two] = [brush.pick(colors), brush.pick(colors)];
    const h = size / 2;
    const kind = brush.pick(['pinwheel', 'diamond', 'star', 'stripes'] as const);
    // The motif is drawn around the middle of the block and stays within h on each side. In the
    // pinwheel the quarter turns 90 and 270 take the first colour, 0 and 180 the second.
    const inner =
      kind === 'pinwheel'
        ? [0, 90, 180, 270]
            .map((turn) => at(0, 0, path(`M0 0L0 ${-h}L${h} ${-h}Z`, turn % 180 ? one : two), { turn }))
            .join('')
        : kind === 'diamond'
          ? path(
              polygon([
                [0, -h],
                [h, 0],
                [0, h],
                [-h, 0],
              ]),
              one,
            ) +
            path(
              polygon([
                [0, -h / 2],
                [h / 2, 0],
                [0, h / 2],
                [-h / 2, 0],
              ]),
              two,
            )
          : kind === 'star'
            ? Array.from({ length: 8 }, (_, ray) =>
                at(
                  0,
                  0,
                  path(
                    polygon([
                      [0, 0],
                      [h * 0.26, -h * 0.44],
                      [0, -h * 0.94],
                      [-h * 0.26, -h * 0.44],
                    ]),
                    ray % 2 ? one : two,
                  ),
                  { turn: ray * 45 },
                ),
              ).join('')
            : [0, 1, 2, 3].map((bar) => box(-h + (bar * size) / 4, -h, size / 8, size, bar % 2 ? one : two)).join('');
    // The background alternates by index. With an even number of blocks in a row this forms
    // columns, with an odd number a chessboard. The dashed seam comes last, so it also crosses the
    // motif.
    return at(
      x + h,
      y + h,
      box(-h, -h, size, size, index % 2 ? ground : lighter(one, 0.72)) +
        inner +
        box(-h + 7, -h + 7, size - 14, size - 14, 'none', 0, {
          stroke: '#FFFFFF',
          'stroke-width': 3,
          'stroke-dasharray': '12 9',
          opacity: 0.8,
        }),
    );
  });
  // The last box lays one faint run from light to dark over the whole quilt, so it must stay on
  // top.
  return (
    box(0, 0, width, height, ground) +
    patches +
    box(
      0,
      0,
      width,
      height,
      brush.fade(
        [
          ['#FFFFFF', 0.12],
          ['#2A1E18', 0.16],
        ],
        [1, 1],
      ),
    )
  );
}

/**
 * The number of tiles is fixed at 7 by 5, unlike in quilt. At 266 they reach from -130 to 1732 and
 * from -66 to 1264; a much smaller size leaves the ground bare at the right and below. The first
 * three colours are used.
 */
export function tiles(brush: Brush, colors: readonly string[], size = 266): string {
  return (
    box(0, 0, width, height, '#F4EEDF') +
    brush.times(35, (index) => {
      const [x, y] = [(index % 7) * size - 130, Math.floor(index / 7) * size - 66];
      const [one = '', two = '', three = ''] = colors;
      const h = size / 2;
      // Fills the upper right quarter; four turns complete the tile. Its curve starts and ends in
      // the middle of the tile's edges, so the pattern continues into the neighbours.
      const quarter =
        path(`M0 ${-h}Q0 0 ${h} 0L${h} ${-h}Z`, one) +
        circle(h * 0.5, -h * 0.5, h * 0.2, three) +
        path(`M0 0L${h * 0.2} ${-h * 0.62}L${h * 0.62} ${-h * 0.2}Z`, two);
      return at(
        x + h,
        y + h,
        [0, 90, 180, 270].map((turn) => at(0, 0, quarter, { turn })).join('') +
          circle(0, 0, h * 0.16, three) +
          box(-h, -h, size, size, 'none', 0, { stroke: '#D9D0BC', 'stroke-width': 6 }),
      );
    })
  );
}

/**
 * Three bowed threads are repeated at four angles. The outermost end at about 0.92 r from the
 * middle, so they stay on the ball without clipping.
 */
export const yarn = (color: string, r = 130) =>
  circle(0, 0, r, color) +
  [-50, -20, 10, 40]
    .map((turn) =>
      at(
        0,
        0,
        [0.3, 0.55, 0.8]
          .map((share) =>
            stroke(
              `M${-r * 0.86} ${-r * share * 0.4}Q0 ${-r * share * 1.5} ${r * 0.86} ${-r * share * 0.4}`,
              darker(color, 0.18),
              6,
            ),
          )
          .join(''),
        { turn },
      ),
    )
    .join('');

/**
 * The origin is the top of the tripod, whose feet are about 300 below. The tube is turned around a
 * point just above it, and -34 degrees lifts the wide end at the right.
 */
export const telescope = (color: string) =>
  stroke('M0 0L-110 290M0 0L100 290M0 0L10 300', '#1B1A28', 14) +
  at(
    0,
    -10,
    box(-170, -38, 250, 76, color, 14) +
      box(70, -52, 130, 104, lighter(color, 0.16), 12) +
      box(-214, -22, 52, 44, darker(color, 0.4), 8),
    { turn: -34 },
  );

/**
 * The arcs share one centre, which may lie outside the sheet; the radius goes up to 1500 so that
 * they still reach across it.
 */
export const trails = (brush: Brush, [x, y]: Point) =>
  brush.times(120, () => {
    const r = brush.between(30, 1500);
    const start = brush.between(0, Math.PI * 2);
    // An arc spans 0.35 to 0.8 radians, about 20 to 46 degrees. It has to stay below half a
    // circle, because the path below asks for the shorter arc.
    const end = start + brush.between(0.35, 0.8);
    const [ax, ay, bx, by] = [
      x + Math.cos(start) * r,
      y + Math.sin(start) * r,
      x + Math.cos(end) * r,
      y + Math.sin(end) * r,
    ].map(Math.round);
    // The flags 0 0 1 mean no tilt, the short way round, and the direction of growing angles. With
    // the last flag at 0 the arcs would bulge towards the centre instead of circling it.
    return path(`M${ax} ${ay}A${Math.round(r)} ${Math.round(r)} 0 0 1 ${bx} ${by}`, 'none', {
      stroke: brush.pick(['#FFF4D8', '#CFE0FF', '#FFD9B8', '#FFFFFF']),
      'stroke-width': brush.between(1.5, 4.5),
      'stroke-linecap': 'round',
      opacity: brush.between(0.35, 0.95),
    });
  });
