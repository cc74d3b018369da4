/**
 * Every named colour. Colours that carry words, or lie under white words, are dark enough to be read on the light
 * backgrounds; on dark ones `useTheme()` gives the matching ones.
 */
export const COLORS = {
  primaryColor: '#0275A3',
  gradientColor: '#8265CA',
  orangeColor: '#C74A22',
  tagColor: '#627681',
  inviteCapsuleColor: '#5B3CA8',
  purpleColor: '#4A3089',
  publicGreenColor: '#148532',
  greenCapsuleColor: '#0E844C',
  groupVisibilityAllColor: '#13852F',
  groupVisibilityNoneColor: '#737373',
  deleteBtnColor: '#E41422',
  buttonDisabled: '#BEE3F5',
  disableBtn: '#7AC5E9',
  teamSwitchOffColor: '#ABD8F1',

  titleColor: '#4B4B4B',
  titleDarkcolor: '#000000',
  subTitleColor: '#525252',
  settingTitleColor: '#3A3A3A',
  settingSubTitleColor: '#636363',
  templateTitleColor: '#1A1822',
  darkGreyColor: '#3A3A3A',
  darkGreyTextColor: '#333333',
  lightGreyColor: '#636363',
  lightGreyTextColor: '#737373',
  lightGrayColor: '#3C3C43',
  inputHintColor: '#666666',
  radioTextColor: '#4A4A4A',
  buttonTextGreyColor: '#303030',
  greyBackground: '#627681',
  GreyColor: '#737373',

  whiteColor: '#FFFFFF',
  backgroundWhite: '#FFFFFF',
  veryLightGreyColor: '#F9F9F9',
  greyColor: '#F2F2F2',
  placeHolderBg: '#F0F0F0',
  skeletonColor: '#EDEDED',
  listBackGroundColor: '#E8E8E8',
  lightGreybackgroundColor: '#E6E6E6',
  groupSeparatorColor: '#F5F5F5',
  tableBgColor: '#DCDCDC',
  bgImgPlaceholderColor: '#E8F3F8',
  orangePlaceholderColor: '#FCEFEC',
  aiCardColor1: '#DAF8FE',
  aiCardColor2: '#E9E9F5',
  aiCardColor3: '#F4C7F2',

  saperatorColor: '#E5E5E5',
  listSeparatorColor: '#C8C8C8',
  lightGrayBorderColor: '#D4D4D4',
  newBorderColor: '#2D2D2D',
  opalGray: '#A6A6AC',
  textfieldBorder: '#8A8A8A',
  labelBackground: '#F9F9F9',

  darkModeBgColor: '#000000',
  darkModeSecBgColor: '#15181C',
  darkModeSeperatorColor: '#2F3336',
  darkModeBorderColor: '#2F3336',
  darkModePlaceholderColor: '#CFC5C3',
  darkModeInputLabelColor: '#E6E3E2',
  darkModeInputTextColor: '#F8F8F8',

  blue1: '#87D5F8',
  blue2: '#F0F8FB',
  blue3: '#E2EEF3',
  white: '#FFFFFF',
  white1: '#EBEBEB',
  white2: '#F9F9F9',
  white3: '#F1F1F1',
  white4: '#DEE2E6',
  black: '#000000',
  black1: '#1E1E1E',
  black2: '#1A1822',
  black3: '#111111',
  black4: '#282828',
  gray1: '#3C3C43',
  gray2: '#717178',
  gray3: '#A6A6AC',
  gray4: '#DEDEE2',
  gray5: '#DDDDDD',
  gray6: '#F5F5F5',
  gray7: '#E9E9E9',
  gray8: '#6F6F6F',
  gray9: '#737373',
  gray10: '#2D2D2D',
  gray11: '#3A3A3A',
  gray12: '#ABABAB',
  gray13: '#D9D9D9',
  gray14: '#474747',
  gray15: '#CACACA',
  gray16: '#2C2C2C',
  gray17: '#737373',
  gray19: '#DCDCDC',
  red1: '#D3393D',
  red2: '#E41212',
  green: '#008620',
  green1: '#368322',
  green2: '#C7FABB',
} as const;

/** The name under which half of the screens know the same table. */
export const COLOR_CONSTANTS = COLORS;

/** What `useTheme` returns: the choice itself, and the colours that follow from it. */
export interface Theme {
  darkMode: boolean;
  /** Grounds: of a page, of the bars around it, of a journal's book, of a moment, panel or sheet. */
  page: string;
  bar: string;
  book: string;
  card: string;
  /** Around a card, and between two rows. */
  edge: string;
  line: string;
  /** Words that people look for, that they read, and that step back. They can be read on every ground. */
  title: string;
  text: string;
  faint: string;
  /** What acts or is chosen. */
  accent: string;
  danger: string;
  success: string;
}

export const LIGHT: Theme = {
  darkMode: false,
  page: COLORS.white,
  bar: COLORS.white,
  book: COLORS.white3,
  card: COLORS.white,
  edge: COLORS.saperatorColor,
  line: COLORS.gray7,
  title: COLORS.black,
  text: COLORS.darkGreyTextColor,
  faint: COLORS.inputHintColor,
  accent: COLORS.primaryColor,
  danger: COLORS.red1,
  success: COLORS.green,
};

export const DARK: Theme = {
  darkMode: true,
  page: COLORS.darkModeBgColor,
  bar: COLORS.black1,
  book: COLORS.black1,
  card: COLORS.darkModeSecBgColor,
  edge: COLORS.gray10,
  line: COLORS.gray10,
  title: COLORS.white,
  text: COLORS.darkModeInputLabelColor,
  faint: COLORS.gray12,
  accent: '#23A3DD',
  danger: '#F95E5C',
  success: '#50CC85',
};
