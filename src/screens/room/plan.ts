/** Where everything stands in the gallery, in metres: a row of rooms, with pictures on both sides. */

export const hall = { half: 3.2, height: 3.8, door: { half: 1.3, height: 2.7 } };
const perSide = 3;
const step = 3.4;
const before = 2.5;
export const perRoom = perSide * 2;
export const roomLength = before * 2 + step * (perSide - 1);
/** Where somebody comes in, in front of the first door. */
export const entrance = { x: 0, z: 5.5, yaw: 0 };
export const eyes = 1.62;

export const roomOf = (index: number): number => Math.floor(index / perRoom);
export const roomsFor = (count: number): number => Math.max(1, Math.ceil(count / perRoom));

export interface Hung {
  x: number;
  z: number;
  /** Turned towards the middle of the room. */
  yaw: number;
}

/** The place of a picture on the wall: left and right in turn, as one walks on. */
export function hung(index: number): Hung {
  const within = index % perRoom;
  const left = within % 2 === 0;
  return {
    x: left ? -hall.half : hall.half,
    z: -(roomOf(index) * roomLength + before + Math.floor(within / 2) * step),
    yaw: left ? Math.PI / 2 : -Math.PI / 2,
  };
}

export interface Stand {
  x: number;
  z: number;
  yaw: number;
}

/** Where one stands to see a picture of that width, through a window that shows so much (the tangent of half its angle). */
export function standFor(index: number, width: number, sight: number): Stand {
  const { x, z, yaw } = hung(index);
  const distance = Math.min(Math.max((width / 2 / sight) * 1.12, 2.6), 2 * hall.half - 0.5);
  return { x: x - Math.sign(x) * distance, z, yaw };
}

/** The picture that somebody passes, on the side to which they look; -1 before the first door. */
export function passed({ z, yaw }: { z: number; yaw: number }, count: number): number {
  if (z > 0) return -1;
  const room = Math.floor(-z / roomLength);
  const place = Math.round((-z - room * roomLength - before) / step);
  const right = Math.sin(yaw) < 0 ? 1 : 0;
  return Math.min(room * perRoom + Math.min(Math.max(place, 0), perSide - 1) * 2 + right, count - 1);
}

/** Keeps somebody who walks by themselves inside. */
export function inside({ x, z }: { x: number; z: number }, count: number): { x: number; z: number } {
  const far = -(roomsFor(count) * roomLength) + 0.8;
  const kept = Math.min(Math.max(z, far), entrance.z + 0.5);
  const toDoor = kept > 0 ? kept : ((-kept % roomLength) + roomLength) % roomLength;
  const inDoor = kept <= 0.4 && Math.min(toDoor, roomLength - toDoor) < 0.4;
  const reach = inDoor ? hall.door.half - 0.35 : hall.half - 0.6;
  return { x: Math.min(Math.max(x, -reach), reach), z: kept };
}
