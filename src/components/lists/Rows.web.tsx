import { memo, useEffect, useLayoutEffect, useMemo, useRef, useState, type ReactElement, type RefObject } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { wantsNoMotion } from '../../device/motion.web.ts';
import { RADIUS, useTheme } from '../../theme/index.ts';
import { useFrame } from '../../theme/sizes.ts';
import { Nearness, type RowState } from './nearness.ts';
import type { RowsProps } from './Rows.tsx';

interface PlaceProps<Row> extends Pick<RowsProps<Row>, 'draw'> {
  row: Row;
  rowHeight: number | undefined;
  index: number;
  /** Drawn as soon as it is there. */
  first: boolean;
  /** Its key. */
  name: string;
  /** Room above it. */
  gap: number;
  ghost: ReactElement;
  nearness: Nearness;
}

const column = { display: 'flex', flexDirection: 'column', flexShrink: 0 } as const;
/** What is seen of rows by whoever scrolls faster than they can be drawn: a card, or where somebody's picture comes. */
const GHOSTS = {
  card: { flex: 1, marginBlock: 8, borderRadius: RADIUS.book },
  person: { width: 40, height: 40, marginBlock: 12, borderRadius: 20 },
  moment: { flex: 1, marginBlock: '0 24px', borderRadius: RADIUS.photo },
  message: { width: '60%', marginBlock: 3, marginInlineStart: 38, borderRadius: 10, opacity: 0.5 },
};
/** Beside the line that leads through a journal. */
const besideLine = (narrow: boolean) => ({ marginInline: narrow ? 'calc(11% + 15px) 10px' : 'calc(20% + 25px) 20%' });
/** What the browser has painted of a row stays while others come and go. */
const APART = { isolation: 'isolate' } as const;
/** The browser counts from the lower edge then: what comes above moves nothing. */
const UPWARDS = { flexDirection: 'column-reverse' } as const;
/** So many rows stand together: when one changes, the browser arranges its group anew and not the whole list. */
const together = 20;

/**
 * Milliseconds after which rows before one that is brought into view count as read and drawn: a long journal comes page
 * by page. In a chat, whoever has looked at a message soon writes the next one, which has to stay in view.
 */
const settling = { down: 20_000, up: 3000 };

/** Scrolls a row to the top of the list, below what stays there of the head. Gives what ends that. */
function bringIntoView(content: HTMLElement, key: string, upwards: boolean): () => void {
  const head = content.firstElementChild as HTMLElement;
  const { position, top } = getComputedStyle(head);
  const covered = position === 'sticky' ? head.offsetHeight + parseFloat(top) : 0;
  const list = content.parentElement!;
  let settled: ReturnType<typeof setTimeout>;
  // Rows come before it, or turn out higher or lower than they seemed.
  const observer = new ResizeObserver(() => {
    clearTimeout(settled);
    settled = setTimeout(stop, settling[upwards ? 'up' : 'down']);
    // With so many that it stands in another group, it is another element.
    const row = content.querySelector<HTMLElement>(`[data-row="${CSS.escape(key)}"]`);
    if (!row) return;
    // The browser's own way would also scroll what lies around the list.
    list.scrollBy(0, row.getBoundingClientRect().top - list.getBoundingClientRect().top - covered);
  });
  const stop = () => observer.disconnect();
  observer.observe(content);
  // The scroll bar belongs to the list.
  for (const event of ['wheel', 'pointerdown', 'keydown']) list.addEventListener(event, stop, { once: true });
  return stop;
}

/** Milliseconds in which rows make room for new ones above them. */
const makingRoom = 250;

/**
 * New rows at the top of a list, such as journals from another device, push all others down. They glide there, from where
 * somebody may be looking at them.
 */
function useMakingRoom(rows: RefObject<HTMLElement | null>, first: string | undefined): void {
  const before = useRef(first);
  useLayoutEffect(() => {
    const last = before.current;
    before.current = first;
    if (!last || last === first || wantsNoMotion()) return;
    const all = [...(rows.current?.querySelectorAll<HTMLElement>('[data-row]') ?? [])];
    const at = all.findIndex(({ dataset }) => dataset['row'] === last);
    if (at < 1) return;
    const way = all[at]!.getBoundingClientRect().top - all[0]!.getBoundingClientRect().top;
    const time = { duration: makingRoom, easing: 'ease-out' };
    for (const row of all.slice(0, at)) row.animate([{ opacity: 0 }, { opacity: 1 }], time);
    for (const row of all.slice(at, at + together))
      row.animate([{ transform: `translateY(${-way}px)` }, { transform: 'none' }], time);
  }, [rows, first]);
}

