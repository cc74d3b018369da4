import { COLORS } from '../../theme/colors.ts';
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

const disc = 28;

/** The pages on which somebody sets up a second step for signing in. */
export const SecondFactor = sheet(({ theme, words }) => ({
  banner: { width: '100%', borderRadius: RADIUS.panel, padding: 2, marginBottom: SPACE.xl },
  plate: {
    ...row,
    justifyContent: 'space-between',
    gap: SPACE.m,
    minHeight: 52,
    paddingHorizontal: SPACE.l,
    borderRadius: RADIUS.panel - 2,
    backgroundColor: theme.page,
  },
  plateText: { ...words.name, flexShrink: 1 },
  help: { ...words.text, textAlign: 'center', lineHeight: getFontSize(24) },
  heading: { ...words.name, paddingBottom: SPACE.m },

  option: { ...row, gap: SPACE.l, minHeight: 72, paddingVertical: SPACE.m },
  /** A Latin name in a Hebrew page begins where the lines begin. */
  optionWords: { flex: 1, alignItems: 'flex-start', gap: SPACE.xs },
  optionTitle: { fontFamily: FONTS.fontMedium, fontSize: getFontSize(18), color: theme.title },
  optionNote: { ...words.note, fontSize: getFontSize(13) },
  arrow: { width: 6, height: 12 },

  form: { width: '100%', maxWidth: 448, alignSelf: 'center', gap: SPACE.l },
  text: { ...words.text, lineHeight: getFontSize(24) },
  label: { ...words.name },
  number: { ...row, gap: SPACE.m },
  field: { flex: 1 },
  button: { width: 230, height: 59, alignSelf: 'center', marginTop: SPACE.m },

  /** Steps hang on a line, each by its number. */
  step: { flexDirection: 'row', gap: SPACE.l },
  rail: { width: disc, alignItems: 'center' },
  line: { flex: 1, width: 2, backgroundColor: COLORS.primaryColor },
  disc: {
    ...centred,
    width: disc,
    height: disc,
    borderRadius: disc / 2,
    borderWidth: 2,
    borderColor: COLORS.white,
    backgroundColor: COLORS.primaryColor,
  },
  numeral: { fontFamily: FONTS.fontBold, fontSize: getFontSize(14), color: COLORS.white },
  stepBody: { flex: 1, alignItems: 'flex-start', gap: SPACE.s, paddingTop: 2, paddingBottom: SPACE.xl },
  app: { ...row, gap: SPACE.s, minHeight: 44 },
  link: { ...words.text, color: theme.accent },
  underlined: { ...words.text, color: theme.accent, textDecorationLine: 'underline' },
  /** Dark on light in every theme: not every camera reads the other way round. */
  qr: { ...centred, width: 165, height: 165, borderRadius: RADIUS.photo, backgroundColor: COLORS.white },
  qrPicture: { width: 165, height: 165 },
  secret: {
    ...row,
    gap: SPACE.s,
    width: 260,
    maxWidth: '100%',
    minHeight: 44,
    paddingHorizontal: SPACE.m,
    borderRadius: RADIUS.panel,
    backgroundColor: theme.book,
  },
  secretText: { ...words.note, flex: 1, color: theme.text },
  copyIcon: { width: 16, height: 16 },
  code: { width: 170 },

  codes: { alignItems: 'center', gap: SPACE.s, paddingVertical: SPACE.l },
  backupCode: {
    fontFamily: FONTS.fontBold,
    fontSize: getFontSize(20),
    letterSpacing: 2,
    color: theme.title,
    writingDirection: 'ltr',
  },
  actions: { ...row, flexWrap: 'wrap', justifyContent: 'center', columnGap: SPACE.m },
  action: { ...centred, minHeight: 44 },
  actionText: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: theme.accent },
  dot: { fontFamily: FONTS.fontBold, fontSize: getFontSize(16), color: theme.accent },
}));
