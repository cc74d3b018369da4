import type { RecordName } from '../../schema/index.ts';
import type { May } from '../../schema/types.ts';

const change = { edit: true, delete: true };

/** What people may do with a record that only their own device has yet; later the server tells. */
export const ownRights: Partial<Record<RecordName, object>> = {
  NarevoStorybook: {
    ...change,
    role: 'owner',
    teamRole: null,
    read: true,
    restore: false,
    setState: true,
    arrange: true,
    addMoment: true,
    share: true,
    shareLink: true,
    like: true,
    comment: true,
    report: true,
    chat: null,
  },
  NarevoMoment: { ...change, comment: true, like: true },
  NarevoComment: change,
  NarevoTeam: { ...change, role: 'narevo-team-owner', manage: true, grantRole: true, addJournal: true },
} satisfies {
  NarevoStorybook: May<'NarevoStorybook'>;
  NarevoMoment: May<'NarevoMoment'>;
  NarevoComment: May<'NarevoComment'>;
  NarevoTeam: May<'NarevoTeam'>;
};
