export { LanguageContext } from './context.ts';
export { fillText } from './fillText.ts';
export type { TextPart } from './fillText.ts';
export { LANGUAGES, findLanguage, isRightToLeft } from './languages.ts';
export type { Language } from './languages.ts';
export {
  Strings,
  SUPPORT_ADDRESS,
  getLanguage,
  getLocales,
  hasText,
  setLanguage,
  useFieldSide,
  useLanguage,
  useStartSide,
  useRightToLeft,
  useStrings,
} from './registry.ts';
export type { TextKey, Texts } from './tables/en.ts';
