import DateTimePicker from '@react-native-community/datetimepicker';
import type { ReactNode } from 'react';
import { useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useTheme } from '../../theme/index.ts';
import MainButton from '../buttons/MainButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { Sheet } from '../sheets/Sheet.tsx';

export interface DateTimeProps {
  label: string;
  value: Date;
  /** Nothing has been chosen yet: the choice begins at `value`. */
  empty?: boolean;
  /** Gets a time that is not later than now. */
  onChange: (date: Date) => void;
  /** Asks for the day alone. */
  dayOnly?: boolean;
  style?: ViewStyle;
  children: ReactNode;
}

/** A button that lets the person choose a day and a time. */
export function DateTimeButton({ label, value, onChange, dayOnly = false, style, children }: DateTimeProps) {
  const { done } = useStrings();
  const { darkMode, accent } = useTheme();
  const [open, setOpen] = useState(false);
  const [chosen, setChosen] = useState(value);
  const show = () => {
    setChosen(value);
    setOpen(true);
  };
  return (
    <>
      <Touch aria-label={label} onPress={show} style={style}>
        {children}
      </Touch>
      <Sheet visible={open} label={label} place="middle" onDismiss={() => setOpen(false)}>
        <View style={{ padding: 16, gap: 16 }}>
          <DateTimePicker
            mode={dayOnly ? 'date' : 'datetime'}
            display="inline"
            value={chosen}
            maximumDate={new Date()}
            accentColor={accent}
            themeVariant={darkMode ? 'dark' : 'light'}
            onValueChange={(_, date) => setChosen(date)}
          />
          <MainButton
            title={done}
            onPress={() => {
              setOpen(false);
              onChange(chosen);
            }}
          />
        </View>
      </Sheet>
    </>
  );
}
