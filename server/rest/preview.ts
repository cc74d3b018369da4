import { LRUCache } from 'lru-cache';

import { decodeEntities, readAttributes } from '../../src/richtext/parse.ts';
import { allow } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { signedIn, type Http } from '../http.ts';
import { openPicture, pictureTurns, readPicture } from '../media/copies.ts';
import { fetchOutside, type Found, type Wish } from '../outside.ts';

/** What a page says about itself, for the card under a text that links to it. */
export interface Preview {
  url: string;
  title: string;
  description: string;
  siteName: string;
  images: string[];
}

const asText = ({ type, body }: Found): string => {
  const named = /charset=["']?([\w-]+)/i;
  const [, charset = 'utf-8'] = named.exec(type) ?? named.exec(body.toString('latin1', 0, 2048)) ?? [];
  try {
    return new TextDecoder(charset).decode(body);
  } catch {
    return body.toString();
  }
};

const tidy = (text = '', most = 300) => decodeEntities(text).replace(/\s+/g, ' ').trim().slice(0, most);

/** The first value of each property that a page's head gives, by its name in small letters; `title` is the tag's. */
export function describe(html: string): Map<string, string> {
  const found = new Map<string, string>();
  const start = /<(meta|title|\/head|body)(?=[\s/>])/gi;
  for (let tag = start.exec(html); tag; tag = start.exec(html)) {
    const name = tag[1]?.toLowerCase();
    if (name === '/head' || name === 'body') break;
    const read = readAttributes(html, start.lastIndex);
    if (!read) break;
    start.lastIndex = read.end;
    const { attributes } = read;
    const title = name === 'title';
    const property = title ? 'title' : (attributes.get('property') ?? attributes.get('name'))?.toLowerCase();
    const content = title ? html.slice(read.end, html.indexOf('<', read.end)) : attributes.get('content');
    if (property && content && !found.has(property)) found.set(property, content);
  }
  return found;
}

type Limits = Pick<Wish, 'signal' | 'allowed'>;

/** The page's picture, small and as part of the answer: whoever reads a text tells nothing to the sites that it names. */
async function thumbnail(address: string | undefined, page: URL, who: string, limits: Limits): Promise<string[]> {
  if (!address || !URL.canParse(address, page.href)) return [];
  try {
    const type = /^image\/(?:jpeg|png|webp|gif|avif)/i;
    const { body } = await fetchOutside(new URL(address, page), { ...limits, type, bytes: 8 * 1024 * 1024 });
    // A drawing would keep a thread busy for as long as its sender likes.
    if (!(await readPicture(body, who))) return [];
    const small = await pictureTurns.take(who, async () => {
      const { draw } = await openPicture(body, who, { still: true });
      return draw().resize(240, 240, { fit: 'cover' }).webp({ quality: 70 }).toBuffer();
    });
    return [`data:image/webp;base64,${small.toString('base64')}`];
  } catch {
    // A card without its picture is still a card.
    return [];
  }
}

/** Asks the page itself, for `who`. A page without a title, or one that can't be had, has no preview. */
export async function previewOf(address: URL, who: string, allowed?: Wish['allowed']): Promise<Preview | null> {
  const limits = { signal: AbortSignal.timeout(8000), ...(allowed && { allowed }) };
  const page = await fetchOutside(address, { ...limits, type: /html/i, bytes: 512 * 1024 }).catch(() => undefined);
  if (!page) return null;
  const found = describe(asText(page));
  const title = tidy(found.get('og:title') ?? found.get('title'), 200);
  if (!title) return null;
  return {
    url: address.href,
    title,
    description: tidy(found.get('og:description') ?? found.get('description')),
    siteName: tidy(found.get('og:site_name'), 100),
    images: await thumbnail(found.get('og:image'), page.url, who, limits),
  };
}

const minute = 60_000;
const mostKept = 500;
const limit = { most: 60, seconds: 60 };

export function servePreview(http: Http, db: Database): void {
  const kept = new LRUCache<string, Promise<Preview | null>>({ max: mostKept, ttl: 60 * minute });

  http.get('/v1/preview', async (context) => {
    const caller = signedIn(context);
    const url = context.req.query('url') ?? '';
    if (!/^https?:\/\//i.test(url) || url.length > 2000 || !URL.canParse(url))
      throw badInput('url must be a web address');
    const address = new URL(url);
    address.hash = '';
    let known = kept.get(address.href);
    if (!known) {
      if (!(await allow(db, `preview ${caller}`, limit))) throw new Refusal('tooMany', 'too many previews in a minute');
      known = previewOf(address, caller);
      kept.set(address.href, known);
    }
    const preview = await known;
    // What failed is tried again before long.
    if (!preview && kept.getRemainingTTL(address.href) > 5 * minute) kept.set(address.href, known, { ttl: 5 * minute });
    return context.json(preview, 200, { 'cache-control': `private, max-age=${preview ? 3600 : 300}` });
  });
}
