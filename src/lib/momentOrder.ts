interface Placed {
  id?: string | null;
  date?: string | null;
  position?: number | null;
}

type Compare = (a: Placed, b: Placed) => number;

const text = (a: string | null | undefined, b: string | null | undefined) =>
  (a ?? '') === (b ?? '') ? 0 : (a ?? '') < (b ?? '') ? -1 : 1;
const oldestFirst: Compare = (a, b) => text(a.date, b.date) || text(a.id, b.id);
/** When a moment was made, which the ids that the app draws begin with. Any other is as old as its date. */
const madeAt = ({ id, date }: Placed) =>
  id?.[14] === '7' ? parseInt(id.replace('-', '').slice(0, 12), 16) : Date.parse(date ?? '') || 0;
/** What has no place yet comes last, in the order in which it was added: an old photo, too. */
const byPlace: Compare = (a, b) =>
  (a.position || Infinity) - (b.position || Infinity) || madeAt(a) - madeAt(b) || oldestFirst(a, b);

const comparing = (arrangement: string | null | undefined): Compare => {
  if (arrangement === 'manually') return byPlace;
  return arrangement === 'date_desc' ? (a, b) => oldestFirst(b, a) : oldestFirst;
};

/** Moments in the order that their journal's `arrangement` names. */
export const sortMoments = <Moment extends Placed>(
  moments: readonly Moment[],
  arrangement: string | null | undefined,
): Moment[] => [...moments].sort(comparing(arrangement));
