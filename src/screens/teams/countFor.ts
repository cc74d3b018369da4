/** How many journals somebody writes, for a card. Whoever sees none, and may not see all, doesn't know: null. */
export const countFor = (journals: readonly unknown[] = [], seesAll: boolean): number | null =>
  journals.length || (seesAll ? 0 : null);
