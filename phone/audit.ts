import { textOf, walk, type View } from './screen.ts';

type Style = [string, unknown][];

/** Styles come in lists within lists. */
const flat = (style: unknown): Style =>
  Array.isArray(style) ? style.flatMap(flat) : Object.entries((style || {}) as Record<string, unknown>);

/** Units and words that only browsers know. */
const ofBrowsers =
  /(\d(vh|vw|rem|em|px|ch|dvh|svh)\b)|calc\(|var\(|(max|min|fit)-content|inherit|initial|currentcolor|env\(/i;

/** In which direction the innermost of these lays out what it holds. */
const towardsIn = (within: readonly View[]) =>
  within.findLast(({ props }) => props['direction'])?.props['direction'] ?? 'ltr';

/** Only browsers need them, and phones pass them by. */
const forBrowsers = new Set(['touchAction', 'visibility']);

/** What a phone refuses or drops: words outside of a text, and styles that it doesn't know. */
export function audit(root: readonly View[]): string[] {
  const found = new Set<string>();
  for (const { view, within } of walk(root)) {
    if (view.name === 'RCTRawText') {
      if (!/Text$/.test(within.at(-1)?.name ?? ''))
        found.add(`"${String(view.props['text'])}" stands outside of a text`);
      continue;
    }
    const towards = towardsIn([...within, view]);
    // An iPhone lets pages glide as their bar runs, which is there also where nobody sees it.
    if (view.name === 'RNSScreenStackHeaderConfig' && towardsIn(within) !== towards)
      found.add('The page glides in from the wrong side');
    // From right to left, phones take the sides of a text for each other, though not those of a field.
    if (towards === 'rtl' && view.props['textAlign'] === 'right' && /Text$/.test(view.name))
      found.add(`"${textOf(view)}" begins on the left`);
    if (/TextInput/.test(view.name) && view.props['numberOfLines'] === 1)
      found.add(`"${String(view.props['accessibilityLabel'])}" never shows more than one line`);
    const { currentProps, viewConfig } = view.handle.stateNode?.canonical ?? {};
    const known = viewConfig?.validAttributes.style ?? {};
    for (const [name, value] of flat(currentProps?.['style'])) {
      if (value === undefined || forBrowsers.has(name)) continue;
      const about = `${name}: ${JSON.stringify(value)} on ${view.name} ${JSON.stringify(view.props['accessibilityLabel'])}`;
      if (!(name in known)) found.add(`unknown ${about}`);
      else if (
        Number.isNaN(value) ||
        (typeof value === 'string' && !/shadow|filter|image/i.test(name) && ofBrowsers.test(value))
      )
        found.add(about);
    }
  }
  return [...found];
}
