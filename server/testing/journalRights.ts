/** The kinds of people who open a journal; visitors have no account. */
export const people = ['owner', 'editor', 'contributor', 'reader', 'member', 'stranger', 'visitor'] as const;
export type Visiting = (typeof people)[number];

/**
 * What each of them may do in a journal that belongs to a team and is shared with an editor, a contributor and a
 * reader: Read it, write Moments in it, Edit and Delete it. The server is held against this table, and so are the
 * buttons that people see.
 */
const table = `
  journal   owner  editor  contributor  reader  member  stranger  visitor
  friends   RMED   RME     RM           R       -       -         -
  team      RMED   RME     RM           R       RM      -         -
  public    RMED   RME     RM           R       R       R         R
  template  RMED   RME     RM           R       R       R         R
`;

export type JournalKind = 'friends' | 'team' | 'public' | 'template';

const rows = table
  .trim()
  .split('\n')
  .slice(1)
  .map((line) => line.trim().split(/\s+/));

export const rightsIn = (kind: JournalKind, who: Visiting): string =>
  rows.find(([name]) => name === kind)![people.indexOf(who) + 1]!.replace('-', '');

export const journalKinds = rows.map(([name]) => name as JournalKind);
