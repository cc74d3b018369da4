import { Platform } from 'react-native';

import { createStore, useStore } from '../state/store.ts';
import { measure, watch } from './frame';
import type { Frame } from './frame.ts';

export type DeviceClass = 'mobile' | 'tablet' | 'largeTablet';

/** Side padding of screen content on tablets. */
export const containerPading = 50;

export const frameStore = createStore<Frame, Frame>(measure(), (held, next) =>
  held.width === next.width && held.height === next.height && held.landscape === next.landscape ? held : next,
);
watch(() => frameStore.dispatch(measure()));

const isLarge = (frame: Frame) => frame.width >= 1024 && frame.landscape;
const isUpright = (frame: Frame, from: number) => frame.width >= from && !frame.landscape;

export function deviceClassOf(frame: Frame): DeviceClass {
  if (isLarge(frame)) return 'largeTablet';
  return isUpright(frame, 500) ? 'tablet' : 'mobile';
}

export const useFrame = () => useStore(frameStore, (frame) => frame);
export const useDeviceClass = () => useStore(frameStore, deviceClassOf);

/** The window widths at which a size is drawn as it was designed. */
const DESIGN_WIDTH = {
  font: { mobile: 414, tablet: 1000, largeTablet: 1200 },
  icon: { mobile: 414, tablet: 780, largeTablet: 1100 },
  avatar: { mobile: 414, tablet: 800, largeTablet: 1200 },
};

/** How wide a phone is when it is held upright. Small tablets on their side count as one, and have its usual width. */
function phoneWidth({ width, height, landscape }: Frame): number {
  const upright = landscape ? Math.min(width, height) : width;
  return upright < 500 ? upright : 414;
}

/** A design size in this window. People zoom a browser themselves, and iOS phones differ little: sizes stay there. */
export function scaled(size: number, kind: keyof typeof DESIGN_WIDTH, frame: Frame, system: string): number {
  const device = deviceClassOf(frame);
  if (system === 'web' || (system === 'ios' && kind === 'font' && device === 'mobile')) return size;
  return ((device === 'mobile' ? phoneWidth(frame) : frame.width) * size) / DESIGN_WIDTH[kind][device];
}

/** About how wide a text is, in parts of its height: some letters need half the room of others. */
const breadthOf = (text: string): number =>
  [...text].reduce((sum, letter) => sum + (/[\sijltʻ'.]/i.test(letter) ? 0.3 : 0.6), 0);

/** Letters of the usual size, or so much smaller that the longest of these texts has room on its line. */
export const fittingSize = (texts: readonly string[], room: number, usual: number): number =>
  Math.min(usual, Math.max(9, room / Math.max(...texts.map(breadthOf))));

/** The same for texts that may take more lines: only their words have to fit. */
export const fittingWords = (texts: readonly string[], room: number, usual: number): number =>
  fittingSize(texts.join(' ').split(' '), room, usual);

const sizesIn = (frame: () => Frame) => ({
  getFontSize: (size: number) => scaled(size, 'font', frame(), Platform.OS),
  getAvtarSize: (size: number) => scaled(size, 'avatar', frame(), Platform.OS),
  getIconSize: (size: number) => {
    const side = scaled(size, 'icon', frame(), Platform.OS);
    return { width: side, height: side };
  },
  isLandscape: () => frame().landscape,

  /** Columns of the card grids; a list (`grid` false) has fewer. */
  getColumnCount: (grid = true) => {
    if (isLarge(frame())) return grid ? 5 : 3;
    if (isUpright(frame(), 500)) return grid ? 3 : 2;
    // A phone on its side shows books as wide as upright.
    if (frame().width >= 640) return grid ? 4 : 2;
    return grid ? 2 : 1;
  },
  /** Columns of the journal grid on the home screen. */
  getNewColumnCount: (grid = true) => {
    if (frame().width >= 1024) return grid ? 4 : 3;
    if (isUpright(frame(), 500)) return grid ? 3 : 2;
    if (frame().width >= 640) return grid ? 4 : 2;
    return grid ? 2 : 1;
  },
  getBackgroundColumnCount: (grid = true) => {
    if (isLarge(frame())) return grid ? 4 : 3;
    if (isUpright(frame(), 768)) return grid ? 3 : 2;
    return grid ? 3 : 1;
  },
  getColosColumnCount: () => (frame().width >= 1024 || isUpright(frame(), 768) ? 9 : 6),
});

export const {
  getFontSize,
  getAvtarSize,
  getIconSize,
  isLandscape,
  getColumnCount,
  getNewColumnCount,
  getBackgroundColumnCount,
  getColosColumnCount,
} = sizesIn(frameStore.get);

/**
 * The same for use inside a component. The compiler remembers what a call with the same arguments gave, so only
 * functions that are new for every window make the component follow a rotation or a resize.
 */
export function useSizes(): ReturnType<typeof sizesIn> {
  const frame = useFrame();
  return sizesIn(() => frame);
}
