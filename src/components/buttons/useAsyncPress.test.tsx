import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { toasts } from '../../messages/toast.ts';
import MainButton from './MainButton.tsx';
import { Touch } from './Touch.tsx';

test('presses do nothing until the promise of the first one is settled', async () => {
  const writing = Promise.withResolvers<void>();
  const write = vi.fn(() => writing.promise);
  render(<MainButton title="Save" onPress={write} />);
  const press = () => fireEvent.click(screen.getByRole('button'));
  press();
  press();
  expect(write).toHaveBeenCalledTimes(1);
  writing.resolve();
  await act(() => writing.promise);
  press();
  expect(write).toHaveBeenCalledTimes(2);
});

test('what a finger has held says when it fails, and begins no second time meanwhile', async () => {
  vi.useFakeTimers();
  const opening = Promise.withResolvers<void>();
  const open = vi.fn(() => opening.promise);
  render(<Touch onLongPress={open} />);
  const hold = () => {
    fireEvent.mouseDown(screen.getByRole('button'), { buttons: 1 });
    act(() => void vi.advanceTimersByTime(1000));
    fireEvent.mouseUp(screen.getByRole('button'));
  };
  hold();
  hold();
  expect(open).toHaveBeenCalledTimes(1);
  opening.reject(new Error('offline'));
  await act(() => vi.advanceTimersByTimeAsync(0));
  expect(toasts.get()).toMatchObject({ type: 'error' });
  vi.useRealTimers();
});

test.each([
  { name: 'disabled', props: { disabled: true } },
  { name: 'loading', props: { loading: true } },
])('a button that is $name ignores presses', ({ props }) => {
  const onPress = vi.fn();
  render(<MainButton title="Save" onPress={onPress} {...props} />);
  fireEvent.click(screen.getByRole('button'));
  expect(onPress).not.toHaveBeenCalled();
});

test.each([
  ['link', 'Enter', 1],
  ['link', ' ', 0],
  ['menuitem', 'Enter', 1],
  ['menuitem', ' ', 1],
] as const)('a %s and the key "%s": %i press', (role, key, presses) => {
  const onPress = vi.fn();
  render(<Touch role={role} onPress={onPress} />);
  fireEvent.keyDown(screen.getByRole(role), { key });
  fireEvent.keyUp(screen.getByRole(role), { key });
  expect(onPress).toHaveBeenCalledTimes(presses);
});
