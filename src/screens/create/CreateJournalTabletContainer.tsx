import { CreateJournalTablet } from './CreateJournalTablet.tsx';
import { FormOf } from './FormOf.tsx';
import { VisitorsForm } from './VisitorsForm.tsx';

/** A journal's questions on one page. */
export default function CreateJournalTabletContainer() {
  return <FormOf form={CreateJournalTablet} visitors={VisitorsForm} />;
}
