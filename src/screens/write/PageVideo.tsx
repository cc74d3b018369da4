import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { View } from 'react-native';

import { useFilmHeard } from '../../components/moments/useFilmHeard.ts';
import { useSoundAlone } from '../../components/moments/useSoundAlone.ts';
import { watchInView } from '../../device/inView';

/** Browsers take no other measures for their controls. */
const whole = { width: '100%', height: '100%' } as const;

/** The video of a page, with the system's controls. */
export default function PageVideo({ path }: { path: string }) {
  const player = useVideoPlayer(path);
  useFilmHeard(player);
  // Some browsers make the controls as wide as what can be seen of the page while it is turned.
  const box = useRef<ComponentRef<typeof View>>(null);
  useSoundAlone(player, box);
  const [turned, setTurned] = useState(false);
  useEffect(
    () => (box.current && !turned ? watchInView(box.current, (inside) => inside && setTurned(true)) : undefined),
    [turned],
  );
  return (
    <View ref={box} style={whole}>
      <VideoView player={player} nativeControls={turned} playsInline contentFit="contain" style={whole} />
    </View>
  );
}
