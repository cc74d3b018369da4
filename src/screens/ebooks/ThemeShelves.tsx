/*
 * Lays out designs as one sideways row for each category inside a page that scrolls down. The
 * caller supplies the shelves, says what is owned and decides what a press does. With stars set,
 * the balance and a row of trending designs come first; that row reads its own list and uses the
 * shelves just to find titles. While there are no shelves, a replacement takes the place of the
 * whole page.
 */
import { Image } from 'expo-image';
import { FlatList, ScrollView, Text, View } from 'react-native';

import type { Theme } from '../../api/ebooks.ts';
import { useList } from '../../api/read.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { StarCard } from '../../components/stars/StarCard.tsx';
import { useStrings } from '../../i18n/index.ts';
import { trendingEbookBackground } from '../../lib/constants.ts';
import { optionsOf } from '../../lib/ebooks.ts';
import { useStyle } from '../../theme/index.ts';
import { Page } from '../../theme/sheets/Page.ts';
import { nameOfCategory } from './categories.ts';
import { EBookSelection } from './EBookSelection.tsx';
import { Themes } from './themeStyles.ts';
import type { Shelf } from './useThemes.ts';

interface Props {
  list: { items: readonly Shelf[]; loading: boolean; failed: boolean; again: () => void };
  /** The designs that cost the person nothing any more; of all of them when there is nobody to pay. */
  owned: ReadonlySet<string> | 'all';
  /** Shows the balance and what the makers like best. */
  stars: boolean;
  /**
   * Called from the shelves and from the trending row alike, so it may get a design that is on
   * none of the shelves.
   */
  onChoose: (theme: Theme) => unknown;
}

/** The designs of books, a shelf for each category. */
export function ThemeShelves({ list, owned, stars, onChoose }: Props) {
  const texts = useStrings();
  const page = useStyle(Page);
  const styles = useStyle(Themes);
  // The word 'all' has to be tested first, since a string has no has method.
  const has = ({ id }: Theme) => owned === 'all' || owned.has(id);
  // Having no items can mean loading, failure or an empty answer, so the whole list goes to
  // Instead with its flags and its retry. Shelves that are already there stay visible while
  // loading is true.
  if (!list.items.length)
    return <Instead read={list} empty={{ picture: 'create_story_ios', message: texts.comingSoon }} />;
  return (
    <ScrollView contentContainerStyle={[page.grid, styles.page]}>
      {stars && (
        <View style={styles.top}>
          <StarCard />
          <StaffPicks shelves={list.items} onChoose={onChoose} />
        </View>
      )}
      <View style={styles.shelves}>
        {list.items.map(({ category, themes }) => (
          <View key={category.id} style={styles.category}>
            <Text role="heading" aria-level={2} style={styles.heading}>
              {nameOfCategory(category, texts)}
            </Text>
            <FlatList
              horizontal
              data={themes}
              keyExtractor={({ id }) => id}
              initialNumToRender={4}
              showsHorizontalScrollIndicator={false}
              renderItem={({ item }) => (
                <EBookSelection theme={item} owned={has(item)} onPress={() => onChoose(item)} />
              )}
              style={styles.row}
              contentContainerStyle={styles.shelf}
            />
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * A press passes the item straight to onChoose. Background colours are taken by position modulo
 * their number, so they repeat however long the row is.
 */
function StaffPicks({ shelves, onChoose }: { shelves: readonly Shelf[]; onChoose: Props['onChoose'] }) {
  const texts = useStrings();
  const styles = useStyle(Themes);
  // Inactive designs are filtered out after reading, so fewer than 23 may be shown. While loading,
  // the row is given a minimum height.
  const { items, loading } = useList('narevoEbookThemesByFeaturedType', { featuredType: 'trending', limit: 23 });
  // Takes the item's themeHtmlTemplate as a category id. A shelf with that id gives the title. If
  // there is none, the value serves as both id and title: 'travel' still gets its translated name,
  // and an id that the app has no text for is shown as it stands.
  const titleOf = (category: string | null) => {
    const shelf = shelves.find((other) => other.category.id === category);
    return shelf
      ? nameOfCategory(shelf.category, texts)
      : nameOfCategory({ id: category ?? '', categoryTitle: category }, texts);
  };
  return (
    <View>
      <Text role="heading" aria-level={2} style={styles.heading}>
        {texts.trendingEbook}
      </Text>
      <FlatList
        horizontal
        data={items.filter(({ isActive }) => isActive)}
        keyExtractor={({ id }) => id}
        initialNumToRender={4}
        showsHorizontalScrollIndicator={false}
        renderItem={({ item, index }) => (
          <Touch
            role="link"
            aria-label={`${titleOf(item.themeHtmlTemplate)}: ${item.themeName}`}
            onPress={() => onChoose(item)}
            style={[styles.pick, { backgroundColor: trendingEbookBackground[index % trendingEbookBackground.length] }]}
          >
            <Text style={styles.pickTitle}>{titleOf(item.themeHtmlTemplate)}</Text>
            <Image
              source={item.coverImage}
              accessibilityLabel=""
              contentFit="cover"
              style={[styles.pickCover, optionsOf(item).upcoming && styles.later]}
            />
          </Touch>
        )}
        style={[styles.row, loading && styles.picksToCome]}
        contentContainerStyle={styles.shelf}
      />
    </View>
  );
}
