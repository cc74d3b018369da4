import { Text } from 'react-native';

import { useMyJournals } from '../../api/journals.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { JournalCard } from '../../components/journals/JournalCard.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { Journal } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useSizes, useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';

const open = (journal: Journal) => goTo('NewStoryDetailsContainer', { storyId: journal.id });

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
        renderItem={(journal) => <JournalCard journal={journal} onPress={open} />}
        gap={14}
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
