import type { Database } from './db/index.ts';

export interface Message {
  channel: 'email' | 'sms';
  to: string;
  subject?: string;
  body: string;
}

/** Where mail and text messages leave. Without a provider they stay here, to be read at /dev/outbox. */
export interface Outbox {
  send(message: Message): Promise<void>;
  last(to: string | undefined): Promise<(Message & { sent: Date })[]>;
}

export function localOutbox(db: Database): Outbox {
  return {
    send: async ({ channel, to, subject, body }) => {
      await db.query('insert into "Message" ("channel", "to", "subject", "body") values ($1, $2, $3, $4)', [channel, to, subject ?? null, body]);
    },
    last: (to) =>
      db.query(
        `select "channel", "to", "subject", "body", "sent" from "Message" where $1::text is null or "to" = $1 order by "id" desc limit 50`,
        [to ?? null],
      ),
  };
}
