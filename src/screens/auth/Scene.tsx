/*
 * Draws the artwork and the welcome around the sign-in pages, shared out so that a picture shows
 * only once. BesideScene sets the wide drawing next to its children in a largeTablet window, and
 * otherwise hands them back as they are. Greeting shows the narrow drawing in the other windows,
 * above its sentence. Both look in one table by the scene's name, where index 0 is the narrow
 * picture and index 1 the wide one.
 */
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useKeyboardShown } from '../../device/keyboard';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useDeviceClass, useStyle, useTheme } from '../../theme/index.ts';
import { LoginScreen } from './authStyles.ts';

/** The drawing of each way in: one for narrow windows, one for wide ones. */
const drawings = {
  door: ['share_to_the_world_ios', 'share_to_the_world_iPad'],
  signup: ['create_story_ios', 'create_story_iPad'],
  login: ['add_moments_ios', 'add_moments_iPad'],
} satisfies Record<string, [ImageName, ImageName]>;

/**
 * Follows the keys of the table, so a new row there is a new scene here.
 */
export type Scene = keyof typeof drawings;

/** A wide window gives one half to the drawing. */
export function BesideScene({ scene, children }: { scene?: Scene | undefined; children: ReactNode }) {
  const styles = useStyle(LoginScreen);
  const { darkMode } = useTheme();
  // The hook stands first in the condition so that it runs on every render; behind `!scene ||` it
  // would be skipped whenever no scene is given.
  if (useDeviceClass() !== 'largeTablet' || !scene) return children;
  return (
    <View style={styles.halves}>
      <LinearGradient colors={darkMode ? ['#17132B', '#07161F'] : ['#EFEBFA', '#E0F0FA']} style={styles.half}>
        <Image
          source={IMAGES[drawings[scene][1]]}
          accessibilityLabel=""
          contentFit="contain"
          style={styles.wideScene}
        />
      </LinearGradient>
      <View style={{ width: '50%' }}>{children}</View>
    </View>
  );
}

/** Welcomes people with a drawing, which gives way to the keyboard, and one sentence. */
export function Greeting({ scene }: { scene: Scene }) {
  const styles = useStyle(LoginScreen);
  const texts = useStrings();
  // Has to test for the same class as BesideScene, or a window would get both drawings or neither.
  const beside = useDeviceClass() === 'largeTablet';
  const typing = useKeyboardShown();
  // At the door the logo shows at every width and the sentence is the page's heading; elsewhere
  // the logo needs a wide window.
  const atDoor = scene === 'door';
  return (
    <View style={styles.greeting}>
      {!beside && !typing && (
        <Image
          source={IMAGES[drawings[scene][0]]}
          accessibilityLabel=""
          contentFit="contain"
          style={[styles.scene, atDoor && styles.sceneAtDoor]}
        />
      )}
      {(beside || atDoor) && (
        <Image source={IMAGES.narevo_logo_prod} accessibilityLabel="Narevo" contentFit="contain" style={styles.logo} />
      )}
      <Text {...(atDoor && { role: 'heading', 'aria-level': 1 })} style={styles.centredText}>
        {texts.everyoneHasStory}
        {'\n'}
        <Text style={styles.motto}>{texts.shareYours}</Text>
      </Text>
    </View>
  );
}
