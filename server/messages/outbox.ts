import type { Database } from '../db/index.ts';
import { enqueue } from '../jobs/index.ts';
import { log } from '../log.ts';
import { openSealed, seal } from '../secret.ts';
import type { Settings } from '../settings.ts';
import type { Message, Outbox } from './index.ts';
import { smtp } from './mail.ts';
import { pushService } from './push.ts';
import { smsGateway } from './sms.ts';

export function createOutbox(db: Database, secret: string, { mail, sms, push, production }: Settings): Outbox {
  const providers = { email: mail && smtp(mail), sms: sms && smsGateway(sms), push: push && pushService(push, db) };
  if (production && !providers.email) log.warn('no mail leaves this server, since SMTP_URL is not set');
  if (production && !providers.sms) log.warn('no text message leaves this server, since SMS_URL is not set');
  return {
    send: async (message, on = db) => {
      const { channel, to, subject, body } = message;
      // Messages carry codes, so they wait sealed; whoever asked for one does not wait for the provider.
      if (providers[channel]) {
        const sealed = seal(secret, JSON.stringify(message));
        // Somebody sits and waits for a code: it goes ahead of all invitations and news.
        await enqueue(on, 'message', { sealed }, message.until ? { due: new Date(0) } : {});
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
    workers: {
      message: async ({ sealed }) => {
        const message = JSON.parse(openSealed(secret, String(sealed))) as Message;
        if (!message.until || message.until > Date.now()) await providers[message.channel]?.(message);
      },
    },
  };
}
