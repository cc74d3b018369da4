/**
 * What a streamed answer says, line by line and whole however the network cut it. An answer that ends without saying so
 * has broken off, which is an error.
 */
export async function* eventsOf(body: ReadableStream<Uint8Array>): AsyncGenerator<string, void> {
  const reader = body.getReader();
  const decoder = new TextDecoder();
  /** A line that is not whole yet. Its parts are joined once: a picture comes in one line of megabytes. */
  let begun: string[] = [];
  try {
    for (;;) {
      const { done, value } = await reader.read();
      const lines = (done ? decoder.decode() : decoder.decode(value, { stream: true })).split('\n');
      const rest = done ? undefined : lines.pop()!;
      if (lines.length) {
        lines[0] = begun.join('') + lines[0];
        begun = [];
      }
      if (rest) begun.push(rest);
      for (const line of lines) {
        const event = line.replace(/^data: ?/, '').trim();
        if (event === '[DONE]') return;
        if (event) yield event;
      }
      if (done) throw new Error('the answer broke off');
    }
  } finally {
    // Whoever stops reading wants no more of it.
    reader.cancel().catch(() => undefined);
  }
}

/** What the writer itself says went wrong. */
export class WriterError extends Error {}

interface Piece {
  error?: unknown;
  choices?: { delta?: { content?: string | null } }[];
}

const parsed = (event: string): Piece | null => {
  try {
    return JSON.parse(event) as Piece | null;
  } catch {
    return null;
  }
};

/** The pieces of a text that is being written. */
export async function* piecesOf(body: ReadableStream<Uint8Array>): AsyncGenerator<string, void> {
  for await (const event of eventsOf(body)) {
    const piece = parsed(event);
    if (piece?.error)
      throw new WriterError(typeof piece.error === 'string' ? piece.error : JSON.stringify(piece.error));
    const text = piece?.choices?.[0]?.delta?.content;
    if (typeof text === 'string' && text) yield text;
  }
}
