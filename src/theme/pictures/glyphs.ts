/*
 * Puts together SVG text for marks that are drawn here by hand, from the shape helpers of
 * homeGlyphs. Each string is complete once the module loads, but `currentColor` stays in it until
 * `icon` swaps in a real colour. Parts with a fixed colour keep it whatever `icon` is given. Later
 * shapes cover earlier ones, so the order within a body matters.
 */
import { disc, glyph, line, white } from './homeGlyphs.ts';

/** Arrows that fill a narrow frame. */
export const chevronRight = glyph(line('M1.5 1.5L6.5 7L1.5 12.5'), '0 0 8 14');
/**
 * A stroke of 2 reaches one unit beyond its path: from 1.5 to 12.5 it covers 0.5 to 13.5, just
 * inside the width of 14.
 */
export const chevronDown = glyph(line('M1.5 1.5L7 6.5L12.5 1.5'), '0 0 14 8');

/** Filled marks, which say "chosen" at a glance where the open ones say "may be chosen". */
export const boxChecked = glyph(
  `<rect x="2" y="2" width="20" height="20" rx="5" fill="currentColor"/>${white('M7 12.5L10.5 16L17 8.5')}`,
);
/**
 * The white disc lies underneath and shows as a ring 1.5 wide around the coloured one.
 */
export const discChecked = glyph(
  `<circle cx="12" cy="12" r="11.5" fill="#fff"/>${disc(10)}${white('M7.5 12.5L10.5 15.5L16.5 9')}`,
);
/**
 * The ring covers radius 9 to 11 and the dot ends at 5.5; the gap between stays transparent.
 */
export const radioOn = glyph(`<circle cx="12" cy="12" r="10" stroke="currentColor" stroke-width="2"/>${disc(5.5)}`);

/** "No colour" among the colours. */
export const noColor = glyph(`
  <rect x="2" y="2" width="20" height="20" rx="7" fill="#fff" stroke="#ABABAB" stroke-width="1.5"/>
  <path d="M5 19L19 5" stroke="#E41414" stroke-width="2"/>`);

export const paints = glyph(`
  <path d="M12 2a10 10 0 0 0 0 20c2 0 2.6-1.4 2-2.8-.9-2 .1-3.7 2.2-3.7H18c2.5 0 4-1.7 4-4C22 6 17.5 2 12 2Z"
    fill="#F6D8B8" stroke="#B5794A" stroke-width="1.2"/>
  <circle cx="7" cy="11" r="1.9" fill="#E8643C"/>
  <circle cx="9" cy="6.8" r="1.9" fill="#FFC94A"/>
  <circle cx="14" cy="6" r="1.9" fill="#33B041"/>
  <circle cx="18" cy="9.5" r="1.9" fill="#23A3DD"/>
  <circle cx="8" cy="15.5" r="1.9" fill="#8265CA"/>`);

/** The marks of other companies' accounts, in the colours that they ask for. */
export const facebook = glyph(
  '<path d="M15.5 5H14.5A4 4 0 0 0 10.5 9V20M7 12H15" stroke="currentColor" stroke-width="3.2" stroke-linecap="butt"/>',
);
/**
 * The stem runs down to 23, the disc's lower edge, and ends flat there.
 */
export const facebookDisc = glyph(`${disc(11)}
  <path d="M16.5 6.5H15.5A3.2 3.2 0 0 0 12.5 9.7V23M8.7 13.3H16.3" stroke="#fff" stroke-width="2.8"
    stroke-linecap="butt"/>`);
/**
 * Neighbouring arcs overlap slightly, since flat ends that merely met could show a gap.
 */
export const google = glyph(`
  <g stroke-width="4" stroke-linecap="butt">
    <path d="M18.4 5.7A9 9 0 0 0 4.1 7.7" stroke="#EA4335"/>
    <path d="M4.2 7.5A9 9 0 0 0 4.2 16.5" stroke="#FBBC05"/>
    <path d="M4.1 16.3A9 9 0 0 0 18 18.7" stroke="#34A853"/>
    <path d="M17.8 18.9A9 9 0 0 0 21 12H12" stroke="#4285F4"/>
  </g>`);
export const apple = glyph(`
  <path fill="currentColor" d="M12 7.4C10.7 7 9.7 6.4 8.3 6.4C5.3 6.4 3.3 9 3.3 12.5C3.3 16.7 6.1 21.7 8.6 21.7
    C9.9 21.7 10.6 20.9 12 20.9C13.4 20.9 14.1 21.7 15.4 21.7C17.5 21.7 19.6 18.5 20.4 16.1C18.7 15.4 17.6 13.9 17.6 12
    C17.6 10.2 18.5 8.8 19.9 7.9C18.9 6.9 17.5 6.4 16 6.4C14.4 6.4 13.3 7.1 12 7.4ZM12.1 5.7C12 3.6 13.7 1.7 15.8 1.4
    C16.1 3.6 14.4 5.6 12.1 5.7Z"/>`);
