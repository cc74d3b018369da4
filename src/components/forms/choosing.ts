/** Where a key leads in a list of so many entries; nothing for keys that don't move. */
export function moveTo(key: string, at: number, count: number): number | undefined {
  const places: Partial<Record<string, number>> = {
    ArrowDown: Math.min(at + 1, count - 1),
    ArrowUp: Math.max(at - 1, 0),
    PageDown: Math.min(at + 5, count - 1),
    PageUp: Math.max(at - 5, 0),
    Home: 0,
    End: count - 1,
  };
  return places[key];
}

const pause = 700;

/** Finds the entry that begins with what somebody types. The same letter again goes on to the next entry with it. */
export function createTypeAhead(): (
  key: string,
  labels: readonly string[],
  at: number,
  now?: number,
) => number | undefined {
  let typed = '';
  let last = 0;
  return (key, labels, at, now = Date.now()) => {
    if ([...key].length !== 1) return undefined;
    typed = now - last > pause ? key : typed + key;
    last = now;
    const same = [...typed].every((letter) => letter === key);
    const wanted = (same ? key : typed).toLocaleLowerCase();
    const order = labels.map((_, index) => (at + index + (same ? 1 : 0)) % labels.length);
    return order.find((index) => labels[index]?.toLocaleLowerCase().startsWith(wanted));
  };
}
