import { sortMoments } from '../../src/lib/momentOrder.ts';
import type { Querier } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { copyPath, folders } from '../media/places.ts';
import { spared } from '../memory.ts';
import { live } from '../rules/fragments.ts';
import type { Contents } from './contents.ts';

interface Journal {
  name: string | null;
  description: string | null;
  filename: string | null;
  arrangement: string | null;
  userId: string;
  author: string | null;
}
interface MomentRow {
  id: string;
  title: string | null;
  description: string | null;
  location: string | null;
  date: string | null;
  position: number | null;
  userId: string;
  author: string | null;
  files: { filename: string; mediatype: string }[];
}

/** Fewer make no book. */
export const fewestMoments = 2;
/** Letters of the longest journal that becomes a book: ten thousand pages, for which the press needs a gigabyte. */
const mostLetters = spared(10_000_000);

export const countMoments = async (on: Querier, storybookId: string): Promise<number> =>
  (
    await on.query<{ count: number }>(
      `select count(*)::int as count from "NarevoMoment" m where m."storybookId" = $1 and ${live('m')}`,
      [storybookId],
    )
  )[0]!.count;

/** Where the pictures of a book lie in the store, by the names that its contents use. */
const shown: Record<string, (name: string) => string> = {
  image: (name) => copyPath('large', name),
  video: (name) => `${folders['video-thumbs'].path}${name}`,
};

/** A journal as it is now, with everything in it that can stand in a book. */
export async function readContents(on: Querier, storybookId: string): Promise<Contents> {
  const [journal] = await on.query<Journal>(
    `select j."name", j."description", j."filename", j."arrangement", j."userId", u."fullName" as author
     from "NarevoStorybook" j left join "NarevoUser" u on u."id" = j."userId"
     where j."id" = $1 and j."_deleted" is not true and j."deleteFlag" is not true`,
    [storybookId],
  );
  if (!journal) throw new Refusal('gone', 'this journal has been deleted');
  const [text] = await on.query<{ letters: number }>(
    `select coalesce(sum(length(m."description")), 0)::float8 as letters from "NarevoMoment" m where m."storybookId" = $1 and ${live('m')}`,
    [storybookId],
  );
  if (text!.letters > mostLetters) throw new Refusal('badInput', 'this journal is too long for a book');
  const rows = await on.query<MomentRow>(
    `select m."id", m."title", m."description", m."location", m."date", m."position", m."userId", u."fullName" as author,
       coalesce((select json_agg(json_build_object('filename', f."filename", 'mediatype', f."mediatype") order by f."created", f."id")
         from "MomentMedia" f where f."momentId" = m."id" and f."filename" <> '' and ${live('f')}), '[]') as files
     from "NarevoMoment" m left join "NarevoUser" u on u."id" = m."userId" where m."storybookId" = $1 and ${live('m')}`,
    [storybookId],
  );
  if (rows.length < fewestMoments) throw new Refusal('badInput', 'a book needs two moments');
  const several = new Set(rows.map(({ userId }) => userId)).size > 1;
  const moments = sortMoments(rows, journal.arrangement).map((row) => ({
    id: row.id,
    // A photo that nobody gave a title has its writer's name; it stands under its date.
    title: row.title === row.author ? '' : (row.title ?? ''),
    text: row.description ?? '',
    date: row.date ? new Date(row.date) : undefined,
    place: row.location ?? '',
    author: (several && row.author) || '',
    pictures: row.files.flatMap(({ filename, mediatype }) => {
      const place = shown[mediatype];
      return place ? [{ name: place(filename), film: mediatype === 'video' }] : [];
    }),
  }));
  const first = moments.flatMap(({ pictures }) => pictures)[0]?.name ?? '';
  return {
    title: journal.name ?? '',
    about: journal.description ?? '',
    author: journal.author ?? '',
    cover: journal.filename ? copyPath('large', journal.filename) : first,
    moments,
  };
}
