import { useOwnedThemes } from '../../api/ebooks.ts';
import { AppBackgroundView } from '../../components/background/AppBackgroundView.tsx';
import { EbookReady } from '../../components/ebooks/EbookReady.tsx';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { ThemeShelves } from './ThemeShelves.tsx';
import { useThemes } from './useThemes.ts';

/** The designs that stars buy; each opens its sample, where it can be bought and used. */
export function MyThemes() {
  const isChild = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const { owned } = useOwnedThemes();
  return (
    <>
      <ThemeShelves
        list={useThemes(true)}
        owned={isChild ? 'all' : owned}
        stars={!isChild}
        onChoose={({ id }) => goTo('PdfViewer', { theme: id, redeem: true })}
      />
      <EbookReady />
    </>
  );
}

/** The same as a page behind tabs. */
export default function MyRewards() {
  return (
    <AppBackgroundView>
      <MyThemes />
    </AppBackgroundView>
  );
}
