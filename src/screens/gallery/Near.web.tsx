import { Activity, startTransition, useEffect, useRef, useState, type ReactNode } from 'react';

/** Draws what comes into sight. What has left it follows a change of theme or language later, when there is time. */
export function Near({ children }: { children: ReactNode }) {
  const place = useRef<HTMLDivElement>(null);
  const [{ near, height }, see] = useState<{ near?: boolean; height: number }>({ height: 400 });

  useEffect(() => {
    const watcher = new IntersectionObserver(([entry]) => {
      const { isIntersecting, boundingClientRect } = entry!;
      startTransition(() =>
        see((before) =>
          isIntersecting === Boolean(before.near)
            ? before
            : { near: isIntersecting, height: boundingClientRect.height || before.height },
        ),
      );
    });
    watcher.observe(place.current!);
    return () => watcher.disconnect();
  }, []);

  return (
    <div ref={place} style={near ? undefined : { height }}>
      {near !== undefined && <Activity mode={near ? 'visible' : 'hidden'}>{children}</Activity>}
    </div>
  );
}
