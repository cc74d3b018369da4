import { FlatList, Text, View } from 'react-native';

import type { NarevoStorybook } from '../../../schema/types.ts';
import { get_time_diff } from '../../api/dates.ts';
import { useMyJournals } from '../../api/journals.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Listing } from '../../components/loaders/Listing.tsx';
import { useInsets } from '../../components/sheets/insets';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useSizes, useStyle } from '../../theme/index.ts';
import { Journal } from '../../theme/sheets/Journal.ts';
import { Cover } from '../journal/Cover.tsx';

function JournalCard({ journal }: { journal: NarevoStorybook }) {
  const styles = useStyle(Journal);
  return (
    <Touch role="link" style={styles.card} onPress={() => goTo('NewStoryDetailsContainer', { storyId: journal.id! })}>
      <Cover journal={journal} />
      <View style={styles.caption}>
        <Text numberOfLines={2} style={styles.name}>
          {journal.name}
        </Text>
        <Text style={styles.faint}>{get_time_diff(journal.created ?? '')}</Text>
      </View>
    </Touch>
  );
}

/** The journals of the person who is signed in. */
export default function Home() {
  const texts = useStrings();
  const styles = useStyle(Journal);
  const columns = useSizes().getNewColumnCount();
  const { top } = useInsets();
  const journals = useMyJournals();
  const create = <MainButton title={texts.createStoryTitle} onPress={() => goTo('CreateJournal')} />;
  // The last row is filled up, so that its cards are no wider than the others.
  const gaps = (columns - (journals.items.length % columns)) % columns;
  const cells = [...journals.items, ...Array.from({ length: gaps }, () => null)];
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <Listing list={journals} empty={{ picture: 'create_story_ios', message: texts.noJournalLabel, action: create }}>
        <FlatList
          key={columns}
          data={cells}
          numColumns={columns}
          keyExtractor={(journal, index) => journal?.id ?? `gap ${index}`}
          renderItem={({ item }) => (item ? <JournalCard journal={item} /> : <View style={{ flex: 1, margin: 6 }} />)}
          ListHeaderComponent={
            <Text role="heading" aria-level={1} style={styles.heading}>
              {texts.myjournals}
            </Text>
          }
          contentContainerStyle={[styles.wide, { paddingBottom: 32 }]}
        />
      </Listing>
    </View>
  );
}
