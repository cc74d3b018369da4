export const largestFile = 40_000_000;
