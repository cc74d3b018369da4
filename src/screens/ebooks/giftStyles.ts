/*
 * Styles for the page of gifts, from the price buttons and the cards to the popup that asks for an
 * address.
 */
import { centred, COLORS, RADIUS, sheet, SPACE } from '../../theme/index.ts';

/**
 * chosenPrice is laid over price and changes only the ground, so size and border stay the same
 * when a price is chosen. chosenText replaces priceText altogether and must bring its own font;
 * its colour turns from white to black in dark mode.
 */
export const Gifts = sheet(({ theme, words }) => ({
  top: { gap: SPACE.l, paddingVertical: SPACE.l },
  prices: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  price: {
    ...centred,
    minHeight: 44,
    paddingHorizontal: SPACE.l,
    borderWidth: 1,
    borderColor: theme.accent,
    borderRadius: RADIUS.round,
  },
  chosenPrice: { backgroundColor: theme.accent },
  priceText: { ...words.text, color: theme.accent },
  chosenText: { ...words.text, color: theme.darkMode ? COLORS.black : COLORS.white },
  card: {
    ...centred,
    gap: SPACE.s,
    padding: SPACE.l,
    marginBottom: SPACE.m,
    borderRadius: RADIUS.panel,
    backgroundColor: theme.book,
  },
  picture: { width: 61, height: 61 },
  name: { ...words.name, textAlign: 'center' },
  about: { ...words.note, textAlign: 'center' },
  missing: { ...words.note, color: theme.text },
  popup: { padding: SPACE.xl, gap: SPACE.l },
  popupTitle: { ...words.name, textAlign: 'center' },
}));
