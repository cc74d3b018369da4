/*
 * Holds which of two pages is open and hands that choice to the tab bar, which changes it through
 * setChosen.
 */
import { useState } from 'react';

import { Screen } from '../../components/screen/Screen.tsx';
import { TopTabs } from '../../components/tabs/TopTabs.tsx';
import { useStrings } from '../../i18n/index.ts';
import EbookLibrary from './EbookLibrary.tsx';
import MyRewards from './MyRewards.tsx';

/** The dashboard's tab of books: designs to choose from, and what one has made. */
export default function EbooksTabs() {
  const texts = useStrings();
  // The choice lives in this component alone, so a newly mounted screen begins at the themes
  // again.
  const [chosen, setChosen] = useState<'themes' | 'books'>('themes');
  return (
    <Screen title={texts.createEbook}>
      <TopTabs
        tabs={[
          { id: 'themes', title: texts.ebookThemes, screen: MyRewards },
          { id: 'books', title: texts.myEbooks, screen: EbookLibrary },
        ]}
        chosen={chosen}
        onChoose={setChosen}
      />
    </Screen>
  );
}
