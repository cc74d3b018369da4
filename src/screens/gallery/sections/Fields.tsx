/*
 * Shows text fields and drop-down lists with sample values, most of them bound to local state so
 * that they can really be used. The name is validated anew on each render, so its error follows
 * the typing. The read-only field has a fixed value, and the label at the end gets the dark mode
 * as a prop.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { InputBoxLabelText } from '../../../components/forms/InputBoxLabelText.tsx';
import { NarevoDropDown } from '../../../components/forms/NarevoDropDown.tsx';
import { NarevoTextField } from '../../../components/forms/NarevoTextField.tsx';
import { validateAll } from '../../../components/forms/validation.ts';
import { useStrings } from '../../../i18n/index.ts';
import { useTheme } from '../../../theme/index.ts';
import { State } from '../State.tsx';

/**
 * Each name is both the label and the value of its entry, so friend always holds one of these; its
 * starting value, Clara, is among them.
 */
const names = ['Anna', 'Ben', 'Clara', 'David', 'Élise', 'Frida', 'George', 'Hana', 'Ida', 'Jonas'];

export function Fields() {
  const texts = useStrings();
  const { darkMode } = useTheme();
  // Shared by the field with an error and the flat one, so typing in either fills both. It starts
  // empty to give the required rule something to object to at once.
  const [name, setName] = useState('');
  // Login and password start filled, to show the fields with content. Their autoComplete values,
  // username and current-password, are the standard hints by which a browser or password manager
  // recognises a login.
  const [login, setLogin] = useState('anna@narevo.example');
  const [password, setPassword] = useState('secret');
  const [note, setNote] = useState('');
  // Undefined until an entry is picked, so the first list is seen without a choice and the second
  // with one. The values of the first list are translated texts, so this holds such a text and not
  // a code.
  const [visibility, setVisibility] = useState<string>();
  const [friend, setFriend] = useState<string>('Clara');
  // Derived from name and not kept in state, so the two cannot drift apart. If the list of errors
  // is empty, errors[0] is undefined and the field gets no error.
  const { errors } = validateAll({ name: { value: name, rules: ['required'] } });

  return (
    <View style={{ gap: 20, maxWidth: 480 }}>
      <View role="form" style={{ gap: 12 }}>
        <NarevoTextField
          label={texts.emailOrMobile}
          name="username"
          autoComplete="username"
          autoCapitalize="none"
          value={login}
          onChange={setLogin}
        />
        <NarevoTextField
          label={texts.password}
          name="password"
          autoComplete="current-password"
          secureTextEntry
          value={password}
          onChange={setPassword}
        />
      </View>
      <State name="With an error, with a line, read only, several lines">
        <NarevoTextField label={texts.fullName} value={name} onChange={setName} error={errors[0]} />
        <NarevoTextField
          mode="flat"
          label={texts.fullName}
          placeholder={texts.enterFullName}
          value={name}
          onChange={setName}
        />
        <NarevoTextField label={texts.fullName} value="Anna" editable={false} />
        <NarevoTextField
          label={texts.description}
          placeholder={texts.typeHere}
          multiline
          numberOfLines={3}
          value={note}
          onChange={setNote}
        />
      </State>
      <State name="Lists to choose from, the first with a line about each entry">
        <NarevoDropDown
          label={texts.GroupMemberVisibility}
          dropdownOptions={[
            { label: texts.teamVisibilityOpt1, value: texts.teamVisibilityOpt4 },
            { label: texts.teamVisibilityOpt3, value: texts.teamVisibilityOpt5 },
          ]}
          value={visibility}
          onItemSelected={({ value }) => setVisibility(value)}
        />
        <NarevoDropDown
          label={texts.sharePrivateTitle}
          dropdownOptions={names.map((label) => ({ label, value: label }))}
          value={friend}
          onItemSelected={({ value }) => setFriend(value)}
        />
      </State>
      <InputBoxLabelText label={texts.title} darkMode={darkMode} />
    </View>
  );
}
