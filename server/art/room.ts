/*
 * Builds wall, window and furnishings as strings of SVG markup, joined with + in painting order,
 * so a later string covers an earlier one. Wall, stripes, window, curtain and garlands take sheet
 * coordinates; the loose things are drawn around an origin of their own, often the foot they stand
 * on, and grow upwards into negative y until the caller places them with at. Where a brush is
 * passed, sizes and tints come from its chance, so an added or moved draw can change what is drawn
 * after it. The other pieces vary by index alone and come out the same for the same arguments.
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
import { leaf } from './table.ts';

/** Rooms seen from the front: a wall, perhaps a window, and things that stand on a shelf, a table or the floor. */

export const wall = (brush: Brush, color: string, floor: string, y = 860) =>
  box(0, 0, width, height, brush.fade([lighter(color, 0.12), color, darker(color, 0.08)], [1, 1])) +
  box(0, y, width, height - y, brush.fade([floor, darker(floor, 0.22)])) +
  box(0, y - 8, width, 14, lighter(floor, 0.35));

/**
 * Lay these over wall and pass the same height as its floor line; both default to 860. The stripes
 * are translucent, so the wall's shading still shows through. The last of the 20 starts at 19 * 84
 * = 1596 and ends at 1630.
 */
export const striped = (color: string, below = 860) =>
  Array.from({ length: 20 }, (_, index) => box(index * 84, 0, 34, below, color, 0, { opacity: 0.28 })).join('');

/** A window through which another picture is seen; its light falls on the floor. */
export function pane(
  brush: Brush,
  x: number,
  y: number,
  w: number,
  h: number,
  view: string,
  frame = '#FBF7EF',
): string {
  // The larger ratio makes the view cover the pane in both directions without distortion. On a
  // sheet of 1600 by 1200, a pane of 1120 by 720 gives max(0.7, 0.6) = 0.7 and a view 840 tall.
  const scale = Math.max(w / width, h / height);
  // Half the difference centres the view: (720 - 840) / 2 = -60 in that example, so 60 units are
  // cut off above and below. Without the clip they would spill over the frame and wall.
  const seen = brush.within(
    box(x, y, w, h, '#000'),
    at(x + (w - width * scale) / 2, y + (h - height * scale) / 2, view, { size: scale }),
  );
  // The frame is a filled box, so the view has to come after it, and the glazing bars and the
  // glare after the view. Leave room around the given rectangle: the whole reaches 26 above it, 48
  // to either side and 50 below.
  return (
    box(x - 26, y - 26, w + 52, h + 52, darker(frame, 0.1), 6) +
    box(x - 22, y - 22, w + 44, h + 44, frame, 6) +
    seen +
    box(x + w / 2 - 7, y, 14, h, frame) +
    box(x, y + h * 0.42, w, 12, frame) +
    path(`M${x} ${y}H${x + w}L${x} ${y + h * 0.7}Z`, '#FFFFFF', { opacity: 0.09 }) +
    box(x - 48, y + h + 20, w + 96, 26, frame, 5) +
    box(x - 48, y + h + 42, w + 96, 8, darker(frame, 0.25), 4, { opacity: 0.5 })
  );
}

/**
 * A fold comes every 36 units, so multiples of 36 come out even: a width of 180 gives 5 folds,
 * with 12 left plain at either edge.
 */
export const curtain = (x: number, y: number, w: number, h: number, color: string) =>
  box(x, y, w, h, color, 8) +
  Array.from({ length: Math.round(w / 36) }, (_, index) =>
    box(x + 12 + index * 36, y, 12, h, darker(color, 0.16), 6, { opacity: 0.5 }),
  ).join('');

/**
 * The origin is the middle of the bottom. The rim reaches from -h - 10 to -h + 16, which is just
 * where the shaded side begins, so the shade seems to fall from under the rim.
 */
export const pot = (color: string, w = 110, h = 100) =>
  path(`M${-w / 2} ${-h}H${w / 2}L${w * 0.36} 0H${-w * 0.36}Z`, color) +
  box(-w * 0.56, -h - 10, w * 1.12, 26, lighter(color, 0.14), 6) +
  path(`M${w * 0.1} ${-h + 16}H${w / 2}L${w * 0.36} 0H${w * 0.1}Z`, '#000000', { opacity: 0.1 });

