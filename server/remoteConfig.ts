import { categoryNames } from '../schema/categories.ts';
import { publicJournals } from '../schema/limits.ts';
import { ebookCategories } from './art/ebooks.ts';

/** The colours that a moment can have: the card in the light theme, in the dark one, and whether words on the light card are white. */
const momentColors = {
  colorOne: ['#FDE6E1', '#5C2B23'],
  colorTwo: ['#FFEFD2', '#50390F'],
  colorThree: ['#FFF8CC', '#48400D'],
  colorFour: ['#E8F5D6', '#2F4416'],
  colorFive: ['#D9F4E6', '#15442F'],
  colorSix: ['#D6F1F4', '#12434C'],
  colorSeven: ['#DEEBFD', '#1E3A63'],
  colorEight: ['#E9E5FC', '#372C6E'],
  colorNine: ['#F8E3F4', '#552751'],
  colorTen: ['#F0EAE1', '#42392D'],
  colorEleven: ['#0B6482', '#0A4C63', 'white'],
  colorTwelve: ['#6246A8', '#46307A', 'white'],
  colorThirteen: ['#A03F28', '#73301F', 'white'],
} as const satisfies Record<string, readonly [light: string, dark: string, words?: 'white']>;

const slots = <Value>(value: (entry: readonly [string, string, string?]) => Value) =>
  Object.fromEntries(Object.entries(momentColors).map(([slot, entry]) => [slot, value(entry)]));

/** Plain backgrounds of the app. The first one is the page as it is without a choice. */
const appBgColors = {
  plain: { light: '#FFFFFF', dark: '#000000' },
  mist: { light: '#F1F4F6', dark: '#15191C' },
  sand: { light: '#F6F0E6', dark: '#211C14' },
  peach: { light: '#FDEBE2', dark: '#2A1A13' },
  rose: { light: '#FBE7EA', dark: '#2B161A' },
  orchid: { light: '#F6E6F6', dark: '#28162A' },
  lavender: { light: '#ECE8FB', dark: '#1D1833' },
  sky: { light: '#E3EFFC', dark: '#12202F' },
  lagoon: { light: '#DFF3F5', dark: '#0E2427' },
  mint: { light: '#E1F5EB', dark: '#10251B' },
  meadow: { light: '#EBF5DE', dark: '#1B2610' },
  lemon: { light: '#FCF7D9', dark: '#26220C' },
} as const;

const templateOrder = [
  'narevocategory-11',
  '954b1c1f-0dd5-4eef-80dc-bf28b9765f31',
  'narevocategory-8',
  'narevocategory-7',
  '10f9fd17-9d68-4485-8af6-0af01354ac58',
  '5be525d8-dfdd-40d9-9e78-1682e8d5b738',
  '97f25a49-fa36-4a11-8927-68aaed5b7b8c',
  '38f1a424-f4c6-4feb-a462-c946b141a4f7',
  '5db0e05e-b07a-4eed-bbe3-05214ce9b78f',
  '825f5e4f-9cd2-45d5-a0ca-bc7246e10c3a',
] as const satisfies (keyof typeof categoryNames)[];

/** The remote configuration: numbers, colours and texts that can change without a new app. */
export const remoteConfig = {
  momentColors: slots(([light]) => light),
  momentColorsDark: slots(([, dark]) => dark),
  momentTextColors: slots(([, , words]) => (words ? 'white-card-text' : 'black-card-text')),
  momentArColor: '#0B6482',
  appBgColors,
  /** Kinds of team that usually have groups within. */
  subgroupsInclude: ['teamOpt3', 'teamOpt4', 'teamOpt5'],
  childAccountCategories: ebookCategories.filter((category) => category.forChildren).map((category) => category.id),
  categoriesOrderForTemplate: templateOrder.map((id) => categoryNames[id]),

  /** Prices in stars. */
  redeemAIStarCount: 1,
  redeemArStarCount: 10,
  aiPromptsRegeneratePremium: true,
  leaderBoardReward: 50,

  minimumArMomentCount: 5,
  publicStoriesAllowed: publicJournals.inMonth,
  publicStorieMomentsAllowed: publicJournals.leastMoments,

  show_home_banner: 'false',
  home_banner_navigation: '0',

  /** The newest app in the stores. Installed apps that are older ask for an update. */
  app_current_version: '0.1.0',
  force_update: false,
};
