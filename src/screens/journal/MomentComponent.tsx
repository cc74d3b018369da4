import { useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { timeAgo } from '../../api/dates.ts';
import { permissionsOf, type StoryPermissionFlags } from '../../api/permissions.ts';
import type { Listed } from '../../api/read.ts';
import { useTimeText } from '../../api/timeText.ts';
import { CreateMoment } from '../../components/capture/CreateMoment.tsx';
import { Comments } from '../../components/comments/Comments.tsx';
import { openEditor } from '../../components/moments/openEditor.ts';
import { TimelineCard } from '../../components/moments/TimelineCard.tsx';
import { useInsets } from '../../components/sheets/insets';
import { Sheet, type SheetHandle } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { HelpingTemplateGuide } from '../../components/tips/HelpingTemplateGuide.tsx';
import { useTemplateTour } from '../../components/tips/templateTour.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { useDeviceClass, useStyle } from '../../theme/index.ts';
import { MomentComponent as looks } from '../../theme/sheets/Timeline.ts';
import type { Act, MomentOrder } from './actions.ts';
import { AskToWrite, mayAskToWrite, TemplateMomentsFooter } from './AskToWrite.tsx';
import { JournalFrame } from './JournalFrame.tsx';
import { withoutBreaks } from './JournalHeader.tsx';
import { cardsOf, isOffered, type ShownJournal } from './shown.ts';
import { Disc, ShareButton } from './TopBar.tsx';
import { useActions } from './useActions.ts';

interface Props {
  journal: ShownJournal;
  moments: Listed<ShownMoment>;
  order: MomentOrder;
  onOrder: (order: MomentOrder) => void;
}

/** A journal that the person may read, with its moments by date. */
export function MomentComponent({ journal, moments, order, onOrder }: Props) {
  const texts = useStrings();
  const styles = useStyle(looks);
  const wide = useDeviceClass() !== 'mobile';
  const flags = permissionsOf(journal);
  const actions = useActions(journal, moments.items);
  const [talking, setTalking] = useState<{ about: string; open: boolean }>();
  const [adding, setAdding] = useState(false);
  const offered = isOffered(journal, flags);
  const act: Act = (action) =>
    action === 'sort' ? onOrder(order === 'date_desc' ? 'date_asc' : 'date_desc') : actions.act(action);
  const tour = useRef<SheetHandle>(null);
  useTemplateTour(!flags.isGuest && Boolean(journal.isCreatedFromTemplate), () => tour.current?.show());
  const edit = (moment: ShownMoment) => openEditor(journal.id, moment);
  const last = moments.more ? undefined : moments.items.at(-1);
  return (
    <JournalFrame
      journal={journal}
      moments={moments}
      flags={flags}
      titles={<TopTitles journal={journal} flags={flags} />}
      low
      badge
      // Over the moments they would cover what these end with, on both sides of the line.
      barButtons={
        <>
          <ShareButton journal={journal} flags={flags} />
          {flags.allowAddMoments && (
            <Disc main icon={IMAGES.AddMomentPlus} label={texts.addMoment} onPress={() => setAdding(true)} />
          )}
        </>
      }
      act={act}
      backgrounds={actions.backgrounds}
      order={order}
      columns={wide ? 2 : 1}
      renderMoment={(moment, index) => (
        <TimelineCard
          moment={moment}
          index={index}
          last={moment === last}
          shows={cardsOf(journal, flags)}
          onEdit={moment.may?.edit ? edit : undefined}
          onTalk={({ id }) => setTalking({ about: id, open: true })}
        />
      )}
      footer={
        <>
          {(offered || journal.editedGuestTemplate) && (
            <TemplateMomentsFooter journal={journal} onPress={() => act('guestTemplate')} />
          )}
          {mayAskToWrite(flags) && <AskToWrite journal={journal} />}
        </>
      }
    >
      <Sheet visible={adding} label={texts.addMoment} handle draggable onDismiss={() => setAdding(false)}>
        <SheetTop title={texts.addMoment} onClose={() => setAdding(false)} />
        <View style={styles.kinds}>
          <CreateMoment isPopup storyId={journal.id} onClickLater={() => setAdding(false)} />
        </View>
      </Sheet>
      <HelpingTemplateGuide refGuide={tour} />
      {talking && (
        <Sheet
          visible={talking.open}
          label={texts.comments}
          place="edge"
          onDismiss={() => setTalking({ ...talking, open: false })}
          onGone={() => setTalking(undefined)}
          style={{ width: '88%', height: '70%' }}
        >
          <Comments momentId={talking.about} onClose={() => setTalking({ ...talking, open: false })} />
        </Sheet>
      )}
    </JournalFrame>
  );
}

/** The journal's name at the top of its cover, and when it last changed. */
function TopTitles({ journal, flags }: { journal: ShownJournal; flags: StoryPermissionFlags }) {
  const styles = useStyle(looks);
  const { top } = useInsets();
  const changed = useTimeText(() => (journal.modified ? timeAgo(journal.modified) : ''));
  return (
    <View style={[styles.titles, { top: top + 53 }]}>
      <Text role="heading" aria-level={1} numberOfLines={2} style={styles.title}>
        {withoutBreaks(journal.name)}
      </Text>
      <Text style={styles.when}>{[changed, flags.journalSubgroup?.groupName].filter(Boolean).join(' • ')}</Text>
    </View>
  );
}
