/** Pictures are drawn on a sheet of this size; the same seed always gives the same picture. */
export const width = 1600;
/**
 * Drawings place things by these numbers directly, such as 800 for the middle, so another size
 * would shift them.
 */
export const height = 1200;

export type Point = readonly [x: number, y: number];

/**
 * One decimal is kept: 66.66 becomes 66.7.
 */
const round = (value: number) => Math.round(value * 10) / 10;
/**
 * Reads '#rrggbb' only; a short form or a colour name yields NaN.
 */
const channels = (color: string) => [1, 3, 5].map((at) => parseInt(color.slice(at, at + 2), 16));

/** A colour between two others. */
export function mix(from: string, to: string, share: number): string {
  const target = channels(to);
  // Each channel moves by the share and is padded to two digits. Black to white at 0.5 gives
  // 127.5, rounded to 128, so '#808080'. The share has to stay within 0 and 1, or a channel may
  // leave the range of two hex digits.
  return `#${channels(from)
    .map((value, at) =>
      Math.round(value + (target[at]! - value) * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}
/**
 * Shadows lean towards a dark blue instead of black: white at 0.25 becomes '#c3c5c9'.
 */
export const darker = (color: string, share = 0.2) => mix(color, '#101828', share);
export const lighter = (color: string, share = 0.3) => mix(color, '#ffffff', share);

type More = Record<string, string | number>;
/**
 * Numbers are rounded to one decimal here too, so an opacity of 0.18 is written as 0.2. Strings
 * pass as they are.
 */
const attributes = (more: More) =>
  Object.entries(more)
    .map(([name, value]) => ` ${name}="${typeof value === 'number' ? round(value) : value}"`)
    .join('');

export const circle = (x: number, y: number, r: number, fill: string, more: More = {}) =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(r)}" fill="${fill}"${attributes(more)}/>`;
export const oval = (x: number, y: number, rx: number, ry: number, fill: string, more: More = {}) =>
  `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(rx)}" ry="${round(ry)}" fill="${fill}"${attributes(more)}/>`;
export const box = (x: number, y: number, w: number, h: number, fill: string, r = 0, more: More = {}) =>
  `<rect x="${round(x)}" y="${round(y)}" width="${round(w)}" height="${round(h)}" rx="${r}" fill="${fill}"${attributes(more)}/>`;
export const path = (d: string, fill: string, more: More = {}) => `<path d="${d}" fill="${fill}"${attributes(more)}/>`;
/**
 * The extras come last and can therefore override the round caps and joins.
 */
export const stroke = (d: string, color: string, thickness: number, more: More = {}) =>
  path(d, 'none', {
    stroke: color,
    'stroke-width': thickness,
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round',
    ...more,
  });

interface Place {
  /**
   * Degrees, clockwise on the sheet. A part is scaled and flipped first, then turned, then moved,
   * so flip mirrors it about its own upright axis.
   */
  turn?: number;
  size?: number;
  flip?: boolean;
  more?: More;
}
/** Puts parts that were drawn around the origin at a place. */
export const at = (
  x: number,
  y: number,
  parts: string | string[],
  { turn = 0, size = 1, flip = false, more = {} }: Place = {},
) =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(turn)}) scale(${flip ? -size : size} ${size})"${attributes(more)}>${[parts].flat().join('')}</g>`;

export const polygon = (points: readonly Point[]) => `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}Z`;

/** A soft line through the points. */
export function curve(points: readonly Point[], closed = false): string {
  // Needs at least one point. A closed line wraps around its ends, while an open one repeats its
  // first and last point as the missing neighbours.
  const count = points.length;
  const point = (index: number) => points[closed ? (index + count) % count : Math.max(0, Math.min(count - 1, index))]!;
  let d = `M${round(points[0]![0])} ${round(points[0]![1])}`;
  for (let index = 0; index < (closed ? count : count - 1); index++) {
    const [before, from, to, after] = [point(index - 1), point(index), point(index + 1), point(index + 2)];
    // Two control points and the end of a cubic Bézier. The tangent at a point follows the line
    // between its neighbours, which lets adjoining pieces meet without a kink.
    const ends = [
      from[0] + (to[0] - before[0]) / 6,
      from[1] + (to[1] - before[1]) / 6,
      to[0] - (after[0] - from[0]) / 6,
      to[1] - (after[1] - from[1]) / 6,
      ...to,
    ];
    d += `C${ends.map(round).join(' ')}`;
  }
  return closed ? `${d}Z` : d;
}

