import { useEffect, useState } from 'react';

import { pickCountry } from '../../api/phone.ts';
import { NarevoTextField, type NarevoTextFieldProps } from '../../components/forms/NarevoTextField.tsx';
import { useStrings } from '../../i18n/index.ts';
import type { TypedLogin } from '../../lib/login.ts';
import { CountryPicker } from './CountryPicker.tsx';
import { problemOf, typing, withEnding } from './typedLogin.ts';

interface Props extends Pick<
  NarevoTextFieldProps,
  'autoFocus' | 'onSubmitEditing' | 'ref' | 'returnKeyType' | 'testID'
> {
  value: TypedLogin;
  onChange: (typed: TypedLogin) => void;
  /** A phone number won't do here. */
  emailOnly?: boolean;
  /** A child's user name will do, too. */
  names?: boolean;
}

/** Milliseconds after the last key until a text that can't be right is called so. */
const PAUSE = 700;

/** The field for an e-mail address or a phone number, which brings its calling code along. */
export function LoginField({ value, onChange, emailOnly = false, names = false, ...field }: Props) {
  const texts = useStrings();
  const [judged, setJudged] = useState('');
  const { text, country } = value;
  useEffect(() => {
    const pause = setTimeout(() => setJudged(text), PAUSE);
    return () => clearTimeout(pause);
  }, [text]);

  const problem = judged === text ? problemOf(names ? withEnding(value) : value, emailOnly) : undefined;
  return (
    <NarevoTextField
      {...field}
      mode="flat"
      label={emailOnly ? texts.typeEmail : texts.emailOrMobile}
      name="username"
      autoComplete="username"
      inputMode={emailOnly ? 'email' : 'text'}
      autoCapitalize="none"
      autoCorrect={false}
      spellCheck={false}
      maxLength={254}
      value={text}
      onChange={(typed) => onChange(typing(typed, country))}
      onBlur={() => setJudged(text)}
      error={problem && texts[problem]}
      start={
        country &&
        !text.trim().startsWith('+') && (
          <CountryPicker
            country={country}
            onPick={(picked) => {
              pickCountry(picked);
              onChange({ text, country: picked });
            }}
          />
        )
      }
    />
  );
}
