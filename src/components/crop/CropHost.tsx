import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { View, type GestureResponderEvent, type KeyDownEvent } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { COLORS, sheet, useStyle } from '../../theme/index.ts';
import { useFrame } from '../../theme/sizes.ts';
import MainButton from '../buttons/MainButton.tsx';
import { GrayTextButton } from '../header/TextButton.tsx';
import { Layer } from '../sheets/Layer.tsx';
import { useCropRequest, type CropRequest } from './cropping.ts';
import { largestFrame, moveFrame, pullFrame, type Corner, type Frame } from './frame.ts';

/** Shows the pictures that somebody wants to cut, one after another. */
export function CropHost({ paused = false }: { paused?: boolean }) {
  const request = useCropRequest(paused);
  return request ? <Cropper key={request.id} {...request} /> : null;
}

function Cropper({ uri, ratio, onChoose, settle }: CropRequest & { settle: (frame: Frame | null) => void }) {
  const styles = useStyle(looks);
  const texts = useStrings();
  const room = useFrame().height * 0.6;
  const [chosen, setChosen] = useState<Frame | null>();
  const [width, setWidth] = useState(0);
  /** Width by height of the picture, once it is there. */
  const [aspect, setAspect] = useState<number>();
  const [frame, setFrame] = useState<Frame>();

  const [cutting, setCutting] = useState(false);
  const choose = async () => {
    setCutting(true);
    if (frame) await onChoose(frame);
    setChosen(frame);
  };

  const size = aspect ? { width: Math.min(width, room * aspect), height: Math.min(width / aspect, room) } : undefined;
  const shape = aspect && ratio ? ratio / aspect : undefined;

  return (
    <Layer
      visible={chosen === undefined}
      label={texts.crop}
      place="middle"
      style={styles.box}
      onBack={() => setChosen(null)}
      onGone={() => settle(chosen ?? null)}
    >
      <View style={styles.table} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        <View style={[styles.picture, size ?? { width, height: room / 2 }]}>
          <Image
            source={uri}
            accessibilityLabel=""
            contentFit="fill"
            style={styles.all}
            onLoad={({ source }) => {
              const loaded = source.width / source.height;
              setAspect(loaded);
              setFrame(largestFrame(ratio && ratio / loaded));
            }}
            onError={() => setChosen(null)}
          />
          {size && frame && <Cut size={size} frame={frame} shape={shape} onChange={setFrame} label={texts.crop} />}
        </View>
      </View>
      <View style={styles.buttons}>
        <GrayTextButton title={texts.cancel} onPress={() => setChosen(null)} style={styles.button} />
        <MainButton title={texts.done} disabled={!frame} loading={cutting} onPress={choose} style={styles.button} />
      </View>
    </Layer>
  );
}

interface CutProps {
  size: { width: number; height: number };
  frame: Frame;
  shape: number | undefined;
  onChange: (frame: Frame) => void;
  label: string;
}

const CORNERS: readonly Corner[] = [
  { right: false, bottom: false },
  { right: true, bottom: false },
  { right: false, bottom: true },
  { right: true, bottom: true },
];
/** How near a finger has to come to a corner. */
const REACH = 36;
const STEP = 0.02;
const ARROWS: Partial<Record<string, [number, number]>> = {
  ArrowLeft: [-STEP, 0],
  ArrowRight: [STEP, 0],
  ArrowUp: [0, -STEP],
  ArrowDown: [0, STEP],
};

/** The frame over the picture. Its corners are pulled, the rest moves it; so do arrow keys, with Shift for the size. */
function Cut({ size, frame, shape, onChange, label }: CutProps) {
  const styles = useStyle(looks);
  const grip = useRef<{ x: number; y: number; frame: Frame; corner: Corner | undefined }>(undefined);
  const box = {
    start: frame.x * size.width,
    top: frame.y * size.height,
    width: frame.width * size.width,
    height: frame.height * size.height,
  };

  const take = ({ nativeEvent: { pageX, pageY, locationX, locationY } }: GestureResponderEvent) => {
    const corner = CORNERS.find(
      ({ right, bottom }) =>
        Math.hypot(locationX - box.start - (right ? box.width : 0), locationY - box.top - (bottom ? box.height : 0)) <
        REACH,
    );
    grip.current = { x: pageX, y: pageY, frame, corner };
  };
  const pull = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    if (!grip.current) return;
    const { x, y, frame: before, corner } = grip.current;
    const [right, down] = [(pageX - x) / size.width, (pageY - y) / size.height];
    onChange(corner ? pullFrame(before, corner, right, down, shape) : moveFrame(before, right, down));
  };
  const press = (event: KeyDownEvent) => {
    const { key, shiftKey } = event.nativeEvent as { key: string; shiftKey?: boolean };
    const arrow = ARROWS[key];
    if (!arrow) return;
    event.preventDefault();
    onChange(shiftKey ? pullFrame(frame, { right: true, bottom: true }, ...arrow, shape) : moveFrame(frame, ...arrow));
  };

  return (
    <View
      role="application"
      aria-label={label}
      tabIndex={0}
      onKeyDown={press}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={take}
      onResponderMove={pull}
      style={styles.all}
    >
      <View pointerEvents="none" style={[styles.frame, box]}>
        {CORNERS.map(({ right, bottom }) => (
          <View
            key={`${right} ${bottom}`}
            style={[styles.corner, right ? { end: -3 } : { start: -3 }, bottom ? { bottom: -3 } : { top: -3 }]}
          />
        ))}
      </View>
    </View>
  );
}

const looks = sheet(({ dark }) => ({
  box: { maxWidth: 720 },
  table: { alignItems: 'center', backgroundColor: dark ? COLORS.black : COLORS.darkGreyColor, paddingVertical: 12 },
  // Pictures are not mirrored, so what lies on them is not either.
  picture: { direction: 'ltr', overflow: 'hidden' },
  all: { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 },
  frame: {
    position: 'absolute',
    borderWidth: 2,
    borderColor: COLORS.white,
    boxShadow: '0 0 0 2000px rgba(0, 0, 0, 0.55)',
  },
  corner: { position: 'absolute', width: 14, height: 14, borderRadius: 7, backgroundColor: COLORS.white },
  buttons: { flexDirection: 'row', gap: 12, padding: 16 },
  button: { flex: 1, marginTop: 0, marginHorizontal: 0 },
}));
