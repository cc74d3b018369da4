import type { RecordName } from '../../schema/index.ts';
import enStrings from '../../src/i18n/tables/en.ts';
import { allow, day } from '../capacity/limits.ts';
import { badInput, isFinal, Refusal } from '../errors.ts';
import { sentenceOf, type Names, type NotificationParameters } from '../messages/sentence.ts';
import { reaches } from '../rules/children.ts';
import { asked, blocked, journal, me } from '../rules/fragments.ts';
import { answers } from '../rules/index.ts';
import type { Fields, Stored, Writing } from '../writing.ts';

interface Kind {
  /** What the receiver is led to. */
  atype: 'storybook' | 'userprofile' | 'request_contribute' | 'request_read';
  /** SQL: whether the caller may tell this to the receiver `n."userId"` about the journal `j`. */
  right: string;
  /** SQL: the title of the moment that it is about. */
  moment?: string;
  /** SQL: what the receiver may do in the journal now. */
  permission?: string;
}

const reads = journal.read('j');
/** In a public journal, strangers say nothing to a child. */
const answered = answers(() => reaches('userId')('n'))('j');
const toOwner = 'j."userId" = n."userId"';
// Whoever may no longer read a journal hears nothing of it, also where their moments have stayed.
const toAuthor = `(${toOwner} or (${asked(reads, 'n."userId"')} and exists (select 1 from "NarevoMoment" m
  where m."storybookId" = j."id" and m."userId" = n."userId" and m."_deleted" is not true)))`;
// A moment that nobody gave a title has its writer's name.
const newestOf = (record: 'NarevoLike' | 'NarevoComment') =>
  `(select nullif(m."title", w."fullName") from "${record}" x join "NarevoMoment" m on m."id" = x."momentId"
      left join "NarevoUser" w on w."id" = m."userId"
    where x."userId" = ${me} and m."storybookId" = j."id" and x."_deleted" is not true and m."_deleted" is not true
    order by x."createdAt" desc limit 1)`;
const requested = (person: string, type: string, status: string) =>
  `exists (select 1 from "NarevoContributerequest" q where q."storybookId" = j."id" and q."requstedById" = ${person}
    and q."requestType" = '${type}' and q."astatus" = '${status}' and q."_deleted" is not true)`;
const shared = `exists (select 1 from "NarevoStorybookSharesAndInvites" s
  where s."storybookId" = j."id" and s."shareToUserID" = n."userId" and s."_deleted" is not true)`;
const permitted = `(select case s."permission" when 'edit_storybook' then 'edit' when 'write_book' then 'contribute' else 'read' end
  from "NarevoStorybookSharesAndInvites" s where s."storybookId" = j."id" and s."shareToUserID" = n."userId"
    and s."_deleted" is not true order by s."_lastChangedAt" desc nulls last limit 1)`;
const followed = `exists (select 1 from "NarevoUserfollower" f
  where f."userId" = ${me} and f."followerId" = n."userId" and f."_deleted" is not true)`;

const follows = `exists (select 1 from "NarevoUserfollower" f
  where f."followerId" = ${me} and f."userId" = n."userId" and f."_deleted" is not true)`;

const asks = (type: string, atype: Kind['atype']): Kind => ({
  atype,
  right: `${toOwner} and ${requested(me, type, 'pending')}`,
});
const accepts = (type: string): Kind => ({
  atype: 'storybook',
  right: `${journal.own('j')} and ${requested('n."userId"', type, 'accepted')}`,
});

type EventOf<Text> = Text extends `${infer Event}_n` ? Event : never;

