import { useEffect } from 'react';

import { countView } from '../../api/journals.ts';
import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { goBack } from '../../components/header/BackButton.tsx';
import { offerReview } from '../../device/review';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { useParams } from '../../navigation/navigation.ts';
import type { ShownJournal } from './shown.ts';

/** What happens once when somebody opens a journal. */
export function useArrival(journal: ShownJournal, { isGuest, isOwner, notBlockedStory }: StoryPermissionFlags): void {
  const { created = false } = useParams('NewStoryDetailsContainer');
  const { id, userId, astate, _version } = journal;
  const isOnServer = Boolean(_version);
  const counts = isOnServer && !isGuest && !(isOwner && astate === 'private');
  const visitor = isOwner ? undefined : userId;

  useEffect(() => {
    if (counts) void countView(id, visitor);
  }, [id, counts, visitor]);

  useEffect(() => {
    if (notBlockedStory) return undefined;
    let here = true;
    void alert({ title: Strings.administratorBlockNote }).then(() => here && goBack());
    return () => void (here = false);
  }, [notBlockedStory]);

  useEffect(() => {
    if (created) void offerReview().catch(console.warn);
  }, [created]);
}
