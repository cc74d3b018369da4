import type { ViewStyle } from 'react-native';

/** All tabs are as wide as each other, until a name needs more: then those give some that have it. */
export const roomOf = (tabs: number): ViewStyle => ({
  flexGrow: 1,
  flexShrink: 1,
  flexBasis: `${100 / tabs}%`,
  minWidth: 'auto',
});
