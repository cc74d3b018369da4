import { COLORS } from '../colors.ts';
import { FONTS } from '../fonts';
import { sheet } from '../sheet.ts';
import { getFontSize } from '../sizes.ts';

/** Pages of journals and moments: a column that stays readable on wide windows. */
export const Journal = sheet(({ dark, theme, shadow }) => ({
  page: { flex: 1, backgroundColor: dark ? COLORS.darkModeBgColor : COLORS.white },
  column: { width: '100%', maxWidth: 760, alignSelf: 'center', paddingHorizontal: 16 },
  wide: { width: '100%', maxWidth: 1200, alignSelf: 'center', paddingHorizontal: 12 },
  heading: {
    fontFamily: FONTS.fontBold,
    fontSize: getFontSize(28),
    color: dark ? COLORS.white : COLORS.black,
    paddingHorizontal: 4,
    paddingVertical: 16,
  },
  card: {
    flex: 1,
    margin: 6,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: dark ? COLORS.gray10 : COLORS.white,
    ...shadow,
  },
  cover: { width: '100%', aspectRatio: 4 / 3 },
  initial: { fontFamily: FONTS.fontBold, fontSize: getFontSize(44), color: COLORS.white },
  blank: { alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.primaryColor },
  caption: { padding: 12, gap: 2 },
  name: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: dark ? COLORS.white : COLORS.black },
  faint: {
    fontFamily: FONTS.fontRegular,
    fontSize: getFontSize(13),
    color: dark ? COLORS.gray12 : COLORS.greyBackground,
  },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 20 },
  picture: { width: 260, height: 200 },
  message: {
    fontFamily: FONTS.fontRegular,
    fontSize: getFontSize(16),
    lineHeight: getFontSize(24),
    color: theme.text,
    textAlign: 'center',
    maxWidth: 420,
  },
  moment: {
    marginBottom: 20,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: dark ? COLORS.gray10 : COLORS.white,
    ...shadow,
  },
  momentText: { padding: 16, gap: 8 },
  momentTitle: { fontFamily: FONTS.fontBold, fontSize: getFontSize(20), color: dark ? COLORS.white : COLORS.black },
  photo: { width: '100%', aspectRatio: 3 / 2 },
  writing: {
    borderWidth: 1,
    borderColor: dark ? COLORS.gray12 : COLORS.greyBackground,
    borderRadius: 8,
    padding: 8,
    minHeight: 220,
    overflow: 'hidden',
  },
  form: { gap: 16, paddingVertical: 20 },
  button: { width: '100%', maxWidth: 420, alignSelf: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, flexWrap: 'wrap' },
  thumb: { width: 88, height: 88, borderRadius: 10 },
  /** On a picked photo: a press takes it away again. */
  remove: {
    position: 'absolute',
    top: 4,
    end: 4,
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
  },
  addPhoto: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: theme.accent,
  },
  addPhotoText: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(13), color: theme.accent },
}));
