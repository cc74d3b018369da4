import { useJournal } from '../../api/journals.ts';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { CreateJournalTablet } from './CreateJournalTablet.tsx';

/** The form of a new journal, or of the one that it was opened with. */
export default function CreateJournalTabletContainer() {
  const { storyId } = useParams('CreateJournalTabletContainer');
  return storyId ? <Known key={storyId} id={storyId} /> : <CreateJournalTablet />;
}

function Known({ id }: { id: string }) {
  const texts = useStrings();
  const { record, ...read } = useJournal(id);
  if (record) return <CreateJournalTablet journal={record} />;
  return (
    <Screen title={texts.editJournal}>
      <Instead read={read} empty={{ picture: 'restrictedLock', message: texts.noJournals }} />
    </Screen>
  );
}
