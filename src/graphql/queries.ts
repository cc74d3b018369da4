import { chatQueries } from './queries/chat.ts';
import { extraQueries } from './queries/extras.ts';
import { journalQueries } from './queries/journals.ts';
import { peopleQueries } from './queries/people.ts';
import { sharingQueries } from './queries/sharing.ts';
import { teamQueries } from './queries/teams.ts';

/** Every read that the app sends, by name. */
export const queries = {
  ...journalQueries,
  ...peopleQueries,
  ...sharingQueries,
  ...teamQueries,
  ...chatQueries,
  ...extraQueries,
};

export type QueryName = keyof typeof queries;
