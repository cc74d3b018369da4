/**
 * Most actions only put their members into fields of the state, so a table says which:
 * `GRID: 'grid'` puts the member `grid` into the field of that name,
 * `SET_TEAMS: { payload: 'teamSettings' }` puts `payload` into `teamSettings`.
 */
export type Setters<State> = Record<string, keyof State | Record<string, keyof State>>;

/** The union of the actions of such a table, each with the members that it must carry. */
export type SetAction<State, Table extends Setters<State>> = {
  [Type in keyof Table]: { type: Type } & (Table[Type] extends keyof State
    ? Pick<State, Table[Type]>
    : { [Member in keyof Table[Type]]: State[Table[Type][Member] & keyof State] });
}[keyof Table];

/** The state after such an action; the same state when the table doesn't list its type. */
export function applySetter<State extends object>(
  state: State,
  action: { type: string },
  table: Setters<State>,
): State {
  const entry = table[action.type];
  if (entry === undefined) return state;
  const fields = typeof entry === 'object' ? entry : { [entry]: entry };
  const given = action as Record<string, unknown>;
  const changes = Object.entries(fields).map(([member, field]) => [field, given[member]] as const);
  return { ...state, ...(Object.fromEntries(changes) as Partial<State>) };
}
