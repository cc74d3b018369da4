import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Animated, Easing } from 'react-native';

import { useMotion } from '../../components/tips/useMotion.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';

/** The assistant's icon. It turns once when the journal opens, and again when ideas have come. */
export function PromptIcon({ busy }: { busy: boolean }) {
  const { actionIcon } = useStyle(StoryDetail);
  const { text } = useTheme();
  const moves = useMotion();
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (busy || !moves) return undefined;
    turn.setValue(0);
    const flip = Animated.timing(turn, {
      toValue: 1,
      duration: 1000,
      easing: Easing.bezier(0.4, 0, 0.2, 1),
      useNativeDriver: false,
    });
    flip.start();
    return () => flip.stop();
  }, [busy, moves, turn]);
  if (busy) return <ActivityIndicator aria-hidden color={text} style={actionIcon} />;
  const rotateY = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View style={{ transform: [{ perspective: 400 }, { rotateY }] }}>
      <Image source={IMAGES.ai_assisted} tintColor={text} accessibilityLabel="" style={actionIcon} />
    </Animated.View>
  );
}
