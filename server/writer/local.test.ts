/*
 * Has the offline writer finish one sentence per language, then feeds the result back with a tone,
 * so that an ending left standing beside the new one fails.
 */
import { expect, test } from 'vitest';

import { writeLocally } from './local.ts';
import { words } from './words/index.ts';

async function written(language: string, text: string, tone: string): Promise<string> {
  const journal = { title: '', description: '' };
  const wish = { kind: 'description', language, text, tone, length: '', journal, before: [] } as const;
  let all = '';
  for await (const piece of writeLocally(wish, AbortSignal.timeout(60_000))) all += piece;
  return all;
}

// The ！ before 」 ends no sentence, so the Japanese row must come back unsplit.
test.each([
  ['en', 'We went to the sea', 'We went to the sea. '],
  ['hi', 'हम समुद्र गए', 'हम समुद्र गए। '],
  ['ja', '母が「もう！」と笑った', '母が「もう！」と笑った。'],
  ['th', 'เราไปทะเล', 'เราไปทะเล '],
])(
  'in %s, a sentence ends as they do there, and another tone takes the place of the last',
  async (code, text, begun) => {
    const { ends } = words[code]!;
    const first = await written(code, text, '');
    expect(first).toBe(begun + ends.plain);
    // An English label works in every row, since labels are also compared with the English texts.
    expect(await written(code, first, 'Sad')).toBe(begun + ends.sad);
  },
);
