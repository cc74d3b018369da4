import { diff3Merge } from 'node-diff3';

import { parseRichText, writeRichText } from './parse.ts';

/** A text by its paragraphs. Editors write them with one tag or the other. */
const paragraphsOf = (html: string): string[] =>
  parseRichText(html).map((node) =>
    writeRichText([typeof node !== 'string' && node.tag === 'p' ? { ...node, tag: 'div' } : node]),
  );

/**
 * What two people have made of one text, in one. Where both changed the same paragraph, it has what they wrote one after
 * the other.
 */
export function joinTexts(own: string, others: string, before: string): string {
  const parts = diff3Merge(paragraphsOf(own), paragraphsOf(before), paragraphsOf(others));
  return parts
    .flatMap(({ ok, conflict }) => {
      if (!conflict) return ok ?? [];
      const { a, b, o } = conflict;
      const inPlace = a.length === o.length && b.length === o.length;
      const both = inPlace ? o.flatMap((_, at) => (a[at] === b[at] ? a[at]! : [a[at]!, b[at]!])) : [...a, ...b];
      // What only one of them left as it was has been changed or taken out by the other.
      return both.filter((paragraph) => !o.includes(paragraph));
    })
    .join('');
}
