import { useMemo } from 'react';

import { useThread } from '../../api/chat.ts';
import { sendChannelMessage } from '../../api/chatWrites.ts';
import type { Listed } from '../../api/read.ts';
import { fileAddress } from '../../device/fileAddress';
import type { Message } from '../../graphql/records.ts';
import type { RefusedMessage } from '../../session/draftAgain.ts';
import { DraftContext, dropDraft, refusedDraft } from '../../session/drafts.ts';
import { useMain } from '../../state/main.ts';
import { useStore } from '../../state/store.ts';
import { usePending, withPending } from '../../sync/pending.ts';

/** A message as it shows, also before the server has it. */
export interface ChatMessageItem extends Message {
  /** The copy on this device of its file. */
  waiting?: string | undefined;
  /** On its way, or not taken by the server. */
  status?: 'sending' | 'refused';
}

/** What is said in a conversation, with what the person has written and the server doesn't have yet. */
export function useMessages(channelId: string): Listed<ChatMessageItem> {
  const { thread, ...read } = useThread(channelId);
  const me = useMain(({ awsUser }) => awsUser);
  const { writes, files } = usePending();
  const refused = useStore(DraftContext, (drafts) =>
    drafts.filter(
      ({ userId, fields }) => userId === me?.id && (fields as RefusedMessage).message?.channelId === channelId,
    ),
  );
  const items = useMemo(() => {
    const messages = thread?.messages ?? [];
    const own = writes.filter(({ mutationName, variables }) =>
      mutationName === 'createNarevoChannelMessage'
        ? variables['channelId'] === channelId
        : mutationName === 'updateNarevoChannelMessage',
    );
    if (!own.length && !refused.length) return messages as ChatMessageItem[];
    const accepted = new Set(own.flatMap((write) => ('version' in write ? [write.variables.id] : [])));
    const known = new Map(messages.map((message) => [message.id, message]));
    const { id = '', fullName = null, profilePic = null } = me ?? {};
    const sender = { __typename: 'NarevoUser', id, fullName, profilePic, _deleted: null } as Message['sender'];
    /** What the server would add. */
    const whole = (message: Message, status: ChatMessageItem['status']): ChatMessageItem => ({
      ...message,
      sender,
      reply: known.get(message.replyToId ?? '') ?? null,
      signedFile: null,
      waiting:
        files.get(message.filename ?? '') ?? (status === 'refused' ? (message.filename ?? undefined) : undefined),
      ...(status && { status }),
    });
    const page = { items: [...messages], startedAt: thread?.readAt ?? 0 };
    return [
      ...withPending('NarevoChannelMessage', { channelId }, page, own).map((message) =>
        known.has(message.id) ? message : whole(message, accepted.has(message.id) ? undefined : 'sending'),
      ),
      ...refused.map(({ fields }) => whole((fields as RefusedMessage).message as Message, 'refused')),
    ];
  }, [thread, writes, files, refused, channelId, me]);
  return { ...read, items };
}

const draftOf = ({ id, senderId }: ChatMessageItem) => ({ name: refusedDraft(id), userId: senderId });

/** Sends what the server did not take before. */
export async function sendAgain(message: ChatMessageItem): Promise<void> {
  const { id, channelId, content, filename, attachmentName, attachmentSize, attachmentType, replyToId } = message;
  const file = filename ? await fileAddress(filename) : null;
  const media = file &&
    filename && {
      path: file.address,
      objectName: filename,
      filename: attachmentName ?? filename,
      mime: attachmentType ?? '',
      size: attachmentSize ?? undefined,
    };
  const kept = await sendChannelMessage({ id, channelId, content: content ?? '', replyToId, ...(media && { media }) });
  file?.forget();
  if (kept.success) dropDraft(draftOf(message));
}

/** Gives up what the server did not take. */
export const forgetMessage = (message: ChatMessageItem): void => dropDraft(draftOf(message));
