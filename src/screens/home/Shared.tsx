import { useSharedJournals } from '../../api/journalLists.ts';
import { useNews } from '../../api/live.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { HomeScreen } from '../../components/journals/HomeScreen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { SharedFriends } from './SharedFriends.tsx';

/** Journals that others share with the person, and the public ones of people whom they follow. */
export default function Shared() {
  const texts = useStrings();
  const { owners, look, ...list } = useSharedJournals();
  useNews('shared', look);
  return (
    <HomeScreen
      list={list}
      shelf="shared"
      header={owners.length ? <SharedFriends users={owners} /> : null}
      empty={{
        picture: 'nvite_to_contribute_ios',
        message: texts.noSharedJournals,
        action: <MainButton title={texts.searchHere} onPress={() => goTo('Search')} />,
      }}
    />
  );
}
