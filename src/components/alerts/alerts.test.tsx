/*
 * Renders the hosts in a DOM under fake time and checks how questions, app sheets and toasts come,
 * go and hand over to each other. The tests ask or show something through the same functions as
 * the app, let time pass, then look at the page by role and text. The stores behind them live as
 * long as the module, so a test has to answer each question that it asks and reset the app sheets
 * that it sets.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { Sheet } from '../sheets/Sheet.tsx';
import { askToDelete } from '../../messages/askToDelete.ts';
import { createStore, useStore } from '../../state/store.ts';
import { appSheet, appSheets } from './appSheets.tsx';
import { Hosts } from './Hosts.tsx';
import { alert, chooseAction } from '../../messages/questions.ts';
import { showToast } from '../../messages/toast.ts';

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({ Image: () => null }));

// The fake clock moves `Date.now` too, which the toast card compares with the end of its time.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The default of 500 outlasts the 250 that a toast takes to glide. The async form also lets
 * promises settle between timers, and `act` has React apply what follows; `pass(0)` does just that
 * without moving the clock.
 */
const pass = (time = 500) => act(() => vi.advanceTimersByTimeAsync(time));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
/** What the browser tells a dialog when somebody presses Escape or goes back. */
const escape = () => fireEvent(screen.getByRole('alertdialog'), new Event('cancel', { cancelable: true }));

/**
 * Has an answer of style `cancel`, so Escape brings 'no'.
 */
const yesOrNo = [
  { text: 'No', style: 'cancel', value: 'no' },
  { text: 'Yes', value: 'yes' },
] as const;
/**
 * Has no such answer, so Escape has no value to bring, and closes the question only where it is
 * `cancelable`.
 */
const exitOrSave = [
  { text: 'Exit', value: 'exit' },
  { text: 'Save', value: 'save' },
] as const;

