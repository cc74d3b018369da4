import { expect, test } from 'vitest';
import { cutText, fillText } from './fillText.ts';
import { LANGUAGES } from './languages.ts';

test.each([
  ["Read '_name' now", { _name: 'Summer' }, "Read 'Summer' now"],
  ['The first _ only, not the second _', { _: 6 }, 'The first 6 only, not the second _'],
  ["Read '_name'", { _name: '[a|b] of $1' }, "Read '[a|b] of $1'"],
  ["Read '_name'", { _name: '$& and $1' }, "Read '$& and $1'"],
  ['Sent to your _ *.', { _: 'email *', '*': 'a_b@x.org' }, 'Sent to your email * a_b@x.org.'],
  ['Nothing to fill', { '{y}': 3 }, 'Nothing to fill'],
  ['{_name} liked {_title}', { '{_name}': '{_title}', '{_title}': 'Ann' }, '{_title} liked Ann'],
])('fills %j', (text, values, filled) => {
  expect(fillText(text, values)).toBe(filled);
});

test.each([
  ['en', '0 comments', '1 comment', '5 comments'],
  ['fr', '0 commentaire', '1 commentaire', '5 commentaires'],
  ['ru', 'Комментарии 0', 'Комментарии 1', 'Комментарии 5'],
  ['pl', 'Komentarze 0', 'Komentarze 1', 'Komentarze 5'],
  ['he', '0 תגובות', 'תגובה 1', '5 תגובות'],
  ['zu', 'Imibono engu-0', 'Umbono ongu-1', 'Imibono engu-5'],
  ['ja', 'コメント0件', 'コメント1件', 'コメント5件'],
])('counts comments in "%s"', async (code, ...counted) => {
  const { default: texts } =
    code === 'en' ? await import('./tables/en.ts') : await LANGUAGES.find((one) => one.code === code)!.load();
  expect([0, 1, 5].map((count) => fillText(texts.commentCount!, { _: count }))).toEqual(counted);
});

test('cuts a text into words and places, so that each can be drawn in its own way', () => {
  expect(cutText('{_name} liked journal: {_title}', ['{_title}', '{_name}', '{_moment}'])).toEqual([
    { token: '{_name}' },
    ' liked journal: ',
    { token: '{_title}' },
  ]);
});
