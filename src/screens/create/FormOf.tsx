import type { ComponentType } from 'react';

import type { Source } from '../../api/journalForm.ts';
import { useJournal, useMoments, type JournalHere } from '../../api/journals.ts';
import { useWhole } from '../../api/read.ts';
import { Instead } from '../../components/lists/Instead.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useParams } from '../../navigation/navigation.ts';
import type { GuestJournal } from '../../state/story.ts';

export interface FormProps {
  journal?: JournalHere;
  /** The journal is somebody's template, from which a new one is made. */
  template?: Source | 'partly';
}

interface Props {
  form: ComponentType<FormProps>;
  /** The same for somebody without an account. */
  visitors: ComponentType<{ template: GuestJournal }>;
}

/** The form of a new journal, or of the one that the page was opened with. */
export function FormOf({ form: Form, visitors: VisitorsForm }: Props) {
  const { storyId, guest } = useParams('CreateJournalTabletContainer');
  if (guest) return <VisitorsForm template={guest} />;
  return storyId ? <Known key={storyId} id={storyId} form={Form} /> : <Form />;
}

function Known({ id, form: Form }: Pick<Props, 'form'> & { id: string }) {
  const texts = useStrings();
  const { record, ...read } = useJournal(id);
  if (record?.astate === 'public-template' && !record.may?.edit) return <FromTemplate template={record} form={Form} />;
  if (record) return <Form journal={record} />;
  return (
    <Screen title={texts.editJournal}>
      <Instead read={read} empty={{ picture: 'restrictedLock', message: texts.noJournals }} />
    </Screen>
  );
}

/** A template that has been read to its end can be copied without a network. */
function FromTemplate({ template, form: Form }: Pick<Props, 'form'> & { template: JournalHere }) {
  const { filename, arrangement } = template;
  const read = useMoments(template.id, arrangement);
  useWhole(read);
  const isWhole = !read.loading && !read.failed && !read.more;
  return <Form journal={template} template={isWhole ? { filename, arrangement, moments: read.items } : 'partly'} />;
}
