import { Image } from 'expo-image';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { goTo, navigation } from '../../navigation/navigation.ts';
import { useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Touch } from '../buttons/Touch.tsx';

/** To the page before; whoever came in by a link and has none gets to the dashboard. */
export const goBack = (): void => (navigation.canGoBack() ? navigation.goBack() : goTo('DashBoard'));

interface Props {
  onPress?: (() => unknown) | null;
  /** On a page that is white in both themes. */
  onWhite?: boolean;
}

export function BackButton({ onPress, onWhite = false }: Props) {
  const { back } = useStrings();
  const { darkMode } = useTheme();
  const turned = useRightToLeft();
  return (
    <Touch
      aria-label={back}
      onPress={onPress ?? goBack}
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <Image
        source={darkMode && !onWhite ? IMAGES.chatBackIconDark : IMAGES.chatBackIconWhite}
        accessibilityLabel=""
        style={{ width: 22, height: 22, transform: [{ scaleX: turned ? -1 : 1 }] }}
      />
    </Touch>
  );
}
