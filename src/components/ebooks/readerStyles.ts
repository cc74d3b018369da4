import { centred, RADIUS, sheet, SPACE } from '../../theme/index.ts';

export const Reader = sheet(({ theme, words }) => ({
  room: { flex: 1, backgroundColor: theme.book },
  ground: { position: 'absolute', inset: 0 },
  pages: { flex: 1 },
  /** Leaves the foot to the button there. */
  above: { marginBottom: 72 },
  waiting: { position: 'absolute', inset: 0, ...centred },
  /** Stands above the pages, which it leaves alone. */
  outdated: { alignItems: 'center', gap: SPACE.m, paddingHorizontal: SPACE.l, paddingBottom: SPACE.l },
  why: { ...words.text, textAlign: 'center', maxWidth: 640 },
  foot: { position: 'absolute', bottom: 20, start: 0, end: 0, alignItems: 'center' },
  button: { width: 'auto', minWidth: 220, maxWidth: '90%', paddingHorizontal: 24, borderRadius: RADIUS.round },
}));
