import type { ImportState } from '../../schema/teamImport.ts';
import { personById, type Addresses } from '../accounts/people.ts';
import { allow, day } from '../capacity/limits.ts';
import { Turns } from '../capacity/turns.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, jsonBody, signedIn, type Http } from '../http.ts';
import { enqueue } from '../jobs/index.ts';
import type { Media } from '../media/index.ts';
import { checkName, folders } from '../media/places.ts';
import { textsOf } from '../messages/push.ts';
import { importOf, teamFor } from './add.ts';
import { peopleIn } from './people.ts';
import { readTable } from './table.ts';

const limit = { most: 30, seconds: day };
/** Each list may take 300 MB while it is read, so there is one at a time. */
const reading = new Turns(1);

/** Takes lists, and tells how far each is. */
export function serveImports(http: Http, db: Database, media: Media, { mailOf }: Addresses): void {
  http.post('/v1/teamimports', atMost(4096), async (context) => {
    const caller = signedIn(context);
    const { filename, teamId, sendEmailTo = null, creator = caller, callingCode = '' } = await jsonBody(context);
    if (creator !== caller) throw new Refusal('notAllowed', 'nobody imports for somebody else');
    const name = checkName(filename);
    const { adults } = await teamFor(db, caller, teamId);
    const parent = await personById(db, caller);
    if (!adults && !(parent && mailOf(parent))) throw badInput('without an address of yours, the logins would be lost');
    if (sendEmailTo !== null && !(parent?.emailVerified && sendEmailTo === parent.email))
      throw badInput('logins are sent to your own confirmed address only');
    const file = folders['teams-import'].path + name;
    const own = await db.query('select 1 from "MediaFile" where "name" = $1 and "owner" = $2 and "path" = $3', [
      name,
      caller,
      file,
    ]);
    if (!own.length) throw new Refusal('notFound', 'there is no such file');
    // Asked a second time for the same file, since the answer was lost.
    if (!(await importOf(db, name))) {
      if (!(await allow(db, `imports ${caller}`, limit))) throw new Refusal('tooMany', 'too many lists in a day');
      const rows = await reading.take(caller, async () =>
        readTable(await new Response(await media.store.read(file)).bytes()),
      );
      const texts = await textsOf(parent?.language ?? null);
      const { people, headings } = peopleIn(rows, { adults, texts, callingCode: String(callingCode) });
      await db.transaction(async (tx) => {
        await tx.query(
          `insert into "TeamImport" ("id", "userId", "teamId", "rows", "headings") values ($1, $2, $3, $4, $5) on conflict do nothing`,
          [name, caller, teamId, JSON.stringify(people), headings],
        );
        await enqueue(tx, 'teamImport', { id: name }, { once: `import ${name}` });
      });
    }
    return context.json({ id: name });
  });

  http.post('/v1/teamimports/:id', async (context) => {
    const caller = signedIn(context);
    const list = await importOf(db, context.req.param('id'));
    if (list?.userId !== caller) throw new Refusal('notFound', 'there is no such import');
    const { rows, log, over, headings } = list;
    const state: ImportState = { all: rows.length, over, log: rows.flatMap((_, row) => log[row] ?? []), headings };
    return context.json(state);
  });
}
