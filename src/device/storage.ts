import AsyncStorage from '@react-native-async-storage/async-storage';

/** Small texts that outlive the process, by key. */
export const storage = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (...keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
  /** Everything but the keys named. */
  clear: async (keep: string[] = []): Promise<void> => {
    const keys = (await AsyncStorage.getAllKeys()).filter((key) => !keep.includes(key));
    if (keys.length) await AsyncStorage.multiRemove(keys);
  },
};
