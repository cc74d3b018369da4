import { __updateUserFields, type CurrentUserRecord } from '../api/users.ts';
import { RequestFailure } from '../cloud/request.ts';
import { storage } from '../device/storage.ts';
import type { MutationInput } from '../graphql/types.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { parseJson } from '../lib/text.ts';
import { MainContext, mainReducer, type SignedInUser } from '../state/main.ts';
import { PERSON } from './session.ts';

export type OwnFields = Omit<MutationInput['updateNarevoUser'], 'id' | '_version'>;

/**
 * Changes the record of the person who is signed in: on the server, in the app, and in the copy that opens the app
 * without a network.
 */
export async function changeMyself(fields: OwnFields): Promise<ApiResult<SignedInUser>> {
  const { awsUser } = MainContext.get();
  if (!awsUser) return _formatData(false, new RequestFailure('notSignedIn', 'nobody is signed in'));
  const saved = await __updateUserFields(fields, awsUser);
  const now = MainContext.get().awsUser;
  if (!saved.success || now?.id !== awsUser.id) return saved;
  const dynamoUser = { ...now, ...saved.data };
  mainReducer({ type: 'SET_AWS_USER', awsUser: dynamoUser });
  const copy = parseJson<CurrentUserRecord>(await storage.get(PERSON));
  if (copy?.dynamoUser.id === awsUser.id) await storage.set(PERSON, JSON.stringify({ ...copy, dynamoUser }));
  return saved;
}
