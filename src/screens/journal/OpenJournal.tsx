import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { Animated, View } from 'react-native';

import { permissionsOf } from '../../api/permissions.ts';
import type { Listed } from '../../api/read.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { AddMomentLastCard } from '../../components/capture/AddMomentLastCard.tsx';
import { CreateMoment } from '../../components/capture/CreateMoment.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { ScreenLoader } from '../../components/loaders/ScreenLoader.tsx';
import { MomentCard } from '../../components/moments/MomentCard.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import type { ShownMoment } from '../../sync/pending.ts';
import { useStyle } from '../../theme/index.ts';
import { IMAGES } from '../../theme/images.ts';
import { Moment } from '../../theme/sheets/Moment.ts';
import { StoryDetail } from '../../theme/sheets/StoryDetail.ts';
import { ActionRow } from './ActionRow.tsx';
import { AskToWrite, mayAskToWrite } from './AskToWrite.tsx';
import { JournalHeader, useHeaderHeights } from './JournalHeader.tsx';
import { MomentsSkeleton } from './JournalSkeleton.tsx';
import { Notices } from './Notices.tsx';
import { ReportSheet } from './ReportSheet.tsx';
import type { ShownJournal } from './shown.ts';
import { TopBar } from './TopBar.tsx';
import { useActions } from './useActions.ts';
import { useArrival } from './useArrival.ts';

interface Props {
  journal: ShownJournal;
  moments: Listed<ShownMoment>;
}

/** A journal that the person may read: its cover, what can be done with it, and its moments along a line. */
export function OpenJournal({ journal, moments }: Props) {
  const texts = useStrings();
  const styles = useStyle(StoryDetail);
  const { link } = useParams('NewStoryDetailsContainer');
  const flags = permissionsOf(journal);
  const [scrolled] = useState(() => new Animated.Value(0));
  const { distance } = useHeaderHeights();
  const report = useRef<SheetHandle>(null);
  const { act, painting } = useActions(journal, moments.items);
  useArrival(journal, flags);
  /** Somebody else's template is there to be copied, not talked about. */
  const offered = flags.isTemplate && !flags.isOwner;
  const edit = (moment: ShownMoment) => goTo('ManageMoment', { storyId: journal.id, moment });

  const header = (
    <JournalHeader journal={journal} flags={flags} scrolled={scrolled}>
      <ActionRow journal={journal} flags={flags} act={act} />
    </JournalHeader>
  );
  return (
    <Screen header={null}>
      <TopBar
        journal={journal}
        flags={flags}
        scrolled={scrolled}
        byLink={link !== undefined}
        onReport={() => report.current?.show()}
      />
      <PagedList
        list={moments}
        pin={{ element: header, distance, scrolled }}
        header={<Notices journal={journal} empty={!moments.items.length} />}
        renderItem={(moment, index) => (
          <>
            {index === 0 && <Mark />}
            <MomentCard moment={moment} bare={flags.isGuest || offered} onEdit={moment.may?.edit ? edit : undefined} />
          </>
        )}
        empty={{
          picture: 'add_moments_ios',
          message: texts.noMoments,
          action: flags.isECO && <CreateMoment storyId={journal.id} />,
        }}
        placeholder={<MomentsSkeleton />}
        footer={
          <>
            {!moments.more && flags.isECO && <AddMomentLastCard />}
            {!moments.more && <Mark />}
            {mayAskToWrite(flags) && <AskToWrite journal={journal} />}
          </>
        }
        contentStyle={styles.list}
      />
      {flags.allowAddMoments && (
        <Touch
          testID="addMoment"
          aria-label={texts.addMoment}
          onPress={() => goTo('ManageMoment', { storyId: journal.id })}
          style={styles.add}
        >
          <Image source={IMAGES.AddMomentPlus} accessibilityLabel="" style={{ width: 27, height: 27 }} />
        </Touch>
      )}
      {painting && (
        <View style={styles.over}>
          <ScreenLoader loaderMsg={texts.updatingMoment} />
        </View>
      )}
      <ReportSheet journalId={journal.id} sheet={report} />
    </Screen>
  );
}

/** Where the line of moments begins and ends. */
function Mark() {
  const { line, writer } = useStyle(Moment);
  return (
    <View style={line}>
      <Image source={IMAGES.narevo_logo} accessibilityLabel="" style={[writer, { top: 0, width: 35, height: 35 }]} />
      <View style={{ height: 24 }} />
    </View>
  );
}
