import type { Settings } from '../settings.ts';
import type { Deliver } from './index.ts';

/**
 * Text messages through a gateway that takes forms over HTTP, as most do. Its address has user and
 * password where it wants them; the form is its fields, "{to}" and "{text}" standing for what changes.
 */
export function smsGateway(settings: NonNullable<Settings['sms']>): Deliver {
  const url = new URL(settings.url);
  const user = `${decodeURIComponent(url.username)}:${decodeURIComponent(url.password)}`;
  url.username = url.password = '';
  const form = [...new URLSearchParams(settings.form)];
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
