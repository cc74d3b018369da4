/*
 * Shows a titled screen with two tabs and keeps the chosen one in its own state, so a newly
 * mounted screen starts with the challenges. TopTabs gets the list, the chosen id and the setter,
 * and leads each id to its screen.
 */
import { useState } from 'react';

import { Screen } from '../../components/screen/Screen.tsx';
import { TopTabs, type TopTab } from '../../components/tabs/TopTabs.tsx';
import { useStrings } from '../../i18n/index.ts';
import { ChallengeTab } from './ChallengeTab.tsx';
import { LeaderboardTab } from './LeaderboardTab.tsx';

type Id = 'challenge' | 'leaderboard';

/** What brings stars, and who has the most. */
export default function Challenges() {
  const texts = useStrings();
  const [chosen, setChosen] = useState<Id>('challenge');
  const tabs: TopTab<Id>[] = [
    { id: 'challenge', title: texts.challenge, screen: ChallengeTab },
    { id: 'leaderboard', title: texts.leaderboard, screen: LeaderboardTab },
  ];
  return (
    <Screen title={texts.narevoRewards}>
      <TopTabs tabs={tabs} chosen={chosen} onChoose={setChosen} />
    </Screen>
  );
}
