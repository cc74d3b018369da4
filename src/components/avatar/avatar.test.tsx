/*
 * Tests the initials by themselves, then the rendered avatar with the address lookup and the image
 * library replaced. A looked-up address stays pending until the test calls its stored resolver, so
 * answers can come in any order. `known.jpg` has its address at hand from the first render.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { AvatarComponent } from './AvatarComponent.tsx';
import { initialsOf } from './initials.ts';

/**
 * Hoisted, because `vi.mock` is lifted above the imports and its factory needs this map.
 */
const answers = vi.hoisted(() => new Map<string, (url: string | null) => void>());
vi.mock('../../cloud/mediaAddresses.ts', () => ({
  mediaAddress: (path: string) => new Promise((resolve) => answers.set(path, resolve)),
  addressAtHand: (path: string) => (path.endsWith('/known.jpg') ? 'https://media.example/known' : null),
}));

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({
  Image: ({ source, onError }: { source: string; onError: () => void }) => (
    <img src={source} alt="" onError={onError} />
  ),
}));

afterEach(cleanup);

// "Kim <3 Reed" skips `<3`, which starts with no letter, digit or pictograph. "<3 &" has no word
// at all, so its parts are taken as they are.
test.each([
  ['Anna Berg', 'AB'],
  ['anna maria berg', 'AM'],
  ['Clara', 'C'],
  ['  Ben   Noor', 'BN'],
  ['🦊 élise', '🦊É'],
  ['Kim <3 Reed', 'KR'],
  ['<3 &', '<&'],
  ['', 'GU'],
  [null, 'GU'],
])('the initials of %s are %s', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});

test('a row that is used again never shows the picture of the person before', async () => {
  const picture = () => document.querySelector('img')?.getAttribute('src') ?? null;
  const answer = (key: string, url: string | null) =>
    act(() => Promise.resolve(answers.get(`resizedImages/small/${key}`)?.(url)));
  const { rerender } = render(<AvatarComponent name="Anna" signed="anna.jpg" />);
  await answer('anna.jpg', 'https://media.example/anna');
  expect(picture()).toBe('https://media.example/anna');

  rerender(<AvatarComponent name="Ben" signed="ben.jpg" />);
  expect(picture()).toBeNull();
  expect(screen.getByRole('img', { name: 'Ben' }).textContent).toBe('B');

  rerender(<AvatarComponent name="Clara" signed="clara.jpg" />);
  // Ben's address arrives after Clara's although it was asked for first, and must not replace
  // hers.
  await answer('clara.jpg', 'https://media.example/clara');
  await answer('ben.jpg', 'https://media.example/ben');
  expect(picture()).toBe('https://media.example/clara');
});

test('a picture that is known stands there at once, and the initials only if it can’t be had', () => {
  render(<AvatarComponent name="Anna" signed="known.jpg" />);
  const avatar = screen.getByRole('img', { name: 'Anna' });
  // No initials while the picture loads; only its error event brings them.
  expect(avatar.textContent).toBe('');
  fireEvent.error(avatar.querySelector('img')!);
  expect(avatar.textContent).toBe('A');
});
