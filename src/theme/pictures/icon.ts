import type { Picture } from '../../device/picture.ts';

const picture = (svg: string): Picture => ({ uri: `data:image/svg+xml;base64,${btoa(svg)}` });

/**
 * An icon in a colour of its own. Icons travel inside the code, because a tab or check box that changes must not wait
 * for a file; a few hundred bytes each cost less than asking for them one by one.
 */
export const icon = (svg: string, color: string): Picture =>
  picture(svg.trim().replace(/\s+/g, ' ').replaceAll('currentColor', color));

/** Filled with a breath of its own colour: the chosen one of a pair, also when it is tinted. */
export const filled = (svg: string, color: string): Picture =>
  icon(svg.replace('fill="none"', 'fill="currentColor" fill-opacity="0.25"'), color);

/** An outline made a shape. */
export const solid = (svg: string): string => svg.replace('fill="none"', 'fill="currentColor"');

/** With hair lines, for places where an icon is drawn as large as a picture. */
export const thin = (svg: string, color: string): Picture =>
  icon(svg.replace('stroke-width="2"', 'stroke-width="1"'), color);

/** On a disc, so that it can be seen on top of any photo; one without a colour lets the photo shine through. */
export const badge = (svg: string, color: string, disc?: string): Picture => {
  const ground = disc ? `fill="${disc}"` : 'fill="#000" fill-opacity="0.6"';
  return icon(
    svg
      .replace('viewBox="0 0 24 24"', 'viewBox="-8 -8 40 40"')
      .replace(/(<svg[^>]*>)/, `$1<circle cx="12" cy="12" r="19" ${ground} stroke="none"/>`),
    color,
  );
};

/** In the two colours of the brand. */
export const blended = (svg: string, from: string, to: string): Picture =>
  icon(
    svg.replace(
      /(<svg[^>]*>)/,
      `$1<linearGradient id="blend" gradientUnits="userSpaceOnUse" x1="2" y1="2" x2="22" y2="22">` +
        `<stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`,
    ),
    'url(#blend)',
  );
