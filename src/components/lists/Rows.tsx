import type { ReactElement } from 'react';
import { Animated, type FlatList, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';

export interface RowsProps<Row> {
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  draw: (row: Row, index: number) => ReactElement | null;
  /** How high each row is, where all are the same. Phones find out by themselves. */
  rowHeight?: number | undefined;
  /** So many rows are drawn at once; the others follow. */
  firstRows?: number | undefined;
  head: ReactElement;
  headStyle?: StyleProp<ViewStyle>;
  /** Stands in the place of the rows while there are none. */
  instead: ReactElement;
  foot: ReactElement;
  /** The end comes near. */
  onEnd?: (() => void) | undefined;
  scroll: ScrollViewProps;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** A list that tells how far it has been scrolled without asking our code. */
const ScrolledList = Animated.FlatList as unknown as typeof FlatList;

/** The rows of a list, drawn while they are near the window. */
export function Rows<Row>(props: RowsProps<Row>) {
  const {
    rows,
    keyOf,
    draw,
    rowHeight: _,
    firstRows,
    head,
    headStyle,
    instead,
    foot,
    onEnd,
    scroll,
    ...styles
  } = props;
  return (
    <ScrolledList
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item, index }: { item: Row; index: number }) => draw(item, index)}
      {...(firstRows !== undefined && { initialNumToRender: firstRows })}
      maxToRenderPerBatch={4}
      windowSize={9}
      ListHeaderComponent={head}
      ListHeaderComponentStyle={headStyle}
      ListEmptyComponent={instead}
      ListFooterComponent={foot}
      onEndReached={onEnd}
      onEndReachedThreshold={2}
      {...scroll}
      {...styles}
    />
  );
}
