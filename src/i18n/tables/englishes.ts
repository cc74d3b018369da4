import type { Texts } from './en.ts';

/** What English (US) and English (UK) say in other words than English. */
const englishes: Partial<Texts> = {
  or: 'or',
  uploadNote: 'Your upload is in progress. Please do not close the app.',
  copiedToClipboard: 'Copied to your clipboard',
};

export default englishes;
