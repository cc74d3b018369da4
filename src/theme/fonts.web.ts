import type { TextStyle } from 'react-native';

import { FACES, fontNames } from './faces.ts';

export const FONTS = fontNames((name) => `${name}, Like-${name}, var(--script, system-ui), sans-serif`);

/** Systems write Urdu in a hand that is twice as high as our lines, unless they are asked for another one. */
const scripts = ':root:lang(ur){--script:"Noto Naskh Arabic","Geeza Pro",system-ui}';

/** Of Greek the faces know only what mathematics needs, which would stand out in every word. */
const withoutGreek = 'U+0-36F,U+400-FFFFF';

/** The browser draws text in the system's font and swaps it when the file arrives. */
export const FONTS_AT_ONCE = true;

/**
 * Until then the system's letters are made as wide and high as those of the face, so that lines break where they will, and
 * nothing moves. The widths are those of a long text in both.
 */
const likeness = {
  'Nunito-Regular': ['', 101],
  'Nunito-SemiBold': [' Bold', 96],
  'Nunito-Bold': [' Bold', 98],
  'Nunito-Black': [' Bold', 102],
  'Nunito-Italic': [' Italic', 101],
} as const;
/** These are equally wide, and one of them is on nearly every device. */
const ofSystems = ['Arial', 'Roboto', 'Helvetica Neue', 'Liberation Sans'];

const likeFace = (name: keyof typeof likeness) => {
  const [style, width] = likeness[name];
  const sources = ofSystems.map((family) => `local("${family}${style}")`).join();
  const high = (share: number) => `${((share * 100) / width).toFixed(1)}%`;
  return (
    `@font-face{font-family:Like-${name};src:${sources};font-weight:1 1000;unicode-range:U+0-24F,U+2000-206F;` +
    `size-adjust:${width}%;ascent-override:${high(101.1)};descent-override:${high(35.3)};line-gap-override:0%}`
  );
};

/**
 * A face takes every weight, or the browser would thicken it once more where the weight is set as well. The weight by
 * name is for text whose style names a face directly: its Hebrew words, which the face lacks, are to be bold, too.
 */
const rules = FACES.map(({ name, file, weight }) => {
  const slant = name === 'Nunito-Italic' ? 'italic' : 'normal';
  return (
    `@font-face{font-family:${name};src:url("${file}");font-weight:1 1000;font-style:${slant};` +
    `font-display:swap;unicode-range:${withoutGreek}}` +
    `:root [style*="${name}"]{font-weight:${weight}}` +
    likeFace(name)
  );
});

export function loadFonts(): Promise<void> {
  if (document.getElementById('fonts')) return Promise.resolve();
  const style = document.createElement('style');
  style.id = 'fonts';
  style.textContent = scripts + rules.join('');
  document.head.append(style);
  return Promise.resolve();
}

/** The page's own styles know its language. */
export const useScript = () => '';

/** A style that names a face, with the weight for scripts that the face lacks. */
export function dressed(style: TextStyle, _script: string): TextStyle {
  const face = FACES.find(({ name }) => style.fontFamily?.startsWith(name));
  return face ? { fontWeight: face.weight, ...style } : style;
}
