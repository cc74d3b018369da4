import { mostLetters } from '../../../schema/assistant.ts';
import { parseRichText, wordsOf, type RichNode } from '../../richtext/parse.ts';

const plainTags = ['p', 'div', 'span', 'br'];
const isPlain = (node: RichNode): boolean =>
  typeof node === 'string' || (plainTags.includes(node.tag) && node.children.every(isPlain));

/**
 * Whether the assistant can write a text anew: it reads and answers in plain words, so bold ones, lists and links would be
 * gone, and so would the end of a text that it can't read whole.
 */
export const isRewritable = (html: string | null | undefined): boolean =>
  !html || (wordsOf(html).trim().length <= mostLetters && parseRichText(html).every(isPlain));
