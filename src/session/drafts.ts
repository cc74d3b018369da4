import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { fileAddress } from '../device/fileAddress';
import { keepFile } from '../device/files';
import { hold } from '../device/lock.ts';
import { openPages, type Place } from '../navigation/navigation.ts';
import { kept } from '../state/kept.ts';
import { MainContext } from '../state/main.ts';
import { createStore } from '../state/store.ts';

/** What somebody has begun to write and not saved yet. */
export interface Draft {
  /** What it is a draft of, such as a new moment of that journal. */
  name: string;
  userId: string;
  /** The page with its form, and those below it. */
  pages: readonly Place[];
  /** The fields that were changed. */
  fields: object;
  /** What these were before. The record may say something else by now. */
  before?: object;
  /** The one that was changed last comes last. */
  place?: number;
}

/** A picked file by the name under which it will be stored. It stands in a list of the fields, alone or with words. */
interface Picked {
  path: string;
  objectName: string;
}
const isPicked = (entry: unknown): entry is Picked =>
  typeof entry === 'object' && typeof (entry as Partial<Picked> | null)?.objectName === 'string';

const filesIn = (fields: object): Picked[] =>
  Object.values(fields).flatMap((value: unknown) => (Array.isArray(value) ? value.filter(isPicked) : []));

/** The same fields, with another address for each file. */
const readdressed = <Fields extends object>(fields: Fields, addressOf: (file: Picked) => string): Fields =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]: [string, unknown]) => [
      name,
      Array.isArray(value)
        ? value.map((entry: unknown) => (isPicked(entry) ? { ...entry, path: addressOf(entry) } : entry))
        : value,
    ]),
  ) as Fields;

export const DraftContext = createStore<readonly Draft[], readonly Draft[]>([], (_, next) => next);

/** Takes in what the device has kept: at the start, and when another page of the browser has written. */
export async function recallDrafts(): Promise<void> {
  DraftContext.dispatch(await kept.drafts.all<Draft>());
  for (const name of draftedFiles()) storedFiles.add(name);
}

/** Written at once, since a page that is being closed has no time for more. */
const write = (...changes: Parameters<typeof kept.drafts.update>) =>
  kept.drafts.update(...changes).catch((error: unknown) => console.warn('A draft is not kept.', error));

const isSame = (a: Pick<Draft, 'name' | 'userId'>) => (b: Draft) => a.name === b.name && a.userId === b.userId;
const find = (draft: Pick<Draft, 'name' | 'userId'>) => DraftContext.get().find(isSame(draft));

/** What is written for a journal and isn't among its moments yet. */
export const momentsDraft = (storybookId: string): string => `moment of ${storybookId}`;

/** What the server refused, by the record that it was to become. */
export const refusedDraft = (id: string): string => `refused ${id}`;

/** What is being said to somebody. It waits in its field, and nobody is asked about it. */
const said = { message: 'message to ', comment: 'comment on ' };
export const messageDraft = (channelId: string): string => said.message + channelId;
export const commentDraft = (momentId: string): string => said.comment + momentId;
const isSaid = (name: string) => Object.values(said).some((begin) => name.startsWith(begin));

/** Keeps a draft in place of the one that it was before. */
export function keepDraft(draft: Draft): void {
  const drafts = DraftContext.get();
  const last = { ...draft, place: (drafts.at(-1)?.place ?? 0) + 1 };
  DraftContext.dispatch([...drafts.filter((other) => !isSame(draft)(other)), last]);
  void write([last]);
}

function dropWhere(isGone: (draft: Draft) => boolean): void {
  const gone = DraftContext.get().filter(isGone);
  if (!gone.length) return;
  DraftContext.dispatch(DraftContext.get().filter((draft) => !isGone(draft)));
  void write([], gone);
}
export const dropDraft = (draft: Pick<Draft, 'name' | 'userId'>): void => dropWhere(isSame(draft));

/** Drops a draft once what was made of it is stored, unless somebody has written on meanwhile. */
function dropAfter(stored: Promise<unknown>, draft: Draft): void {
  const drop = () => {
    const now = find(draft);
    if (now && JSON.stringify(now.fields) === JSON.stringify(draft.fields)) dropDraft(draft);
  };
  stored.then(drop, drop);
}

/** The drafts of one person, the newest first. */
export const draftsOf = (userId: string | undefined): Draft[] =>
  DraftContext.get()
    .filter((draft) => draft.userId === userId)
    .reverse();

/** For signing out. */
export const dropDraftsOf = (userId: string | undefined): void => dropWhere((draft) => draft.userId === userId);

/** The names of the files that drafts hold. */
export const draftedFiles = (): string[] =>
  DraftContext.get().flatMap(({ fields }) => filesIn(fields).map(({ objectName }) => objectName));

