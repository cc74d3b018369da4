import { refusalOf, send } from '../cloud/request.ts';
import { ENV_CONFIG } from '../device/config.ts';
import { eventsOf, piecesOf } from '../lib/eventStream.ts';

/** What the assistant is asked to write for a moment. What is left out isn't sent. */
export interface MomentSuggestionRequest {
  /** The text as it is. */
  message: string;
  /** As the person chose them, in the language of the app; null without a choice. */
  tone?: string | null;
  length?: string | null;
  /** What was suggested for it already, and is worth nothing a second time. */
  before?: readonly string[];
  type: 'title' | 'description';
  /** It was asked for by the app, not by the person. */
  action: boolean;
  /** There is no text yet, so the journal says what it is about. */
  strategy?: 'new' | undefined;
  journal_title?: string | undefined;
  journal_desc?: string | undefined;
  /** What the moment is called whose description is to be begun. */
  moment_title?: string | undefined;
}

export interface AssistantMessage {
  role: 'user' | 'assistant';
  content: string;
}

async function ask(address: string, body: object, signal: AbortSignal, press?: string): Promise<Response> {
  const response = await send(address, {
    method: 'POST',
    headers: { 'content-type': 'application/json', ...(press && { 'idempotency-key': press }) },
    body: JSON.stringify(body),
    signal,
  });
  if (!response.ok) throw await refusalOf(response);
  return response;
}

/** The words of a suggestion as they are written. The same `press` costs once, however often it gets there. */
export async function* suggest(
  request: MomentSuggestionRequest,
  press: string,
  signal: AbortSignal,
): AsyncGenerator<string, void> {
  const { body } = await ask(ENV_CONFIG.MOMENT_SUGGESTION_API, request, signal, press);
  if (body) yield* piecesOf(body);
}

/** What the assistant says next to somebody who begins a journal. */
export async function answerTo(messages: readonly AssistantMessage[], signal: AbortSignal): Promise<string> {
  const response = await ask(ENV_CONFIG.CREATE_JOURNAL_ASSITANCE_API, { messages }, signal);
  const { data } = (await response.json()) as { data: { success: boolean; data: string } };
  return data.data;
}

/** The cover that the assistant paints once a description has been chosen, as the text of a JPEG. */
export async function coverFor(messages: readonly AssistantMessage[], signal: AbortSignal): Promise<string> {
  const { body } = await ask(ENV_CONFIG.CREATE_JOURNAL_ASSITANCE_API, { messages }, signal);
  let picture = '';
  if (body)
    for await (const piece of eventsOf(body)) {
      if (piece.startsWith('{')) throw new Error(piece);
      picture += piece;
    }
  return picture;
}
