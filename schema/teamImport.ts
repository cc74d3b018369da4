/** People in one list that a team takes in. */
export const mostInList = 2000;

/** What became of one person of the list. */
export type ImportOutcome = 'Added' | 'Invited' | 'There' | 'Taken' | 'NoName' | 'BadName' | 'BadAddress' | 'Refused';

export interface ImportEntry {
  name: string;
  outcome: ImportOutcome;
  /** What a child signs in with. */
  login?: string;
  /** The user name that somebody else has. */
  username?: string;
  /** Sub-groups for which the team has no room. */
  left?: string[];
}

/** How far a list is: the people who have had their turn, in its order. */
export interface ImportState {
  all: number;
  over: boolean;
  log: ImportEntry[];
  /** Lines that were taken for headings, and not for people. */
  headings: string[];
}
