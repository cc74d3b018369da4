/** From right to left, browsers count backwards from where reading begins. */
export const scrolled = (x: number, rightToLeft: boolean, _content: number, _frame: number): number =>
  rightToLeft && x !== 0 ? -x : x;
