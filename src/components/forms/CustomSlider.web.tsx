import { useState, type SyntheticEvent } from 'react';
import { Text, View } from 'react-native';

import { useRightToLeft } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import type { CustomSliderProps } from './CustomSlider';
import { Form } from './formStyles.ts';

const thumb = 'appearance:none;width:20px;height:20px;border:0;border-radius:10px;background:#23A3DD';
/** A browser draws its parts only after rules of a sheet. */
const rules = `.slider::-webkit-slider-thumb{${thumb}}.slider::-moz-range-thumb{${thumb}}`;

/** The browser's own slider, which keyboards and screen readers know, drawn as on phones. */
export function CustomSlider({ title, currentSliderValue, setSliderValue }: CustomSliderProps) {
  const styles = useStyle(Form);
  const end = useRightToLeft() ? 'left' : 'right';
  const [shown, setShown] = useState({ value: currentSliderValue, from: currentSliderValue });
  // A value that comes from elsewhere takes the place of the one under the finger.
  if (shown.from !== currentSliderValue) setShown({ value: currentSliderValue, from: currentSliderValue });
  const finish = ({ currentTarget }: SyntheticEvent<HTMLInputElement>) => {
    const value = currentTarget.valueAsNumber;
    if (value !== currentSliderValue) setSliderValue(value);
  };
  const done = `${shown.value * 10}%`;
  return (
    <View style={styles.slider}>
      <style href="slider" precedence="default">
        {rules}
      </style>
      <Text aria-hidden style={styles.sliderTitle}>
        {title}
      </Text>
      <input
        type="range"
        className="slider"
        aria-label={title}
        min={0}
        max={10}
        step={1}
        value={shown.value}
        onChange={({ target }) => setShown({ ...shown, value: target.valueAsNumber })}
        onPointerUp={finish}
        onKeyUp={finish}
        style={{
          appearance: 'none',
          width: '100%',
          height: 44,
          margin: 0,
          background: `linear-gradient(to ${end}, #23A3DD ${done}, #B4DEF2 ${done}) center / 100% 3px no-repeat`,
          cursor: 'pointer',
        }}
      />
    </View>
  );
}
