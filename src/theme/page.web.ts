import { keepVisible } from '../device/visiblePart.ts';
import { DARK, LIGHT } from './colors.ts';
import { ThemeContext } from './store.ts';

/**
 * Whoever moves by keyboard sees where they are; a mouse leaves no ring behind. The ring has a light and a dark line, so
 * that it shows on pictures as well. A field takes its direction from what is in it, and an empty one from the page, or
 * the dots at the end of its hint would stand in front.
 */
const rules = `
:root{color-scheme:light;--accent:${LIGHT.accent};--ring:#fff;background:#fff}
:root[data-theme=dark]{color-scheme:dark;--accent:${DARK.accent};--ring:#000;background:#000}
:root :focus{outline:none}
:root :focus-visible{outline:2px solid var(--accent);outline-offset:2px;box-shadow:0 0 0 2px var(--ring)}
:root :is(input,textarea,[contenteditable]):focus-visible{outline-offset:0;box-shadow:none}
[dir=rtl] :placeholder-shown[dir=auto]:not([dir=ltr] *){direction:rtl}
`;

/**
 * What the whole page takes from the theme: scroll bars, native controls, the ring around what has the focus. What stands
 * at its lower edge, such as the field for a message, stays above an on-screen keyboard.
 */
export function dressPage(): void {
  const style = document.createElement('style');
  style.textContent = rules;
  document.head.append(style);
  const follow = () => {
    document.documentElement.dataset.theme = ThemeContext.get().darkMode ? 'dark' : 'light';
  };
  follow();
  ThemeContext.subscribe(follow);
  const root = document.getElementById('root');
  if (root) keepVisible(root);
}
