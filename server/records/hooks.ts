import type { RecordName } from '../../schema/index.ts';
import { publicJournals } from '../../schema/limits.ts';
import { isBackground } from '../../src/lib/background.ts';
import { allow, countGuesses, day } from '../capacity/limits.ts';
import { chatHooks, joinJournals } from '../chat/hooks.ts';
import { renameChat } from '../chat/names.ts';
import { badInput, Refusal } from '../errors.ts';
import { enqueue } from '../jobs/index.ts';
import { pushLater } from '../messages/push.ts';
import { holdsAsMuch, journal } from '../rules/fragments.ts';
import { holds, wouldHold } from '../rules/judge.ts';
import { boughtBefore, charge, priceOf } from '../stars.ts';
import type { Fields, RecordHooks, Stored, Value, Writing } from '../writing.ts';
import { decide, endFormerAccess, endPublicLinks, endShare, openFor } from './access.ts';
import { tellOfMoment } from './momentNews.ts';
import { spreadAcceptance, spreadPermission, spreadPublication, wordNotification } from './notifications.ts';
import { markAdded, promptHooks } from './prompts.ts';
import { publishLater } from './publish.ts';
import { grantRequest } from './requests.ts';
import { teamHooks } from './teams.ts';
import { renameUntitled } from './untitled.ts';

const isPublic = (state: unknown) => state === 'public' || state === 'public-template';
const isTemplate = (state: unknown) => state === 'public-template' || state === 'private-template';
/** For its owner's eyes only, as `closed` says in SQL. */
const isClosed = ({ astate, privateStateType }: Stored) =>
  (astate === 'private' || astate === 'private-template') && privateStateType !== 'private_friends';

/** The month that has begun last anywhere: where it is still the old one, the app counts by that. */
const thisMonth = (now: Date) => new Date(now.getTime() + 14 * 3_600_000).toISOString().slice(0, 7);

async function checkState({ tx, caller, now }: Writing, state: unknown, owner: unknown): Promise<void> {
  if (state === 'public') {
    const ofChild = await tx.query(
      `select 1 from "NarevoUser" where "id" = $1 and "acccountType" = 'child' and "parentId" is distinct from $2`,
      [owner, caller],
    );
    if (ofChild.length) throw new Refusal('notAllowed', 'only a parent account shows the journal of a child to all');
    const changed = await tx.query(
      `select 1 from "NarevoStorybook" where "userId" = $1 and "astate" = 'public' and "modified" >= $2 and "_deleted" is not true limit $3`,
      [caller, thisMonth(now), publicJournals.inMonth],
    );
    if (changed.length === publicJournals.inMonth) throw new Refusal('tooMany', 'enough public journals in this month');
  }
  if (state === 'blocked') throw new Refusal('notAllowed', 'only an administrator blocks a journal');
  if (!isTemplate(state)) return;
  const maker = await tx.query(
    `select 1 from "NarevoUserConfig" where "userId" = $1 and "userRole" = 'template_creator'`,
    [caller],
  );
  if (!maker.length) throw new Refusal('notAllowed', 'only template makers make templates');
}

/** Not everybody who may change a journal says who sees it. */
async function checkDecision({ tx, caller }: Writing, before: Stored, fields: Fields): Promise<void> {
  const after = { ...before, ...fields };
  if (['astate', 'privateStateType'].every((name) => (after[name] ?? null) === (before[name] ?? null))) return;
  const right = after['astate'] === 'team' || isClosed(after) ? journal.decide : journal.share;
  if (!(await holds(tx, caller, 'NarevoStorybook', before['id'], right)))
    throw new Refusal('notAllowed', 'you may not say who sees this journal');
}

/** Journals are also shared with addresses and numbers; behind some of them is somebody with an account. */
async function personAt({ tx, caller }: Writing, address: Value | undefined): Promise<string | undefined> {
  if (typeof address !== 'string' || !/[@+]/.test(address)) return undefined;
  await countGuesses(tx, caller);
  const [person] = await tx.query<{ id: string }>(
    `select "id" from "NarevoUser" where (("email" = lower($1) and "isEmailVerified") or ("phoneNumber" = $1 and "isMobileVerified"))
       and "isDeleted" is not true`,
    [address],
  );
  return person?.id;
}

/**
 * The share of somebody who can do as much already. Whoever types an address may not know whose it is, and must not take
 * anything from them by it.
 */
