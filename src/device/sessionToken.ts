import * as SecureStore from 'expo-secure-store';

const key = 'session';
let held: string | null | undefined;

/** The session's token, kept in the phone's secure store. */
export const sessionToken = {
  get: async (): Promise<string | null> => (held ??= await SecureStore.getItemAsync(key)),
  set: async (token: string | null): Promise<void> => {
    held = token;
    if (token) await SecureStore.setItemAsync(key, token);
    else await SecureStore.deleteItemAsync(key);
  },
};
