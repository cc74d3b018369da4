import type { RecordName } from '../../schema/index.ts';
import { writtenFields } from '../../schema/written.ts';
import type { Texts } from '../capacity/space.ts';
import type { Database, Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, inTurn, jsonBody, signedIn, type Http } from '../http.ts';
import { announce } from '../live/announce.ts';
import { writeRecord } from '../records/write.ts';
import { journal } from '../rules/fragments.ts';
import type { Writing } from '../writing.ts';

interface Template {
  name: string;
  description: string | null;
  filename: string | null;
  coverStyle: string | null;
  arrangement: string | null;
}

const template = (tx: Querier, caller: string, id: string) =>
  tx.query<Template>(
    `select "name", "description", "filename", "coverStyle", "arrangement" from "NarevoStorybook" j
     where "id" = $2 and "astate" in ('public-template', 'private-template') and "deleteFlag" is not true
       and "_deleted" is not true and ${journal.read('j')}`,
    [caller, id],
  );

/** What of a record is the copy's own. */
const without = (row: Record<string, unknown>, ...names: string[]) =>
  Object.fromEntries(Object.entries(row).filter(([name]) => !names.includes(name)));

/** The new journal, only for its owner's eyes, with the template's categories, moments and files. */
async function copy(writing: Writing, source: string, changes: Record<string, unknown>): Promise<string> {
  const { tx, caller: userId, now } = writing;
  const create = (record: RecordName, input: object) => writeRecord(writing, 'create', record, input);
  const [found] = await template(tx, userId, source);
  if (!found) throw new Refusal('notFound', 'there is no such template');
  const { id, name, description, filename, coverStyle, commenting, categories } = changes;
  const storybookId = await create('NarevoStorybook', {
    ...found,
    ...Object.fromEntries(
      Object.entries({ id, name, description, filename, coverStyle }).filter(([, value]) => value != null),
    ),
    userId,
    astate: 'private',
    privateStateType: 'private_onlyme',
    commenting: commenting === false ? 'false' : 'true',
    isCreatedFromTemplate: true,
  });
  // The answer to an earlier attempt was lost.
  if (!writing.changes.length) return storybookId;

  const of = (record: RecordName, fields: string, by: string, key: string, order = '"created", "id"') =>
    tx.query(
      `select ${fields} from "${record}" where "${by}" = $1 and "_deleted" is not true and "deleteTime" is null order by ${order}`,
      [key],
    );
  const links = Array.isArray(categories)
    ? categories.slice(0, 2).map((categoryId: unknown) => ({ categoryId }))
    : await of('NarevoStorybookcategory', '"categoryId"', 'storybookId', source);
  for (const link of links) await create('NarevoStorybookcategory', { ...link, storybookId });
  const moments = await of(
    'NarevoMoment',
    ['id', ...writtenFields].map((name) => `"${name}"`).join(', '),
    'storybookId',
    source,
    '"date", "id"',
  );
  for (const [at, moment] of moments.entries()) {
    // They begin today, in the order that they had.
    const date = new Date(now.getTime() - moments.length + at).toISOString();
    const momentId = await create('NarevoMoment', {
      ...without(moment, 'id'),
      storybookId,
      userId,
      date,
      published: true,
    });
    for (const file of await of('MomentMedia', '"filename", "mediatype"', 'momentId', String(moment['id'])))
      await create('MomentMedia', { ...file, momentId });
  }
  return storybookId;
}

/** Makes somebody's own journal of a template. */
export function serveCopies(http: Http, db: Database, texts: Texts): void {
  http.post('/v1/copy', atMost(100_000), inTurn, async (context) => {
    const caller = signedIn(context);
    const { story, user, storyUpdatedData: changes = {} } = await jsonBody(context);
    if (typeof story !== 'string') throw badInput('a copy needs the id of its template');
    if (typeof changes !== 'object' || !changes) throw badInput('the changes must be an object');
    if (user !== undefined && user !== caller) throw new Refusal('notAllowed', 'nobody copies for somebody else');
    await texts.takeCopy(caller, story);
    const id = await db.transaction(async (tx) => {
      const writing: Writing = { tx, caller, now: new Date(), changes: [] };
      const made = await copy(writing, story, changes as Record<string, unknown>);
      await announce(tx, writing.changes);
      return made;
    });
    return context.json({ story: { id } });
  });
}
