/** The part of a picture that stays, in shares of the picture's width and height. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface Corner {
  right: boolean;
  bottom: boolean;
}

const SMALLEST = 0.1;

const within = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);

/** As much as fits, in the middle. `shape` is the share of the width for each share of the height, if that is fixed. */
export function largestFrame(shape?: number): Frame {
  const width = shape ? Math.min(1, shape) : 1;
  const height = shape ? Math.min(1, 1 / shape) : 1;
  return { x: (1 - width) / 2, y: (1 - height) / 2, width, height };
}

export const moveFrame = (frame: Frame, right: number, down: number): Frame => ({
  ...frame,
  x: within(frame.x + right, 0, 1 - frame.width),
  y: within(frame.y + down, 0, 1 - frame.height),
});

/** Pulls at a corner while the opposite one stays where it is. */
export function pullFrame(frame: Frame, corner: Corner, right: number, down: number, shape?: number): Frame {
  const [x, y] = [corner.right ? frame.x : frame.x + frame.width, corner.bottom ? frame.y : frame.y + frame.height];
  const room = { width: corner.right ? 1 - x : x, height: corner.bottom ? 1 - y : y };
  let width = within(frame.width + (corner.right ? right : -right), SMALLEST, room.width);
  let height = within(frame.height + (corner.bottom ? down : -down), SMALLEST, room.height);
  if (shape) {
    width = Math.min(Math.max(width, height * shape), room.width, room.height * shape);
    height = width / shape;
  }
  return { x: corner.right ? x : x - width, y: corner.bottom ? y : y - height, width, height };
}
