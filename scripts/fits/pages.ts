/*
 * Lists the pages to look at, with addresses built from the ids of one person's own records.
 * run.ts picks by position: it takes the names from the first person's list and looks up the same
 * index in another's, so the order must not depend on who asks.
 */
import type { Page } from 'playwright-core';

import type { Person } from './world.ts';

interface Shown {
  name: string;
  address: string;
  /** What somebody presses first. */
  then?: (page: Page) => Promise<unknown>;
}

/** Where people spend their time. */
export const pagesOf = ({ journal, moment, channel, friend }: Person['ids']): Shown[] => [
  { name: 'home', address: '/' },
  { name: 'journal', address: `/journals/${journal}` },
  {
    name: 'write',
    address: `/journals/${journal}`,
    // The name is English, and is found because run.ts brings the page to en-us before it calls
    // this.
    then: (page) => page.getByRole('button', { name: 'Note', exact: true }).click(),
  },
  { name: 'comments', address: `/comments/${moment}` },
  { name: 'share', address: `/journals/${journal}/friends` },
  { name: 'create', address: '/create-journal' },
  { name: 'templates', address: '/templates' },
  { name: 'chats', address: '/chat' },
  { name: 'conversation', address: `/chat/${channel}` },
  { name: 'notifications', address: '/notifications' },
  { name: 'books', address: '/e-books' },
  { name: 'settings', address: '/settings' },
  { name: 'profile', address: '/settings/profile' },
  { name: 'person', address: `/people/${friend}` },
  { name: 'team', address: '/team' },
  { name: 'team settings', address: '/team/settings' },
  { name: 'search', address: '/search' },
  { name: 'stars', address: '/rewards' },
  { name: 'challenges', address: '/challenges' },
  { name: 'bin', address: '/bin' },
];
