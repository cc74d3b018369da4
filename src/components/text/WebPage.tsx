import { WebView } from 'react-native-webview';

export interface WebPageProps {
  title: string;
  url?: string;
  /** A document of the app's own, in place of an address. */
  html?: string;
}

/** A page of the web within one of the app's. One that could not be loaded can be tried again by pulling it down. */
export const WebPage = ({ url, html }: WebPageProps) => (
  <WebView
    source={url ? { uri: url } : { html: html ?? '' }}
    startInLoadingState
    pullToRefreshEnabled
    style={{ flex: 1 }}
  />
);
