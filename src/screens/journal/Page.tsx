import type { ReactNode } from 'react';
import { View } from 'react-native';

import { BackButton } from '../../components/header/BackButton.tsx';
import { TitleRow } from '../../components/header/TitleRow.tsx';
import { useInsets } from '../../components/sheets/insets';
import { useStyle } from '../../theme/index.ts';
import { Journal } from '../../theme/sheets/Journal.ts';

/** A page with the way back, its title and at most one action at the top. */
export function Page({ title, end, children }: { title: string; end?: ReactNode; children: ReactNode }) {
  const styles = useStyle(Journal);
  const { top, bottom } = useInsets();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <TitleRow title={title} start={<BackButton />} end={end} />
      {children}
    </View>
  );
}
