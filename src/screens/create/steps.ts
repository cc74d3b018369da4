import { useEffect } from 'react';

import type { JournalForm } from '../../api/journalForm.ts';
import { createStore, useStore } from '../../state/store.ts';
import type { MayBeCovered } from './CoverPicker.tsx';
import type { JournalAnswers } from './useJournalForm.ts';

/** What the pages after the first one need of it. */
export interface Steps {
  title: string;
  journal: MayBeCovered | undefined;
  fields: JournalForm;
  change: (changes: Partial<JournalForm>) => void;
  save: () => Promise<unknown>;
  /** For the questions on a third page. Whoever begins with a template has answered all of them on the second. */
  form?: JournalAnswers;
}

const StepsContext = createStore<Steps | null, Steps | null>(null, (_, steps) => steps);

/** The first page, which stays open below the others, has the answers. They show and change them. */
export function useFirstStep(steps: Steps): void {
  useEffect(() => StepsContext.dispatch(steps));
  useEffect(() => () => StepsContext.dispatch(null), []);
}

export const useSteps = (): Steps | null => useStore(StepsContext, (steps) => steps);
