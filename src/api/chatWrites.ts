import { toAPI } from '../cloud/records.ts';
import { randomId } from '../device/ids.ts';
import type { ChannelPerson } from '../graphql/records.ts';
import { isOfTwo, isUnread, type Conversation } from '../lib/conversations.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { ChatContext } from '../state/chat.ts';
import { MainContext } from '../state/main.ts';
import { writes } from '../sync/writes.ts';
import { readListAnew } from './chat.ts';
import { getCurrentIsoDate } from './dates.ts';

const me = () => MainContext.get().awsUser?.id ?? '';
const isIn = (id: string) => ChatContext.get().list?.some((one) => one.id === id) === true;

/** Someone to write to, or a journal whose people write to each other. */
export interface Partner {
  user?: string | undefined;
  story?: { id: string; name?: string | null; fileName?: string | null } | undefined;
}

const isWith =
  ({ user = '', story }: Partner) =>
  (one: Conversation): boolean =>
    story ? one.storybookId === story.id : isOfTwo(one) && [one.user1Id, one.user2Id].includes(user);

/** The one conversation with somebody, or of a journal. It is begun where there is none, and whoever had left is back. */
export async function openChannel(partner: Partner): Promise<ApiResult<string>> {
  const known = ChatContext.get().list?.find(isWith(partner));
  if (known) return _formatData(true, known.id);
  const { user, story } = partner;
  const about = story
    ? { storybookId: story.id, name: story.name ?? null, profilePic: story.fileName ?? null }
    : { user2Id: user ?? '' };
  const begun = await toAPI('createNarevoChannel', { input: { id: randomId(), createdByUserId: me(), ...about } });
  if (!begun.success) return begun;
  const { id } = begun.data;
  await readListAnew();
  if (isIn(id)) return _formatData(true, id);
  const back = await createChannelMembership(id, me());
  if (!back.success) return back;
  await readListAnew();
  return _formatData(true, id);
}

const createChannelMembership = (channelId: string, userId: string): Promise<ApiResult> =>
  toAPI('createNarevoChannelMember', { input: { channelId, userId } });

/** Lets people into a group. Tells how many could not be: they have no chat, or nothing to do with whoever asks. */
export async function createGroupMemeberships(channelId: string, people: readonly string[]): Promise<number> {
  const answers = await Promise.all(people.map((person) => createChannelMembership(channelId, person)));
  return answers.filter(({ success }) => !success).length;
}

/** A new group with its first people. By the same id it is made once, however often somebody has to press. */
export async function createGroupWithMemebers(
  group: { id: string; name: string; profilePic: string | null },
  people: readonly string[],
): Promise<ApiResult<{ id: string; missing: number }>> {
  const made = await toAPI('createNarevoChannel', { input: { createdByUserId: me(), ...group } });
  if (!made.success) return made;
  const { id } = made.data;
  const missing = await createGroupMemeberships(id, people);
  await readListAnew();
  return _formatData(true, { id, missing });
}

/** Does something to the conversation that everybody in it sees. */
async function changed(answer: Promise<ApiResult>): Promise<ApiResult> {
  const result = await answer;
  if (result.success) await readListAnew();
  return result;
}

export const updateChannel = (id: string, fields: { name: string; profilePic?: string }): Promise<ApiResult> =>
  changed(toAPI('updateNarevoChannel', { input: { id, ...fields } }));

export const deleteChannel = (id: string): Promise<ApiResult> =>
  changed(toAPI('deleteNarevoChannel', { input: { id } }));

export const leaveChannel = ({ membershipId }: Conversation): Promise<ApiResult> =>
  changed(toAPI('updateNarevoChannelMember', { input: { id: membershipId, state: 'left' } }));

/** Nobody else brings back whoever has left. */
export const joinAgain = (id: string): Promise<ApiResult> => changed(createChannelMembership(id, me()));

/** Shows somebody out, who doesn't come back by themselves. */
export const createChannelBan = ({ id }: ChannelPerson): Promise<ApiResult> =>
  toAPI('updateNarevoChannelMember', { input: { id, state: 'banned' } });

export const deleteChannelBan = ({ id }: ChannelPerson): Promise<ApiResult> =>
  toAPI('updateNarevoChannelMember', { input: { id, state: 'in' } });

/** The file of a message, as it was picked. */
export interface ComposerMedia {
  path: string;
  /** The name under which it is stored. */
  objectName: string;
  /** What its sender calls it. */
  filename: string;
  mime: string;
  size?: number | undefined;
}

export interface NewMessage {
  id: string;
  channelId: string;
  content: string;
  media?: ComposerMedia | undefined;
  replyToId?: string | null | undefined;
}

/**
 * Keeps a message on this device, from where it leaves as soon as there is a way to the server. Sent again, it is still
 * the same one.
 */
export const sendChannelMessage = ({ media, ...message }: NewMessage): Promise<ApiResult> =>
  writes.keepTogether([
    {
      mutationName: 'createNarevoChannelMessage',
      variables: {
        ...message,
        senderId: me(),
        // Until the server gives it its place.
        created: getCurrentIsoDate(),
        ...(media && {
          filename: media.objectName,
          attachmentName: media.filename,
          attachmentSize: media.size ?? null,
          attachmentType: media.mime,
        }),
      },
      ...(media && { path: media.path }),
    },
  ]);

/** Takes a message back, for everybody. */
export const redactChannelMessage = (id: string): Promise<ApiResult> =>
  writes.enqueueOptimisticMutation({ mutationName: 'updateNarevoChannelMessage', variables: { id, redacted: true } });

/** Milliseconds between two messages to the server about one conversation: much is said in a large group. */
const rest = 1000;
/** Of which conversations it has just heard, and what has been seen since. */
const lastReadSent = new Map<string, string | undefined>();

function tellSeen(id: string, lastRead: string): void {
  if (lastReadSent.has(id)) return void lastReadSent.set(id, lastRead);
  lastReadSent.set(id, undefined);
  void toAPI('updateNarevoChannelMember', { input: { id, lastRead } });
  setTimeout(() => {
    const since = lastReadSent.get(id);
    lastReadSent.delete(id);
    if (since) tellSeen(id, since);
  }, rest);
}

/** Remembers, also for other devices, that the person has seen all of a conversation. */
export function markSeen(conversation: Conversation): void {
  const { id, membershipId, lastMessageTimestamp: until } = conversation;
  if (!until || !isUnread(conversation)) return;
  ChatContext.dispatch({ type: 'seen', channelId: id, until });
  tellSeen(membershipId, until);
}
