import { ActivityIndicator, StyleSheet } from 'react-native';

import { COLORS } from '../../theme/index.ts';

/** For what a button says, which keeps its room meanwhile. */
export const HIDDEN = { opacity: 0 };

/** Stands over what a button says while its work takes longer than a moment. */
export const Working = () => (
  <ActivityIndicator aria-hidden size="small" color={COLORS.white} style={StyleSheet.absoluteFill} />
);
