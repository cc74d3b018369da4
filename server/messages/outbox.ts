import { allow, day, isUsedUp } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { enqueue, type Worker } from '../jobs/index.ts';
import { log } from '../log.ts';
import { openSealed, seal } from '../secret.ts';
import type { Settings } from '../settings.ts';
import type { Message, Outbox } from './index.ts';
import { smtp } from './mail.ts';
import { pushService } from './push.ts';
import { smsGateway } from './sms.ts';

/** The jobs that bring messages out, each to its own service. */
const kinds = { email: 'message', sms: 'text', push: 'push' } as const;

/** What all text messages of the server are counted by. */
const texts = 'texts';

export function createOutbox(
  db: Database,
  secret: string,
  { mail, sms, textsDaily, push, production }: Settings,
): Outbox {
  const providers = { email: mail && smtp(mail), sms: sms && smsGateway(sms), push: push && pushService(push, db) };
  const textsLeave = async (waited = false) =>
    !(await isUsedUp(db, texts, { most: waited ? textsDaily : Math.ceil(textsDaily / 2), seconds: day }));
  const deliver: Worker = async ({ sealed }) => {
    const message = JSON.parse(openSealed(secret, String(sealed))) as Message;
    if (!message.until || message.until > Date.now()) await providers[message.channel]?.(message);
  };
  return {
    textsLeave,
    send: async (message, on = db) => {
      const { channel, to, subject, body, until } = message;
      if (channel === 'sms') {
        const leaves = await textsLeave(until !== undefined);
        if (!leaves || !(await allow(on, texts, { most: textsDaily, seconds: day })))
          return log.warn('a text message stays here, since there have been too many today (SMS_DAILY)');
      }
      // Messages carry codes, so they wait sealed; whoever asked for one does not wait for the provider.
      if (providers[channel]) {
        const sealed = seal(secret, JSON.stringify(message));
        // Somebody sits and waits for a code: it goes ahead of all invitations and news.
        await enqueue(on, kinds[channel], { sealed }, until ? { due: new Date(0) } : {});
      }
      // Most servers send no push messages, and nobody would read them there.
      else if (channel !== 'push' || !production)
        await on.query('insert into "Message" ("channel", "to", "subject", "body") values ($1, $2, $3, $4)', [
          channel,
          to,
          subject ?? null,
          body,
        ]);
    },
    last: (to) =>
      db.query(
        `select "channel", "to", "subject", "body", "sent" from "Message" where $1::text is null or "to" = $1 order by "id" desc limit 50`,
        [to ?? null],
      ),
    workers: { message: deliver, text: deliver, push: deliver },
  };
}
