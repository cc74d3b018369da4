import { useEffect, useEffectEvent, useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { Touch } from '../../components/buttons/Touch.tsx';
import { useSideInset } from '../../components/sheets/insets';
import { isHidden } from '../../device/hidden.ts';
import { scrollingHidesKeyboard } from '../../device/keyboard';
import { scrolled } from '../../device/scrolled';
import { useRightToLeft } from '../../i18n/index.ts';
import { useStyle } from '../../theme/index.ts';
import { useFrame } from '../../theme/sizes.ts';
import { MomentEditor } from './momentEditorStyles.ts';

interface Props {
  /** The names of the pages, in their order. */
  ids: readonly string[];
  /** The page to turn to when this changes. */
  turnTo: string | undefined;
  /** Draws one page; `dots` show where it stands, and lead to the others. */
  children: (id: string, dots: ReactNode) => ReactNode;
}

/** Pages side by side, as wide as the one that holds them. Only the one in view and those beside it are drawn. */
export function Pages({ ids, turnTo, children }: Props) {
  const styles = useStyle(MomentEditor);
  const width = useFrame().width - 2 * useSideInset();
  const rightToLeft = useRightToLeft();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const [here, setHere] = useState(0);
  const along = (x: number) => scrolled(x, rightToLeft, ids.length * width, width);
  const show = (index: number, animated: boolean) => scroller.current?.scrollTo({ x: along(index * width), animated });

  const follow = useEffectEvent(() => {
    const index = ids.indexOf(turnTo ?? '');
    if (index >= 0) show(index, false);
  });
  useEffect(() => follow(), [turnTo]);
  // Another window width would leave the view between two pages.
  const stay = useEffectEvent(() => show(here, false));
  useEffect(() => stay(), [width]);

  const dots = (index: number) =>
    ids.length > 1 && (
      <View style={styles.dots}>
        {ids.map((id, other) => (
          <Touch
            key={id}
            aria-label={`${other + 1} / ${ids.length}`}
            aria-current={other === index}
            onPress={() => show(other, true)}
            style={styles.dotRoom}
          >
            <View style={[styles.dot, other === index && styles.dotHere]} />
          </Touch>
        ))}
      </View>
    );

  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      scrollEnabled={ids.length > 1}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      keyboardDismissMode={scrollingHidesKeyboard}
      scrollEventThrottle={50}
      onScroll={({ nativeEvent }) =>
        isHidden(nativeEvent) || setHere(Math.round(along(nativeEvent.contentOffset.x) / width))
      }
      style={styles.pages}
      contentContainerStyle={styles.whole}
    >
      {ids.map((id, index) => (
        <View key={id} role="group" aria-label={`${index + 1} / ${ids.length}`} style={[styles.whole, { width }]}>
          {Math.abs(index - here) < 2 && children(id, dots(index))}
        </View>
      ))}
    </ScrollView>
  );
}
