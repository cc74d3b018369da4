import { buildBranchIoStoryShareLinkWithPerm, buildDynamicLink } from '../../api/links.ts';
import { copyText } from '../../device/clipboard';
import { Strings } from '../../i18n/index.ts';
import { afterPress } from '../../messages/afterPress.ts';
import { alert, chooseAction } from '../../messages/questions.ts';
import { IMAGES } from '../../theme/images.ts';
import type { ShownJournal } from './shown.ts';

async function copyLink({ id, may }: ShownJournal): Promise<void> {
  const short = may?.shareLink ? await buildBranchIoStoryShareLinkWithPerm(id, 'share_story') : undefined;
  const link = short ?? buildDynamicLink(id);
  if (await afterPress(link, Strings.copy, () => copyText(link))) await alert({ title: Strings.copiedToClipboard });
}

/** What readers can do with a journal beside reading it. Reporting goes on elsewhere. */
export async function offerMore(journal: ShownJournal): Promise<'report' | undefined> {
  const report = { text: Strings.report, value: 'report', icon: IMAGES.report_dark } as const;
  const choice = await chooseAction<'copy' | 'report'>({
    actions: [
      { text: Strings.copyLink, value: 'copy', icon: IMAGES.link_dark },
      ...(journal.may?.report ? [report] : []),
    ],
  });
  if (choice === 'copy') await copyLink(journal);
  return choice === 'report' ? choice : undefined;
}
