import { Image } from 'expo-image';
import { lazy, Suspense, useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { getMediaUrlFromStorage } from '../../api/media.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useFileAddress } from '../../components/journals/useKeptFile.ts';
import { measuresOf, noteMeasures } from '../../components/moments/proportions.ts';
import { UploadStrip } from '../../components/moments/UploadStrip.tsx';
import { useTries } from '../../components/moments/useTries.ts';
import { download } from '../../device/download';
import { lazyImport } from '../../device/lazyImport.ts';
import { useStrings } from '../../i18n/index.ts';
import { getAttachmentType } from '../../lib/messages.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { preloadScreen } from '../../navigation/screens.tsx';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { ChatMsgs } from './chatStyles.ts';
import { whole } from './frames.ts';
import type { ChatMessageItem } from './useMessages.ts';

// Players come when there is something to play.
const ChatVideo = lazy(() => lazyImport(() => import('./ChatVideo.tsx')));
const Sound = lazy(() => lazyImport(() => import('../../components/moments/Sound.tsx')));

interface Props {
  message: ChatMessageItem;
  onLongPress: () => unknown;
}

/** The file of a message: a picture, a film, a recording, or the name of anything else. */
export function AttachmentProcessor({ message, onLongPress }: Props) {
  const { filename, attachmentType } = message;
  const shown = {
    image: <Picture message={message} onLongPress={onLongPress} />,
    video: <Film message={message} />,
    audio: <Recording message={message} />,
    doc: <Document message={message} onLongPress={onLongPress} />,
  }[getAttachmentType(filename ?? '', attachmentType)];
  return (
    <View>
      {shown}
      <UploadStrip name={filename} />
    </View>
  );
}

function Picture({ message, onLongPress }: Props) {
  const { channelId, filename, attachmentName, signedFile, waiting } = message;
  const styles = useStyle(ChatMsgs);
  const { photo } = useStrings();
  const stored = useTries(signedFile?.mediumImage ?? '', filename, 'medium');
  const address = useFileAddress(filename, waiting, stored.address);
  const [measures, setMeasures] = useState(() => measuresOf(message));
  useEffect(() => void preloadScreen('ChatMedia'), []);
  const open = () => {
    const chatAsset = (!waiting && signedFile?.originalImage) || address;
    if (chatAsset) goTo('ChatMedia', { chatAsset, fileKey: filename ?? '', groupArn: channelId });
  };
  return (
    <Touch
      aria-label={`${photo}: ${attachmentName ?? ''}`}
      onPress={open}
      onLongPress={onLongPress}
      style={[styles.image, measures && whole(measures, styles.image)]}
    >
      {address ? (
        <Image
          source={address}
          cachePolicy="disk"
          contentFit={measures ? 'contain' : 'cover'}
          accessibilityLabel=""
          transition={150}
          onLoad={({ source }) => {
            if (measures) return;
            noteMeasures(filename, source);
            setMeasures(source);
          }}
          onError={() => {
            if (!waiting) stored.again();
          }}
          style={styles.filled}
        />
      ) : null}
    </Touch>
  );
}

/** Where a stored file can be read, once that is known. */
function useStoredFile({ filename, waiting }: ChatMessageItem, folder = 'chat-assets'): string | undefined {
  const [found, setFound] = useState<string>();
  useEffect(() => {
    if (!filename || waiting) return undefined;
    let wanted = true;
    void getMediaUrlFromStorage(filename, folder).then((url) => wanted && url && setFound(url));
    return () => void (wanted = false);
  }, [filename, waiting, folder]);
  return found;
}

const useFile = (message: ChatMessageItem): string | undefined =>
  useFileAddress(message.filename, message.waiting, useStoredFile(message));

function Film({ message }: { message: ChatMessageItem }) {
  const styles = useStyle(ChatMsgs);
  const url = useFile(message);
  const still = useStoredFile(message, 'video-thumbs');
  const measures = measuresOf(message);
  return (
    <View style={[styles.image, measures && whole(measures, styles.image)]}>
      {/* Not every browser shows something of a film before it plays. */}
      {still && !message.waiting ? (
        <Image source={still} contentFit="contain" accessibilityLabel="" style={styles.layer} />
      ) : null}
      {url ? (
        <Suspense>
          {/* In browsers, a player that is given another address starts by itself, and is heard. */}
          <ChatVideo key={url} url={url} />
        </Suspense>
      ) : null}
    </View>
  );
}

function Recording({ message }: { message: ChatMessageItem }) {
  const styles = useStyle(ChatMsgs);
  const url = useFile(message);
  return (
    <View style={styles.audioCard}>
      {url ? (
        <Suspense>
          <Sound url={url} />
        </Suspense>
      ) : null}
    </View>
  );
}

function Document({ message, onLongPress }: Props) {
  const styles = useStyle(ChatMsgs);
  const { document } = useStrings();
  const url = useFile(message);
  const name = message.attachmentName || message.filename || document;
  const save = async () => {
    if (message.waiting) return;
    try {
      // It may be pressed before it is known where the file lies.
      const address = url ?? (await getMediaUrlFromStorage(message.filename, 'chat-assets'));
      if (!address) throw new Error('the file is not there');
      await download(address, name);
    } catch (error) {
      showFailure(error);
    }
  };
  return (
    <Touch aria-label={`${document}: ${name}`} onPress={save} onLongPress={onLongPress} style={styles.pdfView}>
      <Image source={IMAGES.chatDocIcon} accessibilityLabel="" contentFit="contain" style={styles.pdfImg} />
      <Text numberOfLines={2} style={styles.pdfTitle}>
        {name}
      </Text>
    </Touch>
  );
}
