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

  // Whoever is put out of an account gets no more of its messages either. Phones register anew with the next sign-in.
  `create or replace function end_messages(person text) returns void language plpgsql as $$
   begin
     update "NarevoMobiledevice" set "_deleted" = true, "_version" = "_version" + 1 where "userId" = person and "_deleted" is not true;
   end $$`,

  // However a password is changed, or chosen by somebody who had none, whoever came in another way is out.
  `create or replace function end_ways() returns trigger language plpgsql as $$
   begin
     update "Account" set "waysEnded" = coalesce("waysEnded", 0) + 1 where "id" = new."userId";
     delete from "AccountKey" where "userId" = new."userId";
     delete from "AccountCode" where "identifier" like '2fa-%' and "value" = new."userId";
     delete from "AccountSession" where "userId" = new."userId";
     perform end_messages(new."userId");
     return null;
   end $$`,
  'drop function if exists forget_device_keys() cascade',
  `create or replace trigger ways_end after update of "password" on "AccountWay" for each row
   when (old."password" is distinct from new."password") execute function end_ways()`,
  `create or replace trigger ways_end_first after insert on "AccountWay" for each row
   when (new."password" is not null) execute function end_ways()`,
  // Nor does a sign-in that began before that come to its end: it waits here for a password that is just being changed.
  `create or replace function admit_session() returns trigger language plpgsql as $$
   declare ended integer;
   begin
     select coalesce("waysEnded", 0) into ended from "Account" where "id" = new."userId" for share;
     if new."waysEnded" <> ended then return null; end if;
     return new;
   end $$`,
  `create or replace trigger admit_session before insert on "AccountSession" for each row execute function admit_session()`,

  `create unique index if not exists "AccountFactor_user" on "AccountFactor" ("userId")`,
  // Whose passwords somebody has chosen ends with their own account.
  `create index if not exists "Account_password_by" on "Account" ("passwordBy") where "passwordBy" is not null`,

  `create index if not exists "Share_open_email" on "NarevoStorybookSharesAndInvites" (lower("sharedToEmailAddress")) where ${openShare}`,
  `create index if not exists "Share_open_phone" on "NarevoStorybookSharesAndInvites"
   (regexp_replace("sharedToPhoneNumber", '[^0-9+]', '', 'g')) where ${openShare}`,
];
