import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { linkTo } from './link';
import { LinkCard as looks } from './linkCardStyles.ts';
import { firstLink, previewOf, type LinkPreview } from './preview.ts';

interface Place {
  /** As part of another person's bubble, or of one's own. */
  leftChat?: boolean;
  rightChat?: boolean;
}

/** What a page says about itself. A press opens it. */
export function LinkCard({ preview, leftChat, rightChat }: Place & { preview: LinkPreview }) {
  const styles = useStyle(looks);
  const { url, title, description, siteName, images } = preview;
  return (
    <View style={rightChat ? styles.ownBubble : leftChat ? styles.bubble : styles.place}>
      <Pressable {...linkTo(url)} style={styles.card}>
        <Image source={images[0]} contentFit="cover" style={styles.picture} accessibilityLabel="" />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {description ? (
            <Text numberOfLines={2} style={styles.description}>
              {description}
            </Text>
          ) : null}
          <Text numberOfLines={1} style={styles.site}>
            {siteName}
          </Text>
        </View>
      </Pressable>
    </View>
  );
}

/** While somebody types an address, every letter makes another one. */
const TYPING = 800;

/** A card for the first link in a text, which may be rich. There is none for a page that doesn't name its site. */
export function LinkPreviewer({ text, ...place }: Place & { text: string }) {
  const url = firstLink(text);
  const [first] = useState(url);
  const [found, setFound] = useState<{ url: string; preview: LinkPreview | null }>();

  useEffect(() => {
    if (!url) return;
    let wanted = true;
    const ask = () =>
      void previewOf(url).then((preview) => {
        if (wanted) setFound({ url, preview });
      });
    const waiting = setTimeout(ask, url === first ? 0 : TYPING);
    return () => {
      wanted = false;
      clearTimeout(waiting);
    };
  }, [url, first]);

  const preview = found?.url === url ? found?.preview : null;
  return preview?.siteName ? <LinkCard preview={preview} {...place} /> : null;
}
