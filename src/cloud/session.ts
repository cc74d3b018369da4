import { requestOptions, sessionToken } from '../device/sessionToken';

/** What a request shows to tell who sends it. In a browser the session is a cookie that no script can read. */
export async function sessionHeaders(): Promise<Record<string, string>> {
  const token = await sessionToken.get();
  return { ...requestOptions.headers, ...(token && { authorization: `Bearer ${token}` }) };
}
