import type { CountryCode } from 'libphonenumber-js/min';
import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';

import { callingCode } from '../../api/phone.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { countryName } from '../../device/countryNames';
import { getLanguage, useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';
import { Flag } from './Flag.tsx';
import { COUNTRIES } from './typedLogin.ts';

interface Props {
  country: CountryCode;
  onPick: (country: CountryCode) => void;
}

/** The calling code before a phone number. Pressed, it offers those of all countries. */
export function CountryPicker({ country, onPick }: Props) {
  const styles = useStyle(LoginScreen);
  const { countryCode } = useStrings();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Touch
        aria-label={`${countryCode}: ${countryName(country, getLanguage())}, ${callingCode(country)}`}
        aria-haspopup="dialog"
        onPress={() => setOpen(true)}
        style={styles.country}
      >
        <Flag country={country} />
        <Text style={styles.text}>{callingCode(country)}</Text>
      </Touch>
      <Sheet visible={open} label={countryCode} onDismiss={() => setOpen(false)} style={{ height: '80%' }}>
        <Countries
          country={country}
          onClose={() => setOpen(false)}
          onPick={(picked) => {
            onPick(picked);
            setOpen(false);
          }}
        />
      </Sheet>
    </>
  );
}

function Countries({ country, onPick, onClose }: Props & { onClose: () => void }) {
  const styles = useStyle(LoginScreen);
  const { countryCode, search } = useStrings();
  const [wanted, setWanted] = useState('');
  const language = getLanguage();
  const all = COUNTRIES.map((code) => ({ code, name: countryName(code, language), number: callingCode(code) }));
  const words = wanted.trim().toLocaleLowerCase();
  const found = all
    .filter(
      ({ name, number }) => name.toLocaleLowerCase().includes(words) || number.startsWith(`+${words.replace('+', '')}`),
    )
    .sort((a, b) => a.name.localeCompare(b.name, language));
  return (
    <>
      <SheetTop title={countryCode} onClose={onClose} />
      <View style={{ paddingHorizontal: 24, paddingBottom: 8 }}>
        <NarevoTextField
          label={search}
          value={wanted}
          onChange={setWanted}
          autoFocus
          autoCorrect={false}
          returnKeyType="done"
          onSubmitEditing={() => found[0] && onPick(found[0].code)}
        />
      </View>
      <FlatList
        data={found}
        keyExtractor={({ code }) => code}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item: { code, name, number } }) => {
          const chosen = code === country && styles.countryChosen;
          return (
            <Touch aria-current={code === country} onPress={() => onPick(code)} style={styles.countryRow}>
              <Flag country={code} />
              <Text numberOfLines={1} style={[styles.countryName, chosen]}>
                {name}
              </Text>
              <Text style={[styles.text, chosen]}>{number}</Text>
            </Touch>
          );
        }}
      />
    </>
  );
}
