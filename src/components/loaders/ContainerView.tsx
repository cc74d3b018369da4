import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useStyle } from '../../theme/index.ts';
import { Loading } from './loadingStyles.ts';

/** Gives a tab's content its margins on tablets. */
export function ContainerView({ children }: { children: ReactNode }) {
  return <View style={useStyle(Loading).margins}>{children}</View>;
}
