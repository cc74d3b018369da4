import { memo, useEffect, useState, type ReactElement } from 'react';
import { Text, View, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';

import type { Listed } from '../../api/read.ts';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { TextButton } from '../header/TextButton.tsx';
import { Loader } from '../loaders/Loader.tsx';
import { Instead, useTrouble, type Empty } from './Instead.tsx';
import { follow, Pinned, pinnedStyle, type Pin } from './pin';
import { Refresh } from './Refresh';
import { Rows } from './Rows';

interface Props<Item> {
  list: Listed<Item>;
  renderItem: (item: Item, index: number) => ReactElement | null;
  /** Tells records apart; their id, unless said otherwise. */
  keyOf?: (item: Item) => string;
  /** More than one makes a grid. */
  columns?: number;
  /** Room between the cells of a grid. */
  gap?: number;
  /** What an empty list says, and what can be done about it. */
  empty: Empty;
  /** Scroll along, above and below the items; the header also while there are none. */
  header?: ReactElement | null;
  footer?: ReactElement | null;
  /** In a list of one column. */
  pin?: Pin;
  /** Drawn while the first items are on their way. */
  placeholder?: ReactElement;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** How high a row with these items is, where that is known before. */
  rowHeight?: (row: readonly Item[]) => number;
  /** So many rows are there from the first moment; the others are drawn as they come near. */
  firstRows?: number;
  /** Rows that begin with somebody's picture look like that before they are drawn. */
  ghost?: 'person' | 'moment' | 'message' | undefined;
  /** The key of a record to bring into view. */
  shown?: string | undefined;
  /** Begins at its lower end, like a conversation, and goes on above. */
  upwards?: boolean;
  /** Anything else that a scrolled view takes, such as `onScroll`. */
  more?: ScrollViewProps;
}

interface CellsProps<Item> extends Required<Pick<Props<Item>, 'renderItem' | 'keyOf' | 'columns' | 'gap'>> {
  items: readonly Item[];
  /** The place of the first one. */
  at: number;
  /** Holds their keys while they are drawn. */
  drawn: Set<string> | undefined;
}

function Cells<Item>({ items, at, columns, gap, renderItem, keyOf, drawn }: CellsProps<Item>) {
  useEffect(() => {
    const keys = items.map(keyOf);
    keys.forEach((key) => drawn?.add(key));
    return () => keys.forEach((key) => drawn?.delete(key));
  }, [items, keyOf, drawn]);
  if (columns === 1) return renderItem(items[0]!, at);
  // The last row is filled up, so that its cells are no wider than the others.
  const gaps = Array.from({ length: columns - items.length }, (_, place) => (
    <View key={`gap ${place}`} style={{ flex: 1 }} />
  ));
  return (
    <View style={{ flexDirection: 'row', gap }}>
      {items.map((item, place) => (
        <View key={keyOf(item)} style={{ flex: 1 }}>
          {renderItem(item, at + place)}
        </View>
      ))}
      {gaps}
    </View>
  );
}

/** Lists are read again and again. A row with the same records as before stays as it is. */
const Row = memo(Cells) as typeof Cells;

/** Cuts a list into rows. Where the records are still the same, so is their row. */
function rowCutter<Item>() {
  let last: (readonly Item[])[] = [];
  return (items: readonly Item[], columns: number): readonly (readonly Item[])[] =>
    (last = Array.from({ length: Math.ceil(items.length / columns) }, (_, at) => {
      const row = items.slice(at * columns, (at + 1) * columns);
      const before = last[at];
      return before?.length === row.length && row.every((item, place) => item === before[place]) ? before : row;
    }));
}

const idOf = (item: unknown) => String((item as { id?: unknown }).id);

/**
 * The list of every page: its first page, the next ones as somebody comes near the end, pulled down to be read again,
 * and what stands in its place when there is nothing yet or the server can't be reached.
 */
export function PagedList<Item>(props: Props<Item>) {
  const {
    list,
    renderItem,
    keyOf = idOf,
    columns = 1,
    gap = 12,
    empty,
    header,
    footer,
    pin,
    placeholder,
    upwards,
  } = props;
  const { items, failed, again, end } = list;
  const styles = useStyle(Page);
  const [cut] = useState(() => rowCutter<Item>());
  const [pulled, setPulled] = useState(false);
  const refresh = () => {
    setPulled(true);
    again();
    // What the server says shows by itself; the ring only tells that the pull was understood.
    setTimeout(() => setPulled(false), 700);
  };

  const further = (
    <>
      {/* It keeps its room between one page and the next, so that nothing moves. */}
      {list.more && end !== 'failed' && <View style={styles.end}>{end === 'loading' && <Loader size="small" />}</View>}
      {end === 'failed' && <Trouble onPress={list.more} />}
    </>
  );
  // The page says so already, and the list is read again with the network.
  const offline = useMain(({ netState }) => netState === false);
  const head = (
    <>
      {header}
      {upwards && further}
      {failed && !offline && items.length > 0 && <Trouble onPress={again} />}
    </>
  );
  const shown = items.findIndex((item) => keyOf(item) === props.shown);
  const instead = <Instead read={list} empty={empty} placeholder={placeholder} />;

  return (
    <Rows
      key={columns}
      rows={cut(items, columns)}
      keyOf={([first]) => keyOf(first!)}
      draw={(row, index) => (
        <>
          {pin && index === 0 && head}
          <Row
            items={row}
            at={index * columns}
            columns={columns}
            gap={gap}
            renderItem={renderItem}
            keyOf={keyOf}
            drawn={list.drawn}
          />
        </>
      )}
      rowHeight={props.rowHeight}
      firstRows={props.firstRows}
      ghost={props.ghost}
      head={pin ? <Pinned {...pin} /> : head}
      headStyle={pin && pinnedStyle(pin.distance)}
      instead={
        pin ? (
          <>
            {head}
            {instead}
          </>
        ) : (
          instead
        )
      }
      foot={
        <>
          {!upwards && further}
          {items.length > 0 && footer}
        </>
      }
      shown={props.shown === undefined ? undefined : Math.floor(shown / columns)}
      // What could not be read is asked for again by a press, or once the list is read anew.
      onEnd={end === 'failed' ? undefined : list.more}
      upwards={upwards}
      scroll={{
        ...(!upwards && { refreshControl: <Refresh refreshing={pulled} onRefresh={refresh} /> }),
        keyboardShouldPersistTaps: 'handled',
        ...(pin && { onScroll: follow(pin), scrollEventThrottle: 16 }),
        ...props.more,
      }}
      style={props.style}
      contentContainerStyle={[{ flexGrow: 1 }, columns > 1 ? styles.grid : styles.column, props.contentStyle]}
    />
  );
}

/** A part of the list could not be read. */
function Trouble({ onPress }: { onPress: (() => void) | undefined }) {
  const styles = useStyle(Page);
  const texts = useStrings();
  const trouble = useTrouble();
  return (
    <View role="alert" style={styles.trouble}>
      <Text style={styles.troubleText}>{trouble}</Text>
      <TextButton small title={texts.tryAgain} onPress={onPress} />
    </View>
  );
}
