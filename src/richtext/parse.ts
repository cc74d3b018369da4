import { blocks, headings, linkOf, richText } from './allowed.ts';

/** An element that rich text may hold, with the one attribute that its tag may have. */
export interface RichElement {
  tag: string;
  href?: string | undefined;
  class?: string | undefined;
  children: RichNode[];
}
export type RichNode = string | RichElement;

const allowed = new Set(richText.allowedTags);
const wordless = new Set(richText.nonTextTags);
const empty = new Set(['br', 'hr']);

/** The tags that end when another begins inside them, because people leave out their end. */
const endsBefore: Partial<Record<string, readonly string[]>> = {
  ...Object.fromEntries(['p', 'div', 'blockquote', 'hr', 'ol', 'ul', 'pre'].map((tag) => [tag, ['p']])),
  ...Object.fromEntries(headings.map((tag) => [tag, [...headings, 'p']])),
  a: ['a'],
  li: ['li'],
};

/** Entities that keyboards, other editors and our own texts write; the rest stays as it was typed. */
const entities = new Map(
  Object.entries({
    amp: '&',
    lt: '<',
    gt: '>',
    quot: '"',
    apos: "'",
    nbsp: '\u00a0',
    shy: '\u00ad',
    hellip: '…',
    ndash: '–',
    mdash: '—',
    lsquo: '‘',
    rsquo: '’',
    sbquo: '‚',
    ldquo: '“',
    rdquo: '”',
    bdquo: '„',
    laquo: '«',
    raquo: '»',
    bull: '•',
    middot: '·',
    copy: '©',
    reg: '®',
    trade: '™',
    deg: '°',
    euro: '€',
    pound: '£',
    times: '×',
  }),
);

export const decodeEntities = (text: string): string =>
  text.includes('&')
    ? text.replace(/&(?:#(\d+)|#x([\da-f]+)|([a-z]+));?/gi, (whole, decimal?: string, hex?: string, name?: string) => {
        if (!decimal && !hex) return entities.get(name ?? '') ?? whole;
        const code = decimal ? Number(decimal) : parseInt(hex ?? '', 16);
        return code === 0 || code > 0x10ffff || (code >= 0xd800 && code < 0xe000)
          ? '\ufffd'
          : String.fromCodePoint(code);
      })
    : text;

const attribute = /[\s/]*([^\s/>][^\s/>=]*)(?:\s*=\s*(?:"([^"]*)"?|'([^']*)'?|([^\s>]*)))?/y;

/** The attributes from a place on, and the place behind the tag's end; none if the text ends before the tag does. */
export function readAttributes(
  html: string,
  from: number,
): { attributes: Map<string, string>; end: number } | undefined {
  const attributes = new Map<string, string>();
  for (let at = from; ;) {
    attribute.lastIndex = at;
    const found = attribute.exec(html);
    if (!found) break;
    at = attribute.lastIndex;
    const [, name = '', double, single, bare = ''] = found;
    if (!attributes.has(name.toLowerCase()))
      attributes.set(name.toLowerCase(), decodeEntities(double ?? single ?? bare));
    from = at;
  }
  const end = html.indexOf('>', from);
  return end < 0 ? undefined : { attributes, end: end + 1 };
}

const tagStart = /<(?:(\/?)([a-z][^\s/>]*)|!--|[!?/])/gi;

/**
 * Reads rich text, keeping only what the list allows: of other tags the words stay, of scripts and their like nothing.
 * It needs no document, so phones draw from it, and it takes time in proportion to the text, whatever that holds.
 */
export function parseRichText(html: string): RichNode[] {
  const root: RichElement = { tag: '', children: [] };
  const open = [root];
  const top = () => open[open.length - 1] ?? root;
  const addText = (text: string) => {
    if (text) top().children.push(decodeEntities(text));
  };

  let at = 0;
  while (at < html.length) {
    tagStart.lastIndex = at;
    const found = tagStart.exec(html);
    addText(html.slice(at, found?.index));
    if (!found) break;
    const [start, closing, name] = found;
    at = tagStart.lastIndex;
    if (!name) {
      const end = start === '<!--' ? '-->' : '>';
      // "<!-->" is a whole comment, so the end may begin inside the start.
      const stop = html.indexOf(end, start === '<!--' ? at - 2 : at);
      if (stop < 0) break;
      at = stop + end.length;
      continue;
    }

    const tag = name.toLowerCase();
    const read = readAttributes(html, at);
    if (!read) break;
    at = read.end;
    if (closing) {
      const opened = open.findLastIndex((element) => element.tag === tag);
      if (opened > 0) open.length = opened;
    } else if (wordless.has(tag)) {
      const end = new RegExp(`</${tag}(?=[\\s/>])[^>]*>?`, 'gi');
      end.lastIndex = at;
      at = end.exec(html) ? end.lastIndex : html.length;
    } else if (allowed.has(tag)) {
      while (endsBefore[tag]?.includes(top().tag)) open.pop();
      if (open.length > richText.nestingLimit) continue;
      const element: RichElement = { tag, children: [] };
      if (tag === 'a') element.href = linkOf(read.attributes.get('href'));
      const classes = (richText.allowedClasses as Partial<Record<string, string[]>>)[tag];
      if (classes)
        element.class = read.attributes
          .get('class')
          ?.split(/\s+/)
          .find((one) => classes.includes(one));
      top().children.push(element);
      if (!empty.has(tag)) open.push(element);
    }
  }
  return root.children;
}

const escapeText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

function write(node: RichNode): string {
  if (typeof node === 'string') return escapeText(node);
  const { tag, href, class: name, children } = node;
  if (empty.has(tag)) return `<${tag} />`;
  const attributes = [href && ` href="${escapeText(href).replaceAll('"', '&quot;')}"`, name && ` class="${name}"`];
  return `<${tag}${attributes.filter(Boolean).join('')}>${children.map(write).join('')}</${tag}>`;
}

export const writeRichText = (nodes: readonly RichNode[]): string => nodes.map(write).join('');

/** Rich text with nothing in it but what the list allows. */
export const sanitizeRichText = (html: string): string => writeRichText(parseRichText(html));

/** Plain words as rich text, each line a block of its own. */
export const htmlOf = (words: string): string =>
  writeRichText(words.split('\n').map((line) => ({ tag: 'div', children: [line || { tag: 'br', children: [] }] })));

/** The words of a text alone, with the ends of its lines. */
export function wordsOf(html: string): string {
  let words = '';
  const add = (nodes: readonly RichNode[]) => {
    for (const node of nodes) {
      if (typeof node === 'string') words += node;
      else {
        const block = blocks.includes(node.tag);
        if (block && words && !words.endsWith('\n')) words += '\n';
        add(node.children);
        if (node.tag === 'br' || (block && !words.endsWith('\n'))) words += '\n';
      }
    }
  };
  add(parseRichText(html));
  return words;
}
