import { Image, type ImageStyle } from 'expo-image';
import { useMemo } from 'react';
import { View, type StyleProp } from 'react-native';

import { copyAtHand, copyFor, noteCopy } from '../../theme/copies.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { StoryCard } from '../../theme/sheets/Book.ts';
import { coverTintOf } from '../avatar/initials.ts';
import { useFileAddress } from './useKeptFile.ts';

/** What a cover needs to know of its journal. */
export interface Covered {
  id?: string | null;
  /** The picked cover, or the journal's first photo while there is none. One address leads to each of its sizes. */
  signedImage?: { largeImage?: string | null; mediumImage?: string | null; smallImage?: string | null } | null;
  /** The picked cover, by the name of its file. */
  filename?: string | null;
  /** Its copy on this device, while the server doesn't have it. */
  waiting?: string;
}

/** Where a journal's picture can be read, if it has one. */
export function useCoverAddress({ filename, waiting, signedImage }: Covered): string | undefined {
  const { largeImage, mediumImage, smallImage } = signedImage ?? {};
  return useFileAddress(filename, waiting, mediumImage ?? smallImage ?? largeImage);
}

interface Props {
  journal: Covered;
  style?: StyleProp<ImageStyle>;
  /** How wide the place is that the picture fills, or its height where that is more, in points. */
  place: number;
  /** Takes any copy that has been on the screen before: it can be drawn with the page itself. */
  atOnce?: boolean;
}

/** A journal's picture, filling the place that `style` gives it; without any photo the drawing of a page on its own colour. */
export function Cover({ journal, style, place, atOnce = false }: Props) {
  const { blank, drawing, photo } = useStyle(StoryCard);
  const { darkMode } = useTheme();
  const address = useCoverAddress(journal);
  const atHand = useMemo(() => (atOnce && address ? copyAtHand(address) : undefined), [atOnce, address]);
  const source = atHand ?? (address && copyFor(address, place));
  if (!source) {
    const [pale, deep] = coverTintOf(journal.id ?? '');
    return (
      <View aria-hidden style={[blank, { backgroundColor: darkMode ? `${deep}80` : pale }, style]}>
        <Image source={HOME.emptyCover} accessibilityLabel="" contentFit="contain" style={drawing} />
      </View>
    );
  }
  return (
    <Image
      source={source}
      recyclingKey={journal.id ?? null}
      cachePolicy="disk"
      accessibilityLabel=""
      contentFit="cover"
      {...(atOnce && { priority: 'high' })}
      onLoad={() => noteCopy(source)}
      style={[photo, style]}
    />
  );
}
