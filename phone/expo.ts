import { createHash, randomFillSync, randomUUID } from 'node:crypto';

import { classes } from './classes.ts';
import { fileSystem } from './files.ts';
import type { Phone } from './phone.ts';
import { pickers } from './pickers.ts';
import { textIn, type Reply, type Request } from './request.ts';

/** The app brings its own. */
const { AbortController } = globalThis;

/** What Expo's packages ask of the system. */
export function expoModules(phone: Phone): Record<string, object> {
  const { secrets } = phone;

  class NativeResponse extends classes.SharedObject {
    reply: Reply | undefined;
    bodyUsed = false;
    redirected = false;
    get _rawHeaders() {
      return this.reply?.headers ?? [];
    }
    get status() {
      return this.reply?.status ?? -1;
    }
    get statusText() {
      return this.reply?.statusText ?? '';
    }
    get url() {
      return this.reply?.url ?? '';
    }
    startStreaming() {
      return Promise.resolve(this.reply!.bytes);
    }
    cancelStreaming() {}
    arrayBuffer() {
      return Promise.resolve(this.reply!.bytes.buffer);
    }
    text() {
      return Promise.resolve(textIn(this.reply!));
    }
  }
  class NativeRequest extends classes.SharedObject {
    readonly response: NativeResponse;
    readonly stop = new AbortController();
    constructor(response: NativeResponse) {
      super();
      this.response = response;
    }
    async start(url: string, { method, headers }: Request, body: Uint8Array | null) {
      this.response.reply = await phone.request(url, { method, headers, body, signal: this.stop.signal });
      return this.response;
    }
    cancel() {
      this.stop.abort();
    }
  }

  /** Pictures are never painted here, so what is made of one is the same file. */
  const drawn = (uri: string, width: number, height: number): object => ({
    width,
    height,
    crop: (part: { width: number; height: number }) => drawn(uri, part.width, part.height),
    resize: (size: { width?: number; height?: number }) => drawn(uri, size.width ?? width, size.height ?? height),
    rotate: () => drawn(uri, height, width),
    renderAsync: () => Promise.resolve(drawn(uri, width, height)),
    saveAsync: () => Promise.resolve({ uri, width, height }),
    release: () => undefined,
    uri,
  });

  return {
    ExpoFetchModule: { NativeRequest, NativeResponse },
    FileSystem: fileSystem(phone),
    ...pickers(phone),
    ExponentConstants: {
      manifest: JSON.stringify({
        name: 'Narevo',
        version: '0.1.0',
        scheme: 'narevo',
        extra: { eas: { projectId: 'test' } },
      }),
      executionEnvironment: 'bare',
    },
    ExpoSecureStore: {
      getValueWithKeyAsync: (key: string) => Promise.resolve(secrets.get(key) ?? null),
      setValueWithKeyAsync: (value: string, key: string) => Promise.resolve(void secrets.set(key, value)),
      deleteValueWithKeyAsync: (key: string) => Promise.resolve(void secrets.delete(key)),
    },
    ExpoImageManipulator: {
      manipulate: (source: string | { uri: string; width: number; height: number }) =>
        typeof source === 'string' ? drawn(source, 1200, 800) : drawn(source.uri, source.width, source.height),
    },
    ExpoCrypto: {
      getRandomValues: (bytes: Uint8Array) => void randomFillSync(bytes),
      randomUUID,
      digestStringAsync: (algorithm: string, text: string, { encoding }: { encoding: 'hex' | 'base64' }) =>
        Promise.resolve(createHash(algorithm.replace('-', '')).update(text).digest(encoding)),
    },
    ExpoLinking: { getLinkingURL: () => null, clearInitialURL: () => undefined },
    ExpoLocalization: {
      getLocales: () => [{ languageTag: 'en-US', languageCode: 'en', regionCode: 'US', textDirection: 'ltr' }],
      getCalendars: () => [{ timeZone: 'UTC' }],
    },
    ExpoDevice: { deviceType: 1, isDevice: true },
    ExpoAsset: { downloadAsync: (url: string) => Promise.resolve(url) },
    ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: () => Promise.resolve() },
    ExpoSharing: { getSharedPayloads: () => phone.shared, clearSharedPayloads: () => void (phone.shared = []) },
    ExpoKeepAwake: {
      activate: () => Promise.resolve(void (phone.staysAwake = true)),
      deactivate: () => Promise.resolve(void (phone.staysAwake = false)),
    },
    ExpoLocalAuthentication: { hasHardwareAsync: () => Promise.resolve(false) },
    ExpoStoreReview: { isAvailableAsync: () => Promise.resolve(false) },
    ExpoNotificationsEmitter: {
      getLastNotificationResponse: () => null,
      clearLastNotificationResponse: () => undefined,
    },
    // A push service would be asked for an address otherwise.
    ExpoNotificationPermissionsModule: { requestPermissionsAsync: () => Promise.resolve({ granted: false }) },
    ExpoNotificationScheduler: { cancelAllScheduledNotificationsAsync: () => Promise.resolve() },
    ExpoDomWebViewModule: { ViewPrototypes: { ExpoDomWebViewModule: { injectJavaScript: () => undefined } } },
    // Nothing is asked of these but that they are there.
    ...Object.fromEntries(
      [
        'ExpoApplication',
        'ExpoBackgroundNotificationTasksModule',
        'ExpoNotificationCategoriesModule',
        'NotificationsServerRegistrationModule',
        'ExpoCryptoAES',
        'ExpoContacts',
        'ExpoPushTokenManager',
        'ExpoNotificationsHandlerModule',
        'ExpoNotificationPresenter',
        'ExpoNotificationChannelManager',
        'ExpoNotificationChannelGroupManager',
        'ExpoBadgeModule',
        'ExpoClipboard',
        'ExpoSystemUI',
        'ExpoImage',
        'ExpoVideo',
        'ExpoLinearGradient',
      ].map((name) => [name, {}]),
    ),
  };
}