/**
 * The pot is added last and hides the leaf bases, which start at y = -95, behind its rim. It needs
 * at least 2 leaves, since a single one would divide 0 by 0 in the turn.
 */
export const plant = (brush: Brush, color: string, potColor: string, leaves = 11, tall = 240) =>
  brush.times(leaves, (index) => {
    // Spreads the leaves evenly from -70 to 70 degrees, then shakes each by up to 6. Of 11 leaves,
    // number 0 leans to -70, number 5 stands upright and number 10 leans to 70.
    const turn = -70 + (index / (leaves - 1)) * 140 + brush.between(-6, 6);
    return at(
      0,
      -95,
      leaf(
        mix(color, brush.pick(['#0F3B2E', '#B9D88A']), brush.between(0, 0.3)),
        tall * brush.between(0.72, 1.05),
        0.2,
      ),
      { turn },
    );
  }) + pot(potColor);

/** Flower heads on stems; what holds them is drawn by the caller. */
export const flower = (brush: Brush, color: string, r = 46, kind: 'daisy' | 'poppy' | 'tulip' | 'rose' = 'daisy') => {
  // The tulip has a top and a bottom, from -1.15 r down to 0.55 r at its middle, while the other
  // kinds are roughly round. That is why bouquet tilts tulips and leaves the rest unturned.
  if (kind === 'tulip')
    return (
      path(
        `M${-r * 0.7} ${-r}Q${-r * 0.35} ${-r * 0.5} 0 ${-r * 1.15}Q${r * 0.35} ${-r * 0.5} ${r * 0.7} ${-r}Q${r * 0.95} ${r * 0.4} 0 ${r * 0.55}Q${-r * 0.95} ${r * 0.4} ${-r * 0.7} ${-r}Z`,
        color,
      ) +
      path(
        `M0 ${-r * 1.15}Q${r * 0.45} ${-r * 0.2} 0 ${r * 0.55}Q${-r * 0.45} ${-r * 0.2} 0 ${-r * 1.15}Z`,
        lighter(color, 0.2),
      )
    );
  // Shrinking blobs lie on top of each other, and the shade alternates plain, dark, plain, dark
  // from the outside in, so neighbouring layers stay distinct.
  if (kind === 'rose')
    return (
      path(brush.blob(r, 0.06, 7), color) +
      [0.74, 0.5, 0.28]
        .map((size, index) => path(brush.blob(r * size, 0.1, 6), index % 2 ? color : darker(color, 0.14)))
        .join('')
    );
  // Petals of 0.68 r sit 0.42 r from the middle, so the head reaches about 1.1 r. The dark dots at
  // 0.34 r form a ring just outside the centre of 0.24 r.
  if (kind === 'poppy')
    return (
      around(4, r * 0.42, 0.6)
        .map(([x, y]) =>
          path(brush.blob(r * 0.68, 0.08, 7), mix(color, '#7A1620', brush.between(0, 0.18)), {
            transform: `translate(${x.toFixed(0)} ${y.toFixed(0)})`,
          }),
        )
        .join('') +
      circle(0, 0, r * 0.24, '#2A2420') +
      around(9, r * 0.34)
        .map(([x, y]) => circle(x, y, r * 0.05, '#2A2420'))
        .join('')
    );
  // The daisy is also what remains for a kind without a branch above. Its petals run from 0.24 r
  // to 1.08 r, and the yellow centre of 0.3 r, painted last, covers their inner ends.
  return (
    Array.from({ length: 13 }, (_, index) =>
      at(0, 0, oval(0, -r * 0.66, r * 0.17, r * 0.42, index % 2 ? color : darker(color, 0.06)), {
        turn: (index * 360) / 13,
      }),
    ).join('') +
    circle(0, 0, r * 0.3, '#E9A92F') +
    circle(-r * 0.06, -r * 0.06, r * 0.2, '#F6C65A')
  );
};

/**
 * One flower of a bouquet. Its place is not stored: it follows from the position in the list, from
 * left to right.
 */
interface Stem {
  color: string;
  kind: 'daisy' | 'poppy' | 'tulip' | 'rose';
}
/**
 * Works out the places of the heads first, because a stem and its head are painted in separate
 * passes and must meet at the same point. The origin is the foot of the vase, and an empty list
 * still gives the leaves and the vase.
 */
