import { Image } from 'expo-image';
import { Text, View } from 'react-native';

import type { Theme } from '../../api/ebooks.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { optionsOf } from '../../lib/ebooks.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { Themes } from './themeStyles.ts';

interface Props {
  theme: Theme;
  /** The person has it already, or never pays. */
  owned: boolean;
  onPress: () => unknown;
}

/** The cover of a design, with what it costs. */
export function EBookSelection({ theme, owned, onPress }: Props) {
  const texts = useStrings();
  const styles = useStyle(Themes);
  const { isPremium, upcoming } = optionsOf(theme);
  const state = upcoming ? texts.comingSoon : isPremium ? texts.premium : undefined;
  return (
    <Touch
      role="link"
      aria-label={[theme.themeName, state].filter(Boolean).join(', ')}
      onPress={onPress}
      style={styles.card}
    >
      <Image
        source={theme.coverImage}
        accessibilityLabel=""
        contentFit="cover"
        style={[styles.cover, upcoming && styles.later]}
      />
      {isPremium && !owned && !upcoming && (
        <View style={styles.middle}>
          <View style={styles.disc}>
            <Image source={IMAGES.invite_star} accessibilityLabel="" style={styles.star} />
          </View>
        </View>
      )}
      {state && (
        <View style={styles.ribbon}>
          <Image
            source={upcoming ? IMAGES.comingsoon_icon : IMAGES.premium_icon}
            accessibilityLabel=""
            contentFit="fill"
            style={styles.ribbonGround}
          />
          <Text style={styles.ribbonText}>{state}</Text>
        </View>
      )}
    </Touch>
  );
}
