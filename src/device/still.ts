import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { createVideoPlayer } from 'expo-video';
import type { KeptFile } from './upload';

/** A picture from the beginning of a video, to show where the video is not playing. */
export async function takeStill(video: KeptFile): Promise<KeptFile> {
  if (!('uri' in video)) throw new TypeError('phones read videos by their address');
  const player = createVideoPlayer(null);
  try {
    await player.replaceAsync(video.uri);
    const [still] = await player.generateThumbnailsAsync([0.1], { maxWidth: 1600, maxHeight: 1600 });
    if (!still) throw new Error('the video shows nothing');
    const picture = await ImageManipulator.manipulate(still).renderAsync();
    const { uri } = await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.8 });
    return { uri, type: 'image/jpeg' };
  } finally {
    player.release();
  }
}
