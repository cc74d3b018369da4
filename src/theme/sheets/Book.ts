import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { centred, RADIUS, row, SPACE } from '../layout.ts';
import { sheet, type Look } from '../sheet.ts';
import { getAvtarSize, getFontSize, getIconSize } from '../sizes.ts';

/** How a journal is bound. */
export type CoverStyle = 'card' | 'cover' | 'book';
/** The one that a record names; many name none. */
export const coverStyleOf = (name: string | null | undefined): CoverStyle =>
  name === 'cover' || name === 'book' ? name : 'card';
/** Small ones stand in a grid, large ones in a list. */
export type BookSize = 'sm' | 'lg';

interface Measures {
  /** The picture lies in a frame above the title, so far from the upper edge; otherwise it fills the book. */
  frame?: number;
  title: { phone: number; wide: number };
  avatar: number;
  /** The strip along the edge at which the book is bound. */
  spine?: number;
  /** Two lines frame the title's band, so thick and so far away. */
  lines?: { thick: number; away: number };
  /** How much of the photo the bands under title and owner cover; without it, all. */
  cover?: number;
  /** Room between the spine and a title that begins there; others stand in the middle. */
  indent?: number;
}

/** All that tells the three cover styles apart. */
const BOOKS: Record<CoverStyle, Record<BookSize, Measures>> = {
  card: {
    sm: { frame: 8, title: { phone: 15, wide: 21 }, avatar: 21, spine: 10 },
    lg: { frame: 15, title: { phone: 22, wide: 28 }, avatar: 36, spine: 16 },
  },
  cover: {
    sm: { title: { phone: 15, wide: 25 }, avatar: 26, lines: { thick: 3.5, away: 9 } },
    lg: { title: { phone: 22, wide: 28 }, avatar: 36, lines: { thick: 6, away: 10 } },
  },
  book: {
    sm: { title: { phone: 15, wide: 25 }, avatar: 26, spine: 10, cover: 0.9, indent: 10 },
    lg: { title: { phone: 22, wide: 28 }, avatar: 36, spine: 22, cover: 0.9, indent: 22 },
  },
};

/** Room for the likes, where a row of books has any, and between rows without. */
export const below = 48;
export const between = SPACE.l;

/** How high a book stands in this window. Where a phone lies on its side, it keeps room for its words. */
export function bookHeight(size: BookSize, { height, wide, landscape }: Pick<Look, 'height' | 'wide' | 'landscape'>) {
  if (wide) return size === 'lg' ? 520 : landscape ? 400 : 300;
  return Math.max(Math.round(height / (size === 'lg' ? 1.8 : 3.32)), size === 'lg' ? 320 : 220);
}

const spineColors = (style: CoverStyle, dark: boolean) => {
  if (style === 'book') return '#444, #1F1F1F 22.4%, #1E1E1E 56.77%, #1E1E1E';
  return dark
    ? '#000, #2F2D2D 43.23%, rgba(30, 30, 30, 0.4) 77.6%, #1E1E1E'
    : '#D7D7D7, #F8F8F8 43.23%, rgba(255, 255, 255, 0.4) 77.6%, #F1F1F1';
};

const binding = {
  overflow: 'hidden',
  borderStartStartRadius: RADIUS.spine,
  borderEndStartRadius: RADIUS.spine,
  borderStartEndRadius: RADIUS.book,
  borderEndEndRadius: RADIUS.book,
} as const;

/** A picture with nothing but a fold along its spine. */
export const BoundCover = sheet(({ theme, shadow }) => ({
  book: { ...binding, ...shadow, backgroundColor: theme.book },
  picture: { width: '100%', height: '100%' },
  spine: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    width: 8,
    borderEndWidth: 1.5,
    borderColor: 'rgba(255, 255, 255, 0.35)',
    backgroundColor: 'rgba(0, 0, 0, 0.14)',
  },
}));

