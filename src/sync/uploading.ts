import { createStore, useStore } from '../state/store.ts';

/** How much of each file has left, from 0 to 1, by the names under which they are stored. */
const UploadingContext = createStore<Readonly<Record<string, number>>, { name: string; share: number | null }>(
  {},
  (held, { name, share }) => {
    // They stay in the order in which they began.
    if (share !== null) return { ...held, [name]: share };
    const { [name]: _, ...others } = held;
    return others;
  },
);

/** Lets `work` tell how far the upload of a file is, until it has ended. */
export async function followUpload<Result>(
  name: string,
  work: (onProgress: (share: number) => void) => Promise<Result>,
): Promise<Result> {
  const tell = (share: number | null) => UploadingContext.dispatch({ name, share });
  tell(0);
  try {
    return await work(tell);
  } finally {
    tell(null);
  }
}

/** How far the upload of a file is; nothing while it isn't on its way. */
export const useUploading = (name: string | null | undefined): number | undefined =>
  useStore(UploadingContext, (all) => all[name ?? '']);

/** The file that is on its way. */
export const useUploadingName = (): string | undefined => useStore(UploadingContext, (all) => Object.keys(all)[0]);
