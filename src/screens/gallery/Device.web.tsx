/*
 * Puts a bar of window sizes above its children and, once a size is chosen, replaces them with an
 * iframe of that size showing the current address. The page inside the iframe runs this same
 * component, which notices that it is framed and draws its children alone.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { sheet, useStyle } from '../../theme/index.ts';
import { Tab } from './Tab.tsx';

/**
 * An undefined size means no iframe: the children are drawn directly.
 */
const SIZES = {
  'This window': undefined,
  Phone: { width: 414, height: 896 },
  Tablet: { width: 820, height: 1180 },
  'Large tablet': { width: 1280, height: 800 },
};
type Size = keyof typeof SIZES;

/** In a browser the gallery can look at itself in windows of other sizes. */
export function Device({ children }: { children: ReactNode }) {
  const styles = useStyle(looks);
  const [chosen, choose] = useState<Size>('This window');
  // Inside the iframe window.parent is another window, so no second bar and no nested iframe
  // appear. The hooks stand above this return so that their order stays the same.
  if (window.parent !== window) return children;
  const size = SIZES[chosen];
  return (
    <View style={styles.page}>
      <View role="navigation" aria-label="Device" style={styles.bar}>
        {(Object.keys(SIZES) as Size[]).map((name) => (
          <Tab key={name} title={name} active={name === chosen} onPress={() => choose(name)} />
        ))}
      </View>
      {size ? <iframe title={chosen} src={location.href} style={{ ...size, border: 0, margin: '0 auto' }} /> : children}
    </View>
  );
}

const looks = sheet(({ dark }) => ({
  page: { flex: 1, backgroundColor: dark ? '#2B2F33' : '#D9DDE1' },
  bar: { flexDirection: 'row', justifyContent: 'center', flexWrap: 'wrap' },
}));
