import { suggest, type MomentSuggestionRequest } from '../../api/assistant.ts';
import { mayPass, RequestFailure } from '../../cloud/request.ts';
import { randomId } from '../../device/ids.ts';
import { WriterError } from '../../lib/eventStream.ts';

/** Milliseconds after which a text is asked for once more, each time that the line breaks. */
const pauses = [500, 1500, 4000, 10_000];

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/** What the writer says, and what the server refuses, is no matter of the line. */
const isBroken = (error: unknown) =>
  error instanceof RequestFailure ? mayPass(error) : !(error instanceof WriterError);

/**
 * Hands on a text each time it grows, and gives all of it. What was paid for is asked for again if the line breaks, and costs
 * once.
 */
export async function follow(
  request: MomentSuggestionRequest,
  signal: AbortSignal,
  grown: (text: string) => void,
): Promise<string> {
  let press = randomId();
  let broken: unknown;
  for (const rest of [...pauses, 0]) {
    try {
      let text = '';
      for await (const piece of suggest(request, press, signal)) if (!signal.aborted) grown((text += piece));
      return text;
    } catch (error) {
      const code = error instanceof RequestFailure && error.code;
      // Nobody had seen a word, so the star is back.
      if (broken && code === 'gone') press = randomId();
      // Until it is written to its end, the server has nothing to give.
      else if (!isBroken(error) && !(broken && code === 'tooMany')) throw error;
      broken ??= error;
    }
    if (rest) await pause(rest);
    if (signal.aborted) break;
  }
  throw broken;
}
