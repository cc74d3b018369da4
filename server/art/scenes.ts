/*
 * Joins pieces of the neighbouring modules into settings for whole pictures. Sky, wall or view is
 * painted first and the nearer things after it. Where the caller's own parts are inserted decides
 * what they can cover, and this differs from function to function.
 */
import * as animals from './animals.ts';
import { at, box, circle, height, oval, path, width, type Brush, type Point } from './brush.ts';
import * as garden from './garden.ts';
import * as land from './land.ts';
import * as room from './room.ts';
import * as table from './table.ts';

/** Arrangements that several pictures share. */

export const scene = (brush: Brush, light: land.Light, sun: Point | undefined, ...parts: string[]) =>
  land.sky(brush, light) + (sun ? land.sun(brush, light, sun) : '') + parts.join('');
/**
 * Keeps just the drawing out of the result of land.ridges.
 */
export const hills = (brush: Brush, light: land.Light, count: number, span: Point, options = {}) =>
  land.ridges(brush, light, count, span, options).drawn;
export const put = (x: number, y: number, parts: string, size = 1, turn = 0) => at(x, y, parts, { size, turn });
export const onPlate = (brush: Brush, x: number, y: number, r: number, color: string, food: string) =>
  table.lying(brush, x, y, r, table.plate(r, color, food));
export const cutlery = (left: number, right: number, y = 640) =>
  put(left, y, table.fork(), 1.7) + put(right, y, table.knife(), 1.7);
/**
 * What is passed as more lies on the ground but behind the tree, which is painted last.
 */
export const tree = (
  brush: Brush,
  light: land.Light,
  ground: string,
  leaves: readonly string[],
  amount: number,
  more = '',
  snow = false,
) =>
  scene(
    brush,
    light,
    undefined,
    land.clouds(brush, 3),
    hills(brush, light, 2, [780, 880]),
    path(`M0 960Q800 880 ${width} 960V${height}H0Z`, ground),
    more,
    at(800, 1030, garden.oldTree(brush, leaves, amount, '#4A3A33', snow), { size: 1.18 }),
  );
/**
 * The extra parts come before the branch and the bird, so they stay in the background.
 */
export const perched = (brush: Brush, sky: readonly [string, string], feathers: animals.Feathers, extra = '') =>
  box(0, 0, width, height, brush.fade(sky)) +
  circle(1080, 420, 380, '#FFFFFF', { opacity: 0.35 }) +
  extra +
  at(800, 900, animals.branch('#6B5140')) +
  at(830, 600, animals.bird(feathers), { size: 1.28 });
/**
 * The board starts at 830, exactly where the pane's own ledge begins, and covers it. The parts
 * come last and stand in front of the window.
 */
export const sill = (brush: Brush, walls: string, view: string, ...parts: string[]) =>
  box(0, 0, width, height, walls) +
  room.pane(brush, 240, 90, 1120, 720, view) +
  box(0, 830, width, 370, brush.fade(['#C79A6B', '#9C7048'])) +
  parts.join('');
/**
 * A height of 0 stands for a bean that has not sprouted and shows a seed on the soil instead. The
 * sprout is painted before its jar, so the soil hides its foot, and the jar stays open for it.
 * Jars stand 380 apart, four of them at 230, 610, 990 and 1370.
 */
export const beans = (brush: Brush, wall: string, tall: readonly number[], leaves = '#6FA03C') =>
  room.wall(brush, wall, '#B07A4C', 900) +
  tall
    .map((size, index) =>
      at(
        230 + index * 380,
        1040,
        [
          size ? at(0, -50, room.sprout(leaves, size)) : '',
          room.jar(brush, box(-90, -76, 180, 80, '#6B4A30') + (size ? '' : oval(0, -78, 20, 13, '#E9DCC0')), false),
        ],
        { size: 1.55 },
      ),
    )
    .join('');
