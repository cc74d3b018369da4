import type { NarevoStorybook, NarevoUserEbook } from '../../schema/types.ts';
import { randomId } from '../device/ids.ts';
import { storage } from '../device/storage';
import { parseJson } from '../lib/text.ts';
import type { AppConfigCache, SignIn } from './config.ts';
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

/** Where an entry stands among the others. */
export interface Placed {
  place: number;
}

/** Many values of one kind, each under a storage key of its own, so that a change writes only what it concerns. */
export interface KeptEntries<Value> extends Line {
  key: string;
  all: <Closer extends Value = Value>() => Promise<(Closer & Placed)[]>;
  /** Writes some, all or none of them, and then takes others away. Gives the new version. */
  update: (written: readonly (Value & Placed)[], gone?: readonly Value[]) => Promise<string>;
  /** Another one after every change, whichever page of the browser has made it. */
  version: () => Promise<string | null>;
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
    entries: <Value extends object>(key: string, owner: Owner, idOf: (value: Value) => string): KeptEntries<Value> => {
      const prefix = `${key}.entry `;
      const versionKey = `${key}.version`;
      const rowOf = (value: Value) => prefix + idOf(value);
      const update = async (written: readonly (Value & Placed)[], gone: readonly Value[] = []) => {
        const version = randomId();
        const stored = device.setAll([
          [versionKey, version],
          ...written.map((value): [string, string] => [rowOf(value), JSON.stringify(value)]),
        ]);
        // An end of the app in between must lose nothing, and what is written next must not be taken away.
        if (written.length) await stored;
        await Promise.all([stored, gone.length && device.remove(...gone.map(rowOf))]);
        return version;
      };
      /** Earlier versions of the app kept all in one list. */
      const takeOver = async (keys: readonly string[]) => {
        const list = listIn((await device.get(key)) ?? '') as Value[] | null;
        const old = (list ?? []).map((value, at) => ({ key: randomId(), ...value, place: at + 1 }));
        await update(old.filter((value) => !keys.includes(rowOf(value))));
        await device.remove(key);
      };
      return {
        key,
        owner,
        holds: (other) => other === key || other === versionKey || other.startsWith(prefix),
        all: async <Closer extends Value>() => {
          const keys = await device.keys();
          const isOld = keys.includes(key);
          // Android can't read one that is too long.
          if (isOld) await takeOver(keys).catch((error: unknown) => console.warn(`What "${key}" holds stays.`, error));
          const rows = (isOld ? await device.keys() : keys).filter((other) => other.startsWith(prefix));
          return (await device.getAll(rows))
            .flatMap(([, text]) => parseJson<Closer & Placed>(text) ?? [])
            .sort((a, b) => a.place - b.place);
        },
        update,
        version: () => device.get(versionKey),
      };
    },
  };
}

const byKey = ({ key }: { key: string }) => key;

/**
 * Everything that the device keeps, a line for each: its storage key, whose it is, and what stands for it until there is
 * something. The app finds by these keys what its earlier versions have stored, so they stay as they are.
 */
export function keptOn(device: typeof storage) {
  const { flag, text, json, list, entries } = kindsOn(device);
  return {
    /** The welcome slides have been left. */
    introViewed: flag('introViewed', 'device', false),
    /** The templates as they were when they last came; whoever has seen them once starts there. */
    templates: list<NarevoStorybook>('guestTemplates', 'device'),
    /** The country that telephone numbers begin with. */
    phoneCountry: text('phoneCountry', 'device'),
    /** Whose accounts people can sign in with, as the server said last. */
    signIn: json<SignIn>('signIn', 'device'),
    /** Who signed in here with a password last, and has been asked whether the device should know them from then on. */
    deviceKeyOffered: text('custom_username', 'device'),
    /** Somebody has had enough of the editing tips. It doesn't say who. */
    templateTour: text('skipTemplateTour', 'device'),
    /** Somebody has left and the server doesn't know yet: the device that is to get no more messages, else "true". */
    signingOut: text('signingOut', 'device'),

    /** Whoever used the app last: it opens for them without a network. */
    currentUser: json<CurrentUserRecord>('CurrentUser', 'person'),
    /** The link that a visitor came by. It outlives the way through a provider's sign-in page. */
    inviteLink: text('inviteLink', 'person'),
    /** Where the code is that confirms somebody's address. It outlives the way to the mail. */
    addressToConfirm: text('addressToConfirm', 'person'),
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
    /** The e-book that somebody waits for. */
    awaitedEbook: json<Pick<NarevoUserEbook, 'id' | 'userId' | 'storybookId'>>('awaitedEbook', 'person'),
    /** The address for push messages, and the record by which the server knows it. */
    pushToken: text('DeviceToken', 'person'),
    pushDevice: text('TOKEN_ID', 'person'),
    config: json<AppConfigCache>('appConfig', 'person'),
    /** Signed addresses of files, and since when they are known. */
    mediaAddresses: list<readonly [string, { url: string; since: number }]>('mediaAddresses', 'person'),
    /** Writes that the server has. They still show in lists that were fetched before. */
    accepted: entries('acceptedMutations', 'person', byKey),

    /** Writes and files on their way to the server, and what is still being written. */
    writes: entries('mutationQueue', 'unsent', byKey),
    uploads: entries('mediaQueue', 'unsent', byKey),
    drafts: entries('drafts', 'unsent', ({ userId, name }: { userId: string; name: string }) => `${userId} ${name}`),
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
