/*
 * Lets a person drag a journal's moments into a new order and stores it on request. The stored
 * order comes from the server's list and the journal's arrangement; a drag only fills a local map
 * of places, which is laid over that order on each render. Saving sends the combined order, and
 * the page is left only if that succeeds. News of the journal reloads it, so the right to arrange
 * can end while the page is open, and then a notice replaces the list.
 */
import { useState, type ReactElement } from 'react';
import { Text } from 'react-native';

import { arrangeByHand } from '../../api/arrange.ts';
import { useJournal } from '../../api/journals.ts';
import { useNewsOfJournal } from '../../api/newsOfJournal.ts';
import { useList } from '../../api/read.ts';
import { useLeaving } from '../../components/alerts/useLeaving.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { SortableList } from '../../components/lists/SortableList.tsx';
import { Loader } from '../../components/loaders/Loader.tsx';
import { momentName } from '../../components/moments/useMomentName.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { sortMoments } from '../../lib/momentOrder.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { useStyle } from '../../theme/index.ts';
import { Arranging } from './arrangingStyles.ts';
import { PlacedRow } from './PlacedRow.tsx';

/** Puts a journal's moments in order by hand. Nothing changes before "Done". */
export default function ArrangeMoments(): ReactElement {
  const { storyId } = useParams('ArrangeMoments');
  const texts = useStrings();
  const styles = useStyle(Arranging);
  const { record: journal, again } = useJournal(storyId);
  useNewsOfJournal(storyId, again);
  // Only an explicit false counts. While the journal is loading, the value is undefined and the
  // list isn't withheld.
  const ended = journal?.may?.arrange === false;
  const me = useMain(({ awsUser }) => awsUser);
  const list = useList('momentPlaces', { storybookId: storyId });
  const stored = sortMoments(list.items, journal?.arrangement);
  // Maps a moment's id to its index after the latest drag. An empty map means that nothing was
  // moved, which is also how leaving knows whether there is something to save.
  const [places, setPlaces] = useState<ReadonlyMap<string, number>>(new Map());
  const [saving, setSaving] = useState(false);
  /** Moments that others write meanwhile come last. */
  const placeOf = ({ id }: { id: string }) => places.get(id) ?? places.size;
  // With an empty map every place is 0, and the stable sort keeps the stored order. After a drag
  // to c, a, b the map holds 0, 1, 2; a new moment d gets 3, the size of the map, and lands at the
  // end.
  const order = stored.sort((a, b) => placeOf(a) - placeOf(b));

  // Answers whether the order was stored, for finish as well as for useLeaving. The places survive
  // a failure, so the same order can be sent again.
  const save = async () => {
    setSaving(true);
    const saved = await arrangeByHand(storyId, order);
    setSaving(false);
    if (!saved.success) showFailure(saved.error);
    return saved.success;
  };
  const leave = useLeaving(places.size > 0, save, () => undefined);
  // Leaves through the function from useLeaving, and only after a successful save; otherwise the
  // page stays as it is.
  const finish = async () => {
    if (await save()) leave();
  };
  return (
    <Screen
      title={texts.arrangeMoments}
      end={
        saving ? (
          <Loader size="small" />
        ) : (
          order.length > 0 && !ended && <TextButton title={texts.done} onPress={finish} />
        )
      }
    >
      {order.length && !ended ? (
        <>
          <Text style={styles.note}>{texts.arrangeMomentsNote}</Text>
          <SortableList
            items={order}
            rowHeight={styles.row.height}
            nameOf={(moment) => momentName(moment, me)}
            onSort={(order) => setPlaces(new Map(order.map(({ id }, at) => [id, at])))}
            renderItem={(moment, at) => <PlacedRow moment={moment} at={at} />}
            style={styles.list}
          />
        </>
      ) : (
        <Instead
          read={list}
          empty={
            ended
              ? { picture: 'restrictedLock', message: texts.notAllowed }
              : { picture: 'add_moments_ios', message: texts.noMoments }
          }
        />
      )}
    </Screen>
  );
}
