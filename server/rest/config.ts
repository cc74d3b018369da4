import { createHash } from 'node:crypto';

import { checkIfFreeTrialAvailable } from '../../src/lib/freeTrial.ts';
import { isOnMachine } from '../accounts/network.ts';
import { appBgImages } from '../art/backgrounds.ts';
import type { Querier } from '../db/index.ts';
import { originOf, type Http } from '../http.ts';
import { remoteConfig } from '../remoteConfig.ts';
import type { Settings } from '../settings.ts';
import { words } from '../writer/words/index.ts';

const day = 24 * 60 * 60 * 1000;

/** Suggestions of the assistant cost nothing in the first days of a new server, so that everybody can try them. */
async function trial(db: Querier) {
  const [founded] = await db.query<{ value: string }>(`select "value" from "Setting" where "name" = 'founded'`);
  if (!founded) return {};
  const date = (days: number) => new Date(Date.parse(founded.value) + days * day).toISOString().slice(0, 10);
  return { freeTrialStartDate: date(0), freeTrialEndDate: date(30) };
}

/** What a suggestion costs today. */
export async function suggestionPrice(db: Querier): Promise<number> {
  const { freeTrialStartDate, freeTrialEndDate } = await trial(db);
  return checkIfFreeTrialAvailable(freeTrialStartDate, freeTrialEndDate) ? 0 : remoteConfig.redeemAIStarCount;
}

/** The banner as apps know it: whether there is one, and "0" where it leads to the templates. */
const banner = (to: Settings['homeBanner']) =>
  to && { show_home_banner: 'true', home_banner_navigation: to === 'templates' ? '0' : '1' };

export function serveConfig(http: Http, db: Querier, settings: Settings): void {
  const { publicUrl, homeBanner, writer, production, providers, mail } = settings;
  const isHome = isOnMachine(settings);
  const signInProviders = Object.entries(providers).flatMap(([name, keys]) => (keys ? name : []));
  let whole: Promise<object> | undefined;
  const make = async () => {
    const config = {
      ...remoteConfig,
      ...banner(homeBanner),
      ...(await trial(db)),
      // A service of its own writes in every language.
      ...(!writer && { assistantLanguages: Object.keys(words) }),
    };
    return { version: createHash('sha256').update(JSON.stringify(config)).digest('hex').slice(0, 12), ...config };
  };
  http.get('/v1/config', async (context) => {
    whole ??= make();
    whole.catch(() => (whole = undefined));
    return context.json({
      ...(await whole),
      appBgImages: appBgImages(originOf(context, publicUrl)),
      // The pages that play the others open on this machine alone.
      ...((production || !isHome(context)) && { signInProviders }),
      ...(!production && !mail && { codesStay: true }),
    });
  });
}
