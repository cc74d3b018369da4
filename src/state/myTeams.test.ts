/*
 * Runs followMyTeams with look-ups that answer from memory and reads the outcome from
 * TeamsContext. The user goes into the main store first, because loading starts from the awsUser
 * found there. Stores are shared by the whole module, so each test begins with a reset.
 */
import { beforeEach, expect, test } from 'vitest';
import { mainReducer } from './main.ts';
import { followMyTeams, type TeamLookups } from './myTeams.ts';
import { resetStores } from './resetStores.ts';
import { TeamsContext, teamsReducer } from './teams.ts';

beforeEach(resetStores);

const team = (id: string, creator: string) => ({ id, teamName: id, createdByNarevoUser: { acccountType: creator } });
const link = (id: string, creator = 'parent') => ({ id: `link-${id}`, teamId: id, narevoTeam: team(id, creator) });

/**
 * By default the look-ups find nothing, so a test names just the ones that matter to it.
 */
const lookups = (changes: Partial<TeamLookups> = {}): TeamLookups => ({
  __getTeamsSettings: () => Promise.resolve(null),
  __getMyTeams: () => Promise.resolve(null),
  __getMyTeamsChild: () => Promise.resolve([]),
  ...changes,
});

async function teamsOf(acccountType: string, found: Partial<TeamLookups>) {
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'me', acccountType } });
  const stop = followMyTeams(lookups(found));
  // The load runs unawaited, so this polls the flag that it sets last, after the teams.
  await expect.poll(() => TeamsContext.get().teamSettingsLoaded).toBe(true);
  stop();
  const { myTeams, teamSettings, teamCreatedByMe } = TeamsContext.get();
  return { all: myTeams.map(({ id }) => id), current: teamSettings, own: teamCreatedByMe?.id };
}

const own = { __getTeamsSettings: () => Promise.resolve(team('own', 'parent')) };
/**
 * Team b was created by an account that isn't a parent, so arrange drops it and link-a and link-c
 * remain.
 */
const managed = { __getMyTeams: () => Promise.resolve([link('a'), link('b', 'normal'), link('c')]) };
const joined = { __getMyTeamsChild: () => Promise.resolve([link('a')]) };
const failed = { __getMyTeams: () => Promise.resolve({ success: false } as const) };

// An own team is listed under its own id and a membership under the link's id, while the current
// team is always the team itself: link-a in the list, a as current.
test.each([
  ['a parent: the own team first', 'parent', { ...own, ...managed }, ['own', 'link-a', 'link-c'], 'own'],
  ['anyone else: an own team is no current one', 'normal', own, [], undefined],
  ['a manager: the first team', 'normal', managed, ['link-a', 'link-c'], 'a'],
  ['a child: the first membership', 'child', joined, ['link-a'], 'a'],
  ['a failed look-up finds nothing', 'parent', failed, [], undefined],
])('%s', async (_, acccountType, found, all, current) => {
  const teams = await teamsOf(acccountType, found);
  expect(teams.all).toEqual(all);
  expect(teams.current?.id).toBe(current);
});

test('a team knows how the user belongs to it', async () => {
  const { current } = await teamsOf('normal', managed);
  expect(current?.narevoTeamUser).toEqual({ id: 'link-a', teamId: 'a' });
  expect((await teamsOf('parent', own)).current?.roleId).toBe('narevo-team-owner');
});

test('only the latest load counts', async () => {
  const answers: ((teams: ReturnType<typeof link>[]) => void)[] = [];
  const stop = followMyTeams(lookups({ __getMyTeamsChild: () => new Promise((resolve) => answers.push(resolve)) }));
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'me', acccountType: 'child' } });
  // The balance is no part of the key that followMyTeams compares, so it starts no load; the
  // refresh below changes the key and starts the second.
  mainReducer({ type: 'SET_REWARD_BALANCE', payload: 3 });
  teamsReducer({ type: 'REFRESH_TEAM_DATA', payload: 42 });
  expect(answers).toHaveLength(2);
  answers[1]!([link('new')]);
  // The older load answers last. Its turn is 1 while the count stands at 2, so its result is
  // dropped.
  answers[0]!([link('old')]);
  await new Promise((resolve) => setTimeout(resolve));
  expect(TeamsContext.get().teamSettings?.id).toBe('new');
  stop();
});
