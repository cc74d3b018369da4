import type { Database } from '../db/index.ts';

interface Account {
  id: string;
  name: string;
  email: string;
  language?: string | null;
}

/** The record under which others see a person. Account and record have one id, so neither can open the other's. */
export async function createUserRecord(db: Database, account: Account): Promise<void> {
  const time = new Date().toISOString();
  const language = account.language ?? 'en-us';
  await db.transaction(async (tx) => {
    const record = {
      id: account.id,
      _author: account.id,
      username: account.id,
      fullName: account.name,
      email: account.email.toLowerCase(),
      phoneNumber: '+',
      isActive: true,
      isVerified: true,
      isEmailVerified: true,
      isMobileVerified: false,
      isSuperuser: false,
      isMobileUser: true,
      allowedTermsOfUser: true,
      seenWizard: true,
      platform: 'narevo',
      languageCodeId: language,
      momentOrder: 'asc',
      acccountType: 'normal',
      dateJoined: time,
      created: time,
      modified: time,
      createdAt: time,
      updatedAt: time,
      _lastChangedAt: Date.parse(time),
    };
    const names = Object.keys(record);
    await tx.query(
      `insert into "NarevoUser" (${names.map((name) => `"${name}"`).join(', ')}) values (${names.map((_, at) => `$${at + 1}`).join(', ')}) on conflict do nothing`,
      Object.values(record),
    );
    await tx.query(
      `insert into "NarevoUserRewardBalance" ("id", "userId", "_author", "starBalance", "created", "modified", "createdAt", "updatedAt", "_lastChangedAt")
       values ($1, $1, $1, 0, $2, $2, $2, $2, $3) on conflict do nothing`,
      [account.id, time, Date.parse(time)],
    );
    // Journals that were shared with the address before its owner had an account are theirs to read from now on.
    await tx.query(
      `update "NarevoStorybookSharesAndInvites" set "shareToUserID" = $1, "_version" = "_version" + 1
       where "shareToUserID" is null and lower("sharedToEmailAddress") = $2 and "_deleted" is not true`,
      [account.id, record.email],
    );
  });
}
