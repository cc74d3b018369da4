/*
 * Feeds the list of public journals to the shared home layout, with a title and with a picture and
 * message for when the list is empty.
 */
import { usePublicJournals } from '../../api/journalLists.ts';
import { HomeScreen } from '../../components/journals/HomeScreen.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';

/** Everybody's public journals. */
export default function Story() {
  const texts = useStrings();
  return (
    <Screen>
      <HomeScreen
        list={usePublicJournals()}
        title={texts.alljournals}
        empty={{ picture: 'add_moments_ios', message: texts.noJournals }}
      />
    </Screen>
  );
}
