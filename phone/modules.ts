import { WebSocket } from 'ws';

import type { Phone } from './phone.ts';

/** The app brings its own. */
const { performance: clock, queueMicrotask } = globalThis;

type Callback = (...values: unknown[]) => void;

export const connection = (isConnected: boolean) => ({
  type: isConnected ? 'wifi' : 'none',
  isConnected,
  isInternetReachable: isConnected,
  details: { isConnectionExpensive: false },
});

export const WINDOW = { width: 390, height: 844, scale: 3, fontScale: 1, densityDpi: 460 };

/** What React Native itself and the packages written for it ask of the system. */
export function nativeModules(phone: Phone): Record<string, object> {
  const { system } = phone;
  const sockets = new Map<number, WebSocket>();
  const stored = phone.storage;
  let asksDate = false;
  return {
    PlatformConstants: {
      getConstants: () => ({
        isTesting: false,
        reactNativeVersion: { major: 0, minor: 88, patch: 2 },
        osVersion: '19.0',
        systemName: 'iOS',
        interfaceIdiom: 'phone',
        Version: 36,
        Release: '16',
        uiMode: 'normal',
        Brand: 'test',
        Model: 'test',
      }),
    },
    DeviceInfo: {
      getConstants: () => ({ Dimensions: { window: WINDOW, screen: WINDOW, windowPhysicalPixels: WINDOW } }),
    },
    SourceCode: { getConstants: () => ({ scriptURL: 'file:///app/main.jsbundle' }) },
    AppState: {
      getConstants: () => ({ initialAppState: 'active' }),
      getCurrentAppState: (done: Callback) => done({ app_state: 'active' }),
    },
    Appearance: { getColorScheme: () => 'light' },
    I18nManager: { getConstants: () => ({ isRTL: false, doLeftAndRightSwapInRTL: true }) },
    StatusBarManager: { getConstants: () => ({ HEIGHT: 47 }) },
    ExceptionsManager: {
      reportException: ({ message, stack }: { message: string; stack: { methodName: string }[] }) => {
        // Not every package asks in the way of today.
        if (!message.includes('getViewManagerConfig'))
          phone.faults.push(`${message}\n${stack.map(({ methodName }) => methodName).join(' < ')}`);
      },
    },
    ImageLoader: {},
    Networking: {},
    AccessibilityManager: {
      getCurrentReduceMotionState: (done: Callback) => done(true),
      getCurrentVoiceOverState: (done: Callback) => done(false),
    },
    AccessibilityInfo: { isReduceMotionEnabled: (done: Callback) => done(true) },
    DeviceEventManager: { invokeDefaultBackPressHandler: () => undefined },
    RNCSafeAreaContext: {
      getConstants: () => ({
        initialWindowMetrics: {
          insets: { top: 47, bottom: 34, left: 0, right: 0 },
          frame: { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height },
        },
      }),
    },
    PermissionsAndroid: { requestPermission: () => Promise.resolve('granted') },
    LinkingManager: {},
    IntentAndroid: {},
    ActionSheetManager: {
      showShareActionSheetWithOptions: (options: object, _fail: Callback, done: Callback) =>
        void phone.presenting.open('share', () => done(true, 'copy')),
    },
    ShareModule: { share: () => phone.presenting.open('share', () => ({ action: 'sharedAction' })) },
    RNCNetInfo: { getCurrentState: () => Promise.resolve(connection(phone.connected)) },
    // Android reads its rows through a window of 2 MB.
    RNCAsyncStorage: {
      multiGet: (keys: string[], done: Callback) => {
        const large = system === 'android' && keys.find((key) => Buffer.byteLength(stored.get(key) ?? '') > 2 ** 21);
        if (large) done([{ message: 'Row too big to fit into CursorWindow', key: large }]);
        else
          done(
            null,
            keys.map((key) => [key, stored.get(key) ?? null]),
          );
      },
      multiSet: (pairs: [string, string][], done: Callback) => {
        for (const [key, value] of pairs) stored.set(key, value);
        done(null);
      },
      multiRemove: (keys: string[], done: Callback) => {
        for (const key of keys) stored.delete(key);
        done(null);
      },
      getAllKeys: (done: Callback) => done(null, [...stored.keys()]),
    },
    WebSocketModule: {
      connect: (url: string, protocols: string[] | null, _options: object, id: number) => {
        const socket = new WebSocket(phone.connected ? url : 'ws://127.0.0.1:9', protocols ?? []);
        sockets.set(id, socket);
        socket.on('open', () => phone.emit('websocketOpen', { id, protocol: socket.protocol }));
        socket.on('message', (data: Buffer) =>
          phone.emit('websocketMessage', { id, type: 'text', data: data.toString() }),
        );
        socket.on('close', (code, reason) => phone.emit('websocketClosed', { id, code, reason: reason.toString() }));
        socket.on('error', ({ message }) => phone.emit('websocketFailed', { id, message }));
      },
      send: (text: string, id: number) => sockets.get(id)?.send(text),
      close: (code: number, reason: string, id: number) => sockets.get(id)?.close(code, reason),
    },
    NativePerformanceCxx: { now: () => clock.now(), timeOrigin: () => clock.timeOrigin, getEventCounts: () => [] },
    NativeMicrotasksCxx: { queueMicrotask: queueMicrotask },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (work: (time: object) => void) =>
        setTimeout(() => work({ didTimeout: false, timeRemaining: () => 50 })),
      cancelIdleCallback: clearTimeout,
    },
    NativeReactNativeFeatureFlagsCxx: {},
    NativeAnimatedModule: {},
    NativeAnimatedTurboModule: {},
    RNSModule: {},
    RNCWebViewModule: { shouldStartLoadWithLockIdentifier: () => undefined },
    // On iPhones it is a view of the app. Asked again, it shows something else in the same dialog, and answers only once.
    RNCDatePicker: {
      open: () => {
        if (asksDate) return new Promise<never>(() => undefined);
        asksDate = true;
        return phone.presenting.open('date', () => {
          asksDate = false;
          return { action: 'dateSetAction', timestamp: Date.UTC(1990, 4, 6), utcOffset: 0 };
        });
      },
    },
    RNCMaterialDatePicker: {},
    RNCMaterialTimePicker: {},
    RNCTimePicker: {},
    KeyboardObserver: {},
  };
}
