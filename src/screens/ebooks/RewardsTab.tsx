import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import MyRewards from './MyRewards.tsx';

/** What stars are good for, and how to get more of them. */
export default function RewardsTab() {
  return (
    <Screen title={useStrings().narevoRewards}>
      <MyRewards />
    </Screen>
  );
}
