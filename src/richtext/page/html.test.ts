import { expect, test } from 'vitest';

import { blocks, richText } from '../allowed.ts';
import { toLines } from '../lines.ts';
import { sanitizeRichText } from '../parse.ts';
import { readHtml, writeHtml } from './html.ts';

const again = (html: string) => sanitizeRichText(writeHtml(readHtml(sanitizeRichText(html))));

/** As people see it: tags that look alike are one. */
const alike: Partial<Record<string, string>> = { p: 'div', pre: 'div', li: 'div', strong: 'b', em: 'i', strike: 's' };
const seen = (html: string) =>
  toLines(html).map(({ tag, runs, ...place }) => {
    const words: { text: string; look: string }[] = [];
    for (const { text, tags, href } of runs) {
      const marks = new Set(
        tags.filter((one) => one !== 'span' && (one !== 'a' || href)).map((one) => alike[one] ?? one),
      );
      const look = [...marks].sort().join() + (href ?? '');
      const last = words.at(-1);
      if (last?.look === look) last.text += text;
      else if (text) words.push({ text, look });
    }
    return { ...place, tag: alike[tag] ?? tag, words };
  });

const inside = (tag: string, words: string) => {
  if (tag === 'br' || tag === 'hr') return `${words}<${tag}>${words}`;
  if (tag === 'ul' || tag === 'ol') return `<${tag}><li>${words}</li><li>${words}</li></${tag}>`;
  if (tag === 'li') return `<ul><li>${words}</li></ul>`;
  if (tag === 'a') return `<a href="https://a.example/?b&amp;c">${words}</a>`;
  return `<${tag}>${words}</${tag}>`;
};

const isHeading = (tag: string) => /^h\d$/.test(tag);

test.each(richText.allowedTags)('<%s> opens as it was stored, wherever it stands', (tag) => {
  for (const outer of richText.allowedTags) {
    // Nothing stands in a line across the text, and headings hold words alone.
    if (outer === 'br' || outer === 'hr' || (isHeading(outer) && blocks.includes(tag))) continue;
    const html = `one ${inside(outer, `two ${inside(tag, 'three')} four`)} five`;
    expect(seen(again(html)), html).toEqual(seen(html));
  }
});

test.each([
  ['lines', '<div>a</div><div><br /></div><div>b<br />c</div><h2>d</h2><hr /><div>e</div>'],
  ['lists', '<ul><li>a<ol><li>b</li></ol></li><li><b>c</b> <i>d</i></li></ul><div>e</div>'],
  ['boxes', '<ul class="checklist"><li class="checked">a</li><li>b</li></ul>'],
  ['quotations', '<blockquote>a<div>b</div></blockquote><blockquote class="indent">c</blockquote>'],
  ['blanks', '<div>a  b <b> c</b></div>'],
  ['links', '<div><a href="https://a.example/?b=1&amp;c=2">a</a> &lt;b&gt;</div>'],
])('what is written here stays to the letter: %s', (_, html) => {
  expect(again(html)).toBe(html);
});

test.each([
  ['a first line without a tag', 'a<div>b</div>', ['a', 'b']],
  ['an empty line above', '<br><div>a</div>', ['', 'a']],
  ['empty lines between', 'a<br><br>b<div><br></div>', ['a\n\nb', '']],
  ['typed line ends', 'a\n\nb', ['a\n\nb']],
  ['a list directly in a list', '<ul><li>a</li><ul><li>b</li></ul></ul>', ['a', 'b']],
  ['blanks of the markup', '<p>a</p>\n  <p>b</p>\n', ['a', 'b']],
])('older texts keep their lines: %s', (_, html, lines) => {
  const written = again(html);
  expect(toLines(written).map(({ runs }) => runs.map(({ text }) => text).join(''))).toEqual(lines);
  expect(seen(written)).toEqual(seen(html));
  expect(again(written)).toBe(written);
});

test.each(['', '<br>', '<div> </div>', '<ul><li></li></ul>'])('nobody has written anything in "%s"', (html) => {
  expect(again(html)).toBe('');
});