// Rows without `brings` expect undefined. The last one presses a "Cancel" that isn't among its
// actions, because `chooseAction` adds that button itself.
test.each([
  { name: 'the value of the button', ask: () => alert({ buttons: yesOrNo }), end: () => press('Yes'), brings: 'yes' },
  { name: 'the way out on Escape', ask: () => alert({ buttons: yesOrNo }), end: escape, brings: 'no' },
  { name: 'nothing without a way out', ask: () => alert({ buttons: exitOrSave, cancelable: true }), end: escape },
  { name: 'nothing from a plain alert', ask: () => alert({ title: 'Done' }), end: () => press('OK') },
  { name: 'the action', ask: () => chooseAction({ actions: exitOrSave }), end: () => press('Save'), brings: 'save' },
  { name: 'nothing for no action', ask: () => chooseAction({ actions: exitOrSave }), end: () => press('Cancel') },
])('a question brings $name', async ({ ask, end, brings }) => {
  render(<Hosts />);
  const answer = vi.fn();
  void ask().then(answer);
  // Lets the question appear before it is answered.
  await pass();
  end();
  // An ordinary answer arrives only once the question has left, so the check has to wait for that.
  await pass();
  expect(answer).toHaveBeenCalledExactlyOnceWith(brings);
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

test('what is deleted doesn’t wait until the question has left', async () => {
  render(<Hosts />);
  const answer = vi.fn();
  void askToDelete('Delete Journal', 'Sure?').then(answer);
  await pass();
  press('Delete');
  // No time goes by here, only promises settle. An answer that waited for the question to leave
  // would fail the next line.
  await pass(0);
  expect(answer).toHaveBeenCalledExactlyOnceWith(true);
  await pass();
  expect(screen.queryByRole('alertdialog')).toBeNull();
});

test('questions wait for each other, and one that must be answered stays', async () => {
  render(<Hosts />);
  void alert({ title: 'First', buttons: exitOrSave });
  void alert({ title: 'Second' });
  await pass();
  // Must change nothing: the first question has neither a `cancel` answer nor `cancelable`.
  escape();
  await pass();
  expect(screen.getByRole('alertdialog').ariaLabel).toBe('First');
  press('Save');
  await pass();
  expect(screen.getByRole('alertdialog').ariaLabel).toBe('Second');
  // Answers the second one as well, so that nothing is left in the queue for the next test.
  press('OK');
  await pass();
});

test('an answer that counts at once can open a sheet, and its question still leaves', async () => {
  function Page() {
    const [open, setOpen] = useState(false);
    // `atOnce` brings the answer while the question is still leaving, so the sheet is asked to
    // open during that movement.
    const ask = () =>
      chooseAction({ actions: [{ text: 'Write', value: true, atOnce: true }] }).then(() => setOpen(true));
    return (
      <>
        <button onClick={() => void ask()}>Ask</button>
        <Sheet visible={open} label="Words">
          <p>New words</p>
        </Sheet>
        <Hosts />
      </>
    );
  }
  render(<Page />);
  press('Ask');
  await pass();
  press('Write');
  // First the answer alone, which sets `open`; then the time in which the question leaves and the
  // sheet comes in.
  await pass(0);
  await pass();
  expect(screen.getByText('New words')).toBeTruthy();
  expect(screen.queryByText('Write')).toBeNull();
});

test('an answer counts although the sheet below its question closes at once', async () => {
  const answer = vi.fn();
  // With `leave={0}` the sheet takes no time to go, so it is gone while the question above it is
  // still on its way out.
  const page = (open: boolean) => (
    <>
      <Sheet visible={open} leave={0} label="Recorder">
        <p>Recording</p>
      </Sheet>
      <Hosts />
    </>
  );
  const { rerender } = render(page(true));
  await pass();
  void alert({ buttons: yesOrNo }).then(answer);
  await pass();
  press('Yes');
  // Closes the sheet right after the press, before any time has passed and so before the answer
  // has been brought.
  rerender(page(false));
  await pass(50);
  await pass();
  expect(answer).toHaveBeenCalledExactlyOnceWith('yes');
  expect(screen.queryByText('Yes')).toBeNull();
});

test('a sheet of the app shows once, and stays although the sheet below it closes', async () => {
  // Stands in for the state that makes the app want a sheet. `Login` reads the same store, so its
  // sheet can close itself while it is still mounted.
  const wanted = createStore(false, (_, next: boolean) => next);
  const useWanted = () => useStore(wanted, (now) => now);
  const Login = () => (
    <Sheet visible={useWanted()} label="Log in">
      <p>Who is there?</p>
    </Sheet>
  );
  // Replaces the whole list of app sheets, it doesn't add to it.
  appSheets.dispatch([appSheet(useWanted, Login)]);
  const page = (open: boolean) => (
    <>
      <Hosts />
      <Sheet visible={open} label="Below">
        <p>Below</p>
      </Sheet>
    </>
  );
  const { rerender } = render(page(true));
  const shown = () => screen.queryAllByText('Who is there?').length;
  act(() => wanted.dispatch(true));
  await pass();
  // Several hosts may draw the app sheet, but only the one whose id holds the place renders
  // `Login`; two would show the words twice.
  expect(shown()).toBe(1);
  // Unmounts the host inside the lower sheet. The app sheet gives up its place there, and the one
  // that is topmost next takes it.
  rerender(page(false));
  await pass();
  expect([shown(), screen.queryByText('Below')]).toEqual([1, null]);
  act(() => wanted.dispatch(false));
  await pass();
  expect(shown()).toBe(0);
  // The list outlives the test, and later tests render `Hosts` too.
  appSheets.reset();
});

test('toasts appear in the sheet that covers the app, and beside the app once it has gone', async () => {
  const page = (visible: boolean) => (
    <>
      <Hosts />
      <Sheet visible={visible} label="Sheet">
        {null}
      </Sheet>
    </>
  );
  const { rerender } = render(page(true));
  const sheet = screen.getByRole('dialog');
  showToast({ type: 'success', text1: 'Saved' });
  await pass(100);
  expect(sheet.contains(screen.getByText('Saved'))).toBe(true);

  rerender(page(false));
  // Shown while the sheet is still leaving, and takes the place of 'Saved'.
  showToast({ type: 'error', text1: 'Failed', visibilityTime: 2000 });
  await pass();
  expect(screen.queryByRole('dialog')).toBeNull();
  // `getByRole` throws if there is more than one match, so this also proves that the sheet's own
  // host has gone.
  expect(screen.getByRole('status').textContent).toBe('Failed');
  // 500 have passed since it was shown, so this goes beyond its 2000. React may apply the start of
  // the leaving only when this pass ends, so the glide gets a pass of its own.
  await pass(2000);
  await pass();
  expect(screen.getByRole('status').textContent).toBe('');
});

test('a toast leaves at its time, whatever opens above it meanwhile', async () => {
  const page = (visible: boolean) => (
    <>
      <Hosts />
      <Sheet visible={visible} label="Sheet">
        {null}
      </Sheet>
    </>
  );
  const { rerender } = render(page(false));
  showToast({ type: 'success', text1: 'Saved', visibilityTime: 2000 });
  await pass(1500);
  rerender(page(true));
  await pass(100);
  // The sheet has nothing else in it, so its whole text is the toast that moved there from the
  // app.
  expect(screen.getByRole('dialog').textContent).toBe('Saved');
  // 1500 + 100 + 400 reaches the 2000 counted from the start. A card that began anew in the sheet
  // would have 1500 left. The next 400 cover the glide.
  await pass(400);
  await pass(400);
  expect(screen.getByRole('dialog').textContent).toBe('');
});
