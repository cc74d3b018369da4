import { useVideoPlayer, VideoView } from 'expo-video';

import { useStyle } from '../../theme/index.ts';
import { ChatMsgs } from './chatStyles.ts';

/** A film in a message. It plays, again and again, once somebody starts it. */
export default function ChatVideo({ url }: { url: string }) {
  const styles = useStyle(ChatMsgs);
  const player = useVideoPlayer(url, (made) => {
    made.loop = true;
  });
  return <VideoView player={player} nativeControls playsInline contentFit="contain" style={styles.layer} />;
}
