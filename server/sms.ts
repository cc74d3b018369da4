import type { Deliver } from './outbox.ts';

/**
 * Text messages through a gateway that takes forms over HTTP, as most do. `SMS_URL` is its address, with user and
 * password where it wants them; `SMS_FORM` its fields, "{to}" and "{text}" standing for what changes.
 */
export function smsGateway(env: Record<string, string | undefined>): Deliver | undefined {
  if (!env['SMS_URL']) return undefined;
  const url = new URL(env['SMS_URL']);
  const user = `${decodeURIComponent(url.username)}:${decodeURIComponent(url.password)}`;
  url.username = url.password = '';
  const form = [...new URLSearchParams(env['SMS_FORM'] ?? 'to={to}&text={text}')];
  return async ({ to, body }) => {
    const filled = form.map(([name, value]) => [name, value.replace('{to}', to).replace('{text}', () => body)]);
    const response = await fetch(url, {
      method: 'POST',
      headers: user === ':' ? {} : { authorization: `Basic ${Buffer.from(user).toString('base64')}` },
      body: new URLSearchParams(filled),
      signal: AbortSignal.timeout(30_000),
    });
    if (!response.ok) throw new Error(`the SMS gateway answered ${response.status}`);
  };
}
