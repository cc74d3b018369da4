/*
 * Shows the app's version in small print, with a mark for the DEV environment and the build in
 * brackets.
 */
import Constants from 'expo-constants';
import { Text } from 'react-native';

import { env } from '../../app/config.ts';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { LoginScreen } from '../../theme/sheets/LoginScreen.ts';

const { expoConfig } = Constants;
/**
 * The iOS number wins where both are set. Version 1.2.0 with build 7 reads "1.2.0 (7)"; with
 * neither number the brackets are left out.
 */
const build = expoConfig?.ios?.buildNumber ?? expoConfig?.android?.versionCode;

/** Which version of the app this is, for whoever asks for help. */
export function Version() {
  const { version } = useStrings();
  return (
    <Text style={useStyle(LoginScreen).small}>
      {version}
      {env === 'DEV' && 'dev '}
      {expoConfig?.version}
      {build !== undefined && ` (${build})`}
    </Text>
  );
}
