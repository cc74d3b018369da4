import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { Loader } from '../loaders/Loader.tsx';
import type { WebPageProps } from './WebPage';

/** A page of the web within one of the app's. */
export function WebPage({ url, html, title, onMessage }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [loading, setLoading] = useState(true);
  const hear = useEffectEvent(({ data, source, origin }: MessageEvent<unknown>) => {
    const page = frame.current?.contentWindow;
    if (!page || source !== page || typeof data !== 'string' || !data) return;
    // A browser tells the whole address only of pages from the app's own server.
    onMessage?.(data, origin === location.origin ? page.location.href : origin);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  return (
    <>
      <iframe
        ref={frame}
        {...(url ? { src: url } : { srcDoc: html, sandbox: 'allow-same-origin' })}
        title={title}
        onLoad={({ currentTarget: { contentDocument } }) => {
          // Documents of the app's own are set in its typeface.
          const fonts = document.getElementById('fonts');
          if (!url && fonts) contentDocument?.head.append(fonts.cloneNode(true));
          setLoading(false);
        }}
        style={{ flex: 1, width: '100%', border: 0 }}
      />
      {loading && <Loader />}
    </>
  );
}
