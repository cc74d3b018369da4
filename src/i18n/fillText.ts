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

/** The text with each token's first place taken by its value, exactly as given. */
export function fillText(text: string, values: Record<string, string | number>): string {
  return cutText(text, Object.keys(values))
    .map((part) => (typeof part === 'string' ? part : String(values[part.token])))
    .join('');
}
