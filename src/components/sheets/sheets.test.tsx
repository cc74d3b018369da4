import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef, useState, type Ref } from 'react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../testing/dom.ts';
import { BottomActionSheet } from './BottomActionSheet.tsx';
import { BottomSwipebleModal, type SwipeableHandle } from './BottomSwipebleModal.tsx';
import { CustomActionSheet } from './CustomActionSheet.tsx';
import { Sheet, type SheetHandle } from './Sheet.tsx';
import { SimpleCenterAlignModal } from './SimpleCenterAlignModal.tsx';

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({ Image: () => null }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const pass = () => act(() => vi.advanceTimersByTimeAsync(500));
const escape = () => fireEvent(screen.getByRole('dialog'), new Event('cancel', { cancelable: true }));
const beside = () => fireEvent.click(screen.getByRole('dialog').querySelector('[aria-hidden=true]')!);
const content = <Text>content</Text>;

const sheets = {
  BottomActionSheet: (ref: Ref<SheetHandle>) => (
    <BottomActionSheet actionSheetRef={ref} label="Sheet">
      {content}
    </BottomActionSheet>
  ),
  BottomSwipebleModal: (ref: Ref<SheetHandle>) => (
    <BottomSwipebleModal ref={ref as Ref<SwipeableHandle>} label="Sheet" height={400}>
      {content}
    </BottomSwipebleModal>
  ),
  SimpleCenterAlignModal: (ref: Ref<SheetHandle>) => (
    <SimpleCenterAlignModal ref={ref} label="Sheet">
      {content}
    </SimpleCenterAlignModal>
  ),
};

test.each([
  { sheet: 'BottomActionSheet', how: 'its handle', close: undefined, closes: true },
  { sheet: 'BottomActionSheet', how: 'Escape', close: escape, closes: true },
  { sheet: 'BottomActionSheet', how: 'a tap beside it', close: beside, closes: true },
  { sheet: 'BottomSwipebleModal', how: 'its handle', close: undefined, closes: true },
  { sheet: 'BottomSwipebleModal', how: 'Escape', close: escape, closes: true },
  { sheet: 'SimpleCenterAlignModal', how: 'its handle', close: undefined, closes: true },
  { sheet: 'SimpleCenterAlignModal', how: 'a tap beside it', close: beside, closes: false },
] as const)('$sheet is closed by $how: $closes', async ({ sheet, close, closes }) => {
  const handle = createRef<SheetHandle>();
  render(sheets[sheet](handle));
  expect(screen.queryByText('content')).toBeNull();
  act(() => handle.current?.show());
  expect(screen.getByRole('dialog').textContent).toContain('content');
  await pass();
  if (close) close();
  else act(() => handle.current?.close());
  await pass();
  expect(screen.queryByText('content') === null).toBe(closes);
});

test('the second of two quick presses leaves open what the first has opened', async () => {
  const handle = createRef<SheetHandle>();
  render(sheets.BottomActionSheet(handle));
  act(() => handle.current?.show());
  beside();
  await pass();
  expect(screen.queryByText('content')).not.toBeNull();
});

function Form({ onClose }: { onClose: () => void }) {
  const [visible, setVisible] = useState(true);
  return (
    <Sheet visible={visible} label="Form" onDismiss={() => setVisible(false)} onGone={onClose}>
      {content}
    </Sheet>
  );
}

function Page() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <button onClick={() => setOpen(true)}>Open</button>
      {open && <Form onClose={() => setOpen(false)} />}
    </>
  );
}

test('a sheet opens again while it is still leaving', async () => {
  render(<Page />);
  const open = () => fireEvent.click(screen.getByText('Open'));
  open();
  await pass();
  escape();
  open();
  await pass();
  expect(screen.queryByText('content')).not.toBeNull();
});

function pull(target: Element, by: number) {
  const touch = (type: string, y: number) => {
    const finger = { identifier: 0, target, clientX: 0, clientY: y, pageX: 0, pageY: y };
    const touches = type === 'touchend' ? [] : [finger];
    fireEvent(target, Object.assign(new Event(type, { bubbles: true }), { touches, changedTouches: [finger] }));
  };
  touch('touchstart', 100);
  touch('touchmove', 100 + by);
  touch('touchend', 100 + by);
}

test.each([
  { by: 200, closes: false },
  { by: 201, closes: true },
  { by: -300, closes: false },
])('a sheet of 600 that is pulled down by $by closes: $closes', async ({ by, closes }) => {
  const closed = vi.fn();
  const handle = createRef<SwipeableHandle>();
  render(
    <BottomSwipebleModal ref={handle} label="Sheet" height={600} draggable closeFunction={closed}>
      {content}
    </BottomSwipebleModal>,
  );
  act(() => handle.current?.show());
  pull(screen.getByText('content'), by);
  await pass();
  expect(closed).toHaveBeenCalledTimes(closes ? 1 : 0);
});

test('an option reports its place and key before the sheet closes', async () => {
  const onSelect = vi.fn();
  const handle = createRef<SheetHandle>();
  const options = [{ label: 'Edit' }, { label: 'Delete', keyLabel: 'DELETE' }];
  render(<CustomActionSheet refAct={handle} selectOptions={options} onSelect={onSelect} />);
  act(() => handle.current?.show());
  fireEvent.click(screen.getByRole('button', { name: 'Delete' }));
  expect(onSelect).toHaveBeenCalledExactlyOnceWith(1, 'DELETE');
  await pass();
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('whoever waits for a sheet to close hears of it, also when it was closed already', async () => {
  const closed = vi.fn();
  const handle = createRef<SwipeableHandle>();
  render(
    <BottomSwipebleModal ref={handle} label="Sheet" height={600} closeFunction={closed}>
      {content}
    </BottomSwipebleModal>,
  );
  act(() => handle.current?.close());
  await pass();
  expect(closed).toHaveBeenCalledTimes(1);
  act(() => handle.current?.show());
  act(() => handle.current?.close());
  await pass();
  expect(closed).toHaveBeenCalledTimes(2);
});
