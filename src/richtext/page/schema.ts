import { Schema, type ParseRule } from 'prosemirror-model';

import { blocks as tags, linkOf } from '../allowed.ts';

/** What stands on lines of its own, as a selector. */
export const blocks = tags.join();

/** A break before the end of a line only keeps that line open. */
export function endsLine(node: Element): boolean {
  const next = node.nextSibling;
  if (next) return next instanceof Element && next.matches(blocks);
  const parent = node.parentElement;
  return !parent || parent.matches(`body, ${blocks}`) || endsLine(parent);
}

/** Words can be underlined and struck out at once. */
const decorated = (line: string): ParseRule => ({
  style: 'text-decoration',
  consuming: false,
  getAttrs: (value) => value.includes(line) && null,
});

/** What a text is made of while it is written. Whatever people bring along becomes this or is left out. */
export const schema = new Schema({
  nodes: {
    doc: { content: 'block+' },
    /** Words that stand together: a plain line or, by its tag, a heading. */
    line: {
      content: 'inline*',
      group: 'block',
      // A heading that is pasted into an empty line stays one.
      definingForContent: true,
      attrs: { tag: { default: 'div' } },
      parseDOM: [
        {
          tag: 'p, div, pre, h1, h2, h3, h4, h5, h6',
          // One around other lines is none itself.
          getAttrs: (dom) => !dom.querySelector(blocks) && { tag: /^h/.test(dom.localName) ? dom.localName : 'div' },
        },
      ],
      toDOM: ({ attrs }) => [String(attrs['tag']), 0],
    },
    list: {
      content: 'entry+',
      group: 'block',
      attrs: { kind: { default: 'bullets' } },
      parseDOM: [
        { tag: 'ul', getAttrs: (dom) => ({ kind: dom.matches('.checklist') ? 'checklist' : 'bullets' }) },
        { tag: 'ol', attrs: { kind: 'numbers' } },
      ],
      toDOM: ({ attrs: { kind } }) =>
        kind === 'numbers' ? ['ol', 0] : ['ul', kind === 'checklist' ? { class: 'checklist' } : {}, 0],
    },
    entry: {
      content: 'line block*',
      defining: true,
      attrs: { checked: { default: false } },
      parseDOM: [{ tag: 'li', getAttrs: (dom) => ({ checked: dom.matches('.checked') }) }],
      toDOM: ({ attrs }) => ['li', attrs['checked'] ? { class: 'checked' } : {}, 0],
    },
    /** A quotation, or lines that are only moved in. */
    quote: {
      content: 'block+',
      group: 'block',
      defining: true,
      attrs: { indent: { default: false } },
      parseDOM: [{ tag: 'blockquote', getAttrs: (dom) => ({ indent: dom.matches('.indent') }) }],
      toDOM: ({ attrs }) => ['blockquote', attrs['indent'] ? { class: 'indent' } : {}, 0],
    },
    rule: { group: 'block', selectable: false, parseDOM: [{ tag: 'hr' }], toDOM: () => ['hr'] },
    break: {
      group: 'inline',
      inline: true,
      selectable: false,
      linebreakReplacement: true,
      leafText: () => '\n',
      parseDOM: [{ tag: 'br', ignore: true, getAttrs: (dom) => endsLine(dom) && null }, { tag: 'br' }],
      toDOM: () => ['br'],
    },
    text: { group: 'inline' },
  },
  marks: {
    link: {
      inclusive: false,
      attrs: { href: {} },
      parseDOM: [
        {
          tag: 'a[href]',
          getAttrs: (dom) => {
            const href = linkOf(dom.getAttribute('href') ?? '');
            return href ? { href } : false;
          },
        },
      ],
      toDOM: ({ attrs }) => ['a', { href: String(attrs['href']) }, 0],
    },
    bold: {
      parseDOM: [
        // One well-known editor wraps all that is copied from it in bold words that aren't bold.
        { tag: 'b, strong', getAttrs: (dom) => dom.style.fontWeight !== 'normal' && null },
        { style: 'font-weight', getAttrs: (weight) => /^(?:bold|[5-9]00)/.test(weight) && null },
        {
          style: 'font-weight',
          getAttrs: (weight) => /^(?:normal|[1-4]00)$/.test(weight) && null,
          clearMark: ({ type }) => type.name === 'bold',
        },
      ],
      toDOM: () => ['b', 0],
    },
    italic: { parseDOM: [{ tag: 'i, em' }, { style: 'font-style=italic' }], toDOM: () => ['i', 0] },
    underline: { parseDOM: [{ tag: 'u' }, decorated('underline')], toDOM: () => ['u', 0] },
    strikethrough: { parseDOM: [{ tag: 's, strike, del' }, decorated('line-through')], toDOM: () => ['s', 0] },
    code: { parseDOM: [{ tag: 'code' }], toDOM: () => ['code', 0] },
  },
});
