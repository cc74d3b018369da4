import { request, RequestFailure } from '../cloud/request.ts';
import type { ApiResult } from '../lib/records.ts';
import type { QueuedInput } from './queue.ts';

const query = 'query ($id: ID!) { getNarevoMoment(id: $id) { description } }';

/** So often somebody else may be faster; after that the write waits a little. */
const tries = 5;

/**
 * Sends what somebody has written over the description that they saw. It may have waited on the device for days: where
 * others have written meanwhile, the moment gets both.
 */
export async function withOthersWords(
  input: QueuedInput,
  saw: string | undefined,
  send: (input: QueuedInput, saw?: string) => Promise<ApiResult>,
): Promise<ApiResult> {
  const wasChanged = (reply: ApiResult) =>
    !reply.success && reply.error instanceof RequestFailure && reply.error.code === 'changed';
  let reply = await send(input, saw);
  for (let left = tries; left && saw !== undefined && wasChanged(reply); left--) {
    const { getNarevoMoment: moment } = await request<{ getNarevoMoment: { description: string | null } | null }>(
      query,
      { id: input.id },
    );
    const others = moment?.description ?? '';
    const { joinTexts } = await import('../richtext/join.ts');
    reply = await send({ ...input, description: joinTexts(input['description'] as string, others, saw) }, others);
  }
  return reply;
}
