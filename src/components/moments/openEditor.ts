import type { ShownMoment } from '../../graphql/records.ts';
import { goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';

/** Opens the editor for a new moment of a journal, or for one of those it has. */
export function openEditor(storyId: string, moment?: ShownMoment): void {
  // Visitors write in the journal on their device.
  const guestTemplate = !MainContext.get().awsUser;
  goTo('ManageMoment', { storyId, ...(moment && { moment }), ...(guestTemplate && { guestTemplate }) });
}
