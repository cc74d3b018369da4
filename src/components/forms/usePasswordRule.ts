import { useState } from 'react';

import { passwordLength } from '../../../schema/limits.ts';
import { useStrings } from '../../i18n/index.ts';

/**
 * For a field in which somebody chooses a password: what it has to be stands below from the start, and is marked as a
 * mistake once they have left it, or the server has refused it.
 */
export function usePasswordRule(password: string, refused = false) {
  const { passwordRule } = useStrings();
  const [left, setLeft] = useState('');
  const { least, most } = passwordLength;
  const breaks = password !== '' && (password.length < least || password.length > most);
  return {
    hint: passwordRule,
    error: refused || (breaks && left === password) ? passwordRule : null,
    onBlur: () => setLeft(password),
  };
}
