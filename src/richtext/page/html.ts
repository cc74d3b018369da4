import { DOMParser, DOMSerializer, type Node } from 'prosemirror-model';

import { schema } from './schema.ts';

const parser = DOMParser.fromSchema(schema);
const serializer = DOMSerializer.fromSchema(schema);

export const hasWords = (doc: Node): boolean => {
  let found = Boolean(doc.textContent.trim());
  doc.descendants((node) => {
    found ||= node.type === schema.nodes.rule;
    return !found;
  });
  return found;
};

/** A stored text, ready to be written on. */
export function readHtml(html: string): Node {
  // In a document of its own nothing is loaded.
  const { body } = document.implementation.createHTMLDocument();
  body.innerHTML = html;
  const doc = parser.parse(body, { preserveWhitespace: true });
  // There is always a line below, where one can go on.
  return doc.lastChild?.type === schema.nodes.rule ? doc.copy(doc.content.addToEnd(schema.nodes.line.create())) : doc;
}

/** The text as it is stored; nothing if nobody has written anything. */
export function writeHtml(doc: Node): string {
  if (!hasWords(doc)) return '';
  const page = document.createElement('div');
  page.append(serializer.serializeFragment(doc.content));
  // A line without words is as high as its break, and the last break of any other only ends it.
  for (const line of page.querySelectorAll('div, h1, h2, h3, h4, h5, h6'))
    if (!line.lastChild || line.lastChild.nodeName === 'BR') line.append(document.createElement('br'));
  // Entries and quotations begin with their words.
  for (const first of page.querySelectorAll(':is(li, blockquote) > div:first-child'))
    first.replaceWith(...first.childNodes);
  return page.innerHTML;
}
