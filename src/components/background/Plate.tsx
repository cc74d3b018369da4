import { useContext, type ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '../../theme/index.ts';
import { RADIUS, SPACE } from '../../theme/layout.ts';
import { OnPicture } from './useAppBackgroundColor.ts';

/** Gives words and numbers that are not black on white a ground of their own wherever a picture lies behind the page. */
export function Plate({ children }: { children: ReactNode }) {
  const { page } = useTheme();
  const plate = { marginVertical: SPACE.m, padding: SPACE.m, borderRadius: RADIUS.panel, backgroundColor: page };
  return <View style={useContext(OnPicture) && plate}>{children}</View>;
}
