import type { Command, FromPage, PageLook, ToPage } from './messages.ts';

/**
 * Makes an element an editor of rich text. A browser runs this in the app's own page, a phone in a web view that knows
 * nothing else: so it stands alone, and only types may be imported.
 *
 * The browser's own editing commands do the work, because they alone keep undo, spelling help and the input of every
 * script as people know them. What they write is cleaned by whoever hears of the change.
 */
export function openPage(
  text: HTMLElement,
  tell: (message: FromPage) => void,
  closed?: AbortSignal,
): (message: ToPage) => void {
  const commands: Partial<Record<Command, string>> = {
    bold: 'bold',
    italic: 'italic',
    underline: 'underline',
    strikethrough: 'strikeThrough',
    line: 'insertHorizontalRule',
    indent: 'indent',
    outdent: 'outdent',
  };
  const around: Partial<Record<Command, string>> = {
    bullets: 'ul:not(.checklist)',
    numbers: 'ol',
    checklist: 'ul.checklist',
    quote: 'blockquote:not(.indent)',
  };
  for (const heading of ['h1', 'h2', 'h3', 'h4', 'h5', 'h6'] as const) around[heading] = heading;
  const headings = 'h1, h2, h3, h4, h5, h6';

  const exec = (command: string, value?: string) => document.execCommand(command, false, value);
  let kept: Range | undefined;

  /** Where the caret is, if it is in this text. */
  const caret = (): Range | undefined => {
    const selection = getSelection();
    const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
    return range && text.contains(range.commonAncestorContainer) ? range : undefined;
  };
  const closest = (selector: string): HTMLElement | undefined => {
    const node = caret()?.startContainer;
    const found = (node instanceof Element ? node : node?.parentElement)?.closest<HTMLElement>(selector);
    return found && found !== text && text.contains(found) ? found : undefined;
  };

  const hasWords = () => Boolean(text.textContent) || text.querySelector('hr') !== null;
  const above = () => {
    const range = caret();
    const node = range?.startContainer;
    // An empty line has no text to measure.
    const place = range?.getClientRects()[0] ?? (node instanceof Element ? node.getBoundingClientRect() : undefined);
    return place ? Math.max(0, Math.round(text.getBoundingClientRect().bottom - place.bottom)) : 0;
  };

  let told = '';
  const tellFormats = () => {
    const range = caret();
    if (!range) return;
    kept = range.cloneRange();
    const formats = [
      ...(['bold', 'italic', 'underline', 'strikethrough'] as const).filter((name) =>
        document.queryCommandState(commands[name] ?? name),
      ),
      ...(Object.keys(around) as Command[]).filter((name) => closest(around[name] ?? name)),
    ];
    if (formats.join() === told) return;
    told = formats.join();
    tell({ type: 'formats', formats });
  };

  /** The hint stands where the first words will, so an empty list or heading has none. */
  const showHint = () =>
    text.toggleAttribute('data-empty', !hasWords() && !text.querySelector(`li, blockquote, ${headings}`));

  const changed = () => {
    // The browser moves paragraphs in with a quotation in disguise, and new lists don't take after the one around them.
    for (const moved of text.querySelectorAll('blockquote[style]')) {
      moved.removeAttribute('style');
      moved.className = 'indent';
    }
    for (const list of text.querySelectorAll('.checklist ul:not(.checklist)')) list.className = 'checklist';
    showHint();
    tell({ type: 'change', html: hasWords() ? text.innerHTML : '', above: above() });
    tellFormats();
  };

  /** The browser writes the words of a new list anew and leaves the caret before them: it belongs behind its letter. */
  const lettersBefore = (): number => {
    const range = caret();
    if (!range?.collapsed || !range.startOffset || !(range.startContainer instanceof Text)) return 0;
    const before = document.createRange();
    before.setStart(text, 0);
    before.setEnd(range.startContainer, range.startOffset);
    return before.toString().length;
  };
  const putCaret = (letters: number) => {
    const words = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    while (words.nextNode()) {
      const { length } = words.currentNode as Text;
      if (letters <= length) return getSelection()?.collapse(words.currentNode, letters);
      letters -= length;
    }
  };

  const plain = () => {
    if (closest(headings)) exec('formatBlock', 'div');
  };
  /** Makes lines entries of a list, or lines again. */
  const list = (command: 'bullets' | 'numbers' | 'checklist') => {
    const on = closest(around[command] ?? '');
    plain();
    const place = lettersBefore();
    if (command === 'numbers') exec('insertOrderedList');
    else if (on || !closest('ul')) exec('insertUnorderedList');
    if (place) putCaret(place);
    const made = command === 'numbers' || on ? undefined : closest('ul');
    if (made) made.className = command === 'checklist' ? command : '';
    if (command !== 'checklist')
      for (const done of made?.querySelectorAll('.checked') ?? []) done.removeAttribute('class');
  };

  const run = (command: Command) => {
    text.focus();
    if (kept && !caret()) {
      getSelection()?.removeAllRanges();
      getSelection()?.addRange(kept);
    }
    const on = closest(around[command] ?? 'none');
    const own = commands[command];
    if (own) exec(own);
    else if (command === 'quote') exec(on ? 'outdent' : 'formatBlock', 'blockquote');
    else if (command === 'bullets' || command === 'numbers' || command === 'checklist') list(command);
    else exec('formatBlock', on ? 'div' : command);
    changed();
  };

  /** The entry whose box lies under the pointer. */
  const boxAt = (event: MouseEvent): HTMLElement | undefined => {
    const entry = event.target instanceof Element ? event.target.closest<HTMLElement>('.checklist > li') : undefined;
    if (!entry || text.contentEditable !== 'true') return undefined;
    const { left, right } = entry.getBoundingClientRect();
    const inside = getComputedStyle(entry).direction === 'rtl' ? event.clientX > right : event.clientX < left;
    return inside ? entry : undefined;
  };

  exec('defaultParagraphSeparator', 'div');
  exec('styleWithCSS', 'false');

  text.addEventListener('input', (event) => {
    // A new entry is made like the one before it, but nothing in it is done yet.
    if (event.inputType === 'insertParagraph') closest('li.checked')?.removeAttribute('class');
    // Whoever has deleted everything begins anew.
    if (event.inputType.startsWith('delete') && !hasWords()) plain();
    changed();
  });
  text.addEventListener('focus', () => tell({ type: 'focus', above: above() }));
  /** Who goes to the toolbar is still writing, until they go on from there. */
  const leave = (to: EventTarget | null) => {
    const bar = to instanceof Element ? to.closest('[role=toolbar]') : null;
    if (bar) bar.addEventListener('focusout', (event) => leave((event as FocusEvent).relatedTarget), { once: true });
    else if (to !== text) tell({ type: 'blur' });
  };
  text.addEventListener('blur', (event) => leave(event.relatedTarget));
  text.addEventListener('mousedown', (event) => {
    if (boxAt(event)) event.preventDefault();
  });
  text.addEventListener('click', (event) => {
    const entry = boxAt(event);
    entry?.classList.toggle('checked');
    if (entry) changed();
    // A link is text here; it leads somewhere once the text is shown.
    event.preventDefault();
  });
  text.addEventListener('keydown', (event) => {
    if (event.key === 'F10' && event.altKey) {
      document.querySelector<HTMLElement>('[role=toolbar] [tabindex="0"]')?.focus();
      event.preventDefault();
    }
    const entry = event.key === 'Enter' && (event.ctrlKey || event.metaKey) ? closest('.checklist > li') : undefined;
    if (entry) {
      entry.classList.toggle('checked');
      event.preventDefault();
      changed();
    }
  });
  const take = (event: Event, from: DataTransfer | null) => {
    const html = from?.getData('text/html');
    event.preventDefault();
    if (html) tell({ type: 'paste', html });
    else exec('insertText', from?.getData('text/plain') ?? '');
  };
  text.addEventListener('paste', (event) => take(event, event.clipboardData));
  text.addEventListener('beforeinput', (event) => {
    if (event.inputType === 'insertFromDrop') take(event, event.dataTransfer);
  });
  document.addEventListener('selectionchange', tellFormats, closed && { signal: closed });

  const show = (look: PageLook) => {
    text.contentEditable = String(look.editable);
    const style = {
      '--color': look.color,
      '--faint': look.faint,
      '--accent': look.accent,
      '--size': `${look.fontSize}px`,
    };
    for (const [name, value] of Object.entries(style)) text.style.setProperty(name, value);
    const attributes = {
      role: 'textbox',
      'aria-multiline': 'true',
      'aria-label': look.label,
      'aria-placeholder': look.placeholder,
      'aria-readonly': String(!look.editable),
      'data-placeholder': look.placeholder,
    };
    for (const [name, value] of Object.entries(attributes)) text.setAttribute(name, value);
  };

  return (message) => {
    if (message.type === 'look') show(message.look);
    else if (message.type === 'run') run(message.command);
    else if (message.type === 'focus') text.focus();
    else if (message.type === 'blur') text.blur();
    else if (message.type === 'insert') exec('insertHTML', message.html);
    else if (message.type === 'set') {
      text.innerHTML = message.html;
      showHint();
    }
  };
}
