/** Room between things. What belongs together stands closer than what doesn't. */
export const SPACE = { xs: 4, s: 8, m: 12, l: 16, xl: 24, edge: 20, homeEdge: 18 } as const;

/** Corners: photos and moments, the spine of a book and its outer side, fields and panels, what is round. */
export const RADIUS = { photo: 5, spine: 3, book: 8, panel: 12, round: 999 } as const;

/** The bar of tabs at the lower edge of narrow windows. */
export const TAB_BAR = 60;

/** From the lower edge, this is above the tabs, the round button of a journal and the main button of a form. */
export const overButtons = (height: number): number => height * 0.05 + 72;

export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
