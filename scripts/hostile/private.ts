import { described, recordNames, type Described, type RecordName } from '../../schema/index.ts';
import type { Querier } from '../../server/db/index.ts';
import { rules } from '../../server/rules/index.ts';

/** What gives records their meaning; every other text of theirs is private. */
const meanings: Record<string, unknown> = {
  astate: 'private',
  astatus: 'pending',
  permission: 'edit_storybook',
  requestType: 'contribute',
  linkType: 'storybook',
  likeType: 'moment',
  roleId: 'narevo-team-admin',
  // Whoever asks to read a journal sees its name and cover, and everybody may ask.
  name: 'A journal',
  privateStateType: null,
  arrangement: null,
};

/** How a journal came to be closed, or what was deleted in it. */
const journals: Record<string, { journal: object; others?: object; open?: true }> = {
  private: { journal: {} },
  deleted: { journal: { astate: 'public', _deleted: true } },
  binned: { journal: { astate: 'public', deleteFlag: true, deleteTime: 4_102_444_800 } },
  withdrawn: { journal: { privateStateType: 'private_friends' }, others: { _deleted: true } },
  emptied: { journal: { astate: 'public' }, others: { _deleted: true }, open: true },
};

const isOpen = ({ name }: Described) => {
  const { read } = rules[name];
  return typeof read === 'function' && read('r') === 'true';
};

const linked = (type: Described, field: string): string | undefined =>
  Object.values(type.links).flatMap((link) => ('one' in link && link.by === field ? link.one : []))[0];

/** What an id in a record of this journal names. */
function named(type: Described, field: string, journal: string, owner: string): string {
  const target = linked(type, field);
  if (target === 'NarevoUser' || /(user|parent|sharer|reporter|owner|requestor)Id$/i.test(field)) return owner;
  if (target === 'NarevoStorybook' || /storybookId$/i.test(field)) return journal;
  if (/groupId$/i.test(field)) return `${journal}-NarevoGroups`;
  if (/teamId$/i.test(field)) return `${journal}-NarevoTeam`;
  return target ? `${journal}-${target}` : '-';
}

/**
 * Stores a record of every kind in journals of one person, some of them deleted or withdrawn, and gives the ids.
 * Each private text begins with `word` and tells where it came from. A share that was withdrawn was the `friend`'s.
 */
export async function keepPrivate(db: Querier, word: string, owner: string, friend: string) {
  const ids = new Map<RecordName, string[]>([['NarevoUser', [owner]]]);
  for (const [journal, { journal: own, others, open }] of Object.entries(journals))
    for (const name of recordNames) {
      const type = described[name];
      if (isOpen(type) || name === 'NarevoUser') continue;
      const row: Record<string, unknown> = { _author: owner, _version: 1 };
      const forAll = open && name === 'NarevoStorybook';
      for (const [field, kind] of Object.entries(type.fields)) {
        if (type.generated?.[field] || field.startsWith('_')) continue;
        if (kind.startsWith('ID')) row[field] = named(type, field, journal, owner);
        else if (kind.startsWith('String'))
          row[field] = field in meanings ? meanings[field] : forAll ? 'For all' : `${word}-${journal}-${name}-${field}`;
        else if (field === 'created' || field === 'modified') row[field] = '2026-06-01T12:00:00.000Z';
      }
      const key = name === 'NarevoStorybook' || type.key === 'storybookId' ? journal : `${journal}-${name}`;
      Object.assign(row, { [type.key]: key }, name === 'NarevoStorybook' ? own : others);
      if (journal === 'withdrawn' && 'shareToUserID' in row) row['shareToUserID'] = friend;
      const fields = Object.keys(row);
      await db.query(
        `insert into "${name}" (${fields.map((field) => `"${field}"`).join()}) values (${fields.map((_, at) => `$${at + 1}`).join()}) on conflict do nothing`,
        Object.values(row),
      );
      ids.set(name, [...(ids.get(name) ?? []), key]);
    }
  return ids;
}
