import type { Transporter } from 'nodemailer';

import type { Deliver } from './outbox.ts';

/** Mail through the SMTP server that `SMTP_URL` names, such as smtps://user:password@mail.example.com. */
export function smtp(env: Record<string, string | undefined>): Deliver | undefined {
  const url = env['SMTP_URL'];
  if (!url) return undefined;
  const from = env['MAIL_FROM'];
  if (!from) throw new Error('SMTP_URL needs MAIL_FROM, the address that mail comes from');
  // Loaded with the first message, so that the server does not start later for it.
  let transport: Promise<Transporter> | undefined;
  return async ({ to, subject, body }) => {
    transport ??= import('nodemailer').then(({ createTransport }) => createTransport(url));
    await (await transport).sendMail({ from, to, subject, text: body });
  };
}
