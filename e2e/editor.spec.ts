/*
 * Tests the rich text editor by itself, built from its source and put into an empty page, with the
 * test playing the app. Commands and texts go in as messages through `opened.receive`, and what
 * the editor reports comes back through `tell` into a list. Results are compared as short lines,
 * made from the latest reported HTML by the app's own sanitizer and line splitter. Tables of key
 * presses, clipboards and input methods each become a test per row, and the tests after them cover
 * focus, undo, scripts and reading only.
 */
import path from 'node:path';

import { expect, test, type Page } from '@playwright/test';
import { build, type Rollup } from 'vite';

import { toLines } from '../src/richtext/lines.ts';
import type { Command, FromPage, ToPage } from '../src/richtext/messages.ts';
import { pageStyle } from '../src/richtext/page/style.ts';
import { sanitizeRichText } from '../src/richtext/parse.ts';
import { clipboards } from './clipboards.ts';

/**
 * Filled once before the tests of a worker and then put into each page, so the build isn't
 * repeated for every test.
 */
let script = '';
test.beforeAll(async () => {
  const entry = path.join(import.meta.dirname, '../src/richtext/page/page.ts');
  // Nothing is written to disk: the code is taken from the result. The iife format with the name
  // `editor` makes a global of that name, through which the page's openPage is called. Leaving out
  // the config file keeps the app's own build settings away.
  const made = await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, lib: { entry, formats: ['iife'], name: 'editor' } },
  });
  script = (made as Rollup.RollupOutput[])[0]!.output[0].code;
});

const look = {
  color: '#000',
  faint: '#777',
  accent: '#07a',
  fontSize: 16,
  label: 'Text',
  placeholder: 'Write',
  rightToLeft: false,
  editable: true,
};

