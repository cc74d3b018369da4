import { RequestFailure, type FailureName } from '../cloud/request.ts';
import { fillText } from '../i18n/fillText.ts';
import { Strings } from '../i18n/registry.ts';
import type { TextKey } from '../i18n/tables/en.ts';

interface Words<Text> {
  title?: Text;
  text?: Text;
}

const fault = { title: 'somethingWrong', text: 'tryLater' } as const;

/** What people are told of each failure. */
export const failureTexts = {
  offline: { title: 'NoInternetConnection', text: 'NoInternetSubtitle' },
  server: fault,
  unavailable: fault,
  changed: fault,
  badInput: { title: 'somethingWrong', text: 'inputRefused' },
  notSignedIn: { text: 'loginSecurityReason' },
  notEnoughStars: { title: 'insufficientStars', text: 'insufficientStarsNote' },
  notAllowed: { text: 'notAllowed' },
  notFound: { text: 'notFound' },
  gone: { text: 'deletedMeanwhile' },
  tooLarge: { text: 'tooLarge' },
  tooMany: { text: 'attemptLimit' },
  full: { text: 'accountFull' },
  deviceFull: { text: 'deviceFull' },
  fileGone: { text: 'fileGone' },
  fileRefused: { text: 'fileRefused' },
  fileUnusable: { title: 'fileUnusable', text: 'fileUnusableHint' },
  languageMissing: { text: 'languageMissing' },
} as const satisfies Record<FailureName, Words<TextKey>>;

/** The name of whatever went wrong; a fault that nobody foresaw counts as one of the server. */
export function failureOf(error: unknown): FailureName {
  if (error instanceof RequestFailure) return Object.hasOwn(failureTexts, error.code) ? error.code : 'server';
  if (typeof error === 'string' && Object.hasOwn(failureTexts, error)) return error as FailureName;
  // Each platform has its own way to say that the device is full.
  return /quota|is full|no space/i.test(String(error)) ? 'deviceFull' : 'server';
}

/** Says in the person's language what went wrong. */
export function wordFailure(error: unknown): Words<string> {
  const { title, text }: Words<TextKey> = failureTexts[failureOf(error)];
  const about = { '{name}': error instanceof RequestFailure ? (error.about ?? '') : '' };
  return {
    ...(title && { title: fillText(Strings[title], about) }),
    ...(text && { text: fillText(Strings[text], about) }),
  };
}
