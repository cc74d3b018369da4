import { getPermissionAttributes } from '../../api/permissions.ts';
import { endLink, type OpenLink } from '../../api/shares.ts';
import type { PermissionEnum } from '../../graphql/enums.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';

/** A link of a public journal lets people read, like one that says so. */
const titleOf = ({ permission }: OpenLink) =>
  getPermissionAttributes(permission === 'share_story' ? 'read_storybook' : (permission as PermissionEnum)).title;

/** Tells which links still let people into a journal, and ends them if that is wanted. */
export async function offerToEndLinks(links: readonly OpenLink[]): Promise<void> {
  if (!links.length) return;
  const end = await alert({
    title: Strings.linksStillOpen,
    message: `${[...new Set(links.map(titleOf))].join(', ')}. ${Strings.linksStillOpenNote}`,
    buttons: [
      { text: Strings.keepLinks, style: 'cancel' },
      { text: Strings.endLinks, value: true, style: 'destructive' },
    ],
  });
  if (end) await Promise.all(links.map(({ id }) => endLink(id)));
}
