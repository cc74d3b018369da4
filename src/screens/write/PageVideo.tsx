import { useVideoPlayer, VideoView } from 'expo-video';

import { useStyle } from '../../theme/index.ts';
import { MomentEditor } from './momentEditorStyles.ts';

/** The video of a page, with the system's controls. */
export default function PageVideo({ path }: { path: string }) {
  const styles = useStyle(MomentEditor);
  const player = useVideoPlayer(path);
  return <VideoView player={player} nativeControls contentFit="cover" style={styles.all} />;
}
