import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { Pressable, Text, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { useInsets } from '../../components/sheets/insets';
import { tutorialVideo } from '../../device/config.ts';
import { getLanguage, useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useStyle } from '../../theme/index.ts';
import { IntroVideoPlayer as looks } from '../../theme/sheets/WelcomeSwiper.ts';

/** Shows how a journal is made. It leaves by itself at the end, and before that by a press anywhere. */
export default function IntroVideoPlayer() {
  const styles = useStyle(looks);
  const { settingsHowCreateStory, skipButton } = useStrings();
  const { top } = useInsets();
  const player = useVideoPlayer(tutorialVideo(getLanguage()), (made) => {
    // It has no sound, and browsers let only silent videos begin by themselves.
    made.muted = true;
  });
  // A browser can only play what is on the page already.
  useEffect(() => player.play(), [player]);
  useEventListener(player, 'playToEnd', goBack);
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status !== 'error') return;
    goBack();
    showFailure('server');
  });
  return (
    <View style={styles.page}>
      <Pressable accessible={false} tabIndex={-1} onPress={goBack} style={styles.backgroundVideo}>
        <VideoView
          player={player}
          nativeControls={false}
          playsInline
          contentFit="contain"
          accessibilityLabel={settingsHowCreateStory}
          style={styles.backgroundVideo}
        />
      </Pressable>
      <Touch onPress={goBack} style={[styles.skipView, { top: top + 12 }]}>
        <Text style={styles.skipText}>{skipButton}</Text>
      </Touch>
    </View>
  );
}
