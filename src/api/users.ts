import { Platform } from 'react-native';

import type { NarevoMobiledevice, NarevoUser } from '../../schema/types.ts';
import { accountStatus, currentSession } from '../cloud/accounts.ts';
import { oneFromAPI, toAPI, updateToAPI } from '../cloud/records.ts';
import { request } from '../cloud/request.ts';
import { queries } from '../graphql/queries.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import type { CurrentUserRecord, SignedInUser } from '../state/main.ts';

/** The signed-in person as the server knows them; null when the session is over. Fails while there is no answer. */
export async function _getCurrentUser(): Promise<CurrentUserRecord | null> {
  const session = await currentSession();
  if (!session.ok) throw new Error(`the session cannot be looked up: ${session.reason}`);
  const { user: auth } = session;
  if (!auth) return null;
  const found = await oneFromAPI('getNarevoUser', auth.username);
  if (!found) throw new Error('the account has no user record');
  return { auth, dynamoUser: { ...found, cognitoId: auth.username } };
}

/** A look-up whose failure is told apart from "there is none". */
async function lookUp<Found>(find: () => Promise<Found>): Promise<ApiResult<Found>> {
  try {
    return _formatData(true, await find());
  } catch (error) {
    return _formatData(false, error);
  }
}

/** Unlike the others it fails without an answer: that somebody is gone is news. */
export const __getUserById = (id: string): Promise<ApiResult<NarevoUser | null>> =>
  lookUp(
    async () => (await request<{ getNarevoUser: NarevoUser | null }>(queries.getNarevoUser, { id })).getNarevoUser,
  );

/** Whether an address or number already has an account. Without an answer it is not free either. */
export async function __verifyUserExistence(login: string): Promise<ApiResult<{ userExists: boolean }>> {
  const status = await accountStatus(login);
  return status.ok ? _formatData(true, { userExists: status.userExists }) : _formatData(false, status.reason);
}

/** Changes some fields of a person's own record. */
export const __updateUserFields = (fields: object, { id, _version }: SignedInUser): Promise<ApiResult<SignedInUser>> =>
  updateToAPI('updateNarevoUser', { ...fields, id, _version });

/** Has push messages sent to this device. */
export const saveNarevoMobileDevice = (
  deviceToken: string,
  userId: string,
): Promise<ApiResult<NarevoMobiledevice & { id: string }>> =>
  toAPI('createNarevoMobiledevice', { input: { deviceToken, deviceType: Platform.OS, userId } });
