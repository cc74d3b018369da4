import { ENV_CONFIG } from '../../device/config.ts';
import { getLanguage, useStrings } from '../../i18n/index.ts';
import { PageView } from './WebViewComponent.tsx';

/** What Narevo is, in the language of the app. */
export default function AboutNarevo() {
  return <PageView title={useStrings().AboutNarevo} url={`${ENV_CONFIG.ABOUT_US}&lang=${getLanguage()}`} />;
}
