import { lazy, Suspense } from 'react';
import { Text, View } from 'react-native';

import { useMyJournals } from '../../api/journalLists.ts';
import { NarevoGradientButton } from '../../components/buttons/NarevoGradientButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { HomeScreen } from '../../components/journals/HomeScreen.tsx';
import { lazyImport } from '../../device/lazyImport.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { firstShown } from '../../navigation/screens.tsx';
import { useMain } from '../../state/main.ts';
import { useDeviceClass, useStyle } from '../../theme/index.ts';
import { HOME } from '../../theme/pictures/home.ts';
import { Banner } from './Banner.tsx';
import { useHomeTab } from './homeTab.ts';
import { NoJournals as looks } from './myStoriesStyles.ts';

const MediaProgressor = lazy(() => firstShown.then(() => lazyImport(() => import('./MediaProgressor.tsx'))));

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
  return (
    <>
      <HomeScreen
        list={list}
        shelf="own"
        header={<Banner />}
        title={list.items.length ? texts.myjournals : ''}
        empty={{
          picture: wide ? 'create_story_iPad' : 'create_story_ios',
          size: 'high',
          message: texts.noJournalLabel,
          action: <NoJournals onSkip={skip} />,
        }}
      />
      <Suspense fallback={null}>
        <MediaProgressor />
      </Suspense>
    </>
  );
}

/** The way to the first journal, and the one around it: to the journals of others. */
function NoJournals({ onSkip }: { onSkip: () => void }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  return (
    <View style={styles.ways}>
      <NarevoGradientButton
        title={texts.newJournal}
        image={HOME.add_btn}
        imageSize={styles.plus}
        borderRadius={100}
        customStyle={styles.button}
        textStyle={styles.buttonText}
        onPress={() => goTo('CreateJournalTabletContainer')}
      />
      <Touch onPress={onSkip} style={styles.skip}>
        <Text style={styles.skipText}>{texts.skipButton}</Text>
      </Touch>
    </View>
  );
}
