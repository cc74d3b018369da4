import * as SecureStore from 'expo-secure-store';

/** Small texts that nobody else may read, encrypted by the phone. Names hold letters, digits, ".", "-" and "_". */
export const secrets = {
  get: (name: string): Promise<string | null> => SecureStore.getItemAsync(name),
  set: (name: string, value: string): Promise<void> => SecureStore.setItemAsync(name, value),
  remove: (name: string): Promise<void> => SecureStore.deleteItemAsync(name),
};
