/*
 * Draws the built-in pictures in four titled groups, below a row that shows one picture in four
 * colours of the theme. The records of pictures become lists of name and picture once, when the
 * module loads. Each list is then cut into handfuls, and each handful gets a Near of its own, so
 * that where Near holds back what is out of sight it does so for a whole handful and not for
 * single tiles.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';

import type { Picture } from '../../device/picture.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, FONTS, useTheme } from '../../theme/index.ts';
import { TEAM_BACKGROUNDS } from '../../theme/pickers.ts';
import { BACKGROUNDS } from '../../theme/pictures/backgrounds.ts';
import { DRAWINGS } from '../../theme/pictures/drawings.ts';
import { FLAGS } from '../../theme/pictures/flags.ts';
import { ICONS } from '../../theme/pictures/icons.ts';
import { Near } from './Near';

/**
 * The size is the side of the square in which each picture of the group is drawn.
 */
const group = (title: string, pictures: Readonly<Record<string, Picture>>, size: number) => ({
  title,
  size,
  pictures: Object.entries(pictures),
});

const groups = [
  group('Drawings', DRAWINGS, 160),
  group('Icons', ICONS, 24),
  group('Flags', FLAGS, 48),
  group('Backgrounds', BACKGROUNDS, 120),
];

/** So many pictures are drawn, or left out, together. */
const HANDFUL = 30;
/**
 * Cuts a list into slices of at most HANDFUL. For 65 items, 65 / 30 is rounded up to 3, giving
 * items 0 to 29, 30 to 59 and 60 to 64; an empty list gives no slices. The comma in <Item,> keeps
 * the type parameter from being read as a JSX tag.
 */
const handfuls = <Item,>(items: readonly Item[]) =>
  Array.from({ length: Math.ceil(items.length / HANDFUL) }, (_, at) => items.slice(at * HANDFUL, (at + 1) * HANDFUL));

/**
 * Leads from a picture to its team background. The full picture and the thumbnail both point to
 * the same entry, and a lookup succeeds only with the very value that was stored as key.
 */
const backgrounds = new Map(
  TEAM_BACKGROUNDS.flatMap((entry) => [entry.bg, entry.thumbnail].map((picture) => [picture, entry] as const)),
);

/** Icons stand on white and on black, because half of them are made for one of both. */
function Tile({ name, picture, size }: { name: string; picture: Picture; size: number }) {
  const { darkMode } = useTheme();
  // Decided by the name alone, not by the group the tile stands in, so a name in another group
  // must differ from those of the icons.
  const isIcon = name in ICONS;
  // Each colour here means one copy of the picture. A picture that is not an icon gets a single
  // copy, on the colour its team background has for the current mode, or on none if it is not a
  // team background.
  const behind = isIcon
    ? [COLORS.white, COLORS.black]
    : [backgrounds.get(picture)?.[darkMode ? 'dkbgcolor' : 'bgcolor'] ?? 'transparent'];
  // The minimum of 128 leaves room for the name under small pictures. An icon of 24 with padding 8
  // on each side is 40 wide, so its pair takes 80 and still fits, while a drawing makes its tile
  // 160 wide.
  return (
    <View style={[styles.tile, { width: Math.max(size, 128) }]}>
      <View style={styles.pair}>
        {behind.map((backgroundColor) => (
          <View key={backgroundColor} style={[isIcon && styles.icon, { backgroundColor }]}>
            <Image source={picture} contentFit="contain" style={{ width: size, height: size }} accessibilityLabel="" />
          </View>
        ))}
      </View>
      <Text style={[styles.name, { color: darkMode ? COLORS.white : COLORS.darkGreyTextColor }]}>{name}</Text>
    </View>
  );
}

/** Every built-in picture with its name. */
export function Pictures() {
  // These colours also serve as the keys of the tinted row, so they have to differ from one
  // another.
  const { darkMode, accent, danger, success } = useTheme();
  const color = darkMode ? COLORS.white : COLORS.darkGreyTextColor;

  return (
    <View>
      <View style={styles.group}>
        {[color, accent, danger, success].map((tint) => (
          <Image
            key={tint}
            source={IMAGES.active_home_new}
            tintColor={tint}
            style={styles.tinted}
            accessibilityLabel=""
          />
        ))}
      </View>
      {groups.map(({ title, pictures, size }) => (
        <View key={title}>
          <Text role="heading" aria-level={3} style={[styles.title, { color }]}>
            {title}
          </Text>
          {handfuls(pictures).map((some, at) => (
            <Near key={at}>
              <View style={styles.group}>
                {some.map(([name, picture]) => (
                  <Tile key={name} name={name} picture={picture} size={size} />
                ))}
              </View>
            </Near>
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * Nothing here depends on the mode, so one plain style sheet is enough; text colours are added
 * where the styles are used.
 */
const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 16 },
  title: { fontFamily: FONTS.fontBold, fontSize: 18, paddingHorizontal: 16, paddingTop: 16 },
  tile: { alignItems: 'center', gap: 6 },
  pair: { flexDirection: 'row' },
  icon: { padding: 8 },
  name: { fontFamily: FONTS.fontRegular, fontSize: 11, textAlign: 'center' },
  tinted: { width: 32, height: 32 },
});
