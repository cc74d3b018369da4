/*
 * Mixes two short channels into one WAV sound and reads the header fields back from the joined
 * bytes.
 */
import { expect, test } from 'vitest';

import { getMIMEfromContent } from './mime.ts';
import { waveOf } from './wave.ts';

test('both sides of a sound become one that players know, and loud ones are not torn', async () => {
  const [header, sound] = waveOf([Float32Array.of(0, 1, 2, -0.5), Float32Array.of(0, 0, 2, -0.5)], 24_000);
  // The second sample averages 0.5, and 16383.5 loses its fraction; the third averages 2 and is
  // held at 1.
  expect([...sound]).toEqual([0, 16383, 32767, -16383]);
  const bytes = new Uint8Array(await new Blob([header, sound]).arrayBuffer());
  expect(getMIMEfromContent(bytes)).toBe('audio/wav');
  const view = new DataView(bytes.buffer);
  const [size, rate, bits, length] = [
    view.getUint32(4, true),
    view.getUint32(24, true),
    view.getUint16(34, true),
    view.getUint32(40, true),
  ];
  expect({ size, rate, bits, length }).toEqual({ size: bytes.length - 8, rate: 24_000, bits: 16, length: 8 });
});
