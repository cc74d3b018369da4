import { Image } from 'expo-image';
import { useState } from 'react';
import { View } from 'react-native';

import type { ShownMedia } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { copyAtHand, copyFor, noteCopy } from '../../theme/copies.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { NarevoImageViewer } from './NarevoImageViewer.tsx';
import { measuresOf, noteMeasures, roomFor } from './proportions.ts';
import { useTries } from './useTries.ts';

interface Props {
  medium: ShownMedia;
  url: string;
  label: string;
  others?: readonly ShownMedia[];
}

/** A whole picture, as wide as its place. A press shows it on the whole screen. */
export function AutoImageHeight({ medium, url, label, others = [] }: Props) {
  const styles = useStyle(Moment);
  const { photo } = useStrings();
  const { faint } = useTheme();
  const { filename, waiting } = medium;
  const [found, setFound] = useState({ filename, measures: measuresOf(medium) });
  // Another picture has come in the place of this one.
  if (found.filename !== filename) setFound({ filename, measures: measuresOf(medium) });
  const { measures } = found;
  const [open, setOpen] = useState(false);
  const { address, again } = useTries(url, filename, 'large');
  /** Undefined until one has come, or could not be had. */
  const [seen, setSeen] = useState<boolean>();
  const [atHand] = useState(() => copyAtHand(url));
  const room = measures && roomFor(measures, styles.photo);
  const copy = copyFor(address, Math.min(styles.place.width, room?.maxWidth ?? Infinity), measures);
  return (
    <View>
      <Touch role="button" aria-label={`${photo}: ${label}`} onPress={() => setOpen(true)}>
        <Image
          source={copy}
          placeholder={atHand ?? null}
          placeholderContentFit="cover"
          cachePolicy="disk"
          contentFit="cover"
          accessibilityLabel={label}
          onLoad={({ source }) => {
            setSeen(true);
            noteCopy(copy);
            if (measures) return;
            noteMeasures(filename, source);
            setFound({ filename, measures: source });
          }}
          onError={() => {
            // The one before still stands there.
            setSeen((before) => before ?? false);
            // The server has no copies yet of what is still on its way.
            if (!waiting) again();
          }}
          transition={150}
          style={room ? [styles.photo, room] : styles.media}
        />
        {seen === false && (
          <View style={styles.controls}>
            <Image source={IMAGES.new_color_gallery} tintColor={faint} accessibilityLabel="" style={styles.unseen} />
          </View>
        )}
      </Touch>
      {open && (
        <NarevoImageViewer
          // Measures of a picture that has just come name the address from which it came.
          images={[{ ...measures, url: address }]}
          more={others}
          modalVisible
          setModalVisible={setOpen}
          label={label}
        />
      )}
    </View>
  );
}
