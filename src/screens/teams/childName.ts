import { validateAll } from '../../components/forms/validation.ts';
import type { TextKey } from '../../i18n/index.ts';

const passes = (value: string, rule: 'alphaNumeric' | 'maxLength35') =>
  validateAll({ name: { value, rules: [rule] } }).isValid;

/** What is wrong with a user name, if anything. */
export function problemOfName(name: string): TextKey | undefined {
  if (!passes(name, 'maxLength35')) return 'userNameLength';
  return passes(name, 'alphaNumeric') ? undefined : 'userNameRule';
}
