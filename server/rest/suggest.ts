import { randomUUID } from 'node:crypto';

import { mostLetters } from '../../schema/assistant.ts';
import { wordsOf } from '../../src/richtext/parse.ts';
import { allow } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, inTurn, jsonBody, signedIn, type Http } from '../http.ts';
import { log } from '../log.ts';
import { languageOf, textsOf } from '../messages/push.ts';
import { advance, boughtLately, giveBack, settleAndKeep } from '../stars.ts';
import { NothingNew, type Wish, type Write } from '../writer/wish.ts';
import { suggestionPrice } from './config.ts';

const limit = { most: 120, seconds: 3600 };
/** Suggestions before this one that the writer is told of. */
const mostBefore = 12;
/** Milliseconds after which a text that isn't finished never will be. */
const timeout = 120_000;

/** A text of the request, without its markup. */
export const textIn = (value: unknown, most = 200): string =>
  typeof value === 'string' ? value.trim().slice(0, most) : '';

const line = (value: unknown) => `data: ${typeof value === 'string' ? value : JSON.stringify(value)}\n\n`;

/**
 * An answer that goes out while it is made. Proxies are asked not to collect it first. `leaving` ends what makes it as soon
 * as its reader has gone, also when the next piece is still to come.
 */
export function streamed(lines: AsyncGenerator<string, void>, leaving: AbortController): Response {
  const encoder = new TextEncoder();
  const body = new ReadableStream<Uint8Array>({
    pull: async (out) => {
      const { done, value } = await lines.next();
      if (done) out.close();
      else out.enqueue(encoder.encode(value));
    },
    cancel: async () => {
      leaving.abort();
      await lines.return();
    },
  });
  return new Response(body, {
    headers: {
      'content-type': 'text/event-stream',
      'cache-control': 'no-store, no-transform',
      'x-accel-buffering': 'no',
    },
  });
}

const explanations = { language: 'assistantOtherLanguage', words: 'assistantNothingNew' } as const;

/** The lines of an answer in pieces, or of its failure. `lost` hears of each that does not become whole: whoever leaves ends it. */
export async function* linesOf(
  pieces: AsyncIterable<unknown> | Iterable<unknown>,
  language: string,
  lost: () => Promise<unknown> = () => Promise.resolve(),
): AsyncGenerator<string, void> {
  let over = false;
  try {
    for await (const piece of pieces) yield line(piece);
    over = true;
    yield line('[DONE]');
  } catch (error) {
    const hasNone = error instanceof NothingNew;
    const isLeft = error instanceof Error && error.name === 'AbortError';
    if (!hasNone && !isLeft) log.warn('an answer of the assistant broke off', error);
    // Before the answer ends: whoever looks at their balance then finds it as it was.
    await lost();
    over = true;
    yield line({ error: (await textsOf(language))[hasNone ? explanations[error.reason] : 'somethingWrong'] });
  } finally {
    if (!over) await lost();
  }
}

const pieceOf = (content: unknown) => ({ choices: [{ delta: { content } }] });

/** Words for a moment, sent as they are written. */
export function serveSuggestions(http: Http, db: Database, write: Write): void {
  http.post('/v1/suggest', atMost(500_000), inTurn, async (context) => {
    const caller = signedIn(context);
    const asked = await jsonBody(context);
    const { type: kind, message, before } = asked;
    if (kind !== 'title' && kind !== 'description') throw badInput('a suggestion is for a title or a description');
    const text = kind === 'title' ? textIn(message, 500) : wordsOf(textIn(message, 400_000)).trim();
    // A part of it, written anew, would take the place of the whole.
    if (text.length > mostLetters) throw badInput('this text is too long for the assistant');
    const language = await languageOf(db, caller);
    // The same press that comes twice is known by its name. Whoever lost the line meanwhile has paid for these words.
    const press = `${caller} ${textIn(context.req.header('idempotency-key')) || randomUUID()}`;
    const bought = await boughtLately(db, caller, 'suggestion', press);
    if (bought) return streamed(linesOf([pieceOf(bought['text'])], language), new AbortController());
    if (!(await allow(db, `suggestions ${caller}`, limit)))
      throw new Refusal('tooMany', 'too many suggestions in an hour');

    const wish: Wish = {
      kind,
      language,
      text,
      title: textIn(asked['moment_title']),
      tone: textIn(asked['tone'], 40),
      length: textIn(asked['length'], 40),
      journal: { title: textIn(asked['journal_title']), description: textIn(asked['journal_desc'], 4000) },
      before: (Array.isArray(before) ? before : []).slice(-mostBefore).map((one) => textIn(one, 2 * mostLetters)),
    };
    const price = await suggestionPrice(db);
    if (price) await db.transaction((tx) => advance(tx, caller, price, 'suggestion', press));

    const leaving = new AbortController();
    const unwanted = new AbortController();
    const words = write(wish, AbortSignal.any([unwanted.signal, AbortSignal.timeout(timeout)]))[Symbol.asyncIterator]();
    let written = '';
    // Whoever has seen the first words and goes has had what they paid for, unless the line broke: then they ask once more.
    const isOwed = () => price > 0 && written.trim() !== '';
    leaving.signal.addEventListener('abort', () => isOwed() || unwanted.abort());
    async function* pieces() {
      for (let next = await words.next(); !next.done; next = await words.next()) {
        written += next.value;
        yield pieceOf(next.value);
      }
      if (!written.trim()) throw new Error('the writer sent no text');
      if (price) await settleAndKeep(db, 'suggestion', press, { text: written });
    }
    const lost = async () => {
      if (leaving.signal.aborted && isOwed())
        try {
          for await (const _ of pieces());
          return;
        } catch (error) {
          log.warn('the writer failed after its reader had gone', error);
        }
      await db.transaction((tx) => giveBack(tx, caller, 'suggestion', press));
    };
    return streamed(linesOf(pieces(), language, lost), leaving);
  });
}
