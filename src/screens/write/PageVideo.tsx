import { useVideoPlayer, VideoView } from 'expo-video';

/** Browsers take no other measures for their controls. */
const whole = { width: '100%', height: '100%' } as const;

/** The video of a page, with the system's controls. */
export default function PageVideo({ path }: { path: string }) {
  const player = useVideoPlayer(path);
  return <VideoView player={player} nativeControls playsInline contentFit="contain" style={whole} />;
}