export function bouquet(brush: Brush, stems: readonly Stem[], vase = '#7FA9B8', tall = 300): string {
  const heads = stems.map((stem, index) => {
    // An angle in radians, within 0.75 either side of upright. Three stems get -0.5, 0 and 0.5; a
    // single one gets 0 and stands straight.
    const spread = ((index + 0.5) / stems.length - 0.5) * 1.5;
    const reach = tall * brush.between(0.78, 1.08);
    // An upright stem with a reach of 300 ends at x = 0, y = -170 - 240 = -410.
    return { ...stem, x: Math.sin(spread) * reach * 0.82, y: -170 - Math.cos(spread) * reach * 0.8 };
  });
  // Stems, leaves, heads, vase: in this order no stem crosses a flower, and the vase, whose mouth
  // is at -190, hides the stem ends at -150 and the leaf bases at -170. A tulip leans outwards by
  // 0.12 degrees per unit of x, so 12 degrees at x = 100.
  return (
    heads
      .map(({ x, y }) =>
        stroke(`M0 -150Q${Math.round(x * 0.3)} ${Math.round(y * 0.7)} ${Math.round(x)} ${Math.round(y)}`, '#53774A', 7),
      )
      .join('') +
    brush.times(8, (index) => at(0, -170, leaf('#5E8A52', brush.between(110, 180), 0.22), { turn: -80 + index * 23 })) +
    heads
      .map(({ x, y, color, kind }) =>
        at(x, y, flower(brush, color, brush.between(48, 66), kind), { turn: kind === 'tulip' ? x * 0.12 : 0 }),
      )
      .join('') +
    path('M-52 -190Q-30 -150 -56 -100Q-92 -40 -52 0H52Q92 -40 56 -100Q30 -150 52 -190Z', vase) +
    path('M-40 -96Q-66 -40 -36 -14', 'none', {
      stroke: '#FFFFFF',
      'stroke-width': 9,
      'stroke-linecap': 'round',
      opacity: 0.4,
    })
  );
}

/**
 * The handle goes first so that the body covers both its ends. The base is at y = 0, and the steam
 * climbs from -126 to -222, which needs free space above.
 */
export const mug = (color: string, steam = true) =>
  stroke('M44 -76Q96 -76 86 -38Q78 -14 40 -20', color, 15) +
  path('M-54 -100H54V-18Q54 0 36 0H-36Q-54 0 -54 -18Z', color) +
  box(20, -100, 20, 92, '#FFFFFF', 8, { opacity: 0.14 }) +
  (steam
    ? [-22, 14].map((x) => stroke(`M${x} -126q-18 -26 0 -48t0 -48`, '#FFFFFF', 8, { opacity: 0.5 })).join('')
    : '');

/**
 * The origin is the lower left corner of the row, not its middle.
 */
export const books = (colors: readonly string[]) => {
  // The right edge of the row so far. The map below changes it as it goes, so the books must be
  // drawn in list order.
  let x = 0;
  return colors
    .map((color, index) => {
      // Remainders give uneven sizes without a brush: the first four books are 34, 51, 46 and 41
      // thick, and the range is 34 to 55.
      const thick = 34 + ((index * 17) % 22);
      const tall = 190 + ((index * 53) % 70);
      // Moves on before drawing, so x - thick is the left edge of this book: the third runs from
      // 85 to 131. It is drawn 3 narrower, which leaves a gap to the next.
      x += thick;
      return (
        box(x - thick, -tall, thick - 3, tall, color, 4) +
        box(x - thick + 6, -tall + 24, thick - 15, 12, lighter(color, 0.6), 2) +
        box(x - thick + 6, -44, thick - 15, 6, lighter(color, 0.6), 2)
      );
    })
    .join('');
};

/**
 * Centred on its origin; w and h must be greater than 32, the margin of the mount. The picture is
 * enlarged to cover the opening as in pane, but starts at the upper left corner, so any excess is
 * cut off at the right or the bottom.
 */
export const frame = (brush: Brush, w: number, h: number, color: string, picture: string) =>
  box(-w / 2 - 18, -h / 2 - 14, w + 40, h + 40, '#2A1E18', 4, { opacity: 0.16 }) +
  box(-w / 2 - 18, -h / 2 - 18, w + 36, h + 36, color, 4) +
  box(-w / 2, -h / 2, w, h, '#FBF7EE') +
  brush.within(
    box(-w / 2 + 16, -h / 2 + 16, w - 32, h - 32, '#000'),
    at(-w / 2 + 16, -h / 2 + 16, picture, { size: Math.max((w - 32) / width, (h - 32) / height) }),
  );

