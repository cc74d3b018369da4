import { findLanguage } from '../../src/i18n/languages.ts';
import enStrings from '../../src/i18n/tables/en.ts';
import type { Database, Querier } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { enqueue, type Worker } from '../jobs/index.ts';
import type { Settings } from '../settings.ts';
import type { Deliver, Outbox } from './index.ts';
import { sentenceOf, type NotificationParameters } from './sentence.ts';

/** What a phone shows, and what the app reads when it is pressed. */
export interface PushMessage {
  title: string;
  body: string;
  data: Record<string, string>;
}

interface Ticket {
  status: 'ok' | 'error';
  message?: string;
  details?: { error?: string };
}

/** Push messages through Expo's service, which reaches phones of both kinds. */
export function pushService({ token, url }: NonNullable<Settings['push']>, db: Querier): Deliver {
  return async ({ to, body }) => {
    const response = await fetch(url, {
      method: 'POST',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${token}` },
      body: JSON.stringify({ to, sound: 'default', channelId: 'general', ...(JSON.parse(body) as PushMessage) }),
      signal: AbortSignal.timeout(30_000),
    });
    // What it doesn't take now it takes at no other time, unless it is busy.
    if (response.status >= 400 && response.status < 500 && ![408, 429].includes(response.status))
      throw new Refusal('badInput', `the push service answered ${response.status}`);
    if (!response.ok) throw new Error(`the push service answered ${response.status}`);
    const { data } = (await response.json()) as { data: Ticket };
    if (data.status === 'ok') return;
    if (data.details?.error !== 'DeviceNotRegistered')
      throw new Error(`the push service refused a message: ${data.message}`);
    await db.query(
      `update "NarevoMobiledevice" set "_deleted" = true, "_version" = "_version" + 1 where "deviceToken" = $1 and "_deleted" is not true`,
      [to],
    );
  };
}

interface Receiver {
  language: string | null;
  name: string | null;
  title: string | null;
  action: string | null;
  description: string | null;
  kind: string | null;
  actor: string;
  journal: string | null;
  parameters: string | null;
  tokens: string[];
}

/** The language that somebody reads. */
export async function languageOf(db: Querier, person: string): Promise<string> {
  const [found] = await db.query<{ language: string | null }>(
    'select "languageCodeId" as language from "NarevoUser" where "id" = $1',
    [person],
  );
  return findLanguage(found?.language ?? '')?.code ?? 'en';
}

export async function textsOf(language: string | null): Promise<Record<string, string>> {
  const table = await findLanguage(language ?? '')?.load?.();
  return { ...enStrings, ...table?.default };
}

/** A notification as its receiver reads it, in their own language. */
async function messageOf({
  language,
  name,
  title,
  action,
  description,
  kind,
  actor,
  journal,
  parameters,
}: Receiver): Promise<PushMessage> {
  const names = { ...(JSON.parse(parameters ?? '{}') as NotificationParameters), actor: name, journal: title };
  const toPerson = kind === 'userprofile' || !title;
  const data: Record<string, string> = toPerson
    ? { atype: 'userprofile', targetUserId: actor }
    : { atype: 'storybook', targetTargetStorybookId: journal! };
  return {
    title: 'Narevo',
    body: sentenceOf(await textsOf(language), action, names) || (description ?? ''),
    data: kind?.startsWith('team') ? { atype: kind, teamId: names.teamId! } : data,
  };
}

/** Has a new notification sent to its receiver's phones. */
export const pushLater = (on: Querier, notification: string): Promise<void> => enqueue(on, 'notify', { notification });

export function pushWorkers(db: Database, outbox: Outbox): Record<string, Worker> {
  return {
    notify: async ({ notification }) => {
      const [receiver] = await db.query<Receiver>(
        `select r."languageCodeId" as language, a."fullName" as name, j."name" as title, n."callToAction" as action,
           n."description", n."atype" as kind, a."id" as actor, j."id" as journal, n."notificationParameters" as parameters,
           array(select d."deviceToken" from "NarevoMobiledevice" d where d."userId" = n."userId" and d."_deleted" is not true) as tokens
         from "NarevoNotification" n join "NarevoUser" r on r."id" = n."userId" join "NarevoUser" a on a."id" = n."narevoNotificationTargetUserId"
           left join "NarevoStorybook" j on j."id" = n."narevoNotificationTargetStorybookId"
         where n."id" = $1 and n."isRead" is not true and n."_deleted" is not true`,
        [notification],
      );
      if (!receiver?.tokens.length) return;
      const body = JSON.stringify(await messageOf(receiver));
      for (const to of receiver.tokens) await outbox.send({ channel: 'push', to, body });
    },
  };
}
