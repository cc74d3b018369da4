import { centred, RADIUS, sheet } from '../../theme/index.ts';

export const Reader = sheet(({ theme }) => ({
  room: { flex: 1, backgroundColor: theme.book },
  ground: { position: 'absolute', inset: 0 },
  pages: { flex: 1 },
  /** Leaves the foot to the button there. */
  above: { marginBottom: 72 },
  waiting: { position: 'absolute', inset: 0, ...centred },
  foot: { position: 'absolute', bottom: 20, start: 0, end: 0, alignItems: 'center' },
  button: { width: 'auto', minWidth: 220, maxWidth: '90%', paddingHorizontal: 24, borderRadius: RADIUS.round },
}));
