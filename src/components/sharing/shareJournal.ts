import type { May } from '../../../schema/types.ts';
import { buildBranchIoStoryShareLink, buildBranchIoStoryShareLinkWithPerm } from '../../api/links.ts';
import { trackFAEvent } from '../../cloud/analytics.ts';
import { oneFromAPI } from '../../cloud/records.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { FBA_EVENT } from '../../lib/constants.ts';
import { chooseAction } from '../../messages/questions.ts';
import { copiesLinks, shareText } from '../../messages/share';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';
import { preloadScreen } from '../../navigation/screens.tsx';
import { MainContext } from '../../state/main.ts';
import { openAgain } from './openAgain.ts';

/** What sharing needs to know of a journal. */
export interface Shared {
  id: string;
  name?: string | null;
  astate?: string | null;
  privateStateType?: string | null;
  may?: Partial<May<'NarevoStorybook'>> | null;
  _version?: number | null;
}

const isPublic = ({ astate }: Shared) => astate === 'public' || astate === 'public-template';

/** A link for reading. Whoever may not open the journal to others hands on where it is, and readers can ask there. */
function readLink(journal: Shared): Promise<string | undefined> {
  const { id, may } = journal;
  if (isPublic(journal) || (may?.shareLink && !may.share))
    return buildBranchIoStoryShareLinkWithPerm(id, 'share_story');
  return may?.share ? buildBranchIoStoryShareLinkWithPerm(id, 'read_storybook') : buildBranchIoStoryShareLink(id);
}

async function shareLink(journal: Shared, make: () => Promise<string | undefined>, message: string): Promise<void> {
  // A link opens nothing while the journal is for its owner's eyes only.
  if (journal.may?.share && !(await openAgain(journal))) return;
  const link = await make();
  const { netState, awsUser } = MainContext.get();
  if (!link) return showFailure(netState === false ? 'offline' : 'server');
  await shareText(`${fillText(message, { _name: journal.name ?? '' })} ${link} `, `Narevo | ${journal.name}`);
  trackFAEvent(FBA_EVENT.share, { userId: awsUser?.id, type: 'native' });
}

/** What a journal's share button does: whoever writes in it chooses how, everybody else hands on a link for reading. */
export async function shareJournal(journal: Shared): Promise<void> {
  const { id: storyId, astate, may } = journal;
  const people = () => goTo('InviteFriends', { storyId });
  if (astate === 'team' && may?.share) return people();
  const read = (message: string) => () => shareLink(journal, () => readLink(journal), message);
  if (!may?.share && may?.role !== 'contributor' && may?.role !== 'reader')
    return read(Strings.publicStoryShareMessage)();

  const contribute = () =>
    shareLink(
      journal,
      () => buildBranchIoStoryShareLinkWithPerm(storyId, 'write_book'),
      Strings.storyShareContributeMessage,
    );
  void preloadScreen('InviteFriends');
  const go = await chooseAction<() => unknown>({
    title: may.share ? Strings.shareAs : Strings.select,
    // Whoever can't let others in hands on where the journal is, and readers ask there.
    message: [copiesLinks && Strings.copiesLink, !may.share && Strings.addressNote].filter(Boolean).join(' '),
    actions: may.share
      ? [
          { text: Strings.readOnly, value: read(Strings.storyShareMessage) },
          { text: Strings.allowConributions, value: contribute },
          { text: Strings.groupJournal, note: Strings.inviteFriends, value: people, atOnce: true },
          { text: Strings.moreAccess, value: people, atOnce: true },
        ]
      : [
          { text: Strings.sendAddress, value: read(Strings.publicStoryShareMessage) },
          // With whom else it is shared, only its editors know.
          { text: Strings.yourAccess, value: people, atOnce: true },
        ],
  });
  await go?.();
  return undefined;
}

/** The same for a journal in a list, which doesn't tell all that somebody may do with it. */
export async function shareFromList({ id }: Pick<Shared, 'id'>): Promise<void> {
  const journal = await oneFromAPI('getNarevoStorybookHead', id);
  if (journal) return shareJournal(journal);
  return showFailure(MainContext.get().netState === false ? 'offline' : 'server');
}
