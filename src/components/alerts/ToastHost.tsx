/*
 * Shows the toast held in the `toasts` store and empties the store once it has gone. Hosts read
 * the same store, but only the topmost one that isn't paused draws a card. The card waits until
 * the toast's end time, or for a press or a swipe, then glides out, and only after that dispatches
 * null. Because the end is a point in time and not a duration, a toast that moves to another host
 * doesn't start its time again.
 */
import { Image } from 'expo-image';
import circleCheck from 'lucide-static/dist/esm/icons/circle-check.mjs';
import circleExclamation from 'lucide-static/dist/esm/icons/circle-exclamation-point.mjs';
import { useEffect, useRef, useState } from 'react';
import { Pressable, Text, View, type GestureResponderEvent } from 'react-native';

import { tabRoom, toasts, type Toast } from '../../messages/toast.ts';
import { createStack } from '../../messages/topmost.ts';
import { useStore } from '../../state/store.ts';
import { DARK } from '../../theme/colors.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { Toasts } from '../../theme/sheets/Overlay.ts';
import { useInsets } from '../sheets/insets';
import { Moving } from '../sheets/Moving';

/**
 * Made once for the module, so that all hosts ask the same stack which of them is topmost.
 */
const useTopmost = createStack();
/**
 * In milliseconds. It is both the length of the movement and the wait before the store is emptied;
 * with a shorter wait the card would vanish halfway.
 */
const GLIDE = 250;
const MARKS = {
  success: icon(circleCheck, DARK.success),
  error: icon(circleExclamation, DARK.danger),
  notification: IMAGES.notif_icon,
};

interface Props {
  paused?: boolean | undefined;
  /** In a sheet or question, whose choices stand at the bottom. */
  onSheet?: boolean | undefined;
}

/** Draws the toasts: one host stands beside the app, and each sheet brings its own, because it covers that one. */
export function ToastHost({ paused = false, onSheet = false }: Props) {
  const toast = useStore(toasts, (held) => held);
  const { top, bottom } = useInsets();
  const styles = useStyle(Toasts);
  const topmost = useTopmost();
  const tabs = useStore(tabRoom, (room) => room);
  // With an inset of 50, a toast in a sheet starts at 62; beside the app it starts below the title
  // and the tabs instead.
  const { top: belowTitle, bottom: aboveButtons } = styles.room;
  return (
    // Screen readers only speak up for what comes into a region that was there before.
    <View
      role="status"
      pointerEvents="box-none"
      style={[styles.host, { top: top + (onSheet ? 12 : belowTitle + tabs), bottom: bottom + aboveButtons }]}
    >
      {topmost && !paused && toast && <Card key={toast.id} {...toast} {...(onSheet && { position: 'top' })} />}
    </View>
  );
}

/**
 * The host keys the card by the toast's id, so a new toast gets a fresh card with `leaving` false,
 * even if the one before was on its way out. In a sheet the host overrides `position` with 'top'.
 */
function Card({ type, text1, text2, position = 'top', until, onPress }: Toast & { until: number }) {
  const styles = useStyle(Toasts);
  const [leaving, setLeaving] = useState(false);
  const leave = () => setLeaving(true);
  const swipe = useSwipe(leave);

  // One timer runs at a time: first the one that starts the leaving, then the one that empties the
  // store. An end already past gives 0, so the card leaves at once instead of waiting a negative
  // time.
  useEffect(() => {
    const next = leaving
      ? setTimeout(() => toasts.dispatch(null), GLIDE)
      : setTimeout(leave, Math.max(0, until - Date.now()));
    // Also runs when the card is unmounted, so a card whose host is no longer topmost can't empty
    // the store under the one that took over.
    return () => clearTimeout(next);
  }, [leaving, until]);

  // Where it comes from is also where it goes: 40 up for a toast at the top, 40 down for one at
  // the bottom.
  const away = { down: position === 'top' ? -40 : 40, opacity: 0 };
  const banner = type === 'notification';
  return (
    <Moving
      from={away}
      to={leaving ? away : {}}
      time={GLIDE}
      style={[styles.place, position === 'bottom' && { marginTop: 'auto' }]}
      {...swipe}
    >
      <Pressable
        role={onPress && 'button'}
        tabIndex={onPress ? 0 : -1}
        onPress={() => {
          // Leaving comes first and needs no handler, so a press also puts away a toast that has
          // no `onPress`.
          leave();
          onPress?.();
        }}
        style={banner ? styles.banner : styles.toast}
      >
        <Image source={MARKS[type]} accessibilityLabel="" style={banner ? styles.bell : styles.mark} />
        <View style={{ flex: 1 }}>
          {text1 ? <Text style={banner ? styles.title : styles.text1}>{text1}</Text> : null}
          {text2 ? <Text style={banner ? styles.description : styles.text2}>{text2}</Text> : null}
        </View>
      </Pressable>
    </Moving>
  );
}

/** Whoever pushes it away in any direction has read it. */
function useSwipe(leave: () => void) {
  const start = useRef({ pageX: 0, pageY: 0 });
  return {
    // Only notes where the touch began. Returning false leaves the touch to the Pressable, so that
    // plain presses still work.
    onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => {
      start.current = nativeEvent;
      return false;
    },
    // Takes the touch over once the finger is more than 12 from its start, in a straight line: 9
    // across and 9 down make about 12.7 and count, exactly 12 doesn't. Being granted the touch is
    // what makes the card leave.
    onMoveShouldSetResponder: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) =>
      Math.hypot(pageX - start.current.pageX, pageY - start.current.pageY) > 12,
    onResponderGrant: leave,
  };
}
