import { closeHistory, history, redo, undo } from 'prosemirror-history';
import { Fragment, Slice, type Mark } from 'prosemirror-model';
import { EditorState } from 'prosemirror-state';
import { EditorView } from 'prosemirror-view';

import type { FromPage, PageLook, ToPage } from '../messages.ts';
import { commands, formatsOf, toggleBox } from './commands.ts';
import { readHtml, writeHtml } from './html.ts';
import { keys } from './keys.ts';
import { tidyPasted } from './pasted.ts';
import { schema } from './schema.ts';

const { line } = schema.nodes;

/** The entry whose box lies under the pointer. */
function boxAt(view: EditorView, event: MouseEvent): number | undefined {
  const entry = event.target instanceof Element ? event.target.closest('.checklist > li') : undefined;
  if (!entry || !view.editable) return undefined;
  const { left, right } = entry.getBoundingClientRect();
  const inside = getComputedStyle(entry).direction === 'rtl' ? event.clientX > right : event.clientX < left;
  return inside ? view.posAtDOM(entry, 0) - 1 : undefined;
}

/** What the field is to the browser, to screen readers and to the style sheet. */
const attributesOf = ({ doc }: EditorState, look: PageLook | undefined): Record<string, string> => {
  const [first] = doc.children;
  const isEmpty = doc.childCount === 1 && first?.attrs['tag'] === 'div' && !first.childCount;
  return {
    class: 'rich-text',
    dir: isEmpty ? (look?.rightToLeft ? 'rtl' : 'ltr') : 'auto',
    role: 'textbox',
    'aria-multiline': 'true',
    spellcheck: 'true',
    autocorrect: 'on',
    autocapitalize: 'sentences',
    ...(isEmpty && { 'data-empty': '' }),
    ...(look && {
      'aria-label': look.label,
      'aria-placeholder': look.placeholder,
      'aria-readonly': String(!look.editable),
      'data-placeholder': look.placeholder,
      style: `--color:${look.color};--faint:${look.faint};--accent:${look.accent};--size:${look.fontSize}px`,
    }),
  };
};

/** Each line as one of ours; words of a single line join the one at the caret. */
function plainText(text: string, marks: readonly Mark[]): Slice {
  const lines = text.split(/\r\n?|\n/).map((words) => (words ? schema.text(words, marks) : null));
  if (lines.length === 1) return new Slice(Fragment.from(lines[0]), 0, 0);
  return new Slice(Fragment.from(lines.map((words) => line.create(null, words))), 1, 1);
}

const begin = (html: string) => EditorState.create({ doc: readHtml(html), plugins: [...keys(), history()] });

/** Puts an editor of rich text into the place, which answers to messages and tells what happens in it. */
export function openPage(place: HTMLElement, tell: (message: FromPage) => void) {
  let look: PageLook | undefined;
  let formats = '';

  /** How far the caret stands above the end of the text. */
  const above = () => {
    const end = view.dom.getBoundingClientRect().bottom;
    return Math.max(0, Math.round(end - view.coordsAtPos(view.state.selection.head).bottom));
  };
  const tellFormats = () => {
    const now = formatsOf(view.state);
    if (now.join() !== formats) tell({ type: 'formats', formats: now });
    formats = now.join();
  };
  /** Who goes to the toolbar is still writing, until they go on from there. */
  const leave = (to: EventTarget | null) => {
    const bar = to instanceof Element ? to.closest('[role=toolbar]') : null;
    if (bar) bar.addEventListener('focusout', (event) => leave((event as FocusEvent).relatedTarget), { once: true });
    else if (to !== view.dom) tell({ type: 'blur' });
  };

  const view: EditorView = new EditorView(place, {
    state: begin(''),
    editable: () => look?.editable ?? false,
    attributes: (state) => attributesOf(state, look),
    transformPastedHTML: tidyPasted,
    clipboardTextParser: (text, $at) => plainText(text, $at.marks()),
    clipboardTextSerializer: ({ content }) => content.textBetween(0, content.size, '\n'),
    dispatchTransaction(tr) {
      // What was pasted is taken back without the words typed just before.
      if (tr.getMeta('uiEvent') === 'paste') closeHistory(tr);
      view.updateState(view.state.apply(tr));
      if (tr.docChanged && !tr.getMeta('given')) tell({ type: 'change', html: writeHtml(tr.doc), above: above() });
      else if (tr.selectionSet && !tr.docChanged) tell({ type: 'caret', above: above() });
      tellFormats();
    },
    handleDOMEvents: {
      focus: () => tell({ type: 'focus', above: above() }),
      blur: (_, event) => leave(event.relatedTarget),
      mousedown: (at, event) => {
        if (boxAt(at, event) !== undefined) event.preventDefault();
      },
      click: (at, event) => {
        const box = boxAt(at, event);
        if (box !== undefined) toggleBox(box)(at.state, (tr) => at.dispatch(tr));
        // A link is text here; it leads somewhere once the text is shown.
        event.preventDefault();
      },
      keydown: (_, event) => {
        if (event.key !== 'F10' || !event.altKey) return false;
        document.querySelector<HTMLElement>('[role=toolbar] [tabindex="0"]')?.focus();
        event.preventDefault();
        return true;
      },
      // Phones and menus take back and repeat without a key.
      beforeinput: (at, event) => {
        const command = { historyUndo: undo, historyRedo: redo }[event.inputType];
        if (command) event.preventDefault();
        return command?.(at.state, (tr) => at.dispatch(tr)) ?? false;
      },
    },
  });

  const show = (html: string) => {
    const { content } = view.state.doc;
    view.dispatch(view.state.tr.replaceWith(0, content.size, readHtml(html).content).setMeta('given', true));
  };

  return {
    close: () => view.destroy(),
    receive: (message: ToPage) => {
      if (message.type === 'look') {
        ({ look } = message);
        view.setProps({});
      } else if (message.type === 'open') view.updateState(begin(message.html));
      else if (message.type === 'set') show(message.html);
      else if (message.type === 'focus') view.focus();
      else if (message.type !== 'run') view.dom.blur();
      else if (view.editable) {
        view.focus();
        // Each press on a button is taken back by itself.
        commands[message.command](view.state, (tr) => view.dispatch(closeHistory(tr)), view);
      }
    },
  };
}
