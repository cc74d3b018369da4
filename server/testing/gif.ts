/** Codes of a picture in two colours: these two, "begin anew" and "end" (4 and 5), and what its reader learns on the way. */
const clear = 4;
const end = 5;
const mostCodes = 4096;

/** Codes one after the other, each with as many bits as its reader expects by then. */
function packed(codes: Iterable<number>): Buffer<ArrayBuffer> {
  const bytes: number[] = [];
  let [held, bits] = [0, 0];
  let [size, next, first] = [3, end + 1, true];
  for (const code of codes) {
    held |= code << bits;
    for (bits += size; bits >= 8; bits -= 8, held >>>= 8) bytes.push(held & 255);
    if (code === clear) [size, next, first] = [3, end + 1, true];
    else if (first) first = false;
    else if (next < mostCodes && ++next === 1 << size && size < 12) size++;
  }
  return Buffer.from([...bytes, held & 255]);
}

/** White: each code stands for one dot more than the one before. */
function* plain(dots: number): Generator<number> {
  yield clear;
  for (let run = 1, left = dots; left > 0; run = Math.min(run + 1, mostCodes - end)) {
    const drawn = Math.min(run, left);
    yield drawn === 1 ? 1 : end - 1 + drawn;
    left -= drawn;
  }
  yield end;
}

/** Each dot is black or white by chance. */
function* noise(dots: number): Generator<number> {
  for (let at = 0; at < dots; at++) {
    if (at % 2 === 0) yield clear;
    yield Math.random() < 0.5 ? 0 : 1;
  }
  yield end;
}

const short = (...numbers: number[]) => numbers.flatMap((number) => [number & 255, number >> 8]);

interface Frame {
  width: number;
  height: number;
  noise?: boolean;
  /** Under the next frame lies what was there before this one. */
  passes?: boolean;
}

/** An animation of some kilobytes that unfolds to as many dots as one likes. */
export function gif(frames: readonly Frame[]): Uint8Array<ArrayBuffer> {
  const { width, height } = frames[0]!;
  const colours = [0, 0, 0, 255, 255, 255];
  const parts = [Buffer.from('GIF89a'), Buffer.from([...short(width, height), 0x80, 0, 0, ...colours])];
  for (const frame of frames) {
    const dots = frame.width * frame.height;
    const data = packed(frame.noise ? noise(dots) : plain(dots));
    parts.push(Buffer.from([0x21, 0xf9, 4, frame.passes ? 12 : 4, ...short(4), 0, 0]));
    parts.push(Buffer.from([0x2c, ...short(0, 0, frame.width, frame.height), 0, 2]));
    for (let at = 0; at < data.length; at += 255) {
      const part = data.subarray(at, at + 255);
      parts.push(Buffer.from([part.length]), part);
    }
    parts.push(Buffer.from([0]));
  }
  return new Uint8Array(Buffer.concat([...parts, Buffer.from([0x3b])]));
}

/** Noise and white by turns: each frame takes as much in a copy as the whole file. */
export const flicker = (side: number, turns: number): Uint8Array<ArrayBuffer> =>
  gif([
    { width: side, height: side, noise: true },
    ...Array.from({ length: turns }, (): Frame[] => [
      { width: side, height: side, passes: true },
      { width: 1, height: 1 },
    ]).flat(),
  ]);
