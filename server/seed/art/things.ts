/*
 * Draws the things in the seeded pictures as pieces of SVG, each returned as a string that the
 * caller joins with others. What is added later is painted over what came before, so the order
 * inside a sum is the order of depth. Single things are drawn around their own origin and have to
 * be placed with `at`, while scenes such as the street, the quilt or the shore use the `width` and
 * `height` of the picture. Variation comes from the brush that is passed in, so one more call to
 * it anywhere shifts everything that is drawn with it afterwards.
 */
import { around, at, box, circle, curve, darker, height, lighter, mix, oval, path, polygon, stroke, width, Brush, type Point } from './brush.ts';

/** Streets, animals, instruments and whatever else the journals tell of. */

const shops = ['#C8573F', '#2F7D8C', '#D9A036', '#6B8E4E', '#8A5A9E'] as const;

/** A row of houses, street level at y; `lit` windows at night. */
export function street(brush: Brush, y: number, walls: readonly string[], lit: boolean): string {
  // Begins left of the picture, so the first house is cut by the edge and its roof does not start
  // in plain view.
  let x = -30;
  let drawn = '';
  for (let index = 0; x < width; index++) {
    const w = brush.between(190, 290);
    const tall = brush.between(420, 680);
    const color = walls[index % walls.length]!;
    const top = y - tall;
    // The roofs take turns by position: a gable, a flat one that juts out by 8 on both sides, and
    // one with rounded corners.
    const roof = index % 3 === 0 ? path(polygon([[x - 10, top], [x + w / 2, top - 120], [x + w + 10, top]]), darker(color, 0.4)) : index % 3 === 1 ? box(x - 8, top - 26, w + 16, 30, darker(color, 0.35), 4) : path(`M${x} ${top}Q${x} ${top - 70} ${x + 40} ${top - 70}H${x + w - 40}Q${x + w} ${top - 70} ${x + w} ${top}Z`, darker(color, 0.3));
    const columns = w > 240 ? 3 : 2;
    const gap = w / columns;
    // Of the height, 220 is kept free for the shop and the space around it. The lowest house of
    // 420 gets one row of windows, one of 680 gets floor(460 / 120) = 3, and the last row ends
    // above the awning.
    const windows = brush.times(Math.floor((tall - 220) / 120) * columns, (cell) => {
      const wx = x + (cell % columns) * gap + gap / 2 - 26;
      const wy = top + 44 + Math.floor(cell / columns) * 120;
      // At night about six windows in ten are lit. By day the first condition already fails and no
      // random number is drawn, so the same brush builds a different street by day than by night.
      const glass = lit && brush.random() < 0.6 ? '#FFDF94' : lit ? darker(color, 0.55) : mix('#CFE4EA', color, 0.12);
      return box(wx - 6, wy - 6, 64, 84, lighter(color, 0.35), 4) + box(wx, wy, 52, 72, glass, 3) + stroke(`M${wx + 26} ${wy}V${wy + 72}`, lighter(color, 0.35), 4) + (brush.random() < 0.3 ? box(wx - 10, wy + 70, 72, 14, '#8A5A3C', 3) + circle(wx + 8, wy + 66, 11, '#5E8A52') + circle(wx + 28, wy + 62, 12, '#D95D5D') + circle(wx + 46, wy + 66, 11, '#5E8A52') : '');
    });
    const awning = shops[index % shops.length]!;
    // The awning has seven strips, coloured at both ends because the even ones take the shop's
    // colour. Each is 1 wider than its share, which hides the seams between them.
    const shop = box(x + 20, y - 140, w - 40, 140, lit ? '#FFE6A8' : '#E5EEF0', 3) + box(x + w / 2 - 5, y - 140, 10, 140, darker(color, 0.3)) + Array.from({ length: 7 }, (_, part) => box(x + 8 + (part * (w - 16)) / 7, y - 168, (w - 16) / 7 + 1, 52, part % 2 ? '#FBF5EA' : awning, 0)).join('');
    // The dark strip on the right side goes over the wall but under the windows and the shop.
    drawn += box(x, top, w, tall, color) + box(x + w - 24, top, 24, tall, '#1E1A2C', 0, { opacity: 0.1 }) + roof + windows + shop;
    x += w;
  }
  return drawn;
}

