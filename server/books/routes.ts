import { randomUUID } from 'node:crypto';

import { allow } from '../capacity/limits.ts';
import type { Database, Querier } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { atMost, inTurn, jsonBody, signedIn, type Http } from '../http.ts';
import { enqueue } from '../jobs/index.ts';
import { remoteConfig } from '../remoteConfig.ts';
import { journal } from '../rules/fragments.ts';
import { holds } from '../rules/judge.ts';
import type { Reader } from './contents.ts';
import { jobOf, type Wish } from './make.ts';
import { countMoments, fewestMoments } from './read.ts';
import { themeOf } from './themes.ts';

const limit = { most: 60, seconds: 3600 };
/** Books of one person that are waiting or being made: those of others come in between. */
const mostWaiting = 3;

interface Book {
  storybookId: string;
  ebookThemeId: string;
  isPaid: boolean | null;
}
interface Offer {
  price: number;
  category: string;
  bought: boolean;
  child: boolean;
}

/** Whether somebody has paid for the theme; a refusal where nobody has, or where it is still to come. */
async function payment(tx: Querier, caller: string, theme: string, book: Book): Promise<boolean> {
  const [offer] = await tx.query<Offer>(
    `select coalesce(t."starsRequiredToRedeem", 0) as price, t."ebookCategoryId" as category,
       exists (select 1 from "NarevoUserRedeem" r where r."userId" = $1 and r."eBookThemeId" = t."id") as bought,
       exists (select 1 from "NarevoUser" u where u."id" = $1 and u."acccountType" = 'child') as child
     from "NarevoEbookTheme" t where t."id" = $2 and t."isActive"`,
    [caller, theme],
  );
  if (!offer || themeOf(theme).upcoming) throw new Refusal('notFound', 'there is no such theme yet');
  if (!offer.price || offer.bought || (book.isPaid && book.ebookThemeId === theme)) return true;
  // Children pay nothing for what is made for them.
  if (offer.child && remoteConfig.childAccountCategories.includes(offer.category)) return false;
  throw new Refusal('notEnoughStars', 'this theme has to be paid for first');
}

/** How dates are written, as far as this machine can write them. */
function readerOf({ language, timeZone }: Record<string, unknown>): Reader {
  const known = (option: object) => {
    try {
      new Intl.DateTimeFormat((option as Partial<Reader>).language, option);
      return true;
    } catch {
      return false;
    }
  };
  return {
    language: typeof language === 'string' && known({ language }) ? language : 'en',
    timeZone: typeof timeZone === 'string' && known({ timeZone }) ? timeZone : 'UTC',
  };
}

/** Has a journal's book made, or made anew with another theme. Only its id and the theme are taken from the request. */
export function serveBooks(http: Http, db: Database): void {
  http.post('/v1/ebook', atMost(20_000), inTurn, async (context) => {
    const caller = signedIn(context);
    const { theme, eBook, options } = await jsonBody(context);
    const id = (eBook as { id?: unknown } | null | undefined)?.id;
    if (typeof theme !== 'string' || typeof id !== 'string') throw badInput('a book needs its id and a theme');
    const reader = readerOf(typeof options === 'object' ? { ...options } : {});
    await db.transaction(async (tx) => {
      const [book] = await tx.query<Book>(
        `select "storybookId", "ebookThemeId", "isPaid" from "NarevoUserEbook" where "id" = $1 and "_deleted" is not true for update`,
        [id],
      );
      if (!book || !(await holds(tx, caller, 'NarevoStorybook', book.storybookId, journal.edit)))
        throw new Refusal('notAllowed', 'only those who edit a journal make a book of it');
      const isPaid = await payment(tx, caller, theme, book);
      if ((await countMoments(tx, book.storybookId)) < fewestMoments) throw badInput('a book needs two moments');
      if (!(await allow(tx, `books ${caller}`, limit))) throw new Refusal('tooMany', 'too many books in an hour');
      const waiting = await tx.query(
        `select 1 from "Job" where "kind" in ('book', 'longBook') and "input"->>'by' = $1 and "once" <> $2 and "due" < 'infinity'`,
        [caller, jobOf(id)],
      );
      if (waiting.length >= mostWaiting) throw new Refusal('tooMany', 'wait until your other books are made');
      await tx.query(
        `update "NarevoUserEbook" set "making" = 'making', "_version" = "_version" + 1, "_lastChangedAt" = $2 where "id" = $1`,
        [id, Date.now()],
      );
      const wish: Wish = { id, theme, isPaid, by: caller, wish: randomUUID(), ...reader };
      await enqueue(tx, 'book', wish, { once: jobOf(id) });
    });
    return context.json({ success: true });
  });
}
