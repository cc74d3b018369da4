import { createTransport } from 'nodemailer';

import type { Deliver } from './outbox.ts';

/** Mail through the SMTP server that `SMTP_URL` names, such as smtps://user:password@mail.example.com. */
export function smtp(env: Record<string, string | undefined>): Deliver | undefined {
  const url = env['SMTP_URL'];
  if (!url) return undefined;
  const from = env['MAIL_FROM'];
  if (!from) throw new Error('SMTP_URL needs MAIL_FROM, the address that mail comes from');
  const transport = createTransport(url);
  return async ({ to, subject, body }) => {
    await transport.sendMail({ from, to, subject, text: body });
  };
}
