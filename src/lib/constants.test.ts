import { afterEach, describe, expect, test, vi } from 'vitest';
import { Strings } from '../i18n/index.ts';
import { H, W, checkPrivateState, getTeamLabelByValue, getTeamManagerLabelByValue, isTabletGrid } from './constants.ts';

afterEach(() => vi.unstubAllGlobals());

test.each([
  [{ astate: 'blocked' }, 'blocked'],
  [{ astate: 'team', privateStateType: 'private_friends' }, 'team'],
  [{ astate: 'public' }, 'public'],
  [{ astate: 'private', privateStateType: 'private_friends' }, 'friends'],
  [{ astate: 'private', privateStateType: 'private_onlyme' }, 'private'],
  [{ astate: 'private' }, 'private'],
  [{ astate: 'public-template', privateStateType: 'private_friends' }, 'private'],
  [undefined, 'private'],
])('%o is seen as %s', (journal, expected) => expect(checkPrivateState(journal)).toBe(expected));

test.each([
  [getTeamLabelByValue, 'teamOpt5', 'class'],
  [getTeamLabelByValue, 'teamOpt4', 'team'],
  [getTeamManagerLabelByValue, 'coparentOpt3', 'teachers'],
  [getTeamManagerLabelByValue, 'teamManagerOpt3', 'teachers'],
  [getTeamManagerLabelByValue, undefined, 'coParents'],
] as const)('%o calls %s by the text of "%s"', (label, value, key) => expect(label(value)).toBe(Strings[key]));

describe('sizes follow the window', () => {
  const resize = (width: number, height: number) => {
    vi.stubGlobal('visualViewport', { width, height, scale: 1 });
    vi.stubGlobal('innerWidth', width);
    window.dispatchEvent(new Event('resize'));
  };

  test('a design size grows with it', () => {
    resize(375, 812);
    expect([W(100), H(406)]).toEqual([100, 406]);
    resize(750, 800);
    expect([W(100), H(406)]).toEqual([200, 400]);
  });

  test('a grid needs more than 760', () => {
    resize(760, 1000);
    expect(isTabletGrid()).toBe(false);
    resize(761, 1000);
    expect(isTabletGrid()).toBe(true);
  });
});
