/*
 * Checks that the words in the app's sheets stand out from what lies under them and that they name
 * a font. While the module loads, it walks the source tree, imports the matching files and
 * collects the sheets they export, because it.each needs its rows before a test runs. The tests
 * build those sheets for one fixed window and compare colours through luminance and contrast, with
 * 4.5 as the lowest ratio allowed. Words on an unusual ground need an entry in UNDER.
 */
import { readdirSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';

import { COLORS, DARK, LIGHT } from './colors.ts';
import { build, lookOf, type Sheet, type Style } from './sheet.ts';

/** What a screen's words may lie on if nothing else is said. */
const PAGES = {
  light: [COLORS.backgroundWhite, COLORS.veryLightGreyColor],
  dark: [COLORS.darkModeBgColor, COLORS.darkModeSecBgColor, COLORS.black1],
};

/** Words that lie on something else: a colour, or a style of the same sheet. A cover picture is under a dark veil. */
const UNDER: Record<string, string> = {
  'Arranging.badgeText': 'badge',
  'Assisted.chosenText': 'chosen',
  'Assisted.previewName': COLORS.darkGreyColor,
  'Assisted.previewTitle': COLORS.darkGreyColor,
  'Assisted.owner': COLORS.darkGreyColor,
  'ChallengeStyles.count': 'card',
  'ChallengeStyles.prize': 'card',
  'ChallengeStyles.caption': 'card',
  'Prompts.bannerText': 'banner',
  'StoryDetail.title': COLORS.darkGreyColor,
  'MomentComponent.title': COLORS.darkGreyColor,
  'MomentComponent.when': COLORS.darkGreyColor,
  'StoryDetail.owner': COLORS.darkGreyColor,
  'StoryDetail.barTitle': COLORS.darkGreyColor,
  'StoryDetail.capsuleText': '#0E844C',
  'StoryDetail.blockedText': 'blocked',
  'StoryDetail.offlineTitle': 'offline',
  'StoryDetail.offlineNote': 'offline',
  'People.followText': 'notYet',
  'SecondFactor.numeral': COLORS.primaryColor,
  'Sharing.inviteText': COLORS.primaryColor,
  'Sharing.unsavedText': 'unsaved',
  'AppBackgroundColor.chooseImageLabel': 'changeImageLabelContainer',
  'Botton.text': COLORS.primaryColor,
  'Botton.inviteText': 'inviteContainer',
  'Botton.labelText': 'inviteContainer',
  'ChatMsgs.ownText': COLORS.gradientColor,
  'ChatMsgs.ownDeleted': COLORS.gradientColor,
  'ChatMsgs.activeTimeLabel': COLORS.gradientColor,
  'Common.themeBackgroundWithNull': COLORS.black,
  'EbookBanners.text': '#1F1F1F',
  'EbookBanners.label': '#1F1F1F',
  'Gifts.chosenText': 'chosenPrice',
  'Header.addLabel': 'addButton',
  'Header.saveLabel': 'saveButton',
  'IntroVideoPlayer.skipText': 'skipView',
  'JournalForm.pickedText': 'picked',
  'Journal.initial': 'blank',
  'GuestLandingPage.buttonlabel': 'button',
  'LoginScreen.mainText': 'main',
  'Notices.stripText': 'strip',
  'Overlay.quietText': 'quiet',
  'StarCardStyles.count': 'card',
  'StarCardStyles.caption': 'card',
  'StarCardStyles.linkText': 'card',
  'TeamHome.chosenCapsuleText': 'chosenCapsule',
  'Themes.pickTitle': '#B6A5E0',
  'Themes.ribbonText': '#7450C4',
  'Toasts.text1': 'toast',
  'Toasts.text2': 'toast',
  'WelcomeBonus.title': '#7E65BF',
  'WelcomeBonus.text': '#7E65BF',
  'WelcomeBonus.laterText': '#7E65BF',
  'WelcomeBonus.inviteText': 'invite',
  'WelcomeSwiper.bottomButtonText': 'bottomButton',
};

function luminance(color: string): number {
  // Short colours are doubled digit by digit, so #444 becomes 444444; six digits do not fit the
  // pattern and stay as they are.
  const hex = color.slice(1).replace(/^(.)(.)(.)$/, '$1$1$2$2$3$3');
  const [red = 0, green = 0, blue = 0] = (hex.match(/../g) ?? []).map((pair) => {
    const part = parseInt(pair, 16) / 255;
    // Undoes the sRGB curve, since the weights below hold for linear light: 80 in hex is 0.502 as
    // a part and about 0.216 here.
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(one: string, other: string): number {
  // Sorted from dark to light, so the order of the two arguments does not matter.
  const [dark = 0, light = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  // Black on white gives 1.05 / 0.05 = 21; #808080 on white gives about 3.95, too little for the
  // tests below.
  return (light + 0.05) / (dark + 0.05);
}

/** Sheets stand beside what they style; those that several folders use, in the theme. */
const source = path.join(import.meta.dirname, '..');
/**
 * Paths are relative to `source`, with either kind of slash. The slash after "sheets" is required,
 * which keeps theme/sheets.test.ts from importing itself.
 */
const files = readdirSync(source, { recursive: true, encoding: 'utf8' }).filter((file) =>
  /^theme[\\/]sheets[\\/]|Styles\.ts$/.test(file),
);
const sheets: [string, Sheet<Record<string, Style>>][] = [];
for (const file of files) {
  const exported = (await import(path.join(source, file))) as Record<string, Sheet<Record<string, Style>>>;
  // Exports without a base function, such as bookHeight or the nested `books`, are left out. The
  // export's name becomes the first half of the keys in UNDER, so whoever renames a sheet must
  // rename its entries there.
  sheets.push(...Object.entries(exported).filter(([, value]) => typeof value.base === 'function'));
}

it.each(sheets)('the words of %s can be read in both themes', (name, sheet) => {
  const tooFaint = [];
  for (const darkMode of [false, true]) {
    const styles = build(sheet, lookOf({ width: 414, height: 896, landscape: false }, darkMode));
    for (const [style, { color, backgroundColor }] of Object.entries(styles)) {
      if (typeof color !== 'string') continue;
      const under = UNDER[`${name}.${style}`] ?? '';
      // The style's own background comes first, then that of the style which UNDER names, and last
      // the entry itself, taken as a colour.
      const own = (backgroundColor ?? styles[under]?.backgroundColor ?? under) as string;
      for (const ground of own ? [own] : PAGES[darkMode ? 'dark' : 'light']) {
        const ratio = contrast(color, ground);
        // Gathers failures instead of stopping at the first, so one run lists those of both
        // themes.
        if (ratio < 4.5) tooFaint.push(`${style}: ${color} on ${ground} is ${ratio.toFixed(2)}`);
      }
    }
  }
  expect(tooFaint).toEqual([]);
});

// Common is left out because pieces such as textTheme set a colour without a face.
it.each(sheets.filter(([name]) => name !== 'Common'))('the words of %s are set in the faces of the app', (_, sheet) => {
  const styles = build(sheet, lookOf({ width: 414, height: 896, landscape: false }, false));
  expect(Object.keys(styles).filter((name) => styles[name]?.color && !styles[name].fontFamily)).toEqual([]);
});

it('words that stand out can be read, and so can white on the colours of buttons and capsules', () => {
  // The first group crosses four inks with four grounds in two themes, which makes 32 pairs.
  const pairs = [
    ...[LIGHT, DARK].flatMap(({ title, text, faint, accent, page, bar, book, card }) =>
      [title, text, faint, accent].flatMap((color) =>
        [page, bar, book, card].map((ground) => [color, ground] as const),
      ),
    ),
    ...[LIGHT, DARK].flatMap((theme) =>
      [theme.accent, theme.danger, theme.success, theme.faint].flatMap((color) =>
        PAGES[theme.darkMode ? 'dark' : 'light'].map((ground) => [color, ground] as const),
      ),
    ),
    ...(
      ['primaryColor', 'gradientColor', 'orangeColor', 'tagColor', 'inviteCapsuleColor', 'publicGreenColor'] as const
    ).map((fill) => [COLORS.white, COLORS[fill]] as const),
  ];
  expect(pairs.filter(([color, ground]) => contrast(color, ground) < 4.5)).toEqual([]);
});
