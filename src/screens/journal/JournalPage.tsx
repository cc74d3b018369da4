import { JournalBook } from '../../components/ebooks/JournalBook.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useParams } from '../../navigation/navigation.ts';
import { JournalGate } from './JournalGate.tsx';
import { OpenJournal } from './OpenJournal.tsx';
import { hasEbook } from './shown.ts';

/** A journal with its moments along a line; a link to its book opens that. */
export default function JournalPage() {
  const { type } = useParams('NewStoryDetailsContainer');
  return (
    <JournalGate>
      {(journal, moments) =>
        type === 'ebook' && hasEbook(journal) ? (
          <Screen title={journal.name ?? ''}>
            <JournalBook journal={{ id: journal.id, userId: journal.userId ?? null }} />
          </Screen>
        ) : (
          <OpenJournal journal={journal} moments={moments} />
        )
      }
    </JournalGate>
  );
}
