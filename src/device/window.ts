import { Dimensions, Platform } from 'react-native';

import { isTablet } from './kind';

/** The window as it is now. Components that follow its changes take it from `useWindowDimensions`. */
export const windowSize = (): { width: number; height: number } => Dimensions.get('window');

/** The window that the sizes of the design were drawn for. */
const MOCKUP = { width: 375, height: 812 };

/** A horizontal size of the design, scaled to the window. */
export const W = (x: number): number => (x * windowSize().width) / MOCKUP.width;

/** A vertical size of the design, scaled to the window. */
export const H = (y: number): number => (y * windowSize().height) / MOCKUP.height;

/** What stays of the header of an open journal once it is scrolled away. */
export const HEADER_MIN_HEIGHT = Platform.select({ ios: 90, default: 60 });

/** Whether there is room for a tablet's grid: not on a tablet that shares its screen between two apps. */
export const isTabletGrid = (): boolean => isTablet() && windowSize().width > 760;
