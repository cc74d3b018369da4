import { useEffect, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { ProgressRing } from './ProgressRing.tsx';

interface Props {
  color?: string;
  size?: number | 'small' | 'large';
  /** The part that is done, from 0 to 1: a ring shows it once there is something to show. */
  progress?: number;
}

/** Milliseconds: what takes less is done before anybody wonders, and needs no sign. */
const SOON = 300;

const HIDDEN = { opacity: 0 };

/** Covers what it stands in, and says that something is on its way. */
export function Loader({ color, size = 45, progress }: Props) {
  const { loading } = useStrings();
  const { accent } = useTheme();
  const { loaderContainer } = useStyle();
  const [late, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), SOON);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={loaderContainer}>
      {progress ? (
        <ProgressRing progress={progress} />
      ) : (
        <ActivityIndicator aria-label={loading} color={color ?? accent} size={size} style={!late && HIDDEN} />
      )}
    </View>
  );
}