/** All that people can be told about each other, by the event's name. Each has a text. */
const kinds: Record<string, Kind> = {
  following: { atype: 'userprofile', right: follows },
  like_story: { atype: 'storybook', right: `${answered} and ${toOwner}` },
  view: { atype: 'storybook', right: `${answered} and ${toOwner}` },
  like_moment: { atype: 'storybook', right: `${answered} and ${toAuthor}`, moment: newestOf('NarevoLike') },
  comment_moment: { atype: 'storybook', right: `${answered} and ${toAuthor}`, moment: newestOf('NarevoComment') },
  invite: { atype: 'storybook', right: `${journal.edit('j')} and ${shared}` },
  invite_permission_change: {
    atype: 'storybook',
    right: `${journal.edit('j')} and ${shared} and ${asked(reads, 'n."userId"')}`,
    permission: permitted,
  },
  public_story: { atype: 'storybook', right: `${journal.share('j')} and ${toOwner} and j."astate" = 'public'` },
  added_story: { atype: 'storybook', right: `j."userId" = ${me} and j."astate" = 'public' and ${followed}` },
  request_contribute_sent: asks('contribute', 'request_contribute'),
  request_contribute_accepted: accepts('contribute'),
  request_read_sent: asks('read', 'request_read'),
  request_read_accepted: accepts('read'),
  request_chat_sent: asks('chat', 'request_contribute'),
  request_chat_accepted: accepts('chat'),
} satisfies Partial<Record<EventOf<keyof typeof enStrings>, Kind>>;
/** Apps name these two events otherwise: a new journal, told to followers, not at all. */
const otherNames: Record<string, string> = { '': 'added_story', share: 'invite' };

/**
 * Of these, people hear no second time before they have read the first: a like or a share can be taken back and given again.
 * Of visits, and of a journal that has become public, they hear once.
 */
const once = new Set([
  ...['added_story', 'public_story', 'like_story', 'like_moment', 'following', 'view', 'invite'],
  ...['request_contribute_sent', 'request_read_sent', 'request_chat_sent'],
]);

/** Of these, each person hears only so often from the same one, who may tell any number of people. */
const toEach = new Set(['added_story', 'invite_permission_change']);

const hourly = { most: 100, seconds: 3600 };
const daily = { most: 10, seconds: day };

/**
 * Words a notification and says what it leads to: its sender only names the event. Gives the key of the one that is
 * there already where people are told only once.
 */
export async function wordNotification({ tx, caller }: Writing, fields: Fields): Promise<string | undefined> {
  const given = String(fields['callToAction'] ?? '');
  const event = otherNames[given] ?? given;
  const kind = Object.hasOwn(kinds, event) ? kinds[event] : undefined;
  if (!kind) throw badInput('there is no such kind of notification');
  // A journal beside it would be shown to the receiver without anybody having asked for the right.
  if (event === 'following') fields['narevoNotificationTargetStorybookId'] = 'storyID';
  const about = [fields['userId'], fields['narevoNotificationTargetStorybookId']];
  const [found] = await tx.query<Names & { allowed: boolean; moment: string | null; permitted: string | null }>(
    `select a."fullName" as actor, j."name" as journal, ${kind.moment ?? 'null'} as moment, ${kind.permission ?? 'null'} as permitted,
       ${kind.right} and not ${blocked(me, 'n."userId"')} as allowed
     from (select $2::text as "userId", $3::text as "storybookId") n
       join "NarevoUser" a on a."id" = ${me} join "NarevoUser" r on r."id" = n."userId"
       left join "NarevoStorybook" j on j."id" = n."storybookId" and j."_deleted" is not true`,
    [caller, ...about],
    `notify ${event}`,
  );
  if (!found?.allowed) throw new Refusal('notAllowed', 'you may not notify this person of this');
  const parameters: NotificationParameters = {
    ...(found.moment && { momentTitle: found.moment }),
    ...(found.journal && { journalTitle: found.journal }),
    ...(found.permitted && { permission: found.permitted }),
  };
  if (once.has(event)) {
    const [before] = await tx.query<{ id: string }>(
      `select "id" from "NarevoNotification" where "userId" = $1 and "narevoNotificationTargetStorybookId" = $2
         and "callToAction" = $3 and "narevoNotificationTargetUserId" = $4 and "notificationParameters"::jsonb->>'momentTitle' is not distinct from $5
         and "_deleted" is not true and ($3 in ('added_story', 'view') or "isRead" is not true) limit 1`,
      [...about, event, caller, parameters.momentTitle ?? null],
    );
    if (before) return before.id;
  }
  const counted = toEach.has(event) ? `${String(fields['userId'])} ${caller}` : caller;
  if (!(await allow(tx, `notify ${counted}`, toEach.has(event) ? daily : hourly)))
    throw new Refusal('tooMany', 'too many notifications in this time');

  Object.assign(fields, {
    isRead: false,
    atype: kind.atype,
    callToAction: event,
    emphasizedWord: [found.actor, ...(found.journal === null ? [] : [found.journal])].join(),
    description: sentenceOf(enStrings, event, { ...found, ...parameters }),
    notificationParameters: JSON.stringify(parameters),
  });
  return undefined;
}

