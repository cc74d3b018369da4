import { useNews } from '../../api/live.ts';
import { useList, useWhole, type Listed } from '../../api/read.ts';
import type { ChannelPerson } from '../../graphql/records.ts';

/** Everybody in a conversation, and who is banned from it. Who has left, or has no account any more, is not among them. */
export function useMembers(channelId: string): Listed<ChannelPerson> {
  const list = useList('narevoChannelMembersByChannel', { channelId, limit: 100 });
  useWhole(list);
  useNews('chats', (what) => {
    if (what === null || what === channelId) list.again();
  });
  const items = list.items
    .filter(({ state, narevoUser }) => state !== 'left' && narevoUser && !narevoUser._deleted)
    .sort((a, b) => (a.narevoUser?.fullName ?? '').localeCompare(b.narevoUser?.fullName ?? ''));
  return { ...list, items };
}
