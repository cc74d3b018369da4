import { restoreJournal, useTrash } from '../../api/journalLists.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { SmallStoryCard } from '../../components/journals/SmallStoryCard.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { passFocus } from '../../device/focus';
import { fillText, useStrings } from '../../i18n/index.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalRow } from '../../theme/sheets/JournalRow.ts';
import { ClosedMoments } from './ClosedMoments.tsx';

/** Journals that were deleted, for as long as they can come back. */
export default function TrashJournals() {
  const texts = useStrings();
  const styles = useStyle(JournalRow);
  return (
    <Screen title={texts.trash}>
      <PagedList
        list={useTrash()}
        header={<ClosedMoments />}
        renderItem={(journal) => (
          <SmallStoryCard
            journal={journal}
            onPress={() => goTo('NewStoryDetailsContainer', { storyId: journal.id })}
            end={
              <MainButton
                title={texts.restore}
                onPress={async () => {
                  passFocus();
                  const restored = await restoreJournal(journal);
                  if (restored.success)
                    showToast({
                      type: 'success',
                      position: 'bottom',
                      text1: fillText(texts.journalRestored, { _name: journal.name ?? '' }),
                    });
                }}
                style={styles.restore}
                textStyle={styles.restoreText}
              />
            }
          />
        )}
        empty={{ picture: 'cup_light', message: texts.trashEmpty }}
      />
    </Screen>
  );
}
