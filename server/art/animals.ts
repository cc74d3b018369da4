/*
 * Turns colours into strings of SVG shapes with the helpers of brush.ts. A figure is one long
 * concatenation in which later terms are painted over earlier ones, so the order of the terms is
 * the order of the layers. The animals are drawn around the origin and have to be moved into place
 * by the caller, for instance with at(), while the portrait fills a whole sheet. No Brush takes
 * part, so equal arguments give equal strings.
 */
import { around, at, box, circle, darker, lighter, oval, path, stroke, height, width } from './brush.ts';

/** Birds, dogs and people. */

export interface Feathers {
  /**
   * Also shades the tail through darker(), so it has to be written as '#rrggbb'; the other colours
   * go into the shapes unchanged.
   */
  back: string;
  breast: string;
  head: string;
  cheek?: string;
  bar?: string;
}

/**
 * The bird looks to the left, so a caller who wants it the other way passes flip to at(). The tail
 * comes first and is partly hidden by the body; bar and cheek are left out when not given.
 */
export const bird = ({ back, breast, head, cheek, bar }: Feathers) =>
  path('M150 60L330 150L300 178L120 120Z', darker(back, 0.25)) +
  path('M-170 -70Q-160 -190 -50 -190Q40 -186 90 -90Q190 20 170 90Q110 170 0 160Q-140 130 -170 -70Z', breast) +
  path('M-60 -60Q60 -90 120 0Q190 70 230 120Q120 130 30 90Q-50 50 -60 -60Z', back) +
  (bar ? stroke('M10 30Q90 80 190 104', bar, 12) : '') +
  path('M-176 -90Q-176 -196 -60 -200Q40 -196 56 -112Q20 -66 -50 -84Q-120 -100 -176 -90Z', head) +
  (cheek ? oval(-84, -112, 50, 30, cheek) : '') +
  path('M-172 -130L-232 -112L-170 -98Z', '#3A3330') +
  circle(-112, -142, 14, '#1D1916') +
  circle(-116, -147, 4.5, '#FFFFFF') +
  stroke('M-20 156V214M40 156V214M-20 214L-44 226M40 214L18 226M-20 214L4 226M40 214L66 226', '#5B4838', 9);

export const branch = (color: string) =>
  stroke('M-900 40Q-300 -30 100 10T900 -20', color, 40) +
  stroke('M240 6Q360 -90 420 -190M-420 4Q-500 -80 -620 -110', color, 18);

/**
 * The ears come before the head so that it covers their inner edges. Both eyes have their
 * highlight 6 to the left of the centre, at -72 and 60, so the light falls from one side and is
 * not mirrored.
 */
export const dog = (coat: string, patch: string) =>
  path('M-250 460Q-270 130 -120 60H120Q270 130 250 460Z', coat) +
  path('M-86 120Q0 210 86 120L110 460H-110Z', lighter(coat, 0.5)) +
  path('M-150 -170Q-250 -130 -236 60Q-180 110 -128 20Z', darker(patch, 0.1)) +
  path('M150 -170Q250 -130 236 60Q180 110 128 20Z', darker(patch, 0.1)) +
  path('M-160 -110Q-150 -250 0 -250Q150 -250 160 -110Q160 80 70 120Q0 150 -70 120Q-160 80 -160 -110Z', coat) +
  path('M20 -246Q150 -240 158 -110Q160 -10 110 10Q30 -20 20 -246Z', patch) +
  path('M-80 30Q-90 130 0 136Q90 130 80 30Q60 -40 0 -40Q-60 -40 -80 30Z', lighter(coat, 0.55)) +
  [-1, 1].map((side) => circle(side * 66, -76, 20, '#2A1E17') + circle(side * 66 - 6, -83, 6, '#FFFFFF')).join('') +
  path('M-38 -8Q0 -30 38 -8Q30 34 0 36Q-30 34 -38 -8Z', '#2A1E17') +
  stroke('M0 34V62M-46 66Q-20 90 0 62Q20 90 46 66', '#2A1E17', 8) +
  path('M-22 78H22V106Q0 136 -22 106Z', '#E58A8A') +
  box(-112, 136, 224, 34, '#C8442F', 16) +
  circle(0, 182, 24, '#F2C76B');

export const sleeper = (coat: string, patch: string) =>
  oval(0, 10, 300, 40, '#1E1410', { opacity: 0.18 }) +
  path('M-270 -20Q-290 -190 -60 -200Q200 -210 270 -80Q290 10 180 10H-180Q-262 10 -270 -20Z', coat) +
  path('M-40 -200Q150 -210 240 -110Q150 -60 20 -100Q-40 -140 -40 -200Z', patch) +
  path('M250 -60Q330 -10 200 6Q60 20 -40 -6', 'none', {
    stroke: patch,
    'stroke-width': 40,
    'stroke-linecap': 'round',
  }) +
  path('M-300 -40Q-310 -150 -200 -150Q-100 -146 -90 -70Q-80 10 -190 10Q-290 10 -300 -40Z', lighter(coat, 0.12)) +
  path('M-170 -148Q-100 -190 -86 -80Q-110 -40 -150 -80Z', darker(patch, 0.12)) +
  stroke('M-262 -66Q-244 -52 -226 -66', '#2A1E17', 8) +
  oval(-304, -38, 20, 15, '#2A1E17');

/** A face without features: enough to tell people apart. */
export const portrait = (
  ground: string,
  skin: string,
  hair: string,
  shirt: string,
  style: 'long' | 'short' | 'bun' | 'curls' | 'bald' | 'bob',
  beard = false,
) => {
  // Hair is split in two because the head lies between its halves: this part is painted before
  // neck and face. For curls, eleven circles of radius 104 on a ring of radius 200 stand about 113
  // apart and so overlap into one mass. Short and bald have nothing here.
  const behind =
    style === 'long'
      ? path('M-230 -60Q-250 -360 0 -370Q250 -360 230 -60L260 300H-260Z', hair)
      : style === 'bob'
        ? path('M-240 90Q-270 -370 0 -376Q270 -370 240 90Z', hair)
        : style === 'curls'
          ? around(11, 200, 0.4)
              .map(([x, y]) => circle(x, y - 160, 104, hair))
              .join('')
          : style === 'bun'
            ? circle(0, -390, 96, hair)
            : '';
  // The hairline over the forehead; long, bob, curls and bun share the second shape.
  const front =
    style === 'bald'
      ? ''
      : path(
          style === 'short'
            ? 'M-196 -80Q-220 -350 10 -350Q230 -340 196 -80Q170 -210 60 -230Q-110 -220 -196 -80Z'
            : 'M-196 -70Q-210 -340 0 -340Q210 -340 196 -70Q150 -200 -30 -240Q-130 -200 -196 -70Z',
          hair,
        );
  // The shirt reaches down to 640 + 640 = 1280, past the sheet's 1200, so no ground shows below
  // it. A beard takes the hair colour, even with the bald style.
  return (
    box(0, 0, width, height, ground) +
    at(800, 640, [
      behind,
      path('M-80 100H80V260H-80Z', darker(skin, 0.14)),
      path('M-430 640Q-420 250 -110 230Q0 320 110 230Q420 250 430 640Z', shirt),
      path('M-190 -110Q-190 -310 0 -310Q190 -310 190 -110Q190 180 0 190Q-190 180 -190 -110Z', skin),
      beard
        ? path('M-190 -60Q-150 40 0 30Q150 40 190 -60Q200 210 0 222Q-200 210 -190 -60Z', hair) +
          stroke('M-44 84Q0 112 44 84', lighter(skin, 0.1), 14)
        : '',
      front,
    ])
  );
};
