import { File } from 'expo-file-system';
import { ownFolder } from './ownFolder';

const file = (name: string) => new File(ownFolder(), `${name}.json`);

/** A large text that outlives the process, such as the cache of records. */
export const snapshot = {
  load: async (name: string): Promise<string[]> => (file(name).exists ? (await file(name).text()).split('\n') : []),
  save: async (name: string, lines: Iterable<string>): Promise<void> => {
    const fresh = new File(ownFolder(), `${name}.new.json`);
    fresh.create({ intermediates: true, overwrite: true });
    await fresh.write([...lines].join('\n'));
    await fresh.move(file(name), { overwrite: true });
  },
  remove: (name: string): Promise<void> => {
    if (file(name).exists) file(name).delete();
    return Promise.resolve();
  },
};
