export { COLORS, type Theme } from './colors.ts';
export { dressed, FONTS, useScript } from './fonts';
export { centred, RADIUS, row, SPACE } from './layout.ts';
export { fittingSize, fittingWords, getFontSize, useDeviceClass, useSizes, type DeviceClass } from './sizes.ts';
export { sheet, type Look, type Sheet, type Style } from './sheet.ts';
export { ThemeContext, useTheme, type ThemeAction, type ThemeState } from './store.ts';
export { ThemeProvider } from './ThemeProvider.tsx';
export { useStyle } from './useStyle.ts';
