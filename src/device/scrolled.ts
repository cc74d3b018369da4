/**
 * How far a row of this length, in a window of that width, has been pushed from where reading begins, by the position that
 * the system counts; and the position by how far, since both are the same way. From right to left, phones still count from
 * the left edge.
 */
export const scrolled = (x: number, rightToLeft: boolean, content: number, frame: number): number =>
  rightToLeft ? Math.max(0, content - frame - x) : x;
