import { WebView } from 'react-native-webview';

/** A page of the web within one of the app's. */
export const WebPage = ({ url }: { url: string; title: string }) => (
  <WebView source={{ uri: url }} style={{ flex: 1 }} />
);
