import { validateAll } from '../../components/forms/validation.ts';
import { CHILD_LOGIN_MAIL_DOMAIN } from '../../device/config.ts';
import type { TextKey } from '../../i18n/index.ts';

/** What a child signs in with. */
export const loginOf = (name: string): string => `${name.toLowerCase()}@${CHILD_LOGIN_MAIL_DOMAIN}`;

const passes = (value: string, rule: 'alphaNumeric' | 'maxLength35') =>
  validateAll({ name: { value, rules: [rule] } }).isValid;

/** What is wrong with a user name, if anything. */
export function problemOfName(name: string): TextKey | undefined {
  if (!passes(name, 'maxLength35')) return 'userNameLength';
  return passes(name, 'alphaNumeric') ? undefined : 'userNameRule';
}
