import type { Texts } from './en.ts';

/** What English (US) and English (UK) say in other words than English. */
const englishes: Partial<Texts> = {
  or: 'or',
  copiedToClipboard: 'Copied to your clipboard',
};

export default englishes;
