import { holdsAsMuch } from '../rules/fragments.ts';
import { wouldHold } from '../rules/judge.ts';
import type { Fields, Stored, Writing } from '../writing.ts';

/** What somebody may do in a journal once its owner has accepted what they asked for. */
const granted = (type: unknown) => (type === 'contribute' ? 'write_book' : 'read_storybook');

/** Gives the share that an accepted request asked for, unless its author can do as much already. */
export async function grantRequest(
  { tx, caller }: Writing,
  { storybookId, requstedById, requestType }: Stored,
  create: (share: Fields) => Promise<unknown>,
): Promise<void> {
  const person = String(requstedById);
  const [found] = await tx.query<{ name: string | null }>(
    `select "fullName" as name from "NarevoUser" where "id" = $1`,
    [person],
  );
  const share = {
    storybookId: String(storybookId),
    permission: granted(requestType),
    shareFromUserID: caller,
    shareToUserID: person,
    sharedToFullName: found?.name ?? null,
  };
  if (!(await wouldHold(tx, person, 'NarevoStorybookSharesAndInvites', share, holdsAsMuch))) await create(share);
}
