import type { Text } from '../page.ts';

/** What the app explains, in one language. */
export interface Help {
  about: Text;
  howTo: Text;
  faq: Text;
}

/** What costs how much, and how much is allowed. */
export interface Numbers {
  momentsToPublish: number;
  publishedMonthly: number;
  ebook: string;
  suggestion: number;
  ideas: number;
  in3D: number;
  joining: number;
  invitedMonthly: number;
}

export const question = (asked: string, answer: string): string =>
  `<details><summary>${asked}</summary><p>${answer}</p></details>`;
