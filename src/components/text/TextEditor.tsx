import { useEffect, useEffectEvent } from 'react';
import { ScrollView } from 'react-native';
import { useStrings } from '../../i18n/index.ts';
import type { Editor } from '../../richtext/editor.ts';
import { COLORS, DARK, LIGHT } from '../../theme/colors.ts';
import { isTablet } from '../../device/kind';
import { EditorPage } from './EditorPage';
import { LinkPreviewer } from './LinkPreviewer.tsx';

const NO_COLOR = 11;

/** The ground that a moment's colour gives its page; without one it is the theme's own. */
export function momentGround(index: number | null | undefined, colors: readonly string[], darkMode: boolean): string {
  const chosen = index == null || index === NO_COLOR ? undefined : colors[index];
  return chosen && chosen !== 'empty' ? chosen : darkMode ? COLORS.black : COLORS.white;
}

interface Props {
  /** The handle, made by `createEditor`: the page and the toolbar command the editor by it. */
  RichText: Editor;
  /** The text to begin with; later ones are put in by the handle. */
  value: string;
  setValue: (html: string) => void;
  darkMode: boolean;
  setAccessoryViewFocus?: (focused: boolean) => void;
  /** Called at every change and when the writing begins, with the distance from the caret to the end of the text. */
  scrollToBottom?: (above: number) => void;
  colorArr: readonly string[];
  singleObj: { colorTheme?: number | null };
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
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={{ backgroundColor: momentGround(props.singleObj.colorTheme, props.colorArr, darkMode) }}
    >
      <EditorPage editor={editor} />
      {value ? <LinkPreviewer text={value} /> : null}
    </ScrollView>
  );
}
