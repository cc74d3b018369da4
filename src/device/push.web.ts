import type { PushData } from './push';

export type { PushData };

// Push messages go to phones. In a browser the app itself shows what is new.
export const watchArrivingMessages =
  (_tell: () => void): (() => void) =>
  () =>
    undefined;
export const watchPressedMessages =
  (_tell: (data: PushData) => void): (() => void) =>
  () =>
    undefined;
export const allowMessages = (): Promise<boolean> => Promise.resolve(false);
export const pushToken = (): Promise<string | null> => Promise.resolve(null);
