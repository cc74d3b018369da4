import { useEffect, useEffectEvent, useState } from 'react';

import type { PromptEntry } from '../../../schema/assistant.ts';
import type { StoryPermissionFlags } from '../../api/permissions.ts';
import { skipPrompts, usePrompts } from '../../api/prompts.ts';
import type { Listed } from '../../api/read.ts';
import { mayPass } from '../../cloud/request.ts';
import { useAssistantSpeaks } from '../../components/assistant/speaks.ts';
import { useOutcome } from '../../components/assistant/useOutcome.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { Strings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { useMain } from '../../state/main.ts';
import type { ShownJournal } from './shown.ts';

/** Milliseconds before each try to get the first ideas. */
const pauses = [0, 3000, 15_000];

export interface Ideas {
  /** Those that stand in the journal. */
  listed: PromptEntry[];
  /** The first ones are being written. */
  creating: boolean;
  /** There are some, here or on their own page. */
  ready: boolean;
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
  const { open, none, creating, failed, exhausted, inTimeline } = prompts;
  const speaks = useAssistantSpeaks();

  const wanted =
    speaks && mine && Boolean(journal._version) && online && Boolean(journal.name && journal.allowAIPrompts);
  const ask = useEffectEvent(() => prompts.ask());
  // A writer that has failed is not asked again before the next visit.
  const [begun, setBegun] = useState(false);
  if (creating && !begun) setBegun(true);
  const first = wanted && none && !begun;
  useEffect(() => {
    if (!first) return undefined;
    let left = false;
    const begin = async () => {
      for (const pause of pauses) {
        await new Promise((resolve) => setTimeout(resolve, pause));
        if (left) return;
        const asked = await ask();
        if (asked.success || !mayPass(asked.error)) return;
      }
    };
    void begin();
    return () => {
      left = true;
    };
  }, [first]);

  useOutcome(creating, () => {
    if (failed && !exhausted)
      showToast({ type: 'error', position: 'top', text1: Strings.somethingWrong, visibilityTime: 3500 });
  });

  return {
    listed: !skipped && !loading && (inTimeline || !items.length) ? open : [],
    creating,
    ready: open.length > 0,
    later: () => {
      setSkipped(true);
      void skipPrompts(journal.id, open).then((kept) => !kept.success && showFailure(kept.error));
    },
  };
}
