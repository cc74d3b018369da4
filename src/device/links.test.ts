import { expect, test, vi } from 'vitest';

const system = vi.hoisted(() => {
  let initial: string | null = null;
  const listeners = new Set<(event: { url: string }) => void>();
  return {
    getLinkingURL: () => initial,
    clearInitialURL: () => void (initial = null),
    addEventListener: (_type: string, listener: (event: { url: string }) => void) => {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
    /** Phones note every address before they tell of it. */
    open: (url: string) => {
      initial = url;
      listeners.forEach((listener) => listener({ url }));
    },
  };
});
vi.mock('expo-linking', () => system);

const { openedAddress, watchAddresses } = await import('./links.ts');

test('a link that was opened while the app ran is not opened again when the app is drawn anew', () => {
  const told: string[] = [];
  const stop = watchAddresses((address) => told.push(address));
  system.open('narevo://journals/1');
  expect(told).toEqual(['narevo://journals/1']);
  expect(openedAddress()).toBeNull();
  stop();
});
