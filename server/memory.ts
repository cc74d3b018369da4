import { totalmem } from 'node:os';

/** Gigabytes that this machine has, or that the server may use of them. */
export const gigabytes = Math.min(totalmem(), process.constrainedMemory() || Infinity) / 1024 ** 3;