async function heldBy({ tx, caller }: Writing, person: string, fields: Fields): Promise<string | undefined> {
  const { storybookId = null, permission = null } = fields;
  const share = { storybookId, permission };
  if (
    !(await holds(tx, caller, 'NarevoStorybook', storybookId, journal.share)) ||
    !(await wouldHold(tx, person, 'NarevoStorybookSharesAndInvites', share, holdsAsMuch))
  )
    return undefined;
  const [held] = await tx.query<{ id: string }>(
    `select "id" from "NarevoStorybookSharesAndInvites" where "storybookId" = $1 and "shareToUserID" = $2 and "_deleted" is not true
       and "deleteTime" is null order by "_lastChangedAt" desc nulls last, "_version" desc limit 1`,
    [storybookId, person],
  );
  return held?.id;
}

/** Shares that one person may give another in a day. All that somebody holds are looked through at each of their requests. */
const toOne = { most: 100, seconds: day };

/** Comments of one person: strangers write them below public journals too, where their owner has to delete them one by one. */
const comments = { most: 300, seconds: 3600 };
const commentsOfMoment = { most: 100, seconds: day };

/** Phones of one person that messages go to: the ones that were registered last. */
const mostPhones = 12;
const longestToken = 500;
/** The app tells of its phone whenever it starts. */
const phones = { most: 100, seconds: 3600 };

/** What somebody can ask for in a journal. */
const requestTypes = ['read', 'contribute', 'chat'];

/** What whoever looks after a child for its parent may change: how others see it. */
const shownOfChild = ['fullName', 'profilePic', 'modified'];

/** When a journal's time in the bin is over, in seconds. */
const endOfBin = (now: Date) => Math.floor(now.getTime() / 1000) + 30 * 86_400;

const renameJournalsChat = renameChat({ name: 'name', filename: 'profilePic' });

