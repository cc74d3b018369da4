import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { useKeptFile } from '../../components/journals/useKeptFile.ts';
import { useStrings } from '../../i18n/index.ts';
import { useStore } from '../../state/store.ts';
import { PendingContext } from '../../sync/pending.ts';
import type { QueuedMediaUpload } from '../../sync/queue.ts';
import { useUploading, useUploadingName } from '../../sync/uploading.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { MediaProgress } from './myStoriesStyles.ts';

/** Milliseconds that an upload takes before it is worth a word; the word stays as long between two files. */
const steady = 600;

/** The file on its way to the server, once it takes a while. */
function useSlowUpload(): QueuedMediaUpload | undefined {
  const name = useUploadingName();
  const upload = useStore(PendingContext, ({ uploads }) => uploads.find(({ mediaName }) => mediaName === name));
  const [shown, setShown] = useState<QueuedMediaUpload>();
  useEffect(() => {
    const timer = setTimeout(() => setShown(upload), steady);
    return () => clearTimeout(timer);
  }, [upload]);
  return shown;
}

/** Tells at home that the files of a moment are still being saved. */
export default function MediaProgressor() {
  const upload = useSlowUpload();
  return upload ? <Card upload={upload} /> : null;
}

function Card({ upload: { mediaName, mediaUrl, mediatype } }: { upload: QueuedMediaUpload }) {
  const styles = useStyle(MediaProgress);
  const texts = useStrings();
  const share = useUploading(mediaName) ?? 1;
  const percent = Math.round(share * 100);
  const picture = useKeptFile(mediatype === 'image' ? mediaUrl : undefined);
  const mark = { video: IMAGES.createVideoIcon, sound: IMAGES.createAudioIcon }[mediatype];
  return (
    <View style={styles.place}>
      <View style={styles.card}>
        <View style={styles.thumbnail}>
          <Image
            source={mark ?? picture}
            accessibilityLabel=""
            contentFit={mark ? 'contain' : 'cover'}
            style={mark ? styles.mark : styles.photo}
          />
        </View>
        <View style={styles.words}>
          <Text style={styles.title}>{texts.uploading}</Text>
          <View
            role="progressbar"
            aria-label={texts.uploading}
            aria-valuemin={0}
            aria-valuemax={100}
            aria-valuenow={percent}
            style={styles.track}
          >
            <View style={[styles.done, { width: `${percent}%` }]} />
          </View>
          <Text numberOfLines={1} style={styles.note}>
            {texts.uploadNote}
          </Text>
        </View>
      </View>
    </View>
  );
}
