import { View } from 'react-native';

import type { DateTimeProps } from './DateTimeButton.tsx';

/** The form of the browser's field: the local time, or only its day, without a zone. */
const localText = (date: Date, dayOnly: boolean): string =>
  new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().slice(0, dayOnly ? 10 : 16);

/** The browser's own field lies unseen over what shows the date, so that keyboards and screen readers know it. */
export function DateTimeButton({ label, value, onChange, dayOnly = false, style, children }: DateTimeProps) {
  return (
    <View style={style}>
      {children}
      <input
        type={dayOnly ? 'date' : 'datetime-local'}
        aria-label={label}
        value={localText(value, dayOnly)}
        max={localText(new Date(), dayOnly)}
        onClick={({ currentTarget }) => currentTarget.showPicker()}
        onChange={({ target }) => {
          const date = new Date(dayOnly ? `${target.value}T00:00` : target.value);
          if (!isNaN(date.getTime())) onChange(new Date(Math.min(date.getTime(), Date.now())));
        }}
        style={{
          position: 'absolute',
          inset: 0,
          width: '100%',
          opacity: 0,
          cursor: 'pointer',
          border: 0,
          fontSize: 16,
        }}
      />
    </View>
  );
}
