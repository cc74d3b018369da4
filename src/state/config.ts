import type { AppBackgroundEntry } from '../lib/background.ts';
import type { ApiResult } from '../lib/records.ts';
import { kept } from './kept.ts';
import { applySetter, type SetAction, type Setters } from './setters.ts';
import { createStore, useStore } from './store.ts';

/** The part of the remote configuration that the device keeps for a start without network. */
export interface AppConfigCache {
  /** Colours of the moment colour slots, in the order of the slots. */
  momentColors?: string[];
  momentColorsDark?: string[];
  /** "white-card-text" where a slot's colour needs light text. */
  momentTextColors?: string[];
  /** The e-book categories that children may choose from. */
  childAccountCategories?: string[];
  categoriesOrderForTemplate?: string[];
  /** "true" shows a banner above one's journals, which leads to the templates ("0") or to the e-books. */
  show_home_banner?: string;
  home_banner_navigation?: string;
}

/** Whose accounts people can sign in with; all of them if the server doesn't say. */
export interface SignIn {
  providers?: string[] | undefined;
}

type ColorLists = 'momentColors' | 'momentColorsDark' | 'momentTextColors';

/** The remote configuration as the server sends it. */
export type AppConfigReply = Omit<AppConfigCache, ColorLists> & {
  [List in ColorLists]?: Record<string, string>;
} & {
  momentArColor?: unknown;
  /** The colours and pictures that can lie behind the journals. */
  appBgColors?: Record<string, Pick<AppBackgroundEntry, 'light' | 'dark'>>;
  appBgImages?: Omit<AppBackgroundEntry, 'type'>[];
  /** Prices in stars. */
  redeemAIStarCount?: number;
  redeemArStarCount?: number;
  minimumArMomentCount?: number;
  /** The days between which suggestions cost nothing. */
  freeTrialStartDate?: string;
  freeTrialEndDate?: string;
  /** The languages that the assistant writes; without them, a service writes all, and people's words go there. */
  assistantLanguages?: string[];
  signInProviders?: SignIn['providers'];
  /** No mail leaves the server: codes are read on the machine that it runs on. */
  codesStay?: boolean;
  /** Most public journals in a month, and fewest moments of one. */
  publicStoriesAllowed?: number;
  publicStorieMomentsAllowed?: number;
  leaderBoardReward?: unknown;
  /** The newest app in the stores, and how people hear of it. */
  app_current_version?: string;
  force_update?: boolean;
};

export interface ConfigState {
  colorTheme: AppConfigCache;
  /** The last configuration that arrived since the app started. */
  configApi: AppConfigReply | null;
  /** Nothing until it is known: the buttons for it would come and go. */
  signIn: SignIn | null;
}

const initial: ConfigState = {
  colorTheme: {},
  configApi: null,
  signIn: null,
};

const setters = {
  COLOR_THEME: { payload: 'colorTheme' },
  CONFIG_API: 'configApi',
  SIGN_IN: 'signIn',
} as const satisfies Setters<ConfigState>;

export type ConfigAction = SetAction<ConfigState, typeof setters>;

const reduce = (state: ConfigState, action: ConfigAction) => applySetter(state, action, setters);

/** What the server tunes. */
export const ConfigContext = createStore(initial, reduce);
export const configReducer = ConfigContext.dispatch;
export const useConfig = <Selected>(select: (state: ConfigState) => Selected) => useStore(ConfigContext, select);

const lists = ['momentColors', 'momentColorsDark', 'momentTextColors'] as const;
const others = [
  'childAccountCategories',
  'categoriesOrderForTemplate',
  'show_home_banner',
  'home_banner_navigation',
] as const;

/** What the reply leaves out, or sends empty, stays as it was stored. */
export function mergeConfig(reply: AppConfigReply, stored: AppConfigCache): AppConfigCache {
  return {
    ...stored,
    ...Object.fromEntries(others.filter((name) => reply[name]).map((name) => [name, reply[name]])),
    ...Object.fromEntries(lists.flatMap((name) => (reply[name] ? [[name, Object.values(reply[name])]] : []))),
  };
}

/** Milliseconds after which nobody waits any longer to see how they can sign in. */
const timeout = 1000;

/** Publishes the stored configuration at once and the server's as soon as it is there. */
export async function loadConfig(getAppConfig: () => Promise<ApiResult<AppConfigReply>>): Promise<void> {
  // A device that can't remember anything learns it from the server.
  const stored = (await kept.config.get().catch(() => null)) ?? {};
  const signIn = await kept.signIn.get().catch(() => null);
  configReducer({ type: 'COLOR_THEME', payload: stored });
  configReducer({ type: 'SIGN_IN', signIn });
  const late = setTimeout(() => configReducer({ type: 'SIGN_IN', signIn: signIn ?? {} }), timeout);
  const reply = await getAppConfig();
  if (!reply.success) return;
  clearTimeout(late);
  const merged = mergeConfig(reply.data, stored);
  configReducer({ type: 'COLOR_THEME', payload: merged });
  configReducer({ type: 'CONFIG_API', configApi: reply.data });
  const told = { providers: reply.data.signInProviders };
  configReducer({ type: 'SIGN_IN', signIn: told });
  await Promise.all([kept.config.set(merged), kept.signIn.set(told)]);
}
