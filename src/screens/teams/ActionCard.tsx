import { Image } from 'expo-image';
import { Text, useWindowDimensions, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { COLORS, fittingWords, getFontSize, SPACE, useSizes, useStyle, useTheme } from '../../theme/index.ts';
import { TeamHome } from './teamStyles.ts';

/** What an action looks like: the ground, its words in either theme, and its picture. */
const looks = {
  blue: { ground: 'rgba(35, 163, 221, 0.12)', words: COLORS.primaryColor, dark: '#23A3DD', icon: 'add_member_blue' },
  orange: { ground: 'rgba(255, 124, 86, 0.12)', words: '#B23C17', dark: '#FF9A7A', icon: 'import_member_orange' },
  purple: {
    ground: 'rgba(92, 56, 164, 0.12)',
    words: COLORS.inviteCapsuleColor,
    dark: '#A88BE0',
    icon: 'add_groups_purple',
  },
} as const satisfies Record<string, { ground: string; words: string; dark: string; icon: ImageName }>;

export interface Action {
  look: keyof typeof looks;
  title: string;
  onPress: () => unknown;
}

/** The first cell of the people in a team: what one can add. */
export function ActionCard({ actions }: { actions: readonly Action[] }) {
  const styles = useStyle(TeamHome);
  const { darkMode } = useTheme();
  const column = useWindowDimensions().width / useSizes().getColumnCount() - SPACE.edge;
  const fontSize = fittingWords(
    actions.map(({ title }) => title),
    column - Number(styles.actionIcon.width) - 2 * SPACE.m - SPACE.s,
    getFontSize(14),
  );
  /** Together they are as high as the card of a person beside them. */
  const height = (Number(styles.actions.minHeight) + SPACE.m) / actions.length - SPACE.m;
  return (
    <View style={styles.actions}>
      {actions.map(({ look, title, onPress }) => {
        const { ground, words, dark, icon } = looks[look];
        const color = darkMode ? dark : words;
        return (
          <Touch key={title} onPress={onPress} style={[styles.action, { minHeight: Math.min(76, height) }]}>
            <View style={[styles.tint, { backgroundColor: ground }]} />
            <Image source={IMAGES[icon]} tintColor={color} accessibilityLabel="" style={styles.actionIcon} />
            <Text style={[styles.actionText, { color, fontSize }]}>{title}</Text>
          </Touch>
        );
      })}
    </View>
  );
}
