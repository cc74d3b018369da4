import sanitize from 'sanitize-html';

import { richText } from '../src/richtext/allowed.ts';

/** Rich text with nothing in it but what the editor can make. */
export const clean = (html: string): string =>
  html.includes('<') || html.includes('&') ? sanitize(html, richText) : html;
