/*
 * Puts the designs and the history of stars behind two tabs and keeps the open one in state. A
 * button to the gifts appears in the header only if there are any.
 */
import { useState } from 'react';

import { useList } from '../../api/read.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { RewardsHistory } from '../../components/stars/RewardsHistory.tsx';
import { TopTabs, type TopTab } from '../../components/tabs/TopTabs.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import MyRewards from './MyRewards.tsx';

type Id = 'rewards' | 'history';

/** What stars are good for, and how they came and went. */
export default function RewardsTab() {
  const texts = useStrings();
  // One item is enough to tell whether there are gifts at all. Until it has been read the list is
  // empty and the button stays away.
  const gifts = useList('listNarevoRewards', { limit: 1 });
  const [chosen, setChosen] = useState<Id>('rewards');
  // Typed by Id, so an id here that the state can't hold is a type error.
  const tabs: TopTab<Id>[] = [
    { id: 'rewards', title: texts.rewardPoints, screen: MyRewards },
    { id: 'history', title: texts.history, screen: RewardsHistory },
  ];
  return (
    <Screen
      title={texts.narevoRewards}
      end={gifts.items.length > 0 && <TextButton small title={texts.redeem} onPress={() => goTo('RedeemComponent')} />}
    >
      <TopTabs tabs={tabs} chosen={chosen} onChoose={setChosen} />
    </Screen>
  );
}
