import { blocks, endsLine } from './schema.ts';

/** Has a tag that means nothing here, but begins a line where it comes from. */
const lines = 'dt, dd, caption, summary, center, address, figcaption';

const hidden = '.Apple-interchange-newline, [hidden], [style*="display:none"], [style*="display: none"]';

function renamed(element: Element, tag: string): HTMLElement {
  const other = element.ownerDocument.createElement(tag);
  other.append(...element.childNodes);
  element.replaceWith(other);
  return other;
}

const styleOf = (element: Element) => element.getAttribute('style') ?? '';

/** A word processor writes lists as paragraphs that only say how deep they stand, with bullets and numbers as text. */
function makeLists(page: HTMLElement): void {
  let open: HTMLElement[] = [];
  let last: Element | undefined;
  for (const words of page.querySelectorAll('[style*="mso-list:"]:is(p, h1, h2, h3, h4, h5, h6)')) {
    const level = Number(/mso-list:[^;]{0,100}\blevel(\d)/i.exec(styleOf(words))?.[1]);
    const mark = [...words.querySelectorAll('[style]')].find((part) => /mso-list:\s*ignore/i.test(styleOf(part)));
    if (!level || !mark) continue;
    if (words.previousElementSibling !== last) open = [];
    const kind = /\w[.)]/.test(mark.textContent) ? 'ol' : 'ul';
    mark.remove();
    open.length = Math.min(open.length, level);
    if (open.length === level && open.at(-1)?.localName !== kind) open.pop();
    while (open.length < level) {
      const list = page.ownerDocument.createElement(kind);
      const around = open.at(-1);
      if (around) (around.lastElementChild ?? around.appendChild(page.ownerDocument.createElement('li'))).append(list);
      else words.before(list);
      open.push(list);
    }
    const entry = renamed(words, 'li');
    open.at(-1)!.append(entry);
    last = open[0];
  }
}

/** Each row of a table becomes a line, unless the table only gives a page its columns. */
function flatten(table: HTMLTableElement): void {
  const isPage = table.querySelector('ul, ol, h1, h2, h3, h4, h5, h6, hr, p + p, div + div');
  for (const row of table.rows) {
    const cells = [...row.cells];
    if (isPage) table.before(...cells.map((cell) => renamed(cell, 'div')));
    else {
      const line = table.ownerDocument.createElement('div');
      for (const [at, cell] of cells.entries()) {
        for (const block of cell.querySelectorAll('p, div')) block.replaceWith(...block.childNodes);
        line.append(...(at ? [' | '] : []), ...cell.childNodes);
      }
      table.before(line);
    }
  }
  if (table.caption) table.before(renamed(table.caption, 'div'));
  table.remove();
}

/** What other programs put on the clipboard, in tags that mean here what they meant there. */
export function tidyPasted(html: string): string {
  if (html.includes('data-pm-slice')) return html;
  const { body, documentElement } = new DOMParser().parseFromString(html, 'text/html');
  for (const unseen of body.querySelectorAll(hidden)) unseen.remove();
  for (const blank of body.querySelectorAll('o\\:p')) if (!blank.textContent.trim()) blank.remove();
  // Headings are bold by themselves.
  for (const heading of body.querySelectorAll<HTMLElement>('h1, h2, h3, h4, h5, h6')) heading.style.fontWeight = '';
  makeLists(body);
  // The inner ones first.
  for (const table of [...body.querySelectorAll('table')].reverse()) flatten(table);
  // A break between two paragraphs is an empty line.
  for (const gap of body.querySelectorAll(`:is(${blocks}) + br`))
    if (gap.previousSibling === gap.previousElementSibling && endsLine(gap)) renamed(gap, 'div').append(gap);
  for (const line of body.querySelectorAll(lines)) renamed(line, 'div');
  for (const box of body.querySelectorAll('li[role=checkbox]')) {
    box.parentElement?.classList.add('checklist');
    box.classList.toggle('checked', box.ariaChecked === 'true');
  }
  return documentElement.innerHTML;
}
