type Maybe<Value> = Value | null | undefined;

/** A tag without an end is text, and so is all behind it: looking on from each "<" of many would take minutes. */
const withoutTags = (html: string) => html.replace(/<[^>]*(>?)/g, (found, end: string) => (end ? '' : found));

/** The text of a moment as plain lines, with list items marked. Entities stay as they are. */
export const _stripHtml = (html: Maybe<string>): string =>
  withoutTags(
    (html ?? '')
      .replace(/<(style|script)[\s\S]*?(?:<\/\1>|$)/gi, '')
      .replace(/<li>/gi, '  *  ')
      .replace(/<\/(?:div|li|ul|p)>|<br\s*\/?>/gi, '\n'),
  );

const ENTITIES: Record<string, string> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#039;': "'",
  '&nbsp;': ' ',
};

/** The text without tags, on one line, with its entities read. */
export const convertHtmlToText = (html: string): string =>
  withoutTags(html).replace(/&(?:amp|lt|gt|quot|#039|nbsp);/g, (entity) => ENTITIES[entity] ?? entity);

/** Cuts at whole characters, so that no emoji is torn apart. */
export function truncateString(text: string, length: number): string {
  const characters = [...text];
  return characters.length > length ? `${characters.slice(0, length).join('')}...` : text;
}

/** A journal's name as part of an address. */
export const _createSlug = (text: string): string => text.replace(/[^a-z\d]/giu, '-').toLowerCase();

/** Tells a phone number from an e-mail address in a login field: country code, 3-3-4 digits, an extension. */
export const PHONE_REGEX =
  /^\s*(?:\+?(\d{1,3})[-. (]*|[-.(][-. (]*)?(\d{3})[-. )]*(\d{3})[-. ]*(\d{4})(?: *x(\d+))?\s*$/;

/** Keeps the first characters and those from `end` on; the rest becomes asterisks. */
const mask = (text: string, kept: number, end: number): string =>
  text.slice(0, kept) + '*'.repeat(Math.max(0, end - kept)) + text.slice(Math.max(kept, end));

/** A login that its owner recognises and nobody else can read: a phone number or an e-mail address. */
export function hideUsername(login: Maybe<string>): string {
  if (!login) return '';
  return mask(login, 2, PHONE_REGEX.test(login) ? login.length - 3 : login.lastIndexOf('@'));
}

/** Like `hideUsername`, but tells less: of an e-mail address the domain is hidden too. */
export function getMaskedEmail(login: Maybe<string>): string {
  if (!login) return '';
  if (login.startsWith('+')) return mask(login, 2, login.length - 2);
  const name = login.slice(0, Math.max(0, login.lastIndexOf('@')));
  return `${mask(name, 1, name.length - 1)}@*.*`;
}

export const getFirstName = (fullName: Maybe<string>): string => fullName?.split(' ')[0] ?? '';

/** What a JSON text holds, or null. The caller says what it should be. */
export function parseJson<Parsed>(value: unknown): Parsed | null {
  if (typeof value !== 'string') return null;
  try {
    return JSON.parse(value) as Parsed;
  } catch {
    return null;
  }
}

/** Whether a text is JSON that holds something: `null`, `0` and the like don't count. */
export const isJSON = (text: Maybe<string>): boolean => Boolean(parseJson(text));

export const createPayload = <Type extends string, Payload = null, Extra extends object = object>(
  type: Type,
  payload: Payload = null as Payload,
  extra?: Extra,
) => ({ type, payload, ...extra });

/** The key of a list's row. */
export const commonKeyExtractor = (item: Maybe<{ id?: Maybe<string | number> }>, index: number): string =>
  `${item?.id ?? ''}${index}`;

export const uniqueArr = <Value>(list: readonly Value[]): Value[] => [...new Set(list)];

/** One record for each combination of the fields: the last one, in the place of the first. */
export const uniqueData = <Item extends object>(list: readonly Item[], fields: readonly (keyof Item)[]): Item[] => [
  ...new Map(list.map((item) => [fields.map((field) => String(item[field])).join('|'), item])).values(),
];

/** Whether version `a` is newer than `b`. Parts that one of them lacks decide nothing. */
export function compareVersions(a: string, b: string): boolean {
  const other = b.split('.');
  for (const [place, part] of a.split('.').entries()) {
    const difference = parseInt(part, 10) - parseInt(other[place] ?? '', 10);
    if (difference) return difference > 0;
  }
  return false;
}

/** A whole number from `min` to `max`, both included. */
export function getRandomInt(min = 1, max = 1000): number {
  const lowest = Math.ceil(min);
  return lowest + Math.floor(Math.random() * (Math.floor(max) - lowest + 1));
}
