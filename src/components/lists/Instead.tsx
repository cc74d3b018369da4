import type { ReactElement, ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { failureTexts } from '../../messages/failures.ts';
import { firstShown } from '../../navigation/screens.tsx';
import { useMain } from '../../state/main.ts';
import type { ImageName } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { Plate } from '../background/Plate.tsx';
import MainButton from '../buttons/MainButton.tsx';
import { later } from '../loaders/later.tsx';
import { Loader } from '../loaders/Loader.tsx';

/** Most lists hold something, and all drawings take longer to come than a list. */
const Drawing = later(() => import('./Drawing.tsx'));
firstShown.then(Drawing.fetch).catch(() => undefined);

/** What stands where nothing is yet: a drawing, a sentence that says what will be here, and the way to begin. */
export interface Empty {
  picture: ImageName;
  /** The drawing leaves the room to the ways to begin, or has the page to itself. */
  size?: 'low' | 'high';
  message: string;
  action?: ReactNode;
  /** Comes later than the way to begin, which it doesn't move. */
  below?: ReactNode;
}

interface Props {
  read: { loading: boolean; failed: boolean; again: () => void };
  empty: Empty;
  /** Drawn in place of the ring while the first answer is on its way. */
  placeholder?: ReactElement | undefined;
}

/** Why records can't be read, in short. */
export function useTrouble(): string {
  const offline = useMain(({ netState }) => netState === false);
  return useStrings()[failureTexts[offline ? 'offline' : 'server'].title];
}

/** Stands in the place of records while they are on their way, when they can't be read, and when there are none. */
export function Instead({ read, empty, placeholder }: Props) {
  const styles = useStyle(Page);
  const texts = useStrings();
  const trouble = useTrouble();
  if (read.loading)
    return (
      placeholder ?? (
        <View key="waiting" style={styles.waiting}>
          <Loader />
        </View>
      )
    );
  const { picture, size, message, action, below }: Empty = read.failed
    ? {
        picture: 'no_internet',
        message: trouble,
        action: <MainButton title={texts.tryAgain} onPress={read.again} />,
      }
    : empty;
  return (
    <>
      <View style={[styles.instead, size === 'low' && styles.lowInstead]}>
        <View style={[styles.picture, size && styles[`${size}Picture`]]}>
          <Drawing name={picture} />
        </View>
        <Plate>
          <Text style={[styles.message, size === 'high' && styles.highMessage]}>{message}</Text>
        </Plate>
        {action}
      </View>
      {below}
    </>
  );
}
