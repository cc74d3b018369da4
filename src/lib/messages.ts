import type { Message } from '../graphql/records.ts';
import { truncateString } from './text.ts';

/** Somebody whom a message mentions. */
export interface Mention {
  id: string;
  name: string;
}

/** Its parts have an end, and none runs into the next: a text full of beginnings takes no longer than any other. */
const tag = /@\{\{((?:(?!\|\|).){0,300})\|\|((?:(?!\|\|).){0,300})\|\|((?:(?!\}\}).){0,300})\}\}/;
const address = /\bhttps?:\/\/[^\s<>"]*[^\s<>"'.,;:!?)\]]/;
const either = new RegExp(`${tag.source}|(${address.source})`, 'g');

/** Whether words run from right to left, as their first letter does. */
export const runsLeft = (words: string): boolean => /^\P{L}*[\p{Script=Hebrew}\p{Script=Arabic}]/u.test(words);

/** A piece of a message: words, a mention, or an address to follow. */
export interface Piece {
  text: string;
  kind?: 'mention' | 'link';
}

/** The words of a message as people read them, piece by piece. */
export function piecesOf(content: string): Piece[] {
  const pieces: Piece[] = [];
  let at = 0;
  for (const found of content.matchAll(either)) {
    if (found.index > at) pieces.push({ text: content.slice(at, found.index) });
    pieces.push(found[4] ? { text: found[4], kind: 'link' } : { text: `@${found[3]}`, kind: 'mention' });
    at = found.index + found[0].length;
  }
  if (at < content.length || !pieces.length) pieces.push({ text: content.slice(at) });
  return pieces;
}

const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** What was typed, with the people who were chosen in it written so that everybody's app knows them. */
export function withMentions(text: string, mentions: readonly Mention[]): string {
  const named = new Map(mentions.map((mention) => [`@${mention.name}`, mention]));
  if (!named.size) return text;
  // "@Ann Lee" is not "@Ann".
  const names = [...named.keys()].sort((a, b) => b.length - a.length).map(escaped);
  return text.replace(new RegExp(names.join('|'), 'g'), (found) => {
    const { id, name } = named.get(found)!;
    return `@{{@||${id}||${name}}}`;
  });
}

/** What is being typed behind an "@" that begins a word, up to the cursor. */
export const keywordAt = (text: string, cursor: number): string | undefined =>
  /(?:^|\s)@([^@\n]{0,40})$/.exec(text.slice(0, cursor))?.[1];

/** Letters of an answered message that its answers show. */
const quoted = 60;

/** A message as plain words. */
export const wordsOf = (content: string): string =>
  piecesOf(content)
    .map(({ text }) => text)
    .join('')
    .trim();

/** What an answer shows of a message; a file without words has none. */
export const quoteOf = ({ content }: Pick<Message, 'content'>): string =>
  truncateString(wordsOf(content ?? ''), quoted);

const endings = {
  image: /\.(jpg|jpeg|png|gif|heic)$/i,
  video: /\.(mp4|webm|mkv|avi|mov|mng|ogv|m4p|m2v)$/i,
  audio: /\.(aac|m4a|awb|aa|aiff|alac|aax|mp3|wav|wma|raw|ogg|oga|mogg|opus)$/i,
};
/** Drawings made of text can hold programs, so that the server takes them for documents. */
const types = { image: /^image\/(?!svg)/, video: /^video\//, audio: /^audio\// };

type AttachmentKind = keyof typeof endings | 'doc';
const kindIn = (known: typeof endings, text: string) =>
  (Object.keys(known) as (keyof typeof endings)[]).find((kind) => known[kind].test(text));

/** What a chat shows for a file: its name tells, or else its media type. */
export const getAttachmentType = (name: string, type?: string | null): AttachmentKind =>
  kindIn(endings, name) ?? kindIn(types, type ?? '') ?? 'doc';

/** The place of a message in its conversation. */
export interface Line<Item extends Message = Message> {
  message: Item;
  own: boolean;
  /** The first of its day. */
  begins: boolean;
  /** Who wrote it stands above: once for all that they write in a row. */
  named: boolean;
}

const dayOf = (time: string | null) => new Date(time ?? '').toDateString();

/** Says where each message stands. Lines that are the same as before stay the same objects, so that they aren't drawn again. */
export function lineMaker<Item extends Message>() {
  let last = new Map<string, Line<Item>>();
  return (messages: readonly Item[], me: string, ofTwo: boolean): Line<Item>[] => {
    const lines = messages.map((message, at) => {
      const before = messages[at - 1];
      const own = message.senderId === me;
      const begins = !before || dayOf(before.created) !== dayOf(message.created);
      const named = !ofTwo && !own && (begins || before.senderId !== message.senderId);
      const known = last.get(message.id);
      if (known?.message === message && known.begins === begins && known.named === named) return known;
      return { message, own, begins, named };
    });
    last = new Map(lines.map((line) => [line.message.id, line]));
    return lines;
  };
}
