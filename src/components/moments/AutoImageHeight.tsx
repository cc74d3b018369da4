import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { _getFileFromS3 } from '../../api/media.ts';
import type { ShownMedia } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { copyAtHand, copyFor, noteCopy } from '../../theme/copies.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { NarevoImageViewer } from './NarevoImageViewer.tsx';
import { measuresOf, noteMeasures } from './proportions.ts';

/** Milliseconds until a picture that can't be loaded is asked for again; its copies may still be in the making. */
const pause = 2500;

interface Props {
  medium: ShownMedia;
  url: string;
  label: string;
  others?: readonly ShownMedia[];
}

/** Tries again until a picture has come. Gives its address, and the number of the try. */
function useTries(url: string, fileName: string | null) {
  const [failed, setFailed] = useState<{ of: string; url: string; tries: number }>();
  const { url: address, tries } = failed?.of === url ? failed : { url, tries: 0 };
  const [waits, setWaits] = useState(false);
  useEffect(() => {
    if (!waits) return undefined;
    const timer = setTimeout(() => {
      void _getFileFromS3(fileName, 'large', 'image').then((fresh) => {
        setWaits(false);
        setFailed({ of: url, url: fresh || address, tries: tries + 1 });
      });
    }, pause);
    return () => clearTimeout(timer);
  }, [waits, fileName, url, address, tries]);
  return { address, tries, again: () => setWaits(true) };
}

/** A whole picture, as wide as its place. A press shows it on the whole screen. */
export function AutoImageHeight({ medium, url, label, others = [] }: Props) {
  const styles = useStyle(Moment);
  const { photo } = useStrings();
  const [measures, setMeasures] = useState(() => measuresOf(medium));
  const [open, setOpen] = useState(false);
  const { address, tries, again } = useTries(url, medium.filename);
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
            noteCopy(copy);
            if (measures) return;
            noteMeasures(medium.filename, source);
            setMeasures(source);
          }}
          onError={again}
          transition={150}
          style={measures ? [styles.photo, { aspectRatio: measures.width / measures.height }] : styles.media}
        />
      </Touch>
      {open && (
        <NarevoImageViewer
          images={[{ url: address, ...measures }]}
          more={others}
          modalVisible
          setModalVisible={setOpen}
          label={label}
        />
      )}
    </View>
  );
}
