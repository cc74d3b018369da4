import { serverUrl } from '../../app/config.ts';
import { Screen } from '../../components/screen/Screen.tsx';
import { WebPage } from '../../components/text/WebPage';
import { useParams } from '../../navigation/navigation.ts';
import { useTheme } from '../../theme/index.ts';

export interface WebData {
  title: string;
  url?: string;
  /** A document of the app's own, in place of an address. */
  html?: string;
}

/** A page of the web, or a document of the app, under a title. Our own pages are told which theme they appear in. */
export function PageView({ title, url, html }: WebData) {
  const { darkMode } = useTheme();
  const address = url && darkMode && url.startsWith(serverUrl()) ? `${url}&theme=dark` : url;
  return (
    <Screen title={title}>
      <WebPage title={title} {...(address ? { url: address } : { html: html ?? '' })} />
    </Screen>
  );
}

export default function WebViewComponent() {
  return <PageView {...useParams('WebViewComponent').webData} />;
}
