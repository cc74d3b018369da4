import { View } from 'react-native';

import type { DateTimeProps } from './DateTimeButton.tsx';

/** The form of the browser's field: the local time without its zone. */
const localText = (date: Date): string =>
  new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 16);

/** The browser's own field lies unseen over what shows the date, so that keyboards and screen readers know it. */
export function DateTimeButton({ label, value, onChange, style, children }: DateTimeProps) {
  return (
    <View style={style}>
      {children}
      <input
        type="datetime-local"
        aria-label={label}
        value={localText(value)}
        max={localText(new Date())}
        onClick={({ currentTarget }) => currentTarget.showPicker()}
        onChange={({ target }) => {
          const date = new Date(target.value);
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
