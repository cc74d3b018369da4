import type { NarevoStorybook, NarevoUserEbook } from '../../schema/types.ts';
import { storage } from '../device/storage.ts';
import { parseJson } from '../lib/text.ts';
import type { AppConfigCache } from './config.ts';
import type { CurrentUserRecord } from './main.ts';
import type { GuestJournal } from './story.ts';

/**
 * Who a kept value belongs to. What is the device's stays when somebody signs out, and so does what a person wrote and the
 * server doesn't have yet: it is theirs again once they are back. Everything else goes.
 */
type Owner = 'device' | 'person' | 'unsent';

interface Line {
  owner: Owner;
  /** Whether this storage key is one of the line's. */
  holds: (key: string) => boolean;
}

/** One value under one storage key. `Usual` is what stands for it where there is none, or none that can be read. */
export interface Kept<Value, Usual = null> extends Line {
  key: string;
  /** Whoever defines a closer type further up names it here. */
  get: <Closer extends Value = Value>() => Promise<Closer | Usual>;
  /** What a stored text says, such as one that another page of the browser has just written. */
  read: <Closer extends Value = Value>(text: string | null) => Closer | Usual;
  set: (value: Value) => Promise<void>;
  remove: () => Promise<void>;
}

/** Many values of one kind, each by its id under a storage key of its own, so that a change writes only what it concerns. */
export interface KeptEntries<Value> extends Line {
  /** All of them by their ids, in no order. */
  all: <Closer extends Value = Value>() => Promise<Map<string, Closer>>;
  /** Writes these and leaves the others alone. */
  set: (entries: Iterable<readonly [id: string, value: Value]>) => Promise<void>;
  remove: (ids: readonly string[]) => Promise<void>;
}

/** The kinds of lines that the table below is made of. */
export function kindsOn(device: typeof storage) {
  function line<Value, Usual>(
    key: string,
    owner: Owner,
    usual: Usual,
    parse: (text: string) => unknown,
    write: (value: Value) => string,
  ): Kept<Value, Usual> {
    const read = <Closer extends Value>(text: string | null) =>
      text === null ? usual : ((parse(text) as Closer | null) ?? usual);
    return {
      key,
      owner,
      holds: (other) => other === key,
      read,
      get: async <Closer extends Value>() => read<Closer>(await device.get(key)),
      set: (value) => device.set(key, write(value)),
      remove: () => device.remove(key),
    };
  }
  const listIn = (text: string) => {
    const list = parseJson(text);
    return Array.isArray(list) ? list : null;
  };

  return {
    /** Yes or no. Whatever else may stand there is a no. */
    flag: <Usual extends boolean | null>(key: string, owner: Owner, usual: Usual) =>
      line<boolean, Usual>(key, owner, usual, (text) => text === 'true', String),
    text: (key: string, owner: Owner) => line<string, null>(key, owner, null, String, String),
    json: <Value extends object>(key: string, owner: Owner) =>
      line<Value, null>(key, owner, null, parseJson, JSON.stringify),
    list: <Value>(key: string, owner: Owner) => line<readonly Value[], null>(key, owner, null, listIn, JSON.stringify),
    entries: <Value extends object>(prefix: string, owner: Owner): KeptEntries<Value> => {
      const holds = (key: string) => key.startsWith(prefix);
      return {
        owner,
        holds,
        all: async <Closer extends Value>() => {
          const texts = await device.getAll((await device.keys()).filter(holds));
          return new Map(
            texts.flatMap(([key, text]) => {
              const value = parseJson<Closer>(text);
              return value ? [[key.slice(prefix.length), value] as const] : [];
            }),
          );
        },
        set: (entries) => device.setAll([...entries].map(([id, value]) => [prefix + id, JSON.stringify(value)])),
        remove: (ids) => device.remove(...ids.map((id) => prefix + id)),
      };
    },
  };
}

/**
 * Everything that the device keeps, a line for each: its storage key, whose it is, and what stands for it until there is
 * something. The app finds by these keys what its earlier versions have stored, so they stay as they are.
 */
export function keptOn(device: typeof storage) {
  const { flag, text, json, list } = kindsOn(device);
  return {
    /** The welcome slides have been left. */
    introViewed: flag('introViewed', 'device', false),
    /** The templates as they were when they last came; whoever has seen them once starts there. */
    templates: list<NarevoStorybook>('guestTemplates', 'device'),
    /** The country that telephone numbers begin with. */
    phoneCountry: text('phoneCountry', 'device'),
    /** Who signed in here with a password last, and has been asked whether the device should know them from then on. */
    deviceKeyOffered: text('custom_username', 'device'),
    /** Somebody has left and the server doesn't know yet: the device that is to get no more messages, else "true". */
    signingOut: text('signingOut', 'device'),

    /** Whoever used the app last: it opens for them without a network. */
    currentUser: json<CurrentUserRecord>('CurrentUser', 'person'),
    /** The link that a visitor came by. It outlives the way through a provider's sign-in page. */
    inviteLink: text('inviteLink', 'person'),
    /** The journal of somebody who has no account yet. */
    visitorsJournal: json<GuestJournal>('guestJournal', 'person'),
    /** The language last chosen here. */
    language: text('LanguageSelected', 'person'),
    /** A choice of language that the person's own record does not show yet. */
    unsavedLanguage: text('LanguageUnsaved', 'person'),
    /** Nothing as long as the theme follows the system. */
    darkMode: flag('darkMode', 'person', null),
    /** Journals on the home screen as a grid. */
    grid: flag('gridValue', 'person', true),
    dailyReminder: flag('@dailyReminder', 'person', true),
    /** The editing tips have been passed over. */
    templateTour: text('skipTemplateTour', 'person'),
    /** The e-book that somebody waits for. */
    awaitedEbook: json<Pick<NarevoUserEbook, 'id' | 'userId' | 'storybookId'>>('awaitedEbook', 'person'),
    /** The address for push messages, and the record by which the server knows it. */
    pushToken: text('DeviceToken', 'person'),
    pushDevice: text('TOKEN_ID', 'person'),
    config: json<AppConfigCache>('appConfig', 'person'),
    /** Signed addresses of files, and since when they are known. */
    mediaAddresses: list<readonly [string, { url: string; since: number }]>('mediaAddresses', 'person'),
    /** Writes that the server has. They still show in lists that were fetched before. */
    accepted: list<object>('acceptedMutations', 'person'),

    /** Writes and files on their way to the server, and what is still being written. */
    writes: list<object>('mutationQueue', 'unsent'),
    uploads: list<object>('mediaQueue', 'unsent'),
    drafts: list<object>('drafts', 'unsent'),
  };
}

export const kept = keptOn(storage);

/** Whether the app is new here. */
export const isFirstStart = async (): Promise<boolean> => !(await storage.keys()).length;

/** For signing out. What no line knows goes, too, such as leftovers of earlier versions. */
export async function forgetPersonal(): Promise<void> {
  const staying = Object.values(kept).filter(({ owner }) => owner !== 'person');
  const keys = (await storage.keys()).filter((key) => !staying.some(({ holds }) => holds(key)));
  if (keys.length) await storage.remove(...keys);
}
