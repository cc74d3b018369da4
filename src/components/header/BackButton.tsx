import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { goTo, move, navigation } from '../../navigation/navigation.ts';
import { useTheme } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { IconButton } from '../buttons/IconButton.tsx';

/** To the page before; whoever came in by a link and has none gets to the dashboard. */
export const goBack = (): void => (navigation.canGoBack() ? move(() => navigation.goBack()) : goTo('DashBoard'));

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
    <IconButton
      icon={darkMode && !onWhite ? HOME.chatBackIconDark : HOME.chatBackIconWhite}
      size={18}
      label={back}
      onPress={onPress ?? goBack}
      iconStyle={{ transform: [{ scaleX: turned ? -1 : 1 }] }}
    />
  );
}
