import type { DOMImperativeFactory, DOMProps } from 'expo/dom';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, type ComponentRef, type Ref } from 'react';
import { View } from 'react-native';

import { isTablet } from '../../device/kind';
import { useRightToLeft, useStrings } from '../../i18n/index.ts';
import type { Editor } from '../../richtext/editor.ts';
import type { ToPage } from '../../richtext/messages.ts';
import { COLORS, DARK, LIGHT } from '../../theme/colors.ts';
import EditorPage from './EditorPage.tsx';
import { LinkPreviewer } from './LinkPreviewer.tsx';
import { useWebViewLife } from './useWebViewLife.ts';

interface Props {
  /** The handle, made by `createEditor`: the page and the toolbar command the editor by it. */
  RichText: Editor;
  /** The text to begin with; later ones are put in by the handle. */
  value: string;
  setValue: (html: string) => void;
  /** The words are light. */
  darkMode: boolean;
  setAccessoryViewFocus?: (focused: boolean) => void;
  /** Called at every change and when the writing begins, with the distance from the caret to the end of the text. */
  scrollToBottom?: (above: number) => void;
  /** The caret was moved, and is so far from the end now. */
  onCaret?: (above: number) => void;
  editDisable?: boolean;
  /** Holds the text alone. */
  place?: Ref<ComponentRef<typeof View>>;
}

/** The web view of phones is as high as the text, keeps nothing, and opens the keyboard with buttons of its own left out. */
const webView: DOMProps = {
  useExpoDOMWebView: false,
  matchContents: true,
  scrollEnabled: false,
  hideKeyboardAccessoryView: true,
  keyboardDisplayRequiresUserAction: false,
  incognito: true,
  cacheEnabled: false,
  cacheMode: 'LOAD_NO_CACHE',
  domStorageEnabled: false,
  setSupportMultipleWindows: false,
  // Without a trace of transparency some Android phones crash while they scroll it.
  style: { opacity: 0.99 },
  containerStyle: { minHeight: 96 },
};

/** The page with the text, which the editor answers to. */
function Page({ editor, onLost }: { editor: Editor; onLost: () => void }) {
  const page = useRef<DOMImperativeFactory>(null);
  const send = (message: ToPage) => {
    // A web view passes the keyboard on once it has the focus itself.
    if (message.type === 'focus') page.current?.['requestFocus']?.();
    page.current?.['receive']?.(message);
  };
  return (
    <EditorPage
      ref={page}
      dom={{ ...webView, onRenderProcessGone: onLost }}
      onReady={() => editor.connect(send)}
      tell={(message) => editor.hear(message)}
    />
  );
}

/** Where a moment's text is written, with a card for the first link in it. */
export function TextEditor(props: Props) {
  const {
    RichText: editor,
    value,
    setValue,
    darkMode,
    setAccessoryViewFocus,
    scrollToBottom,
    onCaret,
    editDisable,
    place,
  } = props;
  const { typeHere, description } = useStrings();
  const rightToLeft = useRightToLeft();
  const theme = darkMode ? DARK : LIGHT;

  const { life, onLost } = useWebViewLife();
  const begin = useEffectEvent(() => editor.setHtml(value));
  // The page opens with it, so that nobody can take it back.
  useLayoutEffect(() => begin(), [editor]);

  useEffect(() => {
    editor.setLook({
      color: darkMode ? COLORS.white : COLORS.black,
      faint: theme.faint,
      accent: theme.accent,
      fontSize: isTablet() ? 19 : 16,
      label: description,
      placeholder: typeHere,
      rightToLeft,
      editable: !editDisable,
    });
  }, [editor, darkMode, theme, description, typeHere, rightToLeft, editDisable]);

  useEffect(() => {
    editor.listen({
      change: (html, above) => {
        setValue(html);
        scrollToBottom?.(above);
      },
      focus: (focused, above) => {
        setAccessoryViewFocus?.(focused);
        if (focused) scrollToBottom?.(above);
      },
      caret: (above) => onCaret?.(above),
    });
  });

  return (
    <View>
      <View ref={place}>
        <Page key={life} editor={editor} onLost={onLost} />
      </View>
      {value ? <LinkPreviewer text={value} /> : null}
    </View>
  );
}
