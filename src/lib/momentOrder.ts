interface Placed {
  id?: string | null;
  date?: string | null;
  position?: number | null;
}

type Compare = (a: Placed, b: Placed) => number;

const text = (a: string | null | undefined, b: string | null | undefined) =>
  (a ?? '') === (b ?? '') ? 0 : (a ?? '') < (b ?? '') ? -1 : 1;
const oldestFirst: Compare = (a, b) => text(a.date, b.date) || text(a.id, b.id);
/** What has no place yet comes last, by its date. */
const byPlace: Compare = (a, b) => (a.position || Infinity) - (b.position || Infinity) || oldestFirst(a, b);

const comparing = (arrangement: string | null | undefined): Compare => {
  if (arrangement === 'manually') return byPlace;
  return arrangement === 'date_desc' ? (a, b) => oldestFirst(b, a) : oldestFirst;
};

/** Moments in the order that their journal's `arrangement` names. */
export const sortMoments = <Moment extends Placed>(
  moments: readonly Moment[],
  arrangement: string | null | undefined,
): Moment[] => [...moments].sort(comparing(arrangement));
