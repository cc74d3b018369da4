/*
 * Builds landscapes from layers of SVG that a caller joins from back to front: sky, sun or moon,
 * ridges, water, then trees, boats and buildings. A Light supplies the shared colours, and its
 * last sky colour serves as haze in ridges() and water(), which ties the layers together. Besides
 * its drawing, ridges() returns its lines, so that pines() can ask one for the height below a
 * tree. Gradients are registered with the Brush that is passed in, so the result belongs on that
 * Brush's own sheet.
 */
import {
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

/** Landscapes: a sky, ridges that fade into the distance, perhaps water, and what stands there. */

export interface Light {
  /**
   * From top to bottom, at least two for the gradient. The last one is the horizon, and it is
   * mixed into other colours, so it has to be '#rrggbb'.
   */
  sky: readonly string[];
  sun: string;
  /**
   * Colour of the most distant ridge; those between it and the front are mixed from far and near.
   * A single ridge takes near.
   */
  far: string;
  near: string;
  water: string;
}

export const lights = {
  dawn: { sky: ['#7FA7C7', '#F3C9A8', '#FCE6C6'], sun: '#FFF3D6', far: '#C99E9B', near: '#3F4A63', water: '#9DB6C4' },
  day: { sky: ['#5FAEDB', '#A9D9EE', '#EAF6F4'], sun: '#FFF8DC', far: '#9CC3C7', near: '#2F6B55', water: '#3E93B5' },
  noon: { sky: ['#3F9AD3', '#8CCBEA', '#DDF1F3'], sun: '#FFFBE8', far: '#8FB9A6', near: '#4E7F3B', water: '#2F8FB0' },
  gold: { sky: ['#EE9B5B', '#F8C987', '#FDEBC2'], sun: '#FFF6D2', far: '#D9A273', near: '#5C4632', water: '#D99A6C' },
  dusk: { sky: ['#3B3F73', '#B8627C', '#F5A66E'], sun: '#FFD9A0', far: '#8D5A7A', near: '#221F3D', water: '#7A4E74' },
  night: { sky: ['#0B1433', '#1B2B57', '#35507E'], sun: '#F4EFD8', far: '#2E4470', near: '#0A1126', water: '#1D3259' },
  storm: { sky: ['#4B5A68', '#7F919B', '#B9C4C4'], sun: '#DDE3DF', far: '#71838A', near: '#25333B', water: '#4D6570' },
  snow: { sky: ['#8FB4D2', '#C8DCE9', '#F3F5F4'], sun: '#FFFDF2', far: '#C3D3DF', near: '#5B7A90', water: '#A8C3D3' },
} as const satisfies Record<string, Light>;

/**
 * Covers the whole sheet, so it has to come before everything else.
 */
export const sky = (brush: Brush, light: Light) => box(0, 0, width, height, brush.fade(light.sky));

/**
 * The halo reaches five times the radius, so a sun of 60 glows out to 300.
 */
export const sun = (brush: Brush, light: Light, [x, y]: Point, r = 70) =>
  circle(x, y, r * 5, brush.glow(light.sun, 0.75)) + circle(x, y, r, light.sun);

export const stars = (brush: Brush, count = 160, below = 800) =>
  brush.times(count, () =>
    circle(brush.between(0, width), brush.between(0, below), brush.between(0.8, 3), '#FFF9E5', {
      opacity: brush.between(0.35, 1),
    }),
  );

/**
 * A second disc in the colour of the sky hides the right side and leaves a crescent, so the shade
 * should match the sky behind it. A falsy shade leaves the moon full.
 */
export const moon = (brush: Brush, [x, y]: Point, r = 75, shade = '#17244A') =>
  circle(x, y, r * 4, brush.glow('#F4EFD8', 0.35)) +
  circle(x, y, r, '#F6F0DA') +
  (shade ? circle(x + r * 0.42, y - r * 0.18, r * 0.88, shade) : '');

export function clouds(brush: Brush, count: number, color = '#FFFFFF', [top, bottom]: Point = [110, 420]): string {
  return brush.times(count, (index) => {
    const layers = brush.times(4, (layer) => {
      // Bars are 32 high in steps of 26, so they overlap and form one cloud. The factor makes the
      // third the widest: 0.71, 0.89, 0.93 and 0.75.
      const length = brush.between(150, 330) * (1 - Math.abs(layer - 1.6) * 0.18);
      return box(brush.between(-60, 60) - length / 2, layer * 26 - 40, length, 32, color, 16);
    });
    // Each cloud keeps to its own column, which prevents them from gathering in one place. With
    // four clouds the second lands between 460 and 740.
    const x = ((index + brush.between(0.15, 0.85)) / count) * width;
    return at(x, brush.between(top, bottom), layers, { size: brush.between(0.7, 1.4), more: { opacity: 0.78 } });
  });
}

export interface Ridge {
  /**
   * Height of the edge at x, for setting things down on it. It comes from the same formula as the
   * outline.
   */
  at(x: number): number;
  /**
   * Closed along the bottom of the sheet, ready to be filled.
   */
  d: string;
}

/** The upper edge of hills or, with `sharp`, of mountains. */
export function ridge(brush: Brush, y: number, rise: number, sharp = false): Ridge {
  // Long waves count most and shorter ones add detail. For hills the shares sum to about 1.65, and
  // with the half below the edge stays within 0.83 of the rise: about 124 either way for a rise of
  // 150.
  const waves = Array.from({ length: sharp ? 7 : 3 }, (_, index) => ({
    length: (sharp ? 1100 : 1500) / (index + 0.8) / brush.between(0.8, 1.2),
    share: 1 / (index + 1.15),
    phase: brush.between(0, 7),
  }));
  // Mountains use a zigzag instead of a sine: 0 gives -1, half a turn 1 and a full turn -1 again,
  // with straight slopes between.
  const wave = sharp ? (turn: number) => 1 - 2 * Math.abs(((turn / Math.PI / 2) % 1) * 2 - 1) : Math.sin;
  // Subtracts because y grows downwards, so a positive wave lifts the edge.
  const at = (x: number) =>
    y -
    rise *
      waves.reduce((sum, { length, share, phase }) => sum + share * wave((x / length) * Math.PI * 2 + phase), 0) *
      0.5;
  // Mountains are joined by straight lines and need close points to keep their peaks; hills are
  // smoothed by curve() and manage with few.
  const step = sharp ? 12 : 50;
  // Starts one step left of the sheet and ends beyond its right edge. Hills get 35 points from -50
  // to 1650, so no gap shows at the sides.
  const points = Array.from({ length: Math.ceil(width / step) + 3 }, (_, index): Point => [
    (index - 1) * step,
    at((index - 1) * step),
  ]);
  const edge = sharp ? `M${points.map(([px, py]) => `${px} ${Math.round(py)}`).join('L')}` : curve(points);
  return { at, d: `${edge}L${width + 60} ${height}L-60 ${height}Z` };
}

/** Ridges from the distance to the front; mist lies between them. */
export function ridges(
  brush: Brush,
  light: Light,
  count: number,
  [top, bottom]: Point,
  { sharp = false, rise = 150 } = {},
) {
  const made: Ridge[] = [];
  let drawn = '';
  for (let index = 0; index < count; index++) {
    // 0 at the back and 1 at the front. A single ridge counts as the front, which also avoids 0 /
    // 0.
    const depth = count === 1 ? 1 : index / (count - 1);
    // Five ridges from 620 to 1040 lie at 620, 725, 830, 935 and 1040. The rise shrinks to 65%
    // towards the front, and the front ridge stays soft even when the others are sharp.
    const line = ridge(brush, top + (bottom - top) * depth, rise * (1 - depth * 0.35), sharp && index < count - 1);
    const color = mix(light.far, light.near, depth);
    // Each ridge pales towards its foot, where the next one begins, and that reads as mist. The
    // share of haze falls from 0.42 at the back to about 0.17 at the front.
    drawn += path(line.d, brush.fade([color, mix(color, light.sky.at(-1)!, 0.42 * (1 - depth * 0.6))]));
    made.push(line);
  }
  // The count has to be at least 1, or there is no front line.
  return { drawn, front: made.at(-1)!, made };
}

export function water(brush: Brush, light: Light, y: number, shine?: number): string {
  const waves = brush.times(70, () => {
    // The power pulls values towards 0, so 0.25 becomes 0.125. More waves gather at the horizon,
    // where they are also shorter and thinner, which gives depth.
    const depth = brush.random() ** 1.5;
    const py = y + 8 + depth * (height - y);
    return box(
      brush.between(-80, width),
      py,
      brush.between(40, 220) * (0.4 + depth),
      2 + depth * 5,
      lighter(light.water, 0.55),
      3,
      { opacity: brush.between(0.15, 0.5) },
    );
  });
  // Hides the imported path() within this function. It is compared with undefined because 0 is a
  // valid place for the shine. Its random draws come after those of the waves, so turning it on
  // does not move them.
  const path =
    shine === undefined
      ? ''
      : brush.times(26, (index) => {
          // Strips of light lie close together at the horizon and further apart, wider and thicker
          // towards the viewer.
          const py = y + 6 + (index / 26) ** 1.4 * (height - y);
          const reach = 30 + index * 7 + brush.between(-10, 25);
          return box(shine - reach + brush.between(-22, 22), py, reach * 2, 4 + index * 0.35, light.sun, 4, {
            opacity: 0.62,
          });
        });
  return (
    box(
      0,
      y,
      width,
      height - y,
      brush.fade([mix(light.water, light.sky.at(-1)!, 0.55), light.water, darker(light.water, 0.35)]),
    ) +
    waves +
    path
  );
}

/**
 * Three tiers, each lower and wider than the last, above a short trunk. The foot is near the
 * origin, so at() can set it on a ridge.
 */
export const pine = (color: string, size = 1) =>
  [0, 1, 2]
    .map((tier) =>
      path(
        polygon([
          [0, -170 + tier * 42],
          [26 + tier * 13, -95 + tier * 46],
          [-26 - tier * 13, -95 + tier * 46],
        ]),
        color,
      ),
    )
    .join('') + box(-5 * size, -10, 10, 22, darker(color, 0.4));

export const pines = (
  brush: Brush,
  line: Ridge,
  count: number,
  color: string,
  [from, to]: Point = [0, width],
  size = 1,
) =>
  brush.times(count, () => {
    // The foot sinks 14 below the edge, so the tree stands in the hill and not on its rim. Up to a
    // quarter of a dark tone keeps neighbours apart.
    const x = brush.between(from, to);
    return at(x, line.at(x) + 14, pine(mix(color, '#0C1C22', brush.between(0, 0.25))), {
      size: size * brush.between(0.55, 1.15),
    });
  });

/**
 * Both blobs are formed around the origin and then lifted above the trunk by their transform,
 * which passes through as a string.
 */
export const roundTree = (brush: Brush, crown: string, trunk = '#5B4433') =>
  stroke('M0 6V-90M0 -50L-22 -84M0 -62L20 -92', trunk, 10) +
  path(brush.blob(62, 0.14), crown, { transform: 'translate(0 -128)' }) +
  path(brush.blob(38, 0.16), lighter(crown, 0.18), { transform: 'translate(-14 -142)', opacity: 0.7 });

export const grass = (brush: Brush, color: string, y = height, count = 150, tall = 120) =>
  brush.times(count, () => {
    // Begins and ends 20 outside the sheet so that the sides do not look thin.
    const x = brush.between(-20, width + 20);
    const lean = brush.between(-35, 35);
    // Blades have between 35% and 100% of the full height, 42 to 120 by default. Their roots lie 5
    // below y, which hides them at the lower edge of the sheet.
    const up = brush.between(tall * 0.35, tall);
    return path(
      `M${Math.round(x - 5)} ${y + 5}Q${Math.round(x)} ${Math.round(y - up / 2)} ${Math.round(x + lean)} ${Math.round(y - up)}Q${Math.round(x + 5)} ${Math.round(y - up / 2)} ${Math.round(x + 6)} ${y + 5}Z`,
      mix(color, '#0D1C1A', brush.between(0, 0.35)),
    );
  });

/**
 * The origin is at the top of the hull, amidships, with the sails above and the hull below.
 */
export const sailboat = (sail: string, hull: string) =>
  path('M-60 0H62L42 28H-40Z', hull) +
  box(-2, -150, 5, 150, darker(hull)) +
  path('M8 -146Q70 -80 62 -14H8Z', sail) +
  path('M-8 -128Q-52 -70 -50 -14H-8Z', lighter(sail, 0.4));

export const rowboat = (color: string) =>
  path('M-95 -22Q0 6 95 -22Q78 26 48 28H-48Q-78 26 -95 -22Z', color) +
  path('M-95 -22Q0 6 95 -22Q0 -4 -95 -22Z', darker(color, 0.45)) +
  stroke('M-30 -14L-120 26M30 -14L120 26', '#C9A97A', 6);

/**
 * The flock stays within 170 across and 80 up or down from the given point.
 */
export const birds = (brush: Brush, count: number, color: string, [x, y]: Point) =>
  brush.times(count, () => {
    const size = brush.between(0.5, 1.2);
    return at(
      x + brush.between(-170, 170),
      y + brush.between(-80, 80),
      stroke('M-26 -8Q-12 -18 0 0Q12 -18 26 -8', color, 5),
      { size },
    );
  });

export const tent = (color: string) =>
  path('M-150 0L0 -170L150 0Z', color) +
  path('M0 -170L150 0H60Z', darker(color, 0.22)) +
  path('M0 -150L52 0H-34Z', '#FFE3A0') +
  stroke('M0 -170L-200 6M0 -170L200 6', darker(color, 0.4), 3);

/**
 * Stripes come from ovals of equal height laid over each other, each narrower: 92, 64.4, 36.8 and
 * 9.2. A fifth colour would get a negative width, so one to four colours fit. The first is the
 * outermost and also tints the skirt.
 */
export const balloon = (colors: readonly string[]) =>
  `${colors.map((color, index) => oval(0, -150, 92 * (1 - index * 0.3), 110, color)).join('')}${path('M-62 -72L-22 0H22L62 -72Z', darker(colors[0]!, 0.18))}${stroke('M-20 2L-14 30M20 2L14 30', '#5A4632', 3)}${box(-18, 30, 36, 28, '#8A6238', 5)}`;

/**
 * The Brush serves the two beams alone, whose gradients run sideways in opposite directions so
 * that both are brightest at the lamp. The tower narrows from 62 to 40 over 350, about 7.3 per
 * 116, and the red bands step in by that amount to follow its sides.
 */
export const lighthouse = (brush: Brush, lit: boolean) =>
  (lit
    ? path(
        'M0 -392L-1500 -560V-250Z',
        brush.fade(
          [
            ['#FFEDB0', 0],
            ['#FFEDB0', 0.55],
          ],
          [1, 0],
        ),
      ) +
      path(
        'M0 -392L1500 -520V-290Z',
        brush.fade(
          [
            ['#FFEDB0', 0.55],
            ['#FFEDB0', 0],
          ],
          [1, 0],
        ),
      )
    : '') +
  path('M-62 0L-40 -350H40L62 0Z', '#F6F1E6') +
  [0, 1, 2]
    .map((band) =>
      path(
        polygon([
          [-59 + band * 7.3, -50 - band * 116],
          [59 - band * 7.3, -50 - band * 116],
          [55 - band * 7.3, -108 - band * 116],
          [-55 + band * 7.3, -108 - band * 116],
        ]),
        '#C8442F',
      ),
    )
    .join('') +
  path('M10 0L8 -350H40L62 0Z', '#2B2A44', { opacity: 0.14 }) +
  box(-54, -364, 108, 16, '#3A3A48', 4) +
  box(-30, -420, 60, 58, lit ? '#FFE9A3' : '#BFD9E2', 4) +
  path('M-40 -418H40L0 -462Z', '#8F2E22') +
  stroke('M-10 -420V-364M10 -420V-364', '#3A3A48', 4) +
  box(-14, -44, 28, 44, '#4A3A34', 12);

/**
 * Stands on the origin. The roof overlaps the wall by 4 so that no line shows between them, and
 * the door fits between the windows, which end at -18 and begin at 18.
 */
export const house = (wall: string, roof: string, lit = '#FFE2A0') =>
  box(-80, -100, 160, 100, wall) +
  path('M-98 -96L-52 -170H52L98 -96Z', roof) +
  box(34, -190, 22, 50, darker(wall, 0.3)) +
  [-54, 18]
    .map((x) => box(x, -74, 36, 36, lit, 3) + stroke(`M${x + 18} -74V-38M${x} -56H${x + 36}`, darker(wall, 0.35), 3))
    .join('') +
  box(-13, -52, 26, 52, darker(roof, 0.2), 3);
