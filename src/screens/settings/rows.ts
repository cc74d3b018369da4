/*
 * Holds the table of settings rows, from which rowsFor picks those for the signed-in account, with
 * a child's own action swapped in where there is one. The table is built once, when the module
 * loads, so its actions read language, texts and user only when they run. Marking a row as online
 * does nothing by itself: whoever draws the rows has to pass the action through whenOnline.
 * Actions that must wait for something first call fromHere, and go on through what it returned.
 */
import alarmClock from 'lucide-static/dist/esm/icons/alarm-clock.mjs';
import question from 'lucide-static/dist/esm/icons/circle-question-mark.mjs';
import play from 'lucide-static/dist/esm/icons/circle-play.mjs';
import fileText from 'lucide-static/dist/esm/icons/file-text.mjs';
import headset from 'lucide-static/dist/esm/icons/headset.mjs';
import info from 'lucide-static/dist/esm/icons/info.mjs';
import key from 'lucide-static/dist/esm/icons/key-round.mjs';
import languages from 'lucide-static/dist/esm/icons/languages.mjs';
import lightbulb from 'lucide-static/dist/esm/icons/lightbulb.mjs';
import lock from 'lucide-static/dist/esm/icons/lock.mjs';
import logOut from 'lucide-static/dist/esm/icons/log-out.mjs';
import moon from 'lucide-static/dist/esm/icons/moon.mjs';
import shield from 'lucide-static/dist/esm/icons/shield-check.mjs';
import star from 'lucide-static/dist/esm/icons/star.mjs';
import thumbsUp from 'lucide-static/dist/esm/icons/thumbs-up.mjs';
import trash from 'lucide-static/dist/esm/icons/trash.mjs';
import userX from 'lucide-static/dist/esm/icons/user-round-x.mjs';
import users from 'lucide-static/dist/esm/icons/users-round.mjs';

import { endingWithAccount } from '../../api/teamParts.ts';
import { ENV_CONFIG } from '../../device/config.ts';
import { canReview, openInAppReviewPopup } from '../../device/review';
import { fillText, getLanguage, Strings, type TextKey } from '../../i18n/index.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { fromHere, goTo } from '../../navigation/navigation.ts';
import { leaveSession } from '../../session/leave.ts';
import { switchReminder } from '../../session/reminder.ts';
import { MainContext, mainReducer, type MainState } from '../../state/main.ts';
import { switchTheme } from '../../theme/store.ts';
import { openSupport } from './sharing.ts';

/**
 * Drawn from the table itself, where "as const" keeps each id literal, so code keyed by it can
 * name only rows that exist.
 */
export type RowId = (typeof rows)[number]['id'];

/**
 * The table is checked against this by "satisfies", which leaves each row its exact shape. That is
 * why rowsFor asks with "in" before it reads who or forChild, which some rows lack.
 */
export interface SettingsRow {
  /** The text of the row. */
  id: TextKey;
  /**
   * Missing where the page draws something else at the start, as it does for appBackgrounds.
   */
  glyph?: string;
  /** The first of a group: there is room above it. */
  begins?: true;
  /** Who sees it; without a word everybody does, children included. */
  who?: 'grownUps' | 'passwordHolders' | 'raters';
  /** It does nothing without a network, and says so. */
  online?: true;
  /** What a press does; the page does the rest itself. */
  act?: () => unknown;
  /** What a press does for a child instead. */
  forChild?: () => unknown;
}

/**
 * The common part of a row that opens a web page; its id names both the row's text and the page's
 * title. The language is added with "&", so the address must already have a query.
 */
const page = (id: TextKey, address: string) => ({
  id,
  online: true as const,
  act: () => goTo('WebViewComponent', { webData: { url: `${address}&lang=${getLanguage()}`, title: Strings[id] } }),
});

/** Children read the legal texts within the app. */
const legalText = (id: TextKey, name: 'TERMS_NOTE_HTML' | 'PRIVACY_POLICY_HTML') => async () => {
  // Called before the import is awaited, while the person is still where they pressed.
  const lead = fromHere();
  const { [name]: html } = await import('../../legal/documents.ts');
  lead(() => goTo('WebViewComponent', { webData: { html, title: Strings[id] } }));
};

/**
 * Looks up what would end together with the account, asks, and on a yes opens DeleteAccount;
 * nothing is deleted here.
 */
