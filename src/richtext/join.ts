import { diff3Merge } from 'node-diff3';

import { parseRichText, wordsOf, writeRichText, type RichElement, type RichNode } from './parse.ts';

const isList = (node: RichNode | undefined): node is RichElement =>
  typeof node === 'object' && ['ul', 'ol'].includes(node.tag);

/** A list as lists of one entry each, so that people can change entries side by side. Entries below an entry follow it. */
function apart(node: RichNode): RichNode[] {
  if (!isList(node)) return [node];
  return node.children.flatMap((entry) => {
    const alone = (child: RichNode): RichElement => ({ ...node, children: [child] });
    const { children } = typeof entry === 'string' ? { children: [] } : entry;
    const below = children.findIndex(isList);
    if (typeof entry === 'string' || below < 1 || !children.slice(below).every(isList)) return [alone(entry)];
    const own = alone({ ...entry, children: children.slice(0, below) });
    return [
      own,
      ...children
        .slice(below)
        .flatMap(apart)
        .map((part) => alone({ tag: 'li', children: [part] })),
    ];
  });
}

/** Makes one list again of those that follow each other. */
function together(nodes: readonly RichNode[]): RichNode[] {
  const joined: RichNode[] = [];
  for (const node of nodes) {
    const list = joined.at(-1);
    if (!isList(node) || !isList(list) || list.tag !== node.tag || list.class !== node.class) {
      joined.push(node);
      continue;
    }
    const last = list.children.at(-1);
    const [entry] = node.children;
    // It has no words of its own: what it holds belongs below the entry before it.
    if (typeof last === 'object' && typeof entry === 'object' && isList(entry.children[0]))
      last.children = together([...last.children, ...entry.children]);
    else list.children.push(...node.children);
  }
  return joined;
}

/** A text by its paragraphs and the entries of its lists. Editors write paragraphs with one tag or the other. */
const paragraphsOf = (html: string): string[] =>
  parseRichText(html)
    .flatMap(apart)
    .map((node) => writeRichText([typeof node !== 'string' && node.tag === 'p' ? { ...node, tag: 'div' } : node]));

/**
 * What two people have made of one text, in one. Where both changed the same paragraph, it has what they wrote one after
 * the other, and once what they wrote alike.
 */
export function joinTexts(own: string, others: string, before: string): string {
  const parts = diff3Merge(paragraphsOf(own), paragraphsOf(before), paragraphsOf(others));
  const paragraphs = parts.flatMap(({ ok, conflict }) => {
    if (!conflict) return ok ?? [];
    const { a, b, o } = conflict;
    const inPlace = a.length === o.length && b.length === o.length;
    // Empty lines only keep others apart.
    const onlyTheirs = (paragraph: string) => !a.includes(paragraph) || !wordsOf(paragraph).trim();
    const both = inPlace
      ? a.flatMap((paragraph, at) => [
          paragraph,
          ...[b[at]!].filter((other) => other !== paragraph && onlyTheirs(other)),
        ])
      : [...a, ...b.filter(onlyTheirs)];
    // What only one of them left as it was has been changed or taken out by the other.
    return both.filter((paragraph) => !o.includes(paragraph));
  });
  return writeRichText(together(parseRichText(paragraphs.join(''))));
}
