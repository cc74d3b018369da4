/** The pictures that people can choose as the background of the app, with a colour of each for either theme. */
export const backgrounds = {
  morning: { light: '#F7E3D4', dark: '#4A3A3A' },
  lake: { light: '#DCEEF3', dark: '#1E3A44' },
  forest: { light: '#DDE9E4', dark: '#1F3530' },
  dunes: { light: '#F9E5CB', dark: '#4A3420' },
  petals: { light: '#F5E8EC', dark: '#3D2A33' },
  leaves: { light: '#E8F0E1', dark: '#27331F' },
  night: { light: '#C9D3E8', dark: '#0F1A38' },
} as const;

export const appBgImages = (origin: string) =>
  Object.entries(backgrounds).map(([name, colors]) => ({
    url: `${origin}/pictures/backgrounds/${name}-wide.webp`,
    mobileUrl: `${origin}/pictures/backgrounds/${name}-tall.webp`,
    ...colors,
  }));

export const ebookCover = (id: string) => `/pictures/ebooks/${id}.webp`;
/** What lies behind the pages of a book while one reads it. */
export const ebookBack = (id: string) => `/pictures/ebooks/${id}-back.webp`;
