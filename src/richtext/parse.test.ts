import { expect, test } from 'vitest';

import { growth } from '../lib/testing/growth.ts';
import { richText } from './allowed.ts';
import { sanitizeRichText, wordsOf } from './parse.ts';

/** What comes in, and what is left of it. */
const cases: [string, string][] = [
  ['<p>Sun &amp; sea</p>', '<p>Sun &amp; sea</p>'],
  ['1 < 2 && 3 > 2 <3', '1 &lt; 2 &amp;&amp; 3 &gt; 2 &lt;3'],
  ['&ldquo;Tea&rdquo;&nbsp;&#8211; &#x1F375;', '“Tea”\u00a0– 🍵'],
  ['&lt;b&gt;not bold&lt;/b&gt;', '&lt;b&gt;not bold&lt;/b&gt;'],
  ['f(&constructor)', 'f(&amp;constructor)'],
  [
    '<h1>A</h1><ul class="checklist"><li class="checked">B</li></ul><hr><blockquote class="indent">C</blockquote>',
    '<h1>A</h1><ul class="checklist"><li class="checked">B</li></ul><hr /><blockquote class="indent">C</blockquote>',
  ],
  ['<ul class="x checklist y"><li class="evil">a</li></ul>', '<ul class="checklist"><li>a</li></ul>'],
  ['a<br>b<br/>c', 'a<br />b<br />c'],
  // Broken
  ['<p>a<p>b', '<p>a</p><p>b</p>'],
  ['<ul><li>a<li>b</ul>', '<ul><li>a</li><li>b</li></ul>'],
  ['<b>a<i>b</b>c</i>', '<b>a<i>b</i></b>c'],
  ['a</b></div>b', 'ab'],
  ['a<b', 'a'],
  ['a<b title="c>d', 'a'],
  ['<p title="a>b" >c</p>', '<p>c</p>'],
  // Links
  ['<a href="https://a.example/?b=1&amp;c=2" target="_blank">d</a>', '<a href="https://a.example/?b=1&amp;c=2">d</a>'],
  ["<A HREF='mailto:a@b.example'>c</A>", '<a href="mailto:a@b.example">c</a>'],
  ['<a href=tel:+123>c</a>', '<a href="tel:+123">c</a>'],
  ...[
    'javascript:alert(1)',
    ' javascript:alert(1)',
    'java&#10;script:alert(1)',
    'jav&#x09;ascript&#58;alert(1)',
    '&#106;&#97;vascript:alert(1)',
    'JaVaScRiPt:alert(1)',
    '\u0001javascript:alert(1)',
    'data:text/html,<script>alert(1)</script>',
    'vbscript:x',
    'file:///etc/passwd',
    '//evil.example',
    '/settings',
  ].map((href): [string, string] => [`<a href="${href}">a</a>`, '<a>a</a>']),
  [
    '<a href="https://a.example/&quot; onclick=&quot;alert(1)">b</a>',
    '<a href="https://a.example/&quot; onclick=&quot;alert(1)">b</a>',
  ],
  // Attempts to run something
  ['<b onclick="alert(1)" style="position:fixed">a</b>', '<b>a</b>'],
  ['<b/onmouseover=alert(1)//>a</b>', '<b>a</b>'],
  ['<img src=x onerror=alert(1)>a', 'a'],
  ['a<script>alert(1)</script>b', 'ab'],
  ['a<SCRIPT type="x">alert("</b>")</SCRIPT >b', 'ab'],
  ['<scr<script>ipt>alert(1)</script>', 'ipt&gt;alert(1)'],
  ['<style>@import "x"</style>a', 'a'],
  ['<iframe srcdoc="<script>alert(1)</script>">x</iframe>a', 'a'],
  ['<svg onload=alert(1)><a href="javascript:alert(1)">a</a></svg>', '<a>a</a>'],
  ['<math><mi xlink:href="data:x">a</mi></math>', 'a'],
  ['<noscript><b>a</b></noscript><template><b>b</b></template>c', 'c'],
  ['<textarea></p><b>a</b></textarea>b', 'b'],
  ['<!-- <b>a</b> -->b<!-->c<!---->d', 'bcd'],
  ['<!doctype html><?php x ?>a', 'a'],
  ['<base href="https://evil.example"><form action="x"><input value=a><button>b</button></form>', 'b'],
  ['<b>'.repeat(200) + 'a', '<b>'.repeat(richText.nestingLimit) + 'a' + '</b>'.repeat(richText.nestingLimit)],
];

test.each(cases)('%s', (html, expected) => {
  expect(sanitizeRichText(html)).toBe(expected);
  expect(sanitizeRichText(expected), 'cleaned twice').toBe(expected);

  // What a browser makes of it is the last word.
  const page = document.createElement('template');
  page.innerHTML = expected;
  for (const element of page.content.querySelectorAll('*')) {
    expect(richText.allowedTags).toContain(element.localName);
    expect(['', 'href', 'class']).toContain(element.getAttributeNames().join());
  }
});

test.each([
  '<',
  '<b>',
  '<b>x</p>',
  '<a "',
  "<a b='",
  '<!--',
  '<a href="&#',
  '<script>',
  '<li><p>',
  '&',
  '<a' + ' '.repeat(99),
  '</b>',
])('a long text of "%s" takes no longer than others', (part) => {
  expect(growth(sanitizeRichText, part, 300_000)).toBeLessThan(30);
});

test('words of different lines stay apart', () => {
  expect(wordsOf('Buy<ul><li>milk<ul><li>fresh</li></ul></li><li>tea</li></ul>')).toBe('Buy\nmilk\nfresh\ntea\n');
});