/**
 * The origin is at the foot of the post. The glow is painted first so that it lies behind the
 * lamp, which hangs around its centre at -360.
 */
export const lantern = (brush: Brush, lit: boolean) => (lit ? circle(0, -360, 260, brush.glow('#FFD98A', 0.6)) : '') + box(-7, -330, 14, 330, '#2B2A38', 4) + box(-26, -12, 52, 14, '#2B2A38', 4) + path('M-30 -400H30L20 -330H-20Z', lit ? '#FFF0C2' : '#DCE7EA') + path('M-38 -398H38L0 -436Z', '#2B2A38');

/**
 * The origin lies between the wheels, on the rail: they sit at -36 with a radius of 40 and so
 * reach slightly below 0.
 */
export const tram = (color: string, lit = true) =>
  box(-430, -270, 860, 230, color, 36) + box(-430, -120, 860, 26, lighter(color, 0.7)) + Array.from({ length: 6 }, (_, index) => box(-392 + index * 134, -236, 108, 96, lit ? '#FFE9AE' : '#CFE4EA', 12)).join('') + [-270, 250].map((x) => circle(x, -36, 40, '#2B2A38') + circle(x, -36, 16, '#9A9FAA')).join('') + box(-300, -296, 600, 30, darker(color, 0.3), 10) + stroke('M-40 -296L60 -380L-40 -440', '#2B2A38', 8);

/**
 * Four cars of 310, set 330 apart, which leaves gaps of 20. The origin is under the middle of the
 * first one, the darker car at the left end.
 */
export const train = (color: string) =>
  [0, 1, 2, 3].map((index) => at(index * 330, 0, box(-155, -96, 310, 84, index ? color : darker(color, 0.2), 14) + box(-155, -36, 310, 10, lighter(color, 0.6)) + Array.from({ length: 5 }, (_, pane) => box(-132 + pane * 56, -80, 38, 32, '#FFE9AE', 5)).join('') + [-100, 100].map((x) => circle(x, -8, 13, '#2B2A38')).join(''))).join('');

/**
 * Each of the nine pieces is an arch with half a pier on either side. A piece is 210 wide but they
 * stand 200 apart, so neighbours overlap by 10 and show no gap. The arch takes the first 130 below
 * the deck, so `deep` has to be larger than that for the piers to show beneath it.
 */
export const viaduct = (color: string, deck: number, deep: number) =>
  Array.from({ length: 9 }, (_, index) => path(`M${index * 200 - 60} ${deck}H${index * 200 + 150}V${deck + deep}H${index * 200 + 110}V${deck + 130}A65 72 0 0 0 ${index * 200 - 20} ${deck + 130}V${deck + deep}H${index * 200 - 60}Z`, color)).join('') + box(-60, deck - 18, width + 120, 34, darker(color, 0.15));

/**
 * Colours for `bird`. The cheek and the bar on the wing are left out of the drawing when they are
 * not given.
 */
export interface Feathers {
  back: string;
  breast: string;
  head: string;
  cheek?: string;
  bar?: string;
}
/**
 * Looks to the left, with the beak at -232 and the tail at 330. The feet end at 226 below the
 * origin, so a bird that is to sit on something has to be placed that much higher.
 */
export const bird = ({ back, breast, head, cheek, bar }: Feathers) =>
  path('M150 60L330 150L300 178L120 120Z', darker(back, 0.25)) + path('M-170 -70Q-160 -190 -50 -190Q40 -186 90 -90Q190 20 170 90Q110 170 0 160Q-140 130 -170 -70Z', breast) + path('M-60 -60Q60 -90 120 0Q190 70 230 120Q120 130 30 90Q-50 50 -60 -60Z', back) +
  (bar ? stroke('M10 30Q90 80 190 104', bar, 12) : '') + path('M-176 -90Q-176 -196 -60 -200Q40 -196 56 -112Q20 -66 -50 -84Q-120 -100 -176 -90Z', head) + (cheek ? oval(-84, -112, 50, 30, cheek) : '') +
  path('M-172 -130L-232 -112L-170 -98Z', '#3A3330') + circle(-112, -142, 14, '#1D1916') + circle(-116, -147, 4.5, '#FFFFFF') + stroke('M-20 156V214M40 156V214M-20 214L-44 226M40 214L18 226M-20 214L4 226M40 214L66 226', '#5B4838', 9);

