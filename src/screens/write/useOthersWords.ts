import { useNews } from '../../api/live.ts';
import { useRecord } from '../../api/read.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { wordsOf } from '../../richtext/parse.ts';
import { useMain } from '../../state/main.ts';
import { useStore } from '../../state/store.ts';
import { PendingContext, pendingOf, withPending } from '../../sync/pending.ts';

/**
 * What a moment says by now, if that isn't the description that somebody `saw` who changes it here: another person has
 * written, or the same one on another device.
 */
export function useOthersWords(moment: ShownMoment | undefined, saw = ''): string | undefined {
  const { record, again } = useRecord('getNarevoMoment', { id: moment?.id ?? '' }, !moment);
  useNews(moment && 'journal', (changed) => [moment?.id, null].includes(changed) && again(), moment?.storybookId);
  const me = useMain(({ awsUser }) => awsUser?.id);
  // Many new moments are many writes, which are nothing to the page on which they are saved.
  const unseen = useStore(PendingContext, (all) => (moment ? all : undefined));
  if (!moment || !unseen || !record || record._version < moment._version) return undefined;
  const { writes } = pendingOf(unseen, me);
  const description = withPending('NarevoMoment', {}, { items: [record] }, writes)[0]?.description ?? '';
  return [wordsOf(saw), ''].includes(wordsOf(description)) ? undefined : description;
}

/** Asks what becomes of them, since saving would replace them. Brings the text to save, or undefined to stay. */
export async function askAboutWords(own: string, others: string, before: string): Promise<string | undefined> {
  const answer = await alert<'both' | 'own'>({
    title: Strings.changedMeanwhile,
    message: wordsOf(others),
    cancelable: true,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.replaceWithMine, value: 'own' },
      { text: Strings.keepBoth, value: 'both' },
    ],
  });
  if (answer !== 'both') return answer && own;
  const { joinTexts } = await import('../../richtext/join.ts');
  return joinTexts(own, others, before);
}
