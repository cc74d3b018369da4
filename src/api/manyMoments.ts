import { request } from '../cloud/request.ts';
import { operation } from '../graphql/document.ts';
import type { MutationInput } from '../graphql/types.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';

/** Writes that the server takes in one request. */
const most = 50;

type Kind = 'update' | 'delete';

/** Writes many moments. The first write that isn't taken ends it. */
async function writeMany<Write extends Kind>(
  kind: Write,
  inputs: readonly Partial<MutationInput[`${Write}NarevoMoment`]>[],
): Promise<ApiResult> {
  const type = kind === 'update' ? 'UpdateNarevoMomentInput!' : 'DeleteNarevoMomentInput!';
  for (let at = 0; at < inputs.length; at += most) {
    const some = inputs.slice(at, at + most);
    const variables = Object.fromEntries(some.map((input, n) => [`i${n}`, input]));
    const types = Object.fromEntries(some.map((_, n) => [`i${n}`, type]));
    const fields = some.map((_, n) => `m${n}: ${kind}NarevoMoment(input: $i${n}) { id }`).join(' ');
    try {
      await request(operation('mutation', 'WriteMoments', types, fields), variables);
    } catch (error) {
      return _formatData(false, error);
    }
  }
  return _formatData();
}

/** Changes the moments of a whole journal. */
export const changeManyMoments = (
  changes: readonly Pick<MutationInput['updateNarevoMoment'], 'id' | 'position' | 'colorTheme'>[],
): Promise<ApiResult> => writeMany('update', changes);

export const deleteManyMoments = (ids: readonly string[]): Promise<ApiResult> =>
  writeMany(
    'delete',
    ids.map((id) => ({ id })),
  );
