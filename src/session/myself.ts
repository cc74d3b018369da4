import { __updateUserFields } from '../api/users.ts';
import { RequestFailure } from '../cloud/request.ts';
import type { MutationInput } from '../graphql/types.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { kept } from '../state/kept.ts';
import { MainContext, mainReducer, type SignedInUser } from '../state/main.ts';

export type OwnFields = Omit<MutationInput['updateNarevoUser'], 'id' | '_version'>;

/** The newer one of what an answer says of the signed-in person and what is known by now: answers may come late. */
export function newestOf(answer: SignedInUser): SignedInUser {
  const { awsUser } = MainContext.get();
  return awsUser?.id === answer.id && (awsUser._version ?? 0) > (answer._version ?? 0) ? awsUser : answer;
}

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
  const dynamoUser = newestOf({ ...now, ...saved.data });
  mainReducer({ type: 'SET_AWS_USER', awsUser: dynamoUser });
  const copy = await kept.currentUser.get();
  if (copy?.dynamoUser.id === awsUser.id) await kept.currentUser.set({ ...copy, dynamoUser });
  return saved;
}
