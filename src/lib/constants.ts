export { PermissionEnum } from '../graphql/enums.ts';

/** The user role that may publish templates, and the two journal states of templates. */
export const TEMP_ROLES = {
  CREATOR: 'template_creator',
  PUBLIC: 'public-template',
  PRIVATE: 'private-template',
} as const;

/** Who sees a journal whose state is "private". */
export const PRIVATE_STATE = { onlyMe: 'private_onlyme', friends: 'private_friends' } as const;

/** Names of what people do, as the analytics service counts them. */
export const FBA_EVENT = {
  login: 'login',
  signup: 'signup',
  share: 'share',
  landingPageTemplate: 'landing_page_template',
  useTemplate: 'use_template',
} as const;

/** The colour slots of a moment. Slot n belongs to position n − 1 of the configured colour lists. */
export const MOMENT_COLOR_ENUM = {
  ONE: 'colorOne',
  TWO: 'colorTwo',
  THREE: 'colorThree',
  FOUR: 'colorFour',
  FIVE: 'colorFive',
  SIX: 'colorSix',
  SEVEN: 'colorSeven',
  EIGHT: 'colorEight',
  NINE: 'colorNine',
  TEN: 'colorTen',
  ELEVEN: 'colorEleven',
  TWELVE: 'colorTwelve',
  THIRTEEN: 'colorThirteen',
} as const;

/** Fewest moments that make an e-book. */
export const EBOOK_MOMENTS_LIMIT = 2;

export const trendingEbookBackground = ['#d4edf8', '#fff4d3', '#daefda', '#c7ddef', '#ffcbbc', '#b6a5e0'] as const;

/** Who can see a journal, whatever its record says otherwise. Templates count as private. */
export type JournalVisibility = 'blocked' | 'team' | 'public' | 'friends' | 'private';

interface JournalState {
  astate?: string | null;
  privateStateType?: string | null;
}

export function checkPrivateState(journal: JournalState | null | undefined): JournalVisibility {
  const state = journal?.astate;
  if (state === 'blocked' || state === 'team' || state === 'public') return state;
  return state === 'private' && journal?.privateStateType === PRIVATE_STATE.friends ? 'friends' : 'private';
}
