/** The bytes from which a picked file is refused. */
export const largestFile = Infinity;
