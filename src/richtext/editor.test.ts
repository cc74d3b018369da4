import { expect, test } from 'vitest';
import { createEditor } from './editor.ts';
import { readMessage, type ToPage } from './messages.ts';

test('a page gets the latest text, and so does the one that takes its place', () => {
  const editor = createEditor();
  const texts: string[] = [];
  const page = (message: ToPage) => void ('html' in message && texts.push(`${message.type} ${message.html}`));
  const heard: string[] = [];
  editor.listen({ change: (html) => heard.push(html), focus: (focused) => heard.push(String(focused)) });

  editor.setHtml('<b onclick="x()">a</b>');
  editor.connect(page);
  editor.hear({ type: 'focus', above: 0 });
  editor.hear({ type: 'change', html: '<i style="x">b</i><script>c</script>', above: 0 });
  editor.hear({ type: 'paste', html: '<p>\n c</p><img src="x">' });
  editor.connect(page);
  expect(texts).toEqual(['set <b>a</b>', 'insert <p>c</p>', 'set <i>b</i>']);
  expect(heard).toEqual(['true', '<i>b</i>']);
  expect(editor.state.get().focused).toBe(true);
});

test.each<[text: string, message: object]>([
  ['{"type":"change","html":"a","above":3,"more":1}', { type: 'change', html: 'a', above: 3 }],
  ['{"type":"formats","formats":["bold","evil",1]}', { type: 'formats', formats: ['bold'] }],
  ['{"type":"blur"}', { type: 'blur' }],
])('out of the web view comes %s', (text, message) => {
  expect(readMessage(text)).toEqual(message);
});

test.each([
  '',
  'null',
  '[]',
  '{"type":"run"}',
  '{"type":"change","html":1,"above":0}',
  '{"type":"height","height":1e9}',
  '{"type":"focus"}',
])('nobody hears "%s"', (text) => {
  expect(readMessage(text)).toBeUndefined();
});
