import { request } from '../cloud/request.ts';
import type { QueuedInput } from './queue.ts';

const query = 'query ($id: ID!) { getNarevoMoment(id: $id) { description } }';

/**
 * A moment's new description, joined with what others have made meanwhile of the one that its writer saw. It may have
 * waited on the device for days. Without an answer it waits on.
 */
export async function withOthersWords(input: QueuedInput, seen: string): Promise<QueuedInput> {
  const { getNarevoMoment: moment } = await request<{ getNarevoMoment: { description: string | null } | null }>(query, {
    id: input.id,
  });
  const others = moment?.description ?? '';
  const own = input['description'] as string;
  if (!others || others === seen || others === own) return input;
  const { joinTexts } = await import('../richtext/join.ts');
  return { ...input, description: joinTexts(own, others, seen) };
}
