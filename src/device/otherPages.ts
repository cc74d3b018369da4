/** What lies under some keys of the storage. */
export interface StoredLine {
  holds: (key: string) => boolean;
}
export interface FollowedLine<Value> extends StoredLine {
  read: (text: string | null) => Value;
}

/** A phone shows one app at a time. */
export const followOtherPages =
  <Value>(_line: FollowedLine<Value>, _stillHere: (value: Value) => boolean): (() => void) =>
  () =>
    undefined;
export const hearOtherPages =
  (_lines: readonly StoredLine[], _onChange: () => void): (() => void) =>
  () =>
    undefined;
