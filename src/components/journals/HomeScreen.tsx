import type { ReactElement } from 'react';
import { Text, View } from 'react-native';

import type { BookRecord } from '../../api/journalLists.ts';
import type { Listed } from '../../api/read.ts';
import { useMain } from '../../state/main.ts';
import { useSizes, useStyle } from '../../theme/index.ts';
import { below, between } from '../../theme/sheets/Book.ts';
import { AppBackgroundView } from '../background/AppBackgroundView.tsx';
import type { Empty } from '../lists/Instead.tsx';
import { PagedList } from '../lists/PagedList.tsx';
import { Skeleton } from '../loaders/Skeleton.tsx';
import { takesLikes, type Shelf } from './badge.ts';
import { StoryCard } from './StoryCard.tsx';
import { StoryGrid } from './storyGridStyles.ts';

interface Props {
  list: Listed<BookRecord>;
  empty: Empty;
  /** Stands above the journals and scrolls along. */
  title?: string;
  header?: ReactElement | null;
  /** Whose journals these are, where that is worth a badge on each. */
  shelf?: Shelf;
}

/** So many journals are there from the first moment. */
const atOnce = 8;

/** Journals over the background that the person has chosen. */
export const HomeScreen = (props: Props) => (
  <AppBackgroundView>
    <JournalGrid {...props} />
  </AppBackgroundView>
);

/** Journals as small books in a grid, or as large ones in a list, as the person has chosen. */
export function JournalGrid({ list, empty, title, header, shelf }: Props) {
  const styles = useStyle(StoryGrid);
  const grid = useMain(({ grid }) => grid);
  const columns = useSizes().getNewColumnCount(grid);
  const size = grid ? 'sm' : 'lg';
  const content = grid ? styles.grid : styles.list;
  const { height } = grid ? styles.smallBook : styles.largeBook;
  return (
    <PagedList
      list={list}
      renderItem={(journal) => <StoryCard journal={journal} size={size} shelf={shelf} />}
      columns={columns}
      gap={styles.grid.columnGap}
      empty={empty}
      placeholder={<StoryGridSkeleton columns={columns} grid={grid} />}
      header={
        <>
          {header}
          {title && (
            <Text role="heading" aria-level={1} style={styles.heading}>
              {title}
            </Text>
          )}
        </>
      }
      contentStyle={content}
      rowHeight={(row) => height + (row.some(takesLikes) ? below : between)}
      firstRows={Math.ceil(atOnce / columns)}
    />
  );
}

/** Stands in the place of the books while the first ones are on their way. */
export function StoryGridSkeleton({ columns, grid = true }: { columns: number; grid?: boolean }) {
  const styles = useStyle(StoryGrid);
  return (
    <View aria-hidden style={styles.waiting}>
      {Array.from({ length: columns * (grid ? 4 : 2) }, (_, at) => (
        <View
          key={at}
          style={{ width: `${100 / columns}%`, paddingHorizontal: columns > 1 ? styles.grid.columnGap / 2 : 0 }}
        >
          <Skeleton style={grid ? styles.smallBook : styles.largeBook} />
        </View>
      ))}
    </View>
  );
}
