import type { ImportEntry } from '../../schema/teamImport.ts';

/** What has become of somebody in a list, in the words of a language. */
export function saidOf({ outcome, username, left }: ImportEntry, texts: Record<string, string>): string {
  const said = texts[`import${outcome}`] ?? '';
  return [
    username ? `${username}: ${said}` : said,
    ...(left?.length ? [(texts['importNoGroups'] ?? '').replace('{_}', () => left.join(', '))] : []),
  ].join('; ');
}
