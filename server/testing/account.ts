export const password = 'correct horse battery';

export interface Account {
  id: string;
  email: string;
  token: string;
}

/** Somebody new, as the app on a phone signs them up. `codeFor` finds the code that was sent to an address. */
export async function signUp(
  url: string,
  { name, email }: { name: string; email: string },
  codeFor: (email: string) => Promise<string>,
): Promise<Account> {
  const post = async (path: string, body: object) => {
    const response = await fetch(`${url}/api/auth${path}`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-client': 'app' },
      body: JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${path} answered ${response.status}: ${await response.text()}`);
    return response;
  };
  await post('/sign-up/email', { email, password, name });
  const confirmed = await post('/email-otp/verify-email', { email, password, otp: await codeFor(email) });
  const { user } = (await confirmed.json()) as { user: { id: string } };
  return { id: user.id, email, token: confirmed.headers.get('set-auth-token')! };
}
