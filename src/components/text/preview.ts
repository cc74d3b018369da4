import { send } from '../../cloud/request.ts';
import { wordsOf } from '../../richtext/parse.ts';

export interface LinkPreview {
  url: string;
  title: string;
  description: string;
  siteName: string;
  images: string[];
}

const inside = '[\\w\\-+&@#/%=~|$?!:,.]';
const group = `\\(${inside}*\\)`;
const pattern = new RegExp(`\\b(?:https?://|www\\.)(?:${group}|${inside})*(?:${group}|[\\w+&@#/%=~|$])`, 'i');

/** The first web address among the words of a text, which may be rich. */
export function firstLink(text: string): string | undefined {
  // Most texts have none, and a list asks for each of its rows.
  if (!/https?:|www\./i.test(text)) return undefined;
  const [link] = pattern.exec(wordsOf(text)) ?? [];
  return link && (/^www\./i.test(link) ? `https://${link}` : link);
}

const kept = new Map<string, Promise<LinkPreview | null>>();
const most = 200;

/** What the page behind a link says about itself; nothing if it says nothing or can't be reached. */
export function previewOf(url: string): Promise<LinkPreview | null> {
  const known = kept.get(url);
  if (known) return known;
  const asked = send(`/v1/preview?url=${encodeURIComponent(url)}`)
    .then((reply) => (reply.ok ? (reply.json() as Promise<LinkPreview | null>) : null))
    .catch(() => {
      // Without a network nobody knows; the next card asks again.
      kept.delete(url);
      return null;
    });
  if (kept.size >= most) kept.delete(kept.keys().next().value ?? '');
  kept.set(url, asked);
  return asked;
}
