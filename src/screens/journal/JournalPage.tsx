import { FlatList, View } from 'react-native';

import { binJournal, useJournal, useMoments } from '../../api/journals.ts';
import { askToDelete } from '../../components/alerts/askToDelete.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { Listing } from '../../components/loaders/Listing.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Journal } from '../../theme/sheets/Journal.ts';
import { TemplateJournal } from '../start/TemplateJournal.tsx';
import { MomentCard } from './MomentCard.tsx';
import { Page } from './Page.tsx';

export default function JournalPage() {
  const { storyId, storyObject, guestTemplate } = useParams('NewStoryDetailsContainer');
  if (guestTemplate && storyObject) return <TemplateJournal template={storyObject} />;
  return <Moments storyId={storyId ?? storyObject?.id ?? ''} />;
}

/** A journal and its moments. */
function Moments({ storyId }: { storyId: string }) {
  const texts = useStrings();
  const styles = useStyle(Journal);
  const { danger } = useTheme();
  const userId = useMain(({ awsUser }) => awsUser?.id);
  const found = useJournal(storyId);
  const [journal] = found.items;
  const moments = useMoments(storyId);
  const mine = journal?.userId === userId;

  const remove = async () => {
    if (!journal || !(await askToDelete(texts.deleteJournal, texts.doYouWantToDeleteJournal))) return;
    void binJournal(journal);
    goBack();
  };

  if (!journal)
    return (
      <Page title="">
        <Listing list={found} empty={{ picture: 'restrictedLock', message: texts.noJournals }}>
          {null}
        </Listing>
      </Page>
    );

  const add = mine && (
    <MainButton style={styles.button} title={texts.addMoment} onPress={() => goTo('ManageMoment', { storyId })} />
  );
  return (
    <Page
      title={journal.name ?? ''}
      end={
        mine && <IconButton icon={IMAGES.trash_new} tintColor={danger} label={texts.deleteJournal} onPress={remove} />
      }
    >
      <Listing list={moments} empty={{ picture: 'add_moments_ios', message: texts.noMoments, action: add }}>
        <FlatList
          data={moments.items}
          keyExtractor={(moment) => moment.id!}
          renderItem={({ item }) => <MomentCard moment={item} />}
          onEndReached={moments.more}
          onEndReachedThreshold={5}
          ListHeaderComponent={<View style={{ height: 12 }} />}
          ListFooterComponent={<View style={{ paddingVertical: 12 }}>{add}</View>}
          contentContainerStyle={styles.column}
        />
      </Listing>
    </Page>
  );
}
