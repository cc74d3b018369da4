/** A sound as every player takes it: one side of 16 bits, after the 44 bytes that describe it. */
export function waveOf(
  sides: readonly Float32Array[],
  rate: number,
): [header: Uint32Array<ArrayBuffer>, sound: Int16Array<ArrayBuffer>] {
  const sound = new Int16Array(sides[0]?.length ?? 0);
  for (let at = 0; at < sound.length; at++) {
    let sum = 0;
    for (const side of sides) sum += side[at]!;
    sound[at] = Math.max(-1, Math.min(1, sum / sides.length)) * 0x7fff;
  }
  const size = sound.byteLength;
  const [riff, wave, format, data] = [0x46464952, 0x45564157, 0x20746d66, 0x61746164];
  const header = [riff, 36 + size, wave, format, 16, 0x0001_0001, rate, 2 * rate, 0x0010_0002, data, size];
  return [Uint32Array.from(header), sound];
}
