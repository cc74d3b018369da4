import en, { type Texts } from '../../../src/i18n/tables/en.ts';
import fr from '../../../src/i18n/tables/fr.ts';
import he from '../../../src/i18n/tables/he.ts';
import { mostInvited } from '../../accounts/people.ts';
import { ebookCategories } from '../../art/ebooks.ts';
import { remoteConfig } from '../../remoteConfig.ts';
import { promptsPrice } from '../../stars.ts';
import { english } from './en.ts';
import type { Help, Numbers } from './form.ts';
import { french } from './fr.ts';
import { hebrew } from './he.ts';

const prices = ebookCategories.flatMap(({ themes }) => themes.flatMap(({ stars }) => stars ?? []));

const numbers: Numbers = {
  momentsToPublish: remoteConfig.publicStorieMomentsAllowed,
  publishedMonthly: remoteConfig.publicStoriesAllowed,
  ebook: `${Math.min(...prices)}–${Math.max(...prices)}`,
  suggestion: remoteConfig.redeemAIStarCount,
  ideas: promptsPrice,
  in3D: remoteConfig.redeemArStarCount,
  invitedMonthly: mostInvited,
};

const inOwnWords = (app: Texts, written: (app: Texts, numbers: Numbers) => Help) => ({
  app,
  help: written(app, numbers),
});

/** The help by language, and what the app calls things there: a button has the same name in both. */
export const helps: Record<string, { app: Texts; help: Help }> = {
  en: inOwnWords(en, english),
  fr: inOwnWords({ ...en, ...fr }, french),
  he: inOwnWords({ ...en, ...he }, hebrew),
};
