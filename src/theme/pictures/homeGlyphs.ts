/**
 * Builds SVG text from small shape helpers, and from them the plus and the faces. The root sets no
 * fill and round line ends, which shapes inherit, so a shape stays invisible unless it names a
 * fill or stroke itself. Faces use a grid of 40 units, the other shapes the default 24. The
 * helpers are constants called while the module loads, so they must stand above the pictures that
 * use them.
 */
export const glyph = (body: string, viewBox = '0 0 24 24') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" fill="none" stroke-linecap="round" ` +
  `stroke-linejoin="round">${body}</svg>`;

export const line = (path: string) => `<path d="${path}" stroke="currentColor" stroke-width="2"/>`;
/**
 * Goes after the shape it marks, or that shape would cover it.
 */
export const white = (path: string) => `<path d="${path}" stroke="#fff" stroke-width="2.4"/>`;
/**
 * Centred for the default grid; a radius above 12 would be cut off at the edges.
 */
export const disc = (radius: number) => `<circle cx="12" cy="12" r="${radius}" fill="currentColor"/>`;

/** The middle of the tab bar. */
export const add = glyph(disc(12) + white('M12 6.5V17.5M6.5 12H17.5'));

/**
 * Written into the faces as a fixed colour, so the colour that `icon` is given leaves them
 * unchanged.
 */
const INK = '#4A3089';
const YELLOW = '#FFC94A';
const RED = '#EF5A5A';

/**
 * Radius 19 leaves a margin of one unit, and the body comes last to lie on top.
 */
const face = (color: string, body: string) =>
  glyph(`<circle cx="20" cy="20" r="19" fill="${color}"/>${body}`, '0 0 40 40');
const ink = (path: string, width = 2.6) => `<path d="${path}" stroke="${INK}" stroke-width="${width}"/>`;
/**
 * Both eyes sit 7 units from the middle at 20; only their height differs between faces.
 */
const eyes = (y: number) =>
  `<circle cx="13" cy="${y}" r="2.7" fill="${INK}"/><circle cx="27" cy="${y}" r="2.7" fill="${INK}"/>`;

/** What people can answer to a journal or a moment. */
export const reactions = {
  like: face(
    '#0275A3',
    `<path fill="#fff" d="M10 18.5H14.5V30H10ZM16.5 18.5L20.5 9.5C23.5 9.3 24.6 11.5 24 14.5L23.5 17H28.5
      C31 17 31.6 19.6 30.3 21C31.2 22.6 30.6 24.3 29.4 24.9C29.8 26.4 29 27.7 27.9 28C27.8 29.3 26.8 30 25.5 30H19.5
      L16.5 28.5Z"/>`,
  ),
  love: face(
    RED,
    `<path fill="#fff" d="M20 31C6.5 22.5 8.5 11.5 14.8 11.5C17.5 11.5 19.2 13 20 15C20.8 13 22.5 11.5 25.2 11.5
      C31.5 11.5 33.5 22.5 20 31Z"/>`,
  ),
  haha: face(
    YELLOW,
    `${ink('M9.5 16L15 14L10.5 11.5M30.5 16L25 14L29.5 11.5')}
    <path d="M9.5 20H30.5C30.5 27.5 26 32 20 32S9.5 27.5 9.5 20Z" fill="${INK}"/>
    <path d="M14 29.7C15.5 26.5 24.5 26.5 26 29.7C22.5 32.6 17.5 32.6 14 29.7Z" fill="${RED}"/>`,
  ),
  wow: face(
    YELLOW,
    `${ink('M9.5 9.5Q12 7 15 8.5M30.5 9.5Q28 7 25 8.5', 2.2)}${eyes(15.5)}
    <ellipse cx="20" cy="26.5" rx="5" ry="6.5" fill="${INK}"/>`,
  ),
  angry: face('#F27A45', ink('M8.5 12.5L16 16.5M31.5 12.5L24 16.5') + eyes(19) + ink('M13.5 29.5Q20 23.5 26.5 29.5')),
  sad: face(
    YELLOW,
    `${ink('M9 13.5Q11 10.5 14.5 10M31 13.5Q29 10.5 25.5 10', 2.2)}${eyes(17)}${ink('M14.5 29Q20 24 25.5 29')}
    <path fill="#23A3DD" d="M29.5 21.5C32.5 25.5 33 27 33 28.5A3.5 3.5 0 0 1 26 28.5C26 27 26.5 25.5 29.5 21.5Z"/>`,
  ),
};
