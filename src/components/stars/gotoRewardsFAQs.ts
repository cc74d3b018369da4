import { ENV_CONFIG } from '../../device/config.ts';
import { getLanguage, Strings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import type { WebData } from '../../navigation/routes.ts';

/** Opens the page on how stars are earned. */
export const gotoRewardsFAQs = (more: Partial<WebData> = {}): void =>
  goTo('WebViewComponent', {
    webData: { url: `${ENV_CONFIG.rewardFaqUrl}&lang=${getLanguage()}`, title: Strings.rewardsFaq, ...more },
  });
