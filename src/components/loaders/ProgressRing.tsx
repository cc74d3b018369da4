import { StyleSheet, Text, View } from 'react-native';

import { useStrings } from '../../i18n/index.ts';
import { COLORS, FONTS, useTheme } from '../../theme/index.ts';

const SIZE = 60;
const WIDTH = 5;

/** How far each half of the ring is turned into view. */
const turns = (progress: number) =>
  [
    { side: 'right', degrees: Math.min(progress, 0.5) * 360 - 180 },
    { side: 'left', degrees: Math.max(progress, 0.5) * 360 - 360 },
  ] as const;

/** A ring that closes as something gets done, with the percentage in it. */
export function ProgressRing({ progress }: { progress: number }) {
  const { loading } = useStrings();
  const { darkMode, accent } = useTheme();
  const done = Math.min(1, Math.max(0, progress));
  const percent = Math.round(done * 100);
  return (
    <View
      role="progressbar"
      aria-label={loading}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.ring}
    >
      <View style={[styles.ring, styles.track, { borderColor: darkMode ? COLORS.gray10 : COLORS.gray7 }]} />
      {turns(done).map(({ side, degrees }) => (
        // Each half is a window on a half ring, which turns into it from the other side.
        <View key={side} style={[styles.half, { [side]: 0 }]}>
          <View style={[styles.turning, { [side]: 0, transform: [{ rotate: `${degrees}deg` }] }]}>
            <View style={[styles.half, { [side]: 0 }]}>
              <View style={[styles.ring, styles.track, { [side]: 0, borderColor: accent }]} />
            </View>
          </View>
        </View>
      ))}
      <Text style={[styles.percent, { color: darkMode ? COLORS.white : COLORS.darkGreyTextColor }]}>{percent}%</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  track: { position: 'absolute', borderWidth: WIDTH, borderRadius: SIZE / 2 },
  half: { position: 'absolute', top: 0, width: SIZE / 2, height: SIZE, overflow: 'hidden' },
  turning: { position: 'absolute', top: 0, width: SIZE, height: SIZE },
  percent: { fontFamily: FONTS.fontBold, fontSize: 14 },
});
