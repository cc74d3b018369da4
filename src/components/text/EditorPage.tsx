import { useRef, useState } from 'react';
import WebView from 'react-native-webview';
import { editorDocument } from '../../richtext/document.ts';
import type { Editor } from '../../richtext/editor.ts';
import { readMessage } from '../../richtext/messages.ts';

const source = { html: editorDocument };

/** The text that is written, in a web view that can reach nothing but its own page. */
export function EditorPage({ editor }: { editor: Editor }) {
  const view = useRef<WebView<object>>(null);
  const [height, setHeight] = useState(96);

  const connect = () =>
    editor.connect((message) => view.current?.injectJavaScript(`receive(${JSON.stringify(message)});true;`));

  return (
    <WebView
      ref={view}
      source={source}
      onLoadEnd={connect}
      onMessage={({ nativeEvent }) => {
        const message = readMessage(nativeEvent.data);
        if (message?.type === 'height') setHeight(Math.max(96, message.height));
        else if (message) editor.hear(message);
      }}
      // The system takes a web view's memory when it needs it; the text is then put into a new page.
      onContentProcessDidTerminate={() => view.current?.reload()}
      onRenderProcessGone={() => view.current?.reload()}
      originWhitelist={['about:blank']}
      onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
      incognito
      cacheEnabled={false}
      cacheMode="LOAD_NO_CACHE"
      domStorageEnabled={false}
      allowFileAccess={false}
      setSupportMultipleWindows={false}
      scrollEnabled={false}
      hideKeyboardAccessoryView
      keyboardDisplayRequiresUserAction={false}
      // Without a trace of transparency some Android phones crash while they scroll it.
      style={{ height, opacity: 0.99, backgroundColor: 'transparent' }}
    />
  );
}
