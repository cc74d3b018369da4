import { Image } from 'expo-image';
import { useEffect, useRef, useState, type ComponentRef, type ReactElement } from 'react';
import {
  Animated,
  FlatList,
  PanResponder,
  View,
  type KeyDownEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Touch } from '../buttons/Touch.tsx';
import { holdScrolling } from './hold';
import { Lists } from './listStyles.ts';
import { moved } from './moved.ts';

interface Props<Item> {
  items: readonly Item[];
  /** All rows are as high. */
  rowHeight: number;
  /** What a row is called when it is read aloud. */
  nameOf: (item: Item, at: number) => string;
  onSort: (items: Item[]) => void;
  renderItem: (item: Item, at: number) => ReactElement;
  style?: StyleProp<ViewStyle>;
}

/** A row on its way: where it was, and where it would land now. */
interface Way {
  from: number;
  to: number;
}

/** Milliseconds of holding a row until it is lifted. Its grip lifts it at once. */
const hold = 150;
/** A browser would scroll the list with the finger that drags. */
const still = { touchAction: 'none' } as ViewStyle;
/** So near to an edge the list scrolls on by itself. */
const edge = 90;

/** A list that is put in order by dragging rows, or with the arrow keys. */
export function SortableList<Item extends { id: string }>(props: Props<Item>) {
  const { items, rowHeight, nameOf, onSort, renderItem, style } = props;
  const [way, setWay] = useState<Way>();
  const [held, setHeld] = useState<string>();
  const [drag] = useState(() => new Drag(rowHeight, setWay));
  const box = useRef<ComponentRef<typeof View>>(null);
  const list = useRef<FlatList<Item>>(null);
  useEffect(() => holdScrolling(box.current, () => drag.way !== undefined), [drag]);
  // The page may go while a row is held.
  useEffect(() => () => void drag.end(), [drag]);

  const drop = () => {
    const done = drag.end();
    if (done && done.from !== done.to) onSort(moved(items, done.from, done.to));
  };
  const lift = (at: number) => {
    drag.wait();
    box.current?.measureInWindow((_x, top, _width, height) =>
      drag.begin(at, items.length, { top, height }, (offset) =>
        list.current?.scrollToOffset({ offset, animated: false }),
      ),
    );
  };
  const step = (at: number, by: number) => {
    const to = at + by;
    if (to < 0 || to >= items.length) return;
    setHeld(items[at]!.id);
    onSort(moved(items, at, to));
  };

  return (
    <View ref={box} style={[{ flex: 1 }, style]} {...drag.follow(drop)}>
      <FlatList
        ref={list}
        data={items}
        scrollEnabled={!way}
        extraData={way}
        keyExtractor={({ id }) => id}
        getItemLayout={(_, index) => ({ length: rowHeight, offset: rowHeight * index, index })}
        onScroll={({ nativeEvent }) => drag.scrolled(nativeEvent.contentOffset.y)}
        scrollEventThrottle={16}
        renderItem={({ item, index }) => (
          <Row
            height={rowHeight}
            label={`${index + 1}. ${nameOf(item, index)}`}
            focused={held === item.id}
            lifted={way?.from === index ? drag.offset : undefined}
            shifted={shiftOf(index, way)}
            onLift={() => lift(index)}
            onDrop={() => drag.waiting && drop()}
            onStep={(by) => step(index, by)}
          >
            {renderItem(item, index)}
          </Row>
        )}
      />
    </View>
  );
}

/** Rows between the two places make room. */
function shiftOf(at: number, way: Way | undefined): number {
  if (!way || at === way.from) return 0;
  if (at > way.from && at <= way.to) return -1;
  return at < way.from && at >= way.to ? 1 : 0;
}

/** Follows the finger that drags a row. */
class Drag {
  readonly offset = new Animated.Value(0);
  way: Way | undefined;
  /** Held, but not moved yet. */
  waiting = false;
  readonly #height: number;
  readonly #tell: (way: Way | undefined) => void;
  #last = 0;
  #scroll = 0;
  #began = 0;
  #moved = 0;
  #finger = 0;
  #window = { top: 0, height: 0 };
  #timer: ReturnType<typeof setInterval> | undefined;

