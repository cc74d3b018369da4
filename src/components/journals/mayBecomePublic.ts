import { checkPublicJournalCount } from '../../api/visibility.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { ConfigContext } from '../../state/config.ts';

const askToPublish = async (): Promise<boolean> =>
  (await alert({
    title: Strings.makePublicTitle,
    message: Strings.makePublicNote,
    cancelable: true,
    buttons: [
      { text: Strings.cancel, style: 'cancel' },
      { text: Strings.makePublic, value: true },
    ],
  })) === true;

/**
 * Whether the limits for public journals allow one more, and the person means it. Whom the limits stop is told which one
 * does.
 */
export async function mayBecomePublic(moments: number): Promise<boolean> {
  const { configApi } = ConfigContext.get();
  if (!configApi) {
    showFailure('offline');
    return false;
  }
  const verdict = checkPublicJournalCount(moments);
  if (verdict === 'allowed') return askToPublish();
  const least = { _: String(configApi.publicStorieMomentsAllowed ?? '') };
  const message =
    verdict === 'not-allowed-story-exceeds'
      ? Strings.errorPublicJournal
      : fillText(Strings.errorPublicJournalMoment, least);
  await alert({ title: Strings.publicJournalAlert, message });
  return false;
}
