/*
 * Offers a menu of actions for a book and runs the one picked. Downloading first settles whether
 * the book is free, already owned or to be paid for, then fetches the address of the PDF, saves it
 * and marks the book as downloaded. Sharing builds a link instead and asks for no payment. Both
 * stop at once without a connection.
 */
import { markDownloaded, ownsTheme } from '../../api/ebooks.ts';
import { buildBranchIoStoryShareLinkWithPerm } from '../../api/links.ts';
import { downloadPDF, getPdfFromStorage } from '../../api/media.ts';
import { trackFAEvent } from '../../cloud/analytics.ts';
import { payForTheme } from '../../components/ebooks/payForTheme.ts';
import { bringBack } from '../../components/journals/bringBack.ts';
import type { Ebook } from '../../graphql/records.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { FBA_EVENT } from '../../lib/constants.ts';
import { isOnline } from '../../messages/isOnline.ts';
import { chooseAction } from '../../messages/questions.ts';
import { shareText } from '../../messages/share';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { goTo } from '../../navigation/navigation.ts';
import { MainContext } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';

/** A book is had for nothing once its design is paid for, by whoever chose it or by the person. */
async function mayDownload({ isDownloaded, isPaid, ebookTheme }: Ebook): Promise<boolean> {
  // Read at the moment of the call and not through a hook, as this runs outside of any component.
  const { awsUser, rewardBalance } = MainContext.get();
  const price = ebookTheme?.starsRequiredToRedeem ?? 0;
  // Any one of these makes the download free, a price of 0 or a missing design included. The
  // server is asked about ownership only when none applies, and payment comes last.
  if (isDownloaded || isPaid || !ebookTheme || !price || awsUser?.acccountType === 'child') return true;
  if (await ownsTheme(ebookTheme.id)) return true;
  return payForTheme(ebookTheme, {
    title: Strings.downloadEbook,
    message: `${fillText(Strings.youAreRedeeming, { _: price })} ${fillText(Strings.yourCurrntBalenceIs, { _: rewardBalance })}`,
    button: Strings.unlock,
  });
}

/**
 * Ends quietly when offline or when the payment isn't made.
 */
async function save(ebook: Ebook): Promise<void> {
  if (!isOnline() || !(await mayDownload(ebook))) return;
  // Asked for only after payment is settled. Without an address, failure is shown and nothing is
  // marked.
  const url = await getPdfFromStorage(ebook.ebookPath ?? '', true);
  if (!url) return showFailure('notFound');
  showToast({ type: 'success', text1: Strings.downloadingEbook });
  await downloadPDF(url, ebook.narevoStorybook?.name ?? '', ebook.ebookTheme?.themeName ?? '');
  // Comes after the awaited download, so one that throws leaves the book unmarked. The mark also
  // counts in mayDownload: a book that has it costs nothing the next time.
  if (!ebook.isDownloaded) await markDownloaded(ebook);
}

async function share({ ebookPath, narevoStorybook: journal }: Ebook): Promise<void> {
  if (!isOnline()) return;
  // Both public states count as open and give a 'share_story' link; any other state, or no journal
  // at all, gives 'read_storybook'.
  const open = journal?.astate === 'public' || journal?.astate === 'public-template';
  const link = await buildBranchIoStoryShareLinkWithPerm(
    ebookPath ?? '',
    open ? 'share_story' : 'read_storybook',
    'ebook',
  );
  if (!link) return showFailure('server');
  const name = journal?.name ?? '';
  await shareText(`${fillText(Strings.storyShareEbookMessage, { _name: name })} ${link} `, `Narevo | ${name}`);
  trackFAEvent(FBA_EVENT.share, { userId: MainContext.get().awsUser?.id, type: 'native' });
}

/** What can be done with a book beside reading it. One whose journal lies in the trash is still there to keep. */
export async function offerBook(ebook: Ebook): Promise<void> {
  const { storybookId, narevoStorybook: journal } = ebook;
  // The values in the menu are functions that haven't been called yet, so nothing starts until one
  // is picked. Both menus share this entry.
  const download = { text: Strings.downloadEbook, icon: IMAGES.download_data, value: () => save(ebook) };
  // A journal in the trash can only be restored or its book downloaded. A book without a journal
  // gets the longer menu, since its deleteFlag is undefined.
  const go = await (journal?.deleteFlag
    ? chooseAction<() => unknown>({
        title: Strings.trash,
        actions: [{ text: Strings.restore, icon: IMAGES.aiCircleArrow, value: () => bringBack(journal) }, download],
      })
    : chooseAction<() => unknown>({
        actions: [
          {
            text: Strings.editJournal,
            icon: IMAGES.editjournalBlack,
            value: () => goTo('NewStoryDetailsContainer', { storyId: storybookId }),
          },
          {
            text: Strings.selectEbookTheme,
            icon: IMAGES.dark_create_ebook,
            // Does nothing if the book has no journal, because the next screen is given the
            // journal itself.
            value: () => journal && goTo('EBookSelectionListView', { storyObject: journal }),
          },
          download,
          { text: Strings.share, icon: IMAGES.ShareIcon, value: () => share(ebook) },
        ],
      }));
  // If nothing was picked there is nothing to call.
  await go?.();
}
