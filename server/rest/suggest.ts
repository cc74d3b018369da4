import { randomUUID } from 'node:crypto';

import { wordsOf } from '../../src/richtext/parse.ts';
import { allow } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, inTurn, jsonBody, signedIn, type Http } from '../http.ts';
import { log } from '../log.ts';
import { languageOf, textsOf } from '../messages/push.ts';
import { advance, giveBack, settle } from '../stars.ts';
import type { Write, Wish } from '../writer/index.ts';
import { suggestionPrice } from './config.ts';

const limit = { most: 120, seconds: 3600 };
/** Letters of a text that the writer reads. */
const longest = 20_000;
/** Milliseconds after which a text that isn't finished never will be. */
const timeout = 120_000;

/** A text of the request, without its markup. */
export const textIn = (value: unknown, most = 200): string =>
  typeof value === 'string' ? value.trim().slice(0, most) : '';
const plain = (html: string) => wordsOf(html).trim().slice(0, longest);

const line = (value: unknown) => `data: ${typeof value === 'string' ? value : JSON.stringify(value)}\n\n`;

/** An answer that goes out while it is made. Proxies are asked not to collect it first. */
export function streamed(lines: AsyncGenerator<string, void>): Response {
  const encoder = new TextEncoder();
  const body = new ReadableStream<Uint8Array>({
    pull: async (out) => {
      const { done, value } = await lines.next();
      if (done) out.close();
      else out.enqueue(encoder.encode(value));
    },
    cancel: async () => void (await lines.return()),
  });
  return new Response(body, {
    headers: {
      'content-type': 'text/event-stream',
      'cache-control': 'no-store, no-transform',
      'x-accel-buffering': 'no',
    },
  });
}

/** The lines of an answer in pieces, or of its failure. `lost` hears of each that does not become whole: whoever leaves ends it. */
export async function* linesOf(
  pieces: AsyncIterable<unknown>,
  language: string,
  lost: () => Promise<unknown> = () => Promise.resolve(),
): AsyncGenerator<string, void> {
  let over = false;
  try {
    for await (const piece of pieces) yield line(piece);
    over = true;
    yield line('[DONE]');
  } catch (error) {
    log.warn('an answer of the assistant broke off', error);
    // Before the answer ends: whoever looks at their balance then finds it as it was.
    await lost();
    over = true;
    yield line({ error: (await textsOf(language))['somethingWrong'] });
  } finally {
    if (!over) await lost();
  }
}

/** Words for a moment, sent as they are written. */
export function serveSuggestions(http: Http, db: Database, write: Write): void {
  http.post('/v1/suggest', atMost(500_000), inTurn, async (context) => {
    const caller = signedIn(context);
    const asked = await jsonBody(context);
    const { type: kind, message } = asked;
    if (kind !== 'title' && kind !== 'description') throw badInput('a suggestion is for a title or a description');
    if (!(await allow(db, `suggestions ${caller}`, limit)))
      throw new Refusal('tooMany', 'too many suggestions in an hour');

    const language = await languageOf(db, caller);
    const wish: Wish = {
      kind,
      language,
      text: kind === 'title' ? textIn(message, 500) : plain(textIn(message, 400_000)),
      title: textIn(asked['moment_title']),
      tone: textIn(asked['tone'], 40),
      length: textIn(asked['length'], 40),
      journal: { title: textIn(asked['journal_title']), description: textIn(asked['journal_desc'], 4000) },
    };
    // The same press that comes twice is known by its name.
    const press = `${caller} ${textIn(context.req.header('idempotency-key')) || randomUUID()}`;
    const price = await suggestionPrice(db);
    if (price) await db.transaction((tx) => advance(tx, caller, price, 'suggestion', press));

    const ended = new AbortController();
    const signal = AbortSignal.any([ended.signal, AbortSignal.timeout(timeout)]);
    async function* pieces() {
      try {
        let written = '';
        for await (const piece of write(wish, signal)) {
          written += piece;
          yield { choices: [{ delta: { content: piece } }] };
        }
        if (!written.trim()) throw new Error('the writer sent no text');
        if (price) await settle(db, 'suggestion', press);
      } finally {
        ended.abort();
      }
    }
    const lost = () => db.transaction((tx) => giveBack(tx, caller, 'suggestion', press));
    return streamed(linesOf(pieces(), language, lost));
  });
}
