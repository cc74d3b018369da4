import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { AvatarComponent } from './AvatarComponent.tsx';
import { initialsOf } from './initials.ts';

const answers = vi.hoisted(() => new Map<string, (url: string | null) => void>());
vi.mock('../../api/media.ts', () => ({
  getMediaUrlFromStorage: (key: string) => new Promise((resolve) => answers.set(key, resolve)),
}));

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({ Image: ({ source }: { source: string }) => <img src={source} alt="" /> }));

afterEach(cleanup);

test.each([
  ['Anna Berg', 'AB'],
  ['anna maria berg', 'AM'],
  ['Clara', 'C'],
  ['  Ben   Noor', 'BN'],
  ['🦊 élise', '🦊É'],
  ['', 'GU'],
  [null, 'GU'],
])('the initials of %s are %s', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});

test('a row that is used again never shows the picture of the person before', async () => {
  const picture = () => document.querySelector('img')?.getAttribute('src') ?? null;
  const answer = (key: string, url: string | null) => act(() => Promise.resolve(answers.get(key)?.(url)));
  const { rerender } = render(<AvatarComponent name="Anna" signed="anna.jpg" />);
  await answer('anna.jpg', 'https://media.example/anna');
  expect(picture()).toBe('https://media.example/anna');

  rerender(<AvatarComponent name="Ben" signed="ben.jpg" />);
  expect(picture()).toBeNull();
  expect(screen.getByRole('img', { name: 'Ben' }).textContent).toBe('B');

  rerender(<AvatarComponent name="Clara" signed="clara.jpg" />);
  await answer('clara.jpg', 'https://media.example/clara');
  await answer('ben.jpg', 'https://media.example/ben');
  expect(picture()).toBe('https://media.example/clara');
});
