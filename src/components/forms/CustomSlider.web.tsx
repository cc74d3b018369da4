import { useState, type SyntheticEvent } from 'react';
import { Text, View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import type { CustomSliderProps } from './CustomSlider';
import { Form } from './formStyles.ts';

/** The browser's own slider, which keyboards and screen readers know. */
export function CustomSlider({ title, currentSliderValue, setSliderValue }: CustomSliderProps) {
  const styles = useStyle(Form);
  const [shown, setShown] = useState({ value: currentSliderValue, from: currentSliderValue });
  // A value that comes from elsewhere takes the place of the one under the finger.
  if (shown.from !== currentSliderValue) setShown({ value: currentSliderValue, from: currentSliderValue });
  const finish = ({ currentTarget }: SyntheticEvent<HTMLInputElement>) => {
    const value = currentTarget.valueAsNumber;
    if (value !== currentSliderValue) setSliderValue(value);
  };
  return (
    <View style={styles.slider}>
      <Text aria-hidden style={styles.sliderTitle}>
        {title}
      </Text>
      <input
        type="range"
        aria-label={title}
        min={0}
        max={10}
        step={1}
        value={shown.value}
        onChange={({ target }) => setShown({ ...shown, value: target.valueAsNumber })}
        onPointerUp={finish}
        onKeyUp={finish}
        style={{
          width: '100%',
          height: 44,
          margin: 0,
          accentColor: '#23A3DD',
          colorScheme: 'light',
          cursor: 'pointer',
        }}
      />
    </View>
  );
}