async function deleteAccount(): Promise<void> {
  const lead = fromHere();
  try {
    // Where the lookup yields nothing, the empty object leaves both counts undefined and the
    // question consists of its first sentence alone.
    const { team, children } = (await endingWithAccount(MainContext.get().awsUser?.id ?? '')) ?? {};
    // A count of 0 or undefined takes the place of its sentence and is filtered out before
    // joining. With 2 children and no team, the question is the title, a blank line and the
    // sentence about the children.
    const said = [
      Strings.deleteAccPopTitle,
      children && fillText(Strings.deleteAccChildren, { '{_}': children }),
      team && fillText(Strings.deleteAccTeam, { '{_}': team }),
    ];
    const ask = async () => {
      if (await askToDelete(Strings.confirmationDel, said.filter(Boolean).join('\n\n'))) goTo('DeleteAccount');
    };
    // The question isn't waited for, so this function ends before there is an answer.
    lead(() => void ask());
  } catch (error) {
    // When the lookup fails, nobody is asked, since the question couldn't say what would be lost.
    showFailure(error);
  }
}

/** Everything that the settings offer, from top to bottom. */
const rows = [
  { id: 'reward', glyph: star, who: 'grownUps' },
  { id: 'settingsHowCreateStory', glyph: play, online: true, act: () => goTo('IntroVideoPlayer') },
  { ...page('howToVideo', `${ENV_CONFIG.HOW_TO_VIDEO_URL}&display=mobile`), glyph: lightbulb },
  { id: 'enableTeamNew', glyph: users, who: 'grownUps', act: () => goTo('TeamsSettings') },
  { id: 'darkMode', glyph: moon, begins: true, online: true, act: switchTheme },
  { id: 'security', glyph: shield, who: 'grownUps', act: () => goTo('MfaAuth') },
  { id: 'SelectLanguage', glyph: languages, who: 'grownUps' },
  { id: 'appBackgrounds', who: 'grownUps', act: () => goTo('AppBackgroundColor') },
  { id: 'dailyReminder', glyph: alarmClock, who: 'grownUps', online: true, act: switchReminder },
  { id: 'AboutNarevo', glyph: info, begins: true, online: true, act: () => goTo('AboutNarevo') },
  { ...page('settingsFaq', ENV_CONFIG.FAQ), glyph: question },
  {
    ...page('settingsTandC', ENV_CONFIG.TERMS_CONDITIONS),
    glyph: fileText,
    forChild: legalText('settingsTandC', 'TERMS_NOTE_HTML'),
  },
  {
    ...page('settingsPrivacyPolicy', ENV_CONFIG.PRIVACY_POLICY),
    glyph: lock,
    forChild: legalText('settingsPrivacyPolicy', 'PRIVACY_POLICY_HTML'),
  },
  { id: 'trash', glyph: trash, begins: true, online: true, act: () => goTo('TrashJournals') },
  { id: 'rateApp', glyph: thumbsUp, who: 'raters', online: true, act: openInAppReviewPopup },
  { id: 'changePassword', glyph: key, who: 'passwordHolders', online: true, act: () => goTo('ChangePassword') },
  { id: 'deleteAccount', glyph: userX, who: 'grownUps', act: deleteAccount },
  { id: 'chatSupport', glyph: headset, who: 'grownUps', act: openSupport },
  { id: 'logout', glyph: logOut, act: () => leaveSession('PreAuthScreen') },
] as const satisfies SettingsRow[];

/** The rows for whoever is signed in. Who came by a provider has no password here. */
export function rowsFor({ auth, awsUser }: Pick<MainState, 'auth' | 'awsUser'>): (SettingsRow & { id: RowId })[] {
  // Anything but 'child' counts as grown-up, a record that is not there yet included.
  const grownUp = awsUser?.acccountType !== 'child';
  // With auth null nothing is known about the account, so the row stays away. Attributes without
  // identities, or no attributes at all, mean a password.
  const password = grownUp && auth !== null && !auth.attributes?.identities;
  // A new word for who needs a key here, or its rows would be seen by nobody.
  const sees = { everybody: true, grownUps: grownUp, passwordHolders: password, raters: canReview };
  // The child's action goes into a copy, so the shared table stays as it is. The copy keeps its
  // online mark: a child's legal texts ask for a network too, although they come from the app.
  return rows
    .filter((row) => sees['who' in row ? row.who : 'everybody'])
    .map((row) => (!grownUp && 'forChild' in row ? { ...row, act: row.forChild } : row));
}

/** Does something that takes a network, or says that there is none. */
export function whenOnline(netState: boolean | null, act: () => unknown): unknown {
  // Only false counts as offline; null, not known yet, lets the action run. What the action
  // returns is passed on, a promise included.
  return netState === false ? mainReducer({ type: 'SET_MANUAL_NET_STATE', payload: false }) : act();
}
