import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import '../../components/testing/dom.ts';
import { __updateTeamFields } from '../../api/teamChanges.ts';
import type { OwnTeam } from '../../api/teams.ts';
import { OwnTeamRows } from './OwnTeamRows.tsx';

// The library's own start can't run outside an app.
vi.mock('expo-image', () => ({ Image: () => null }));
vi.mock('../../components/capture/choosePicture.ts', () => ({ choosePicture: vi.fn() }));
vi.mock('../../api/teamChanges.ts', () => ({ __updateTeamFields: vi.fn(() => Promise.resolve({ success: true })) }));

const team = { id: 'team', teamName: 'Ann', teamMemberVisibility: 'visible_all' } as unknown as OwnTeam;
const type = (name: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value: name } });

test('the new name of a team is saved once, also when its page closes below the keyboard', () => {
  const { unmount } = render(<OwnTeamRows team={team} />);
  type('The Bergers');
  unmount();
  expect(vi.mocked(__updateTeamFields).mock.calls).toEqual([['team', { teamName: 'The Bergers' }]]);

  vi.mocked(__updateTeamFields).mockClear();
  const again = render(<OwnTeamRows team={team} />);
  type('The Bergers');
  fireEvent.blur(screen.getByRole('textbox'));
  again.unmount();
  expect(__updateTeamFields).toHaveBeenCalledTimes(1);
});
