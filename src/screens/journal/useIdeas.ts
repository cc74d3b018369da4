import { useEffect, useEffectEvent, useState } from 'react';

import type { PromptEntry } from '../../../schema/assistant.ts';
import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { skipPrompts, usePrompts } from '../../api/prompts.ts';
import type { Listed } from '../../api/read.ts';
import { useOutcome } from '../../components/assistant/useOutcome.ts';
import { Strings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { useMain } from '../../state/main.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import type { ShownJournal } from './shown.ts';

export interface Ideas {
  /** Those that stand in the journal. */
  listed: PromptEntry[];
  /** The first ones are being written. */
  creating: boolean;
  /** Puts them aside until the journal is opened again. */
  later: () => void;
}

/** The assistant's ideas in their owner's journal. A journal that allows them gets its first ones by itself. */
export function useIdeas(
  journal: ShownJournal,
  { isOwner, isGuest, isTemplate }: StoryPermissionFlags,
  { items, loading }: Listed<ShownMoment>,
): Ideas {
  const mine = isOwner && !isGuest && !isTemplate;
  // The server has to know the journal first.
  const prompts = usePrompts(journal.id, !mine || !journal._version);
  const online = useMain(({ netState }) => netState !== false);
  const [skipped, setSkipped] = useState(false);
  const { open, none, creating, failed, inTimeline } = prompts;

  const wanted = mine && Boolean(journal._version) && online && Boolean(journal.name && journal.allowAIPrompts);
  const begin = useEffectEvent(() => {
    if (none) void prompts.ask().then((asked) => !asked.success && console.warn('No ideas yet.', asked.error));
  });
  const ready = wanted && !prompts.loading;
  useEffect(() => {
    if (ready) begin();
  }, [ready]);

  useOutcome(creating, () => {
    if (failed) showToast({ type: 'error', position: 'top', text1: Strings.somethingWrong, visibilityTime: 3500 });
  });

  return {
    listed: !skipped && !loading && (inTimeline || !items.length) ? open : [],
    creating,
    later: () => {
      setSkipped(true);
      void skipPrompts(journal.id, open).then((kept) => !kept.success && showFailure(kept.error));
    },
  };
}
