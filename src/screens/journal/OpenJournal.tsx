import { pageOfMoment } from '../../api/momentPages.ts';
import { changeMoment } from '../../api/moments.ts';
import { permissionsOf } from '../../api/permissions.ts';
import type { Listed } from '../../api/read.ts';
import { isRewritable } from '../../components/assistant/rewritable.ts';
import { useSuggestions } from '../../components/assistant/useSuggestions.tsx';
import { AddMomentLastCard } from '../../components/capture/AddMomentLastCard.tsx';
import { EbookReady } from '../../components/ebooks/EbookReady.tsx';
import { MomentCard } from '../../components/moments/MomentCard.tsx';
import { openEditor } from '../../components/moments/openEditor.ts';
import { useTemplateTour } from '../../components/tips/templateTour.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { Strings } from '../../i18n/index.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { chooseAction } from '../../messages/questions.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { AskToWrite, mayAskToWrite, OwnJournalFooter } from './AskToWrite.tsx';
import { IdeasOffer } from './IdeasOffer.tsx';
import { JournalFrame } from './JournalFrame.tsx';
import { Titles } from './JournalHeader.tsx';
import { Mark } from './Line.tsx';
import { cardsOf, isBinned, type ShownJournal } from './shown.ts';
import { RoomButton, ShareButton } from './TopBar.tsx';
import { useActions } from './useActions.ts';
import { useIdeas } from './useIdeas.ts';
import { useRoom } from './useRoom.tsx';

/** Which words of a moment the assistant is to write anew. */
const chooseField = ({ description }: ShownMoment) => {
  const rewritable = isRewritable(description);
  return chooseAction<'title' | 'description'>({
    title: Strings.selectOption,
    ...(!rewritable && { message: Strings.descStays }),
    actions: [
      { text: Strings.updateTitle, value: 'title', atOnce: true },
      ...(rewritable ? [{ text: Strings.updateDesc, value: 'description' as const, atOnce: true }] : []),
    ],
  });
};

interface Props {
  journal: ShownJournal;
  moments: Listed<ShownMoment>;
}

/** A journal that the person may read: its cover, what can be done with it, and its moments along a line. */
export function OpenJournal({ journal, moments }: Props) {
  const { link } = useParams('NewStoryDetailsContainer');
  const flags = permissionsOf(journal);
  const actions = useActions(journal, moments.items);
  const ideas = useIdeas(journal, flags, moments);
  const room = useRoom(journal, Math.max(journal.numberActiveMoments ?? 0, moments.items.length));
  useTemplateTour(flags.isOwner && Boolean(journal.isCreatedFromTemplate), () => goTo('HelpingGuide'));
  const shows = cardsOf(journal, flags);
  const { suggest, modals } = useSuggestions(journal.id);
  const improve = async (moment: ShownMoment) => {
    const field = isOnline() && (await chooseField(moment));
    if (!field) return;
    await suggest({
      from: 'storyDetail',
      field,
      text: moment[field] ?? '',
      title: moment.title ?? '',
      take: (text) => void changeMoment(moment, { ...pageOfMoment(moment), [field]: text }),
    });
  };
  const edit = (moment: ShownMoment) => openEditor(journal.id, moment);
  return (
    <JournalFrame
      journal={journal}
      moments={moments}
      flags={flags}
      {...actions}
      ideas={ideas}
      titles={<Titles journal={journal} flags={flags} />}
      badge={link !== undefined}
      barButtons={
        <>
          {!flags.isGuest && <RoomButton onPress={room.open} />}
          <ShareButton journal={journal} flags={flags} />
        </>
      }
      renderMoment={(moment) => (
        <MomentCard
          moment={moment}
          shows={shows}
          onEdit={moment.may?.edit ? edit : undefined}
          onSuggest={moment.may?.edit ? improve : undefined}
        />
      )}
      onAdd={flags.allowAddMoments ? () => openEditor(journal.id) : undefined}
      footer={
        <>
          {!moments.more && <IdeasOffer storyId={journal.id} ideas={ideas} hasMoments />}
          {!moments.more && flags.isECO && !isBinned(journal) && <AddMomentLastCard />}
          {!moments.more && <Mark />}
          {mayAskToWrite(flags) && <AskToWrite journal={journal} />}
          {flags.isGuest && flags.isPublicStory && <OwnJournalFooter />}
        </>
      }
    >
      {modals}
      <EbookReady />
      {room.modal}
    </JournalFrame>
  );
}
