import { changeJournal } from '../../api/journals.ts';
import { copyTemplate } from '../../api/templates.ts';
import { randomId } from '../../api/ids.ts';
import { trackFAEvent } from '../../cloud/reports.ts';
import { chooseAction } from '../../components/alerts/questions.ts';
import { showFailure } from '../../components/alerts/showFailure.ts';
import { Strings } from '../../i18n/index.ts';
import { goTo, replaceWith } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import { searchReducer } from '../../state/search.ts';
import type { ShownMoment } from '../../sync/pending.ts';
import type { Act } from './actions.ts';
import type { ShownJournal } from './shown.ts';
import { changeVisibility } from './visibility.ts';

async function chooseOrder({ id, _version }: ShownJournal): Promise<void> {
  const arrangement = await chooseAction({
    title: Strings.arrangeMomentBy,
    actions: [
      { text: Strings.sortDateDesc, value: 'date_desc' },
      { text: Strings.sortDateAsc, value: 'date_asc' },
      { text: Strings.manually, value: 'manually' },
    ],
  });
  if (arrangement === 'manually') goTo('ArrangeMoments', { storyId: id });
  else if (arrangement) void changeJournal({ id, _version: _version ?? 1 }, { arrangement });
}

/** A template becomes the person's own journal; a visitor's waits until they have an account. */
async function takeTemplate(journal: ShownJournal, moments: readonly ShownMoment[]): Promise<void> {
  const me = MainContext.get().awsUser?.id;
  trackFAEvent('use_template', { userId: me ?? 'guest', template: journal.id });
  if (!me) {
    const narevoMoments = moments.map(({ media, ...moment }) => ({ ...moment, media: { items: media } }));
    searchReducer({ type: 'SET_GUEST_STORIES', guestStories: { ...journal, narevoMoments } });
    goTo('PreAuthScreen');
    return;
  }
  const copied = await copyTemplate(journal.id, me, { id: randomId() });
  if (copied.success) replaceWith('NewStoryDetailsContainer', { storyId: copied.data.story.id, created: true });
  else showFailure(copied.error);
}

/** What the actions on a whole journal do. */
export function useActions(journal: ShownJournal, moments: readonly ShownMoment[]): Act {
  return (action) => {
    switch (action) {
      case 'sort':
        return chooseOrder(journal);
      case 'astate':
        return changeVisibility(journal, Math.max(journal.numberActiveMoments ?? 0, moments.length));
      case 'guestTemplate':
        return takeTemplate(journal, moments);
      case 'editGuestTemplate':
        return goTo('CreateJournalTabletContainer');
      default:
        return undefined;
    }
  };
}
