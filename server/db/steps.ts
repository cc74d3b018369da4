import type { Querier } from './index.ts';

/**
 * New fields, lists and record types reach every database by themselves. A field that changes its name, type or meaning
 * takes a step: write its SQL under the next number, and `npx vitest run server/db` tries it on an old database.
 *
 * Each step runs once, in order and in a transaction of its own, on databases that are older than it, and before new
 * fields are added: one that fills a new field adds it first (`add column if not exists`). Records of deleted accounts,
 * which may come back, lie as JSON in "ArchivedRecord", where a step changes them, too.
 */
export type Steps = Record<number, string | ((tx: Querier) => Promise<unknown>)>;

export const steps: Steps = {
  // 1: `alter table "NarevoMoment" rename column "title" to "heading"`,
};
