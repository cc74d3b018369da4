/*
 * Draws a tree, a planting bed and vegetables as SVG strings. In the tree, shape and chance are
 * kept apart: the limbs come from a private Brush with a fixed seed, the leaves from the caller's.
 * bed() lays out the ground and calls back with a position for each plant, so something drawn
 * around the origin, such as lettuce(), has to be moved there by the callback.
 */
import { at, box, circle, darker, lighter, oval, path, stroke, Brush } from './brush.ts';

/** Trees and vegetables. */

/** A tree that is the same one in every picture, whatever the season gives it to wear. */
export function oldTree(
  brush: Brush,
  leaves: readonly string[],
  amount: number,
  bark = '#4A3A33',
  snow = false,
): string {
  // Used for numbers alone. A gradient registered here would be lost, since this Brush never makes
  // a sheet. Another seed, or another order of draws, would reshape the tree wherever it appears.
  const growth = new Brush('lime tree');
  let wood = '';
  // Collected apart from the wood so that leaves lie over all limbs.
  let crown = '';
  const grow = (x: number, y: number, angle: number, length: number, thick: number, depth: number) => {
    const [ex, ey] = [x + Math.cos(angle) * length, y + Math.sin(angle) * length];
    // Snow settles on the upper edge of limbs that lean enough; the upright trunk, with a cosine
    // near 0, stays bare.
    wood +=
      stroke(`M${Math.round(x)} ${Math.round(y)}L${Math.round(ex)} ${Math.round(ey)}`, bark, thick) +
      (snow && Math.abs(Math.cos(angle)) > 0.35
        ? stroke(
            `M${Math.round(x)} ${Math.round(y - thick / 2)}L${Math.round(ex)} ${Math.round(ey - thick / 2)}`,
            '#FFFFFF',
            thick * 0.45,
          )
        : '');
    // Leaves grow at the ends of the three thinnest levels, 18 + 54 + 162 = 234 places, so an
    // amount of 4 draws 936 circles and 0 leaves the tree bare.
    if (depth < 3)
      for (let leaf = 0; leaf < amount; leaf++)
        crown += circle(
          ex + brush.between(-58, 58),
          ey + brush.between(-52, 52),
          brush.between(13, 34),
          brush.pick(leaves),
          { opacity: 0.9 },
        );
    if (depth === 0) return;
    // The trunk forks in two, later limbs in three, the middle one bending slightly aside.
    for (const side of depth > 4 ? [-1, 1] : [-1, 0.15, 1])
      grow(
        ex,
        ey,
        angle + side * growth.between(0.26, 0.52),
        length * growth.between(0.7, 0.84),
        thick * 0.66,
        depth - 1,
      );
  };
  grow(0, 0, -Math.PI / 2, 215, 62, 5);
  return wood + crown;
}

export const bed = (
  brush: Brush,
  x: number,
  y: number,
  w: number,
  h: number,
  plants: (x: number, y: number) => string,
  spacing = 110,
) =>
  box(x + 10, y + 14, w, h, '#1E1410', 8, { opacity: 0.22 }) +
  box(x, y, w, h, '#A0734A', 8) +
  box(x + 20, y + 20, w - 40, h - 40, '#553A28', 4) +
  brush.times(60, () =>
    circle(brush.between(x + 30, x + w - 30), brush.between(y + 30, y + h - 30), brush.between(2, 5), '#7A5840'),
  ) +
  Array.from({ length: Math.floor((w - 70) / spacing) * Math.floor((h - 70) / spacing) }, (_, index) => {
    // The grid is centred in the bed: 400 by 290 at a spacing of 110 holds 3 by 2 plants, at -110,
    // 0 and 110 across and -55 and 55 down.
    const columns = Math.floor((w - 70) / spacing);
    const rows = Math.floor((h - 70) / spacing);
    return plants(
      x + w / 2 + ((index % columns) - (columns - 1) / 2) * spacing,
      y + h / 2 + (Math.floor(index / columns) - (rows - 1) / 2) * spacing,
    );
  }).join('');

export const lettuce = (brush: Brush, color: string, r = 46) =>
  path(brush.blob(r, 0.14, 11), darker(color, 0.12)) +
  path(brush.blob(r * 0.74, 0.16, 9), color) +
  path(brush.blob(r * 0.42, 0.18, 7), lighter(color, 0.35));

/**
 * Stands on the origin. The outer ribs are darkest and come first, so the lighter ones overlap
 * them and it looks round.
 */
export const pumpkin = (color: string) =>
  [-1, 1].map((side) => oval(side * 96, -92, 76, 92, darker(color, 0.16))).join('') +
  [-1, 1].map((side) => oval(side * 54, -94, 74, 98, darker(color, 0.06))).join('') +
  oval(0, -96, 60, 102, lighter(color, 0.08)) +
  path('M-14 -186Q-10 -236 26 -246L44 -226Q18 -216 18 -186Z', '#5E7339');

export const radish = (color = '#C93A5B') =>
  path('M-52 -20Q-56 -84 0 -86Q56 -84 52 -20Q40 40 0 56L6 128L-6 56Q-42 40 -52 -20Z', color) +
  path('M-20 40Q0 58 20 40L6 128L-6 56Z', '#FFF3F0') +
  oval(-22, -40, 10, 20, '#FFFFFF', { opacity: 0.4 }) +
  [-28, 0, 28]
    .map((turn) =>
      at(0, -80, path('M-6 0Q-42 -70 -14 -150Q0 -176 14 -150Q42 -70 6 0Z', turn ? '#5E8F3C' : '#7DAF52'), { turn }),
    )
    .join('');
