/*
 * Draws one sheet of repeating paper in shades mixed from two colours. patternOf builds a brush
 * from the pattern's name, mixes a ground and three tones, and hands brush and tones to the chosen
 * entry of patterns, whose string is laid over the ground. An entry either scatters a motif
 * through sown or builds bands and lines with rows. Motifs take their random values from that one
 * brush, so the order of the calls shapes the result.
 */
import { at, box, Brush, circle, height, mix, path, stroke, width } from './brush.ts';
import { pine, sailboat } from './land.ts';
import { flower } from './room.ts';
import { leaf, sprig } from './table.ts';

/** The paper inside the covers of a book, in colours that lie close together. */

interface Ground {
  paper: string;
  accent: string;
}
interface Tones {
  brush: Brush;
  /** From the quietest to the loudest. */
  tones: readonly [string, string, string];
}
type Motif = (tones: Tones, index: number) => string;

/** The same small drawings all over the sheet, each row moved by half a step. */
const sown =
  (across: number, motif: Motif, upright = false) =>
  (tones: Tones): string => {
    // Cells are square, so across fixes the number of rows too, with at least one step to spare
    // below the sheet. With 13 across, index 13 is row 1, column 0: its x is 0 + 0.5 + 0.25 steps,
    // against 0.25 for index 0.
    const step = width / across;
    return tones.brush.times(across * Math.ceil(height / step + 1), (index) => {
      const row = Math.floor(index / across);
      const x = ((index % across) + (row % 2) / 2 + 0.25) * step;
      return at(x, (row + 0.25) * step, motif(tones, index), { turn: upright ? 0 : tones.brush.between(0, 360) });
    });
  };

const star = (r: number, color: string) => path(`M0 ${-r}Q0 0 ${r} 0Q0 0 0 ${r}Q0 0 ${-r} 0Q0 0 0 ${-r}Z`, color);

/**
 * The added row lands on or below the sheet's foot, so marks that rise above their own y leave no
 * gap there.
 */
const rows = (step: number, row: (y: number, index: number) => string) =>
  Array.from({ length: Math.ceil(height / step) + 1 }, (_, index) => row(index * step, index)).join('');

const patterns = {
  sprigs: sown(13, ({ tones }, index) => at(0, 0, sprig(tones[1 + (index % 2)]!, 4, 30), { size: 0.8 })),
  grid: ({ tones }) =>
    rows(60, (y) => stroke(`M0 ${y}H${width}`, tones[0], 1.5)) +
    Array.from({ length: width / 50 }, (_, index) => stroke(`M${index * 50} 0V${height}`, tones[0], 1.5)).join(''),
  stars: sown(15, ({ brush, tones }, index) =>
    index % 3 ? circle(0, 0, brush.between(2, 4), tones[1]) : star(brush.between(10, 20), tones[2]),
  ),
  // Both sets are translucent, so the squares where a band crosses a column come out strongest.
  checks: ({ tones }) =>
    rows(100, (y) => box(0, y, width, 50, tones[0], 0, { opacity: 0.7 })) +
    Array.from({ length: 17 }, (_, index) => box(index * 100, 0, 50, height, tones[1], 0, { opacity: 0.55 })).join(''),
  moons: sown(
    11,
    ({ tones }, index) =>
      index % 2 ? star(13, tones[2]) : path('M-8 -28A29 29 0 1 0 22 20A25 25 0 0 1 -8 -28Z', tones[1]),
    true,
  ),
  blossoms: sown(11, ({ brush, tones }, index) =>
    index % 2 ? flower(brush, tones[1 + (index % 3 === 0 ? 1 : 0)]!, 24) : leaf(tones[0], 44, 0.4),
  ),
  rails: ({ tones }) =>
    rows(120, (y, index) => {
      // Odd lines shift their stops by 100, half the distance between two stops.
      const stops = Array.from({ length: 9 }, (_, stop) => circle(stop * 200 + (index % 2) * 100, y + 60, 9, tones[2]));
      return stroke(`M0 ${y + 60}H${width}`, tones[1], 5) + stops.join('');
    }),
  waves: ({ tones }) =>
    rows(52, (y, index) => {
      // One piece is a crest and a trough of 40 each, so 22 pieces run 1760; odd rows start at -40
      // and end at 1720.
      const hills = Array.from({ length: 22 }, () => 'q20 -26 40 0t40 0').join('');
      return stroke(`M${(index % 2) * -40} ${y}${hills}`, tones[index % 2]!, 5);
    }) + at(930, 570, sailboat(tones[2], tones[2]), { size: 0.5 }),
  pines: sown(12, ({ tones }, index) => at(0, 40, pine(tones[index % 3]!, 0.9), { size: 0.55 }), true),
  confetti: sown(17, ({ brush, tones }, index) =>
    index % 3 ? box(-13, -4, 26, 8, brush.pick(tones), 4) : circle(0, 0, 8, brush.pick(tones)),
  ),
  roses: sown(10, ({ brush, tones }, index) =>
    index % 2 ? flower(brush, tones[1], 30, 'rose') : sprig(tones[0], 3, 34),
  ),
  snow: sown(14, ({ brush, tones }, index) =>
    index % 2
      ? circle(0, 0, brush.between(3, 7), tones[1])
      : [0, 60, 120].map((turn) => at(0, 0, stroke('M-17 0H17', tones[2], 3.5), { turn })).join(''),
  ),
  planets: sown(11, ({ brush, tones }, index) =>
    index % 3 === 0
      ? circle(0, 0, 20, tones[1]) + stroke('M-34 8Q0 22 34 -8', tones[2], 5)
      : index % 3 === 1
        ? star(15, tones[2])
        : circle(0, 0, brush.between(4, 8), tones[0]),
  ),
  leaves: sown(12, ({ brush, tones }, index) =>
    index % 4 ? leaf(brush.pick(tones), 54, 0.38) : flower(brush, tones[2], 22),
  ),
} satisfies Record<string, (tones: Tones) => string>;

export type PatternName = keyof typeof patterns;

/** A sheet of the paper, as a drawing. */
export function patternOf(name: PatternName, { paper, accent }: Ground): string {
  // A new brush for each call keeps one sheet's draws from shifting the next.
  const brush = new Brush(name);
  const ground = mix(paper, accent, 0.08);
  const tones = [mix(paper, accent, 0.24), mix(paper, accent, 0.36), mix(paper, accent, 0.52)] as const;
  return brush.sheet(box(0, 0, width, height, ground) + patterns[name]({ brush, tones }), 900);
}