/**
 * The glow comes first to lie behind the lamp. Switching it off leaves out just the glow; the
 * shade keeps its colour.
 */
export const lamp = (brush: Brush, shade: string, on = true) =>
  (on ? circle(0, -250, 430, brush.glow('#FFE2A0', 0.55)) : '') +
  box(-6, -210, 12, 200, '#6B4E33', 4) +
  oval(0, -6, 64, 14, '#6B4E33') +
  path('M-58 -340H58L96 -200H-96Z', shade) +
  path('M-96 -200H96L88 -228H-88Z', lighter(shade, 0.4));

export const cake = (brush: Brush, tiers: readonly string[], candles: number, lit = true) => {
  // The top of the cake so far, shared by both steps below. The tiers must be drawn first, because
  // the candles stand on the value they leave behind: -360 after three tiers, 0 without any.
  let y = 0;
  const drawn = tiers
    .map((color, index) => {
      // The tiers measure 420, 300, 180 and 60 from the bottom up. A fifth would come to -60, so
      // four is the limit.
      const w = 420 - index * 120;
      y -= 120;
      const drips = Array.from({ length: Math.round(w / 52) }, (_, drip) =>
        box(-w / 2 + drip * 52 + 6, y, 40, 34 + ((drip * 29) % 34), '#FFFAF1', 18),
      ).join('');
      return (
        box(-w / 2, y, w, 122, color, 14) +
        box(-w / 2, y - 6, w, 30, '#FFFAF1', 14) +
        drips +
        Array.from({ length: Math.floor(w / 60) }, (_, dot) =>
          circle(-w / 2 + 40 + dot * 60, y + 92, 10, lighter(color, 0.55)),
        ).join('')
      );
    })
    .join('');
  const flames = Array.from({ length: candles }, (_, index) => {
    // Centres the row: three candles stand at -46, 0 and 46. Four take up 3 * 46 + 14 = 152, which
    // still fits a third tier of 180.
    const x = (index - (candles - 1) / 2) * 46;
    return (
      box(x - 7, y - 78, 14, 76, ['#E8A0B0', '#8FC3D0', '#F2C76B'][index % 3]!, 4) +
      (lit
        ? circle(x, y - 100, 60, brush.glow('#FFD27A', 0.6)) +
          path(`M${x} ${y - 128}Q${x + 18} ${y - 98} ${x} ${y - 82}Q${x - 18} ${y - 98} ${x} ${y - 128}Z`, '#FFB53E')
        : '')
    );
  }).join('');
  return oval(0, 6, 280, 24, '#2A1E18', { opacity: 0.15 }) + box(-270, -6, 540, 16, '#E7EDEE', 8) + drawn + flames;
};

export const bunting = (y: number, colors: readonly string[], drop = 110) => {
  // A parabola that hides the imported height inside this function. It gives y at both ends of the
  // sheet and y + drop in the middle; a quarter of the way along, the cord hangs 0.75 of the drop.
  const height = (x: number) => y + drop * (1 - ((x / width) * 2 - 1) ** 2);
  const points = Array.from({ length: 17 }, (_, index): Point => [index * 100, height(index * 100)]);
  // The upper corners of a flag are taken from the same parabola, so they stay on the cord where
  // it slopes. The last point only ends the cord and gets no flag. At least one colour is needed,
  // since the index is taken modulo their number.
  return (
    stroke(curve(points), '#6C5B50', 4) +
    points
      .slice(0, -1)
      .map(([x], index) =>
        path(
          polygon([
            [x + 12, height(x + 12)],
            [x + 88, height(x + 88)],
            [x + 50, height(x + 50) + 88],
          ]),
          colors[index % colors.length]!,
        ),
      )
      .join('')
  );
};

/**
 * Half a sine wave: no sag at the first and last bulb, the full drop at the ninth. A glow of
 * radius 76 ends before the next bulb, whose edge is at least 87 away, so painting glow and bulb
 * in pairs tints no neighbour.
 */
export const bulbs = (brush: Brush, y: number, drop = 90, color = '#FFD98A') => {
  const points = Array.from({ length: 17 }, (_, index): Point => [
    index * 100,
    y + drop * Math.sin((index / 16) * Math.PI),
  ]);
  return (
    stroke(curve(points), '#2E2836', 4) +
    points
      .map(([x, py]) => circle(x, py + 22, 76, brush.glow(color, 0.55)) + circle(x, py + 22, 13, '#FFF6DA'))
      .join('')
  );
};

