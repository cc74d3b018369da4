import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { ScrollView, Text, TextInput, View } from 'react-native';

import { pageDate } from '../../api/dates.ts';
import type { MomentDraft } from '../../api/momentPages.ts';
import { useTimeText } from '../../api/timeText.ts';
import { isRewritable } from '../../components/assistant/rewritable.ts';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { ColorPalette } from '../../components/colours/ColorPalette.tsx';
import { DateTimeButton } from '../../components/dates/DateTimeButton';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { TextEditor } from '../../components/text/TextEditor.tsx';
import { scrollingHidesKeyboard } from '../../device/keyboard';
import { useFieldSide, useStrings } from '../../i18n/index.ts';
import { createEditor, type Editor } from '../../richtext/editor.ts';
import { wordsOf } from '../../richtext/parse.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { MomentEditor } from './momentEditorStyles.ts';
import { usePageColours } from './pageColours.ts';
import { lettersTooMany, wordTooLong } from './tooLong.ts';
import { useCaret } from './useCaret';

/** One writes on the page itself, where the caret shows enough. */
const noRing = { outlineWidth: 0 };

interface Props {
  page: MomentDraft;
  onChange: (changes: Partial<MomentDraft>) => void;
  /** The editor of the text while somebody writes in it. */
  onWriting: (editor: Editor | undefined) => void;
  /** Puts the caret into the title. */
  begin: boolean;
  onDelete: (() => unknown) | undefined;
  /** Has the title or the text written anew. */
  onSuggest: ((field: 'title' | 'description') => unknown) | undefined;
  /** What stands above the words. */
  children: ReactNode;
}

/** One page of the editor: its words, its time and its colour. */
export function PageForm({ page, onChange, onWriting, begin, onDelete, onSuggest, children }: Props) {
  const styles = useStyle(MomentEditor);
  const texts = useStrings();
  const { faint, accent } = useTheme();
  const { colorArr, ground, ink, light, coloured } = usePageColours(page.colorTheme);
  const [editor] = useState(createEditor);
  const palette = useRef<SheetHandle>(null);
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const caret = useCaret(scroller);
  const date = page.date ? new Date(page.date) : new Date();
  const day = useTimeText(() => pageDate(date));
  const words = coloured && { color: ink };
  const side = useFieldSide();
  const tooMany = lettersTooMany(page);

  const pen = (field: 'title' | 'description') =>
    onSuggest &&
    (field === 'title' || isRewritable(page.description)) && (
      <IconButton
        icon={IMAGES.magic_pen}
        tintColor={coloured ? ink : accent}
        label={field === 'title' ? texts.updateTitle : texts.updateDesc}
        disabled={!page.title.trim() && (field === 'title' || !wordsOf(page.description).trim())}
        onPress={() => onSuggest(field)}
        style={styles.pen}
      />
    );

  /** What the editor holds; any other text has come from elsewhere, such as a scanned page. */
  const written = useRef(page.description);
  const follow = useEffectEvent(() => {
    if (page.description === written.current) return;
    written.current = page.description;
    editor.setHtml(page.description);
  });
  useEffect(() => follow(), [page.description]);

  // What was just added stands above the words, and these may be long.
  useEffect(() => {
    if (page.objectName) scroller.current?.scrollTo({ y: 0, animated: true });
  }, [page.objectName]);

  return (
    <ScrollView
      ref={scroller}
      {...caret.watch}
      keyboardShouldPersistTaps="always"
      keyboardDismissMode={scrollingHidesKeyboard}
      style={{ backgroundColor: ground }}
      contentContainerStyle={styles.page}
    >
      {children}
      <View style={styles.form}>
        <DateTimeButton
          label={`${texts.momentDateLabel}: ${day}`}
          value={date}
          onChange={(chosen) => onChange({ date: chosen.toISOString() })}
          style={styles.date}
        >
          <Image
            source={IMAGES.calender}
            tintColor={coloured ? ink : faint}
            accessibilityLabel=""
            style={styles.dateIcon}
          />
          <Text style={[styles.dateText, words]}>{day}</Text>
        </DateTimeButton>
        <View style={styles.field}>
          <Text aria-hidden style={[styles.caption, words]}>
            {texts.title}
          </Text>
          <View style={styles.words}>
            <TextInput
              testID="momentTitle"
              aria-label={texts.title}
              placeholder={texts.typeHere}
              placeholderTextColor={coloured ? ink : faint}
              value={page.title}
              onChangeText={(title) => onChange({ title: title.replace(/\s*\n\s*/g, ' ') })}
              autoFocus={begin}
              maxLength={200}
              multiline
              numberOfLines={2}
              submitBehavior="blurAndSubmit"
              blurOnSubmit
              onSubmitEditing={() => editor.focus()}
              style={[styles.title, !page.title && styles.untitled, words, side, noRing]}
            />
            {pen('title')}
          </View>
        </View>
        <View style={styles.field}>
          <Text aria-hidden style={[styles.caption, words]}>
            {texts.description}
          </Text>
          <View style={styles.words}>
            <View style={styles.text}>
              <TextEditor
                RichText={editor}
                value={page.description}
                setValue={(description) => {
                  written.current = description;
                  onChange({ description });
                }}
                darkMode={light}
                place={caret.text}
                scrollToBottom={caret.follow}
                onCaret={caret.move}
                setAccessoryViewFocus={(focused) => {
                  if (!focused) caret.leave();
                  onWriting(focused ? editor : undefined);
                }}
              />
            </View>
            {pen('description')}
          </View>
          <View role="alert">{tooMany > 0 && <Text style={[styles.tooLong, words]}>{wordTooLong(tooMany)}</Text>}</View>
        </View>
        <View style={styles.line} />
        <Touch onPress={() => palette.current?.show()} style={styles.choice}>
          <Text style={[styles.caption, words]}>{texts.momentBackground}</Text>
          <Image source={IMAGES.color_palette} accessibilityLabel="" style={styles.choiceIcon} />
        </Touch>
        {onDelete && (
          <Touch onPress={onDelete} style={styles.remove}>
            <Image
              source={IMAGES.delete_orange}
              tintColor={coloured && light ? ink : undefined}
              accessibilityLabel=""
              style={styles.choiceIcon}
            />
            <Text style={[styles.removeText, coloured && light && words]}>{texts.deleteMoment}</Text>
          </Touch>
        )}
      </View>
      <ColorPalette
        bottomSheetVisible={palette}
        colorArr={colorArr}
        colorSelected={page.colorTheme}
        onSelectColor={(index, color) => onChange({ colorTheme: color === 'empty' ? null : index })}
      />
    </ScrollView>
  );
}
