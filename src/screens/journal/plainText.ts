import { convertHtmlToText } from '../../api/text.ts';

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };

/** Typed text as rich text: each line is a paragraph. */
export const toHtml = (text: string): string =>
  text.trim() === ''
    ? ''
    : text
        .trim()
        .split('\n')
        .map((line) => `<p>${line.replace(/[&<>]/g, (sign) => escapes[sign]!)}</p>`)
        .join('');

/** Rich text as it can be typed again. */
export const fromHtml = (html: string): string =>
  convertHtmlToText(html.replace(/<\/(p|div|h[1-6]|li)>|<br\s*\/?>/gi, '\n')).trim();
