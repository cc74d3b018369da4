import type { Transporter } from 'nodemailer';

import type { Settings } from '../settings.ts';
import type { Deliver } from './index.ts';

/** Milliseconds without an answer after which a mail is tried again later. */
const timeout = '30000';

/** The library reads them from the address alone. Its own go up to ten minutes, and a code is worth nothing after that. */
function withTimeouts(address: string): string {
  const url = new URL(address);
  for (const name of ['dnsTimeout', 'connectionTimeout', 'greetingTimeout', 'socketTimeout'])
    if (!url.searchParams.has(name)) url.searchParams.set(name, timeout);
  return url.href;
}

const connect = async (url: string): Promise<Transporter> =>
  (await import('nodemailer')).createTransport(withTimeouts(url));

/** Signs in to the mail server and sends nothing: a wrong password should be known before somebody waits for a code. */
export async function tryMail({ url }: NonNullable<Settings['mail']>): Promise<void> {
  await (await connect(url)).verify();
}

/** Mail through an SMTP server, such as smtps://user:password@mail.example.com. */
export function smtp({ url, from }: NonNullable<Settings['mail']>): Deliver {
  // Loaded with the first message, so that the server does not start later for it.
  let transport: Promise<Transporter> | undefined;
  return async ({ to, subject, body }) => {
    transport ??= connect(url);
    await (await transport).sendMail({ from, to, subject, text: body });
  };
}
