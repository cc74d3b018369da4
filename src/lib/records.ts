type Maybe<Value> = Value | null | undefined;

/** What a write or a look-up came to. Callers ask for `success` before they read the rest. */
export type ApiResult<Data = unknown> = { success: true; data: Data } | { success: false; error: unknown };

export function _formatData(success: false, error?: unknown): { success: false; error: unknown };
export function _formatData<Data = null>(success?: true, data?: Data): { success: true; data: Data };
export function _formatData(success = true, data: unknown = null): ApiResult {
  return success ? { success, data } : { success, error: data };
}

/** A copy in the order of a date field. Records whose date can't be read come last. */
export function sortData<Item extends object>(
  list: Maybe<readonly Item[]>,
  field: (keyof Item & string) | 'modified' = 'modified',
  order: 'ASC' | 'DESC' = 'DESC',
): Item[] {
  const direction = order === 'DESC' ? -1 : 1;
  return (list ?? [])
    .map((item) => ({ item, time: Date.parse(String(item[field as keyof Item])) }))
    .sort((a, b) => Number(isNaN(a.time)) - Number(isNaN(b.time)) || direction * (a.time - b.time) || 0)
    .map(({ item }) => item);
}

type Plain = Maybe<string | number | boolean>;

const sameText = (a: unknown, b: Plain) => String((a as Plain) ?? '') === String(b ?? '');

/** The first record with both values. A number equals its text, and a missing value an empty one. */
export const getItemBykeysValue = <Item extends object>(
  list: Maybe<readonly Item[]>,
  field1: keyof Item,
  value1: Plain,
  field2: keyof Item,
  value2: Plain,
): Item | undefined => list?.find((item) => sameText(item[field1], value1) && sameText(item[field2], value2));

export const checkIdInArray = (list: readonly { id: unknown }[], id: unknown): boolean =>
  list.some((item) => item.id === id);

/** The records by the text of a field. */
export function groupData<Item extends object>(list: readonly Item[], field: keyof Item): Record<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of list) {
    const value = String(item[field]);
    const group = groups.get(value);
    if (group) group.push(item);
    else groups.set(value, [item]);
  }
  return Object.fromEntries(groups);
}

/** A count as badges show it: 1500 is "2K". */
export function countformattor(count: Maybe<number>): string | number | undefined {
  if (count == null || isNaN(count)) return undefined;
  if (count >= 1_000_000) return `${Math.round(count / 1_000_000)}M`;
  return count >= 1000 ? `${Math.round(count / 1000)}K` : count;
}
