import { secrets } from './secrets';

const name = 'session';
let held: string | null | undefined;

/** The session's token, kept in the phone's secure store. */
export const sessionToken = {
  get: async (): Promise<string | null> => {
    if (held === undefined) held = await secrets.get(name);
    return held;
  },
  set: async (token: string | null): Promise<void> => {
    held = token;
    await (token ? secrets.set(name, token) : secrets.remove(name));
  },
};

/** A phone's store of cookies is not encrypted, so none are kept: the server hands the app its session in a header. */
export const requestOptions = { credentials: 'omit', headers: { 'x-client': 'app' } } as const;