function bookSheet(style: CoverStyle, size: BookSize) {
  const { frame, title, avatar, spine = 0, lines, cover = 1, indent } = BOOKS[style][size];
  return sheet((look) => {
    const { dark, wide, theme, shadow } = look;
    const paper = dark ? `rgba(30, 30, 30, ${cover})` : `rgba(255, 255, 255, ${cover})`;
    const framed = frame !== undefined;
    const small = size === 'sm';
    const height = bookHeight(size, look);
    const letters = getFontSize(wide ? title.wide : title.phone);
    const ownerLetters = getFontSize(small ? (wide ? 18 : 12) : wide ? 20 : 15);
    // Below a framed picture there is room for two lines and the owner.
    const words = 2 * 1.4 * letters + Math.max(1.4 * ownerLetters, getAvtarSize(avatar)) + 2 * SPACE.s;
    return {
      book: {
        height,
        ...binding,
        backgroundColor: theme.book,
        ...shadow,
      },
      picture: framed
        ? {
            width: '90%',
            height: Math.min(height * 0.7, height - frame - words),
            marginTop: frame,
            alignSelf: 'center',
          }
        : { width: '100%', height: '100%' },
      spine: {
        position: 'absolute',
        top: 0,
        bottom: 0,
        start: 0,
        width: spine,
        backgroundImage: `linear-gradient(90deg, ${spineColors(style, dark)})`,
      },
      /** Holds title and owner: below the picture, or over it. */
      words: framed
        ? { ...centred, flex: 1, justifyContent: 'space-evenly', paddingStart: spine + 4, paddingEnd: 8 }
        : { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0, justifyContent: 'center' },
      line: { height: lines?.thick ?? 0, marginVertical: lines?.away ?? 0, backgroundColor: paper },
      band: framed
        ? { maxWidth: '100%' }
        : {
            paddingVertical: small ? 10 : 16,
            ...(indent && { paddingStart: spine + indent, paddingEnd: 10 }),
            backgroundColor: paper,
          },
      title: {
        fontFamily: FONTS.fontBold,
        fontSize: letters,
        color: theme.title,
        textAlign: indent ? 'auto' : 'center',
        // Browsers put the dots of a long name behind the centred line: they need room within the text.
        paddingHorizontal: framed ? 6 : indent ? 0 : small && !wide ? 14 : 22,
      },
      owner: framed
        ? { ...row, gap: 8, maxWidth: '100%' }
        : {
            ...row,
            position: 'absolute',
            bottom: small ? 20 : 15,
            alignSelf: 'center',
            maxWidth: '84%',
            gap: 6,
            padding: 3,
            paddingEnd: 12,
            borderRadius: 84,
            backgroundColor: paper,
          },
      avatar: { width: getAvtarSize(avatar) },
      ownerName: {
        flexShrink: 1,
        fontFamily: FONTS.fontRegular,
        fontSize: ownerLetters,
        color: framed ? (dark ? COLORS.gray12 : COLORS.gray14) : dark ? COLORS.white : COLORS.gray11,
      },
    };
  });
}

export const books = {
  card: { sm: bookSheet('card', 'sm'), lg: bookSheet('card', 'lg') },
  cover: { sm: bookSheet('cover', 'sm'), lg: bookSheet('cover', 'lg') },
  book: { sm: bookSheet('book', 'sm'), lg: bookSheet('book', 'lg') },
};

/** What stands on every book and below it. */
export const StoryCard = sheet(({ dark, theme }) => ({
  stateView: {
    ...centred,
    ...getIconSize(30),
    position: 'absolute',
    top: 5,
    end: 5,
    borderRadius: 50,
    borderWidth: 1,
    borderColor: dark ? COLORS.gray10 : COLORS.white4,
    backgroundColor: dark ? COLORS.black : COLORS.white,
  },
  statesIcon: getIconSize(14),
  /** In the place of a photo. */
  blank: { ...centred, overflow: 'hidden' },
  drawing: { width: '90%', height: '90%' },
  photo: { backgroundColor: theme.line },
  below: { height: below, paddingBottom: 10, justifyContent: 'center' },
  between: { height: between },
}));
