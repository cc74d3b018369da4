/*
 * Gathers the limits and prices that the help speaks of and builds the help in English, French and
 * Hebrew from them. Everything happens once, when the module loads: first the prices, then the
 * numbers, then the texts, each step needing the one before. A setting that changes later doesn't
 * reach the finished strings. For French and Hebrew the English table lies underneath, so a label
 * without a translation falls back to English. Any other language has no entry, and a lookup gives
 * undefined.
 */
import en from '../../../src/i18n/tables/en.ts';
import fr from '../../../src/i18n/tables/fr.ts';
import he from '../../../src/i18n/tables/he.ts';
import { mostInvited, starsForJoining } from '../../accounts/people.ts';
import { ebookCategories } from '../../art/ebooks.ts';
import { remoteConfig } from '../../remoteConfig.ts';
import { promptsPrice } from '../../stars.ts';
import { english } from './en.ts';
import type { Help, Numbers } from './form.ts';
import { french } from './fr.ts';
import { hebrew } from './he.ts';

/**
 * The stars of all themes in one flat list. A theme without a price gives an empty array, which
 * flatMap dissolves, so it leaves no gap; a price of 0 would stay, since ?? replaces only null and
 * undefined. Themes with 20, no price and 50 become 20 and 50. At least one theme needs a price:
 * Math.min of nothing is Infinity.
 */
const prices = ebookCategories.flatMap(({ themes }) => themes.flatMap(({ stars }) => stars ?? []));

/**
 * The price of an e-book design is a string because it is a range: 20, 35 and 50 become "20–50",
 * and equal prices "20–20". The other fields are single numbers, taken from where the server keeps
 * them so that the help needs no copies of its own.
 */
export const numbers: Numbers = {
  momentsToPublish: remoteConfig.publicStorieMomentsAllowed,
  publishedMonthly: remoteConfig.publicStoriesAllowed,
  ebook: `${Math.min(...prices)}–${Math.max(...prices)}`,
  suggestion: remoteConfig.redeemAIStarCount,
  ideas: promptsPrice,
  in3D: remoteConfig.redeemArStarCount,
  joining: starsForJoining,
  invitedMonthly: mostInvited,
};

/** The help by language. A button has the same name there as in the app. */
export const helps: Record<string, Help> = {
  en: english(en, numbers),
  fr: french({ ...en, ...fr }, numbers),
  he: hebrew({ ...en, ...he }, numbers),
};
