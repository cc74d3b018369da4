import { useEffect } from 'react';

import { restoreJournal } from '../../api/journalLists.ts';
import { changeJournal } from '../../api/journals.ts';
import { permissionsOf } from '../../api/permissions.ts';
import { useRequest } from '../../api/requests.ts';
import { hasMyTeam } from '../../api/teams.ts';
import { trackFAEvent } from '../../cloud/analytics.ts';
import type { ShownMoment } from '../../graphql/records.ts';
import { fillText, Strings } from '../../i18n/index.ts';
import { alert, chooseAction } from '../../messages/questions.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import type { Act } from './actions.ts';
import { openEbook } from './openEbook.ts';
import type { ShownJournal } from './shown.ts';
import { signUpFirst } from './signUpFirst.ts';
import { useBackgrounds, type Backgrounds } from './useBackgrounds.ts';
import { changeVisibility } from './visibility.ts';

async function chooseOrder({ id, _version, arrangement: present }: ShownJournal): Promise<void> {
  const orders = [
    { text: Strings.sortDateDesc, value: 'date_desc' },
    { text: Strings.sortDateAsc, value: 'date_asc' },
    { text: Strings.manually, value: 'manually' },
  ];
  const arrangement = await chooseAction({
    title: Strings.arrangeMomentBy,
    actions: orders.map((order) => ({ ...order, chosen: order.value === (present ?? 'date_asc') })),
  });
  if (arrangement === 'manually') goTo('ArrangeMoments', { storyId: id });
  else if (arrangement) void changeJournal({ id, _version: _version ?? 1 }, { arrangement });
}

/** Letters of a description that tell the assistant what a journal is about. */
const enoughWords = 40;

/** Leads to the assistant's ideas. Where they are not allowed yet, a press allows them, once there is something to go by. */
async function openPrompts({ id, _version, allowAIPrompts, description }: ShownJournal): Promise<void> {
  if (allowAIPrompts) return goTo('AIPrompts', { storyId: id });
  if ((description ?? '').length >= enoughWords) {
    await changeJournal({ id, _version: _version ?? 1 }, { allowAIPrompts: true });
    return;
  }
  const edit = await alert({
    message: Strings.aiPromptDescriptionAlert,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.edit, value: true },
    ],
  });
  if (edit) goTo('CreateJournalTabletContainer', { storyId: id, isEnableAiPrompt: true });
}

/** Opens the conversation of the journal's people. Other readers ask its owner to be let in. */
async function chat(journal: ShownJournal, { asked, ask }: ReturnType<typeof useRequest>): Promise<void> {
  const { id, name = null, filename = null, narevoUser } = journal;
  if (journal.may?.chat === 'open') return goTo('ChatMsgsWrapper', { story: { id, name, fileName: filename } });
  const { chatTooltip, cancel, request, chatRequestBefore, chatRequestSent } = Strings;
  const wants = await alert<boolean>({
    title: fillText(chatTooltip, { '{{owner}}': narevoUser?.fullName || 'Owner' }),
    cancelable: true,
    buttons: [
      { text: cancel, style: 'cancel' },
      { text: request, value: true },
    ],
  });
  if (!wants) return;
  if (!asked) ask();
  showToast({ type: 'success', position: 'bottom', text2: asked ? chatRequestBefore : chatRequestSent });
}

/** A template becomes the person's own journal in the form. What a visitor made of it waits until they sign up. */
function takeTemplate(journal: ShownJournal, moments: readonly ShownMoment[]): void {
  if (journal.editedGuestTemplate) return signUpFirst();
  const me = MainContext.get().awsUser?.id;
  trackFAEvent('use_template', { userId: me ?? 'guest', template: journal.id });
  goTo('CreateJournalTabletContainer', me ? { storyId: journal.id } : { guest: { ...journal, moments } });
}

/** What the actions on a whole journal do. The frame of the page shows the `backgrounds` to choose from. */
export function useActions(
  journal: ShownJournal,
  moments: readonly ShownMoment[],
): { act: Act; backgrounds: Backgrounds } {
  const backgrounds = useBackgrounds(journal.id);
  const flags = permissionsOf(journal);
  const request = useRequest(journal, 'chat');
  const { isEO } = flags;
  // By the time that somebody asks what the journal can become, the device knows whether there is a team for it.
  useEffect(() => {
    if (isEO) void hasMyTeam();
  }, [isEO]);
  const act: Act = (action) => {
    switch (action) {
      case 'background':
        return backgrounds.choose();
      case 'prompt':
        return openPrompts(journal);
      case 'sort':
        return chooseOrder(journal);
      case 'chat':
        return chat(journal, request);
      case 'astate':
        return changeVisibility(journal, moments);
      case 'guestTemplate':
        return takeTemplate(journal, moments);
      case 'ebook':
        return openEbook(journal, flags, moments.length);
      case 'restore':
        return restoreJournal({ id: journal.id, _version: journal._version ?? 1 });
      case 'guestEbook':
        return goTo('EBookSelectionListView', { guest: true });
      case 'editGuestTemplate':
        return goTo('CreateJournalTabletContainer', { storyId: journal.id });
      default:
        return undefined;
    }
  };
  return { act, backgrounds };
}
