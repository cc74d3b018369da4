/*
 * Turns a stored share or team invitation into one mail or text message with a short link. A job
 * brings only the id of its record, which is read afresh when the worker runs, so what was
 * withdrawn in the meantime sends nothing. The limits come next, and only then are the link made
 * and the message handed to the outbox. A worker that returns a date runs again at that time; one
 * that returns nothing is done.
 */
import { openShare } from '../accounts/tables.ts';
import { allow, allowTeamMail, allowTexts, day } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import type { Worker } from '../jobs/index.ts';
import { isEmail, isPhone, mailbox } from '../messages/contact.ts';
import type { Outbox } from '../messages/index.ts';
import { textsOf } from '../messages/push.ts';
import { sentenceOf } from '../messages/sentence.ts';
import { isInTeam } from '../records/teamInvites.ts';
import { notifyInvited } from '../records/teamNews.ts';
import { makeLink } from './index.ts';

/** Messages in a day that one person causes, and that one address or number gets from everybody. */
const fromOne = { most: 50, seconds: day };
/**
 * Both workers count under the same key, so shares and team invitations to one mailbox add up: the
 * sixth in a day is dropped, whoever sent it.
 */
const toOne = { most: 5, seconds: day };

/** Whether an invitation by this person can leave as a text message now. */
const mayText = async (db: Database, outbox: Outbox, sender: string): Promise<boolean> =>
  (await outbox.textsLeave()) && allowTexts(db, sender);
/** Those for which there was no room have another chance each day: by the end of a week, a whole school has been told. */
const tomorrow = (made: string): Date | undefined =>
  Date.now() < Date.parse(made) + 7 * day * 1000 ? new Date(Date.now() + (day + 60) * 1000) : undefined;

interface Invited {
  to: string;
  sender: string;
  name: string | null;
  /**
   * The sender's language, since there is no account of the receiver to take one from.
   */
  language: string | null;
  journal: string;
  title: string | null;
  /**
   * When the share was made. `tomorrow` counts the week from here: on the sixth day it still gives
   * a date, on the eighth none, and the job ends unsent.
   */
  made: string;
}

interface AskedToJoin {
  /** The address or number, and whoever has it. */
  to: string | null;
  /**
   * The account that the invitation names, or that has confirmed its address or number. Null sends
   * a message instead of a notification.
   */
  person: string | null;
  sender: string;
  name: string | null;
  language: string | null;
  teamId: string;
  teamName: string;
  made: string;
}

/** Tells people that a journal was shared with their address or number, behind which there is no account yet. */
export const invitationWorkers = (db: Database, outbox: Outbox, origin: string): Record<string, Worker> => ({
  invite: async ({ share }) => {
    const [invited] = await db.query<Invited>(
      `select s."shareToUserID" as "to", u."id" as sender, u."fullName" as name, u."languageCodeId" as language,
         j."id" as journal, j."name" as title, s."createdAt" as made
       from "NarevoStorybookSharesAndInvites" s join "NarevoUser" u on u."id" = s."shareFromUserID"
         join "NarevoStorybook" j on j."id" = s."storybookId"
       where s."id" = $1 and ${openShare} and s."_deleted" is not true and s."deleteTime" is null`,
      [share],
    );
    if (!invited) return;
    const { to, sender, name, language, journal, title, made } = invited;
    // What was typed may be neither, such as two addresses in one field.
    if (!isEmail(to) && !isPhone(to)) return;
    // Comes before the two limits below, so a text that is put off is not counted against them.
    if (isPhone(to) && !(await mayText(db, outbox, sender))) return tomorrow(made);
    // Without room for the sender, the receiver's limit is not even asked. Either way the message
    // is dropped for good.
    if (!(await allow(db, `invites ${sender}`, fromOne)) || !(await allow(db, `invited ${mailbox(to)}`, toOne))) return;
    const texts = await textsOf(language);
    const said = sentenceOf(texts, 'invite', { actor: name, journal: title });
    // Grants nothing by itself. The address kept with it lets a visitor see the journal's name for
    // as long as the share stands.
    const link = await makeLink(db, origin, sender, { type: 'storybook', storyId: journal, emailOrPhone: to });
    await outbox.send(
      isEmail(to)
        ? { channel: 'email', to, subject: said, body: `${said}\n\n${texts['inviteJournalDesc']}\n${link}` }
        : { channel: 'sms', to, body: `${said}\n${link}` },
    );
  },

  teamInvite: async ({ invite }) => {
    const [asked] = await db.query<AskedToJoin>(
      `select u."id" as sender, u."fullName" as name, u."languageCodeId" as language, t."id" as "teamId",
         coalesce(nullif(t."teamName", ''), o."fullName") as "teamName", i."emailOrPhone" as "to", p."id" as person, i."createdAt" as made
       from "NarevoTeamInvites" i join "NarevoTeam" t on t."id" = i."teamId" join "NarevoUser" o on o."id" = t."createdByUserId"
         join "NarevoUser" u on u."id" = i."_author" left join "NarevoUser" p on p."isDeleted" is not true and (p."id" = i."userId"
           or (p."isEmailVerified" and p."email" = i."emailOrPhone") or (p."isMobileVerified" and p."phoneNumber" = i."emailOrPhone"))
       where i."id" = $1 and i."status" = 'pending' and i."_deleted" is not true and t."_deleted" is not true`,
      [invite],
    );
    if (!asked) return;
    const { to, sender, name, language, teamId, teamName, person, made } = asked;
    // They may have joined in some other way since they were asked.
    if (person && (await isInTeam(db, teamId, person))) return;
    // Whoever has an account is notified there, so the limits for texts and mails below do not
    // apply.
    if (person) return notifyInvited(db, String(invite), { actor: sender, name, person, teamId, teamName });
    if (!to) return;
    if (isPhone(to) && !(await mayText(db, outbox, sender))) return tomorrow(made);
    // Mails to a team have a limit of their own and wait like texts, so a large group is told over
    // several days.
    if (isEmail(to) && !(await allowTeamMail(db, sender))) return tomorrow(made);
    if (!(await allow(db, `invited ${mailbox(to)}`, toOne))) return;
    const said = sentenceOf(await textsOf(language), 'team_member_asked', { actor: name, journal: null, teamName });
    // Opening this link while signed in follows the invitation to the team.
    const link = await makeLink(db, origin, sender, { teamId, emailOrPhone: to });
    await outbox.send(
      isEmail(to)
        ? { channel: 'email', to, subject: said, body: `${said}\n\n${link}` }
        : { channel: 'sms', to, body: `${said}\n${link}` },
    );
  },
});
