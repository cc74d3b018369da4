/** What a notification says of an event. "Liked a moment" says enough of one that has no title. */
export function newsTemplate(
  texts: Readonly<Record<string, string>>,
  event: string | null | undefined,
  momentTitle: string | undefined,
): string | undefined {
  const template = texts[`${event}_n`];
  return event === 'like_moment' && !momentTitle ? template?.replace('{_moment} ', '') : template;
}
