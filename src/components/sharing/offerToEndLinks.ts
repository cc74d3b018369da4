import { endLink } from '../../api/shares.ts';
import { getPermissionAttributes } from '../../api/permissions.ts';
import type { PermissionEnum } from '../../graphql/enums.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../alerts/questions.ts';

/** A link that lets whoever has it into a journal. */
export interface OpenLink {
  id: string;
  permission: string;
}

/** Shows the links that let people into a journal, and ends those that are chosen. */
export async function offerToEndLinks(links: readonly OpenLink[]): Promise<void> {
  let open = links;
  while (open.length) {
    const chosen = await alert<string>({
      title: Strings.linksStillOpen,
      message: Strings.linksStillOpenNote,
      buttons: [
        ...open.map(({ id, permission }) => ({
          text: `${Strings.endLink}: ${titleOf(permission)}`,
          value: id,
          style: 'destructive' as const,
        })),
        { text: Strings.keepLinks, style: 'cancel' as const },
      ],
    });
    if (!chosen) return;
    void endLink(chosen);
    open = open.filter(({ id }) => id !== chosen);
  }
}

/** A link of a public journal lets people read, like one that says so. */
const titleOf = (permission: string) =>
  getPermissionAttributes(permission === 'share_story' ? 'read_storybook' : (permission as PermissionEnum)).title;
