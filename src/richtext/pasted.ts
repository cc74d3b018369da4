import { blocks, parseRichText, wordsOf, writeRichText, type RichNode } from './parse.ts';

/** What begins a line elsewhere and has no tag in our texts. */
const lines = new Set(
  'tr caption dt dd figcaption section article header footer main aside address details summary center'.split(' '),
);

/** Puts a line for each row of a table, for each term of a list of terms, and for everything else that stands alone. */
function translated(html: string): string {
  let cells = 0;
  let inCell = false;
  return html.replace(/<(\/?)([a-z]\w*)[^<>]*>/gi, (whole, end: string, name: string) => {
    const tag = name.toLowerCase();
    if (tag === 'td' || tag === 'th') {
      inCell = !end;
      return !end && cells++ ? ' | ' : ' ';
    }
    if (tag === 'tr' || tag === 'table') {
      cells = 0;
      inCell = false;
    }
    if (inCell && (tag === 'p' || tag === 'div')) return ' ';
    return lines.has(tag) ? `<${end}div>` : whole;
  });
}

/** One well-known word processor puts bullets and numbers into the text, with blanks behind them. */
const mark = /<!(?:--)?\[if !supportLists\](?:--)?>([^]{0,500}?)<!(?:--)?\[endif\](?:--)?>/gi;
const readable = (_: string, shown: string) => `${/\w+[.)]/.exec(wordsOf(shown))?.[0] ?? '•'} `;

/**
 * What somebody pastes, as rich text. The blanks in foreign markup mean nothing, while ours are shown as they stand; and
 * one well-known editor wraps all that is copied from it in bold words that aren't bold.
 */
export function tidyPasted(html: string): string {
  const tidy = (nodes: readonly RichNode[], inWords: boolean): RichNode[] =>
    nodes.flatMap((node, index): RichNode[] => {
      if (typeof node !== 'string') {
        return [node.tag === 'pre' ? node : { ...node, children: tidy(node.children, !blocks.has(node.tag)) }];
      }
      const isEdge = (beside: RichNode | undefined) =>
        beside === undefined ? !inWords : typeof beside !== 'string' && (beside.tag === 'br' || blocks.has(beside.tag));
      let text = node.replace(/[ \t\r\n]+/g, ' ');
      if (isEdge(nodes[index - 1])) text = text.replace(/^ /, '');
      if (isEdge(nodes[index + 1])) text = text.replace(/ $/, '');
      return text ? [text] : [];
    });
  const unwrapped = html.replace(/<b\s[^<>]*font-weight:\s*normal[^<>]*>/gi, '<span>').replace(mark, readable);
  return writeRichText(tidy(parseRichText(translated(unwrapped)), false));
}
