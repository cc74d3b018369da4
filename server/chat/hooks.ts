import { longestMessage } from '../../schema/limits.ts';
import { allow, day } from '../capacity/limits.ts';
import type { Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { tellPeople } from '../live/news.ts';
import { typeOf } from '../media/places.ts';
import { asked, journal } from '../rules/fragments.ts';
import type { RecordHooks, Value, Writing } from '../writing.ts';
import { passOn } from './moderator.ts';
import { pushSoon } from './push.ts';

/** Messages of one person, in all conversations: more than anybody writes, also when they all come at once after a tunnel. */
const messages = { most: 300, seconds: 5 * 60 };
/** People to whom somebody opens a conversation, or whom they add to one, in a day. */
const reached = { most: 300, seconds: day };

async function reach(tx: Querier, caller: string): Promise<void> {
  if (!(await allow(tx, `reached ${caller}`, reached))) throw new Refusal('tooMany', 'too many new people in a day');
}

/** The next moment of a conversation. Two messages never share one, so that everybody sees them in the same order. */
const nextMoment = `to_char(greatest(clock_timestamp(), nullif(c."lastMessageTimestamp", '')::timestamptz + interval '1 ms') at time zone 'UTC',
  'YYYY-MM-DD"T"HH24:MI:SS.MS"Z"')`;

/** Lets people in who were never there. `people` selects channel and person; its first value is `$4`, the caller `$1`. */
export async function letIn({ tx, caller, now, changes }: Writing, people: string, values: unknown[]): Promise<void> {
  const made = await tx.query<{ id: string }>(
    `insert into "NarevoChannelMember" ("id", "_author", "created", "createdAt", "updatedAt", "_lastChangedAt", "channelId", "userId", "state", "lastRead")
     select gen_random_uuid()::text, $1::text, $2::text, $2, $2, $3::float8, p.channel, p.person, 'in', $2 from (${people}) p
     on conflict ("channelId", "userId") where "_deleted" is not true do nothing returning "id"`,
    [caller, now.toISOString(), now.getTime(), ...values],
  );
  for (const { id } of made) changes.push({ record: 'NarevoChannelMember', kind: 'create', key: id });
}

/** Somebody who can read these journals from now on is in their conversations, where they have one. */
export const joinJournals = (writing: Writing, journals: readonly unknown[], person: unknown): Promise<void> =>
  letIn(
    writing,
    `select c."id" as channel, u."id" as person from "NarevoChannel" c, "NarevoUser" u
     where c."about" = any($4) and c."_deleted" is not true and u."id" = $5 and u."acccountType" is distinct from 'child'`,
    [journals, person],
  );

const conversationAbout = async (tx: Querier, about: Value): Promise<string | undefined> =>
  (
    await tx.query<{ id: string }>(
      `select "id" from "NarevoChannel" where "about" = $1 and "_deleted" is not true`,
      [about],
      'conversation about',
    )
  )[0]?.id;

const isBlank = (text: Value | undefined) => !String(text ?? '').trim();

const channel: RecordHooks = {
  create: async ({ tx, caller }, fields) => {
    const { user2Id: other = null, storybookId = null } = fields;
    if (fields['createdByUserId'] !== caller || (fields['user1Id'] ?? caller) !== caller)
      throw new Refusal('notAllowed', 'people begin conversations in their own name');
    if (other !== null && storybookId !== null) throw badInput('a conversation is of two people or of a journal');
    fields['user1Id'] = other === null ? null : caller;
    fields['about'] = other === null ? storybookId : [caller, String(other)].sort().join(' ');
    const known = fields['about'] === null ? undefined : await conversationAbout(tx, fields['about']);
    if (!known && other !== null) await reach(tx, caller);
    return known;
  },
  created: (writing, key, { user2Id, storybookId }) =>
    letIn(
      writing,
      `select $4::text as channel, u."id" as person from "NarevoUser" u
       where u."id" in ($1, $5) or (u."id" in (select "shareToUserID" from "NarevoStorybookSharesAndInvites" where "storybookId" = $6)
         and u."acccountType" is distinct from 'child' and u."isDeleted" is not true and exists (select 1 from "NarevoStorybook" j
           where j."id" = $6 and ${asked(journal.talk('j'), 'u."id"')}))`,
      [key, user2Id ?? null, storybookId ?? null],
    ),
  update: (_, before, fields) => {
    if ('name' in fields && isBlank(fields['name']) && before['storybookId'] === null)
      throw badInput('a group has a name');
  },
};

const member: RecordHooks = {
  create: async ({ tx, caller, now }, fields) => {
    if (fields['userId'] !== caller) await reach(tx, caller);
    if (fields['state'] !== 'in') throw badInput('people come into a conversation, whatever they do then');
    fields['lastRead'] = now.toISOString();
  },
  again: async ({ tx, caller, changes }, key, { userId }) => {
    const back = await tx.query(
      `update "NarevoChannelMember" set "state" = 'in', "_version" = "_version" + 1 where "id" = $1 and "state" <> 'in' returning 1`,
      [key],
    );
    if (!back.length) return;
    if (userId !== caller) throw new Refusal('notAllowed', 'whoever has left a conversation comes back by themselves');
    changes.push({ record: 'NarevoChannelMember', kind: 'update', key });
  },
  update: async ({ tx, caller, now, changes, app }, before, fields) => {
    const own = before['userId'] === caller;
    const { state = before['state'], lastRead = null } = fields;
    const steps = own ? ['in left'] : ['in banned', 'banned in'];
    const isStep = state === before['state'] || steps.includes(`${String(before['state'])} ${String(state)}`);
    if (!isStep || (lastRead !== null && !own))
      throw new Refusal('notAllowed', 'nobody can do this to a member of a conversation');
    if (own && state === 'left')
      for (const key of await passOn(tx, caller, String(before['channelId'])))
        changes.push({ record: 'NarevoChannel', kind: 'update', key });
    delete fields['lastRead'];
    if (lastRead === null) return undefined;
    // What has been read stays read, also when another device tells of less. Only the person's other devices hear of it.
    const time = new Date(String(lastRead) < now.toISOString() ? String(lastRead) : now).toISOString();
    const known = before['lastRead'];
    if (typeof known !== 'string' || time > known) await tellPeople(tx, 'chats', [caller], 'read', app);
    return { set: [`"lastRead" = greatest("lastRead", '${time}')`] };
  },
};

const message: RecordHooks = {
  create: async ({ tx, caller }, fields) => {
    if (!(await allow(tx, `messages ${caller}`, messages)))
      throw new Refusal('tooMany', 'too many messages in five minutes');
    if (isBlank(fields['content']) && !fields['filename']) throw badInput('a message has words or a file');
    if (String(fields['content'] ?? '').length > longestMessage) throw badInput('this message is too long');
    fields['redacted'] = false;
    // As a picture people see only what has been looked at as one when it came.
    const isPicture = typeOf({ path: '', name: String(fields['filename']) })?.startsWith('image/');
    if (/^image\//i.test(String(fields['attachmentType'])) && !isPicture) fields['attachmentType'] = null;
  },
  created: async ({ tx, caller }, key, { channelId }) => {
    // Whoever writes next in this conversation waits until this message holds.
    await tx.query(
      `with c as (update "NarevoChannel" c set "lastMessageTimestamp" = ${nextMoment} where "id" = $1 returning "lastMessageTimestamp" as at),
         r as (update "NarevoChannelMember" set "lastRead" = c.at from c where "channelId" = $1 and "userId" = $3 and "_deleted" is not true)
       update "NarevoChannelMessage" set "created" = c.at from c where "id" = $2`,
      [channelId, key, caller],
      'place message',
    );
    await pushSoon(tx, String(channelId), caller);
  },
  update: (_, before, fields) => {
    if (!('redacted' in fields)) return undefined;
    if (fields['redacted'] !== true) throw badInput('what was taken back stays so');
    const emptied = ['content', 'filename', 'attachmentName', 'attachmentSize', 'attachmentType', 'replyToId'];
    return before['redacted'] === true ? undefined : { set: emptied.map((field) => `"${field}" = null`) };
  },
};

export const chatHooks = {
  NarevoChannel: channel,
  NarevoChannelMember: member,
  NarevoChannelMessage: message,
};
