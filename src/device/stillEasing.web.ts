const same = <Value>(value: Value): Value => value;

/** Ways to move, for what stays still (see stillAnimated.web.tsx). */
export default { in: same, inOut: same, linear: same, ease: same, quad: same };
