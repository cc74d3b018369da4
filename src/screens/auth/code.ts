export const CODE_LENGTH = 6;

/** The six digits in a text that was copied: alone, in two halves, or in the middle of the message that brought them. */
export function codeIn(text: string): string | undefined {
  const found = /(?:^|\D)(\d{3})[ -]?(\d{3})(?!\d)/.exec(text);
  return found ? `${found[1]}${found[2]}` : undefined;
}

/** What the field holds after a change: digits add up, and begin anew after a whole code. */
export function typedCode(text: string, before: string): string {
  const added = text.startsWith(before) ? text.slice(before.length) : text;
  const digits = (before.length === CODE_LENGTH && added ? added : text).replace(/\D/g, '');
  return codeIn(added) ?? digits.slice(0, CODE_LENGTH);
}
