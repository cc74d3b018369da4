import { selectedFinal } from '../../schema/assistant.ts';
import { allow, day } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, jsonBody, signedIn, type Http } from '../http.ts';
import { languageOf } from '../messages/push.ts';
import { jsonIn, whole, type Writer } from '../writer/index.ts';
import type { Said } from '../writer/wish.ts';
import { linesOf, streamed, textIn } from './suggest.ts';

const answers = { most: 300, seconds: day };
const covers = { most: 60, seconds: day };
/** Messages that the writer reads, from the newest back. */
const mostMessages = 60;
/** Milliseconds that an answer and a cover may take. */
const timeout = { answer: 120_000, cover: 60_000 };
/** Letters of a picture in one line. */
const pieceOfPicture = 16_384;

function saidIn(messages: unknown): Said[] {
  if (!Array.isArray(messages) || !messages.length) throw badInput('a conversation has messages');
  return messages.slice(-mostMessages).map((message: { role?: unknown; content?: unknown } | null) => ({
    role: message?.role === 'user' ? 'user' : 'assistant',
    content: textIn(message?.content, 4000),
  }));
}

/** What was chosen from the texts that the assistant offered. */
function chosenIn(said: readonly Said[], key: 'title' | 'description'): string {
  const start = selectedFinal(key, '');
  const choice = said.findLast(({ role, content }) => role === 'user' && content.startsWith(start));
  return choice?.content.slice(start.length) ?? '';
}

interface Answer {
  text?: unknown;
  options?: unknown;
}

/**
 * The answer in the form that the app reads: a text, and behind "options:" what can be chosen for the journal. A writer that
 * offers nothing, as one that declines, leaves people their own words.
 */
function formOf(answer: string, choice: 'title' | 'description' | 'cover', own: string): string {
  const found = jsonIn(answer) ?? { text: answer };
  const { text, options }: Answer = Array.isArray(found) ? { options: found } : found;
  const said = textIn(text, 2000).replaceAll('options:', 'options').replaceAll('_', ' ');
  if (choice === 'cover' ? !said : !answer.trim()) throw new Refusal('unavailable', 'the writer sent no answer');
  if (choice === 'cover') return said;
  const offered = (Array.isArray(options) ? options : []).map((option) => textIn(option, 500)).filter(Boolean);
  const shown = offered.length ? offered.slice(0, 5) : [textIn(own, 500)];
  return `${said} options:${JSON.stringify(shown.map((option) => ({ [choice]: option })))}`;
}

/** Helps somebody to begin a journal: answers what they say, and paints a cover once they have chosen a description. */
export function serveAssistant(http: Http, db: Database, writer: Writer): void {
  http.post('/v1/assist', atMost(500_000), async (context) => {
    const caller = signedIn(context);
    const said = saidIn((await jsonBody(context))['messages']);
    const [title, description] = [chosenIn(said, 'title'), chosenIn(said, 'description')];
    const language = await languageOf(db, caller);
    const last = said.findLast(({ role }) => role === 'user')?.content ?? '';
    if (description && last === selectedFinal('description', description)) {
      if (!(await allow(db, `covers ${caller}`, covers))) throw new Refusal('tooMany', 'too many covers in a day');
      const leaving = new AbortController();
      const signal = AbortSignal.any([leaving.signal, AbortSignal.timeout(timeout.cover)]);
      async function* pieces() {
        const picture = Buffer.from(await writer.paint({ title, description }, signal)).toString('base64');
        for (let at = 0; at < picture.length; at += pieceOfPicture) yield picture.slice(at, at + pieceOfPicture);
      }
      return streamed(linesOf(pieces(), language), leaving);
    }

    if (!(await allow(db, `answers ${caller}`, answers))) throw new Refusal('tooMany', 'too many messages in a day');
    const choice = description ? 'cover' : title ? 'description' : 'title';
    const signal = AbortSignal.timeout(timeout.answer);
    const answer = await whole(writer.write({ kind: 'answer', choice, title, said, language }, signal)).catch(
      (error: unknown) => {
        throw new Refusal('unavailable', `the writer does not answer: ${String(error)}`);
      },
    );
    return context.json({ data: { success: true, data: formOf(answer, choice, title || last) } });
  });
}
