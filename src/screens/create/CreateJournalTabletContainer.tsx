import { useJournal, useMoments, type JournalHere } from '../../api/journals.ts';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import { CreateJournalTablet } from './CreateJournalTablet.tsx';
import { VisitorsForm } from './VisitorsForm.tsx';

/** The form of a new journal, or of the one that it was opened with. */
export default function CreateJournalTabletContainer() {
  const { storyId, guest } = useParams('CreateJournalTabletContainer');
  if (guest) return <VisitorsForm template={guest} />;
  return storyId ? <Known key={storyId} id={storyId} /> : <CreateJournalTablet />;
}

function Known({ id }: { id: string }) {
  const texts = useStrings();
  const { record, ...read } = useJournal(id);
  if (record?.astate === 'public-template' && !record.may?.edit) return <FromTemplate template={record} />;
  if (record) return <CreateJournalTablet journal={record} />;
  return (
    <Screen title={texts.editJournal}>
      <Instead read={read} empty={{ picture: 'restrictedLock', message: texts.noJournals }} />
    </Screen>
  );
}

/** A template that has been read to its end can be copied without a network. */
function FromTemplate({ template }: { template: JournalHere }) {
  const { filename, arrangement } = template;
  const { items: moments, loading, failed, more } = useMoments(template.id, arrangement);
  const isWhole = !loading && !failed && !more;
  return <CreateJournalTablet journal={template} template={isWhole ? { filename, arrangement, moments } : 'partly'} />;
}
