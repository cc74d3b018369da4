import { randomUUID } from 'node:crypto';

import type { Database, Querier } from '../db/index.ts';
import { day } from '../capacity/limits.ts';
import { joinJournals } from '../chat/hooks.ts';
import { announce } from '../live/announce.ts';
import { pushLater } from '../messages/push.ts';
import { askAgain, followInvitation } from '../records/teamInvites.ts';
import { tellOf } from '../records/write.ts';
import { isStrangeChild } from '../rules/children.ts';
import { holdsAsMuch } from '../rules/fragments.ts';
import { enter } from '../stars.ts';
import type { Change, Writing } from '../writing.ts';
import { openShare } from './tables.ts';

/** An account, and what the record says under which others see the person. Both have one id. */
export interface Person {
  id: string;
  name: string;
  email: string;
  emailVerified: boolean;
  /** Only where there is an e-mail address beside it; see `Addresses`. */
  phoneNumber: string | null;
  /** What they read now; before there is a record, what they signed up in. */
  language: string | null;
  /** "temporary": chosen by somebody else, to be replaced at the first sign-in. "expired": only a code opens the account. */
  passwordState: 'temporary' | 'expired' | null;
  /** How often a new password has ended all other ways in. */
  waysEnded: number;
  /** How they can sign in: "credential" for a password, or a provider's name. */
  ways: string[];
  /** False until the address or number has been confirmed: a sign-up that nobody confirmed is not an account yet. */
  hasRecord: boolean;
  isDeleted: boolean | null;
  deletedAccountAt: string | null;
  parentId: string | null;
}

const person = `select a."id", a."name", a."email", a."emailVerified", a."phoneNumber", a."passwordState",
  coalesce(a."waysEnded", 0)::int as "waysEnded", coalesce(u."languageCodeId", a."language") as "language",
  array(select w."providerId" from "AccountWay" w where w."userId" = a."id" order by w."createdAt") as "ways",
  u."id" is not null as "hasRecord", u."isDeleted", u."deletedAccountAt", u."parentId"
  from "Account" a left join "NarevoUser" u on u."id" = a."id"`;

export async function personById(db: Querier, id: string): Promise<Person | undefined> {
  return (await db.query<Person>(`${person} where a."id" = $1`, [id]))[0];
}

/** Accounts are kept by e-mail address. Somebody who signed up with a number has a made-up one, which gets no mail. */
export class Addresses {
  readonly #ending: string;
  readonly #childEnding: string;

  constructor(phoneDomain: string, childDomain: string) {
    this.#ending = `@${phoneDomain.toLowerCase()}`;
    this.#childEnding = `@${childDomain.toLowerCase()}`;
  }

  /** What a child signs in with: a name that no mail reaches. */
  ofChild = (name: string): string => name.toLowerCase() + this.#childEnding;

