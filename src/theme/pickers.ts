import type { Picture } from '../device/picture.ts';
import { MOMENT_COLOR_ENUM } from '../lib/constants.ts';
import { groupData } from '../lib/records.ts';
import { IMAGES, type ImageName } from './images.ts';

/** The flag of an interface language. Languages without one show that of American English. */
export function getFlagfromLangCode(code: string): Picture {
  const name = `${code.replace(/-(.)/, (_, letter: string) => letter.toUpperCase())}_flag`;
  return Object.hasOwn(IMAGES, name) ? IMAGES[name as ImageName] : IMAGES.en_flag;
}

export type MomentColor = (typeof MOMENT_COLOR_ENUM)[keyof typeof MOMENT_COLOR_ENUM];

const momentColors: readonly MomentColor[] = Object.values(MOMENT_COLOR_ENUM);
const usualColor = momentColors.indexOf(MOMENT_COLOR_ENUM.TWELVE);

/** The slot that a moment stores for a place in the configured colour lists. */
export const getColorEnumfromIndex = (index: number): MomentColor => momentColors[index] ?? MOMENT_COLOR_ENUM.TWELVE;

/** The place of a moment's colour in the configured lists; a moment without colour takes that of the twelfth slot. */
export function getIndexFromColorEnum(color?: string | null): number {
  const index = momentColors.findIndex((slot) => slot === color);
  return index < 0 ? usualColor : index;
}

export interface TeamBackgroundEntry {
  /** Lies on the colour of the theme; plain colours have none. */
  bg?: Picture;
  thumbnail?: Picture;
  bgcolor: string;
  dkbgcolor: string;
  /** What a team's record holds. The ending is older than the drawings and stays, because records keep it. */
  bgCodes: string;
}

const background = (number: number, bgcolor: string, dkbgcolor: string, bg?: Picture, thumbnail?: Picture) =>
  ({ bg, thumbnail, bgcolor, dkbgcolor, bgCodes: `bg${number}.png` }) satisfies TeamBackgroundEntry;

/** What a team can have behind its pages: six plain colours, then the pictures, which adults' teams are not offered. */
export const TEAM_BACKGROUNDS: readonly [TeamBackgroundEntry, ...TeamBackgroundEntry[]] = [
  background(19, '#F9D3D6', '#4A181D'),
  background(20, '#FFF7CA', '#342F11'),
  background(21, '#C3FFDF', '#143825'),
  background(22, '#C4E2FF', '#192F44'),
  background(23, '#FDE6DB', '#4E2F21'),
  background(24, '#E1D8FB', '#20173A'),
  background(1, '#F5ECEC', '#382D2D', IMAGES.background01, IMAGES.thumbnail01),
  background(2, '#F0FFFD', '#27302F', IMAGES.background02, IMAGES.thumbnail02),
  background(3, '#FFFBEB', '#2E2B20', IMAGES.background03, IMAGES.thumbnail03),
  background(4, '#F0F5FF', '#272E38', IMAGES.background04, IMAGES.thumbnail04),
  background(5, '#F8F2E9', '#2A2721', IMAGES.background05, IMAGES.thumbnail05),
  background(6, '#F2F1E1', '#2E2D20', IMAGES.background06, IMAGES.thumbnail06),
  background(7, '#DDF2EF', '#1E3431', IMAGES.background07, IMAGES.thumbnail07),
  background(8, '#F4E5E7', '#2E2022', IMAGES.background08, IMAGES.thumbnail08),
  background(9, '#E6E8F3', '#181B28', IMAGES.background09, IMAGES.thumbnail09),
  background(10, '#E7FFF9', '#18302A', IMAGES.background10, IMAGES.thumbnail10),
  background(11, '#EADAF5', '#201428', IMAGES.background11, IMAGES.thumbnail11),
  background(12, '#F3E2E1', '#2E1C1B', IMAGES.background12, IMAGES.thumbnail12),
  background(13, '#E6F2E1', '#2E1C1B', IMAGES.background13, IMAGES.thumbnail13),
  background(14, '#EEE2F3', '#170D1C', IMAGES.background14, IMAGES.thumbnail14),
  background(15, '#DDF2EF', '#11322E', IMAGES.background15, IMAGES.thumbnail15),
  background(16, '#F4E5E7', '#361A1E', IMAGES.background16, IMAGES.thumbnail16),
  background(17, '#E6E8F3', '#0E1122', IMAGES.background17, IMAGES.thumbnail17),
  background(18, '#E7FFF9', '#091814', IMAGES.background18, IMAGES.thumbnail18),
];

/** The background of a stored code; the first one for a code that is not known. */
export const getBackgroundsFromCodes = (code?: string | null): TeamBackgroundEntry =>
  TEAM_BACKGROUNDS.find(({ bgCodes }) => bgCodes === code) ?? TEAM_BACKGROUNDS[0];

/** What a team begins with: paper planes, or a colour for grown-ups, who have nothing else to choose from. */
const usualBackground = (adults: boolean) => (adults ? TEAM_BACKGROUNDS[0].bgCodes : 'bg4.png');

/** The background of a team: its record names a colour as it is in light, a picture by its code. */
export const teamBackgroundOf = (stored?: string | null, adults = false): TeamBackgroundEntry =>
  TEAM_BACKGROUNDS.find(({ bg, bgcolor }) => !bg && bgcolor === stored) ??
  getBackgroundsFromCodes(stored?.startsWith('bg') ? stored : usualBackground(adults));

/** What a team's record holds for a background. */
export const storedBackground = ({ bg, bgcolor, bgCodes }: TeamBackgroundEntry): string => (bg ? bgCodes : bgcolor);

interface EbookTheme {
  isActive?: boolean | null;
  themeIndex?: number | null;
}
interface EbookCategory<Theme> {
  isActive?: boolean | null;
  categoryIndex?: number | null;
  ebookThemes: { items: readonly Theme[] };
}

/** What guests are offered of the e-book themes: the active ones, category by category, in the order that is set. */
export const getEbookThemesSorted = <Theme extends EbookTheme, Category extends EbookCategory<Theme>>(
  categories: readonly Category[],
): Category[] =>
  categories
    .filter(({ isActive }) => isActive)
    .sort((a, b) => (a.categoryIndex ?? 0) - (b.categoryIndex ?? 0))
    .map((category) => ({
      ...category,
      ebookThemes: {
        ...category.ebookThemes,
        items: category.ebookThemes.items
          .filter(({ isActive }) => isActive)
          .sort((a, b) => (a.themeIndex ?? 0) - (b.themeIndex ?? 0)),
      },
    }));

/** A list in sections, one for each value of a field. */
export const getSectionedEbooks = <Item extends object>(list: readonly Item[], field: keyof Item) =>
  Object.entries(groupData(list, field)).map(([title, data]) => ({ title, data }));
