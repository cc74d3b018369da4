import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { timeAgo } from '../../api/dates.ts';
import { useTimeText } from '../../api/timeText.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalRow } from '../../theme/sheets/JournalRow.ts';
import { Touch } from '../buttons/Touch.tsx';
import { Cover, type Covered } from './Cover.tsx';

interface Props {
  journal: Covered & {
    name?: string | null;
    created?: string | null;
    narevoUser?: { fullName?: string | null } | null;
  };
  onPress: () => unknown;
  /** Stands behind its age. */
  note?: string | null | undefined;
  /** In place of owner and age: what can be done with it. */
  end?: ReactNode;
}

/** A journal in a row: picture, name, owner and age. */
export function SmallStoryCard({ journal, onPress, note, end }: Props) {
  const styles = useStyle(JournalRow);
  const { name, created, narevoUser } = journal;
  const age = useTimeText(() => timeAgo(created ?? ''));
  return (
    <View style={styles.row}>
      <Touch role="link" onPress={onPress} style={styles.link}>
        <Cover journal={journal} place={100} style={styles.cover} />
        <View style={styles.words}>
          <Text numberOfLines={end ? 2 : 1} style={styles.name}>
            {name}
          </Text>
          {!end && narevoUser?.fullName && (
            <Text numberOfLines={1} style={styles.owner}>
              {narevoUser.fullName}
            </Text>
          )}
          {!end && age && <Text style={styles.age}>{[age, note].filter(Boolean).join(' | ')}</Text>}
        </View>
      </Touch>
      {end}
    </View>
  );
}
