import { parseJson } from './text.ts';

/** What lies behind the lists of journals: a plain colour, a picture of the server's, or one's own. */
export const APP_BG_TYPE = { custom: 'custom', image: 'image', color: 'color' } as const;

/** A colour or picture of the catalogue, as a person's record keeps it. */
export interface AppBackgroundEntry {
  type: 'bgcolor' | 'image';
  /** Its place in the catalogue when it was chosen; the first one is the plain page. */
  appIndex?: number;
  light: string;
  dark: string;
  /** The picture for wide windows and for phones. */
  url?: string;
  mobileUrl?: string;
}

/** The fields of a person's record that hold the choice. */
export interface BackgroundChoice {
  currentAppBackgroundSelection?: string | null | undefined;
  selectedAppBackground?: string | null | undefined;
  customAppBackgroundImage?: string | null | undefined;
  appBackgroundBlurOpacity?: number | null | undefined;
}

const isColor = (value: unknown) => typeof value === 'string' && /^#[0-9a-f]{3,8}$/i.test(value);
const isAddress = (value: unknown) => typeof value === 'string' && /^https?:\/\/[^\s"')]+$/.test(value);

/** The entry that a record holds; none if it can't be drawn. */
export function entryIn(text: string | null | undefined): AppBackgroundEntry | undefined {
  const entry = parseJson<AppBackgroundEntry>(text ?? null);
  if (typeof entry !== 'object' || !entry || !isColor(entry.light) || !isColor(entry.dark)) return undefined;
  if (entry.type === 'bgcolor') return entry;
  return entry.type === 'image' && isAddress(entry.url) && isAddress(entry.mobileUrl) ? entry : undefined;
}

export const mostBlur = 10;

/** Whether every device can draw what these fields say. */
export const isBackground = (choice: BackgroundChoice): boolean =>
  (!choice.selectedAppBackground || entryIn(choice.selectedAppBackground) !== undefined) &&
  (!choice.currentAppBackgroundSelection || Object.hasOwn(APP_BG_TYPE, choice.currentAppBackgroundSelection)) &&
  (choice.appBackgroundBlurOpacity == null ||
    (choice.appBackgroundBlurOpacity >= 0 && choice.appBackgroundBlurOpacity <= mostBlur));

/** A server has several addresses, and its pictures are at each of them. */
const pathOf = (address = '') => address.replace(/^https?:\/\/[^/]+(?=\/pictures\/)/, '');

/** Whether two entries show the same, wherever they stand in the catalogue. */
export const isSameEntry = (a: AppBackgroundEntry, b: AppBackgroundEntry): boolean =>
  a.type === b.type && pathOf(a.url) === pathOf(b.url) && a.light === b.light && a.dark === b.dark;

export interface Background {
  /** Fills the page, and shows while a picture is on its way. */
  color: string | undefined;
  /** Fills small round things that are to blend with the page. */
  tint: string | undefined;
  /** The address of a picture of the server's. */
  picture?: string;
  /** The stored name of the person's own one. */
  own?: string;
  blur: number;
}

/** What to draw for somebody's choice; a colour that is missing is that of the page. */
export function backgroundOf(
  choice: BackgroundChoice | null | undefined,
  { darkMode, wide, server }: { darkMode: boolean; wide: boolean; server: string },
): Background {
  const blur = Math.min(mostBlur, Math.max(0, choice?.appBackgroundBlurOpacity ?? 0));
  const plain = { color: undefined, tint: undefined, blur };
  if (choice?.currentAppBackgroundSelection === APP_BG_TYPE.custom)
    return choice.customAppBackgroundImage ? { ...plain, own: choice.customAppBackgroundImage } : plain;
  const entry = entryIn(choice?.selectedAppBackground);
  if (!entry) return plain;
  const tint = darkMode ? entry.dark : entry.light;
  if (entry.type === 'bgcolor') return { color: entry.appIndex === 0 && !darkMode ? '#FFFFFF' : tint, tint, blur };
  const path = pathOf(wide ? entry.url : entry.mobileUrl);
  return { color: tint, tint, picture: path.startsWith('/') ? server + path : path, blur };
}

/** Why a picked file can't be a background, by the text that says so. */
export function problemOfPicture({
  size = 0,
  width = 0,
  height = 0,
}: {
  size?: number;
  width?: number;
  height?: number;
}) {
  if (size >= 2 * 1024 * 1024) return 'imageSizeNotSuitable';
  return width < 1920 && height < 1080 ? 'uploadErrorResolution' : undefined;
}