  isChild = (login: string): boolean => login.endsWith(this.#childEnding);

  of = (login: string): string => (login.startsWith('+') ? login + this.#ending : login);

  /** The number that an address stands for. */
  phone = (address: string): string | undefined =>
    address.endsWith(this.#ending) ? address.slice(0, -this.#ending.length) : undefined;

  number = ({ phoneNumber, email }: Pick<Person, 'phoneNumber' | 'email'>): string | undefined =>
    phoneNumber ?? this.phone(email);

  /** Where somebody gets mail, if anywhere. */
  mailOf = ({ email, emailVerified }: Person): string | undefined =>
    emailVerified && this.phone(email) === undefined && !this.isChild(email) ? email : undefined;

  /** What somebody signs in with. */
  login = (person: Person): string => this.phone(person.email) ?? person.email;

  async person(db: Querier, login: string): Promise<Person | undefined> {
    const found = await db.query<Person>(
      `${person} where a."email" = $1 or a."phoneNumber" = $2 order by (a."phoneNumber" = $2) desc nulls last limit 1`,
      [this.of(login), login],
    );
    return found[0];
  }
}

/** A sign-up that nobody confirmed makes room for whoever comes next with the address. */
export async function dropUnconfirmed(db: Database, address: string): Promise<void> {
  await db.query(
    `delete from "Account" a where a."email" = $1 and not exists (select 1 from "NarevoUser" u where u."id" = a."id")`,
    [address],
  );
}

/** How records name the provider that an account was made with. */
const platforms: Record<string, string> = { google: 'Google', facebook: 'Facebook', apple: 'SignInWithApple' };

export const platformOf = ({ ways }: Person): string =>
  ways.includes('credential') ? 'narevo' : (platforms[ways[0] ?? ''] ?? 'narevo');

async function insert(tx: Querier, table: string, author: string, given: Record<string, unknown>): Promise<boolean> {
  const now = new Date();
  const time = now.toISOString();
  const fields = {
    ...given,
    _author: author,
    created: time,
    modified: time,
    createdAt: time,
    updatedAt: time,
    _lastChangedAt: now.getTime(),
  };
  const names = Object.keys(fields);
  const made = await tx.query(
    `insert into "${table}" (${names.map((name) => `"${name}"`).join(', ')}) values (${names.map((_, at) => `$${at + 1}`).join(', ')})
     on conflict do nothing returning 1`,
    Object.values(fields),
  );
  return made.length > 0;
}

/** What the record tells of the ways to reach somebody. */
function contact(person: Person, addresses: Addresses) {
  const { email, emailVerified } = person;
  const phone = addresses.number(person);
  return {
    // Nobody is found by an address that may be somebody else's.
    email: emailVerified ? email : null,
    isEmailVerified: emailVerified && addresses.phone(email) === undefined,
    phoneNumber: phone ?? '+',
    isMobileVerified: phone !== undefined,
  };
}

/** Characters of a name, as the app lets people choose it. */
const longestName = 200;

/** Makes the record under which others see a person, with their balance of stars. */
export async function createRecord(tx: Querier, account: Person, addresses: Addresses): Promise<void> {
  const { id, parentId } = account;
  const known = contact(account, addresses);
  await insert(tx, 'NarevoUser', id, {
    id,
    username: id,
    fullName: account.name.slice(0, longestName),
    ...known,
    isActive: true,
    isVerified: true,
    isSuperuser: false,
    isMobileUser: true,
    allowedTermsOfUser: true,
    seenWizard: true,
    platform: platformOf(account),
    languageCodeId: account.language ?? 'en-us',
    momentOrder: 'asc',
    acccountType: parentId ? 'child' : 'normal',
    parentId,
    dateJoined: new Date().toISOString(),
  });
  await insert(tx, 'NarevoUserRewardBalance', id, { id, userId: id, starBalance: 0 });
  await takeShares(tx, account, addresses);
}

/** Brings the record in line with an address or number that its owner has changed and confirmed. */
export async function updateContact(db: Database, account: Person, addresses: Addresses): Promise<void> {
  const known = contact(account, addresses);
  await db.transaction(async (tx) => {
    await tx.query(
      `update "NarevoUser" set "email" = $2, "isEmailVerified" = $3, "phoneNumber" = $4, "isMobileVerified" = $5,
       "_version" = "_version" + 1, "modified" = $6, "updatedAt" = $6 where "id" = $1`,
      [
        account.id,
        known.email,
        known.isEmailVerified,
        known.phoneNumber,
        known.isMobileVerified,
        new Date().toISOString(),
      ],
    );
    await takeShares(tx, account, addresses);
    await announce(tx, [{ record: 'NarevoUser', kind: 'update', key: account.id }]);
  });
}

/** Somebody has typed a code that came to their address: from now on it counts as theirs. */
export async function confirmAddress(db: Database, id: string, addresses: Addresses): Promise<void> {
  await db.query('update "Account" set "emailVerified" = true where "id" = $1', [id]);
  const account = (await personById(db, id))!;
  if (account.hasRecord) await updateContact(db, account, addresses);
}

/**
 * Somebody has chosen a password by a code that came to an address which nobody had confirmed. Whoever came by a provider
 * before that may be somebody else, and doesn't come in again, nor by a number or second factor of their own.
 */
export async function claimAddress(db: Database, id: string, addresses: Addresses): Promise<void> {
  await db.transaction(async (tx) => {
    await tx.query(
      `update "Account" set "waysEnded" = coalesce("waysEnded", 0) + 1, "phoneNumber" = null, "twoFactorEnabled" = false where "id" = $1`,
      [id],
    );
    await tx.query('delete from "AccountFactor" where "userId" = $1', [id]);
    await tx.query(`delete from "AccountWay" where "userId" = $1 and "providerId" <> 'credential'`, [id]);
    await tx.query('delete from "AccountSession" where "userId" = $1', [id]);
  });
  await confirmAddress(db, id, addresses);
}

/** Anybody can share thousands of journals with an address, whose owner would wait for their news when signing up. */
const mostNews = 50;

/**
 * Journals that were shared with an address or number before it had an account are its owner's to read from now on. A
 * share ends instead where they can do as much already, where an editor has decided about them since, or where a stranger
 * had guessed the name of a child.
 */
export async function takeShares(tx: Querier, person: Person, addresses: Addresses): Promise<void> {
  const known = contact(person, addresses);
  const all = await tx.query<{ id: string; journal: string; caller: string; ended: boolean }>(
    `update "NarevoStorybookSharesAndInvites" r set "shareToUserID" = $1, "_version" = "_version" + 1,
       "_deleted" = ${holdsAsMuch('r')} or ${isStrangeChild('$1::text', 'r."shareFromUserID"')} or exists (select 1 from "ShareDecision" d
         where d."storybookId" = r."storybookId" and d."userId" = $1 and r."id" = any(d."before"))
     where ${openShare} and "_deleted" is not true and "deleteTime" is null
       and (lower("sharedToEmailAddress") = $2 or regexp_replace("sharedToPhoneNumber", '[^0-9+]', '', 'g') = $3)
     returning "id", "storybookId" as journal, "shareFromUserID" as caller, "_deleted" as ended`,
    [person.id, known.isEmailVerified ? known.email : null, known.isMobileVerified ? known.phoneNumber : null],
  );
  const taken = all.filter(({ ended }) => !ended);
  const own: Writing = { tx, caller: person.id, now: new Date(), changes: [] };
  await joinJournals(
    own,
    taken.map(({ journal }) => journal),
    person.id,
  );
  await announce(tx, own.changes);
  for (const { id, caller } of taken.slice(0, mostNews)) {
    const writing: Writing = { tx, caller, now: new Date(), changes: [] };
    await tellOf(writing, 'NarevoStorybookSharesAndInvites', id);
    await announce(tx, writing.changes);
  }
  await askAgain(tx, person.id);
}

/** What somebody had opened before they signed up. */
export interface Invitation {
  /** Who invited them. */
  invitedBy?: unknown;
  /** The team, or the invitation to it, that was sent to their address or number. */
  team?: unknown;
}

/** What an invitation earns each of the two, once the invited one has joined. */
export const starsForJoining = 5;
/** So many invitations count in thirty days: somebody could also invite accounts that they make up themselves. */
export const mostInvited = 100;
/** New accounts behind one network address that earn stars in a day: a family, or a party. */
export const friendsAtOnce = { most: 10, seconds: day };

async function reward(tx: Querier, inviter: string, id: string): Promise<Change[]> {
  await enter(tx, inviter, starsForJoining, 'referral', id);
  await enter(tx, id, starsForJoining, 'welcome', inviter);
  const notification = randomUUID();
  await insert(tx, 'NarevoNotification', id, {
    id: notification,
    userId: inviter,
    narevoNotificationTargetUserId: id,
    narevoNotificationTargetStorybookId: 'storyID',
    atype: 'userprofile',
    callToAction: 'referral_joined',
    notificationParameters: '{}',
    isRead: false,
  });
  await pushLater(tx, notification);
  const balances = await tx.query<{ id: string }>(
    `select "id" from "NarevoUserRewardBalance" where "userId" in ($1, $2)`,
    [inviter, id],
  );
  return [
    { record: 'NarevoNotification', kind: 'create', key: notification },
    ...balances.map(({ id: key }): Change => ({ record: 'NarevoUserRewardBalance', kind: 'update', key })),
  ];
}

/**
 * Records who invited a new person, and lets them into the team that they were asked to join. Tells whether somebody had
 * invited them; `earns` says whether that still counts where they are.
 */
export async function acceptInvitation(
  db: Database,
  { id }: Person,
  { invitedBy, team }: Invitation,
  earns: () => Promise<boolean>,
): Promise<boolean> {
  return db.transaction(async (tx) => {
    const changes: Change[] = [];
    let referred = false;
    if (typeof invitedBy === 'string' && invitedBy !== id) {
      const inviter = await tx.query(
        `select 1 from "NarevoUser" where "id" = $1 and "acccountType" is distinct from 'child' and (select count(*) from "NarevoUserReferral"
           where "referFromUserId" = $1 and "created" > $2) < ${mostInvited}`,
        [invitedBy, new Date(Date.now() - 30 * 86_400_000).toISOString()],
      );
      if (inviter.length && (await earns()))
        referred = await insert(tx, 'NarevoUserReferral', id, {
          id: randomUUID(),
          referFromUserId: invitedBy,
          referToUserId: id,
          referToUserSignedUp: true,
          referralMessage: '',
        });
      if (referred) changes.push(...(await reward(tx, invitedBy, id)));
    }
    if (typeof team === 'string') {
      await followInvitation({ tx, caller: id, now: new Date(), changes }, team);
    }
    await announce(tx, changes);
    return referred;
  });
}
