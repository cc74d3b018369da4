import { expect, test } from 'vitest';

import { permissionsOf, type Permitted } from './permissions.ts';

const team = (over: object, link: object = {}): Permitted => ({
  astate: 'team',
  may: { teamRole: 'member' },
  narevoTeamStorybooks: {
    items: [
      { _deleted: true },
      {
        storybookContributors: 'allow_contribute_request',
        narevoGroup: { id: 'g', groupVisibility: 'visible_none' },
        narevoTeam: { enabledSubGroups: false, teamMemberVisibility: 'visible_all' },
        ...link,
      },
    ],
  },
  ...over,
});
const grouped = { enabledSubGroups: true, teamMemberVisibility: 'visible_all' };

test.each<[string, Permitted | null, object]>([
  [
    'nothing is offered before the journal is there',
    null,
    { isEO: false, isEditAllowed: false, isDeletedStory: false },
  ],
  [
    'an owner whose journal is blocked still adds moments, and changes nothing else',
    { astate: 'blocked', may: { role: 'owner', edit: true, addMoment: true } },
    { isOwner: true, isEditAllowed: false, shareCondition: false, allowAddMoments: true },
  ],
  [
    'a visitor writes in their own copy of a template only',
    { astate: 'public-template', isGuestUser: true },
    { isGuest: true, isTemplate: true, allowAddMoments: false, isOwner: false },
  ],
  [
    'and there they do',
    { isGuestUser: true, editedGuestTemplate: true },
    { isEditAllowed: true, allowAddMoments: true },
  ],
  [
    'a journal in the bin is gone, whoever looks',
    { deleteFlag: true, may: { role: 'owner' } },
    { isDeletedStory: true },
  ],
  ['a member may ask to write', team({}), { allowTeamContributionRequestForJournal: true, shareCondition: false }],
  [
    'a viewer may not',
    team({ may: { teamRole: 'narevo-team-viewer' } }),
    { allowTeamContributionRequestForJournal: false },
  ],
  [
    'in a sub-group its own visibility counts',
    team({}, { narevoTeam: grouped }),
    { allowTeamContributionRequestForJournal: false, journalSubgroup: { id: 'g', groupVisibility: 'visible_none' } },
  ],
])('%s', (_, journal, flags) => {
  expect(permissionsOf(journal)).toMatchObject(flags);
});
