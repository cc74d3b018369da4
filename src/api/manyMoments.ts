import { request } from '../cloud/request.ts';
import { operation } from '../graphql/document.ts';
import type { MutationInput } from '../graphql/types.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';

type Change = Pick<MutationInput['updateNarevoMoment'], 'id' | 'position' | 'colorTheme'>;

/** Writes that the server takes in one request. */
const most = 50;

/** Changes the moments of a whole journal. The first change that isn't taken ends it. */
export async function changeManyMoments(changes: readonly Change[]): Promise<ApiResult> {
  for (let at = 0; at < changes.length; at += most) {
    const some = changes.slice(at, at + most);
    const variables = Object.fromEntries(some.map((change, n) => [`i${n}`, change]));
    const types = Object.fromEntries(some.map((_, n) => [`i${n}`, 'UpdateNarevoMomentInput!']));
    const fields = some.map((_, n) => `m${n}: updateNarevoMoment(input: $i${n}) { id }`).join(' ');
    try {
      await request(operation('mutation', 'ChangeMoments', types, fields), variables);
    } catch (error) {
      return _formatData(false, error);
    }
  }
  return _formatData();
}
