import { Image } from 'expo-image';
import type { CountryCode } from 'libphonenumber-js/min';
import { Suspense, use } from 'react';
import { View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { LoginScreen } from './authStyles.ts';

type Flags = Partial<Record<string, string>>;
let loading: Promise<Flags> | undefined;

/** All flags come together, once somebody types a number; without them the calling codes do. */
function flags(): Promise<Flags> {
  loading ??= import('country-flag-icons/string/3x2').catch((error: unknown) => {
    console.warn('The flags cannot be fetched.', error);
    loading = undefined;
    return {};
  });
  return loading;
}

function Picture({ country }: { country: CountryCode }) {
  const styles = useStyle(LoginScreen);
  const flag = use(flags())[country];
  return flag ? (
    <Image source={icon(flag, 'none')} accessibilityLabel="" contentFit="cover" style={styles.flag} />
  ) : (
    <View style={styles.flag} />
  );
}

export function Flag({ country }: { country: CountryCode }) {
  const styles = useStyle(LoginScreen);
  return (
    <Suspense fallback={<View style={styles.flag} />}>
      <Picture country={country} />
    </Suspense>
  );
}
