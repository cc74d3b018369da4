import { totalmem } from 'node:os';

/** Gigabytes that this machine has, or that the server may use of them. */
export const gigabytes = Math.min(totalmem(), process.constrainedMemory() || Infinity) / 1024 ** 3;

/** So much of what takes memory as this machine can spare: all of it from 4 GB on, a quarter with 1 GB. */
export const spared = (amount: number): number => Math.ceil(amount * Math.min(1, gigabytes / 4));

/** Where memory is worth more than speed. */
export const isSmall = gigabytes < 3;
