'use dom';

import type { DOMProps } from 'expo/dom';
import { getDocument, VerbosityLevel, type PDFDocumentProxy, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { WorkerMessageHandler } from 'pdfjs-dist/legacy/build/pdf.worker.mjs';
import {
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  type CSSProperties,
  type KeyboardEvent,
  type MouseEvent,
  type WheelEvent,
} from 'react';

interface Props {
  url: string;
  /** What a page is called, with "_page" and "_pages" in it. */
  pageName: string;
  onOpen: () => void;
  onFail: () => void;
  /** How the web view behaves that phones show it in. */
  dom: DOMProps;
}

interface Book {
  pdf: PDFDocumentProxy;
  /** Width by height of a page. */
  ratio: number;
  rightToLeft: boolean;
}

// The library looks for its reading half here. Named by nobody, that would be left out of the app that others get.
Object.assign(globalThis, { pdfjsWorker: { WorkerMessageHandler } });

/** Pages that are drawn before and after the one that shows. */
const near = 1;
/** Room around a page. */
const margin = 16;

/** Milliseconds without any roll of the wheel after which it turns the next page. */
const wheelRest = 150;
/** The part of the width in the middle that turns no page. */
const still = 0.1;
/** Points by which a mouse moves between down and up that drags nothing. */
const mostOfPress = 12;

/**
 * A document one page at a time, turned by a swipe, the arrow keys, the wheel or a press beside its middle: in a browser
 * a part of the page itself.
 */
export default function PdfPages({ url, pageName, onOpen, onFail }: Props) {
  const [book, setBook] = useState<Book>();
  const [at, setAt] = useState(0);
  const strip = useRef<HTMLDivElement>(null);
  const goal = useRef({ page: 0, set: -Infinity });
  const rolled = useRef(-Infinity);
  const pressed = useRef(0);
  const tellOpen = useEffectEvent(onOpen);
  const tellFailed = useEffectEvent(onFail);

  useEffect(() => {
    const loading = getDocument({ url, isEvalSupported: false, verbosity: VerbosityLevel.ERRORS });
    const open = async () => {
      const pdf = await loading.promise;
      const [first, how] = await Promise.all([pdf.getPage(1), pdf.getViewerPreferences()]);
      const { width, height } = first.getViewport({ scale: 1 });
      setBook({ pdf, ratio: width / height, rightToLeft: JSON.stringify(how).includes('R2L') });
      tellOpen();
    };
    open().catch(() => !loading.destroyed && tellFailed());
    return () => void loading.destroy();
  }, [url]);

  // The keys turn pages at once, unless somebody is already elsewhere. A phone has none, and frames what has the focus.
  useEffect(() => {
    if (book && !('ReactNativeWebView' in window) && document.activeElement === document.body)
      strip.current?.focus({ preventScroll: true });
  }, [book]);

  const turn = (by: number) => {
    if (!book || !strip.current) return;
    // Who turns several pages in a row means the one after that to which the strip is still on its way.
    const from = performance.now() - goal.current.set < 1000 ? goal.current.page : at;
    const page = Math.min(Math.max(from + by, 0), book.pdf.numPages - 1);
    goal.current = { page, set: performance.now() };
    const left = page * strip.current.clientWidth * (book.rightToLeft ? -1 : 1);
    strip.current.scrollTo({ left, behavior: 'smooth' });
  };
  const press = (event: KeyboardEvent) => {
    const ways = { ArrowRight: 1, ArrowLeft: -1, PageDown: 1, PageUp: -1, ' ': 1, Home: -Infinity, End: Infinity };
    const way = (ways as Record<string, number>)[event.key];
    if (!way) return;
    event.preventDefault();
    turn(event.key.startsWith('Arrow') && book?.rightToLeft ? -way : way);
  };

  const roll = ({ deltaX, deltaY, ctrlKey, timeStamp }: WheelEvent) => {
    // Sideways the strip scrolls by itself, and with a key one zooms.
    if (ctrlKey || Math.abs(deltaY) <= Math.abs(deltaX)) return;
    const rested = timeStamp - rolled.current > wheelRest;
    rolled.current = timeStamp;
    if (rested) turn(Math.sign(deltaY));
  };
  const point = ({ clientX, currentTarget }: MouseEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect();
    const beside = (clientX - left) / width - 0.5;
    // A page that is dragged goes where it is dragged.
    const dragged = pressed.current - clientX;
    const way = Math.abs(dragged) > mostOfPress ? dragged : Math.abs(beside) > still / 2 ? beside : 0;
    if (way) turn(Math.sign(way) * (book?.rightToLeft ? -1 : 1));
  };

  const nameOf = (page: number) =>
    pageName.replace('_pages', String(book?.pdf.numPages)).replace('_page', String(page + 1));

  return (
    <div
      ref={strip}
      tabIndex={0}
      // Whoever turns pages by the keys without seeing them hears where they are.
      role="group"
      aria-label={book && nameOf(at)}
      dir={book?.rightToLeft ? 'rtl' : 'ltr'}
      onKeyDown={press}
      onWheel={roll}
      onPointerDown={({ clientX }) => void (pressed.current = clientX)}
      onClick={point}
      onScroll={({ currentTarget }) =>
        setAt(Math.round(Math.abs(currentTarget.scrollLeft) / currentTarget.clientWidth))
      }
      style={styles.strip}
    >
      {book &&
        Array.from({ length: book.pdf.numPages }, (_, index) => (
          <div key={index} style={styles.slot}>
            {Math.abs(index - at) <= near && <Page book={book} number={index + 1} name={nameOf(index)} />}
          </div>
        ))}
    </div>
  );
}

type Words = Awaited<ReturnType<PDFPageProxy['getTextContent']>>;

/** What stands on a page. The library's own way goes through a stream in a loop, which Safari can't. */
async function readWords(page: PDFPageProxy): Promise<string> {
  const reader = (page.streamTextContent() as ReadableStream<Words>).getReader();
  const words: string[] = [];
  for (let part = await reader.read(); !part.done; part = await reader.read())
    words.push(...part.value.items.map((item) => ('str' in item ? item.str : '')));
  return words.join(' ');
}

/** Draws a page as large as there is room, in the pixels of the screen; its words are there for screen readers. */
function Page({ book: { pdf, ratio }, number, name }: { book: Book; number: number; name: string }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [size, setSize] = useState<{ width: number; height: number }>();
  const [words, setWords] = useState('');
  const place = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const room = place.current!;
    const fit = () => {
      const width = Math.floor(Math.min(room.clientWidth - 2 * margin, (room.clientHeight - 2 * margin) * ratio));
      setSize({ width, height: Math.floor(width / ratio) });
    };
    const watch = new ResizeObserver(fit);
    watch.observe(room);
    return () => watch.disconnect();
  }, [ratio]);

  useEffect(() => {
    if (!size || size.width < 1) return;
    let left = false;
    let stop = () => {};
    const draw = async () => {
      const page = await pdf.getPage(number);
      if (left || !canvas.current) return;
      const sharp = Math.min(window.devicePixelRatio || 1, 3);
      const viewport = page.getViewport({ scale: (size.width * sharp) / page.getViewport({ scale: 1 }).width });
      const drawing = page.render({ canvas: canvas.current, viewport });
      stop = () => drawing.cancel();
      const [found] = await Promise.all([readWords(page), drawing.promise]);
      if (!left) setWords(found);
    };
    // A page that is turned away while it is drawn needs no words about it.
    draw().catch((error: unknown) => !left && console.warn('A page of the book is missing.', error));
    return () => {
      left = true;
      stop();
    };
  }, [pdf, number, size]);

  const sharp = Math.min(window.devicePixelRatio || 1, 3);
  return (
    <div ref={place} style={styles.place}>
      {size && (
        <canvas
          ref={canvas}
          role="img"
          aria-label={`${name}. ${words}`}
          width={size.width * sharp}
          height={size.height * sharp}
          style={{ ...size, ...styles.page }}
        />
      )}
    </div>
  );
}

const styles = {
  strip: {
    position: 'absolute',
    inset: 0,
    display: 'flex',
    overflowX: 'auto',
    overflowY: 'hidden',
    scrollSnapType: 'x mandatory',
    scrollbarWidth: 'none',
    overscrollBehaviorX: 'contain',
    outlineOffset: -4,
  },
  slot: { flex: '0 0 100%', height: '100%', scrollSnapAlign: 'center', scrollSnapStop: 'always' },
  place: { width: '100%', height: '100%', display: 'flex', alignItems: 'center', justifyContent: 'center' },
  // The pages of a book from right to left stand in that order; letters are placed on them from the left.
  page: { direction: 'ltr', boxShadow: '0 2px 18px rgba(0, 0, 0, 0.28)', borderRadius: 2, background: '#fff' },
} satisfies Record<string, CSSProperties>;
