import { requestOptions, sessionToken } from '../device/sessionToken';

/** Names this open app to the server, which tells it nothing of what it has written itself. */
export const thisApp = `${Date.now()}-${Math.random()}`.replace('.', '');

/** What a request shows to tell who sends it. In a browser the session is a cookie that no script can read. */
export async function sessionHeaders(): Promise<Record<string, string>> {
  const token = await sessionToken.get();
  return { ...requestOptions.headers, ...(token && { authorization: `Bearer ${token}` }) };
}

const listeners = new Set<() => void>();

/** Tells when the server no longer takes a session: it may have been ended on another device. Gives what ends that. */
export function watchRefusals(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const tellRefusal = () => listeners.forEach((listener) => listener());
