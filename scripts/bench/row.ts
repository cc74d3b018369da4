/** One line of the table: what was measured against which goal. */
export interface Row {
  what: string;
  goal: string;
  measured: string;
  met: boolean;
}
