import { expect, test, type Page } from '@playwright/test';

import { editorDocument } from '../src/richtext/document.ts';
import { toLines } from '../src/richtext/lines.ts';
import { readMessage, type FromPage, type ToPage } from '../src/richtext/messages.ts';
import { cleanRichText } from '../src/richtext/parse.ts';
import { tidyPasted } from '../src/richtext/pasted.ts';

/** The page that phones write in, with the test in the place of the app around it. */
async function openEditor(page: Page, html = '') {
  const heard: FromPage[] = [];
  const send = (message: ToPage) => page.evaluate(`receive(${JSON.stringify(message)})`);
  await page.exposeFunction('tellApp', async (text: string) => {
    const message = readMessage(text);
    if (message) heard.push(message);
    if (message?.type === 'paste') await send({ type: 'insert', html: tidyPasted(message.html) });
  });
  await page.addInitScript('ReactNativeWebView = { postMessage: (text) => tellApp(text) }');
  await page.goto('about:blank');
  await page.setContent(editorDocument);
  const look = {
    color: '#000',
    faint: '#777',
    accent: '#07a',
    fontSize: 16,
    label: 'Text',
    placeholder: 'Write',
    editable: true,
  };
  await send({ type: 'look', look });
  await send({ type: 'set', html });
  await page.getByRole('textbox', { name: 'Text' }).focus();

  const latest = () => heard.findLast((message) => message.type === 'change')?.html ?? '';
  return {
    send,
    /** The text as the app gets it: a line each, with its mark or heading in front and bold words between stars. */
    lines: () =>
      toLines(cleanRichText(latest())).map(({ tag, indent, quoted, marker, runs }) =>
        [
          ' '.repeat(Math.max(0, indent - 1)) + (marker ?? (quoted ? '|' : /^h/.test(tag) ? tag : indent ? '>' : '')),
          runs.map(({ text, tags }) => (tags.includes('b') ? `*${text}*` : text)).join(''),
        ].join(' '),
      ),
  };
}

/** Keys as they are pressed; words in brackets are buttons of the toolbar, the rest is typed. */
const cases: [name: string, steps: string, lines: string[]][] = [
  ['bold words', 'a [bold]b[bold] c', [' a *b* c']],
  ['a list goes on with each line', 'a Enter b[bullets] Enter c', [' a', '• b', '• c']],
  ['a list becomes lines again', 'a[numbers] Enter b[numbers]', ['1. a', ' b']],
  ['a list in a list', 'a[bullets] Enter b[indent]', ['• a', ' ◦ b']],
  ['the next entry is not done yet', 'a[checklist] Control+Enter Enter b', ['☑ a', '☐ b']],
  ['boxes become bullets', 'a[checklist] Control+Enter[bullets]', ['• a']],
  ['after a heading come plain lines', 'a[h2] Enter b', ['h2 a', ' b']],
  ['a heading is taken back', 'a[h2][h2]', [' a']],
  ['a quotation and its end', 'a[quote] Enter b[quote]', ['| a', ' b']],
  ['moved in and out', 'a[indent] Enter b[outdent]', ['> a', ' b']],
  ['all deleted, all new', 'a[h1] Control+A Delete b', [' b']],
  ['undone', 'a[bullets] Control+Z', [' a']],
];

for (const [name, steps, lines] of cases) {
  test(name, async ({ page }) => {
    const editor = await openEditor(page);
    for (const [step] of steps.matchAll(/\[\w+\]| ?(?:Enter|Delete|Control\+\w+) ?|[^[]/g)) {
      const command = /\w+/.exec(step)?.[0] as 'bold';
      if (step.startsWith('[')) await editor.send({ type: 'run', command });
      else if (step.trim().length > 1) await page.keyboard.press(step.trim());
      else await page.keyboard.type(step);
    }
    await expect.poll(editor.lines).toEqual(lines);
  });
}

test('what is pasted comes in clean and can be taken back', async ({ page }) => {
  const editor = await openEditor(page);
  await page.keyboard.type('a ');
  await page.evaluate(() => {
    const clipboardData = new DataTransfer();
    clipboardData.setData(
      'text/html',
      '<p onclick="x()">b <b>c</b><img src="x" onerror="y()"></p><script>z()</script>',
    );
    document.activeElement?.dispatchEvent(
      new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
    );
  });
  await expect.poll(editor.lines).toEqual([' a b *c*']);
  expect(await page.locator('[onclick], img').count()).toBe(0);
  await page.keyboard.press('Control+Z');
  await expect.poll(editor.lines).toEqual([' a ']);
});

test('the page runs nothing but its own script, whatever gets into it', async ({ page }) => {
  const editor = await openEditor(
    page,
    '<img src="x" onerror="document.title = \'run\'"><b onclick="document.title = \'run\'">a</b>',
  );
  await page.locator('b').click();
  await page.keyboard.type('b');
  await expect.poll(editor.lines).toEqual([expect.stringContaining('b')]);
  expect(await page.title()).toBe('');
});
