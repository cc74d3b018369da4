import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { useStrings } from '../../i18n/index.ts';
import type { Editor } from '../../richtext/editor.ts';
import { COLORS, DARK, LIGHT } from '../../theme/colors.ts';
import { isTablet } from '../../device/kind';
import { EditorPage } from './EditorPage';
import { LinkPreviewer } from './LinkPreviewer.tsx';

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
  editDisable?: boolean;
}

/** Where a moment's text is written, with a card for the first link in it. */
export function TextEditor(props: Props) {
  const { RichText: editor, value, setValue, darkMode, setAccessoryViewFocus, scrollToBottom, editDisable } = props;
  const { typeHere, description } = useStrings();
  const theme = darkMode ? DARK : LIGHT;

  const begin = useEffectEvent(() => editor.setHtml(value));
  useEffect(() => begin(), [editor]);

  useEffect(() => {
    editor.setLook({
      color: darkMode ? COLORS.white : COLORS.black,
      faint: theme.faint,
      accent: theme.accent,
      fontSize: isTablet() ? 19 : 16,
      label: description,
      placeholder: typeHere,
      editable: !editDisable,
    });
  }, [editor, darkMode, theme, description, typeHere, editDisable]);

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
    });
  });

  return (
    <View>
      <EditorPage editor={editor} />
      {value ? <LinkPreviewer text={value} /> : null}
    </View>
  );
}
