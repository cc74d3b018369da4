/** A text that can't be read whole, and by how many pixels it is too large. */
export interface Misfit {
  text: string;
  fault: 'cut' | 'outside its box' | 'outside the window' | 'on or at another text';
  by: number;
}

/**
 * Looks for such texts on the page that is open. It runs within that page, so everything it needs stands inside. What
 * somebody can scroll to counts as seen.
 */
export function findMisfits(): Misfit[] {
  /** Pixels that nobody sees. */
  const tolerance = 1.5;
  interface Box {
    left: number;
    right: number;
    top: number;
    bottom: number;
  }
  interface Line extends Box {
    text: string;
    element: Element;
  }
  const found = new Map<string, Misfit>();
  const report = (text: string, fault: Misfit['fault'], by: number) => {
    const before = found.get(text);
    if (by > tolerance && !(before && before.by >= by)) found.set(text, { text, fault, by: Math.round(by) });
  };
  const pen = document.createElement('canvas').getContext('2d')!;
  const measure = (text: string, { fontStyle, fontWeight, fontSize, fontFamily }: CSSStyleDeclaration) => {
    pen.font = `${fontStyle} ${fontWeight} ${fontSize} ${fontFamily}`;
    return pen.measureText(text);
  };
  const excess = (inner: Box, outer: Box, axis: 'x' | 'y') =>
    axis === 'x'
      ? Math.max(outer.left - inner.left, inner.right - outer.right)
      : Math.max(outer.top - inner.top, inner.bottom - outer.bottom);
  const apart = (a: Box, b: Box) =>
    a.right <= b.left + tolerance ||
    b.right <= a.left + tolerance ||
    a.bottom <= b.top + tolerance ||
    b.bottom <= a.top + tolerance;
  const isPainted = ({ backgroundColor, backgroundImage, borderTopWidth }: CSSStyleDeclaration) =>
    !/^rgba\(.*, 0\)$/.test(backgroundColor) || backgroundImage !== 'none' || borderTopWidth !== '0px';
  const blockOf = (element: Element): Element =>
    getComputedStyle(element).display === 'inline' ? blockOf(element.parentElement!) : element;

  /** The lines of a text as far as there is ink: letters of many scripts are higher than the line that the font claims. */
  const linesOf = (node: Text): Line[] => {
    const element = node.parentElement!;
    const text = node.data.trim();
    const ink = measure(text, getComputedStyle(element));
    const range = document.createRange();
    range.selectNodeContents(node);
    return [...range.getClientRects()]
      .filter(({ width }) => width > 0)
      .map(({ left, right, top }) => {
        const base = top + ink.fontBoundingBoxAscent;
        return {
          text,
          element,
          left,
          right,
          top: base - ink.actualBoundingBoxAscent,
          bottom: base + ink.actualBoundingBoxDescent,
        };
      });
  };

  /** Goes outwards from a line of text until somebody can scroll, or to the window. Says whether the line is on show. */
  const check = (line: Line): boolean => {
    const held = { x: true, y: true };
    let boxed = false;
    for (let element: Element | null = line.element; element; element = element.parentElement) {
      const style = getComputedStyle(element);
      const box = element.getBoundingClientRect();
      if (style.display === 'inline') continue;
      for (const axis of ['x', 'y'] as const) {
        const overflow = axis === 'x' ? style.overflowX : style.overflowY;
        if (!held[axis]) continue;
        if (overflow === 'auto' || overflow === 'scroll') held[axis] = false;
        else if (overflow !== 'visible') {
          // What lies outside as a whole is kept for later, such as the next page of a row.
          if (apart(line, box)) return false;
          report(line.text, 'cut', excess(line, box, axis));
        }
      }
      const isBox = !boxed && isPainted(style);
      if (isBox && element !== document.body && element !== document.documentElement) {
        boxed = true;
        for (const axis of ['x', 'y'] as const)
          if (held[axis]) report(line.text, 'outside its box', excess(line, box, axis));
      }
      if (style.position === 'absolute') boxed = true;
      if (style.position === 'fixed') break;
    }
    if (held.x) report(line.text, 'outside the window', Math.max(-line.left, line.right - innerWidth));
    return true;
  };

  const isShown = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    !element.closest('[inert],[aria-hidden=true],script,style,noscript') &&
    // Words for screen readers alone.
    element.getBoundingClientRect().width > 1;

  const lines: Line[] = [];
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    if (node.data.trim() && isShown(node.parentElement!)) lines.push(...linesOf(node).filter(check));
  }

  // What ends in "…" after several lines has the others outside of its box as a whole.
  for (const { text, element } of lines) {
    const { webkitLineClamp, fontSize } = getComputedStyle(element);
    const more = element.scrollHeight - element.clientHeight;
    if (webkitLineClamp !== 'none' && more > parseFloat(fontSize) / 2) report(text, 'cut', more);
  }

  for (const field of document.querySelectorAll<HTMLInputElement>('input[placeholder]')) {
    if (field.value || !isShown(field)) continue;
    const style = getComputedStyle(field);
    const ink = measure(field.placeholder, style);
    const room = field.clientWidth - parseFloat(style.paddingLeft) - parseFloat(style.paddingRight);
    report(field.placeholder, 'cut', ink.width - room);
    report(field.placeholder, 'cut', ink.actualBoundingBoxAscent + ink.actualBoundingBoxDescent - field.clientHeight);
  }

  /** Whether somebody sees the line now: it may be scrolled away, or below a bar. */
  const isOnShow = ({ element, left, right, top, bottom }: Line) => {
    const stack = document.elementsFromPoint((left + right) / 2, (top + bottom) / 2);
    const at = stack.indexOf(blockOf(element));
    return at >= 0 && !stack.slice(0, at).some((above) => isPainted(getComputedStyle(above)));
  };
  /** Words of two captions that touch read as one. */
  const gap = 3;
  const seen = lines.filter(isOnShow);
  for (const [at, line] of seen.entries())
    for (const other of seen.slice(at + 1)) {
      const near = { ...line, left: line.left - gap, right: line.right + gap };
      if (apart(near, other) || blockOf(line.element) === blockOf(other.element)) continue;
      report(line.text, 'on or at another text', Math.min(near.right - other.left, other.right - near.left));
    }
  return [...found.values()];
}