/** The page that people write in, with the test in the place of the app around it. */
async function openEditor(page: Page, html = '') {
  // Keeps all messages in their order; the readers below search from the end for the newest of a
  // type.
  const heard: FromPage[] = [];
  // JSON is also a valid JavaScript expression, so the message can be set into the call as text.
  const send = (message: ToPage) => page.evaluate(`opened.receive(${JSON.stringify(message)})`);
  // Has to be there before openPage is called below, which is handed `tell` by name.
  await page.exposeFunction('tell', (message: FromPage) => void heard.push(message));
  await page.setContent(
    `<style>${pageStyle}</style><button>Before</button><div id="place"></div><button>After</button>`,
  );
  await page.addScriptTag({ content: script });
  // Assigned without a declaration, `opened` becomes a global of the page, where later messages
  // find it.
  await page.evaluate("opened = editor.openPage(document.getElementById('place'), tell)");
  await send({ type: 'look', look });
  await send({ type: 'open', html });
  const text = page.getByRole('textbox', { name: 'Text' });
  await text.focus();

  // Stays empty until a change is reported, which tests use as proof that the text was left alone.
  const latest = () => heard.findLast((message) => message.type === 'change')?.html ?? '';
  // A line is its inset, its mark, a space and its words. A bullet at indent 2 gives ' ◦ b', and a
  // plain line has no mark and gives ' a'. A list marker goes before the bar of a quotation, so a
  // quoted bullet reads '• a'. The pattern for headings also fits hr, which has no words and gives
  // 'hr '.
  return {
    send,
    text,
    latest,
    formats: () => heard.findLast((message) => message.type === 'formats')?.formats,
    /** The text as the app gets it: a line each, with its mark or heading in front and bold words between stars. */
    lines: () =>
      toLines(sanitizeRichText(latest())).map(({ tag, indent, quoted, marker, runs }) =>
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
  ['several lines at once', 'a Enter b Control+A[numbers]', ['1. a', '2. b']],
  ['and back', 'a Enter b Control+A[numbers][numbers]', [' a', ' b']],
  ['lines and entries together', 'a Enter b[bullets] Enter c Control+A[numbers]', ['1. a', '2. b', '3. c']],
  ['an inner list and all around it', 'a[bullets] Enter b Tab Control+A[bullets]', [' a', ' b']],
  ['bold in all lines', 'a Enter b Control+A[bold]', [' *a*', ' *b*']],
  ['Enter twice leaves a list', 'a[bullets] Enter Enter b', ['• a', ' b']],
  ['and an inner list first', 'a[bullets] Enter b Tab Enter Enter c', ['• a', ' ◦ b', '• c']],
  ['a list in a list', 'a[bullets] Enter b[indent]', ['• a', ' ◦ b']],
  ['Tab and back', 'a[numbers] Enter b Tab Enter c Shift+Tab', ['1. a', ' 1. b', '2. c']],
  ['an inner list keeps its kind', 'a[bullets] Enter b Tab[numbers] Enter Enter c Tab', ['• a', ' 1. b', ' 2. c']],
  ['inner boxes are boxes', 'a[checklist] Enter b Tab', ['☐ a', ' ☐ b']],
  ['Backspace takes a line out of its list', 'a[bullets] Enter b Home Backspace', ['• a', ' b']],
  ['and then joins it to the one above', 'a[bullets] Enter b Home Backspace Backspace', ['• ab']],
  ['Delete brings the next entry up', 'a[bullets] Enter b ArrowUp End Delete', ['• ab']],
  ['the next entry is not done yet', 'a[checklist] Control+Enter Enter b', ['☑ a', '☐ b']],
  ['boxes become bullets', 'a[checklist] Control+Enter[bullets]', ['• a']],
  ['after a heading come plain lines', 'a[h2] Enter b', ['h2 a', ' b']],
  ['a heading is taken back', 'a[h2][h2]', [' a']],
  ['a quotation and its end', 'a[quote] Enter b[quote]', ['| a', ' b']],
  ['a quotation around a list', 'a[bullets][quote]', ['• a']],
  ['moved in and out', 'a[indent] Enter b[outdent]', ['> a', ' b']],
  ['a line across', 'a[line]b', [' a', 'hr ', ' b']],
  ['a line across below a list', 'a[bullets][line]b', ['• a', 'hr ', ' b']],
  ['all deleted, all new', 'a[h1] Control+A Delete b', [' b']],
  ['the last bullet deleted', 'a[bullets] Backspace Backspace b', [' b']],
  ['a line in a paragraph', 'a Shift+Enter b', [' a\nb']],
  ['undone', 'a[bullets] Control+Z', [' a']],
  ['several buttons undone', 'a[h1][bullets][indent] Control+Z Control+Z Control+Z', [' a']],
  ['undone and done again', 'a[checklist] Control+Enter Control+Z Control+Shift+Z', ['☑ a']],
];

// The names become test titles, and Playwright refuses two equal titles in a file, so a new case
// needs a name of its own.
for (const [name, steps, lines] of cases) {
  test(name, async ({ page }) => {
    const editor = await openEditor(page);
    // Splits steps into buttons, keys and single characters. A key takes one space on either side
    // with it: 'a Enter b' gives 'a', ' Enter ' and 'b', and no space is typed. Spaces beside a
    // button stay, so 'a [bold]b' types 'a ' first. Keys are known by their capital letter, so
    // words to be typed are written small.
    for (const [step] of steps.matchAll(/\[\w+\]| ?(?:[A-Z]\w+\+)*[A-Z]\w* ?|[^[]/g)) {
      if (step.startsWith('[')) await editor.send({ type: 'run', command: step.slice(1, -1) as Command });
      else if (step.trim().length > 1) await page.keyboard.press(step.trim());
      else await page.keyboard.type(step);
    }
    // Changes arrive as messages some time after the keys, so the lines are polled.
    await expect.poll(editor.lines).toEqual(lines);
  });
}

const paste = (page: Page, content: Record<string, string>) =>
  page.evaluate((given) => {
    // A paste event made by a script inserts nothing by itself, so whatever appears is the work of
    // the editor's own handler. It goes to the focused element and bubbles up, and does nothing
    // useful if the editor has lost the focus.
    const clipboardData = new DataTransfer();
    for (const [type, text] of Object.entries(given)) clipboardData.setData(type, text);
    const event = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true });
    document.activeElement?.dispatchEvent(event);
  }, content);

// The paste lands on an empty second line, which shows that the line above it is left as it was.
// The plain text 'not this' must lose to the HTML, and a single undo has to take back the whole
// paste, down to the empty line.
for (const { from, html, lines } of clipboards) {
  test(`pasted from ${from}, and taken back`, async ({ page }) => {
    const editor = await openEditor(page);
    await page.keyboard.type('a');
    await page.keyboard.press('Enter');
    await paste(page, { 'text/html': html, 'text/plain': 'not this' });
    await expect.poll(editor.lines).toEqual([' a', ...lines]);
    expect(await page.locator('[onclick], img, table').count()).toBe(0);
    await page.keyboard.press('Control+Z');
    await expect.poll(editor.lines).toEqual([' a', ' ']);
  });
}

test('plain text keeps its lines, also a long one', async ({ page }) => {
  const editor = await openEditor(page);
  // Two Windows line ends in a row make an empty line between, and the tag at the end has to stay
  // as characters.
  await paste(page, { 'text/plain': 'a\r\n\r\nb <b>' });
  await expect.poll(editor.lines).toEqual([' a', ' ', ' b <b>']);

  const words = 'All work and no play. '.repeat(500);
  // The first copy joins the line that is there and the second gets its own, about 11,000
  // characters long. The typed mark shows that the caret ends up behind it.
  await paste(page, { 'text/plain': `${words}\n${words}` });
  await page.keyboard.type('!');
  await expect.poll(() => editor.lines().at(-1)).toBe(` ${words}!`);
});

/** What an input method shows while it composes, and what it writes in the end. */
const composed: [language: string, shown: string[], written: string][] = [
  ['Japanese', ['に', 'にほ', 'にほん', '日本'], '日本'],
  ['Korean', ['ㅎ', '하', '한'], '한'],
  ['a phone that corrects', ['t', 'te', 'teh'], 'the '],
];
for (const [language, shown, written] of composed) {
  test(`composing: ${language}`, async ({ page }) => {
    const editor = await openEditor(page, '<ul><li>a<b>b</b>c</li></ul>');
    // Ordinary key presses don't compose, so the stages of an input method are sent through
    // Chromium's debugging protocol.
    const keyboard = await page.context().newCDPSession(page);
    // Two steps from the start put the caret between the bold b and the plain c, and the composed
    // words have to become bold like the b.
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('ArrowRight');
    // The second word begins where the first was committed, so a caret or a piece of text
    // misplaced by the first would show.
    for (let word = 1; word <= 2; word++) {
      // Each stage replaces the one before it, and insertText then puts the final words in place
      // of the last stage.
      for (const text of shown)
        await keyboard.send('Input.imeSetComposition', {
          text,
          selectionStart: text.length,
          selectionEnd: text.length,
        });
      await keyboard.send('Input.insertText', { text: written });
    }
    await expect.poll(editor.lines).toEqual([`• a*b${written}${written}*c`]);
    await page.keyboard.press('Enter');
    await expect.poll(editor.lines).toEqual([`• a*b${written}${written}*`, '• c']);
  });
}

test('Tab leads out of the text, after Escape also from within a list', async ({ page }) => {
  const editor = await openEditor(page, '<div>a</div>');
  const next = page.getByRole('button', { name: 'After' });
  await page.keyboard.press('Tab');
  await expect(next).toBeFocused();

  await editor.send({ type: 'open', html: '<ul><li>a</li><li>b</li></ul>' });
  await editor.text.focus();
  // Moves to the second entry, where Tab would otherwise make an inner list, as it does in the
  // cases above.
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Escape');
  await page.keyboard.press('Tab');
  await expect(next).toBeFocused();
  // No change has been reported, so neither Tab altered the text on its way out.
  expect(editor.latest()).toBe('');
});

test('the toolbar hears what the words are, and its buttons find them again', async ({ page }) => {
  const editor = await openEditor(page, '<h2>a <i>b</i></h2><ul class="checklist"><li>c</li></ul>');
  await page.keyboard.press('End');
  await expect.poll(editor.formats).toEqual(['italic', 'h2']);
  await page.keyboard.press('ArrowDown');
  await expect.poll(editor.formats).toEqual(['checklist']);
  // Takes the focus away as a click on a toolbar would; the command must still reach the checklist
  // entry and bring the focus back.
  await page.getByRole('button', { name: 'Before' }).focus();
  await editor.send({ type: 'run', command: 'checklist' });
  await expect.poll(editor.lines).toEqual(['h2 a b', ' c']);
  await expect(editor.text).toBeFocused();
});

test('a text that takes the place of another can be undone, the one it opened with not', async ({ page }) => {
  const editor = await openEditor(page, 'a');
  // Opening a text leaves nothing to undo, while 'set' below is a step that can be taken back.
  await page.keyboard.press('Control+Z');
  await expect(editor.text).toHaveText('a');
  await editor.send({ type: 'set', html: '<b>b</b>' });
  await expect(editor.text).toHaveText('b');
  await page.keyboard.press('Control+Z');
  await expect.poll(editor.lines).toEqual([' a']);
});

test('nothing in a text runs or is loaded', async ({ page }) => {
  const asked: string[] = [];
  // Listens before the editor is opened, so that a request made by the very first text counts too.
  page.on('request', (request) => asked.push(request.url()));
  // Would leave its trace in the page's title, which is still empty at the end if no handler or
  // script ran.
  const run = "document.title = 'run'";
  const html = `<img src="https://evil.example/x" onerror="${run}"><b onclick="${run}">a</b><script>${run}</script>`;
  const editor = await openEditor(page, html);
  await paste(page, { 'text/html': html });
  // Gives the onclick its chance, had it been kept.
  await page.locator('b').first().click();
  await page.keyboard.type('b');
  await expect.poll(editor.lines).toEqual([expect.stringContaining('b')]);
  expect(await page.title()).toBe('');
  expect(asked).toEqual([]);
});

test('a text that is only read changes for nobody', async ({ page }) => {
  const editor = await openEditor(page, '<ul class="checklist"><li>a</li></ul>');
  await editor.send({ type: 'look', look: { ...look, editable: false } });
  // Aims at the box in front of the entry, not at its words.
  await editor.text.click({ position: { x: 8, y: 10 } });
  await page.keyboard.type('b');
  await paste(page, { 'text/plain': 'c' });
  await editor.send({ type: 'run', command: 'h1' });
  await expect(editor.text).toHaveText('a');
  expect(editor.latest()).toBe('');
  // The same click ticks the box once editing is allowed, which shows that the earlier one hit the
  // right place and was turned down.
  await editor.send({ type: 'look', look });
  await editor.text.click({ position: { x: 8, y: 10 } });
  await expect.poll(editor.lines).toEqual(['☑ a']);
});
