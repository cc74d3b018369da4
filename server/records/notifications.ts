import type { Fields, Writing } from './write.ts';

/** Names that the display text of a notification needs; the sentence that came with it holds them between known words. */
export interface NotificationParameters {
  momentTitle?: string;
  teamName?: string;
  permission?: string;
}

const sentences: Record<string, { between: [string, string]; fills: keyof NotificationParameters }[]> = {
  like_moment: [{ between: [' liked a moment ', ' in '], fills: 'momentTitle' }],
  comment_moment: [{ between: [' commented on ', ' in '], fills: 'momentTitle' }],
  share: [{ between: [' changed permission to ', ' in journal '], fills: 'permission' }],
};

/** Reads the names out of a sentence whose first and last words are the actor's and the journal's name. */
export function parametersOf(action: string, sentence: string, actor: string, journal: string): NotificationParameters {
  for (const { between, fills } of sentences[action] ?? []) {
    const start = actor + between[0];
    const end = between[1] + journal;
    if (sentence.length >= start.length + end.length && sentence.startsWith(start) && sentence.endsWith(end))
      return { [fills]: sentence.slice(start.length, sentence.length - end.length) };
  }
  return {};
}

export async function notificationParameters({ tx, caller }: Writing, fields: Fields): Promise<NotificationParameters> {
  const [names] = await tx.query<{ actor: string | null; journal: string | null }>(
    `select (select "fullName" from "NarevoUser" where "id" = $1) as actor, (select "name" from "NarevoStorybook" where "id" = $2) as journal`,
    [caller, fields['narevoNotificationTargetStorybookId']],
  );
  return parametersOf(
    String(fields['callToAction'] ?? ''),
    String(fields['description'] ?? ''),
    names?.actor ?? '',
    names?.journal ?? '',
  );
}
