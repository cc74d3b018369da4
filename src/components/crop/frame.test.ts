import { expect, test } from 'vitest';
import { largestFrame, moveFrame, pullFrame, type Frame } from './frame.ts';

const round = ({ x, y, width, height }: Frame) => [x, y, width, height].map((share) => Math.round(share * 1000) / 1000);

test('a frame of a fixed shape begins as large as the picture allows', () => {
  expect([undefined, 0.5, 2].map((shape) => round(largestFrame(shape)))).toEqual([
    [0, 0, 1, 1],
    [0.25, 0, 0.5, 1],
    [0, 0.25, 1, 0.5],
  ]);
});

test('a frame never leaves the picture', () => {
  const frame = { x: 0.2, y: 0.2, width: 0.5, height: 0.5 };
  expect(round(moveFrame(frame, 0.1, -0.1))).toEqual([0.3, 0.1, 0.5, 0.5]);
  expect(round(moveFrame(frame, 9, -9))).toEqual([0.5, 0, 0.5, 0.5]);
});

test.each([
  ['the last corner outwards', { right: true, bottom: true }, [0.1, 0.2], undefined, [0.2, 0.2, 0.6, 0.7]],
  ['the first corner outwards', { right: false, bottom: false }, [-0.1, -0.1], undefined, [0.1, 0.1, 0.6, 0.6]],
  ['a corner beyond the picture', { right: true, bottom: false }, [9, -9], undefined, [0.2, 0, 0.8, 0.7]],
  ['a corner across the opposite one', { right: true, bottom: true }, [-9, -9], undefined, [0.2, 0.2, 0.1, 0.1]],
  ['a corner of a square', { right: true, bottom: true }, [0.2, 0], 1, [0.2, 0.2, 0.7, 0.7]],
  ['a corner of a square beyond the picture', { right: false, bottom: true }, [-9, 0], 1, [0, 0.2, 0.7, 0.7]],
] as const)('pulls %s', (_, corner, [right, down], shape, expected) => {
  const frame = { x: 0.2, y: 0.2, width: 0.5, height: 0.5 };
  expect(round(pullFrame(frame, corner, right, down, shape))).toEqual(expected);
});
