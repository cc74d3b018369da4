import { useEffect, useRef, type ReactElement } from 'react';
import { Animated, type FlatList, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';

export interface RowsProps<Row> {
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  draw: (row: Row, index: number) => ReactElement | null;
  /** How high each row is, where all are the same. Phones find out by themselves. */
  rowHeight?: number | undefined;
  /** So many rows are drawn at once; the others follow. */
  firstRows?: number | undefined;
  /** What a row looks like that is still to be drawn: a card, unless it begins with somebody's picture. */
  ghost?: 'person' | 'moment' | undefined;
  head: ReactElement;
  headStyle?: StyleProp<ViewStyle>;
  /** Stands in the place of the rows while there are none. */
  instead: ReactElement;
  foot: ReactElement;
  /** The place of a row to bring into view. */
  shown?: number | undefined;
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
    ghost: __,
    head,
    headStyle,
    instead,
    foot,
    shown,
    onEnd,
    scroll,
    ...styles
  } = props;
  const list = useRef<FlatList<Row>>(null);
  useEffect(() => {
    if (shown !== undefined) list.current?.scrollToIndex({ index: shown, viewPosition: 0.5 });
  }, [shown]);
  return (
    <ScrolledList
      ref={list}
      // It may not know yet how high the rows up to there are.
      onScrollToIndexFailed={({ index, averageItemLength }) => {
        list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
        setTimeout(() => list.current?.scrollToIndex({ index, viewPosition: 0.5 }), 100);
      }}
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
