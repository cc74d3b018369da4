import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { useBookable, useMyEbooks, type Bookable } from '../../api/ebooks.ts';
import { getCoverImageromStorage } from '../../api/media.ts';
import { AppBackgroundView } from '../../components/background/AppBackgroundView.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { EbookReady } from '../../components/ebooks/EbookReady.tsx';
import { Cover } from '../../components/journals/Cover.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Skeleton } from '../../components/loaders/Skeleton.tsx';
import type { Ebook } from '../../graphql/records.ts';
import { fillText } from '../../i18n/fillText.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useStory } from '../../state/story.ts';
import { IMAGES } from '../../theme/images.ts';
import { useSizes, useStyle, useTheme } from '../../theme/index.ts';
import { Library } from './libraryStyles.ts';
import { offerBook } from './offerBook.ts';

/** One's finished books as a shelf of covers. */
export default function EbookLibrary() {
  const texts = useStrings();
  const styles = useStyle(Library);
  const books = useMyEbooks();
  const journals = useBookable();
  const columns = useSizes().getColumnCount();
  const ready = useStory(({ ebookReady }) => ebookReady);
  const { again } = books;
  useEffect(() => {
    if (ready) again();
  }, [ready, again]);
  const none = !books.loading && !books.items.length;
  if (none && journals.items.length)
    return (
      <AppBackgroundView>
        <ScrollView>
          <Suggestions journals={journals.items.slice(0, 6)} />
        </ScrollView>
      </AppBackgroundView>
    );
  return (
    <AppBackgroundView>
      <PagedList
        list={{ ...books, items: books.items.filter(({ coverImagePath }) => coverImagePath) }}
        columns={columns}
        gap={20}
        renderItem={(ebook) => <BookCard ebook={ebook} />}
        empty={{ picture: 'create_story_ios', message: books.items.length ? texts.ebookinprogress : texts.noEbooks }}
        placeholder={<Shelf columns={columns} />}
        contentStyle={styles.list}
      />
      <EbookReady />
    </AppBackgroundView>
  );
}

function BookCard({ ebook }: { ebook: Ebook }) {
  const texts = useStrings();
  const styles = useStyle(Library);
  const { darkMode } = useTheme();
  const [cover, setCover] = useState<string | null>();
  const { coverImagePath, storybookId, userId, narevoStorybook: journal } = ebook;
  useEffect(() => {
    let current = true;
    getCoverImageromStorage(coverImagePath ?? '', true).then(
      (url) => current && setCover(url),
      () => undefined,
    );
    return () => void (current = false);
  }, [coverImagePath]);
  return (
    <View style={styles.card}>
      <Touch
        role="link"
        aria-label={fillText(texts.ebookOf, { _name: journal?.name ?? '' })}
        onPress={() => goTo('PdfViewer', { storyId: storybookId, userId })}
        style={styles.open}
      >
        {cover ? (
          <Image source={cover} accessibilityLabel="" contentFit="cover" style={styles.cover} />
        ) : (
          <Skeleton style={styles.cover} />
        )}
      </Touch>
      <Touch aria-label={texts.moreOptions} onPress={() => offerBook(ebook)} style={styles.more} hitSlop={8}>
        <View style={styles.moreDisc}>
          <Image source={darkMode ? IMAGES.light_dots : IMAGES.dark_dots} accessibilityLabel="" style={styles.dots} />
        </View>
      </Touch>
    </View>
  );
}

/** Journals for a first book. */
function Suggestions({ journals }: { journals: readonly Bookable[] }) {
  const texts = useStrings();
  const styles = useStyle(Library);
  const { getColumnCount } = useSizes();
  const width = `${100 / Math.min(getColumnCount(), 3) - 3}%` as const;
  return (
    <View style={styles.beginning}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {texts.createNewEbookFromJournal}
      </Text>
      <View style={styles.row}>
        {journals.map(({ journal }) => (
          <Touch
            key={journal.id}
            role="link"
            onPress={() => goTo('EBookSelectionListView', { storyObject: journal })}
            style={[styles.journal, { width }]}
          >
            <Cover journal={journal} place={220} style={styles.journalCover} />
            <Text numberOfLines={1} style={styles.name}>
              {journal.name}
            </Text>
          </Touch>
        ))}
      </View>
    </View>
  );
}

function Shelf({ columns }: { columns: number }) {
  const styles = useStyle(Library);
  return (
    <View aria-hidden style={[styles.row, { gap: 0 }]}>
      {Array.from({ length: 12 }, (_, at) => (
        <View key={at} style={{ width: `${100 / columns}%`, paddingHorizontal: 10 }}>
          <Skeleton style={styles.card} />
        </View>
      ))}
    </View>
  );
}
