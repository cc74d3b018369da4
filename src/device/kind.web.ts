/** The smaller side from which a screen has room for a tablet's layouts. */
const TABLET_SIDE = 600;

/** Whether a finger does the pointing. Laptops whose screen can also be touched keep their mouse, and are none. */
const isTouchDevice = () => typeof matchMedia === 'function' && matchMedia('(pointer: coarse)').matches;

/** A desktop window has a tablet's room as long as it is wide, so it gets the same layouts. */
export const isTablet = (): boolean =>
  (isTouchDevice() ? Math.min(screen.width, screen.height) : window.innerWidth) >= TABLET_SIDE;

export const isDesktop = (): boolean => !isTouchDevice();
