import type { Querier } from '../db/index.ts';
import type { Worker } from '../jobs/index.ts';

export interface Message {
  channel: 'email' | 'sms' | 'push';
  to: string;
  subject?: string;
  body: string;
  /** When it is no longer worth sending. */
  until?: number;
}

export type Deliver = (message: Message) => Promise<void>;

/** Where mail, text and push messages leave. Without a provider they stay here, to be read at /dev/outbox. */
export interface Outbox {
  /** Whether text messages still leave today. Half of them are kept for codes, which somebody waits for. */
  textsLeave(waited?: boolean): Promise<boolean>;
  /** With a transaction, the message leaves only if it holds. */
  send(message: Message, on?: Querier): Promise<void>;
  last(to: string | undefined): Promise<(Message & { sent: Date })[]>;
  workers: Record<'message' | 'text' | 'push', Worker>;
}