export const hooks: { [Name in RecordName]?: RecordHooks } = {
  ...teamHooks,

  NarevoStorybook: {
    create: async (writing, fields) => {
      await checkState(writing, fields['astate'], fields['userId']);
      delete fields['letBackIn'];
      fields['aviews'] = 0;
      fields['deleteTime'] = fields['deleteFlag'] === true ? endOfBin(writing.now) : null;
    },
    created: async ({ tx }, key, { astate }) => {
      if (astate === 'public') await publishLater(tx, key);
    },
    update: async (writing, before, fields) => {
      // A view is counted here: whoever reads a journal may add one, and nobody can write a number.
      const counts = 'aviews' in fields;
      delete fields['aviews'];
      const onlyCounts = counts && Object.keys(fields).every((name) => name === 'modified');
      if (onlyCounts) delete fields['modified'];
      // When it was made, and how long it stays in the bin, is not for anybody to say.
      delete fields['created'];
      delete fields['deleteTime'];
      await checkDecision(writing, before, fields);
      const binned = fields['deleteFlag'] === true;
      if (binned === (before['deleteFlag'] === true)) delete fields['deleteFlag'];
      else if ('deleteFlag' in fields) fields['deleteTime'] = binned ? endOfBin(writing.now) : null;
      if ('astate' in fields && fields['astate'] !== before['astate']) {
        if (before['astate'] === 'blocked') throw new Refusal('notAllowed', 'this journal is blocked');
        await checkState(writing, fields['astate'], before['userId']);
        if (fields['astate'] === 'public') await publishLater(writing.tx, before['id']);
        if (isPublic(before['astate']) && !isPublic(fields['astate'])) await endPublicLinks(writing, before['id']);
      }
      const letBackIn = fields['letBackIn'] === true;
      delete fields['letBackIn'];
      const closed = isClosed({ ...before, ...fields });
      if (isClosed(before) && !closed && !letBackIn) await endFormerAccess(writing, before['id']);
      // Whoever has a share that sleeps goes on knowing the name that they knew.
      const known = before['knownAs'] ?? null;
      if (!closed && known !== null) fields['knownAs'] = null;
      if (closed && known === null && 'name' in fields && fields['name'] !== before['name'])
        fields['knownAs'] = typeof before['name'] === 'string' ? before['name'] : '';
      if (!counts) return undefined;
      const allowed =
        onlyCounts && (await holds(writing.tx, writing.caller, 'NarevoStorybook', before['id'], journal.read));
      return { allowed, set: [`"aviews" = coalesce("aviews", 0) + 1`] };
    },
    updated: async (writing, before, fields, create) => {
      await renameJournalsChat(writing, before, fields);
      if (fields['astate'] === 'public' && before['astate'] !== 'public')
        await spreadPublication(writing, before, (news) => create('NarevoNotification', news));
    },
  },

  NarevoMoment: {
    created: async (writing, key, { storybookId }) => {
      await markAdded(writing, key, storybookId);
      await tellOfMoment(writing, String(storybookId));
    },
  },

  NarevoComment: {
    create: async ({ tx, caller }, { momentId }) => {
      if (!(await allow(tx, `comments ${caller}`, comments)))
        throw new Refusal('tooMany', 'too many comments in an hour');
      if (!(await allow(tx, `comments ${caller} ${String(momentId)}`, commentsOfMoment)))
        throw new Refusal('tooMany', 'too many comments below one moment in a day');
    },
  },

  NarevoLike: {
    create: (_, fields) => {
      fields['momentId'] ??= '-';
      fields['storybookId'] ??= '-';
      if ((fields['momentId'] === '-') === (fields['storybookId'] === '-'))
        throw badInput('a like is of a journal or of a moment');
    },
    again: async ({ tx, changes }, key, fields) => {
      if (fields['reaction'] === undefined) return;
      await tx.query(`update "NarevoLike" set "reaction" = $2, "_version" = "_version" + 1 where "id" = $1`, [
        key,
        fields['reaction'],
      ]);
      changes.push({ record: 'NarevoLike', kind: 'update', key });
    },
  },

  NarevoContributerequest: {
    // Whoever asks again still waits for the answer to the first time.
    create: async ({ tx, caller }, { storybookId, requestType, requstedById }) => {
      if (!requestTypes.includes(String(requestType))) throw badInput('there is no such request');
      if (requstedById !== caller) return undefined;
      // Of several that come at once, the first one makes the request.
      await tx.query('select pg_advisory_xact_lock(hashtext($1))', [`requests ${String(storybookId)} ${caller}`]);
      const [waiting] = await tx.query<{ id: string }>(
        `select "id" from "NarevoContributerequest" where "storybookId" = $1 and "requestType" = $2 and "requstedById" = $3
           and "astatus" = 'pending' and "_deleted" is not true and "deleteTime" is null limit 1`,
        [storybookId, requestType, caller],
      );
      return waiting?.id;
    },
    updated: async (writing, before, { astatus }, create) => {
      if (astatus !== 'accepted' || before['astatus'] === 'accepted') return;
      await grantRequest(writing, before, (share) => create('NarevoStorybookSharesAndInvites', share));
      await spreadAcceptance(writing, before, (news) => create('NarevoNotification', news));
    },
  },

  NarevoStorybookSharesAndInvites: {
    // Who follows a journal's link gets a share from whoever made the link.
    create: async (writing, fields) => {
      const { tx, caller, now } = writing;
      fields['modified'] = now.toISOString();
      // Who has access shows by this field, also while it is but an address.
      fields['shareToUserID'] ||= fields['sharedToEmailAddress'] || fields['sharedToPhoneNumber'] || null;
      const person = await personAt(writing, fields['shareToUserID']);
      const held = person && (await heldBy(writing, person, fields));
      if (held) return held;
      fields['shareToUserID'] = person ?? fields['shareToUserID'];
      if (fields['shareToUserID'] !== caller) {
        if (!(await allow(tx, `shares ${String(fields['shareToUserID'])} ${caller}`, toOne)))
          throw new Refusal('notAllowed', 'too many journals shared with one person in a day');
        return undefined;
      }
      const [link] = await tx.query<{ author: string }>(
        `select "_author" as author from "NarevoStorybookLink" where "storybookId" = $1 and "permission" = $2 and "link" = $3 and "_deleted" is not true`,
        [fields['storybookId'], fields['permission'], fields['signupUrl']],
      );
      if (link) fields['shareFromUserID'] = link.author;
      return undefined;
    },
    created: async (writing, key, fields) => {
      await decide(writing, fields);
      await joinJournals(writing, [fields['storybookId']], fields['shareToUserID']);
      if (/[@+]/.test(String(fields['shareToUserID']))) await enqueue(writing.tx, 'invite', { share: key });
      await openFor(writing, fields['storybookId'], key);
    },
    update: (writing, before, fields) => {
      fields['modified'] = writing.now.toISOString();
      return fields['deleteTime'] == null ? decide(writing, before) : endShare(writing, before);
    },
    updated: async (writing, before, { permission = before['permission'] }, create) => {
      if (permission !== before['permission'])
        await spreadPermission(writing, before, (news) => create('NarevoNotification', news));
    },
    removed: endShare,
  },

  NarevoStorybookLink: { created: (writing, key, fields) => openFor(writing, fields['storybookId'], key) },

  // By the server's clock: which of its two times is the later decides whether a block is in force.
  NarevoBlockedUser: {
    create: ({ now }, fields) => void Object.assign(fields, { blockedDate: now.toISOString(), unblockedDate: null }),
    again: async ({ tx, changes }, key, { blockedDate, blockType }) => {
      // One made on a profile holds everywhere, and stays so while it is in force.
      await tx.query(
        `update "NarevoBlockedUser" set "blockedDate" = $2, "unblockedDate" = null, "_version" = "_version" + 1,
           "blockType" = case when "blockType" = 'global' and "unblockedDate" is null then "blockType" else $3 end
         where "id" = $1`,
        [key, blockedDate, blockType ?? null],
      );
      changes.push({ record: 'NarevoBlockedUser', kind: 'update', key });
    },
    update: ({ now }, before, fields) => {
      const { blockedDate = null, unblockedDate = null } = fields;
      delete fields['blockedDate'];
      delete fields['unblockedDate'];
      if (blockedDate !== null && blockedDate !== before['blockedDate'])
        Object.assign(fields, { blockedDate: now.toISOString(), unblockedDate: null });
      else if (unblockedDate !== null) fields['unblockedDate'] = now.toISOString();
    },
  },

  NarevoMobiledevice: {
    create: async ({ tx, caller }, { deviceToken }) => {
      if (String(deviceToken).length > longestToken) throw badInput('this is no phone');
      // It also has the phones of one person come one after the other: each puts others out.
      if (!(await allow(tx, `phones ${caller}`, phones))) throw new Refusal('tooMany', 'too many phones in an hour');
    },
    // A phone that somebody else signs in on no longer gets the messages of the person before.
    created: async ({ tx, caller }, _, fields) => {
      await tx.query(
        `update "NarevoMobiledevice" set "_deleted" = true where "deviceToken" = $1 and "userId" <> $2 and "_deleted" is not true`,
        [fields['deviceToken'], caller],
      );
      await tx.query(
        `update "NarevoMobiledevice" set "_deleted" = true where "id" in (select "id" from "NarevoMobiledevice"
           where "userId" = $1 and "_deleted" is not true order by "createdAt" desc, "id" offset $2)`,
        [caller, mostPhones],
      );
    },
  },

  NarevoNotification: {
    create: wordNotification,
    created: ({ tx }, key) => pushLater(tx, key),
  },

  NarevoUser: {
    // The account makes its user record; a client that still sends its own gets that one.
    create: ({ caller }) => caller,
    update: (writing, before, fields) => {
      // Whoever is a child is found by nobody else, may do less, and signs in by a name that no mail reaches.
      if ('acccountType' in fields && (before['acccountType'] === 'child') !== (fields['acccountType'] === 'child'))
        throw new Refusal('notAllowed', 'an account is made for a child or for a grown-up, and stays so');
      const isTheirs = [before['id'], before['parentId']].includes(writing.caller);
      const others = Object.keys(fields).filter(
        (name) => fields[name] !== before[name] && !shownOfChild.includes(name),
      );
      if (!isTheirs && others.length) throw new Refusal('notAllowed', 'only a parent account changes this');
      if (!isBackground(fields)) throw badInput('no device can draw this background');
    },
    updated: renameUntitled,
  },

  NarevoChatGPTResponse: promptHooks,

  // The book belongs to the journal's owner, whoever has it made.
  NarevoUserEbook: {
    create: async ({ tx }, fields) => {
      const [found] = await tx.query<{ owner: string }>(
        `select "userId" as owner from "NarevoStorybook" where "id" = $1`,
        [fields['storybookId']],
      );
      if (found) fields['userId'] = found.owner;
    },
    // It tells when the book was made.
    update: (_, __, fields) => void delete fields['modified'],
  },

  NarevoUserRewardBalance: {
    create: async ({ tx, caller }) => {
      const [balance] = await tx.query<{ id: string }>(
        `select "id" from "NarevoUserRewardBalance" where "userId" = $1`,
        [caller],
      );
      return balance?.id;
    },
  },

  NarevoUserRedeem: {
    create: async (writing, fields) => {
      const before = await boughtBefore(writing, fields);
      if (before) return before;
      fields['redeemedStars'] = await priceOf(writing.tx, fields);
      return undefined;
    },
    created: (writing, key, fields) => charge(writing, key, Number(fields['redeemedStars'])),
  },

  ...chatHooks,
};
