import { View } from 'react-native';

import { binJournal, useJournal, useMoments } from '../../api/journals.ts';
import { askToDelete } from '../../components/alerts/askToDelete.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { goBack } from '../../components/header/BackButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { MomentCard } from '../../components/moments/MomentCard.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { TemplateJournal } from '../start/TemplateJournal.tsx';

export default function JournalPage() {
  const { storyId, storyObject, guestTemplate } = useParams('NewStoryDetailsContainer');
  if (guestTemplate && storyObject) return <TemplateJournal template={storyObject} />;
  return <Moments storyId={storyId ?? storyObject?.id ?? ''} />;
}

/** A journal and its moments. */
function Moments({ storyId }: { storyId: string }) {
  const texts = useStrings();
  const styles = useStyle(Page);
  const { danger } = useTheme();
  const userId = useMain(({ awsUser }) => awsUser?.id);
  const { record: journal, ...read } = useJournal(storyId);
  const moments = useMoments(storyId);
  const mine = journal?.userId === userId;

  const remove = async () => {
    if (!journal || !(await askToDelete(texts.deleteJournal, texts.doYouWantToDeleteJournal))) return;
    void binJournal(journal);
    goBack();
  };

  // Of somebody else's private journal comes little more than that it is there.
  const closed = journal && !mine && !journal.may?.read;
  if (!journal || closed)
    return (
      <Screen>
        <Instead
          read={read}
          empty={{ picture: 'restrictedLock', message: closed ? texts.notAllowed : texts.noJournals }}
        />
      </Screen>
    );

  const add = mine && (
    <MainButton style={styles.button} title={texts.addMoment} onPress={() => goTo('ManageMoment', { storyId })} />
  );
  return (
    <Screen
      title={journal.name ?? ''}
      end={
        mine && <IconButton icon={IMAGES.trash_new} tintColor={danger} label={texts.deleteJournal} onPress={remove} />
      }
    >
      <PagedList
        list={moments}
        renderItem={(moment) => (
          <MomentCard
            moment={moment}
            onEdit={moment.may?.edit ? () => goTo('ManageMoment', { storyId, moment }) : undefined}
          />
        )}
        empty={{ picture: 'add_moments_ios', message: texts.noMoments, action: add }}
        footer={<View style={{ paddingVertical: 12 }}>{add}</View>}
        contentStyle={{ paddingTop: 12, maxWidth: undefined, paddingHorizontal: 0 }}
      />
    </Screen>
  );
}
