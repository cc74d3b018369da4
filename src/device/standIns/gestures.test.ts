import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const system = vi.hoisted(() => ({
  attachListeners: vi.fn(),
  addNode: vi.fn(),
  removeNode: vi.fn(),
  getResponderNode: () => null,
}));
vi.mock('react-native-web/dist/modules/useResponderEvents/ResponderSystem', () => system);

beforeEach(() => {
  vi.useFakeTimers();
  vi.resetModules();
  vi.clearAllMocks();
});
afterEach(() => void vi.useRealTimers());

const list = { onScrollShouldSetResponder: () => false };
const slider = { onMoveShouldSetResponder: () => true };

test('a page that only scrolls is drawn before gestures are fetched', async () => {
  const { addNode } = await import('./gestures.web.ts');
  addNode(1, null, list);
  await vi.advanceTimersByTimeAsync(1000);
  await vi.dynamicImportSettled();
  expect(system.addNode).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  await vi.dynamicImportSettled();
  expect(system.addNode.mock.calls).toEqual([[1, null, list]]);
});

test('a slider can be pulled as soon as it is there, and what has left is forgotten', async () => {
  const { addNode, removeNode } = await import('./gestures.web.ts');
  addNode(1, null, list);
  addNode(2, null, list);
  addNode(3, null, slider);
  removeNode(2);
  await vi.dynamicImportSettled();
  expect(system.attachListeners).toHaveBeenCalledOnce();
  expect(system.addNode.mock.calls).toEqual([
    [1, null, list],
    [3, null, slider],
  ]);
});