/**
 * Ears, arms and legs are mirrored by side and painted first, so that body and head cover the
 * places where they join. The rotation names the middle of the arm, as it would otherwise swing
 * around the origin.
 */
export const teddy = (color: string) => {
  const light = lighter(color, 0.45);
  return (
    [-1, 1]
      .map(
        (side) =>
          circle(side * 62, -330, 36, color) +
          circle(side * 62, -330, 18, light) +
          oval(side * 104, -150, 34, 66, color, { transform: `rotate(${side * 24} ${side * 104} -150)` }) +
          oval(side * 72, -30, 56, 44, darker(color, 0.06)) +
          circle(side * 76, -30, 24, light),
      )
      .join('') +
    oval(0, -130, 104, 118, color) +
    oval(0, -120, 62, 78, light) +
    circle(0, -280, 92, color) +
    oval(0, -252, 42, 32, light) +
    [-1, 1].map((side) => circle(side * 36, -296, 9, '#2B211C')).join('') +
    oval(0, -266, 13, 9, '#2B211C') +
    stroke('M0 -258V-244M-16 -240Q0 -230 16 -240', '#2B211C', 4)
  );
};

/**
 * Meant for up to three blocks: two side by side and the third, tilted, on top. Shape and place
 * repeat after three, so a fourth would cover the first.
 */
export const blocks = (colors: readonly string[]) =>
  colors
    .map((color, index) =>
      at(
        [-60, 62, 0][index % 3]!,
        index === 2 ? -112 : 0,
        box(-54, -108, 108, 108, color, 10) +
          box(-38, -92, 76, 76, lighter(color, 0.35), 6) +
          [
            circle(0, -54, 22, color),
            path(
              polygon([
                [0, -80],
                [24, -34],
                [-24, -34],
              ]),
              color,
            ),
            box(-20, -74, 40, 40, color, 4),
          ][index % 3]!,
        { turn: [0, 0, 8][index % 3]! },
      ),
    )
    .join('');

/**
 * The contents use the jar's own coordinates and are clipped to y from -140 to -8, so they may be
 * drawn larger than the glass. Lid, label and glint follow and lie over them.
 */
export const jar = (brush: Brush, inside: string, closed = true) =>
  path('M-62 -190H62Q84 -170 84 -140V-20Q84 0 64 0H-64Q-84 0 -84 -20V-140Q-84 -170 -62 -190Z', '#DCEBEE', {
    opacity: 0.75,
  }) +
  brush.within(path('M-76 -140H76V-18Q76 -8 62 -8H-62Q-76 -8 -76 -18Z', '#000'), inside) +
  (closed ? box(-66, -216, 132, 34, '#B98B4A', 8) : box(-66, -200, 132, 14, '#C9DCE0', 7)) +
  box(-46, -104, 92, 58, '#FBF3DF', 4) +
  stroke('M-30 -84H30M-30 -66H14', '#6B5B4C', 4) +
  stroke('M-66 -140V-40', '#FFFFFF', 9, { opacity: 0.6 });

/**
 * The fixed 24 keeps a small sprout leafy: at a height of 100 the leaves are 60 long. Even a
 * height of 0 would draw two leaves, so a caller with nothing sprouted has to leave the call out.
 */
export const sprout = (color: string, tall: number) =>
  stroke(`M0 0Q${tall * 0.08} ${-tall / 2} 0 ${-tall}`, darker(color, 0.15), 7) +
  at(0, -tall, leaf(color, tall * 0.36 + 24, 0.42), { turn: 62 }) +
  at(0, -tall, leaf(lighter(color, 0.16), tall * 0.36 + 24, 0.42), { turn: -62 });

/**
 * The seat is painted after the arms and covers their inner edges by 10. The legs reach 4 below
 * the origin.
 */
export const chair = (color: string) =>
  box(-150, -330, 300, 240, color, 60) +
  box(-190, -200, 70, 170, darker(color, 0.1), 34) +
  box(120, -200, 70, 170, darker(color, 0.1), 34) +
  box(-130, -130, 260, 80, lighter(color, 0.14), 26) +
  [-140, 124].map((x) => box(x, -40, 16, 44, '#6B4E33', 4)).join('');
