import { toLines } from '../../richtext/lines.ts';

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };

/** Typed text as rich text: each line is a paragraph, and a break keeps an empty one open. */
export const toHtml = (text: string): string =>
  text.trim() === ''
    ? ''
    : text
        .trim()
        .split('\n')
        .map((line) => `<p>${line.replace(/[&<>]/g, (sign) => escapes[sign]!) || '<br />'}</p>`)
        .join('');

/** Rich text as it can be typed again. */
export const fromHtml = (html: string): string =>
  toLines(html)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join('\n')
    .trim();
