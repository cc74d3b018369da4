import { useRef, useState, type ReactElement, type ReactNode } from 'react';
import { Animated, View } from 'react-native';

import type { StoryPermissionFlags } from '../../api/permissions.ts';
import type { Listed } from '../../api/read.ts';
import { CreateMoment } from '../../components/capture/CreateMoment.tsx';
import { ColorPalette } from '../../components/colours/ColorPalette.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { useEndInView } from '../../components/lists/useEndInView.ts';
import { ScreenLoader } from '../../components/loaders/ScreenLoader.tsx';
import { useLate } from '../../components/loaders/useLate.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import type { ShownMoment } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import { useFrame } from '../../theme/sizes.ts';
import { ActionRow } from './ActionRow.tsx';
import type { Act, MomentOrder } from './actions.ts';
import { CopyJournalPopup } from './CopyJournalPopup.tsx';
import { FloatingButton } from './FloatingButton.tsx';
import { IdeasBanner } from './IdeasBanner.tsx';
import { IdeasOffer } from './IdeasOffer.tsx';
import { JournalHeader, useHeaderHeights } from './JournalHeader.tsx';
import { MomentsSkeleton } from './JournalSkeleton.tsx';
import { Beginning } from './Line.tsx';
import { Notices } from './Notices.tsx';
import { ReportSheet } from './ReportSheet.tsx';
import { isBinned, type ShownJournal } from './shown.ts';
import { Disc, TopBar } from './TopBar.tsx';
import { useArrival } from './useArrival.ts';
import type { Backgrounds } from './useBackgrounds.ts';
import type { Ideas } from './useIdeas.ts';
import { useNewMoment } from './useNewMoment.ts';

interface Props {
  journal: ShownJournal;
  moments: Listed<ShownMoment>;
  flags: StoryPermissionFlags;
  /** What the cover says, and whether it is a low one. */
  titles: ReactNode;
  low?: boolean;
  /** Says what the person may do here. */
  badge: boolean;
  barButtons?: ReactNode;
  /** What the actions do. */
  act: Act;
  backgrounds: Backgrounds;
  /** The order in which somebody looks at the moments just now. */
  order?: MomentOrder;
  renderMoment: (moment: ShownMoment, index: number) => ReactElement;
  columns?: number;
  /** The assistant's ideas for it. */
  ideas?: Ideas;
  /** After the last moment. */
  footer: ReactElement;
  /** Begins a new moment, by the round button. */
  onAdd?: (() => void) | undefined;
  /** What lies over the moments. */
  children: ReactNode;
}

/** The ways to begin the next moment stand within so many points of a journal's end. */
const waysToBegin = 300;

/** What both views of a journal share: the cover that scrolls away, what can be done with it, and its moments below. */
export function JournalFrame(props: Props) {
  const { journal, moments, flags, titles, low = false, badge, barButtons, act, backgrounds, order, ideas } = props;
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const [scrolled] = useState(() => new Animated.Value(0));
  const { distance } = useHeaderHeights(low);
  const report = useRef<SheetHandle>(null);
  useArrival(journal, flags);
  const shown = useNewMoment(moments.items);
  const painting = useLate(backgrounds.painting);
  const hasMoments = moments.items.length > 0;
  const end = useEndInView(waysToBegin);
  /** The moments stand along a line, and there are some. */
  const onLine = !props.columns && (hasMoments || moments.loading);
  // The page of a new journal is all ways to begin.
  const onAdd = (hasMoments || !flags.isECO) && !isBinned(journal) ? props.onAdd : undefined;
  const mayBegin = flags.isECO && !isBinned(journal);
  /** Where moments take the whole width, a button over them would cover what they say. */
  const margin = useFrame().width >= 640;

  const header = (
    <JournalHeader journal={journal} scrolled={scrolled} titles={titles} low={low}>
      <ActionRow journal={journal} flags={flags} act={act} order={order} creating={ideas?.creating} />
    </JournalHeader>
  );
  return (
    <Screen header={null}>
      <TopBar
        journal={journal}
        flags={flags}
        scrolled={scrolled}
        low={low}
        badge={badge}
        onReport={() => report.current?.show()}
      >
        {barButtons}
        {onAdd && !margin && (
          <Disc main testID="addMoment" icon={IMAGES.AddMomentPlus} label={texts.addMoment} onPress={onAdd} />
        )}
      </TopBar>
      <PagedList
        list={moments}
        pin={{ element: header, distance, scrolled, onScroll: end.onScroll }}
        more={end.more}
        header={
          <>
            <Notices journal={journal} missing={moments.failed && !hasMoments} onLine={onLine} />
            {ideas && hasMoments && <IdeasBanner storyId={journal.id} ideas={ideas} hasMoments />}
            {onLine && <Beginning description={journal.description} />}
          </>
        }
        renderItem={props.renderMoment}
        columns={props.columns ?? 1}
        gap={0}
        empty={{
          picture: 'add_moments_ios',
          ...(mayBegin && { size: 'low' }),
          message: flags.isOwner && mayBegin ? `${texts.storyPublishedTitle}\n${texts.addMoments}` : texts.noMoments,
          action: mayBegin && <CreateMoment storyId={journal.id} />,
          below: ideas && (
            <>
              <IdeasBanner storyId={journal.id} ideas={ideas} hasMoments={false} />
              <IdeasOffer storyId={journal.id} ideas={ideas} hasMoments={false} />
            </>
          ),
        }}
        placeholder={<MomentsSkeleton />}
        firstRows={2}
        ghost={props.columns ? undefined : 'moment'}
        shown={shown}
        footer={props.footer}
        contentStyle={styles.list}
      />
      {onAdd && margin && <FloatingButton aside={flags.isECO && !moments.more && end.inView} onPress={onAdd} />}
      {props.children}
      <ColorPalette
        bottomSheetVisible={backgrounds.palette}
        colorArr={backgrounds.colours}
        onSelectColor={backgrounds.pick}
      />
      {painting && (
        <View style={styles.over}>
          <ScreenLoader picture="update_moment" loaderMsg={texts.updatingMoment} />
        </View>
      )}
      <ReportSheet journalId={journal.id} sheet={report} />
      {(flags.isOwner || flags.isEditor) && <CopyJournalPopup journal={journal} isOwner={flags.isOwner} />}
    </Screen>
  );
}
