// @vitest-environment jsdom
import { beforeAll, expect, test, vi } from 'vitest';

import { followArrows } from './arrowKeys.web.ts';

const press = (key: string) =>
  document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));

/** Three entries of a group, of which the first has the focus. */
function group(role: string, entry: string, direction = 'ltr') {
  const pressed = vi.fn<(id: string) => void>();
  document.body.innerHTML = `<div role="${role}" style="direction: ${direction}">${['a', 'b', 'c']
    .map((id) => `<div id="${id}" role="${entry}" tabindex="0"></div>`)
    .join('')}</div>`;
  document.body.firstElementChild!.addEventListener('click', ({ target }) => pressed((target as Element).id));
  document.getElementById('a')!.focus();
  return pressed;
}

beforeAll(followArrows);

test('a tab opens as soon as an arrow key leads to it, and the last one leads to the first', () => {
  const opened = group('tablist', 'tab');
  for (const key of ['ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowLeft']) press(key);
  expect(opened.mock.calls.flat()).toEqual(['b', 'c', 'a', 'c']);
});

test('a choice only gets the focus, and in Arabic the next one stands left', () => {
  const chosen = group('radiogroup', 'radio', 'rtl');
  press('ArrowLeft');
  expect(document.activeElement?.id).toBe('b');
  press('ArrowDown');
  expect(document.activeElement?.id).toBe('c');
  expect(chosen).not.toHaveBeenCalled();
});
