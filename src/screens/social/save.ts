import { changePermission, endAccess, shareWith, type Holder, type OpenLink } from '../../api/shares.ts';
import type { ApiResult } from '../../lib/records.ts';
import { only, type Draft } from './draft.ts';

interface Saved {
  /** What the server has refused; it is still to be saved. */
  left: Draft;
  /** Somebody was removed, and these still let others in. */
  links: OpenLink[];
}

/** Sends what has changed, and nothing else. Offline it waits on the device. */
export async function inviteUsers(
  draft: Draft,
  holders: readonly Holder[],
  journal: { storybookId: string; from: string },
): Promise<Saved> {
  const refused = new Set<string>();
  const links = new Map<string, OpenLink>();
  const watch = async <Data>(person: string, reply: Promise<ApiResult<Data>>): Promise<Data | undefined> => {
    const answer = await reply;
    if (answer.success) return answer.data;
    refused.add(person);
    return undefined;
  };

  const known = holders.map(async (holder) => {
    const { person, permission, share } = holder;
    const wanted = draft.permissions[person] ?? permission;
    if (draft.removed.includes(person)) {
      const answer = await watch(person, endAccess(holder));
      for (const link of answer?.narevoStorybook?.narevoStorybookLinks?.items ?? []) links.set(link.id, link);
    } else if (wanted !== permission) await watch(person, changePermission(share, wanted));
  });
  const added = draft.added
    .filter(({ person }) => !holders.some((holder) => holder.person === person))
    .map((invitee) => {
      const permission = draft.permissions[invitee.person] ?? 'read_storybook';
      return watch(invitee.person, shareWith(invitee, { ...journal, permission }));
    });
  await Promise.all([...known, ...added]);
  return { left: only(draft, refused), links: [...links.values()] };
}
