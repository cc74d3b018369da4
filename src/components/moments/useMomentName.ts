import { momentDate } from '../../api/dates.ts';
import { useTimeText } from '../../api/timeText.ts';
import { momentTitle, type Titled } from '../../lib/momentTitle.ts';
import { useMain, type SignedInUser } from '../../state/main.ts';

interface Dated extends Titled {
  date?: string | null;
}

const whenOf = ({ date }: Dated) => (date ? momentDate(date) : '');

/** What a moment is called: its title, or when it was, while nobody has given it one. */
export const momentName = (moment: Dated, me: SignedInUser | null): string => momentTitle(moment, me) || whenOf(moment);

/** The same for a component, with its parts. */
export function useMomentName(moment: Dated): { title: string; when: string; name: string } {
  const title = momentTitle(
    moment,
    useMain(({ awsUser }) => awsUser),
  );
  const when = useTimeText(() => whenOf(moment));
  return { title, when, name: title || when };
}
