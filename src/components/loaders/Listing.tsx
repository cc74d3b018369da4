import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useStrings } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { Journal } from '../../theme/sheets/Journal.ts';
import MainButton from '../buttons/MainButton.tsx';
import { Loader } from './Loader.tsx';

interface Props {
  list: { items: readonly unknown[]; loading: boolean; failed: boolean; again: () => void };
  /** What an empty list says, with its picture, and what can be done about it. */
  empty: { picture: ImageName; message: string; action?: ReactNode };
  children: ReactNode;
}

/** A list, or what stands in its place while it loads, when it could not be loaded, and when there is nothing in it. */
export function Listing({ list, empty, children }: Props) {
  const texts = useStrings();
  const styles = useStyle(Journal);
  if (list.items.length) return children;
  if (list.loading)
    return (
      <View style={styles.empty}>
        <Loader />
      </View>
    );
  const { picture, message, action } = list.failed
    ? {
        picture: 'no_internet' as const,
        message: texts.somethingWrong,
        action: <MainButton title={texts.tryAgain} onPress={list.again} />,
      }
    : empty;
  return (
    <View style={styles.empty}>
      <Image source={IMAGES[picture]} accessibilityLabel="" contentFit="contain" style={styles.picture} />
      <Text style={styles.message}>{message}</Text>
      {action}
    </View>
  );
}