const storedFiles = new Set<string>();

function storeFiles(fields: object): void {
  for (const { path, objectName } of filesIn(fields)) {
    if (storedFiles.has(objectName)) continue;
    storedFiles.add(objectName);
    keepFile(path, objectName).catch((error: unknown) => console.warn('The file of a draft is not kept.', error));
  }
}

/** Finds the kept files again: where a browser had them before ended with the page. */
async function recallFiles(files: readonly Picked[]) {
  const found = await Promise.all(
    files.map(async ({ objectName }) => [objectName, await fileAddress(objectName)] as const),
  );
  return {
    addresses: new Map(found.flatMap(([name, file]) => (file ? [[name, file.address] as const] : []))),
    forget: () => found.forEach(([, file]) => file?.forget()),
  };
}

/** By this others see that a draft is being written. */
export const holdName = ({ userId, name }: Pick<Draft, 'name' | 'userId'>): string => `draft ${userId} ${name}`;

const differing = (fields: object, before: object) =>
  Object.fromEntries(
    Object.entries(fields).filter(
      ([name, value]) => JSON.stringify(value) !== JSON.stringify(before[name as keyof typeof before]),
    ),
  );

/**
 * The fields of a form, which outlive the page until they are saved. `name` tells what is written there, and `before`
 * what the form begins with; `given` adds what the person brings along this time. Picked files are kept, too. `apart` gives
 * another name where a second tab has begun a draft of this one.
 */
export function useDraft<Fields extends object>(
  name: string,
  before: Fields,
  given: (fields: Fields) => Fields = (fields) => fields,
  apart?: () => string,
) {
  const [now] = useState(before);
  const [earlier] = useState(() => find({ name, userId: MainContext.get().awsUser?.id ?? '' }));
  const [begun, begin] = useState(() => ({
    name,
    userId: MainContext.get().awsUser?.id ?? '',
    before: { ...now, ...earlier?.before },
  }));
  const [first] = useState<Fields>(() => ({ ...now, ...(earlier && readdressed(earlier.fields, () => '')) }));
  const [fields, setFields] = useState(() => given(first));
  const [restored, setRestored] = useState(() => Boolean(earlier));
  const [recalled, setRecalled] = useState(() => !filesIn(first).length);
  const settled = useRef(false);
  /** The draft that is kept under the name is this one. */
  const own = useRef(Boolean(earlier));
  const storing = useRef<Promise<unknown>>(undefined);

  useEffect(() => hold(holdName(begun)), [begun]);

  useEffect(() => {
    const files = filesIn(first);
    if (!files.length) return undefined;
    const recalling = recallFiles(files);
    recalling
      .then(({ addresses }) =>
        setFields((all) => readdressed(all, ({ objectName, path }) => addresses.get(objectName) ?? path)),
      )
      .catch((error: unknown) => console.warn('The files of a draft cannot be read.', error))
      .finally(() => setRecalled(true));
    return () => void recalling.then(({ forget }) => forget()).catch(() => undefined);
  }, [first]);

  const another = useEffectEvent(() => apart?.());
  useEffect(() => {
    if (settled.current || fields === first) return;
    const changes = differing(fields, begun.before);
    if (!Object.keys(changes).length) {
      const last = storing.current && find(begun);
      if (!last) return dropDraft(begun);
      dropAfter(storing.current!, last);
      storing.current = undefined;
      return;
    }
    const name = own.current || !find(begun) ? undefined : another();
    if (name) return begin({ ...begun, name });
    own.current = true;
    const replaced = differing(begun.before, fields);
    const pages = isSaid(begun.name) ? [] : openPages();
    keepDraft({ name: begun.name, userId: begun.userId, pages, fields: changes, before: replaced });
    // Only now, since files that nothing holds are cleared away.
    storeFiles(fields);
  }, [fields, first, begun]);

  return {
    fields,
    /** The same as the form began with, whatever has become of the record since. */
    before: begun.before,
    change: (changes: Partial<Fields> | ((fields: Fields) => Partial<Fields>)) =>
      setFields((all) => ({ ...all, ...(typeof changes === 'function' ? changes(all) : changes) })),
    changed: Object.keys(differing(fields, begun.before)).length > 0,
    /** It was begun earlier. */
    restored,
    /** Its files can be read again. */
    recalled,
    /** Begins anew. The device forgets what stood there only once it has been `stored`: the page may end before. */
    discard: (stored?: Promise<unknown>) => {
      settled.current = false;
      storing.current = stored;
      begin({ ...begun, before: now });
      setFields(now);
      setRestored(false);
    },
    /** It has been saved, or the person doesn't want it. */
    settle: () => {
      settled.current = true;
      dropDraft(begun);
    },
  };
}
