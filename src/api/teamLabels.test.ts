/*
 * Checks which text a stored value gets: 'teamOpt4' is not listed and falls back to 'team', while
 * 'teamManagerOpt3' is looked up as 'coparentOpt3'.
 */
import { expect, test } from 'vitest';

import { Strings } from '../i18n/index.ts';
import { getTeamLabelByValue, getTeamManagerLabelByValue } from './teamLabels.ts';

test.each([
  [getTeamLabelByValue, 'teamOpt5', 'class'],
  [getTeamLabelByValue, 'teamOpt4', 'team'],
  [getTeamManagerLabelByValue, 'coparentOpt3', 'teachers'],
  [getTeamManagerLabelByValue, 'teamManagerOpt3', 'teachers'],
  [getTeamManagerLabelByValue, undefined, 'coParents'],
] as const)('%o calls %s by the text of "%s"', (label, value, key) => expect(label(value)).toBe(Strings[key]));
