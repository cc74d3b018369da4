import type { NarevoMobiledevice } from '../../schema/types.ts';
import { send } from '../cloud/request.ts';
import type { DirectoryUser, SignedInUser } from '../state/main.ts';
import { fromAPI, toAPI, updateToAPI } from './documents.ts';
import type { ApiResult } from './records.ts';

/** Who is signed in: the account, and the record under which others see the person. */
export interface CurrentUserRecord {
  auth: DirectoryUser;
  dynamoUser: SignedInUser;
}

interface SessionReply {
  user: { id: string; email: string; emailVerified: boolean; phoneNumber?: string | null; phoneNumberVerified?: boolean };
}

/** The signed-in person as the server knows them; null when the session is over. Fails while there is no answer. */
export async function _getCurrentUser(): Promise<CurrentUserRecord | null> {
  const response = await send('/api/auth/get-session');
  if (!response.ok) throw new Error(`the server answered ${response.status}`);
  const session = (await response.json()) as SessionReply | null;
  if (!session) return null;
  const { id, email, emailVerified, phoneNumber, phoneNumberVerified } = session.user;
  const found = await fromAPI<SignedInUser>('userByEmailaddress', { email });
  const dynamoUser = found?.data.find((user) => user.id === id);
  if (!dynamoUser) throw new Error('the account has no user record');
  return {
    auth: {
      username: id,
      attributes: {
        sub: id,
        email,
        email_verified: emailVerified,
        ...(phoneNumber && { phone_number: phoneNumber, phone_number_verified: Boolean(phoneNumberVerified) }),
      },
    },
    dynamoUser: { ...dynamoUser, cognitoId: id },
  };
}

/** Changes some fields of a person's own record. */
export const __updateUserFields = (fields: object, { id, _version }: SignedInUser): Promise<ApiResult<SignedInUser>> =>
  updateToAPI('updateNarevoUser', { ...fields, id, _version });

export const __updateUserField = (field: string, value: unknown, user: SignedInUser): Promise<ApiResult<SignedInUser>> =>
  __updateUserFields(
    // A preset background takes the place of an uploaded one.
    { [field]: value, ...(field === 'selectedAppBackground' && { customAppBackgroundImage: null }) },
    user,
  );

/** Has push messages sent to this device. */
export const saveNarevoMobileDevice = (deviceToken: string, deviceType: string, userId: string): Promise<ApiResult<NarevoMobiledevice>> =>
  toAPI('createNarevoMobiledevice', { input: { deviceToken, deviceType, userId } });
