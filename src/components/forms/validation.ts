import { Strings, type TextKey } from '../../i18n/index.ts';
import { PHONE_REGEX } from '../../lib/text.ts';

export { PHONE_REGEX };

const word = "[a-z\\d\\-~!$%^&*_=+}{'?]+";
/** An address that an invitation can go to. */
export const EMAIL_VALIDATION_REGEX = new RegExp(
  `^${word}(?:\\.${word})*@(?:[a-z\\d_][a-z\\d_-]*(?:\\.[a-z\\d_-]+)*\\.[a-z]{2,}|\\d{1,3}(?:\\.\\d{1,3}){3})(?::\\d{1,5})?$`,
  'i',
);

const part = '[^<>()[\\]\\\\.,;:@"\\s]+';
const address = new RegExp(
  `^(?:${part}(?:\\.${part})*|".+")@(?:\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]|(?:[a-z\\d-]+\\.)+[a-z]{2,})$`,
  'i',
);

/** What a value has to be, by the name of the rule, and what to say when it isn't. */
const rules = {
  required: [(value) => value.trim() !== '', 'fieldRequired'],
  email: [(value) => address.test(value), 'enterValidEmail'],
  emailOrPhone: [(value) => EMAIL_VALIDATION_REGEX.test(value) || PHONE_REGEX.test(value), 'enterValidLogin'],
  wordsLimit2: [(value) => /^[a-z]*\s+(?:[a-z][a-z ]*)?$/i.test(value), 'enterTwoWords'],
  maxLength35: [(value) => value.length <= 35, 'atMost35'],
  /** The server judges passwords. */
  password: [() => true, 'invalidPassword'],
  alphaNumeric: [(value) => /^[a-z\d_.-]+$/i.test(value), 'userNameRule'],
} satisfies Record<string, [passes: (value: string) => boolean, message: TextKey]>;

export type Rule = keyof typeof rules;
export type Fields = Record<string, { value: string | null | undefined; rules: readonly Rule[] }>;

/** Every broken rule of every field has its message, in the order of the fields and of their rules. */
export function validateAll(fields: Fields): { isValid: boolean; errors: string[] } {
  const errors = Object.values(fields).flatMap(({ value, rules: names }) =>
    names.flatMap((name) => {
      const [passes, message] = rules[name];
      return passes(value ?? '') ? [] : [Strings[message]];
    }),
  );
  return { isValid: errors.length === 0, errors };
}
