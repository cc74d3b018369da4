/*
 * Checks the plan of the gallery by its numbers alone: places on the walls, where one stands,
 * which picture one passes and where walls stop a walker.
 */
import { expect, test } from 'vitest';

import { entrance, hall, hung, inside, passed, perRoom, roomLength, roomOf, standFor } from './plan.ts';

test('every picture hangs on a wall of its room, and no two at one place', () => {
  const places = Array.from({ length: 200 }, (_, index) => hung(index));
  expect(new Set(places.map(({ x, z }) => `${x} ${z.toFixed(2)}`)).size).toBe(200);
  places.forEach(({ x, z }, index) => {
    expect(Math.abs(x)).toBe(hall.half);
    expect(Math.floor(-z / roomLength)).toBe(roomOf(index));
  });
});

test.each([0.2, 0.45, 1.2])('one stands in the room and in front of the picture (sight %f)', (sight) => {
  for (const index of [0, 1, perRoom, 199]) {
    const { x, z, yaw } = standFor(index, 2.4, sight);
    // With sight 0.2 the distance would be 6.72 metres; it is held at 5.9, which ends 0.5 before
    // the opposite wall.
    expect(Math.abs(x)).toBeLessThan(hall.half);
    expect({ z, yaw }).toEqual({ z: hung(index).z, yaw: hung(index).yaw });
  }
});

test('who walks on passes one picture after the other', () => {
  expect(passed(entrance, 20)).toBe(-1);
  for (let index = 0; index < 20; index++) expect(passed(hung(index), 20)).toBe(index);
  // Far behind the last room the answer stays with the last of the 20 pictures.
  expect(passed({ z: -500, yaw: 0 }, 20)).toBe(19);
});

test('nobody walks through a wall', () => {
  for (const x of [-9, 0, 9])
    for (let z = 20; z > -200; z -= 0.7) {
      const at = inside({ x, z }, 20);
      expect(Math.abs(at.x)).toBeLessThan(hall.half);
      expect(at.z).toBeLessThanOrEqual(entrance.z + 0.5);
      // 20 pictures at 6 to a room need 4 rooms.
      expect(at.z).toBeGreaterThan(-4 * roomLength);
    }
  // At a door the way narrows: 3 becomes 0.95, within the door's 1.3.
  expect(Math.abs(inside({ x: 3, z: -roomLength }, 20).x)).toBeLessThan(hall.door.half);
});