export const branch = (color: string) => stroke('M-900 40Q-300 -30 100 10T900 -20', color, 40) + stroke('M240 6Q360 -90 420 -190M-420 4Q-500 -80 -620 -110', color, 18);

/**
 * The origin is in the face; the body runs down to 460 and is meant to be seen from the front. The
 * patch lies over the head but under the eyes. The glints sit 6 to the left in both eyes, not
 * mirrored, so the light comes from one side.
 */
export const dog = (coat: string, patch: string) =>
  path('M-250 460Q-270 130 -120 60H120Q270 130 250 460Z', coat) + path('M-86 120Q0 210 86 120L110 460H-110Z', lighter(coat, 0.5)) + path('M-150 -170Q-250 -130 -236 60Q-180 110 -128 20Z', darker(patch, 0.1)) + path('M150 -170Q250 -130 236 60Q180 110 128 20Z', darker(patch, 0.1)) +
  path('M-160 -110Q-150 -250 0 -250Q150 -250 160 -110Q160 80 70 120Q0 150 -70 120Q-160 80 -160 -110Z', coat) + path('M20 -246Q150 -240 158 -110Q160 -10 110 10Q30 -20 20 -246Z', patch) + path('M-80 30Q-90 130 0 136Q90 130 80 30Q60 -40 0 -40Q-60 -40 -80 30Z', lighter(coat, 0.55)) +
  [-1, 1].map((side) => circle(side * 66, -76, 20, '#2A1E17') + circle(side * 66 - 6, -83, 6, '#FFFFFF')).join('') + path('M-38 -8Q0 -30 38 -8Q30 34 0 36Q-30 34 -38 -8Z', '#2A1E17') + stroke('M0 34V62M-46 66Q-20 90 0 62Q20 90 46 66', '#2A1E17', 8) + path('M-22 78H22V106Q0 136 -22 106Z', '#E58A8A') + box(-112, 136, 224, 34, '#C8442F', 16) + circle(0, 182, 24, '#F2C76B');

/**
 * The tail is a thick line with round ends and no filling. It is painted before the head, which
 * covers whatever reaches that far.
 */
export const sleeper = (coat: string, patch: string) =>
  oval(0, 10, 300, 40, '#1E1410', { opacity: 0.18 }) + path('M-270 -20Q-290 -190 -60 -200Q200 -210 270 -80Q290 10 180 10H-180Q-262 10 -270 -20Z', coat) + path('M-40 -200Q150 -210 240 -110Q150 -60 20 -100Q-40 -140 -40 -200Z', patch) + path('M250 -60Q330 -10 200 6Q60 20 -40 -6', 'none', { stroke: patch, 'stroke-width': 40, 'stroke-linecap': 'round' }) +
  path('M-300 -40Q-310 -150 -200 -150Q-100 -146 -90 -70Q-80 10 -190 10Q-290 10 -300 -40Z', lighter(coat, 0.12)) + path('M-170 -148Q-100 -190 -86 -80Q-110 -40 -150 -80Z', darker(patch, 0.12)) + stroke('M-262 -66Q-244 -52 -226 -66', '#2A1E17', 8) + oval(-304, -38, 20, 15, '#2A1E17');

export function bicycle(frame: string): string {
  const wheel = (x: number) => circle(x, 0, 180, 'none', { stroke: '#2B2A38', 'stroke-width': 16 }) + circle(x, 0, 166, 'none', { stroke: '#C9CCD1', 'stroke-width': 6 }) + around(18, 163).map(([sx, sy]) => stroke(`M${x} 0L${(x + sx).toFixed(0)} ${sy.toFixed(0)}`, '#B4B8BF', 2)).join('') + circle(x, 0, 15, '#8B8F98');
  // The wheels come first so that the frame runs over them, and the two chain lines last, from the
  // ring of radius 50 to the rear axle.
  return wheel(-290) + wheel(290) + stroke('M-290 0L-150 -260L40 0H-290M-150 -260H200L40 0M290 0L190 -290', frame, 20) + stroke('M-150 -260L-172 -318', '#8B8F98', 14) + stroke('M-230 -322H-110', '#6B4226', 30) + stroke('M190 -290L176 -344H110Q80 -344 80 -312', '#8B8F98', 14) + stroke('M110 -344H74', '#6B4226', 22) + circle(40, 0, 50, 'none', { stroke: '#8B8F98', 'stroke-width': 12 }) + stroke('M40 0L84 64M64 66H108', '#5A5F6A', 13) + stroke('M40 -50L-290 -14M40 50L-290 14', '#5A5F6A', 5);
}

