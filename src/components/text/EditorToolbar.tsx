import { Image } from 'expo-image';
import down from 'lucide-static/dist/esm/icons/chevron-down.mjs';
import italic from 'lucide-static/dist/esm/icons/italic.mjs';
import checklist from 'lucide-static/dist/esm/icons/list-checks.mjs';
import outdent from 'lucide-static/dist/esm/icons/list-indent-decrease.mjs';
import indent from 'lucide-static/dist/esm/icons/list-indent-increase.mjs';
import numbers from 'lucide-static/dist/esm/icons/list-ordered.mjs';
import bullets from 'lucide-static/dist/esm/icons/list.mjs';
import line from 'lucide-static/dist/esm/icons/minus.mjs';
import strikethrough from 'lucide-static/dist/esm/icons/strikethrough.mjs';
import quote from 'lucide-static/dist/esm/icons/text-quote.mjs';
import underline from 'lucide-static/dist/esm/icons/underline.mjs';
import { useRef, useState, type ComponentRef } from 'react';
import { Pressable, ScrollView, Text, View, type KeyDownEvent } from 'react-native';

import { useRightToLeft, useStrings, type TextKey } from '../../i18n/index.ts';
import type { Editor } from '../../richtext/editor.ts';
import { COMMANDS, type Command } from '../../richtext/messages.ts';
import { useStore } from '../../state/store.ts';
import { useStyle } from '../../theme/index.ts';
import { icon } from '../../theme/pictures/icon.ts';
import { EditorBar } from './editorBarStyles.ts';
import { keepFocus } from './keepFocus';

/** What each button is called, and what it shows: letters or an icon. */
const buttons: Record<Command, [name: TextKey, face: string]> = {
  bold: ['formatBold', 'B'],
  italic: ['formatItalic', italic],
  underline: ['formatUnderline', underline],
  strikethrough: ['formatStrikethrough', strikethrough],
  bullets: ['formatBulletList', bullets],
  numbers: ['formatNumberedList', numbers],
  h1: ['formatHeading', 'H1'],
  h2: ['formatHeading', 'H2'],
  h3: ['formatHeading', 'H3'],
  h4: ['formatHeading', 'H4'],
  h5: ['formatHeading', 'H5'],
  h6: ['formatHeading', 'H6'],
  checklist: ['formatCheckList', checklist],
  quote: ['formatQuote', quote],
  line: ['formatLine', line],
  indent: ['formatIndent', indent],
  outdent: ['formatOutdent', outdent],
};

const isState = (command: Command) => !['line', 'indent', 'outdent'].includes(command);
const pictures = new Map<string, ReturnType<typeof icon>>();

/** An icon in the given colour, made once. */
function drawn(svg: string, color: string) {
  const key = color + svg;
  const picture = pictures.get(key) ?? icon(svg, color);
  pictures.set(key, picture);
  return picture;
}

/** The buttons that format what is being written. In the text, Alt and F10 lead here; the arrow keys lead on. */
export function EditorToolbar({ editor }: { editor: Editor }) {
  const strings = useStrings();
  const styles = useStyle(EditorBar);
  const formats = useStore(editor.state, (state) => state.formats);
  const row = useRef<(ComponentRef<typeof View> | null)[]>([]);
  const [at, setAt] = useState(0);
  const [onward, backward] = useRightToLeft() ? ['ArrowLeft', 'ArrowRight'] : ['ArrowRight', 'ArrowLeft'];

  const move = (event: KeyDownEvent) => {
    const step = { [onward]: 1, [backward]: -1 }[event.nativeEvent.key];
    if (event.nativeEvent.key === 'Escape') editor.focus();
    if (!step) return;
    event.preventDefault();
    const next = (at + step + COMMANDS.length) % COMMANDS.length;
    setAt(next);
    row.current[next]?.focus();
  };

  return (
    <View style={styles.bar}>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="always"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.room}
      >
        <View role="toolbar" aria-label={strings.description} onKeyDown={move} style={styles.buttons}>
          {COMMANDS.map((command, index) => {
            const [name, face] = buttons[command];
            const active = formats.includes(command);
            const ink = active ? styles.active.color : styles.word.color;
            return (
              <Pressable
                key={command}
                ref={(button) => {
                  row.current[index] = button;
                }}
                {...keepFocus}
                role="button"
                aria-label={/^H\d$/.test(face) ? `${face} ${strings[name]}` : strings[name]}
                {...(isState(command) && { 'aria-pressed': active })}
                tabIndex={index === at ? 0 : -1}
                onPress={() => editor.run(command)}
                style={[styles.button, active && styles.buttonActive]}
              >
                {face.length > 2 ? (
                  <Image source={drawn(face, ink)} style={styles.icon} accessibilityLabel="" />
                ) : (
                  <Text style={[styles.word, { color: ink }]}>{face}</Text>
                )}
              </Pressable>
            );
          })}
        </View>
      </ScrollView>
      <Pressable
        {...keepFocus}
        role="button"
        aria-label={strings.done}
        onPress={() => editor.blur()}
        style={styles.end}
      >
        <Image source={drawn(down, styles.word.color)} style={styles.icon} accessibilityLabel="" />
      </Pressable>
    </View>
  );
}
