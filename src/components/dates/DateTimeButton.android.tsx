import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';

import { Touch } from '../buttons/Touch.tsx';
import type { DateTimeProps } from './DateTimeButton.tsx';

/** The system has a dialog for the day and another one for the time. */
export function DateTimeButton({ label, value, onChange, dayOnly = false, style, children }: DateTimeProps) {
  const ask = (mode: 'date' | 'time', from: Date, then: (date: Date) => void) =>
    DateTimePickerAndroid.open({
      mode,
      value: from,
      ...(mode === 'date' && { maximumDate: new Date() }),
      onValueChange: (_, date) => then(date),
    });
  const finish = (date: Date) => onChange(new Date(Math.min(date.getTime(), Date.now())));
  const show = () => ask('date', value, dayOnly ? finish : (day) => ask('time', day, finish));
  return (
    <Touch aria-label={label} onPress={show} style={style}>
      {children}
    </Touch>
  );
}
