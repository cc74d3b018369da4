import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { useEbookOf, type BookJournal } from '../../api/ebooks.ts';
import { getPdfFromStorage } from '../../api/media.ts';
import { useNewsOfJournal } from '../../api/newsOfJournal.ts';
import type { Ebook } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { EBOOK_MOMENTS_LIMIT } from '../../lib/constants.ts';
import { optionsOf } from '../../lib/ebooks.ts';
import { useStyle } from '../../theme/index.ts';
import MainButton from '../buttons/MainButton.tsx';
import { Instead } from '../lists/Instead.tsx';
import { makeEbook } from './makeEbook.ts';
import { Reader } from './Reader.tsx';
import { Reader as looks } from './readerStyles.ts';

/** The book of a journal, for whoever may read that. */
export function JournalBook({ journal }: { journal: BookJournal }) {
  const texts = useStrings();
  const { ebook, loading, failed, again } = useEbookOf(journal);
  // Whoever loses the journal loses its book.
  useNewsOfJournal(journal.id, again);
  const [tries, setTries] = useState(0);
  const [found, setFound] = useState<{ of: string; url: string | null }>();
  const path = ebook?.ebookPath;
  // Made anew it keeps its place, but not its version.
  const version = ebook ? `${path} ${ebook.modified} ${tries}` : '';
  useEffect(() => {
    let current = true;
    if (path)
      getPdfFromStorage(path, true).then(
        (url) => current && setFound({ of: version, url }),
        () => current && setFound({ of: version, url: null }),
      );
    return () => void (current = false);
  }, [path, version]);
  const tryAgain = () => {
    setTries(tries + 1);
    again();
  };
  if (!path || (found?.of === version && !found.url))
    return (
      <Instead
        read={{ loading, failed: failed || Boolean(path), again: tryAgain }}
        empty={{ picture: 'create_story_ios', message: ebook?.making ? texts.ebookinprogress : texts.noEbookYet }}
      />
    );
  const url = found?.of === version ? (found.url ?? undefined) : undefined;
  return (
    <>
      {ebook?.outdated && <Outdated ebook={ebook} journal={journal} />}
      <Reader url={url} ground={optionsOf(ebook?.ebookTheme ?? {}).bgImg} />
    </>
  );
}

/** Says why nobody else can open the book, to those who can have it made anew. */
function Outdated({ ebook, journal }: { ebook: Ebook; journal: BookJournal }) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const enough = (ebook.narevoStorybook?.numberActiveMoments ?? 0) >= EBOOK_MOMENTS_LIMIT;
  const making = ebook.making === 'making';
  return (
    <View role="status" style={styles.outdated}>
      <Text style={styles.why}>
        {texts.ebookOutdated}
        {!enough && ` ${texts.ebookMomentsLimit}`}
      </Text>
      {enough && (
        <MainButton
          title={making ? texts.ebookinprogress : texts.makeEbookAnew}
          disabled={making}
          onPress={() => makeEbook(ebook.ebookThemeId, journal)}
          style={styles.button}
        />
      )}
    </View>
  );
}
