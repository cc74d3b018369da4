import Slider from '@react-native-community/slider';
import { Text, View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Form } from './formStyles.ts';

export interface CustomSliderProps {
  title: string;
  /** From 0 to 10. */
  currentSliderValue: number;
  /** Called when a slide has ended. */
  setSliderValue: (value: number) => void;
}

/** A slider under its title. */
export function CustomSlider({ title, currentSliderValue, setSliderValue }: CustomSliderProps) {
  const styles = useStyle(Form);
  return (
    <View style={styles.slider}>
      <Text aria-hidden style={styles.sliderTitle}>
        {title}
      </Text>
      <Slider
        accessibilityLabel={title}
        tapToSeek
        minimumValue={0}
        maximumValue={10}
        step={1}
        value={currentSliderValue}
        onSlidingComplete={setSliderValue}
        minimumTrackTintColor="#23A3DD"
        maximumTrackTintColor="#B4DEF2"
        thumbTintColor="#23A3DD"
        style={{ height: 44 }}
      />
    </View>
  );
}
