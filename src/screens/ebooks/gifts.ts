import type { ItemOf } from '../../graphql/records.ts';
import { uniqueArr } from '../../lib/text.ts';

export type Gift = ItemOf<'listNarevoRewards'>;

interface Chosen {
  country?: string | undefined;
  stars?: number | undefined;
}

/** The gifts of a country and a price, and what else there is to choose. "USA" comes first where it has any. */
export function giftsFor(all: readonly Gift[], chosen: Chosen) {
  const countries = uniqueArr(all.map(({ country }) => country));
  const country = [chosen.country, 'USA', countries[0]].find((one) => one && countries.includes(one));
  const here = all.filter((gift) => gift.country === country);
  const prices = uniqueArr(here.map(priceOf)).sort((a, b) => a - b);
  const stars = chosen.stars !== undefined && prices.includes(chosen.stars) ? chosen.stars : prices[0];
  return { countries, country, prices, stars, gifts: here.filter((gift) => priceOf(gift) === stars) };
}

export const priceOf = ({ starsRequiredToRedeem }: Gift): number => starsRequiredToRedeem ?? 0;
