import type { Fields, Stored, Writing } from '../writing.ts';

/** The fields that a conversation has taken over from what it is about, by their names there. */
type Taken = Record<string, 'name' | 'profilePic'>;

/**
 * The conversation of a journal, a team or a sub-group begins with its name and picture. It takes on new ones, unless
 * somebody has given it its own meanwhile.
 */
export const renameChat =
  (taken: Taken) =>
  async ({ tx, now, changes }: Writing, before: Stored, fields: Fields): Promise<void> => {
    for (const [field, own] of Object.entries(taken)) {
      if (!(field in fields) || fields[field] === before[field]) continue;
      const renamed = await tx.query<{ id: string }>(
        `update "NarevoChannel" set "${own}" = $3, "_version" = "_version" + 1, "_lastChangedAt" = $4
         where "about" = $1 and "${own}" is not distinct from $2 and "_deleted" is not true returning "id"`,
        [before['id'], before[field] ?? null, fields[field] ?? null, now.getTime()],
      );
      for (const { id } of renamed) changes.push({ record: 'NarevoChannel', kind: 'update', key: id });
    }
  };
