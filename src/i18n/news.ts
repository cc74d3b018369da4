/** Not every language ends a sentence with a dot. */
const stops: Record<string, string> = { bn: '।', hi: '।', ja: '。', lo: '', pa: '।', th: '', ur: '۔' };

/** The sentence as it ends in that language; a title may end with a mark of its own. */
export const ended = (sentence: string, language: string): string =>
  /[.!?…。।۔؟]$/.test(sentence) ? sentence : sentence.trimEnd() + (stops[language] ?? '.');

/** What a notification says of an event. "Liked a moment" says enough of one that has no title. */
export function newsTemplate(
  texts: Readonly<Record<string, string>>,
  event: string | null | undefined,
  momentTitle: string | undefined,
): string | undefined {
  const template = texts[`${event}_n`];
  return event === 'like_moment' && !momentTitle ? template?.replace('{_moment} ', '') : template;
}
