import { memo } from 'react';

import type { BookRecord } from '../../api/journalLists.ts';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import type { BookSize } from '../../theme/sheets/Book.ts';
import { ReactionRow } from '../reactions/ReactionRow.tsx';
import { badgeOf, takesLikes, type Shelf } from './badge.ts';
import { JournalCard } from './JournalCard.tsx';
import { offerActions } from './offerActions.ts';

interface Props {
  journal: BookRecord;
  size: BookSize;
  shelf?: Shelf | undefined;
}

const open = ({ id, signedImage }: BookRecord) =>
  goTo('NewStoryDetailsContainer', { storyId: id, localImage: signedImage?.mediumImage ?? null });

/** A journal in a list, with its likes below. A long press on one's own offers to write in it or to share it. */
export const StoryCard = memo(function StoryCard({ journal, size, shelf }: Props) {
  const texts = useStrings();
  const child = useMain(({ awsUser }) => awsUser?.acccountType === 'child');
  const badge = shelf && !child ? badgeOf(journal, shelf) : undefined;
  return (
    <JournalCard
      journal={journal}
      size={size}
      badge={badge && { glyph: badge.glyph, label: texts[badge.label] }}
      onPress={open}
      {...(shelf === 'own' && { onLongPress: offerActions })}
    >
      {takesLikes(journal) ? (
        <ReactionRow
          of={{ storybookId: journal.id }}
          likes={journal.narevoLikes}
          disabled={journal.may?.like === false}
          spread
        />
      ) : null}
    </JournalCard>
  );
});
