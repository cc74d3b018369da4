import { APP_STORE_URL, PLAY_STORE_URL, serverUrl, SUPPORT_URL } from '../../device/config.ts';
import { openOutside } from '../../device/outside.ts';
import { Strings } from '../../i18n/index.ts';
import { shareText } from '../../messages/share';
import { showFailure } from '../../messages/showFailure.ts';
import { goTo } from '../../navigation/navigation.ts';

/** Tells others where the app is to be had. */
export function shareApp(): Promise<void> {
  const stores = [
    APP_STORE_URL && `${Strings.downloadIos} - ${APP_STORE_URL}`,
    PLAY_STORE_URL && `${Strings.downloadAndroid} - ${PLAY_STORE_URL}`,
  ];
  return shareText([Strings.shareAppMessage, ...stores.filter(Boolean), `${serverUrl()}/`].join(' ')).catch(
    showFailure,
  );
}

/** Where questions go: to a provider's page, if there is one, or to our own. */
export const openSupport = (): unknown => (SUPPORT_URL ? openOutside(SUPPORT_URL) : goTo('CrispChat'));
