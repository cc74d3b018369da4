import { momentDate } from '../../api/dates.ts';
import { momentTitle, type Titled } from '../../lib/momentTitle.ts';
import { useMain } from '../../state/main.ts';

/** What a moment is called: its title, or when it was, while nobody has given it one. */
export function useMomentName(moment: Titled & { date?: string | null }): {
  title: string;
  when: string;
  name: string;
} {
  const me = useMain(({ awsUser }) => awsUser);
  const title = momentTitle(moment, me);
  const when = moment.date ? momentDate(moment.date) : '';
  return { title, when, name: title || when };
}
