import { parentPort, workerData } from 'node:worker_threads';

import decode from 'heic-decode';

const { buffer, most } = workerData as { buffer: Uint8Array; most: number };

// Some hundred bytes can hold a picture that takes gigabytes, whatever they say of its size. No setting limits the decoder.
const memory = WebAssembly.Memory.prototype;
const grow = Reflect.get(memory, 'grow');
memory.grow = function (pages) {
  if (this.buffer.byteLength + pages * 65_536 > most) throw new RangeError('this picture takes too much memory');
  return grow.call(this, pages);
};

// Runs as a thread of its own: a photo takes seconds, and no request should wait for that.
const picture = await decode({ buffer });
parentPort!.postMessage(picture, [picture.data.buffer as ArrayBuffer]);
