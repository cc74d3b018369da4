import type { Transporter } from 'nodemailer';

import type { Settings } from '../settings.ts';
import type { Deliver } from './index.ts';

/** Mail through an SMTP server, such as smtps://user:password@mail.example.com. */
export function smtp({ url, from }: NonNullable<Settings['mail']>): Deliver {
  // Loaded with the first message, so that the server does not start later for it.
  let transport: Promise<Transporter> | undefined;
  return async ({ to, subject, body }) => {
    transport ??= import('nodemailer').then(({ createTransport }) => createTransport(url));
    await (await transport).sendMail({ from, to, subject, text: body });
  };
}
