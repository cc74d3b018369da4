import { Strings } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { goTo } from '../../navigation/navigation.ts';

interface Journal {
  id: string;
}

/** What sharing takes comes when somebody wants to. */
const share = async (journal: Journal) => (await import('../sharing/shareJournal.ts')).shareFromList(journal);

/** What can be done with one's own journal without opening it. */
export async function offerActions(journal: Journal): Promise<void> {
  const go = await chooseAction<() => unknown>({
    title: Strings.selectOption,
    actions: [
      { text: Strings.addMoment, value: () => goTo('ManageMoment', { storyId: journal.id }) },
      { text: Strings.shareJournal, value: () => share(journal) },
    ],
  });
  await go?.();
}
