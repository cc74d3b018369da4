import { APIError } from 'better-auth/api';

const refusals = {
  INVALID_LOGIN: ['BAD_REQUEST', 'this is neither an e-mail address nor a phone number'],
  INVALID_TEXT: ['BAD_REQUEST', 'a text holds a character that cannot be stored'],
  LOCKED: ['TOO_MANY_REQUESTS', 'there were too many wrong passwords; try again in a quarter of an hour'],
  TOO_MANY_REQUESTS: ['TOO_MANY_REQUESTS', 'too many requests; try again in a minute'],
  TOO_MANY_CODES: ['TOO_MANY_REQUESTS', 'too many codes have been sent; try again later, or tomorrow'],
  TOO_MANY_TRIES: ['TOO_MANY_REQUESTS', 'there were too many wrong codes; try again in a quarter of an hour'],
  USER_ALREADY_EXISTS: ['CONFLICT', 'there is an account with this address or number'],
  INVALID_PASSWORD: ['UNAUTHORIZED', 'the password is wrong'],
  PASSWORD_TOO_SHORT: ['BAD_REQUEST', 'the password is too short'],
  PASSWORD_TOO_LONG: ['BAD_REQUEST', 'the password is too long'],
  INVALID_OTP: ['BAD_REQUEST', 'the code is wrong'],
  OTP_USED: ['BAD_REQUEST', 'this code has been tried already; wait for the next one'],
  OTP_EXPIRED: ['BAD_REQUEST', 'the code is no longer valid'],
  INVALID_BACKUP_CODE: ['BAD_REQUEST', 'these are not two of the backup codes'],
  PROOF_NEEDED: ['FORBIDDEN', 'enter your password or a code first'],
  NOT_SIGNED_IN: ['UNAUTHORIZED', 'please sign in first'],
  NOT_WAITING: ['UNAUTHORIZED', 'no sign-in is waiting for this'],
  NOT_YOURS: ['FORBIDDEN', 'this is not your account'],
  CHILD_LOGIN: ['FORBIDDEN', 'whoever looks after this child gives it a new password'],
  NOT_YOUR_TEAM: ['FORBIDDEN', 'you may not add children to this team or sub-group'],
  NOT_YOUR_ADDRESS: ['FORBIDDEN', 'a login is sent to your own confirmed address or number only'],
  ACCOUNT_DELETED: ['FORBIDDEN', 'this account has been deleted'],
  RESET_NEEDED: ['FORBIDDEN', 'the password has to be reset'],
  NEW_PASSWORD_NEEDED: ['FORBIDDEN', 'choose a password of your own'],
} as const;

export const refuse = (code: keyof typeof refusals) =>
  new APIError(refusals[code][0], { code, message: refusals[code][1] });
