import type { ViewStyle } from 'react-native';

/** The room of one tab among so many. Phones know no width that a name needs at least: theirs scroll sideways sooner. */
export const roomOf = (tabs: number): ViewStyle => ({ minWidth: `${100 / tabs}%` });
