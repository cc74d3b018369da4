import { allow } from '../capacity/limits.ts';
import type { Database } from '../db/index.ts';
import { badInput, Refusal } from '../errors.ts';
import { addressAt } from '../geocoder.ts';
import { signedIn, type Http } from '../http.ts';
import { log } from '../log.ts';
import type { Settings } from '../settings.ts';

const limit = { most: 200, seconds: 3600 };

const degrees = (text: string | undefined, most: number): number => {
  const value = Number(text || NaN);
  if (!(Math.abs(value) <= most)) throw badInput('this is no position');
  return value;
};

/** Names the place where a photo was taken. */
export function servePlaces(http: Http, db: Database, geocoder: Settings['geocoder']): void {
  http.get('/v1/place', async (context) => {
    const caller = signedIn(context);
    const latitude = degrees(context.req.query('latitude'), 90);
    const longitude = degrees(context.req.query('longitude'), 180);
    if (!geocoder) return context.json({ address: null });
    if (!(await allow(db, `places ${caller}`, limit))) throw new Refusal('tooMany', 'too many places in an hour');
    const address = await addressAt(geocoder, latitude, longitude).catch((error: unknown) => {
      log.warn('a place has no name', error);
      return undefined;
    });
    return context.json({ address: address ?? null });
  });
}
