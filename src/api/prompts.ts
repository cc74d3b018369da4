import { useEffect, useEffectEvent, useState } from 'react';

import { isWriting, type PromptDocument, type PromptEntry, type PromptStatus } from '../../schema/assistant.ts';
import { toAPI, updateToAPI } from '../cloud/records.ts';
import type { ApiResult } from '../lib/records.ts';
import { parseJson } from '../lib/text.ts';
import { htmlOf } from '../richtext/parse.ts';
import { usePending } from '../sync/pending.ts';
import { useNews } from './live.ts';
import { newPage } from './momentPages.ts';
import { createMoments } from './moments.ts';
import { useRecord } from './read.ts';

/** Milliseconds between two looks at prompts that are being written: an event can come before anybody listens. */
const look = 2000;

export interface Prompts {
  /** Ideas of which no moment has been made. */
  open: PromptEntry[];
  /** There have never been any. The first ones cost nothing. */
  none: boolean;
  /** The first ones are being written. */
  creating: boolean;
  /** Others are being written, in place of those that are there. */
  renewing: boolean;
  /** The last ones could not be written. */
  failed: boolean;
  /** The writer has no others for this journal, or not in its language. */
  exhausted: boolean;
  /** They also stand after the journal's moments. */
  inTimeline: boolean;
  /** The server has still to say what there is, or can't be reached. */
  loading: boolean;
  unread: boolean;
  again: () => void;
  /** Has the server write new ones. */
  ask: () => Promise<ApiResult>;
}

/** The assistant's ideas for a journal, which its owner asks for. */
export function usePrompts(storybookId: string, skip = false): Prompts {
  const { record, loading, failed, again } = useRecord('getNarevoChatGPTResponse', { storybookId }, skip);
  const { writes } = usePending();
  const {
    content = [],
    errors = false,
    exhausted = false,
  } = parseJson<Partial<PromptDocument>>(record?.chatGptResponse) ?? {};
  const status = (record?.responseStatus ?? undefined) as PromptStatus | undefined;
  // They can be there before the app has read that they are being written, and are told as new all the same.
  const [begun, setBegun] = useState(false);
  const writing = isWriting(record ?? {}) || (begun && !record);
  const made = new Set(
    writes.flatMap(({ mutationName, variables }) => (mutationName === 'createNarevoMoment' ? variables.id : [])),
  );

  useNews(skip ? undefined : 'prompts', again, storybookId);
  const lookAgain = useEffectEvent(() => again());
  useEffect(() => {
    if (!writing) return undefined;
    const looks = setInterval(() => lookAgain(), look);
    return () => clearInterval(looks);
  }, [writing]);

  return {
    open: content.filter(({ id, isAdded }) => !isAdded && !made.has(id)),
    none: !loading && !failed && !writing && !content.length,
    creating: writing && !content.length,
    renewing: writing && content.length > 0,
    failed: status === 'error-regenerate' || (status === 'finished' && errors),
    exhausted,
    inTimeline: record?.showPromptsInTimeline === true,
    loading,
    unread: failed,
    again,
    ask: async () => {
      const asked = record
        ? await updateToAPI('updateNarevoChatGPTResponse', { storybookId, responseStatus: 'initiated' })
        : await toAPI('createNarevoChatGPTResponse', { input: { storybookId, showPromptsInTimeline: false } });
      // That there were none is what the cache knows.
      if (!record && asked.success) {
        setBegun(true);
        again();
      }
      return asked;
    },
  };
}

/** Makes moments of ideas. Each keeps its id, so that it becomes one however often it is pressed. */
export const addPrompts = (storyId: string, prompts: readonly PromptEntry[]): Promise<ApiResult> =>
  createMoments(
    storyId,
    prompts.map(({ id, title, description }) => ({ ...newPage({ title, description: htmlOf(description) }), id })),
  );

/** Puts ideas aside until the journal is opened again. */
export const skipPrompts = (storybookId: string, prompts: readonly PromptEntry[]): Promise<ApiResult> =>
  updateToAPI('updateNarevoChatGPTResponse', {
    storybookId,
    responseStatus: 'update',
    chatGptResponse: JSON.stringify({ content: prompts.map((prompt) => ({ ...prompt, isSkipped: true })) }),
  });

/** Whether ideas also stand after the moments of their journal. */
export const showInTimeline = (storybookId: string, showPromptsInTimeline: boolean): Promise<ApiResult> =>
  updateToAPI('updateNarevoChatGPTResponse', { storybookId, showPromptsInTimeline });
