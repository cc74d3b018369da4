import { useEffect, useRef, useState } from 'react';

import { parseJson } from '../api/text.ts';
import { hold } from '../device/exclusively.ts';
import { fileAddress } from '../device/fileAddress';
import { keepFile } from '../device/files';
import { storage } from '../device/storage.ts';
import { openPages, type Place } from '../navigation/navigation.ts';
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
}

/** A picked file by the name under which it will be stored. */
interface Picked {
  path: string;
  objectName: string;
}
interface WithFiles {
  files?: readonly Picked[];
}

/** Where the device keeps them. */
export const DRAFTS = 'drafts';

export const DraftContext = createStore<readonly Draft[], readonly Draft[]>([], (_, next) => next);

/** Takes in what the device has kept: at the start, and when another page of the browser has written. */
export async function recallDrafts(): Promise<void> {
  const kept = parseJson<Draft[]>(await storage.get(DRAFTS));
  DraftContext.dispatch(Array.isArray(kept) ? kept : []);
  for (const name of draftedFiles()) storedFiles.add(name);
}

/** Written at once and as a whole, since a page that is being closed has no time for more. */
function write(drafts: readonly Draft[]): void {
  DraftContext.dispatch(drafts);
  storage.set(DRAFTS, JSON.stringify(drafts)).catch((error: unknown) => console.warn('A draft is not kept.', error));
}

const isSame = (a: Pick<Draft, 'name' | 'userId'>) => (b: Draft) => a.name === b.name && a.userId === b.userId;
const find = (draft: Pick<Draft, 'name' | 'userId'>) => DraftContext.get().find(isSame(draft));

export function dropDraft(draft: Pick<Draft, 'name' | 'userId'>): void {
  if (find(draft)) write(DraftContext.get().filter((other) => !isSame(draft)(other)));
}

/** The drafts of one person, the newest first. */
export const draftsOf = (userId: string | undefined): Draft[] =>
  DraftContext.get()
    .filter((draft) => draft.userId === userId)
    .reverse();

/** For signing out. */
export const dropDraftsOf = (userId: string | undefined): void =>
  write(DraftContext.get().filter((draft) => draft.userId !== userId));

/** The names of the files that drafts hold. */
export const draftedFiles = (): string[] =>
  DraftContext.get().flatMap(({ fields }) => ((fields as WithFiles).files ?? []).map(({ objectName }) => objectName));

const storedFiles = new Set<string>();

function storeFiles({ files = [] }: WithFiles): void {
  for (const { path, objectName } of files) {
    if (storedFiles.has(objectName)) continue;
    storedFiles.add(objectName);
    keepFile(path, objectName).catch((error: unknown) => console.warn('The file of a draft is not kept.', error));
  }
}

/** Finds the kept files again: where a browser had them before ended with the page. */
async function recallFiles({ files = [] }: WithFiles): Promise<{ files: Picked[]; forget: () => void }> {
  const found = await Promise.all(files.map(async (file) => ({ file, kept: await fileAddress(file.objectName) })));
  return {
    files: found.flatMap(({ file, kept }) => (kept ? [{ ...file, path: kept.address }] : [])),
    forget: () => found.forEach(({ kept }) => kept?.forget()),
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
 * what the form begins with. Picked files are kept, too, if their field is called "files".
 */
export function useDraft<Fields extends object>(name: string, before: Fields) {
  const [begun] = useState(() => ({ name, userId: MainContext.get().awsUser?.id ?? '', before }));
  const [first] = useState<Fields>(() => {
    const { files: _files, ...fields }: WithFiles = find(begun)?.fields ?? {};
    return { ...before, ...fields };
  });
  const [fields, setFields] = useState(first);
  const [restored, setRestored] = useState(() => Boolean(find(begun)));
  const settled = useRef(false);

  useEffect(() => hold(holdName(begun)), [begun]);

  useEffect(() => {
    const draft: WithFiles | undefined = find(begun)?.fields;
    if (!draft?.files) return undefined;
    const recalled = recallFiles(draft);
    recalled.then(
      ({ files }) => setFields((all) => ({ ...all, files })),
      (error: unknown) => console.warn('The files of a draft cannot be read.', error),
    );
    return () => void recalled.then(({ forget }) => forget()).catch(() => undefined);
  }, [begun]);

  useEffect(() => {
    if (settled.current || fields === first) return;
    const changes = differing(fields, begun.before);
    if (!Object.keys(changes).length) return dropDraft(begun);
    const { userId } = begun;
    const others = DraftContext.get().filter((other) => !isSame(begun)(other));
    write([...others, { name: begun.name, userId, pages: openPages(), fields: changes }]);
    // Only now, since files that nothing holds are cleared away.
    storeFiles(fields);
  }, [fields, first, begun]);

  return {
    fields,
    change: (changes: Partial<Fields> | ((fields: Fields) => Partial<Fields>)) =>
      setFields((all) => ({ ...all, ...(typeof changes === 'function' ? changes(all) : changes) })),
    changed: Object.keys(differing(fields, begun.before)).length > 0,
    /** It was begun earlier. */
    restored,
    /** Begins anew. */
    discard: () => {
      setFields(begun.before);
      setRestored(false);
    },
    /** It has been saved, or the person doesn't want it. */
    settle: () => {
      settled.current = true;
      dropDraft(begun);
    },
  };
}
