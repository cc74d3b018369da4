import { expect, test, vi } from 'vitest';

import { ChatContext } from '../state/chat.ts';
import { mainReducer } from '../state/main.ts';
import { followChat } from './chat.ts';
import { openChannel } from './chatWrites.ts';

const server = vi.hoisted(() => ({ channels: [] as string[], refused: [] as string[] }));
vi.mock('../cloud/records.ts', () => ({
  toAPI: (name: string, { input }: { input: { id: string } }) => {
    if (name !== 'createNarevoChannel') server.refused.push(name);
    else server.channels.push(input.id);
    return Promise.resolve({ success: name === 'createNarevoChannel', data: input });
  },
}));
vi.mock('./live.ts', () => ({ followNews: () => () => {}, followRecords: () => () => {} }));

test('a conversation opens that was begun while the list of them was on its way', async () => {
  const answers: (() => void)[] = [];
  const query = ({ fetchPolicy }: { fetchPolicy: string }) => {
    if (fetchPolicy === 'cache-only') return Promise.resolve({});
    const items = server.channels.map((id) => ({ id: `my ${id}`, state: 'in', channelId: id, channel: { id } }));
    return new Promise((resolve) => answers.push(() => resolve({ data: { found: { items } } })));
  };
  mainReducer({ type: 'SET_AWS_USER', awsUser: { id: 'ann' } });
  mainReducer({ type: 'SET_APPOLO_CLIENT', payload: { query } as never });
  const stop = followChat();
  await vi.waitFor(() => expect(answers).toHaveLength(1));
  const opening = openChannel({ user: 'bea' });
  await vi.waitFor(() => expect(server.channels).toHaveLength(1));
  answers[0]!();
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]!();
  expect(await opening).toMatchObject({ success: true, data: server.channels[0] });
  expect(server.refused).toEqual([]);
  expect(ChatContext.get().list).toHaveLength(1);
  stop();
});
