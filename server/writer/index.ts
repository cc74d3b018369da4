import type { Settings } from '../settings.ts';
import { writeLocally } from './local.ts';
import { paintLocally } from './painter.ts';
import { paintingService, writingService } from './service.ts';
import type { Paint, Write } from './wish.ts';

export interface Writer {
  write: Write;
  paint: Paint;
}

/** Milliseconds of silence after which a service is taken for dead. */
const silence = 15_000;

/**
 * Gives a service up that falls silent: whoever waits for it hears so soon, and others get their turn. One that has answered
 * without a word yet is thinking, and has so many milliseconds for it.
 */
export const promptly = (write: Write, thinking: number): Write =>
  async function* (wish, signal) {
    const late = new AbortController();
    const giveUp = () => late.abort(new Error('the writing service fell silent'));
    let timer = setTimeout(giveUp, silence);
    try {
      for await (const piece of write(wish, AbortSignal.any([signal, late.signal]))) {
        clearTimeout(timer);
        if (piece) yield piece;
        timer = setTimeout(giveUp, piece ? silence : thinking);
      }
    } finally {
      clearTimeout(timer);
    }
  };

/** The services that the settings name. Without them, a writer and a painter of our own work offline. */
export const openWriter = ({ writer, painter }: Pick<Settings, 'writer' | 'painter'>): Writer => ({
  write: writer ? promptly(writingService(writer), writer.thinking) : writeLocally,
  paint: painter ? paintingService(painter) : paintLocally,
});

/** All of a text that nobody watches being written. */
export async function whole(pieces: AsyncIterable<string>): Promise<string> {
  let text = '';
  for await (const piece of pieces) text += piece;
  return text;
}

/** The JSON in an answer, which some writers wrap in words. */
export function jsonIn(answer: string): unknown {
  const start = answer.search(/[[{]/);
  const end = Math.max(answer.lastIndexOf(']'), answer.lastIndexOf('}'));
  try {
    return start >= 0 && start < end ? JSON.parse(answer.slice(start, end + 1)) : undefined;
  } catch {
    return undefined;
  }
}
