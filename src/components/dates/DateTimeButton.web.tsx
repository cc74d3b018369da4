import { useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import type { DateTimeProps } from './DateTimeButton.tsx';

/** The form of the browser's field: the local time, or only its day, without a zone. */
const localText = (date: Date, dayOnly: boolean): string =>
  new Date(date.getTime() - date.getTimezoneOffset() * 60_000).toISOString().slice(0, dayOnly ? 10 : 16);

/** Phones ask for day and time in a window of their own. Some browsers on computers have none for times: there people type. */
const isTyped = (): boolean => !matchMedia('(pointer: coarse)').matches;

/** The browser's own field lies over what shows the date, unseen until somebody types into it. */
export function DateTimeButton({
  label,
  value,
  empty = false,
  onChange,
  dayOnly = false,
  style,
  children,
}: DateTimeProps) {
  const field = useRef<HTMLInputElement>(null);
  const [inside, setInside] = useState(false);
  const seen = inside && !dayOnly && isTyped();
  const text = empty ? '' : localText(value, dayOnly);
  // Firefox empties the whole field when half a date is written back to it.
  useLayoutEffect(() => {
    if (!inside && field.current) field.current.value = text;
  }, [inside, text]);
  return (
    <View style={style}>
      {children}
      <input
        ref={field}
        type={dayOnly ? 'date' : 'datetime-local'}
        aria-label={label}
        max={localText(new Date(), dayOnly)}
        onClick={({ currentTarget }) => currentTarget.showPicker()}
        onFocus={() => setInside(true)}
        onBlur={() => setInside(false)}
        onChange={({ target }) => {
          const date = new Date(dayOnly ? `${target.value}T00:00` : target.value);
          if (!isNaN(date.getTime())) onChange(new Date(Math.min(date.getTime(), Date.now())));
        }}
        style={{
          position: 'absolute',
          insetBlock: 0,
          insetInlineStart: 0,
          width: seen ? 'max-content' : '100%',
          minWidth: '100%',
          opacity: seen ? 1 : 0,
          paddingInline: 12,
          borderRadius: 16,
          cursor: 'pointer',
          border: 0,
          fontSize: 16,
        }}
      />
    </View>
  );
}
