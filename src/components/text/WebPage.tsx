import { WebView, type WebViewMessageEvent } from 'react-native-webview';

import { Loader } from '../loaders/Loader.tsx';
import { useWebViewLife } from './useWebViewLife.ts';

export interface WebPageProps {
  title: string;
  url?: string | undefined;
  /** A document of the app's own, in place of an address. */
  html?: string | undefined;
  /** The page at the address `speaker` has something to say. */
  onMessage?: (message: string, speaker: string) => void;
}

/** Hands on what the page posts to its own window. */
const listen = `addEventListener('message', ({ data }) => data && ReactNativeWebView.postMessage(String(data))); true`;

/** A page of the web within one of the app's. One that could not be loaded can be tried again by pulling it down. */
export function WebPage({ url, html, onMessage }: WebPageProps) {
  const { life, onLost } = useWebViewLife();
  return (
    <WebView
      key={life}
      source={url ? { uri: url } : { html: html ?? '' }}
      startInLoadingState
      renderLoading={() => <Loader />}
      pullToRefreshEnabled
      injectedJavaScript={onMessage && listen}
      onMessage={onMessage && (({ nativeEvent }: WebViewMessageEvent) => onMessage(nativeEvent.data, nativeEvent.url))}
      onRenderProcessGone={onLost}
      onContentProcessDidTerminate={onLost}
      style={{ flex: 1 }}
    />
  );
}
