/*
 * Shows the deleted journals as a paged list, with ClosedMoments as its header. Pressing a card
 * opens the journal's details by its id, while the button at the card's end hands the whole
 * journal to bringBack. The screen keeps no state of its own: what is listed comes from useTrash.
 */
import { useTrash } from '../../api/journalLists.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { bringBack } from '../../components/journals/bringBack.ts';
import { SmallStoryCard } from '../../components/journals/SmallStoryCard.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { passFocus } from '../../device/focus';
import { useStrings } from '../../i18n/index.ts';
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
                onPress={() => {
                  // Comes before the restore starts, while this row and its button are still on
                  // the screen.
                  passFocus();
                  // Returned, not dropped, so that the button receives the result of bringBack.
                  return bringBack(journal);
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
