import { getCurrentIsoDate } from '../../api/dates.ts';
import { changeJournal } from '../../api/journals.ts';
import { holdersNow } from '../../api/shares.ts';
import { hasMyTeam } from '../../api/teams.ts';
import { visibilityFields, waysOpen, type VisibilityChoice } from '../../api/visibility.ts';
import { mayBecomePublic } from '../../components/journals/mayBecomePublic.ts';
import { leadToFriends } from '../../components/sharing/leadToFriends.ts';
import { askWhoReturns, isClosed } from '../../components/sharing/openAgain.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { Strings } from '../../i18n/index.ts';
import type { JournalVisibility } from '../../lib/constants.ts';
import { chooseAction, type Answer } from '../../messages/questions.ts';
import { fromHere } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { openCopyJournal } from './CopyJournalPopup.tsx';
import { seenBy } from './seenBy.ts';
import { visibilityOf, type ShownJournal } from './shown.ts';
import { chooseForTeam } from './team.ts';

/** What it can become, by what it is. */
const ways: Partial<Record<JournalVisibility, readonly VisibilityChoice[]>> = {
  private: ['friends', 'public'],
  friends: ['public', 'private'],
  public: ['private', 'friends'],
};

/** Asks who is to see a journal, and changes it. */
export async function changeVisibility(journal: ShownJournal, moments: readonly ShownMoment[]): Promise<void> {
  const now = visibilityOf(journal);
  // The answer is on its way while the person chooses.
  const holders = isClosed(journal) ? holdersNow(journal.id) : undefined;
  const actions = waysOpen(journal.may, ways[now] ?? []).map((value): Answer<VisibilityChoice> => {
    const { label, icon } = seenBy[value];
    return { text: Strings[label], value, icon: IMAGES[icon] };
  });
  const moves: Answer<'copy'>[] =
    now !== 'team' && now !== 'public' && (await hasMyTeam())
      ? [
          {
            text: journal.may?.role === 'owner' ? Strings.moveToTeam : Strings.copyToTeam,
            value: 'copy',
            icon: IMAGES.teams_outlined,
          },
        ]
      : [];
  const choice =
    now === 'team'
      ? await chooseForTeam(journal)
      : await chooseAction<VisibilityChoice | 'copy'>({
          title: Strings.changeTo,
          ...(!journal.may?.share && { message: Strings.staysInTeam }),
          actions: [...actions, ...moves],
        });
  if (choice === 'copy') return openCopyJournal();
  const count = Math.max(journal.numberActiveMoments ?? 0, moments.length);
  if (!choice || (choice === 'public' && !(await mayBecomePublic(count)))) return;
  const former = await askWhoReturns(journal, [], holders);
  if (!former) return;
  const changed = changeJournal(
    { id: journal.id, _version: journal._version ?? 1 },
    { ...visibilityFields(choice, MainContext.get().awsUser), ...former, modified: getCurrentIsoDate() },
  );
  if (choice !== 'friends') return;
  const lead = fromHere();
  await changed;
  await leadToFriends(journal.id, former.letBackIn === false, lead);
}
