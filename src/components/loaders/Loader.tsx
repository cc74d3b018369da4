import { ActivityIndicator, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { ProgressRing } from './ProgressRing.tsx';
import { useLate } from './useLate.ts';

interface Props {
  color?: string;
  size?: number | 'small' | 'large';
  /** The part that is done, from 0 to 1: a ring shows it once there is something to show. */
  progress?: number;
}

const HIDDEN = { opacity: 0 };

/** Covers what it stands in, and says that something is on its way. */
export function Loader({ color, size = 45, progress }: Props) {
  const { loading } = useStrings();
  const { accent } = useTheme();
  const { loaderContainer } = useStyle();
  const late = useLate();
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
