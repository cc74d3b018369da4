import { useEffect, useRef, type ReactElement } from 'react';
import { Animated, type FlatList, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';

export interface RowsProps<Row> {
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  draw: (row: Row, index: number) => ReactElement | null;
  /** How high a row is, where that is known before. Phones find out by themselves. */
  rowHeight?: ((row: Row) => number) | undefined;
  /** So many rows are drawn at once; the others follow. */
  firstRows?: number | undefined;
  /** What a row looks like that is still to be drawn: a card, unless it begins with somebody's picture. */
  ghost?: 'person' | 'moment' | 'message' | undefined;
  head: ReactElement;
  headStyle?: StyleProp<ViewStyle>;
  /** Stands in the place of the rows while there are none. */
  instead: ReactElement;
  foot: ReactElement;
  /** The place of a row to bring into view; -1 while it isn't there yet. */
  shown?: number | undefined;
  /** The end comes near. */
  onEnd?: (() => void) | undefined;
  /** It begins at its lower end, like a conversation, and goes on above: there is its end, and `onEnd` is called. */
  upwards?: boolean | undefined;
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
    upwards = false,
    scroll,
    ...styles
  } = props;
  const list = useRef<FlatList<Row>>(null);
  // The system turns the whole list upside down, so that its last row is the first.
  const place = shown === undefined || shown < 0 ? undefined : upwards ? rows.length - 1 - shown : shown;
  useEffect(() => {
    if (place !== undefined) list.current?.scrollToIndex({ index: place, viewPosition: 0.5 });
    // eslint-disable-next-line react-hooks/exhaustive-deps -- further rows don't bring it into view again
  }, [shown]);
  return (
    <ScrolledList
      ref={list}
      // It may not know yet how high the rows up to there are.
      onScrollToIndexFailed={({ index, averageItemLength }) => {
        list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
        setTimeout(() => list.current?.scrollToIndex({ index, viewPosition: 0.5 }), 100);
      }}
      data={upwards ? rows.toReversed() : rows}
      inverted={upwards && rows.length > 0}
      {...(upwards && { maintainVisibleContentPosition: { minIndexForVisible: 0, autoscrollToTopThreshold: 100 } })}
      keyExtractor={keyOf}
      renderItem={({ item, index }: { item: Row; index: number }) => draw(item, index)}
      {...(firstRows !== undefined && { initialNumToRender: firstRows })}
      maxToRenderPerBatch={4}
      windowSize={9}
      ListHeaderComponent={upwards ? foot : head}
      ListHeaderComponentStyle={headStyle}
      ListEmptyComponent={instead}
      ListFooterComponent={upwards ? head : foot}
      onEndReached={onEnd}
      onEndReachedThreshold={2}
      {...scroll}
      {...styles}
    />
  );
}
