import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  /** What the system covers at these edges. */
  top: number;
  bottom: number;
  sides: number;
  /** A page that scrolls may bring its fields into view by itself. */
  avoidsKeyboard?: boolean;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Keeps a page clear of what the system covers, and of the keyboard, which lies over the lower edge. */
export const SafeArea = ({ top, bottom, sides, avoidsKeyboard = true, style, children }: Props) => (
  <View style={[style, { paddingTop: top, paddingBottom: bottom, paddingHorizontal: sides }]}>
    {/* The room for the keyboard takes the place of any padding here. */}
    <KeyboardAvoidingView behavior="padding" enabled={avoidsKeyboard} style={styles.whole}>
      {children}
    </KeyboardAvoidingView>
  </View>
);

const styles = StyleSheet.create({ whole: { flex: 1 } });
