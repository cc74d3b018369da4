import { useVideoPlayer, VideoView } from 'expo-video';
import { useRef, type ComponentRef } from 'react';
import { View } from 'react-native';

import { useFilmHeard } from '../../components/moments/useFilmHeard.ts';
import { useSoundAlone } from '../../components/moments/useSoundAlone.ts';
import { useStyle } from '../../theme/index.ts';
import { ChatMsgs } from './chatStyles.ts';

/** A film in a message. It plays, again and again, once somebody starts it; a `small` one only shows which it is. */
export default function ChatVideo({ url, small = false }: { url: string; small?: boolean }) {
  const styles = useStyle(ChatMsgs);
  const player = useVideoPlayer(url, (made) => {
    made.loop = true;
  });
  useFilmHeard(player);
  const box = useRef<ComponentRef<typeof View>>(null);
  useSoundAlone(player, box);
  return (
    <View ref={box} style={styles.layer}>
      <VideoView
        player={player}
        nativeControls={!small}
        playsInline
        contentFit={small ? 'cover' : 'contain'}
        style={styles.layer}
      />
    </View>
  );
}
