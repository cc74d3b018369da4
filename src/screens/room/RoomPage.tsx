'use dom';

import type { DOMProps } from 'expo/dom';
import { useEffect, useEffectEvent, useRef, useState, type CSSProperties } from 'react';

import { FONTS, loadFonts } from '../../theme/fonts';
import { openGallery, type Gallery, type Walk } from './scene.ts';

/**
 * Under 'use dom' these values cross into a web view on phones, so they have to be plain data that
 * can be serialized.
 */
interface Props {
  gallery: Gallery;
  words: { next: string; previous: string; failed: string };
  /** The way goes on to the left. */
  rightToLeft: boolean;
  /** How the web view behaves that phones show it in. */
  dom: DOMProps;
}

/** The gallery with its buttons: in a browser a part of the page, on phones the same in a web view. */
export default function RoomPage({ gallery, words, rightToLeft }: Props) {
  const place = useRef<HTMLDivElement>(null);
  // Empty until the letters have come or 1.5 seconds are over, and also when the gallery couldn't
  // be opened.
  const walk = useRef<Walk>(null);
  // -1 is the entrance, where the foot shows title and author of the whole gallery.
  const [at, setAt] = useState(-1);
  const [failed, setFailed] = useState(false);
  // Without moments this is -1 too, so both buttons are disabled at the entrance.
  const last = gallery.moments.length - 1;
  const go = (index: number) => {
    const next = Math.min(Math.max(index, -1), last);
    // An open walk reports the new place through setAt by itself. Without one the state is set
    // here, so the words can still be paged through.
    if (walk.current) walk.current.go(next);
    else setAt(next);
  };
  // Sees the latest place and direction at each key press, though the effect below registers its
  // listener only once for each gallery.
  const press = useEffectEvent(({ key }: KeyboardEvent) => {
    // From picture 2, the right arrow leads to 3, or to 1 where the way goes on to the left.
    const on = rightToLeft ? -1 : 1;
    if (key === 'ArrowRight') go(at + on);
    if (key === 'ArrowLeft') go(at - on);
  });

  // Hangs on the identity of the gallery: another object, even with equal content, closes the walk
  // and builds a new one.
  useEffect(() => {
    let left = false;
    const listen = (event: KeyboardEvent) => press(event);
    window.addEventListener('keydown', listen);
    // Titles are painted onto the walls, so their letters have to be there.
    void Promise.race([loadFonts(), new Promise((resolve) => setTimeout(resolve, 1500))]).then(() => {
      // The wait may end after the cleanup. A gallery opened then would have nobody to close it.
      if (left || !place.current) return;
      try {
        walk.current = openGallery(place.current, gallery, setAt);
      } catch {
        // The renderer throws where the browser gives it no WebGL. From then on the first picture
        // of the moment is shown flat, or the message if it has none.
        setFailed(true);
      }
    });
    // Closing comes with the end of the listener, and emptying the ref keeps go from calling a
    // closed walk.
    return () => {
      left = true;
      window.removeEventListener('keydown', listen);
      walk.current?.close();
      walk.current = null;
    };
  }, [gallery]);

  // Undefined at the entrance, as no moment has the index -1.
  const shown = gallery.moments[at];
  return (
    <div style={styles.page}>
      <div ref={place} style={styles.room} />
      {failed &&
        (shown?.pictures[0] ? (
          <img alt="" src={shown.pictures[0]} style={styles.flat} />
        ) : (
          <p style={styles.failed}>{words.failed}</p>
        ))}
      <div dir={rightToLeft ? 'rtl' : 'ltr'} style={styles.foot}>
        <button aria-label={words.previous} disabled={at < 0} onClick={() => go(at - 1)} style={styles.button}>
          <Arrow turned={!rightToLeft} />
        </button>
        <div role="status" dir="auto" tabIndex={0} style={styles.words}>
          <strong style={styles.title}>{shown ? shown.title : gallery.title}</strong>
          <span style={styles.note}>{shown ? shown.note : gallery.author}</span>
          {shown?.text && <span style={styles.text}>{shown.text}</span>}
        </div>
        <button aria-label={words.next} disabled={at === last} onClick={() => go(at + 1)} style={styles.button}>
          <Arrow turned={rightToLeft} />
        </button>
      </div>
    </div>
  );
}

/**
 * Drawn pointing right and mirrored when turned. So "previous" is turned where one reads from the
 * left, and "next" where one reads from the right.
 */
const Arrow = ({ turned = false }) => (
  <svg
    aria-hidden
    width="22"
    height="22"
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    strokeWidth="2.2"
    strokeLinecap="round"
    strokeLinejoin="round"
    style={turned ? { transform: 'scaleX(-1)' } : {}}
  >
    <path d="M9 5l7 7-7 7" />
  </svg>
);

const styles = {
  page: {
    position: 'absolute',
    inset: 0,
    overflow: 'hidden',
    background: '#efe9dd',
    fontFamily: FONTS.fontRegular,
  },
  room: { position: 'absolute', inset: 0 },
  failed: { position: 'absolute', inset: 0, margin: 'auto', height: 60, textAlign: 'center', color: '#2b2a28' },
  flat: {
    position: 'absolute',
    inset: 24,
    width: 'calc(100% - 48px)',
    height: 'calc(100% - 200px)',
    objectFit: 'contain',
  },
  foot: {
    position: 'absolute',
    insetInline: 0,
    bottom: 0,
    boxSizing: 'border-box',
    width: '100%',
    maxWidth: 720,
    margin: '0 auto',
    padding: 16,
    display: 'flex',
    alignItems: 'flex-end',
    gap: 12,
  },
  button: {
    flex: '0 0 48px',
    height: 48,
    display: 'grid',
    placeItems: 'center',
    border: 0,
    borderRadius: 24,
    background: '#fff',
    color: '#2b2a28',
    boxShadow: '0 2px 10px rgba(40, 30, 20, 0.25)',
    cursor: 'pointer',
  },
  words: {
    flex: 1,
    display: 'flex',
    flexDirection: 'column',
    gap: 2,
    maxHeight: 150,
    overflowY: 'auto',
    padding: '10px 16px',
    borderRadius: 16,
    background: 'rgba(255, 255, 255, 0.94)',
    color: '#2b2a28',
    boxShadow: '0 2px 10px rgba(40, 30, 20, 0.18)',
  },
  title: { fontSize: 17, fontFamily: FONTS.fontBold },
  note: { fontSize: 13, color: '#6d675e' },
  text: { fontSize: 15, lineHeight: 1.45, whiteSpace: 'pre-line' },
} satisfies Record<string, CSSProperties>;
