import { lazy, Suspense } from 'react';
import { Text, View } from 'react-native';

import { useMyJournals, useSharedJournals, type BookRecord } from '../../api/journalLists.ts';
import { useNews } from '../../api/live.ts';
import type { Listed } from '../../api/read.ts';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { HomeScreen } from '../../components/journals/HomeScreen.tsx';
import type { Empty } from '../../components/lists/Instead.tsx';
import { lazyImport } from '../../device/lazyImport.ts';
import { fillText, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { firstShown } from '../../navigation/screens.tsx';
import { useMain } from '../../state/main.ts';
import { useDeviceClass, useStyle } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { Banner } from './Banner.tsx';
import { useHomeTab } from './homeTab.ts';
import { NoJournals as looks } from './myStoriesStyles.ts';

const MediaProgressor = lazy(() => firstShown.then(() => lazyImport(() => import('./MediaProgressor.tsx'))));

const begin = () => goTo('CreateJournalTabletContainer');

/** One's own journals. */
export default function MyStories() {
  const texts = useStrings();
  const list = useMyJournals();
  const wide = useDeviceClass() !== 'mobile';
  const openTab = useHomeTab();
  const child = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const skip = () => {
    list.again();
    openTab(child ? 'teams' : 'public');
  };
  const empty: Empty = {
    picture: wide ? 'create_story_iPad' : 'create_story_ios',
    size: 'high',
    message: texts.noJournalLabel,
    action: <Ways plus main={[texts.newJournal, begin]} other={[texts.skipButton, skip]} />,
  };
  const hasNone = !list.items.length && !list.loading && !list.failed;
  return (
    <>
      {hasNone && !child ? <WithoutAny list={list} empty={empty} /> : <Own list={list} empty={empty} />}
      <Suspense fallback={null}>
        <MediaProgressor />
      </Suspense>
    </>
  );
}

interface Props {
  list: Listed<BookRecord>;
  /** What somebody finds here whom nobody shares a journal with. */
  empty: Empty;
}

function Own({ list, empty }: Props) {
  const { myjournals } = useStrings();
  const title = list.items.length ? myjournals : '';
  return <HomeScreen list={list} shelf="own" header={<Banner />} title={title} empty={empty} />;
}

/** Leads to the journals of others: whoever was invited to one comes back for it. */
function WithoutAny({ list, empty }: Props) {
  const texts = useStrings();
  const openTab = useHomeTab();
  const { owners, look, again, loading } = useSharedJournals();
  useNews('shared', look);
  const [friend] = owners;
  const invited = friend && {
    ...empty,
    message: fillText(texts.readAlong, { _name: friend.fullName ?? texts.namelessUser }),
    action: <Ways main={[texts.readJournals, () => openTab('shared')]} other={[texts.newJournal, begin]} />,
  };
  const readAgain = () => {
    list.again();
    again();
  };
  return <Own list={{ ...list, loading: loading && !friend, again: readAgain }} empty={invited ?? empty} />;
}

type Way = [title: string, onPress: () => void];

/** Where somebody without journals can go. */
function Ways({ main, other, plus = false }: { main: Way; other: Way; plus?: boolean }) {
  const styles = useStyle(looks);
  return (
    <View style={styles.ways}>
      <NarevoGradientButton
        title={main[0]}
        {...(plus && { image: HOME.add_btn, imageSize: styles.plus })}
        borderRadius={100}
        customStyle={styles.button}
        textStyle={[styles.buttonText, !plus && styles.alone]}
        onPress={main[1]}
      />
      <Touch onPress={other[1]} style={styles.skip}>
        <Text style={styles.skipText}>{other[0]}</Text>
      </Touch>
    </View>
  );
}
