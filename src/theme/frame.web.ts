import { isDesktop } from '../device/kind';
import type { Frame } from './frame.ts';

/**
 * A browser window stands for the whole display: half a wide monitor is a tablet held upright, and so is a low window
 * on a desktop, where nobody turns a phone. The page's own box is measured, not the part of it that is visible, so that
 * an on-screen keyboard changes nothing.
 */
export function measure(): Frame {
  const { clientWidth: width, clientHeight: height } = document.documentElement;
  return { width, height, landscape: width >= height && (width >= 1024 || !isDesktop()) };
}

export function watch(listener: () => void): void {
  window.addEventListener('resize', listener);
}
