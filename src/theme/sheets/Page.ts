import { centred, RADIUS, SPACE } from '../layout.ts';
import { sheet } from '../sheet.ts';

/** The frame of a page and of a list: what every screen has in common. */
export const Page = sheet(({ theme, height, wide, words, dark }) => ({
  page: { flex: 1, backgroundColor: theme.page },
  untitled: { borderBottomWidth: 0 },
  /** Texts, forms and rows stop growing; grids of pictures go on for longer. */
  column: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingHorizontal: SPACE.edge },
  grid: { width: '100%', maxWidth: 1200, alignSelf: 'center', paddingHorizontal: SPACE.homeEdge },
  scroll: { flexGrow: 1, paddingTop: SPACE.l, paddingBottom: SPACE.xl },
  footer: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    paddingHorizontal: SPACE.edge,
    paddingVertical: SPACE.m,
    gap: SPACE.s,
  },
  heading: { ...words.title, paddingVertical: SPACE.l },
  button: { width: '100%', maxWidth: 360, alignSelf: 'center' },

  instead: { flexGrow: 1, ...centred, paddingHorizontal: SPACE.xl, paddingVertical: 40, gap: SPACE.edge },
  waiting: { flexGrow: 1, minHeight: 160 },
  picture: { width: wide ? 300 : 260, height: wide ? 240 : 200 },
  lowInstead: { justifyContent: 'flex-start', paddingTop: 0, gap: SPACE.s },
  lowPicture: { height: 110 },
  highPicture: { width: '100%', height: Math.min(wide ? 330 : 300, height * (wide ? 0.41 : 0.33)) },
  message: { ...words.text, lineHeight: wide ? 27 : 24, textAlign: 'center', maxWidth: 420 },
  highMessage: { ...words.text, color: dark ? theme.title : theme.faint },
  trouble: {
    ...centred,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.s,
    marginVertical: SPACE.s,
    paddingHorizontal: SPACE.l,
    borderRadius: RADIUS.panel,
    backgroundColor: theme.book,
  },
  troubleText: { ...words.note, color: theme.text },
  end: { height: 64 },
}));