interface News {
  event: (fields: Fields) => string | undefined;
  /** SQL: who hears of the record `r`, and the journal that it is about. */
  of: string;
}

const request: News = {
  event: ({ requestType }) => `request_${String(requestType)}_sent`,
  of: 'select j."userId" as receiver, j."id" as journal from "NarevoStorybook" j where j."id" = r."storybookId"',
};

/** What people hear of by itself, once it is written. */
const news: { [Record in RecordName]?: News } = {
  NarevoLike: {
    event: ({ momentId }) => (momentId === '-' ? 'like_story' : 'like_moment'),
    of: `select m."userId" as receiver, m."storybookId" as journal from "NarevoMoment" m where m."id" = r."momentId"
      union all select j."userId", j."id" from "NarevoStorybook" j where j."id" = r."storybookId"`,
  },
  NarevoComment: {
    event: () => 'comment_moment',
    of: 'select m."userId" as receiver, m."storybookId" as journal from "NarevoMoment" m where m."id" = r."momentId"',
  },
  NarevoUserfollower: { event: () => 'following', of: `select r."userId" as receiver, 'storyID' as journal` },
  NarevoStorybookSharesAndInvites: {
    event: () => 'invite',
    // Whose request is accepted with it hears of that.
    of: `select r."shareToUserID" as receiver, r."storybookId" as journal where not exists (
      select 1 from "NarevoContributerequest" q where q."storybookId" = r."storybookId" and q."_lastChangedAt" = r."_lastChangedAt"
        and q."requstedById" = r."shareToUserID" and q."astatus" = 'accepted' and q."_deleted" is not true)`,
  },
  NarevoContributerequest: request,
};
/** An accepted request is told to whoever made it. */
const accepted: News = {
  event: ({ requestType }) => `request_${String(requestType)}_accepted`,
  of: 'select r."requstedById" as receiver, r."storybookId" as journal',
};
/** Whoever may do more or less in a journal from now on hears of it. */
const permission: News = {
  event: () => 'invite_permission_change',
  of: 'select r."shareToUserID" as receiver, r."storybookId" as journal',
};
/** Whose journal somebody else shows to everybody hears of it. */
const publication: News = {
  event: () => 'public_story',
  of: 'select r."userId" as receiver, r."id" as journal',
};

/**
 * Tells those whom a new record concerns, unless they wrote it, have not yet read the same, or want nothing from the
 * writer. `create` stores a notification as if the writer had sent it.
 */
export async function spread(
  { tx, caller }: Writing,
  record: RecordName,
  key: string,
  fields: Fields,
  create: (fields: Fields) => Promise<unknown>,
  kind = news[record],
): Promise<void> {
  const event = kind?.event(fields);
  if (!kind || !event) return;
  const [heard] = await tx.query<{ receiver: string | null; journal: string }>(
    `select n.* from "${record}" r, lateral (${kind.of}) n where r."id" = $1 limit 1`,
    [key],
    `news of ${event}`,
  );
  if (!heard?.receiver || heard.receiver === caller) return;
  const about = {
    userId: heard.receiver,
    narevoNotificationTargetUserId: caller,
    narevoNotificationTargetStorybookId: heard.journal,
    callToAction: event,
  };
  try {
    await create(about);
  } catch (error) {
    // The like or comment holds all the same.
    if (!isFinal(error)) throw error;
  }
}

export const spreadAcceptance = (writing: Writing, before: Stored, create: (fields: Fields) => Promise<unknown>) =>
  spread(writing, 'NarevoContributerequest', String(before['id']), before as Fields, create, accepted);

export const spreadPermission = (writing: Writing, before: Stored, create: (fields: Fields) => Promise<unknown>) =>
  spread(writing, 'NarevoStorybookSharesAndInvites', String(before['id']), {}, create, permission);

export const spreadPublication = (writing: Writing, before: Stored, create: (fields: Fields) => Promise<unknown>) =>
  spread(writing, 'NarevoStorybook', String(before['id']), {}, create, publication);
