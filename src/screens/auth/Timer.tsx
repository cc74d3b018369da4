import { useEffect, useEffectEvent, useState } from 'react';
import { Text } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';

interface Props {
  /** Called once, with false, when the time is over. */
  setVisible: (visible: boolean) => void;
  /** What comes on top of one minute. */
  initialSeconds?: number;
}

const twoDigits = (number: number) => String(number).padStart(2, '0');

/** Counts down beside a control that has to wait. It goes by the clock, so it also runs while the app is away. */
export function Timer({ setVisible, initialSeconds = 0 }: Props) {
  const styles = useStyle(LoginScreen);
  const whole = 60 + initialSeconds;
  const [left, setLeft] = useState(whole);
  const finish = useEffectEvent(() => setVisible(false));
  useEffect(() => {
    const began = Date.now();
    const steps = setInterval(() => {
      const now = whole - Math.round((Date.now() - began) / 1000);
      setLeft(now);
      if (now >= 0) return;
      clearInterval(steps);
      finish();
    }, 1000);
    return () => clearInterval(steps);
  }, [whole]);
  return left > 0 ? (
    <Text style={styles.resendDisabledText}>{` ${twoDigits(Math.floor(left / 60))}:${twoDigits(left % 60)}`}</Text>
  ) : null;
}
