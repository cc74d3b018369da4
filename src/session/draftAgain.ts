import { writtenFields } from '../../schema/written.ts';
import { formOf, type JournalForm } from '../api/journalForm.ts';
import { pageOfMoment, type MomentDraft } from '../api/momentPages.ts';
import { parse } from '../cloud/parse.ts';
import { orderedId } from '../device/ids.ts';
import { isHeld } from '../device/lock.ts';
import type { Message, Moment, OpenJournal } from '../graphql/records.ts';
import type { ShownMoment } from '../graphql/records.ts';
import { Strings } from '../i18n/index.ts';
import { alert } from '../messages/questions.ts';
import { MainContext } from '../state/main.ts';
import { journalsWithPending, momentsWithPending, PendingContext, pendingOf } from '../sync/pending.ts';
import type { QueuedInput, QueuedMutation, Waiting } from '../sync/queue.ts';
import { DraftContext, draftedFiles, holdName, keepDraft, momentsDraft, refusedDraft } from './drafts.ts';
import { offerDraft } from './offerDraft.ts';

/** A moment as a page that is still to be saved, with the file that only this device has. */
function pageAgain({ media, ...moment }: ShownMoment): MomentDraft {
  const file = media.find(({ waiting }) => waiting);
  return {
    ...pageOfMoment({ ...moment, media: file ? [file] : [] }),
    id: orderedId(),
    // Where the device keeps it is found out when the draft is opened.
    ...(file?.filename && { path: '', objectName: file.filename }),
  };
}

/**
 * What this device knows of a moment that the server has, or had. Its files stay there. Of one that is gone it may have
 * heard no more than that, and nothing is known to whoever had to sign in again since.
 */
function known({ id, storybookId }: QueuedInput): Moment | undefined {
  const fields = ['id', 'storybookId', ...writtenFields].join(' ');
  const fragment = parse(`fragment Known on NarevoMoment { ${fields} }`);
  const from = { __typename: 'NarevoMoment', id };
  const found = MainContext.get().appoloClient?.cache.readFragment<Moment>({ fragment, from, returnPartialData: true });
  const journal = found?.storybookId ?? (storybookId as string | undefined);
  return journal ? ({ ...found, id, storybookId: journal } as Moment) : undefined;
}

/**
 * A moment that its journal doesn't take is a draft again, and so are new words for one that is gone or closed to their
 * writer by now: nobody loses what they wrote.
 */
async function momentAgain(
  { variables, userId }: Pick<Waiting<QueuedMutation>, 'variables' | 'userId'>,
  before?: Moment,
): Promise<void> {
  const storyId = before?.storybookId ?? (variables['storybookId'] as string);
  const pending = pendingOf(PendingContext.get(), userId);
  const page = before && { items: [before], nextToken: null, startedAt: Infinity };
  const moment = momentsWithPending(page, pending, storyId).find(({ id }) => id === variables.id);
  if (!moment) return;
  // A draft that somebody is writing at this moment is theirs alone.
  const open = await isHeld(holdName({ userId, name: momentsDraft(storyId) }));
  const params = { storyId, ...(open && { refused: moment.id }) };
  const name = open ? refusedDraft(moment.id) : momentsDraft(storyId);
  const drafted = DraftContext.get().find((draft) => draft.name === name && draft.userId === userId)?.fields;
  const { pages = [] } = (drafted ?? {}) as { pages?: readonly MomentDraft[] };
  keepDraft({
    name,
    userId,
    pages: [
      { name: 'NewStoryDetailsContainer', params: { storyId } },
      { name: 'ManageMoment', params },
    ],
    fields: { pages: [...pages, pageAgain(moment)] },
  });
}

/** So is a file for such a moment, such as a recording that is nowhere else, unless its new words have taken it along. */
async function fileAgain({ variables: file, userId }: Waiting<QueuedMutation>): Promise<void> {
  const variables = { id: file['momentId'] as string };
  const moment = known(variables);
  if (!moment || draftedFiles().includes(file.filename!)) return;
  const media = { items: [file], nextToken: null, startedAt: null } as unknown as Moment['media'];
  await momentAgain({ variables, userId }, { ...moment, media });
}

/** A journal that the server doesn't take is the draft of a new one, with its cover and moments. */
function journalAgain({ variables: { id }, userId }: Waiting<QueuedMutation>): void {
  const pending = pendingOf(PendingContext.get(), userId);
  const journal = journalsWithPending<OpenJournal>(undefined, pending, { id })[0];
  if (!journal) return;
  const links = pending.writes.filter(
    ({ mutationName, variables }) =>
      mutationName === 'createNarevoStorybookcategory' && variables['storybookId'] === id,
  );
  const items = links.map(({ variables }) => ({ categoryId: variables['categoryId'] as string }));
  const fields: JournalForm = {
    ...formOf({ ...journal, narevoStorybookcategories: { items } }),
    files: journal.waiting && journal.filename ? [{ path: '', objectName: journal.filename }] : [],
    moments: momentsWithPending(undefined, pending, id, journal.arrangement).map(pageAgain),
  };
  const pages = [{ name: 'CreateJournalTabletContainer', params: { refused: id } }] as const;
  keepDraft({ name: refusedDraft(id), userId, pages, fields });
}

/** A message that the server doesn't take stays in its conversation, from where it can be sent again. */
export interface RefusedMessage {
  message: { id: string; channelId: string; content: string } & Partial<Message>;
  files: readonly { path: string; objectName: string }[];
}

function messageAgain({ variables, userId }: Waiting<QueuedMutation>): void {
  const { id, filename } = variables;
  const fields: RefusedMessage = {
    message: variables as unknown as RefusedMessage['message'],
    files: filename ? [{ path: '', objectName: filename }] : [],
  };
  keepDraft({ name: refusedDraft(id), userId, pages: [], fields });
}

/** Keeps the words that the server will never take, and offers to go on with them. */
export async function draftAgain(write: Waiting<QueuedMutation>): Promise<void> {
  const before = new Set(DraftContext.get().map(({ name }) => name));
  if (write.mutationName === 'createNarevoMoment') await momentAgain(write);
  if (write.mutationName === 'createNarevoStorybook') journalAgain(write);
  if (write.mutationName === 'createNarevoChannelMessage') return messageAgain(write);
  // Comments have no drafts, but whoever wrote one can still take its words from here.
  if (write.mutationName === 'createNarevoComment')
    void alert({ title: Strings.commentNotSent, message: write.variables['acomment'] as string });
  // Nor has what somebody wrote about a journal that is closed to them by now.
  if (write.mutationName === 'updateNarevoStorybook' && write.variables['description'])
    void alert({ title: Strings.draftRestored, message: write.variables['description'] as string });
  if (write.mutationName === 'updateNarevoMoment' && ('description' in write.variables || 'title' in write.variables)) {
    const moment = known(write.variables);
    if (moment) await momentAgain(write, moment);
  }
  // One that isn't on the server could not be used.
  if (write.mutationName.endsWith('MomentMedia') && write.uploaded) await fileAgain(write);
  // Other moments of the same journal join the draft that is offered already.
  if (DraftContext.get().some(({ name }) => !before.has(name))) void offerDraft(true);
}
