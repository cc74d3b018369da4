import { JournalGate } from './JournalGate.tsx';
import { OpenJournal } from './OpenJournal.tsx';

/** A journal with its moments along a line. */
export default function JournalPage() {
  return <JournalGate>{(journal, moments) => <OpenJournal journal={journal} moments={moments} />}</JournalGate>;
}