/**
 * A black key follows the 1st, 2nd, 4th, 5th and 6th white key of every seven, so the row starts
 * on a C. Each is centred on the seam: it begins at 0.68 and is 0.64 wide, ending at 1.32. The
 * black keys come in a second pass, or the next white one would cover their right half. A count
 * such as 7, 10 or 14 ends without a black key hanging over the edge.
 */
export const keys = (brush: Brush, x: number, y: number, count: number, w: number, long: number) =>
  box(x - 10, y - 26, count * w + 20, 30, '#7A2430') + brush.times(count, (index) => box(x + index * w + 2, y, w - 4, long, brush.fade(['#E9E4D8', '#FFFEFA']), 8)) + Array.from({ length: count }, (_, index) => ([0, 1, 3, 4, 5].includes(index % 7) ? box(x + (index + 0.68) * w, y, w * 0.64, long * 0.62, '#22212B', 6) + box(x + (index + 0.75) * w, y, w * 0.5, long * 0.56, '#3A3946', 5) : '')).join('');

/**
 * The origin is in the head of the note, so placing it on a line or between two needs only the
 * height. The stem goes up on the right or down on the left.
 */
const note = (up: boolean) => oval(0, 0, 21, 15, '#2B2A38', { transform: 'rotate(-20)' }) + (up ? box(15, -98, 6, 96, '#2B2A38') : box(-20, 4, 6, 96, '#2B2A38'));
/**
 * The sheet is centred on the origin. A height of 700 holds floor(700 / 170) = 4 staves, the first
 * at -280 and the others 165 further down each time.
 */
export const score = (brush: Brush, w: number, h: number) =>
  box(-w / 2, -h / 2, w, h, '#FDF9EC', 4) + brush.times(Math.floor(h / 170), (system) => {
    const y = -h / 2 + 70 + system * 165;
    // The lines are 20 apart and the heights go in steps of 10, so every note sits on a line or
    // exactly between two. At a width of 800 there is room for floor(660 / 66) = 10 of them.
    return Array.from({ length: 5 }, (_, line) => box(-w / 2 + 40, y + line * 20, w - 80, 2.5, '#8A8577')).join('') + brush.times(Math.floor((w - 140) / 66), (index) => at(-w / 2 + 100 + index * 66, y + brush.pick([0, 10, 20, 30, 40, 50, 60, 70]), note(brush.random() < 0.6)));
  });

/**
 * The grooves end at 0.44 of the radius, outside the label at 0.34. The shine is a wedge from the
 * centre, and the label goes over its tip.
 */
export const vinyl = (r: number, label: string) => circle(0, 0, r, '#1E1D26') + [0.92, 0.84, 0.76, 0.68, 0.6, 0.52, 0.44].map((share) => circle(0, 0, r * share, 'none', { stroke: '#4A4856', 'stroke-width': 2.5 })).join('') + path(`M0 0L${r * 0.5} ${-r * 0.84}A${r} ${r} 0 0 1 ${r * 0.8} ${-r * 0.58}Z`, '#FFFFFF', { opacity: 0.1 }) + circle(0, 0, r * 0.34, label) + circle(0, 0, r * 0.04, '#F6F0E2');