export const around = (count: number, r: number, start = 0): Point[] =>
  Array.from({ length: count }, (_, index) => {
    // The full turn is not repeated at the end, which suits closed curves. Four points at radius
    // 100 are (100, 0), (0, 100), (-100, 0) and (0, -100).
    const angle = start + (index / count) * Math.PI * 2;
    return [Math.cos(angle) * r, Math.sin(angle) * r];
  });

/** Chance that can be repeated, and the gradients that a drawing uses. */
export class Brush {
  /**
   * Moves on with each number drawn, so one more draw in a picture changes everything random after
   * it.
   */
  #state: number;
  #defs: string[] = [];

  constructor(seed: string) {
    this.#state = [...seed].reduce((sum, letter) => Math.imul(sum ^ letter.charCodeAt(0), 16777619), 2166136261);
  }

  random = (): number => {
    this.#state = (this.#state + 0x6d2b79f5) | 0;
    let value = Math.imul(this.#state ^ (this.#state >>> 15), 1 | this.#state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    // The unsigned shift and the division keep the result from 0 up to, but not including, 1.
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
  between = (from: number, to: number): number => from + this.random() * (to - from);
  /**
   * Never reaches past the end, but an empty list gives undefined.
   */
  pick = <Value>(list: readonly Value[]): Value => list[Math.floor(this.random() * list.length)]!;
  times = (count: number, draw: (index: number) => string): string =>
    Array.from({ length: count }, (_, index) => draw(index)).join('');

  /** A fill that changes from top to bottom (or along the given direction). */
  fade(colors: readonly (string | readonly [color: string, opacity: number])[], [x, y]: Point = [0, 1]): string {
    // Stops are spread evenly, three colours at 0, 50 and 100%. With one colour the division is 0
    // / 0, so at least two are needed.
    const stops = colors.map((color, index) => {
      const [value, opacity] = typeof color === 'string' ? [color, 1] : color;
      return `<stop offset="${round((index / (colors.length - 1)) * 100)}%" stop-color="${value}" stop-opacity="${opacity}"/>`;
    });
    return this.#define(`<linearGradient id="*" x2="${x}" y2="${y}">${stops.join('')}</linearGradient>`);
  }

  /** A fill that is strongest in the middle and gone at the edge. */
  glow(color: string, opacity = 1, core = 0): string {
    // The core is the share of the radius that keeps full strength: 0.3 holds it up to 30%.
    return this.#define(
      `<radialGradient id="*"><stop offset="${core * 100}%" stop-color="${color}" stop-opacity="${opacity}"/><stop offset="100%" stop-color="${color}" stop-opacity="0"/></radialGradient>`,
    );
  }

  /** Shows of the parts only what lies within the shape. */
  within(shape: string, parts: string): string {
    // Only the outline of the shape counts for clipping; its fill does not show.
    return `<g clip-path="${this.#define(`<clipPath id="*">${shape}</clipPath>`)}">${parts}</g>`;
  }

  /** An organic round shape. */
  blob(r: number, wobble = 0.12, points = 9): string {
    return curve(
      around(points, 1).map(([x, y]) => {
        // With r 100 and a wobble of 0.12 a point lies between 88 and 112 from the middle. The
        // result is path data, still to be filled by path().
        const reach = r * this.between(1 - wobble, 1 + wobble);
        return [x * reach, y * reach];
      }),
      true,
    );
  }

  #define(text: string): string {
    // Unique within one Brush only, so parts must go on the sheet of the Brush that drew them.
    const id = `d${this.#defs.length}`;
    this.#defs.push(text.replace('*', id));
    return `url(#${id})`;
  }

  /** The finished drawing; a narrower cut shows its middle. */
  sheet(parts: string, cut = width): string {
    // A cut of 900 starts at (1600 - 900) / 2 = 350.
    const view = `${(width - cut) / 2} 0 ${cut} ${height}`;
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${view}" width="${cut}" height="${height}"><defs>${this.#defs.join('')}</defs>${parts}</svg>`;
  }
}
