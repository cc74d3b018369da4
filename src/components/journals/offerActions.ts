import { Strings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { chooseAction } from '../alerts/questions.ts';

/** What can be done with one's own journal without opening it. */
export async function offerActions({ id }: { id: string }): Promise<void> {
  const go = await chooseAction({
    title: Strings.selectOption,
    actions: [{ text: Strings.addMoment, value: () => goTo('ManageMoment', { storyId: id }) }],
  });
  go?.();
}
