import { expect, test } from 'vitest';
import { firstLink } from './preview.ts';

test.each([
  ['no link at all', undefined],
  ['see https://a.example/b?c=d&e=f, then https://b.example', 'https://a.example/b?c=d&e=f'],
  ['<p>see https://a.example/x</p><p>more</p>', 'https://a.example/x'],
  ['https://a.example/?b=1&amp;c=2 and', 'https://a.example/?b=1&c=2'],
  ['(https://a.example/wiki/Tea_(drink)).', 'https://a.example/wiki/Tea_(drink)'],
  ['WWW.a.example!', 'https://WWW.a.example'],
  ['<a href="https://hidden.example">here</a> or http://b.example', 'http://b.example'],
  ['ftp://a.example file:///etc/passwd javascript:alert(1)', undefined],
])('%s', (text, link) => {
  expect(firstLink(text)).toBe(link);
});
