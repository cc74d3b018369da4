import { loginOf } from '../../src/lib/login.ts';
import { allow, day } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { Refusal } from '../errors.ts';
import { atMost, jsonBody, type Http, type HttpContext } from '../http.ts';
import type { Accounts } from './index.ts';
import { platformOf } from './people.ts';

/** Tells the forms whether there is an account, and what state it is in. Each network address may ask a few times a minute. */
export function serveVerify(
  http: Http,
  db: Database,
  { addresses }: Accounts,
  count: (context: HttpContext) => Promise<void>,
): void {
  http.post('/v1/verify', atMost(4096), async (context) => {
    await count(context);
    const { userId } = await jsonBody(context);
    const login = typeof userId === 'string' ? loginOf(userId) : undefined;
    if (login && !(await allow(db, `exists ${login}`, { most: 100, seconds: day })))
      throw new Refusal('tooMany', 'too many questions about this account; try again tomorrow');
    const person = login ? await addresses.person(db, login) : undefined;
    if (!person?.hasRecord) return context.json({ userExists: false, isCognitoUser: false, deleted: false });
    return context.json({
      userExists: true,
      isCognitoUser: person.ways.length > 0,
      deleted: person.isDeleted ?? false,
      deletedAccountAt: person.deletedAccountAt,
      // Names of children can be guessed, and nobody reaches a child by them.
      ...(!addresses.isChild(person.email) && { uid: person.id }),
      platform: platformOf(person),
    });
  });
}
