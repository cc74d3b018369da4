import { parentPort, workerData } from 'node:worker_threads';

import decode from 'heic-decode';

// Runs as a thread of its own: a photo takes seconds, and no request should wait for that.
const picture = await decode({ buffer: workerData as Uint8Array });
parentPort!.postMessage(picture, [picture.data.buffer as ArrayBuffer]);
