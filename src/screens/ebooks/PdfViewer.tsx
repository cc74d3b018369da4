/*
 * Shows a journal's book if there is a storyId, and otherwise the sample PDF of a design. With
 * redeem set, the sample also carries a button that settles the payment and then puts the design
 * into state, which opens the sheet of journals. That sheet makes the book.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { ownsTheme, useOwnedThemes, type Theme } from '../../api/ebooks.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { JournalBook } from '../../components/ebooks/JournalBook.tsx';
import { payForTheme } from '../../components/ebooks/payForTheme.ts';
import { Reader } from '../../components/ebooks/Reader.tsx';
import { Reader as looks } from '../../components/ebooks/readerStyles.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import { serverUrl } from '../../device/config.ts';
import { useStrings } from '../../i18n/index.ts';
import { optionsOf } from '../../lib/ebooks.ts';
import { showToast } from '../../messages/toast.ts';
import { useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { storyReducer, useStory } from '../../state/story.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalThemesSelection } from './JournalThemesSelection.tsx';
import { useThemes } from './useThemes.ts';

/** Shows the book of a journal, or the sample of a design, which can be taken from there. */
export default function PdfViewer() {
  const texts = useStrings();
  const { storyId, userId, theme, redeem } = useParams('PdfViewer');
  // Whoever reads the book needn't be told that it is ready.
  const news = useStory(({ ebookReady }) => ebookReady);
  // Dispatches only when the news is about the journal on show; news of another one stays. The
  // first check matters for samples, where both ids may be missing and would count as equal.
  useEffect(() => {
    if (news && news === storyId) storyReducer({ type: 'EBOOK_READY' });
  }, [news, storyId]);
  // A storyId wins over a theme. The hooks stand above this return because React needs them in the
  // same order at each render.
  if (storyId)
    return (
      <Screen>
        <JournalBook journal={{ id: storyId, userId: userId ?? null }} />
      </Screen>
    );
  return (
    <Screen title={redeem ? texts.themePreview : ''}>
      <Reader
        url={`${serverUrl()}/themes-preview/${theme ?? ''}.pdf`}
        ground={`/pictures/ebooks/${theme ?? ''}-back.webp`}
      >
        {redeem && theme && <UseTheme id={theme} />}
      </Reader>
    </Screen>
  );
}

/** Takes the design for one of the person's journals, and pays for it first if need be. */
function UseTheme({ id }: { id: string }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const isChild = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const { owned } = useOwnedThemes();
  const { items } = useThemes(false);
  const theme = items.flatMap(({ themes }) => themes).find((other) => other.id === id);
  const [chosen, setChosen] = useState<Theme>();
  // There is no button until the lists contain the design, nor for an upcoming one. Past this line
  // the theme is known to exist, which the function below relies on.
  if (!theme || optionsOf(theme).upcoming) return null;
  const use = async () => {
    const { isPremium } = optionsOf(theme);
    // The cheap checks come first: ownsTheme is awaited only for a premium design, for someone who
    // isn't a child and whose loaded set lacks it. If that says no too, payment is asked for, and
    // a refusal ends here with no sheet and no toast.
    if (isPremium && !isChild && !owned.has(id) && !(await ownsTheme(id))) {
      if (!(await payForTheme(theme))) return;
      showToast({ type: 'success', position: 'bottom', text1: texts.congrats, text2: texts.ebookUnlocked });
    }
    // This is what shows the sheet. Closing sets it back to undefined, so the next press counts as
    // a change again.
    setChosen(theme);
  };
  return (
    <>
      <View pointerEvents="box-none" style={styles.foot}>
        <MainButton title={texts.useTheme} onPress={use} style={styles.button} />
      </View>
      <JournalThemesSelection theme={chosen} onClose={() => setChosen(undefined)} />
    </>
  );
}
