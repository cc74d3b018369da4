import { randomId } from '../api/ids.ts';
import { pageOfMoment, type MomentDraft } from '../api/momentPages.ts';
import type { MutationInput } from '../graphql/types.ts';
import { DraftContext, keepDraft, momentsDraft } from './drafts.ts';
import { PendingContext } from './pending.ts';
import type { QueuedMutation, Waiting } from './queue.ts';

/** A moment that its journal doesn't take is a draft again, with its file: nobody loses what they wrote. */
export function draftAgain({ variables, userId }: Waiting<QueuedMutation>): void {
  const { storybookId, ...moment } = variables as MutationInput['createNarevoMoment'] & { id: string };
  const file = PendingContext.get().writes.find(
    ({ mutationName, variables: { momentId } }) => mutationName === 'createMomentMedia' && momentId === moment.id,
  )?.variables as MutationInput['createMomentMedia'] | undefined;
  const page: MomentDraft = {
    ...pageOfMoment({ ...moment, media: file ? [file] : [] }),
    id: randomId(),
    // Where the device keeps it is found out when the draft is opened.
    ...(file?.filename && { path: '', objectName: file.filename }),
  };
  const name = momentsDraft(storybookId);
  const before = DraftContext.get().find((draft) => draft.name === name && draft.userId === userId)?.fields;
  const { pages = [] } = (before ?? {}) as { pages?: readonly MomentDraft[] };
  const params = { storyId: storybookId };
  keepDraft({
    name,
    userId,
    pages: [
      { name: 'NewStoryDetailsContainer', params },
      { name: 'ManageMoment', params },
    ],
    fields: { pages: [...pages, page] },
  });
}
