import { createElement, useEffect, useState, type ComponentType } from 'react';

import { lazyImport } from '../../device/lazyImport.ts';

/**
 * A part of a page whose code comes when it is first drawn, or before with `fetch`. It waits by itself: React shows what
 * comes out of a Suspense a third of a second late.
 */
export function later<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  let loaded: ComponentType<Props> | undefined;
  const fetch = () => load().then((module) => (loaded = module.default));
  function Later(props: Props) {
    const [part, setPart] = useState(() => loaded);
    useEffect(() => {
      if (!part) void lazyImport(fetch).then((found) => setPart(() => found));
    }, [part]);
    return part ? createElement(part, props) : null;
  }
  return Object.assign(Later, { fetch });
}
