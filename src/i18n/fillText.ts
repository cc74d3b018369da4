/** A piece of a text: words as they stand, or the place of a value. */
export type TextPart = string | { token: string };

/**
 * Cuts a text at the first place of each token. Cutting comes before filling, so a value that happens to hold
 * a token ("_", a name inside another name) is never taken for one.
 */
export function cutText(text: string, tokens: readonly string[]): TextPart[] {
  const places = tokens
    .map((token) => ({ token, start: token ? text.indexOf(token) : -1 }))
    .filter(({ start }) => start >= 0)
    .sort((a, b) => a.start - b.start || b.token.length - a.token.length);
  const parts: TextPart[] = [];
  let end = 0;
  for (const { token, start } of places) {
    if (start < end) continue;
    if (start > end) parts.push(text.slice(end, start));
    parts.push({ token });
    end = start + token.length;
  }
  if (end < text.length) parts.push(text.slice(end));
  return parts;
}

/** Of "[star|stars]" the words that go with a number. */
export const wordsFor = (text: string, count: number): string =>
  text.replace(/\[([^|\]]*)\|([^|\]]*)(?:\|([^|\]]*))?\]/g, (_, one: string, many: string, none: string = many) =>
    count === 1 ? one : count === 0 ? none : many,
  );

/** The text with each token's first place taken by its value, exactly as given. Its words go with the first number. */
export function fillText(text: string, values: Record<string, string | number>): string {
  const count = Object.values(values).find((value) => typeof value === 'number') ?? NaN;
  return cutText(wordsFor(text, count), Object.keys(values))
    .map((part) => (typeof part === 'string' ? part : String(values[part.token])))
    .join('');
}
