import { act, fireEvent, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { Image } from './Image.web.tsx';

const animate = vi.fn();
beforeEach(() => {
  vi.useFakeTimers();
  HTMLElement.prototype.animate = animate;
});
afterEach(() => {
  vi.useRealTimers();
  animate.mockClear();
});

it.each([
  ['at once appears', 100, 1],
  ['slowly is seen meanwhile, and stays', 3000, 0],
])('a picture that comes %s', (_, ms, appearances) => {
  const { container } = render(<Image source={`https://pictures.example/${ms}`} transition={150} />);
  const image = container.querySelector('img')!;
  Object.defineProperty(image, 'complete', { value: false });
  expect(image.style.opacity).toBe('0');
  vi.advanceTimersByTime(ms);
  expect(image.style.opacity).toBe(appearances ? '0' : '');
  fireEvent.load(image);
  expect(image.style.opacity).toBe('');
  expect(animate).toHaveBeenCalledTimes(appearances);
});

it('a picture that another one stood in for stays in sight', async () => {
  HTMLImageElement.prototype.decode = () => Promise.resolve();
  const { container } = render(<Image source="https://pictures.example/large" placeholder="small" transition={150} />);
  const image = container.querySelector<HTMLImageElement>('img[src$="large"]')!;
  fireEvent.load(image);
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(container.querySelectorAll('img')).toHaveLength(1);
  expect(image.style.opacity).toBe('');
  expect(animate).not.toHaveBeenCalled();
});
