import { Image } from 'expo-image';
import { memo, type ReactNode } from 'react';
import { Text, View } from 'react-native';

import { asBook } from '../../device/movement';
import { preloadScreen } from '../../navigation/screens.tsx';
import { useStyle, useTheme } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { books, coverStyleOf, StoryCard, type BookSize } from '../../theme/sheets/Book.ts';
import { AvatarComponent } from '../avatar/AvatarComponent.tsx';
import { Touch } from '../buttons/Touch.tsx';
import { Cover, type Covered } from './Cover.tsx';

/** What a book shows of its journal. */
export interface Booked extends Covered {
  name?: string | null;
  coverStyle?: string | null;
  narevoUser?: { fullName?: string | null; profilePic?: string | null } | null;
}

interface Props<Journal> {
  journal: Journal;
  /** Small ones stand in a grid, large ones in a list. */
  size?: BookSize;
  onPress: (journal: Journal) => unknown;
  onLongPress?: (journal: Journal) => unknown;
  /** An icon in the corner, and what it says. */
  badge?: { glyph: string; label: string } | undefined;
  /** What stands below the book, such as the likes; with null, the next row comes close. */
  children?: ReactNode;
}

/** The page of a journal is on its way before the finger is up again. */
const prepare = () => void preloadScreen('NewStoryDetailsContainer');

/** A journal as a small book: picture, name and owner, bound in one of three ways. */
function Book<Journal extends Booked>({ journal, size = 'sm', onPress, onLongPress, badge, children }: Props<Journal>) {
  const kind = coverStyleOf(journal.coverStyle);
  const styles = useStyle(books[kind][size]);
  const { stateView, statesIcon, below, between } = useStyle(StoryCard);
  const theme = useTheme();
  const owner = journal.narevoUser;
  const line = kind === 'cover' && <View style={styles.line} />;
  return (
    <View>
      <Touch
        {...asBook(journal.id)}
        role="link"
        onPointerDown={prepare}
        onPress={() => onPress(journal)}
        {...(onLongPress && { onLongPress: () => onLongPress(journal) })}
        style={styles.book}
      >
        <Cover journal={journal} place={styles.book.height * 0.9} style={styles.picture} />
        {kind !== 'cover' && <View style={styles.spine} />}
        <View style={styles.words}>
          {line}
          <View style={styles.band}>
            <Text numberOfLines={2} style={styles.title}>
              {journal.name}
            </Text>
          </View>
          {line}
          {owner && (
            <View style={styles.owner}>
              <View aria-hidden>
                <AvatarComponent
                  signed={owner.profilePic}
                  name={owner.fullName}
                  size={styles.avatar.width}
                  fontSize={10}
                />
              </View>
              <Text numberOfLines={1} style={styles.ownerName}>
                {owner.fullName}
              </Text>
            </View>
          )}
        </View>
        {badge && (
          <View role="img" aria-label={badge.label} style={stateView}>
            <Image source={icon(badge.glyph, theme.title)} accessibilityLabel="" style={statesIcon} />
          </View>
        )}
      </Touch>
      {children !== undefined && <View style={children ? below : between}>{children}</View>}
    </View>
  );
}

/** Lists draw their rows anew whenever they scroll; a book stays as it is. */
export const JournalCard = memo(Book) as typeof Book;
