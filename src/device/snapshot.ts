import { File, Paths } from 'expo-file-system';

const file = (name: string) => new File(Paths.document, `${name}.json`);

/** A large text that outlives the process, such as the cache of records. */
export const snapshot = {
  load: async (name: string): Promise<string | null> => (file(name).exists ? file(name).text() : null),
  save: async (name: string, text: string): Promise<void> => {
    const fresh = new File(Paths.document, `${name}.new.json`);
    fresh.create({ overwrite: true });
    await fresh.write(text);
    await fresh.move(file(name), { overwrite: true });
  },
  remove: (name: string): Promise<void> => {
    if (file(name).exists) file(name).delete();
    return Promise.resolve();
  },
};
