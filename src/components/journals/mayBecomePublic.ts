import { checkPublicJournalCount } from '../../api/visibility.ts';
import { fillText } from '../../i18n/fillText.ts';
import { Strings } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { ConfigContext } from '../../state/config.ts';

/** Whether the limits for public journals allow one more; if not, the person is told which one doesn't. */
export async function mayBecomePublic(moments: number): Promise<boolean> {
  const { configApi } = ConfigContext.get();
  if (!configApi) {
    showFailure('offline');
    return false;
  }
  const verdict = checkPublicJournalCount(moments);
  if (verdict === 'allowed') return true;
  const least = { _: String(configApi.publicStorieMomentsAllowed ?? '') };
  const message =
    verdict === 'not-allowed-story-exceeds'
      ? Strings.errorPublicJournal
      : fillText(Strings.errorPublicJournalMoment, least);
  await alert({ title: Strings.publicJournalAlert, message });
  return false;
}
