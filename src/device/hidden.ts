import type { NativeScrollEvent } from 'react-native';

/**
 * Browsers hear of the end of scrolling a moment later. By then another page may hide the list, which then says that it
 * stands at its beginning.
 */
export const isHidden = ({ layoutMeasurement }: NativeScrollEvent): boolean => !layoutMeasurement.height;
