import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { forgetPersonal } from '../../state/kept.ts';
import { MainContext } from '../../state/main.ts';
import { HelpingGuide } from './HelpingGuide.tsx';
import { useTemplateTour } from './templateTour.ts';

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({ Image: () => null }));
const focused = vi.hoisted(() => vi.fn(() => true));
vi.mock('@react-navigation/native', () => ({ useIsFocused: focused }));

const press = (name: string) => act(() => fireEvent.click(screen.getByRole('button', { name })));

beforeEach(() => {
  MainContext.reset();
  focused.mockReturnValue(true);
  localStorage.clear();
});

function Journal({ due = true, open }: { due?: boolean; open: () => void }) {
  useTemplateTour(due, open);
  return null;
}

/** Looks at a journal for some seconds; tells how often the tips have opened. */
async function look(seconds: number, due = true): Promise<number> {
  vi.useFakeTimers();
  const open = vi.fn();
  const { unmount } = render(<Journal due={due} open={open} />);
  await act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
  unmount();
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  return open.mock.calls.length;
}

test('one tip leads to the other and back, and closing them is no wish never to see them again', async () => {
  const close = vi.fn();
  render(<HelpingGuide onClickLater={close} />);
  await press('Next Tip');
  expect(screen.getByRole('heading', { name: 'How to delete a template moment' })).toBeTruthy();
  await press('Previous Tip');
  expect(screen.getByRole('heading', { name: 'How to edit a template moment' })).toBeTruthy();
  await press('Close');
  expect(close).toHaveBeenCalledOnce();
  expect(await look(4)).toBe(1);
});

test('whoever has had enough never sees them open by themselves again', async () => {
  const close = vi.fn();
  render(<HelpingGuide onClickLater={close} />);
  await press("Don't show again");
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce());
  // Also once they have signed out and come back.
  await forgetPersonal();
  expect(await look(4)).toBe(0);
});

test('they open once, for somebody who stays with a journal made from a template', async () => {
  expect(await look(4, false)).toBe(0);
  expect(await look(2)).toBe(0);
  focused.mockReturnValue(false);
  expect(await look(4)).toBe(0);
  focused.mockReturnValue(true);
  expect(await look(4)).toBe(1);
  expect(await look(4)).toBe(0);
});
