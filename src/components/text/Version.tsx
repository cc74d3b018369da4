import Constants from 'expo-constants';
import { Text, type StyleProp, type TextStyle } from 'react-native';

import { env } from '../../device/config.ts';
import { useStrings } from '../../i18n/index.ts';

const { expoConfig } = Constants;
const build = expoConfig?.ios?.buildNumber ?? expoConfig?.android?.versionCode;

/** Which version of the app this is, for whoever asks for help. */
export function Version({ style }: { style: StyleProp<TextStyle> }) {
  const { version } = useStrings();
  return (
    <Text style={style}>
      {`${version} `}
      {env === 'DEV' && 'dev '}
      {expoConfig?.version}
      {build !== undefined && ` (${build})`}
    </Text>
  );
}