  constructor(height: number, tell: (way: Way | undefined) => void) {
    this.#height = height;
    this.#tell = tell;
  }

  wait(): void {
    this.waiting = true;
  }

  begin(at: number, count: number, window: { top: number; height: number }, scrollTo: (offset: number) => void): void {
    // The finger may have left already.
    if (!this.waiting) return;
    this.way = { from: at, to: at };
    this.#last = count - 1;
    this.#began = this.#scroll;
    this.#moved = 0;
    this.#window = window;
    this.#finger = window.top + window.height / 2;
    this.offset.setValue(0);
    this.#tell(this.way);
    this.#timer = setInterval(() => {
      const { top, height } = this.#window;
      const before = Math.min(0, this.#finger - top - edge);
      const behind = Math.max(0, this.#finger - top - height + edge);
      const most = (this.#last + 1) * this.#height - height;
      const next = Math.max(0, Math.min(most, this.#scroll + (before + behind) / 5));
      if (next !== this.#scroll) scrollTo(next);
    }, 16);
  }

  scrolled(to: number): void {
    this.#scroll = to;
    if (this.way) this.#place();
  }

  #place(): void {
    const offset = this.#moved + this.#scroll - this.#began;
    this.offset.setValue(offset);
    const { from, to } = this.way!;
    const next = Math.max(0, Math.min(this.#last, from + Math.round(offset / this.#height)));
    if (next !== to) this.#tell((this.way = { from, to: next }));
  }

  end(): Way | undefined {
    const { way } = this;
    clearInterval(this.#timer);
    this.way = undefined;
    this.waiting = false;
    this.#tell(undefined);
    return way;
  }

  follow(drop: () => void) {
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: () => this.way !== undefined,
      onPanResponderGrant: () => (this.waiting = false),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_, { dy, moveY }) => {
        if (!this.way) return;
        this.#moved = dy;
        this.#finger = moveY;
        this.#place();
      },
      onPanResponderRelease: drop,
      onPanResponderTerminate: drop,
    }).panHandlers;
  }
}

interface RowProps {
  height: number;
  label: string;
  focused: boolean;
  lifted: Animated.Value | undefined;
  shifted: number;
  onLift: () => void;
  onDrop: () => void;
  onStep: (by: number) => void;
  children: ReactElement;
}

function Row({ height, label, focused, lifted, shifted, onLift, onDrop, onStep, children }: RowProps) {
  const styles = useStyle(Lists);
  const { faint } = useTheme();
  const touch = useRef<ComponentRef<typeof Touch>>(null);
  // A browser lets go of the focus when it puts the row elsewhere.
  useEffect(() => {
    if (focused) touch.current?.focus();
  }, [focused, label]);
  const byKey = (event: KeyDownEvent) => {
    const by = { ArrowUp: -1, ArrowDown: 1 }[event.nativeEvent.key];
    if (!by) return;
    event.preventDefault();
    onStep(by);
  };
  return (
    <Animated.View
      style={[
        { height, transform: [{ translateY: lifted ?? shifted * height }] },
        lifted && { zIndex: 1, elevation: 4 },
      ]}
    >
      <Touch
        ref={touch}
        aria-label={label}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1)}
        delayLongPress={hold}
        onLongPress={onLift}
        onPressOut={() => setTimeout(onDrop)}
        onKeyDown={byKey}
        style={[styles.sortable, lifted && styles.lifted]}
      >
        {children}
        <View
          onStartShouldSetResponder={() => true}
          onResponderGrant={onLift}
          onResponderRelease={onDrop}
          onResponderTerminate={() => setTimeout(onDrop)}
          style={[styles.grip, still]}
        >
          <Image source={IMAGES.grip} tintColor={faint} accessibilityLabel="" style={{ width: 20, height: 20 }} />
        </View>
      </Touch>
    </Animated.View>
  );
}
