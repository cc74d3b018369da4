import { momentDate } from '../../api/dates.ts';
import { momentTitle, type Titled } from '../../lib/momentTitle.ts';
import { useMain, type SignedInUser } from '../../state/main.ts';

interface Named {
  title: string;
  when: string;
  name: string;
}

/** What a moment is called: its title, or when it was, while nobody has given it one. */
export function momentName(moment: Titled & { date?: string | null }, me: SignedInUser | null): Named {
  const title = momentTitle(moment, me);
  const when = moment.date ? momentDate(moment.date) : '';
  return { title, when, name: title || when };
}

export const useMomentName = (moment: Parameters<typeof momentName>[0]): Named =>
  momentName(
    moment,
    useMain(({ awsUser }) => awsUser),
  );
