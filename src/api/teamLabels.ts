import { Strings, type TextKey } from '../i18n/index.ts';

/** A choice of a fixed list. It names its text by key, so that it reads in whatever language is current. */
export interface Choice<Value> {
  label: TextKey;
  value: Value;
}

/** What a team and its managers can be called. No page asks for it by now. */
export const TEAM_LABELS: readonly Choice<string>[] = [
  { label: 'family', value: 'teamOpt1' },
  { label: 'myKids', value: 'teamOpt2' },
  { label: 'team', value: 'teamOpt3' },
  { label: 'class', value: 'teamOpt5' },
];

export const TEAM_MANAGERS_LABELS: readonly Choice<string>[] = [
  { label: 'coParents', value: 'coparentOpt1' },
  { label: 'teamManagers', value: 'coparentOpt2' },
  { label: 'teachers', value: 'coparentOpt3' },
  { label: 'supervisors', value: 'coparentOpt4' },
  { label: 'admins', value: 'coparentOpt5' },
  { label: 'coordinates', value: 'coparentOpt6' },
];

const textOf = (choices: readonly Choice<string>[], value: string | null | undefined, otherwise: TextKey): string =>
  Strings[choices.find((choice) => choice.value === value)?.label ?? otherwise];

export const getTeamLabelByValue = (value?: string | null): string => textOf(TEAM_LABELS, value, 'team');

/** Teams hold "coparentOpt3"; "teamManagerOpt3" is another name of the same kind. */
export const getTeamManagerLabelByValue = (value?: string | null): string =>
  textOf(TEAM_MANAGERS_LABELS, value?.replace('teamManager', 'coparent'), 'coParents');
