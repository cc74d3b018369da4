import { Text, View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Form } from '../../theme/sheets/Form.ts';
import type { CustomSliderProps } from './CustomSlider';

/** The browser's own slider, which keyboards and screen readers know. */
export function CustomSlider({ title, currentSliderValue, setSliderValue }: CustomSliderProps) {
  const styles = useStyle(Form);
  return (
    <View style={styles.slider}>
      <Text aria-hidden style={styles.sliderTitle}>
        {title}
      </Text>
      <input
        // A value that comes from elsewhere begins anew.
        key={currentSliderValue}
        type="range"
        aria-label={title}
        min={0}
        max={10}
        step={1}
        defaultValue={currentSliderValue}
        onPointerUp={({ currentTarget }) => setSliderValue(currentTarget.valueAsNumber)}
        onKeyUp={({ currentTarget }) => setSliderValue(currentTarget.valueAsNumber)}
        style={{ width: '100%', height: 44, margin: 0, accentColor: '#23A3DD', cursor: 'pointer' }}
      />
    </View>
  );
}
