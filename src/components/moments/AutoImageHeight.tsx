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
import { measuresOf, noteMeasures } from './proportions.ts';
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
  const [measures, setMeasures] = useState(() => measuresOf(medium));
  const [open, setOpen] = useState(false);
  const { address, tries, again } = useTries(url, medium.filename, 'large');
  const [unseen, setUnseen] = useState(false);
  const [atHand] = useState(() => copyAtHand(url));
  const copy = copyFor(address, styles.place.width, measures);
  return (
    <View>
      <Touch role="button" aria-label={`${photo}: ${label}`} onPress={() => setOpen(true)}>
        <Image
          key={tries}
          source={copy}
          placeholder={atHand ?? null}
          placeholderContentFit="cover"
          cachePolicy="disk"
          contentFit="cover"
          accessibilityLabel={label}
          onLoad={({ source }) => {
            setUnseen(false);
            noteCopy(copy);
            if (measures) return;
            noteMeasures(medium.filename, source);
            setMeasures(source);
          }}
          onError={() => {
            setUnseen(true);
            // The server has no copies yet of what is still on its way.
            if (!medium.waiting) again();
          }}
          transition={150}
          style={measures ? [styles.photo, { aspectRatio: measures.width / measures.height }] : styles.media}
        />
        {unseen && (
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
