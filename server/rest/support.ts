import { contact } from '../../src/legal/contact.ts';
import { allow, day } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, jsonBody, signedIn, type Http } from '../http.ts';
import type { Outbox } from '../messages/index.ts';

const longest = 4000;
const limit = { most: 10, seconds: day };

interface Writer {
  fullName: string | null;
  email: string | null;
  phoneNumber: string | null;
}

/** Passes on what people write to those who run the server, with the way to answer them. */
export function serveSupport(http: Http, db: Database, outbox: Outbox): void {
  http.post('/v1/support', atMost(32 * 1024), async (context) => {
    const caller = signedIn(context);
    const { message } = await jsonBody(context);
    if (typeof message !== 'string' || !message.trim() || message.length > longest)
      throw badInput(`a message has 1 to ${longest} characters`);
    if (!(await allow(db, `support ${caller}`, limit))) throw new Refusal('tooMany', 'too many messages in a day');
    const [writer] = await db.query<Writer>(
      `select u."fullName", a."email" || case when a."emailVerified" then '' else ' (not confirmed, may be somebody else''s)' end as "email",
         u."phoneNumber" from "NarevoUser" u join "Account" a on a."id" = u."id" where u."id" = $1`,
      [caller],
    );
    const from = [writer?.fullName, writer?.email, writer?.phoneNumber, caller].filter(Boolean).join('\n');
    await outbox.send({
      channel: 'email',
      to: contact,
      subject: 'A question about Narevo',
      body: `${message}\n\n${from}`,
    });
    return context.json({ sent: true });
  });
}
