/*
 * Holds the looks of the forms, lists and tables about people in a team, in the colours of the
 * theme. A few shared pieces are built first and spread into the entries, which then override
 * single values.
 */
import { FONTS } from '../../theme/fonts';
import { centred, RADIUS, row, SPACE } from '../../theme/layout.ts';
import { sheet } from '../../theme/sheet.ts';
import { getFontSize } from '../../theme/sizes.ts';

/** The forms and sheets about the grown-ups in a team. */
export const TeamPeople = sheet(({ theme }) => {
  // The base of nearly all text here. It has to be spread first, since the keys after it win.
  const text = { fontFamily: FONTS.fontRegular, fontSize: getFontSize(14), color: theme.text };
  // Used twice: alone, and within `form`, which adds a gap between its parts.
  const inSheet = { paddingHorizontal: SPACE.edge, paddingTop: SPACE.s, paddingBottom: SPACE.xl };
  // `cell` and `number` build on this, so a change of its size reaches the table too.
  const note = { ...text, fontSize: getFontSize(12), color: theme.faint };
  // `chosen` only takes away the line below, so it belongs after `person` in a style list.
  // `button` is 60% wide but at least 200, which means the minimum decides in any container
  // narrower than about 333. In a table row `number` keeps its 28 while the cells share the rest.
  return {
    form: { gap: SPACE.l, ...inSheet },
    fields: { gap: SPACE.l },
    inSheet,
    person: { ...row, gap: SPACE.m, minHeight: 52, borderBottomWidth: 1, borderBottomColor: theme.line },
    chosen: { borderBottomWidth: 0 },
    // As wide as they are: names in another writing would begin at the other end.
    name: { ...text, flexShrink: 1, fontSize: getFontSize(16), color: theme.title },
    caption: { ...text, fontFamily: FONTS.fontMedium, color: theme.title, marginTop: SPACE.s },
    link: { ...text, fontFamily: FONTS.fontMedium, color: theme.accent },
    note,
    roles: { flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACE.l },
    permissions: { gap: 2 },
    button: { alignSelf: 'center', width: '60%', minWidth: 200 },

    team: { ...row, gap: SPACE.m, minHeight: 84, padding: SPACE.m, borderRadius: RADIUS.panel },
    current: { backgroundColor: theme.book },
    words: { flex: 1, gap: 2 },
    naming: { ...row, gap: SPACE.s },
    role: { ...text, fontSize: getFontSize(12), color: theme.accent },
    teamName: {
      ...text,
      alignSelf: 'flex-start',
      maxWidth: '100%',
      fontFamily: FONTS.fontBold,
      fontSize: getFontSize(16),
      color: theme.title,
    },
    mark: { width: 22, height: 22 },

    upload: {
      ...centred,
      gap: SPACE.s,
      padding: SPACE.l,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderColor: theme.accent,
      borderRadius: RADIUS.panel,
    },
    cloud: { width: 48, height: 48 },
    fileName: { ...text, fontFamily: FONTS.fontBold, color: theme.title, textAlign: 'center' },
    table: { borderWidth: 1, borderColor: theme.line, borderRadius: RADIUS.panel, overflow: 'hidden' },
    tableRow: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: theme.line },
    cell: { ...note, flex: 1, padding: SPACE.s, color: theme.text },
    number: { ...note, width: 28, padding: SPACE.s, textAlign: 'center' },
    entry: { ...row, gap: SPACE.m, minHeight: 36 },
    entryName: { ...text, flex: 1 },
    outcome: { maxWidth: '60%' },
  };
});
