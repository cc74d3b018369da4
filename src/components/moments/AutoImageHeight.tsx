import { Image } from 'expo-image';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { _getFileFromS3 } from '../../api/media.ts';
import { useStrings } from '../../i18n/index.ts';
import type { ShownMedia } from '../../graphql/records.ts';
import { useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { Touch } from '../buttons/Touch.tsx';
import { NarevoImageViewer } from './NarevoImageViewer.tsx';

/** Milliseconds until a picture that can't be loaded is asked for again; its copies may still be in the making. */
const pause = 2500;

interface Props {
  url: string;
  fileName: string;
  label: string;
  others?: readonly ShownMedia[];
}

/** A picture as wide as its place and as high as it is. A press shows it on the whole screen. */
export function AutoImageHeight({ url, fileName, label, others = [] }: Props) {
  const styles = useStyle(Moment);
  const { photo } = useStrings();
  const [proportions, setProportions] = useState<number>();
  const [renewed, setRenewed] = useState<{ of: string; url: string }>();
  const [open, setOpen] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const address = renewed?.of === url ? renewed.url : url;
  const renew = () => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      void _getFileFromS3(fileName, 'medium', 'image').then((fresh) => fresh && setRenewed({ of: url, url: fresh }));
    }, pause);
  };
  return (
    <View>
      <Touch role="button" aria-label={`${photo}: ${label}`} onPress={() => setOpen(true)}>
        <Image
          source={address}
          cachePolicy="disk"
          contentFit="cover"
          accessibilityLabel={label}
          onLoad={({ source }) => setProportions(source.width / source.height)}
          onError={renew}
          transition={150}
          style={[styles.media, proportions !== undefined && { height: undefined, aspectRatio: proportions }]}
        />
      </Touch>
      {open && (
        <NarevoImageViewer
          images={[{ url: address }]}
          more={others}
          modalVisible
          setModalVisible={setOpen}
          label={label}
        />
      )}
    </View>
  );
}