/** Patches of cloth; every block is a pinwheel, a star or a diamond of its own colours. */
export function quilt(brush: Brush, colors: readonly string[], size = 200, ground = '#F7EFE2'): string {
  // Rounded up, so the last column and row may run over the edge of the picture but never leave a
  // bare strip.
  const patches = brush.times(Math.ceil(width / size) * Math.ceil(height / size), (index) => {
    const x = (index % Math.ceil(width / size)) * size;
    const y = Math.floor(index / Math.ceil(width / size)) * size;
    // Both picks may give the same colour. The figure then becomes a single shape, but it still
    // stands out because the cloth behind it is the ground or a much lighter tone.
    const [one, two] = [brush.pick(colors), brush.pick(colors)];
    // A block is drawn around its own centre, so that turning a piece by 90 or 45 degrees keeps it
    // inside the block.
    const h = size / 2;
    const kind = brush.pick(['pinwheel', 'diamond', 'star', 'stripes'] as const);
    // The pinwheel is one triangle in four turns: those at 90 and 270 take the first colour, the
    // others the second. The stripes are half as wide as their distance, and the cloth shows
    // between them.
    const inner =
      kind === 'pinwheel' ? [0, 90, 180, 270].map((turn) => at(0, 0, path(`M0 0L0 ${-h}L${h} ${-h}Z`, turn % 180 ? one : two), { turn })).join('')
      : kind === 'diamond' ? path(polygon([[0, -h], [h, 0], [0, h], [-h, 0]]), one) + path(polygon([[0, -h / 2], [h / 2, 0], [0, h / 2], [-h / 2, 0]]), two)
      : kind === 'star' ? Array.from({ length: 8 }, (_, ray) => at(0, 0, path(polygon([[0, 0], [h * 0.26, -h * 0.44], [0, -h * 0.94], [-h * 0.26, -h * 0.44]]), ray % 2 ? one : two), { turn: ray * 45 })).join('')
      : [0, 1, 2, 3].map((bar) => box(-h + (bar * size) / 4, -h, size / 8, size, bar % 2 ? one : two)).join('');
    // The backing changes with each index. With an odd number of columns that gives a chequered
    // pattern, with an even number whole columns alike. The dashed seam comes last, 7 inside the
    // edge.
    return at(x + h, y + h, box(-h, -h, size, size, index % 2 ? ground : lighter(one, 0.72)) + inner + box(-h + 7, -h + 7, size - 14, size - 14, 'none', 0, { stroke: '#FFFFFF', 'stroke-width': 3, 'stroke-dasharray': '12 9', opacity: 0.8 }));
  });
  return box(0, 0, width, height, ground) + patches + box(0, 0, width, height, brush.fade([['#FFFFFF', 0.12], ['#2A1E18', 0.16]], [1, 1]));
}

export function tiles(brush: Brush, colors: readonly string[], size = 266): string {
  // Seven columns and five rows, whatever the size. At 266 they reach from -130 to 1732 across and
  // from -66 to 1264 down; a smaller size covers less, and the plain background shows beside them.
  return box(0, 0, width, height, '#F4EEDF') + brush.times(35, (index) => {
    const [x, y] = [(index % 7) * size - 130, Math.floor(index / 7) * size - 66];
    const [one = '', two = '', three = ''] = colors;
    const h = size / 2;
    // Only the upper right quarter is described, and four turns complete the tile. The curve runs
    // from the middle of one edge to the middle of the next, so the corners of four neighbouring
    // tiles join into one figure.
    const quarter = path(`M0 ${-h}Q0 0 ${h} 0L${h} ${-h}Z`, one) + circle(h * 0.5, -h * 0.5, h * 0.2, three) + path(`M0 0L${h * 0.2} ${-h * 0.62}L${h * 0.62} ${-h * 0.2}Z`, two);
    return at(x + h, y + h, [0, 90, 180, 270].map((turn) => at(0, 0, quarter, { turn })).join('') + circle(0, 0, h * 0.16, three) + box(-h, -h, size, size, 'none', 0, { stroke: '#D9D0BC', 'stroke-width': 6 }));
  });
}

/**
 * The outermost thread is pulled towards -1.2 times the radius, but the curve itself only reaches
 * 0.76 of it, so no thread leaves the ball.
 */
export const yarn = (color: string, r = 130) => circle(0, 0, r, color) + [-50, -20, 10, 40].map((turn) => at(0, 0, [0.3, 0.55, 0.8].map((share) => stroke(`M${-r * 0.86} ${-r * share * 0.4}Q0 ${-r * share * 1.5} ${r * 0.86} ${-r * share * 0.4}`, darker(color, 0.18), 6)).join(''), { turn })).join('');

/**
 * The three legs meet at the origin and the tube turns there by -34 degrees, which lifts the wide
 * end on the right.
 */
