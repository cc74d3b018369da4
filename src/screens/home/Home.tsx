import { Text, View } from 'react-native';

import { get_time_diff } from '../../api/dates.ts';
import { useMyJournals } from '../../api/journals.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { Journal as JournalRecord } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useSizes, useStyle } from '../../theme/index.ts';
import { Journal } from '../../theme/sheets/Journal.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { Cover } from '../journal/Cover.tsx';

function JournalCard({ journal }: { journal: JournalRecord }) {
  const styles = useStyle(Journal);
  return (
    <Touch role="link" style={styles.card} onPress={() => goTo('NewStoryDetailsContainer', { storyId: journal.id })}>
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
  const { heading } = useStyle(Page);
  const columns = useSizes().getNewColumnCount();
  const create = <MainButton title={texts.createStoryTitle} onPress={() => goTo('CreateJournal')} />;
  return (
    <Screen header={null}>
      <PagedList
        list={useMyJournals()}
        renderItem={(journal) => <JournalCard journal={journal} />}
        columns={columns}
        empty={{ picture: 'create_story_ios', message: texts.noJournalLabel, action: create }}
        header={
          <Text role="heading" aria-level={1} style={heading}>
            {texts.myjournals}
          </Text>
        }
      />
    </Screen>
  );
}
