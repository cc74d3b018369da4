import { allow, day } from './accounts/limits.ts';
import { openShare } from './accounts/tables.ts';
import { mailbox } from './accounts/tries.ts';
import type { Database } from './db/index.ts';
import type { Worker } from './jobs/index.ts';
import { makeLink } from './links/index.ts';
import type { Outbox } from './messages.ts';
import { textsOf } from './push.ts';
import { sentenceOf } from './records/notifications.ts';

/** Messages in a day that one person causes, and that one address or number gets from everybody. */
const fromOne = { most: 50, seconds: day };
const toOne = { most: 5, seconds: day };

/** One address or number, and not a list of them. */
const email = /^[^\s@,;:<>()"]+@[^\s@,;:<>()"]+$/;
const phone = /^\+\d{6,15}$/;

interface Invited {
  to: string;
  sender: string;
  name: string | null;
  language: string | null;
  journal: string;
  title: string | null;
}

/** Tells people that a journal was shared with their address or number, behind which there is no account yet. */
export const invitationWorkers = (db: Database, outbox: Outbox, origin: string): Record<string, Worker> => ({
  invite: async ({ share }) => {
    const [invited] = await db.query<Invited>(
      `select s."shareToUserID" as "to", u."id" as sender, u."fullName" as name, u."languageCodeId" as language,
         j."id" as journal, j."name" as title
       from "NarevoStorybookSharesAndInvites" s join "NarevoUser" u on u."id" = s."shareFromUserID"
         join "NarevoStorybook" j on j."id" = s."storybookId"
       where s."id" = $1 and ${openShare} and s."_deleted" is not true and s."deleteTime" is null`,
      [share],
    );
    if (!invited) return;
    const { to, sender, name, language, journal, title } = invited;
    if (!email.test(to) && !phone.test(to)) return;
    if (!(await allow(db, `invites ${sender}`, fromOne)) || !(await allow(db, `invited ${mailbox(to)}`, toOne))) return;
    const texts = await textsOf(language);
    const said = sentenceOf(texts, 'invite', { actor: name, journal: title });
    const link = await makeLink(db, origin, sender, { type: 'storybook', storyId: journal });
    await outbox.send(
      email.test(to)
        ? { channel: 'email', to, subject: said, body: `${said}\n\n${texts['inviteJournalDesc']}\n${link}` }
        : { channel: 'sms', to, body: `${said}\n${link}` },
    );
  },
});
