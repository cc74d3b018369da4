/** Shares with an address or number behind which nobody has been found yet. */
export const openShare = `("shareToUserID" is null or "shareToUserID" ~ '[@+]')`;

/** What the accounts need in the database beside the library's own tables. */
export const statements = [
  // Lost in a crash, which does no harm to counters of a few minutes.
  `create unlogged table if not exists "Attempt" ("key" text primary key, "times" timestamptz[] not null)`,

  // However a session ends, every server hears of it.
  `create or replace function session_ended() returns trigger language plpgsql as $$
   begin perform pg_notify('sessions', old."id"); return null; end $$`,
  `create or replace trigger session_ended after delete on "AccountSession" for each row execute function session_ended()`,

  // However a password is changed, devices have to be enrolled again.
  `create or replace function forget_device_keys() returns trigger language plpgsql as $$
   begin delete from "AccountKey" where "userId" = new."userId"; return null; end $$`,
  `create or replace trigger forget_device_keys after update of "password" on "AccountWay" for each row
   when (old."password" is distinct from new."password") execute function forget_device_keys()`,

  `create unique index if not exists "AccountFactor_user" on "AccountFactor" ("userId")`,
  // Whose passwords somebody has chosen ends with their own account.
  `create index if not exists "Account_password_by" on "Account" ("passwordBy") where "passwordBy" is not null`,

  `create index if not exists "Share_open_email" on "NarevoStorybookSharesAndInvites" (lower("sharedToEmailAddress")) where ${openShare}`,
  `create index if not exists "Share_open_phone" on "NarevoStorybookSharesAndInvites"
   (regexp_replace("sharedToPhoneNumber", '[^0-9+]', '', 'g')) where ${openShare}`,
];
