import { randomUUID } from 'node:crypto';
import { existsSync, globSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { runInThisContext } from 'node:vm';

import { NO_SERVER } from '../scripts/build.ts';
import { classes } from './classes.ts';
import { expoModules } from './expo.ts';
import { connection, nativeModules, WINDOW } from './modules.ts';
import { Presenting } from './presenting.ts';
import { request, type Reply, type Request } from './request.ts';
import { Screen } from './screen.ts';

export type System = 'ios' | 'android';

/** Whatever else is asked for is there, and does nothing. */
const lenient = (known: object): object =>
  new Proxy(known, {
    get: (target, name) => {
      if (name in target || typeof name === 'symbol' || name === 'then' || name === 'default')
        return (target as Record<string | symbol, unknown>)[name];
      if (/^[A-Z]/.test(name)) return Anything;
      return () => (name.endsWith('Async') ? Promise.resolve() : undefined);
    },
  });

class Anything extends classes.SharedObject {
  constructor() {
    super();
    return lenient(this) as Anything;
  }
}

/** Gives out modules by their names, each always the same. */
function registry(known: Record<string, object>): object {
  const all = Object.fromEntries(Object.entries(known).map(([name, module]) => [name, lenient(module)]));
  return new Proxy(all, { get: (target, name) => target[String(name)] ?? null });
}

type Texts = [name: string, text: string][];
/** Under this name lie the texts of a phone whose app has ended. */
const KEPT = 'kept.json';

type Module = Record<string, (...values: unknown[]) => unknown>;

/**
 * Runs the app as it is built for phones, in this process, with React Native's own renderer. What a phone brings are
 * stand-ins that follow its rules.
 */
export class Phone {
  readonly system: System;
  readonly folder: string;
  readonly storage: Map<string, string>;
  readonly secrets: Map<string, string>;
  readonly screen: Screen;
  readonly presenting: Presenting;
  /** What went wrong in the app. */
  readonly faults: string[] = [];
  connected = true;
  /** Whether its owner lets the app have what it asks for. */
  allows = true;
  /** Its screen doesn't turn off by itself. */
  staysAwake = false;
  /** What other apps share with this one. */
  shared: object[] = [];
  /** What the camera gave to an app that Android had ended behind it. */
  left: object | null = null;
  /** Where the page of an address leads whoever signs in there. */
  browse: (address: string) => Promise<string> = () => Promise.reject(new Error('no browser'));
  #window = 1;
  readonly #callable = new Map<string, () => Module>();

  /** A new phone, or the one that keeps its things in this folder. */
  constructor(system: System, folder = mkdtempSync(path.join(tmpdir(), 'narevo-phone-'))) {
    this.system = system;
    this.folder = folder;
    const kept = path.join(folder, KEPT);
    const [storage, secrets] = existsSync(kept) ? (JSON.parse(readFileSync(kept, 'utf8')) as Texts[]) : [];
    this.storage = new Map(storage);
    this.secrets = new Map(secrets);
    this.presenting = new Presenting(system, this.faults);
    this.screen = new Screen(() => this.presenting.follow(this.screen));
  }

  /** Starts the app of the folder in which it was built, as if it had been built for this server. */
  start(bundles: string, server: string): void {
    const [file] = globSync(path.join(bundles, `_expo/static/js/${this.system}/*.js`));
    if (!file) throw new Error(`There is no app for ${this.system} in ${bundles}.`);
    const expo = Object.entries(expoModules(this)).map(([name, module]) => [
      name,
      Object.assign(new classes.NativeModule(), module),
    ]);
    Object.assign(globalThis, {
      RN$Bridgeless: true,
      RN$registerCallableModule: (name: string, module: () => Module) => this.#callable.set(name, module),
      nativeFabricUIManager: this.screen.manager,
      nativeModuleProxy: registry({ ...nativeModules(this), NativeDOMCxx: this.screen.dom }),
      requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(Date.now()), 16),
      cancelAnimationFrame: clearTimeout,
      expo: {
        ...classes,
        uuidv4: randomUUID,
        modules: registry(Object.fromEntries(expo) as Record<string, object>),
        getViewConfig: () => ({
          validAttributes: {},
          directEventTypes: { topLoad: { registrationName: 'onLoad' }, topError: { registrationName: 'onError' } },
        }),
      },
    });
    runInThisContext(readFileSync(file, 'utf8').replaceAll(NO_SERVER, server), { filename: file });
    this.#show();
  }

  #show = () =>
    this.#call('AppRegistry', 'runApplication', 'main', { rootTag: this.#window, initialProps: {}, fabric: true });

  /** Closes the app's window and opens another one while its code lives on, as Android does for letters of another size. */
  reopen(): void {
    (globalThis as unknown as { RN$stopSurface: (window: number) => void }).RN$stopSurface(this.#window);
    this.#window += 10;
    this.#show();
  }

  /** Ends the app without a word, as phones do that need the memory. The next start has to be in another process. */
  end(): void {
    this.connected = false;
    writeFileSync(path.join(this.folder, KEPT), JSON.stringify([[...this.storage], [...this.secrets]]));
  }

  stop(): void {
    rmSync(this.folder, { recursive: true, force: true });
  }

  #call = (module: string, name: string, ...values: unknown[]) =>
    this.#callable
      .get(module)?.()
      [name]?.(...values);

  /** Tells the app of something that happens to the phone. */
  emit = (event: string, payload: unknown): unknown => this.#call('RCTDeviceEventEmitter', 'emit', event, payload);

  /** The network comes or goes. */
  connect(connected: boolean): void {
    this.connected = connected;
    this.emit('netInfo.networkStatusDidChange', connection(connected));
  }

  /** Somebody presses a link outside of the app. */
  link = (url: string): unknown => this.emit('url', { url });

  /** The app was behind another one, and is seen again. */
  comeBack(): void {
    for (const app_state of ['background', 'active']) this.emit('appStateDidChange', { app_state });
  }

  /** Somebody holds it sideways, and has chosen the largest letters. */
  turn(): void {
    const window = { ...WINDOW, width: WINDOW.height, height: WINDOW.width, fontScale: 2 };
    this.emit('didUpdateDimensions', { window, screen: window, windowPhysicalPixels: window });
  }

  request = (url: string, asked?: Request): Promise<Reply> =>
    this.connected ? request(url, asked) : Promise.reject(new TypeError('no network'));
}
