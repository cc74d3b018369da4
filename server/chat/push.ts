import { wordsOf } from '../../src/lib/messages.ts';
import type { Database, Querier } from '../db/index.ts';
import { enqueue, type Worker } from '../jobs/index.ts';
import type { Outbox } from '../messages/index.ts';
import { textsOf, type PushMessage } from '../messages/push.ts';
import { brief } from '../messages/sentence.ts';
import { personInChannel } from '../rules/chat.ts';

/** Milliseconds in which whoever has the conversation open reads a message. Their phone stays quiet then. */
const toRead = 5000;
const longest = 200;

const phonesOf = (person: string) =>
  `(select array_agg(d."deviceToken") from "NarevoMobiledevice" d where d."userId" = ${person} and d."_deleted" is not true)`;

/** Has those told who are not there, once for all that is written within some seconds. */
export async function pushSoon(tx: Querier, channel: string, sender: string): Promise<void> {
  const phones = await tx.query(
    `select 1 from "NarevoChannelMember" m join "NarevoMobiledevice" d on d."userId" = m."userId" and d."_deleted" is not true
     where m."channelId" = $1 and m."userId" <> $2 and m."state" = 'in' limit 1`,
    [channel, sender],
    'phones of a conversation',
  );
  if (!phones.length) return;
  await enqueue(tx, 'chat', { channel }, { once: `chat ${channel}`, due: new Date(Date.now() + toRead) });
}

/**
 * Whether a member of a conversation has anything to do with who writes there: has written there or to them, or has come into
 * the team that it is for. Everybody else can be written to by strangers, who call themselves and their group what they like.
 */
const hasAnswered = `(c."teamId" is not null or exists (select 1 from "NarevoChannelMessage" a where a."senderId" = m."userId" and a."channelId" in (
  c."id", (select d."id" from "NarevoChannel" d where d."_deleted" is not true
    and d."about" in (m."userId" || ' ' || t."senderId", t."senderId" || ' ' || m."userId")))))`;

interface Receiver {
  answered: boolean;
  tokens: string[];
  language: string | null;
  group: string | null;
  sender: string | null;
  content: string | null;
}

export const chatWorkers = (db: Database, outbox: Outbox): Record<string, Worker> => ({
  chat: async ({ channel }) => {
    const people = await db.query<Receiver>(
      `select ${phonesOf('m."userId"')} as tokens, u."languageCodeId" as language, s."fullName" as sender, t."content",
         case when c."user2Id" is null then c."name" end as "group", ${hasAnswered} as answered
       from "NarevoChannel" c join "NarevoChannelMember" m on m."channelId" = c."id" join "NarevoUser" u on u."id" = m."userId"
         join lateral (select * from "NarevoChannelMessage" t where t."channelId" = c."id" order by t."created" desc limit 1) t on true
         join "NarevoUser" s on s."id" = t."senderId"
       where c."id" = $1 and c."_deleted" is not true and t."redacted" is not true and t."senderId" <> m."userId"
         and u."acccountType" is distinct from 'child' and coalesce(m."lastRead", '') < t."created" and ${personInChannel('c', 'm."userId"')}`,
      [channel],
    );
    for (const { answered, tokens, language, group, sender, content } of people) {
      if (!tokens?.length) continue;
      const texts = await textsOf(language);
      const words = content ? wordsOf(content) : texts['mediaReply']!;
      const text = words.length > longest ? `${words.slice(0, longest)}…` : words;
      const shown = answered
        ? { title: brief(group ?? sender) || 'Narevo', body: group ? `${brief(sender)}: ${text}` : text }
        : { title: 'Narevo', body: texts['newMessage']! };
      const message: PushMessage = { ...shown, data: { atype: 'chat', groupArn: String(channel) } };
      for (const to of tokens) await outbox.send({ channel: 'push', to, body: JSON.stringify(message) });
    }
  },
});
