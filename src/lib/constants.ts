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

/** The countries that people can pick, by ISO 3166 code. */
export const CUSTOM_COUNTRY_CODES: readonly string[] = `
  AD AE AF AG AI AL AM AO AQ AR AS AT AU AW AX BA BB BD BE BF BG BH BI BJ BL BM BN BO BQ BR BS BT BV BW BY BZ CA CC CD
  CF CG CH CI CK CL CM CN CO CR CU CV CW CX CY CZ DE DJ DK DM DO DZ EC EE EG EH ER ES ET FI FJ FK FM FO FR GA GB GD GE
  GF GG GH GI GL GM GN GP GQ GR GS GT GU GW GY HK HM HN HR HT HU ID IE IL IM IN IO IQ IR IS IT JE JM JO JP KE KG KH KI
  KM KN KP KR KW KY KZ LA LB LC LI LK LR LS LT LU LV LY MA MC MD ME MF MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW MX
  MY MZ NA NC NE NF NG NI NL NO NP NR NU NZ OM PA PE PF PG PH PK PL PM PN PR PS PT PW PY QA RE RO RS RU RW SA SB SC SD
  SE SG SH SI SJ SK SL SM SN SO SR SS ST SV SX SY SZ TC TD TF TG TH TJ TK TL TM TN TO TR TT TV TW TZ UA UG UM US UY VA
  VC VE VG VI VN VU WF WS XK YE YT ZA ZM ZW
`
  .trim()
  .split(/\s+/);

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
