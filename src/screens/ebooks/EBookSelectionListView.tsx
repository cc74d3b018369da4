import { ownsTheme, useOwnedThemes, type Theme } from '../../api/ebooks.ts';
import { makeEbook } from '../../components/ebooks/makeEbook.ts';
import { payForTheme } from '../../components/ebooks/payForTheme.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { optionsOf } from '../../lib/ebooks.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { MyThemes } from './MyRewards.tsx';
import { ThemeShelves } from './ThemeShelves.tsx';
import { usePublicThemes, useThemes } from './useThemes.ts';

/** Where one chooses what a journal's book looks like. Without a journal one chooses a design first. */
export default function EBookSelectionListView() {
  const texts = useStrings();
  const { storyObject, guest } = useParams('EBookSelectionListView');
  const { id, userId } = storyObject ?? {};
  return (
    <Screen title={texts.ebookTempletes}>
      {guest ? <Samples /> : id ? <ThemesFor journal={{ id, userId: userId ?? null }} /> : <MyThemes />}
    </Screen>
  );
}

function ThemesFor({ journal }: { journal: { id: string; userId: string | null } }) {
  const isChild = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const { owned } = useOwnedThemes();
  const list = useThemes(false);
  const choose = async (theme: Theme) => {
    const { isPremium, upcoming } = optionsOf(theme);
    // One that is still to come can be looked at.
    if (upcoming) return goTo('PdfViewer', { theme: theme.id });
    const isPaid = !isPremium || isChild || owned.has(theme.id) || (await ownsTheme(theme.id));
    if (!isPaid && !(await payForTheme(theme))) return undefined;
    return makeEbook(theme.id, journal);
  };
  return <ThemeShelves list={list} owned={isChild ? 'all' : owned} stars={!isChild} onChoose={choose} />;
}

function Samples() {
  return (
    <ThemeShelves
      list={usePublicThemes()}
      owned="all"
      stars={false}
      onChoose={({ id }) => goTo('PdfViewer', { theme: id, guest: true })}
    />
  );
}
