import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import chevronRight from 'lucide-static/dist/esm/icons/chevron-right.mjs';
import { useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { ScrollView, View, type StyleProp, type ViewStyle } from 'react-native';

import { isHidden } from '../../device/hidden.ts';
import { scrolled } from '../../device/scrolled';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import { COLORS, useDeviceClass, useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Lists } from './listStyles.ts';

interface Props {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** The colour behind it, in which it fades where it goes on; for rows that a window may cut between two things. */
  ground?: string;
  /** What it shows, and how high that is: wide windows then have arrows, for those who can't push it. */
  arrows?: { label: string; height: number };
}

/** A row that is longer than the window, and says so. */
export function Sideways({ children, style, contentStyle, ground, arrows }: Props) {
  const texts = useStrings();
  const styles = useStyle(Lists);
  const rightToLeft = useRightToLeft();
  const wide = useDeviceClass() !== 'mobile';
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const [frame, setFrame] = useState(0);
  const [content, setContent] = useState(0);
  const [at, setAt] = useState(0);
  const along = (x: number) => scrolled(x, rightToLeft, content, frame);
  const goesOn = frame > 0 && at + frame < content - 1;
  const arrow = (way: 1 | -1, possible: boolean) => (
    <Touch
      aria-label={`${way > 0 ? texts.next : texts.back}: ${arrows!.label}`}
      // It keeps the focus of whoever has come to the end with it.
      aria-disabled={!possible}
      tabIndex={possible ? 0 : -1}
      onPress={() => {
        const to = Math.min(Math.max(0, at + way * frame * 0.8), content - frame);
        list.current?.scrollTo({ x: along(to) });
      }}
      style={[
        styles.arrow,
        { top: (arrows!.height - styles.arrow.height) / 2 },
        way > 0 ? { end: 8 } : { start: 8 },
        !possible && { opacity: 0, pointerEvents: 'none' },
      ]}
    >
      <Image
        source={icon(chevronRight, COLORS.black)}
        accessibilityLabel=""
        style={{ width: 24, height: 24, transform: [{ scaleX: rightToLeft ? -way : way }] }}
      />
    </Touch>
  );
  return (
    <View style={style}>
      <ScrollView
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => isHidden(nativeEvent) || setAt(along(nativeEvent.contentOffset.x))}
        onLayout={({ nativeEvent }) => setFrame(nativeEvent.layout.width)}
        onContentSizeChange={setContent}
        contentContainerStyle={contentStyle}
      >
        {children}
      </ScrollView>
      {ground && goesOn && (
        <LinearGradient
          colors={[`${ground}00`, ground]}
          start={{ x: rightToLeft ? 1 : 0, y: 0 }}
          end={{ x: rightToLeft ? 0 : 1, y: 0 }}
          pointerEvents="none"
          style={styles.fade}
        />
      )}
      {arrows && wide && content > frame + 1 && (
        <>
          {arrow(-1, at > 0)}
          {arrow(1, goesOn)}
        </>
      )}
    </View>
  );
}
