import { useList } from '../../api/read.ts';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import MyRewards from './MyRewards.tsx';

/** What stars are good for, and how to get more of them. */
export default function RewardsTab() {
  const texts = useStrings();
  const gifts = useList('listNarevoRewards', { limit: 1 });
  return (
    <Screen
      title={texts.narevoRewards}
      end={gifts.items.length > 0 && <TextButton small title={texts.redeem} onPress={() => goTo('RedeemComponent')} />}
    >
      <MyRewards />
    </Screen>
  );
}
