export interface Dice {
  /** From 0 to below 1. */
  roll: () => number;
  pick: <Item>(items: readonly Item[]) => Item;
}

/** The same numbers for the same seed. */
export function dice(seed: number): Dice {
  const roll = () => {
    seed = (seed + 0x6d2b79f5) | 0;
    let mixed = Math.imul(seed ^ (seed >>> 15), 1 | seed);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return { roll, pick: (items) => items[Math.floor(roll() * items.length)]! };
}
