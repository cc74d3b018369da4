import { FACES, fontNames } from './faces.ts';

export const FONTS = fontNames(', system-ui, sans-serif');

/** The browser draws text in the system's font and swaps it when the file arrives. */
export const FONTS_AT_ONCE = true;

/**
 * A face takes every weight, or the browser would thicken it once more where the weight is set as well. The weight by
 * name is for text whose style names a face directly: its Hebrew words, which the face lacks, are to be bold, too.
 */
const rules = FACES.map(({ name, file, weight }) => {
  const slant = name === 'Nunito-Italic' ? 'italic' : 'normal';
  return (
    `@font-face{font-family:${name};src:url("${file}");font-weight:1 1000;font-style:${slant};font-display:swap}` +
    `:root [style*="${name}"]{font-weight:${weight}}`
  );
});

export function loadFonts(): Promise<void> {
  if (document.getElementById('fonts')) return Promise.resolve();
  const style = document.createElement('style');
  style.id = 'fonts';
  style.textContent = rules.join('');
  document.head.append(style);
  return Promise.resolve();
}

export const weightOf = (family: string | undefined) => FACES.find(({ name }) => family?.startsWith(name))?.weight;
