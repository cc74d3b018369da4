'use dom';

import { useDOMImperativeHandle, type DOMImperativeFactory, type DOMProps } from 'expo/dom';
import { useEffect, useEffectEvent, useRef, type Ref } from 'react';
import type { FromPage, ToPage } from '../../richtext/messages.ts';
import { openPage } from '../../richtext/page/page.ts';
import { pageStyle } from '../../richtext/page/style.ts';
import { FONTS, loadFonts } from '../../theme/fonts';

const style = `${pageStyle}
.rich-text{font-family:${FONTS.fontRegular}}
.rich-text :is(h1,h2,h3,h4,h5,h6,b){font-family:${FONTS.fontBold}}
.rich-text i{font-family:${FONTS.fontItalic}}
`;

interface Props {
  /** Its one command, `receive`, takes a `ToPage`. */
  ref: Ref<DOMImperativeFactory>;
  /** The page can hear. On phones it begins anew when the system has taken its memory. */
  onReady: () => void;
  tell: (message: FromPage) => void;
  /** How the web view behaves that phones show it in. */
  dom: DOMProps;
}

/** The text that is written: in a browser a part of the app's own page, on phones the same in a web view. */
export default function EditorPage({ ref, onReady, tell }: Props) {
  const place = useRef<HTMLDivElement>(null);
  const page = useRef<ReturnType<typeof openPage>>(null);
  const hear = useEffectEvent(tell);
  const ready = useEffectEvent(onReady);

  useDOMImperativeHandle(
    ref,
    () => ({ receive: (message) => page.current?.receive(message as unknown as ToPage) }),
    [],
  );
  useEffect(() => {
    if (!place.current) return;
    // A web view begins without the app's fonts.
    void loadFonts();
    const opened = openPage(place.current, (message) => hear(message));
    page.current = opened;
    ready();
    return () => opened.close();
  }, []);

  return (
    <>
      <style href="rich-text" precedence="default">
        {style}
      </style>
      <div ref={place} style={{ width: '100%' }} />
    </>
  );
}
