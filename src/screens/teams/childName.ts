import { validateAll } from '../../components/forms/validation.ts';
import type { TextKey } from '../../i18n/index.ts';
import { isUserName } from '../../lib/login.ts';

const passes = (value: string, rule: 'alphaNumeric' | 'maxLength35') =>
  validateAll({ name: { value, rules: [rule] } }).isValid;

/** What is wrong with a user name, if anything. */
export function problemOfName(name: string): TextKey | undefined {
  if (!passes(name, 'maxLength35')) return 'userNameLength';
  if (!passes(name, 'alphaNumeric')) return 'userNameRule';
  // One letter is a beginning.
  return name.length < 2 || isUserName(name) ? undefined : 'userNamePeriods';
}
