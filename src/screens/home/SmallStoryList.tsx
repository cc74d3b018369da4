/*
 * Lists the person's own journals so that shared content can be added to one of them. The route
 * hands over sharedData and mimeType, and pressing a card turns these into a single page and
 * replaces this screen with ManageMoment, carrying that page and the chosen journal's id.
 */
import { useMyJournals } from '../../api/journalLists.ts';
import { mediaNameHelper } from '../../api/media.ts';
import { pageOf, pageOfText } from '../../api/momentPages.ts';
import { SmallStoryCard } from '../../components/journals/SmallStoryCard.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { replaceWith, useParams } from '../../navigation/navigation.ts';

/** Where something that another app shares goes: a journal of one's own. */
export default function SmallStoryList() {
  const texts = useStrings();
  const { sharedData, mimeType } = useParams('SelectJournal');
  const add = (storyId: string) => {
    // Shared text becomes a page as it is; it has no file, so it needs no object name or media
    // type.
    if (mimeType === 'text') return replaceWith('ManageMoment', { storyId, momentsArray: [pageOfText(sharedData)] });
    // The match is exact: 'Video' gives 'video', and whatever else gets this far counts as an
    // image.
    const mediatype = mimeType === 'Video' ? 'video' : 'image';
    const file = { path: sharedData, objectName: mediaNameHelper(sharedData, mediatype), mediatype } as const;
    return replaceWith('ManageMoment', { storyId, momentsArray: [pageOf(file)] });
  };
  return (
    <Screen title={texts.AddMomentTo}>
      <PagedList
        list={useMyJournals()}
        renderItem={(journal) => <SmallStoryCard journal={journal} onPress={() => add(journal.id)} />}
        empty={{ picture: 'create_story_ios', message: texts.noJournalLabel }}
      />
    </Screen>
  );
}
