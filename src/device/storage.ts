import AsyncStorage from '@react-native-async-storage/async-storage';

/** Small texts that outlive the process, by key. What lies there stands in the table of `src/state/kept.ts`. */
export const storage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (...keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
  keys: (): Promise<readonly string[]> => AsyncStorage.getAllKeys(),
  getAll: (keys: readonly string[]): Promise<readonly (readonly [string, string | null])[]> =>
    AsyncStorage.multiGet(keys),
  setAll: (texts: [key: string, value: string][]): Promise<void> => AsyncStorage.multiSet(texts),
};