/** Where a row stands: drawn while it is near the window, otherwise as much room as it takes. */
const Place = memo(function Place<Row>({
  row,
  index,
  draw,
  rowHeight,
  first,
  name,
  gap,
  ghost,
  nearness,
}: PlaceProps<Row>) {
  const element = useRef<HTMLDivElement>(null);
  // New rows above it don't make it another one.
  const [start] = useState<RowState>({ near: first });
  const [state, tell] = useState(start);
  // What has just been written may stand here before the list is asked to show it.
  const [drawn, setDrawn] = useState(first);
  if (first !== drawn) {
    setDrawn(first);
    if (first && !state.near) tell({ near: true });
  }
  const { near, height = rowHeight ?? nearness.usual } = state;
  useEffect(() => nearness.watch(element.current!, { near: start.near, tell }), [nearness, start]);
  // Also when it was told to leave and to stay before it was drawn again.
  useLayoutEffect(() => {
    if (state.near) nearness.drawn(element.current!);
  }, [state, nearness]);
  return (
    <div ref={element} data-row={name} style={{ ...column, ...(near ? APART : { height }), marginTop: gap }}>
      {near ? draw(row, index) : ghost}
    </div>
  );
}) as <Row>(props: PlaceProps<Row>) => ReactElement;

/**
 * The number of the first row. Rows that come before it count backwards, so that all others keep their numbers, and with
 * them their places.
 */
function useFirstNumber<Row>(rows: readonly Row[], keyOf: (row: Row) => string): number {
  const first = rows[0] && keyOf(rows[0]);
  const [known, learn] = useState({ first, number: 0 });
  if (known.first === first) return known.number;
  const before = rows.findIndex((row) => keyOf(row) === known.first);
  const number = known.number - Math.max(0, before);
  learn({ first, number });
  return number;
}

/**
 * The rows of a list in the browser, which tells by itself which of them are near the window: scrolling runs no code but
 * what draws a new row. The toolkit's own list asks every row anew with every step.
 */
export function Rows<Row>(props: RowsProps<Row>) {
  const {
    rows,
    keyOf,
    draw,
    rowHeight,
    firstRows = 10,
    ghost: kind = 'card',
    head,
    headStyle,
    instead,
    foot,
    shown,
    onEnd,
    upwards = false,
    scroll,
    style,
    ...styles
  } = props;
  const [nearness] = useState(() => new Nearness());
  const { book } = useTheme();
  const narrow = useFrame().width < 640;
  const ghost = useMemo(
    () => (
      <div data-waiting style={{ ...column, flex: 1 }}>
        <div style={{ ...GHOSTS[kind], ...(kind === 'moment' && besideLine(narrow)), backgroundColor: book }} />
      </div>
    ),
    [kind, book, narrow],
  );
  const end = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!onEnd || !rows.length) return;
    const rootMargin = upwards ? '200% 0px 0px 0px' : '0px 0px 200% 0px';
    const ahead = { root: end.current!.parentElement!.parentElement, rootMargin };
    // After a leap it is told at once where the end was before and where it is now.
    const observer = new IntersectionObserver((seen) => seen.at(-1)!.isIntersecting && onEnd(), ahead);
    observer.observe(end.current!);
    return () => observer.disconnect();
  }, [onEnd, rows, upwards]);
  const [wanted, want] = useState<string>();
  // It comes into view also when nobody asks for it any more by the time that the rows before it have come.
  const key = shown === undefined || shown < 0 ? wanted : keyOf(rows[shown]!);
  if (key !== wanted) want(key);
  useEffect(
    () => (wanted === undefined ? undefined : bringIntoView(end.current!.parentElement!, wanted, upwards)),
    [wanted, upwards],
  );
  const { gap, rowGap = gap } = StyleSheet.flatten(styles.contentContainerStyle) ?? {};
  const counted = useFirstNumber(rows, keyOf);
  const number = upwards ? counted : 0;
  const all = useRef<HTMLDivElement>(null);
  // Where something is pinned, the first row is not alone.
  useMakingRoom(all, upwards || headStyle || !rows[0] ? undefined : keyOf(rows[0]));
  /** Those with which the list begins, and one that is brought into view with what follows it. */
  const isFirst = (at: number) =>
    (upwards ? at >= rows.length - firstRows : at < firstRows) ||
    (wanted !== undefined && rows.slice(Math.max(0, at - 1), at + 1).some((row) => keyOf(row) === wanted));
  const from = Math.floor(number / together);
  const groups = Array.from(
    { length: Math.ceil((number + rows.length) / together) - from },
    (_, at) => (from + at) * together - number,
  );
  return (
    <ScrollView {...scroll} {...styles} style={[style, upwards && UPWARDS]}>
      {upwards && <div ref={end} style={column} />}
      <View style={headStyle}>{head}</View>
      {rows.length ? (
        // Blocks: in a column that may stretch, the browser would measure every row anew with each that changes.
        <div ref={all}>
          {groups.map((start) => (
            <div key={start + number} style={{ isolation: 'isolate' }}>
              {rows.slice(Math.max(0, start), start + together).map((row, at) => (
                <Place
                  key={keyOf(row)}
                  row={row}
                  index={Math.max(0, start) + at + number}
                  draw={draw}
                  rowHeight={rowHeight?.(row)}
                  first={isFirst(Math.max(0, start) + at)}
                  name={keyOf(row)}
                  gap={start + at > 0 ? Number(rowGap ?? 0) : 0}
                  ghost={ghost}
                  nearness={nearness}
                />
              ))}
            </div>
          ))}
        </div>
      ) : (
        instead
      )}
      <div ref={upwards ? undefined : end} style={column}>
        {foot}
      </div>
    </ScrollView>
  );
}
