import { expect, test } from 'vitest';

import { createEditor } from './editor.ts';
import type { ToPage } from './messages.ts';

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
  editor.setHtml('<u>c</u>');
  editor.connect(page);
  expect(texts).toEqual(['open <b>a</b>', 'set <u>c</u>', 'open <u>c</u>']);
  expect(heard).toEqual(['true', '<i>b</i>']);
  expect(editor.state.get().focused).toBe(true);
});