export const telescope = (color: string) => stroke('M0 0L-110 290M0 0L100 290M0 0L10 300', '#1B1A28', 14) + at(0, -10, box(-170, -38, 250, 76, color, 14) + box(70, -52, 130, 104, lighter(color, 0.16), 12) + box(-214, -22, 52, 44, darker(color, 0.4), 8), { turn: -34 });

/**
 * Arcs around one point, as stars leave them in a long exposure. That point may lie anywhere,
 * since the radii go up to 1500 and reach far across the picture.
 */
export const trails = (brush: Brush, [x, y]: Point) =>
  brush.times(120, () => {
    const r = brush.between(30, 1500);
    const start = brush.between(0, Math.PI * 2);
    // An arc covers 0.35 to 0.8 radians, about 20 to 46 degrees. It stays below half a circle and
    // runs towards growing angles, which is what the flags `0 1` in the path say.
    const end = start + brush.between(0.35, 0.8);
    const [ax, ay, bx, by] = [x + Math.cos(start) * r, y + Math.sin(start) * r, x + Math.cos(end) * r, y + Math.sin(end) * r].map(Math.round);
    return path(`M${ax} ${ay}A${Math.round(r)} ${Math.round(r)} 0 0 1 ${bx} ${by}`, 'none', { stroke: brush.pick(['#FFF4D8', '#CFE0FF', '#FFD9B8', '#FFFFFF']), 'stroke-width': brush.between(1.5, 4.5), 'stroke-linecap': 'round', opacity: brush.between(0.35, 0.95) });
  });

/** A tree that is the same one in every picture, whatever the season gives it to wear. */
export function oldTree(brush: Brush, leaves: readonly string[], amount: number, bark = '#4A3A33', snow = false): string {
  // The branches have a brush of their own with a fixed seed, and the leaves use the one passed
  // in. Taking a branch from `brush` would make the tree grow differently in each picture.
  const growth = new Brush('lime tree');
  let wood = '';
  let crown = '';
  const grow = (x: number, y: number, angle: number, length: number, thick: number, depth: number) => {
    const [ex, ey] = [x + Math.cos(angle) * length, y + Math.sin(angle) * length];
    // Snow lies only where a branch is not too steep: a cosine above 0.35 means less than about 70
    // degrees from the horizontal. It is moved up by half the thickness, onto the upper side.
    wood += stroke(`M${Math.round(x)} ${Math.round(y)}L${Math.round(ex)} ${Math.round(ey)}`, bark, thick) + (snow && Math.abs(Math.cos(angle)) > 0.35 ? stroke(`M${Math.round(x)} ${Math.round(y - thick / 2)}L${Math.round(ex)} ${Math.round(ey - thick / 2)}`, '#FFFFFF', thick * 0.45) : '');
    // Leaves hang on the three outermost generations only. These have 18, 54 and 162 branches, so
    // each leaf in `amount` adds 234 circles. With 0 the tree is bare.
    if (depth < 3) for (let leaf = 0; leaf < amount; leaf++) crown += circle(ex + brush.between(-58, 58), ey + brush.between(-52, 52), brush.between(13, 34), brush.pick(leaves), { opacity: 0.9 });
    // Stands after the leaves, since the last twigs must still get theirs.
    if (depth === 0) return;
    // The trunk splits in two, each later branch in three. The order in which `growth` is asked is
    // part of the tree's shape, so a further call in here would give another tree.
    for (const side of depth > 4 ? [-1, 1] : [-1, 0.15, 1]) grow(ex, ey, angle + side * growth.between(0.26, 0.52), length * growth.between(0.7, 0.84), thick * 0.66, depth - 1);
  };
  // The tree stands on the origin and grows upwards, which is a negative angle because y counts
  // downwards.
  grow(0, 0, -Math.PI / 2, 215, 62, 5);
  return wood + crown;
}

/**
 * Shadow, frame and earth first, then the plants on top. `plants` gets the position in the picture
 * and has to place what it draws there itself.
 */
