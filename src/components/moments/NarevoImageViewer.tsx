import { Image } from 'expo-image';
import { useEffect, useRef, useState, type ComponentRef } from 'react';
import { FlatList, ScrollView, View } from 'react-native';

import type { Measures } from '../../../schema/media.ts';
import type { ShownMedia } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { copyAtHand, copyFor } from '../../theme/copies.ts';
import { IMAGES } from '../../theme/images.ts';
import { COLORS, useStyle } from '../../theme/index.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { useFrame } from '../../theme/sizes.ts';
import { IconButton } from '../buttons/IconButton.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { Above } from '../sheets/Above';
import { useInsets } from '../sheets/insets';
import { useArrived } from '../sheets/useArrived.ts';
import { useMediaAddress } from './mediaAddress.ts';
import { measuresOf } from './proportions.ts';

interface Props<Item> {
  images: readonly ({ url: string } & Partial<Measures>)[];
  /** Further pictures of the same moment, whose addresses are still to be found. */
  more?: readonly ShownMedia[];
  modalVisible: boolean;
  setModalVisible: (visible: boolean) => void;
  label: string;
  /** Handed to `callback` when the close button is pressed. */
  item?: Item;
  callback?: (item: Item) => void;
}

/** Pictures on the whole screen, one beside the other. A press brings one closer, a swipe leads to the next. */
export function NarevoImageViewer<Item>(props: Props<Item>) {
  const { images, more = [], modalVisible, setModalVisible, label, item, callback } = props;
  const styles = useStyle(Moment);
  const { close } = useStrings();
  const { top } = useInsets();
  const { width, height } = useFrame();
  if (!modalVisible) return null;
  const leave = () => setModalVisible(false);
  const pages = [
    ...images.map(({ url, ...measures }) => <Page key={url} url={url} label={label} {...measures} />),
    ...more.map((medium) => <Stored key={medium.id} medium={medium} label={label} />),
  ];
  return (
    <Above label={label} onBack={leave}>
      <View style={styles.viewer}>
        <IconButton
          icon={IMAGES.close}
          tintColor={COLORS.white}
          size={20}
          label={close}
          style={[styles.close, { top: top + 4 }]}
          onPress={() => {
            if (item !== undefined) callback?.(item);
            leave();
          }}
        />
        <FlatList
          data={pages}
          horizontal
          pagingEnabled
          keyExtractor={(_, index) => String(index)}
          showsHorizontalScrollIndicator={false}
          renderItem={({ item: page }) => <View style={{ width, height }}>{page}</View>}
        />
      </View>
    </Above>
  );
}

function Stored({ medium, label }: { medium: ShownMedia; label: string }) {
  const url = useMediaAddress(medium);
  return url ? <Page url={url} label={label} {...measuresOf(medium)} /> : null;
}

/** How much closer a press brings a picture. Two fingers do as they like. */
const closer = 2.5;
/** A long scan or panorama fills the window then. */
const closest = 8;

interface PageProps extends Partial<Measures> {
  url: string;
  label: string;
}

function Page({ url, label, width: across, height: down }: PageProps) {
  const styles = useStyle(Moment);
  const { width, height } = useFrame();
  const [near, setNear] = useState(false);
  const arrived = useArrived();
  const sideways = useRef<ComponentRef<typeof ScrollView>>(null);
  const upwards = useRef<ComponentRef<typeof ScrollView>>(null);
  const picture = across && down ? { width: across, height: down } : undefined;
  const fit = picture ? Math.min(width / picture.width, height / picture.height) : 1;
  const whole = { width: (picture?.width ?? width) * fit, height: (picture?.height ?? height) * fit };
  const filling = Math.min(closest, Math.max(width / whole.width, height / whole.height));
  const size = near ? Math.max(closer, filling) : 1;
  const room = { width: Math.max(width, whole.width * size), height: Math.max(height, whole.height * size) };
  // Long ones are read from their beginning, of others one sees the middle first.
  const isLong = Math.max(whole.width, whole.height) > 2.5 * Math.min(whole.width, whole.height);
  const [x, y] = isLong ? [0, 0] : [(room.width - width) / 2, (room.height - height) / 2];
  useEffect(() => {
    sideways.current?.scrollTo({ x, animated: false });
    upwards.current?.scrollTo({ y, animated: false });
  }, [near, x, y]);
  // The copy that was pressed is there at once, and the better ones come over it.
  const [pressed] = useState(() => copyAtHand(url));
  const [first, ...better] = new Set([
    ...(pressed ? [pressed] : []),
    copyFor(url, whole.width, picture),
    copyFor(url, whole.width * size, picture),
  ]);
  return (
    <ScrollView
      ref={sideways}
      horizontal
      maximumZoomScale={4}
      scrollEnabled={near}
      style={styles.whole}
      contentContainerStyle={{ width: room.width }}
    >
      <ScrollView
        ref={upwards}
        nestedScrollEnabled
        scrollEnabled={near}
        contentContainerStyle={{ height: room.height }}
      >
        <Touch aria-label={label} aria-expanded={near} onPress={() => arrived && setNear(!near)} style={styles.whole}>
          <Image
            source={first ?? url}
            priority="high"
            contentFit="contain"
            accessibilityLabel={label}
            style={styles.whole}
          />
          {better.map((copy) => (
            <Image key={copy} source={copy} contentFit="contain" accessibilityLabel="" style={styles.controls} />
          ))}
        </Touch>
      </ScrollView>
    </ScrollView>
  );
}
