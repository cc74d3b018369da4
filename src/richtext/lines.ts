import { blocks } from './allowed.ts';
import { parseRichText, type RichNode } from './parse.ts';

/** Words that look alike: the tags around them, from the outside in, and where they lead if they are a link. */
export interface Run {
  text: string;
  tags: readonly string[];
  href?: string | undefined;
}

/** One paragraph, heading or entry of a list, as it stands under the one before it. */
export interface Line {
  /** The tag that gives the line its look. */
  tag: string;
  /** How far it is moved in, by lists and indents around it. */
  indent: number;
  quoted: boolean;
  /** What stands before an entry of a list. */
  marker?: string | undefined;
  runs: Run[];
}

const bullets = ['•', '◦', '▪'];

interface Place {
  tag: string;
  indent: number;
  quoted: boolean;
  marks: readonly string[];
  href?: string | undefined;
  list?: { kind: string; depth: number; count: number } | undefined;
}

/** Rich text as lines that can be drawn one by one, without boxes inside boxes. */
export function toLines(html: string): Line[] {
  const lines: Line[] = [];
  let line: Line | undefined;
  /** Belongs to the next line that is begun, so that an entry's second paragraph has none. */
  let marker: string | undefined;

  const begin = (place: Place): Line => {
    if (!line) {
      line = { tag: place.tag, indent: place.indent, quoted: place.quoted, marker, runs: [] };
      marker = undefined;
      lines.push(line);
    }
    return line;
  };
  const end = () => {
    const last = line?.runs.at(-1);
    // A break at the end of a line only keeps it open; one that stands alone is an empty line.
    if (last?.text.endsWith('\n')) last.text = last.text.slice(0, -1);
    line = undefined;
  };
  const add = (text: string, place: Place) => {
    const { runs } = begin(place);
    const last = runs.at(-1);
    if (last && last.tags === place.marks && last.href === place.href) last.text += text;
    else runs.push({ text, tags: place.marks, href: place.href });
  };

  const walk = (nodes: readonly RichNode[], place: Place) => {
    for (const node of nodes) {
      if (typeof node === 'string') {
        // Blanks between two paragraphs come from whoever laid out the markup.
        if (line || /[^ \t\r\n]/.test(node)) add(node, place);
      } else if (node.tag === 'br') add('\n', place);
      else if (blocks.includes(node.tag)) {
        end();
        const inner = { ...place, tag: node.tag === 'li' || node.tag === 'blockquote' ? place.tag : node.tag };
        if (node.tag === 'hr') begin(inner);
        if (node.tag === 'blockquote') {
          if (node.class) inner.indent++;
          else inner.quoted = true;
        }
        if (node.tag === 'ul' || node.tag === 'ol') {
          const depth = (place.list?.depth ?? -1) + 1;
          inner.tag = 'li';
          inner.indent++;
          inner.list = { kind: node.class ?? node.tag, depth, count: 0 };
        }
        if (node.tag === 'li') {
          inner.tag = 'li';
          const { kind, depth, count } = place.list ?? { kind: 'ul', depth: 0, count: 0 };
          if (place.list) place.list.count++;
          const bullet = bullets[depth % bullets.length];
          marker = kind === 'ol' ? `${count + 1}.` : kind === 'checklist' ? (node.class ? '☑' : '☐') : bullet;
        }
        walk(node.children, inner);
        end();
        marker = undefined;
      } else {
        walk(node.children, { ...place, marks: [...place.marks, node.tag], href: node.href ?? place.href });
      }
    }
  };
  walk(parseRichText(html), { tag: 'div', indent: 0, quoted: false, marks: [] });
  return lines;
}

/** Whether a text is written from right to left: its first letter tells. */
export function isRightToLeftText(lines: readonly Line[]): boolean {
  for (const { runs } of lines)
    for (const { text } of runs) {
      const [letter] = /\p{L}/u.exec(text) ?? [];
      if (letter) return /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/.test(letter);
    }
  return false;
}
