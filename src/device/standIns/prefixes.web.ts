/** Styles that some of today's browsers know only by a name of their own. */
const own: Readonly<Record<string, string>> = {
  appearance: 'WebkitAppearance',
  backdropFilter: 'WebkitBackdropFilter',
  boxDecorationBreak: 'WebkitBoxDecorationBreak',
  hyphens: 'WebkitHyphens',
  textSizeAdjust: 'WebkitTextSizeAdjust',
  userSelect: 'WebkitUserSelect',
};

/** Takes the place of tables for browsers of many years ago. */
export default function prefixStyles(style: Record<string, unknown>): Record<string, unknown> {
  const all = { ...style };
  for (const [name, value] of Object.entries(style)) if (Object.hasOwn(own, name)) all[own[name]!] = value;
  return all;
}