export const bed = (brush: Brush, x: number, y: number, w: number, h: number, plants: (x: number, y: number) => string, spacing = 110) =>
  box(x + 10, y + 14, w, h, '#1E1410', 8, { opacity: 0.22 }) + box(x, y, w, h, '#A0734A', 8) + box(x + 20, y + 20, w - 40, h - 40, '#553A28', 4) + brush.times(60, () => circle(brush.between(x + 30, x + w - 30), brush.between(y + 30, y + h - 30), brush.between(2, 5), '#7A5840')) +
  Array.from({ length: Math.floor((w - 70) / spacing) * Math.floor((h - 70) / spacing) }, (_, index) => {
    // The rows and columns are centred in the bed. A width of 500 with a spacing of 110 gives
    // floor(430 / 110) = 3 columns, at -110, 0 and 110 from the middle. A bed with less than one
    // spacing besides the 70 for its edges stays empty.
    const columns = Math.floor((w - 70) / spacing);
    const rows = Math.floor((h - 70) / spacing);
    return plants(x + w / 2 + ((index % columns) - (columns - 1) / 2) * spacing, y + h / 2 + (Math.floor(index / columns) - (rows - 1) / 2) * spacing);
  }).join('');

/**
 * Three uneven rounds, each smaller and lighter than the last. Every call takes new shapes from
 * the brush, so no two heads need to look alike.
 */
export const lettuce = (brush: Brush, color: string, r = 46) => path(brush.blob(r, 0.14, 11), darker(color, 0.12)) + path(brush.blob(r * 0.74, 0.16, 9), color) + path(brush.blob(r * 0.42, 0.18, 7), lighter(color, 0.35));

/**
 * The ribs are painted from the outside inwards and get lighter, which makes the middle one seem
 * nearest. The pumpkin stands on the origin.
 */
export const pumpkin = (color: string) => [-1, 1].map((side) => oval(side * 96, -92, 76, 92, darker(color, 0.16))).join('') + [-1, 1].map((side) => oval(side * 54, -94, 74, 98, darker(color, 0.06))).join('') + oval(0, -96, 60, 102, lighter(color, 0.08)) + path('M-14 -186Q-10 -236 26 -246L44 -226Q18 -216 18 -186Z', '#5E7339');

/**
 * The leaves all turn around the top of the root at -80. The upright one has a turn of 0 and
 * thereby gets the lighter green.
 */
export const radish = (color = '#C93A5B') => path('M-52 -20Q-56 -84 0 -86Q56 -84 52 -20Q40 40 0 56L6 128L-6 56Q-42 40 -52 -20Z', color) + path('M-20 40Q0 58 20 40L6 128L-6 56Z', '#FFF3F0') + oval(-22, -40, 10, 20, '#FFFFFF', { opacity: 0.4 }) + [-28, 0, 28].map((turn) => at(0, -80, path('M-6 0Q-42 -70 -14 -150Q0 -176 14 -150Q42 -70 6 0Z', turn ? '#5E8F3C' : '#7DAF52'), { turn })).join('');

/**
 * The dashes grow with their distance from the horizon, which gives the depth. At a share of 0.4 a
 * dash is 11.2 wide at its upper end and 24 + 36 = 60 long.
 */
export const road = (brush: Brush, horizon: number, color: string) => path(`M${width / 2 - 14} ${horizon}H${width / 2 + 14}L${width * 0.86} ${height}H${width * 0.14}Z`, brush.fade([lighter(color, 0.3), color])) + [0.08, 0.2, 0.4, 0.7].map((share) => { const y = horizon + share * (height - horizon); const w = 4 + share * 18; return path(polygon([[width / 2 - w / 2, y], [width / 2 + w / 2, y], [width / 2 + w * 0.8, y + 24 + share * 90], [width / 2 - w * 0.8, y + 24 + share * 90]]), '#FBF3DC'); }).join('');

/**
 * The sideways part is always 0.22 of the length, so the drops differ in length but fall at the
 * same slant.
 */
export const rain = (brush: Brush, color = '#DCE9EF', count = 180) => brush.times(count, () => { const [x, y, long] = [brush.between(-40, width), brush.between(-40, height), brush.between(26, 70)]; return stroke(`M${Math.round(x)} ${Math.round(y)}l${Math.round(-long * 0.22)} ${Math.round(long)}`, color, 2.6, { opacity: brush.between(0.2, 0.6) }); });

