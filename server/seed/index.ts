import type { Database } from '../db/index.ts';
import { enqueue } from '../jobs/index.ts';

/** Fills an empty database, once, however many servers start on it. Samples are left out where somebody already writes. */
export async function seed(db: Database, { samples }: { samples: boolean }): Promise<void> {
  const [founded] = await db.query(`select 1 from "Setting" where "name" = 'founded'`);
  if (founded) return;
  const now = new Date();
  const [{ seedBasics }, { firstSeen, seedSamples }] = await Promise.all([
    import('./basics.ts'),
    import('./samples.ts'),
  ]);
  await db.transaction(async (tx) => {
    // A second server waits here until the first one is done, and then finds nothing left to do.
    const first = await tx.query(
      `insert into "Setting" ("name", "value") values ('founded', $1) on conflict do nothing returning 1`,
      [now.toISOString()],
    );
    if (!first.length) return;
    await seedBasics(tx, now);
    const [somebody] = await tx.query(`select 1 from "NarevoUser" limit 1`);
    if (!samples || somebody) return;
    await seedSamples(tx, now);
    // What people see first is drawn while they are still signing up.
    for (const name of firstSeen()) await enqueue(tx, 'draw', { name });
  });
}
