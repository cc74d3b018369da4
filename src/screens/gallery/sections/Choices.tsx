/*
 * Shows switches, radio buttons, choice fields and check boxes, with their values held in local
 * state. Controls of one kind share a value, so a change in one shows in its siblings: both radio
 * groups follow role, and the three choice fields follow chosen. The check boxes get fixed props
 * and no handler.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { Checkbox, CheckboxV2 } from '../../../components/forms/Checkbox.tsx';
import { ChoiceField, type Choice } from '../../../components/forms/ChoiceField.tsx';
import { Form } from '../../../components/forms/formStyles.ts';
import { RadioGroup } from '../../../components/forms/RadioButton.tsx';
import { PaperSwitch, PSSwitch } from '../../../components/forms/Switches.tsx';
import { useStrings } from '../../../i18n/index.ts';
import { useStyle } from '../../../theme/index.ts';
import { State } from '../State.tsx';

export function Choices() {
  const texts = useStrings();
  const styles = useStyle(Form);
  // Drives the switches of both kinds. They are drawn with on and with its opposite, so both
  // positions stay in sight whatever is pressed.
  const [on, setOn] = useState(true);
  const [role, setRole] = useState('edit');
  // Built on each render because the titles are translated; the roleId is what the state holds, so
  // it must not depend on the language.
  const roles = [
    { title: texts.edit, roleId: 'edit' },
    { title: texts.readOnly, roleId: 'read' },
    { title: texts.onlyMe, roleId: 'me' },
  ];
  // One entry is chosen from the start, which leaves the field with most={2} room for one more.
  const [chosen, setChosen] = useState<readonly Choice[]>([{ id: 'read', title: texts.readOnly }]);
  // While this is empty the filter below lets nothing through, so the searching field has no
  // options until something is typed. After that a title matches if it begins with the text, in
  // capitals or not.
  const [search, setSearch] = useState('');
  // The same three entries in the shape ChoiceField takes, with id in place of roleId.
  const choices = roles.map(({ title, roleId }) => ({ id: roleId, title }));
  // The second argument is the roleId, which is what active is compared with; the first is not
  // needed.
  const choose = (_: string, roleId: string) => setRole(roleId);

  // Two nested loops give four switches with the keys false0, false1, true0 and true1. Their
  // handler flips on and ignores the reported value, because one of each pair shows the opposite:
  // with on true, the second switch shows false and would report true, and setting on to true
  // would change nothing.
  return (
    <View style={{ gap: 20 }}>
      <State name="Switches: on, off, disabled">
        {[false, true].map((disabled) =>
          [on, !on].map((value, index) => (
            <View key={`${disabled}${index}`} style={styles.choice}>
              <PaperSwitch
                label={texts.dailyReminder}
                value={value}
                onValueChange={() => setOn(!on)}
                disabled={disabled}
              />
              <Text style={styles.choiceText}>{texts.dailyReminder}</Text>
            </View>
          )),
        )}
      </State>
      <State name="The switch of teams: on, off, disabled">
        <View style={styles.choices}>
          <PSSwitch label={texts.enablechatgroup} value={on} onValueChange={setOn} />
          <PSSwitch label={texts.enablechatgroup} value={!on} onValueChange={() => setOn(!on)} />
          <PSSwitch label={texts.enablechatgroup} value disabled />
        </View>
      </State>
      <State name="One of several: free, disabled">
        <RadioGroup label={texts.journalVisibility} options={roles} active={role} onPress={choose} />
        <RadioGroup label={texts.teamVisibility} options={roles} active={role} onPress={choose} disabled />
      </State>
      <State name="Several: as many as one likes, at most two, with a search">
        <ChoiceField label={texts.journalVisibility} options={choices} chosen={chosen} onChange={setChosen} />
        <ChoiceField label={texts.journalVisibility} most={2} options={choices} chosen={chosen} onChange={setChosen} />
        <ChoiceField
          label={texts.searchUser}
          options={choices.filter(({ title }) => search && title.toLowerCase().startsWith(search.toLowerCase()))}
          chosen={chosen}
          onChange={setChosen}
          search={{ text: search, onChange: setSearch }}
        />
      </State>
      <State name="Check boxes: free, disabled, alone">
        <Checkbox label={texts.email} labelled value />
        <Checkbox label={texts.email} labelled disabled />
        <Checkbox label={texts.email} value />
        <CheckboxV2 label={texts.email} value disabled />
      </State>
    </View>
  );
}