/**
 * Seen from above. 0.383 and 0.924 are the sine and cosine of 22.5 degrees, so the corners of
 * eight panels turned by 45 degrees meet exactly. The colours start over when they run out: with
 * seven of them, the eighth panel would match the first one beside it.
 */
export const umbrella = (colors: readonly string[], r = 130) => circle(r * 0.12, r * 0.2, r, '#1E1410', { opacity: 0.2 }) + Array.from({ length: 8 }, (_, index) => at(0, 0, path(`M0 0L${-r * 0.383} ${-r * 0.924}Q0 ${-r * 0.98} ${r * 0.383} ${-r * 0.924}Z`, colors[index % colors.length]!), { turn: index * 45 })).join('') + circle(0, 0, 9, '#FBF5EA');

export const shore = (brush: Brush, sand = '#F0DCB4', sea = '#3E9FB8') => {
  // The area of the sea down to a wavy edge, closed across the top of the picture. The wave is the
  // same for every shift, so the bands made with it run in parallel.
  const line = (shift: number) => { const points = Array.from({ length: 12 }, (_, index): Point => [index * 150 - 30, 640 + shift + Math.sin(index * 1.1) * 46 + Math.cos(index * 0.6) * 30]); return `${curve(points)}L${width + 60} -40L-60 -40Z`; };
  // Painted from the lowest edge upwards. Each band covers all but a strip of the one before:
  // between 46 and 26 the wet sand stays visible, between 26 and 0 the foam. In another order the
  // larger areas would hide the smaller ones.
  return box(0, 0, width, height, sand) + brush.times(160, () => circle(brush.between(0, width), brush.between(700, height), brush.between(1.5, 4), darker(sand, 0.2), { opacity: 0.5 })) + path(line(46), darker(sand, 0.12)) + path(line(26), '#FFFFFF') + path(line(0), lighter(sea, 0.42)) + path(line(-40), '#FFFFFF', { opacity: 0.7 }) + path(line(-54), lighter(sea, 0.2)) + path(line(-190), sea) + path(line(-380), darker(sea, 0.16));
};

/** A face without features: enough to tell people apart. */
export const portrait = (ground: string, skin: string, hair: string, shirt: string, style: 'long' | 'short' | 'bun' | 'curls' | 'bald' | 'bob', beard = false) => {
  // Hair that belongs behind the head, painted before the neck and face. 'short' and 'bald' have
  // none, and the bun is a circle above the crown.
  const behind = style === 'long' ? path('M-230 -60Q-250 -360 0 -370Q250 -360 230 -60L260 300H-260Z', hair) : style === 'bob' ? path('M-240 90Q-270 -370 0 -376Q270 -370 240 90Z', hair) : style === 'curls' ? around(11, 200, 0.4).map(([x, y]) => circle(x, y - 160, 104, hair)).join('') : style === 'bun' ? circle(0, -390, 96, hair) : '';
  // The hair over the forehead. All styles but 'short' and 'bald' share one shape, and what sets
  // them apart is the part behind.
  const front = style === 'bald' ? '' : path(style === 'short' ? 'M-196 -80Q-220 -350 10 -350Q230 -340 196 -80Q170 -210 60 -230Q-110 -220 -196 -80Z' : 'M-196 -70Q-210 -340 0 -340Q210 -340 196 -70Q150 -200 -30 -240Q-130 -200 -196 -70Z', hair);
  // The layers go from back to front, with the fringe last so that it lies over the face and the
  // beard. The beard takes the colour of the hair even on a bald head, and only with it is a mouth
  // drawn. The figure stands at a fixed 800, 640 and would not move along if the picture's size
  // changed.
  return box(0, 0, width, height, ground) + at(800, 640, [behind, path('M-80 100H80V260H-80Z', darker(skin, 0.14)), path('M-430 640Q-420 250 -110 230Q0 320 110 230Q420 250 430 640Z', shirt), path('M-190 -110Q-190 -310 0 -310Q190 -310 190 -110Q190 180 0 190Q-190 180 -190 -110Z', skin), beard ? path('M-190 -60Q-150 40 0 30Q150 40 190 -60Q200 210 0 222Q-200 210 -190 -60Z', hair) + stroke('M-44 84Q0 112 44 84', lighter(skin, 0.1), 14) : '', front]);
};
