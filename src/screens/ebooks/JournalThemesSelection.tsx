/*
 * Opens a sheet as soon as a theme is handed in, lists the journals in it and makes a book of the
 * one pressed. The parent owns the theme; the sheet's heading and the list only ask the sheet to
 * close, and onClose is passed to the sheet as its closeFunction.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { useBookable, type Theme } from '../../api/ebooks.ts';
import { makeEbook } from '../../components/ebooks/makeEbook.ts';
import { SmallStoryCard } from '../../components/journals/SmallStoryCard.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { BottomSwipebleModal, type SwipeableHandle } from '../../components/sheets/BottomSwipebleModal.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { isTablet } from '../../device/kind';
import { useStrings } from '../../i18n/index.ts';

interface Props {
  /** The design for which a journal is wanted. */
  theme: Theme | undefined;
  /**
   * Has to set the theme back to undefined. The sheet is shown when the theme changes, so choosing
   * the same design twice in a row would otherwise open nothing.
   */
  onClose: () => void;
}

/** Asks which journal becomes a book in the chosen design. */
export function JournalThemesSelection({ theme, onClose }: Props) {
  const texts = useStrings();
  const sheet = useRef<SwipeableHandle>(null);
  useEffect(() => {
    if (theme) sheet.current?.show();
  }, [theme]);
  const close = () => sheet.current?.close();
  // The content is 24 lower than the sheet: 396 of 420 on a tablet, 377 of 401 elsewhere.
  const height = isTablet() ? 420 : 401;
  return (
    <BottomSwipebleModal
      ref={sheet}
      label={texts.selectJournal}
      height={height}
      closeFunction={onClose}
      draggable
      hasDraggableIcon
    >
      <View style={{ height: height - 24 }}>
        <SheetTop start title={texts.selectJournal} onClose={close} />
        {theme && <JournalsList theme={theme} onDone={close} />}
      </View>
    </BottomSwipebleModal>
  );
}

function JournalsList({ theme, onDone }: { theme: Theme; onDone: () => void }) {
  const texts = useStrings();
  return (
    <PagedList
      list={useBookable()}
      keyOf={({ journal }) => journal.id}
      renderItem={({ journal, ebook }) => (
        <SmallStoryCard
          journal={journal}
          note={ebook?.ebookTheme?.themeName}
          onPress={() => {
            // The sheet is told to close before the book is begun, and the result of makeEbook
            // goes back to the card.
            onDone();
            return makeEbook(theme.id, journal);
          }}
        />
      )}
      empty={{ picture: 'create_story_ios', message: texts.ebookMomentsLimit }}
    />
  );
}
