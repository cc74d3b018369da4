import { Text, View } from 'react-native';

import { useClosedMoments, type ClosedJournal } from '../../api/closedMoments.ts';
import { dayOf } from '../../api/dates.ts';
import { useTimeText } from '../../api/timeText.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { momentTitle } from '../../lib/momentTitle.ts';
import { askToDelete } from '../../messages/askToDelete.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalRow } from '../../theme/sheets/JournalRow.ts';

/** What the person wrote in journals that no longer open for them, while there is any. */
export function ClosedMoments() {
  const texts = useStrings();
  const styles = useStyle(JournalRow);
  const { journals, remove } = useClosedMoments();
  if (!journals.length) return null;
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={styles.name}>
        {texts.closedMoments}
      </Text>
      <Text style={styles.owner}>{texts.closedMomentsNote}</Text>
      {journals.map((journal) => (
        <ClosedRow key={journal.moments[0]!.id} journal={journal} onRemove={remove} />
      ))}
    </View>
  );
}

interface RowProps {
  journal: ClosedJournal;
  onRemove: ReturnType<typeof useClosedMoments>['remove'];
}

/** One of these journals, told by what the person knows of it: their own moments. */
function ClosedRow({ journal, onRemove }: RowProps) {
  const texts = useStrings();
  const styles = useStyle(JournalRow);
  const me = useMain(({ awsUser }) => awsUser);
  const { moments } = journal;
  const titles = moments.map((moment) => momentTitle({ ...moment, narevoUser: me }, me)).filter(Boolean);
  const [last, first] = [moments[0], moments.at(-1)].map((moment) => moment?.date ?? '');
  const days = useTimeText(() => [...new Set([first!, last!].filter(Boolean).map(dayOf))].join(' – '));
  const count = fillText(texts.momentCount, { '{_}': String(moments.length) });
  const remove = async () => {
    if (!(await askToDelete(count, texts.deleteClosedMoments))) return;
    const removed = await onRemove(journal);
    if (!removed.success) showFailure(removed.error);
  };
  return (
    <View style={styles.closed}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {titles.slice(0, 3).join(', ') || days}
        </Text>
        <Text style={styles.age}>{[count, titles.length > 0 && days].filter(Boolean).join(' | ')}</Text>
      </View>
      <MainButton title={texts.delete} onPress={remove} style={styles.restore} textStyle={styles.restoreText} />
    </View>
  );
}
