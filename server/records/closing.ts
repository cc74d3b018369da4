import type { Querier } from '../db/index.ts';
import { enqueue } from '../jobs/index.ts';

/**
 * Closes accounts: from now on nobody sees these people, and none of their devices gets in. What is theirs is put away
 * afterwards, which takes a moment for each.
 */
export async function closeAccounts(tx: Querier, ids: string[], at: string): Promise<void> {
  if (!ids.length) return;
  await tx.query(
    `update "NarevoUser" set "isDeleted" = true, "deletedAccountAt" = $2, "_version" = "_version" + 1 where "id" = any($1)`,
    [ids, at],
  );
  await tx.query('delete from "AccountSession" where "userId" = any($1)', [ids]);
  await enqueue(tx, 'archive', { ids });
}
