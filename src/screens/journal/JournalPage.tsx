import type { ReactElement } from 'react';

import { useTemplate } from '../../api/templates.ts';
import { useJournal, useMoments } from '../../api/journals.ts';
import { sortMoments } from '../../api/momentOrder.ts';
import type { PublicTemplate } from '../../api/public.ts';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useParams } from '../../navigation/navigation.ts';
import { JournalSkeleton } from './JournalSkeleton.tsx';
import { Gone, Locked } from './Locked.tsx';
import { OpenJournal } from './OpenJournal.tsx';

export default function JournalPage(): ReactElement {
  const { storyId, storyObject, guestTemplate } = useParams('NewStoryDetailsContainer');
  const id = storyId ?? storyObject?.id ?? '';
  if (guestTemplate && storyObject) return <VisitorsTemplate key={id} template={storyObject} />;
  return <Journal key={id} id={id} />;
}

/** A journal by its id, with its moments page by page; or why there is none to be seen. */
function Journal({ id }: { id: string }) {
  const { record: journal, ...read } = useJournal(id);
  const moments = useMoments(id, journal?.arrangement);
  if (!journal) return read.loading || read.failed ? <Waiting read={read} /> : <Gone />;
  // A journal that its team doesn't show is none to ask for.
  if (journal.may?.read === false) return journal.astate === 'team' ? <Gone /> : <Locked journal={journal} />;
  return <OpenJournal journal={journal} moments={moments} />;
}

/** A journal to start from, before anybody has signed in. */
function VisitorsTemplate({ template }: { template: PublicTemplate }) {
  const { journal, ...read } = useTemplate(template.id);
  const items = sortMoments(journal?.narevoMoments.items ?? [], journal?.arrangement).map((moment) => ({
    ...moment,
    media: moment.media?.items ?? [],
  }));
  return <OpenJournal journal={{ ...(journal ?? template), isGuestUser: true }} moments={{ ...read, items }} />;
}

function Waiting({ read }: { read: { loading: boolean; failed: boolean; again: () => void } }) {
  return (
    <Screen>
      <Instead read={read} empty={{ picture: 'image_404', message: '' }} placeholder={<JournalSkeleton />} />
    </Screen>
  );
}
