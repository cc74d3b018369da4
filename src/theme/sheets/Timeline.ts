import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';
import { onPhoto } from './StoryDetail.ts';

/** The second view of a journal: moments that hang off a coloured line, in wide windows on both sides of it. */
export const MomentComponent = sheet(({ dark, theme, wide }) => ({
  titles: {
    position: 'absolute',
    start: 0,
    end: 0,
    alignItems: 'flex-start',
    paddingHorizontal: wide ? 30 : SPACE.l,
    gap: SPACE.xs,
  },
  title: {
    ...onPhoto,
    fontFamily: FONTS.fontBlack,
    fontSize: getFontSize(wide ? 36 : 24),
    lineHeight: getFontSize(wide ? 44 : 30),
  },
  when: { ...onPhoto, fontFamily: FONTS.fontMedium, fontSize: getFontSize(wide ? 16 : 14) },

  kinds: { padding: SPACE.m, paddingTop: 0 },

  /** Phones have the line at the side, where it ends with the last moment. */
  line: { borderStartColor: dark ? theme.accent : COLORS.primaryColor },
  end: { borderStartColor: 'transparent' },
  /** A corner of the card that points at its writer. */
  caret: { position: 'absolute', top: 20, width: 12, height: 12, borderBottomWidth: 1 },

  /** One side of the line in the middle; the other one begins lower, so that the cards take turns. */
  column: { flexGrow: 1, paddingBottom: SPACE.xl },
  first: { paddingEnd: 45, alignItems: 'flex-end', borderEndWidth: 1, borderEndColor: COLORS.tagColor },
  second: { paddingStart: 45, paddingTop: 100, alignItems: 'flex-start' },
  /** 42 % of the window. */
  card: { width: '94%', maxWidth: 600 },
  writer: { position: 'absolute', top: 10, borderRadius: 25, backgroundColor: theme.page },
}));
